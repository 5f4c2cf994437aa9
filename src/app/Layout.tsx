import { StatusBar } from 'expo-status-bar';

import { LoadingOverlay } from '@/components/Loading';
import { OverlayHost } from '@/components/Overlay';
import { PromptBox } from '@/components/PromptBox';
import { useLoading } from '@/services/loading';
import { usePrompt } from '@/services/prompt';

/** What lies above every screen, lowest first: sheets and pop-ups, the prompt, the busy overlay. */
export function Layout() {
  const prompt = usePrompt();
  const loading = useLoading();
  return (
    <>
      <OverlayHost />
      {prompt && <PromptBox prompt={prompt} />}
      {loading && <LoadingOverlay />}
      <StatusBar style="light" />
    </>
  );
}
