/*
 * Draws a centred dialog box over a lightly dimmed page, with a header, a body and two buttons
 * that leave the route.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { hp, minTouchSize, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';

/**
 * Used for both the visible header and the dialog's accessible name, so that the two stay the
 * same.
 */
const title = 'Modal Title';

/** A template for a dialog that is its own route. Nothing opens it yet. */
export default function MarvekModal() {
  const navigation = useNavigation();
  // Shared by both buttons. It goes back without passing on a result, so the previous screen can't
  // tell which one was pressed.
  const close = () => navigation.goBack();
  return (
    <View style={styles.page}>
      <View role="dialog" aria-modal aria-label={title} style={styles.card}>
        <View style={styles.header}>
          <Text style={styles.text}>{title}</Text>
        </View>
        <View style={styles.body}>
          <Text style={styles.text}>Content</Text>
        </View>
        <View style={styles.footer}>
          <Touchable label="Cancel" onPress={close} style={[styles.button, styles.cancel]}>
            <Text>Cancel</Text>
          </Touchable>
          <Touchable label="OK" onPress={close} style={[styles.button, styles.ok]}>
            <Text>OK</Text>
          </Touchable>
        </View>
      </View>
    </View>
  );
}

/**
 * The box takes between 30% and 65% of the page's height. `flexGrow` on the body takes up the
 * spare height of a short dialog, which keeps the footer at the bottom edge.
 */
const styles = StyleSheet.create({
  page: {
    alignItems: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.1)',
    flex: 1,
    justifyContent: 'center',
  },
  card: {
    backgroundColor: '#fff',
    borderRadius: wp(12),
    maxHeight: '65%',
    minHeight: '30%',
    width: '80%',
  },
  header: { borderBottomColor: '#ddd', borderBottomWidth: 1, padding: hp(14) },
  body: { flexGrow: 1, padding: hp(14) },
  text: { color: '#222' },
  footer: { flexDirection: 'row', gap: wp(10), padding: hp(14) },
  button: {
    alignItems: 'center',
    borderRadius: wp(8),
    flex: 1,
    justifyContent: 'center',
    minHeight: minTouchSize,
  },
  cancel: { backgroundColor: '#6b6b6b' },
  ok: { backgroundColor: '#1a6fd6' },
});
