/*
 * Loads the invitation of one campaign and draws it twice: as a card with buttons on the screen,
 * and as a poster without buttons behind it. Saving captures the poster through a ref, so the
 * visible layout never ends up in the picture. Copying and saving both end in a prompt that tells
 * whether they worked. Until the invitation has loaded there is no poster and no save button, but
 * the link to the history is already there.
 */
import { type Ref, useRef } from 'react';
import { Image, ImageBackground, StyleSheet, View } from 'react-native';

import { invitation as invitationOf } from '@/api/rewards';
import { Button } from '@/components/Button';
import { images } from '@/components/images';
import { Loaded } from '@/components/Loaded';
import { fullPicture, Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { colors, hp, minTouchSize, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { type Invitation } from '@/contract/rewards';
import { t } from '@/i18n';
import { useTexts } from '@/i18n/useTexts';
import { copyText } from '@/platform/clipboard';
import { savePicture } from '@/platform/savePicture';
import { openWebPage } from '@/services/externalLinks';
import { goTo } from '@/services/navigation';
import { showPrompt } from '@/services/prompt';
import { useQuery } from '@/services/queries';
import { type RouteProps } from '@/services/routes';

import { InvitationCard } from './InvitationCard';

/** Shows the customer's invitation code, which can be copied or saved as a picture. */
export default function InviteFriends({ route }: RouteProps<'InviteFriends'>) {
  // Hides the imported `t` inside the component. The imported one serves `copy` and `save`, which
  // run outside rendering and can't call hooks.
  const { t } = useTexts();
  const { campaignId } = route.params;
  const query = useQuery(invitationOf(campaignId));
  const { data } = query;
  // Stays null until the invitation has loaded and the poster is mounted.
  const picture = useRef<View>(null);
  const history = t('invitation.invitateFriends.history');

  // The save button depends on the data, while the history link needs just the campaign id and so
  // still works after a failed load.
  const footer = (
    <>
      {data && (
        <Button
          title={t('invitation.invitateFriends.button')}
          onPress={() => save(picture.current, data.inviteCode)}
        />
      )}
      <Touchable
        label={history}
        onPress={() => goTo('InvitationHistory', { campaignId })}
        style={styles.link}
      >
        <Text style={styles.history}>{history}</Text>
      </Touchable>
    </>
  );
  // The poster comes before the screen, so the screen is painted over it. It has to stay mounted
  // and laid out, because a view that isn't rendered can't be captured.
  return (
    <View style={styles.page}>
      {data && <Picture ref={picture} invitation={data} />}
      <Screen background={backgroundOf(data)} footer={footer}>
        <View style={styles.place}>
          <Loaded query={query}>
            {(invitation) => (
              <InvitationCard
                invitation={invitation}
                actions={{
                  copy: () => void copy(invitation.inviteCode),
                  // The address comes from the server and may be empty or have an unexpected
                  // scheme, so it goes through `openWebPage` and not straight to the browser.
                  showTerms: () => void openWebPage(invitation.termAndConditions),
                }}
              />
            )}
          </Loaded>
        </View>
      </Screen>
    </View>
  );
}

/** The view that is saved as a picture: the card without buttons, hidden behind the screen. */
function Picture({ ref, invitation }: { ref: Ref<View>; invitation: Invitation }) {
  // `collapsable={false}` above the poster matters on Android, where a view that only does layout
  // may be removed from the native tree, leaving nothing to capture.
  const { t } = useTexts();
  return (
    <View ref={ref} collapsable={false} aria-hidden style={styles.picture}>
      <ImageBackground source={backgroundOf()} imageStyle={fullPicture} style={styles.poster}>
        {/* Browsers can't capture this image without CORS. The default background shows then. */}
        {invitation.image ? (
          <Image source={{ uri: invitation.image }} style={StyleSheet.absoluteFill} />
        ) : null}
        <InvitationCard invitation={invitation} />
        <Text style={styles.slogan}>{t('invitation.invitateFriends.imageBottomDesc')}</Text>
      </ImageBackground>
    </View>
  );
}

/**
 * Without an argument this gives the default background. The poster relies on that and lays the
 * campaign's image over it, so a picture that can't be captured still has a background.
 */
const backgroundOf = (invitation?: Invitation) =>
  invitation?.image ? { uri: invitation.image } : images.createAccountIcon;

/**
 * A copy that reports false leads to the failure prompt. The same flag picks both the icon and the
 * ending of the text key, so the two can't disagree.
 */
async function copy(code: string) {
  const done = await copyText(code);
  showPrompt({
    title: t('invitation.invitateFriends.saveCode.tip'),
    icon: iconFor(done),
    message: t(`invitation.invitateFriends.saveCode.saveCode${done ? 'Success' : 'Failed'}`),
  });
}

async function save(view: View | null, code: string) {
  // A missing view counts as a failure and skips the capture. Characters other than letters,
  // digits and underscores are removed for the file name: "AB-12 3" gives "invitation-AB123".
  const done = view !== null && (await savePicture(view, `invitation-${code.replace(/\W/g, '')}`));
  showPrompt({
    icon: iconFor(done),
    message: t(`invitation.invitateFriends.saveImage.saveImage${done ? 'Success' : 'Failed'}`),
  });
}

const iconFor = (done: boolean) => images.invitation[done ? 'successfulIcon' : 'failedIcon'];

/**
 * The page clips its overflow, so a poster taller than the screen doesn't stretch it. The poster
 * is pinned at the top, left and right but not at the bottom, which lets it grow with its content.
 */
const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  place: { flex: 1, justifyContent: 'flex-end', paddingHorizontal: wp(10) },
  link: { alignSelf: 'center', justifyContent: 'center', minHeight: minTouchSize },
  history: { ...type.note, textDecorationLine: 'underline' },
  picture: { backgroundColor: colors.page, left: 0, position: 'absolute', right: 0, top: 0 },
  poster: {
    gap: hp(32),
    justifyContent: 'flex-end',
    // Rounded, because a browser's capture fills a partial last pixel row with white.
    minHeight: Math.round(hp(812)),
    paddingHorizontal: wp(30),
    paddingVertical: hp(48),
  },
  slogan: { ...type.headline, color: colors.accent, fontWeight: '700', textAlign: 'center' },
});
