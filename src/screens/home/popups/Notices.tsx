import { Suspense } from 'react';

import { newNotices } from '@/api/messages';
import { lazyWithRetry } from '@/components/lazyWithRetry';
import { useQuery } from '@/services/queries';

import { kindOf } from './noticeKinds';

const AdvPopup = lazyWithRetry(() => import('./AdvPopup'));

/**
 * Shows the first notice of a supported kind. The next appears once the service stops listing it. A
 * closed notice stays closed, even if reporting that to the service fails.
 */
export function Notices() {
  const { data, reload } = useQuery(newNotices());
  const notice = data?.find(kindOf);
  return (
    notice && (
      <Suspense>
        <AdvPopup key={notice.messageRecordId} notice={notice} onDone={reload} />
      </Suspense>
    )
  );
}
