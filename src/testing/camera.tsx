import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';

import { type ScannedCode } from '@/contract/camera';
import { handOver } from '@/screens/camera/handOver';
import { scanRequests, useSourceChoice } from '@/services/camera';
import { type RouteProps } from '@/services/routes';

/**
 * Fakes the camera and scanner screens. The camera returns a photo at once, which is uploaded as
 * usual. The scanner returns the next code from `willScan`, or closes if there is none.
 */
export function quickCamera() {
  const codes: ScannedCode[] = [];
  let taken = 0;
  let cancellations = 0;

  async function photograph(request: string): Promise<boolean> {
    if (cancellations === 0) return !(await handOver(request, `file:///photo-${++taken}.jpg`));
    cancellations -= 1;
    return false;
  }

  async function scan(request: string): Promise<boolean> {
    const code = codes.shift();
    if (code) scanRequests.finish(request, code);
    return code !== undefined;
  }

  return {
    screens: { MyCamera: fakeScreen(photograph), MyScan: fakeScreen(scan) },
    /** Picks the camera in every "camera or album?" sheet. Returns an unsubscribe function. */
    chooseCamera: () => useSourceChoice.subscribe(({ answer }) => answer?.('MyCamera')),
    user: {
      /** Queues a code for the next scan. */
      willScan: (data: string, type = 'qr') => void codes.push({ data, type }),
      /** Makes the camera close without a photo the next time it opens. */
      willLeave: () => void (cancellations += 1),
    },
  };
}

const fakeScreen = (answer: (request: string) => Promise<boolean>) =>
  function Camera({ route }: RouteProps<'MyCamera' | 'MyScan'>) {
    const navigation = useNavigation();
    const { request } = route.params;
    useEffect(() => {
      void Promise.resolve(request)
        .then(answer)
        .then((answered) => answered || navigation.goBack());
    }, [navigation, request]);
    return null;
  };
