import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { wp } from '@/components/theme';
import { goHome } from '@/services/navigation';

interface Props {
  /** The label of the button that goes to the home screen. */
  home: string;
  nextTitle: string;
  onNext: () => unknown;
}

/** The two buttons shown after a submission. They wrap onto two rows if their labels are long. */
export const DoneButtons = ({ home, nextTitle, onNext }: Props) => (
  <View style={styles.row}>
    <Button kind="quiet" title={home} onPress={goHome} style={styles.button} />
    <Button title={nextTitle} onPress={onNext} style={styles.button} />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: wp(10) },
  button: { flexGrow: 1, maxWidth: '100%', minWidth: wp(140), paddingHorizontal: wp(14) },
});
