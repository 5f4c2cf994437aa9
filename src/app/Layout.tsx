/*
 * Draws the app-wide layers from state held in services, so a prompt, a busy state or a source
 * choice needs nothing from the screen below. Siblings that come later lie on top, so their order
 * matters.
 */
import { StatusBar } from 'expo-status-bar';
import { Suspense, useEffect } from 'react';

import { lazily } from '@/components/lazily';
import { LoadingOverlay } from '@/components/Loading';
import { OverlayHost } from '@/components/Overlay';
import { PromptBox } from '@/components/PromptBox';
import { useLocale } from '@/i18n';
import { setPageLanguage } from '@/platform/pageLanguage';
import { useSourceChoice } from '@/services/camera';
import { useLoading } from '@/services/loading';
import { usePrompt } from '@/services/prompt';

/**
 * Its code is fetched when a choice is first pending. Its own `Suspense` keeps the other layers
 * visible meanwhile.
 */
const SourceSheet = lazily(() => import('@/screens/camera/SourceSheet'));

/** What lies above every screen, lowest first: sheets and pop-ups, the prompt, the busy overlay. */
export function Layout() {
  const prompt = usePrompt();
  const loading = useLoading();
  const locale = useLocale();
  useEffect(() => setPageLanguage(locale), [locale]);
  // True while a choice still waits for its answer, which is what mounts the sheet.
  const choosingSource = useSourceChoice(({ answer }) => answer !== undefined);
  return (
    <>
      {choosingSource && (
        <Suspense>
          <SourceSheet />
        </Suspense>
      )}
      <OverlayHost />
      {prompt && <PromptBox prompt={prompt} />}
      {loading && <LoadingOverlay />}
      <StatusBar style="light" />
    </>
  );
}
