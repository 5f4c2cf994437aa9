import { RecentPhotos } from '@/components/RecentPhotos';
import { returnResult } from '@/services/navigation';
import { type RouteProps } from '@/services/routes';

/**
 * Uploads one picture and returns its URL to the calling screen. The app's own forms use
 * `UploadImages` instead.
 */
export default function SwitchFeedbackImage({ route }: RouteProps<'SwitchFeedbackImage'>) {
  return (
    <RecentPhotos
      group="feedback"
      onStored={(file) => returnResult(route.params.pathFrom, { file })}
    />
  );
}
