import { Suspense, useState } from 'react';

import { newNotices } from '@/api/messages';
import { lazyWithRetry } from '@/components/lazyWithRetry';
import { type Notice } from '@/contract/messages';
import { useQuery } from '@/services/queries';

import { kindOf } from './noticeKinds';

const AdvPopup = lazyWithRetry(() => import('./AdvPopup'));

/**
 * Shows the first notice of a supported kind. The next appears once the service stops listing it. A
 * closed notice stays closed, even if reporting that to the service fails.
 */
export function Notices() {
  const { data, reload } = useQuery(newNotices());
  const [notice, setNotice] = useState<Notice>();
  const [open, setOpen] = useState(false);
  // An open notice stays, even if a newer one arrives, so that its form keeps the input.
  const first = data?.find(kindOf);
  if (!open && first?.messageRecordId !== notice?.messageRecordId) {
    setNotice(first);
    setOpen(first !== undefined);
  }
  return (
    open &&
    notice && (
      <Suspense>
        <AdvPopup
          key={notice.messageRecordId}
          notice={notice}
          onHide={() => setOpen(false)}
          onDone={reload}
        />
      </Suspense>
    )
  );
}
