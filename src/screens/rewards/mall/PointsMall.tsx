/*
 * Loads the mall in a web view and lays a cover with the app's own header over it until the page
 * reports that it has loaded. One `stage` value decides what the cover shows: a spinner, or an
 * error with a retry button. An error reported after the page was shown brings the cover back.
 * Messages from the page go to `handleMallMessage`, together with the page's handle for the reply.
 */
import { useRef, useState } from 'react';
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Button } from '@/components/Button';
import { Spinner } from '@/components/Loading';
import { TitleHeader } from '@/components/Screen';
import { Text } from '@/components/Text';
import { colors, hp, type, wp } from '@/components/theme';
import { useTexts } from '@/i18n/useTexts';
import { type PageHandle } from '@/platform/pageBridge';
import { WebPage } from '@/platform/webPage';
import { config } from '@/services/markets';
import { type RouteProps } from '@/services/routes';

import { handleMallMessage, leaveMall } from './commands';

/**
 * `description` is the page's error text. It is absent when the stage is `failed` because no mall
 * URL is configured.
 */
type Stage = { is: 'loading' | 'shown' } | { is: 'failed'; description?: string };

/**
 * Shows the points mall, a web page with its own back button. Until the page has loaded, the app
 * shows a header with one.
 */
export default function PointsMall({ route }: RouteProps<'PointMallH5'>) {
  const { label, t } = useTexts();
  const { top, bottom } = useSafeAreaInsets();
  const { mallUrl } = config();
  // Read when a message arrives, not at render, so that the reply goes to the page mounted at that
  // moment. It can be null, which `handleMallMessage` accepts.
  const page = useRef<PageHandle>(null);
  // Without a URL no `WebPage` is mounted and neither `onLoad` nor `onError` could ever fire, so
  // the screen starts as failed, and without a retry button.
  const [stage, setStage] = useState<Stage>({ is: mallUrl ? 'loading' : 'failed' });
  // The `key` of `WebPage`. A new number makes React discard the old page and mount a fresh one.
  const [tries, setTries] = useState(0);
  // The page stays mounted beneath the cover, because its `onLoad` is what removes the cover.
  // Until then it is hidden from screen readers.
  const covered = stage.is !== 'shown';

  // Both updates are needed: the new key starts the load again, and the stage swaps the error for
  // the spinner.
  const tryAgain = () => {
    setTries(tries + 1);
    setStage({ is: 'loading' });
  };
  return (
    <View style={[styles.page, { paddingBottom: bottom, paddingTop: top }]}>
      <KeyboardAvoidingView behavior="padding" style={styles.fill}>
        <View collapsable={false} aria-hidden={covered} style={styles.fill}>
          {mallUrl ? (
            <WebPage
              key={tries}
              ref={page}
              url={mallUrl + (route.params?.path ?? '')}
              title={label('pointsMall')}
              background={colors.page}
              incognito
              onMessage={(message) => handleMallMessage(message, page.current)}
              onLoad={() => setStage({ is: 'shown' })}
              onError={(description) => setStage({ is: 'failed', description })}
            />
          ) : null}
        </View>
        {covered && (
          <View style={styles.cover}>
            <TitleHeader onBack={leaveMall}>{label('pointsMall')}</TitleHeader>
            {stage.is === 'failed' ? (
              <View role="alert" style={styles.middle}>
                <Text style={styles.message}>{label('notLoaded')}</Text>
                <Text style={styles.description}>{stage.description}</Text>
                {mallUrl ? (
                  <Button kind="quiet" title={label('tryAgain')} onPress={tryAgain} />
                ) : null}
              </View>
            ) : (
              <View role="progressbar" aria-label={t('loading')} style={styles.middle}>
                <Spinner />
              </View>
            )}
          </View>
        )}
      </KeyboardAvoidingView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: colors.page, flex: 1 },
  fill: { flex: 1 },
  cover: { ...StyleSheet.absoluteFill, backgroundColor: colors.page },
  middle: { alignItems: 'center', flex: 1, gap: hp(12), justifyContent: 'center', padding: wp(30) },
  message: { textAlign: 'center' },
  description: { ...type.note, color: colors.error, textAlign: 'center' },
});
