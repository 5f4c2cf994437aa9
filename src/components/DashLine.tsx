import { StyleSheet, View } from 'react-native';

import { colors } from './theme';

/**
 * A dashed line across. Only a border on all four sides can be dashed on every device, so this shows
 * the upper edge of a box.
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
