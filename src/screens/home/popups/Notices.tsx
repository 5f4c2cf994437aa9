import { useQuery } from '@tanstack/react-query';
import { Suspense, useEffect } from 'react';

import { lazily } from '@/components/lazily';
import { newNotices } from '@/services/campaigns';
import { dataOf, queries } from '@/services/queries';

import { kindOf } from './noticeKinds';

const AdvPopup = lazily(() => import('./AdvPopup'));

/**
 * The first notice that the app can show; the others wait until the service no longer lists it. One
 * that has been closed stays closed, even if the service never hears of it.
 */
export function Notices({ pass }: { pass: number }) {
  const { data, refetch } = useQuery(waiting, queries);
  useEffect(() => {
    if (pass > 0) void refetch();
  }, [pass, refetch]);

  const notice = data?.find(kindOf);
  return (
    notice && (
      <Suspense>
        <AdvPopup key={notice.messageRecordId} notice={notice} onDone={refetch} />
      </Suspense>
    )
  );
}

/** Asked for at each visit and after each notice; a failure leaves the list as it was. */
const waiting = {
  queryKey: ['notices'],
  queryFn: async () => dataOf(await newNotices()) ?? [],
  enabled: false,
  retry: false,
  gcTime: 0,
};
