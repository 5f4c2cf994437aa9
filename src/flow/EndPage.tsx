import { type ReactNode } from 'react';

import { Button } from '@/components/Button';
import { images } from '@/components/images';
import { Screen } from '@/components/Screen';
import { useTexts } from '@/i18n/useTexts';
import { goHome } from '@/services/navigation';

interface Props {
  children: ReactNode;
  /** The ways on, where the one to the home isn't all. */
  footer?: ReactNode;
}

/** The page that `flow.end` opens. It has no arrow: only the home lies below it. */
export function EndPage({ children, footer }: Props) {
  const { t } = useTexts();
  return (
    <Screen
      onBack={false}
      background={images.imageBg}
      footer={footer ?? <Button title={t('homeindex.bottom_bar.home')} onPress={goHome} />}
    >
      {children}
    </Screen>
  );
}
