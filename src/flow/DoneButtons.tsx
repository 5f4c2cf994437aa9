import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { wp } from '@/components/theme';
import { goHome } from '@/services/navigation';

interface Props {
  /** The words of the way home. */
  home: string;
  nextTitle: string;
  onNext: () => unknown;
}

/** The two buttons after something has been sent. They stand above each other where their words are long. */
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
