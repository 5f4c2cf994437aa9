import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';

import { type ScannedCode } from '@/contract/camera';
import { handOver } from '@/screens/camera/handOver';
import { scanRequests, useSourceChoice } from '@/services/camera';
import { type RouteProps } from '@/services/routes';

/**
 * A user who is quick with the camera: whatever asks for a photo gets one, stored at the service as
 * always, and the scanner reads the codes that it is shown. Without a code he leaves it.
 */
export function quickCamera() {
  const codes: ScannedCode[] = [];
  let taken = 0;
  let leaving = 0;

  async function photograph(request: string): Promise<boolean> {
    if (leaving === 0) return !(await handOver(request, `file:///photo-${++taken}.jpg`));
    leaving -= 1;
    return false;
  }

  async function scan(request: string): Promise<boolean> {
    const code = codes.shift();
    if (code) scanRequests.finish(request, code);
    return code !== undefined;
  }

  return {
    screens: { MyCamera: answeringBy(photograph), MyScan: answeringBy(scan) },
    /** Answers "camera or album?" until the function that it returns is called. */
    chooseCamera: () => useSourceChoice.subscribe(({ answer }) => answer?.('MyCamera')),
    user: {
      /** What the scanner reads when it is next opened. */
      willScan: (data: string, type = 'qr') => void codes.push({ data, type }),
      /** The camera is next left without a photo. */
      willLeave: () => void (leaving += 1),
    },
  };
}

const answeringBy = (answer: (request: string) => Promise<boolean>) =>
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
