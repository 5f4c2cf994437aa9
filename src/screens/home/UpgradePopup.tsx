/*
 * Shows the new version's number, its release notes if there are any, and a button that opens the
 * store page. It holds no state: the content comes from `upgrade`, and the parent takes the pop-up
 * away when `onClose` is called. Pressing the store button doesn't call `onClose`, so that alone
 * leaves the pop-up open.
 */
import { Image, StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { Icon } from '@/components/Icon';
import { IconButton } from '@/components/IconButton';
import { images } from '@/components/images';
import { Overlay } from '@/components/Overlay';
import { ScrollArea } from '@/components/ScrollArea';
import { Text } from '@/components/Text';
import { colors, hp, minTouchSize, type, wp } from '@/components/theme';
import { useTexts } from '@/i18n/useTexts';
import { openStorePage } from '@/services/storePage';

import { type Upgrade } from './useUpgrade';

/** Offers a new app version. A forced upgrade has no close button, but Back still closes it. */
export default function UpgradePopup({
  upgrade,
  onClose,
}: {
  upgrade: Upgrade;
  onClose: () => void;
}) {
  const { label, locale, t } = useTexts();
  // For version 2.5.0, the Korean title starts with "V2.5.0" and the text follows without a space.
  // In other languages the text comes first, then a space and "2.5.0".
  const { version, notes, downloadUrl, forced } = upgrade;
  // In Korean, the version number comes before the text.
  const title =
    locale === 'ko' ? `V${version}${t('upgrade.title')}` : `${t('upgrade.title')} ${version}`;
  // With no notes, the whole scroll area is left out, including its subtitle. A single note is
  // shown as it is, while two notes get the prefixes "1. " and "2. ".
  return (
    <Overlay label={title} onBack={onClose}>
      <View style={styles.layer}>
        <View style={styles.card}>
          <Image source={images.upgradeHeaderImage} alt="" style={styles.header} />
          <Icon source={images.rocketIcon} size={70} height={100} style={styles.rocket} />
          <View style={styles.content}>
            <Text role="heading" style={styles.title}>
              {title}
            </Text>
            {notes.length > 0 && (
              <ScrollArea style={styles.notes} contentContainerStyle={styles.lines}>
                <Text style={styles.subtitle}>{t('upgrade.sub_title')}</Text>
                {notes.map((note, index) => (
                  <Text key={index} style={styles.note}>
                    {notes.length > 1 ? `${index + 1}. ${note}` : note}
                  </Text>
                ))}
              </ScrollArea>
            )}
            <Button title={t('upgrade.btn_text')} onPress={() => openStorePage(downloadUrl)} />
          </View>
        </View>
        <View style={styles.closeArea}>
          {!forced && (
            <IconButton
              label={label('close')}
              picture={images.upgradeCloseIcon}
              size={32}
              onPress={onClose}
            />
          )}
        </View>
      </View>
    </Overlay>
  );
}

/**
 * The rocket is positioned absolutely and rises above the card's top edge, so clipping the card
 * would cut it off. The header therefore rounds its own top corners, with the same radius as the
 * card. `notes` is only as tall as its text, up to `hp(200)`.
 */
const styles = StyleSheet.create({
  layer: { alignItems: 'center', flex: 1, gap: hp(14), justifyContent: 'center' },
  card: {
    backgroundColor: colors.box,
    borderRadius: wp(18),
    flexShrink: 1,
    maxWidth: 400,
    width: '80%',
  },
  header: {
    borderTopLeftRadius: wp(18),
    borderTopRightRadius: wp(18),
    height: hp(124),
    width: '100%',
  },
  rocket: { alignSelf: 'center', position: 'absolute', top: hp(-40) },
  content: { flexShrink: 1, gap: hp(14), padding: wp(20) },
  title: { ...type.title, color: colors.accent, fontWeight: '600', textAlign: 'center' },
  subtitle: { ...type.note, fontWeight: '600' },
  notes: { flexGrow: 0, maxHeight: hp(200) },
  lines: { gap: hp(6) },
  note: { ...type.note, color: colors.soft },
  // Reserves space for the close button, so the card has the same position without it.
  closeArea: { minHeight: minTouchSize },
});
