import { RecentPhotos } from '@/components/RecentPhotos';
import { returnResult } from '@/services/navigation';
import { type RouteProps } from '@/services/routes';

/** Gives its opener one stored picture. The app's own forms take theirs by `UploadImages`. */
export default function SwitchFeedbackImage({ route }: RouteProps<'SwitchFeedbackImage'>) {
  return (
    <RecentPhotos
      group="feedback"
      onStored={(file) => returnResult(route.params.pathFrom, { file })}
    />
  );
}
