import { StyleSheet, View } from 'react-native';

import { colors } from './theme';

/**
 * A horizontal dashed line. Not every device can dash a border on one side only, so this shows the
 * top edge of a clipped box.
 */
export const DashLine = ({ color = colors.line }: { color?: string }) => (
  <View style={styles.line}>
    <View style={[styles.box, { borderColor: color }]} />
  </View>
);

const styles = StyleSheet.create({
  line: { alignSelf: 'stretch', height: 1, overflow: 'hidden' },
  box: { borderStyle: 'dashed', borderWidth: 1, height: 3, marginHorizontal: -1 },
});
