import { Screen } from '@/components/Screen';
import { UploadImages, useUploadImages } from '@/components/UploadImages';

/** The picture grid as a page of its own. */
export default function MyUploadImages() {
  return (
    <Screen>
      <UploadImages data={useUploadImages()} />
    </Screen>
  );
}
