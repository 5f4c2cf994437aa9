import { Suspense } from 'react';

import { newNotices } from '@/api/messages';
import { lazyWithRetry } from '@/components/lazyWithRetry';
import { useQuery } from '@/services/queries';

import { kindOf } from './noticeKinds';

const AdvPopup = lazyWithRetry(() => import('./AdvPopup'));

/**
 * The first notice that the app can show; the others wait until the service no longer lists it. One
 * that has been closed stays closed, even if the service never hears of it.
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
