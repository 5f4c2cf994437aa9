/*
 * Stacks the app's layers around the screens passed as children. Of the two nested Backdrops, the
 * inner one covers just the screens while an overlay is open, and the outer one covers the
 * overlays and the source sheet too while a prompt with buttons is shown. The prompt and the
 * loading overlay sit outside both, so neither gets covered.
 */
import { StatusBar } from 'expo-status-bar';
import { type ReactNode, Suspense, useEffect } from 'react';
import { StyleSheet } from 'react-native';

import { Backdrop } from '@/components/Backdrop';
import { lazyWithRetry } from '@/components/lazyWithRetry';
import { LoadingOverlay } from '@/components/Loading';
import { OverlayHost, useOverlayOpen } from '@/components/Overlay';
import { PromptBox } from '@/components/PromptBox';
import { useLocale } from '@/i18n';
import { setPageLanguage } from '@/platform/pageLanguage';
import { useSourceChoice } from '@/services/camera';
import { useLoading } from '@/services/loading';
import { promptHasButtons, usePrompt } from '@/services/prompt';

const SourceSheet = lazyWithRetry(() => import('@/screens/camera/SourceSheet'));

/**
 * Renders the screens and, on top of them in this order: overlays, the prompt, the loading overlay.
 */
export function Layout({ children }: { children?: ReactNode }) {
  const prompt = usePrompt();
  const overlaid = useOverlayOpen();
  const loading = useLoading();
  const locale = useLocale();
  useEffect(() => setPageLanguage(locale), [locale]);
  // Reduces the choice to a boolean, true while `answer` is set, and the sheet is mounted only
  // then. Its Suspense has no fallback, so nothing shows while it waits.
  const choosingSource = useSourceChoice(({ answer }) => answer !== undefined);
  return (
    <>
      <Backdrop covered={prompt !== undefined && promptHasButtons(prompt)} style={styles.all}>
        <Backdrop covered={overlaid} style={styles.all}>
          {children}
        </Backdrop>
        {choosingSource && (
          <Suspense>
            <SourceSheet />
          </Suspense>
        )}
        <OverlayHost />
      </Backdrop>
      {prompt && <PromptBox prompt={prompt} />}
      {loading && <LoadingOverlay blocking={loading === 'blocking'} />}
      <StatusBar style="light" />
    </>
  );
}

const styles = StyleSheet.create({ all: { flex: 1 } });
