/*
 * Renders the coupons as rows that fold open, and reloads them on a pull or on returning to the
 * screen. `useOneOpen` holds which coupon is open, by its id, and gives each row its `open` flag
 * and press handler. An open row mounts its content: `CouponItem` adds the actions through
 * `Configured`, and `CodeItem` shows just the entry and the code.
 */
import { Fragment } from 'react';
import { StyleSheet } from 'react-native';

import { couponConfig, coupons } from '@/api/rewards';
import { DashLine } from '@/components/DashLine';
import { Fold } from '@/components/lists/Fold';
import { NoRows } from '@/components/lists/notices';
import { Loaded } from '@/components/Loaded';
import { Screen } from '@/components/Screen';
import { hp } from '@/components/theme';
import { useOneOpen } from '@/components/useOneOpen';
import { useOnReturn } from '@/components/useOnReturn';
import { CouponStatus, type HeldCoupon, shownCode } from '@/contract/rewards';
import { useTexts } from '@/i18n/useTexts';
import { useQuery } from '@/services/queries';

import { CouponRow } from './CouponRow';
import { Entry, EntryBox } from './Entry';
import { badgeOf, isToBeDrawn, needsConfig, offerInList } from './offers';
import { OpenCoupon } from './OpenCoupon';

interface Props {
  /** Shows the coupons read-only, with their codes and without forms or the lucky wheel. */
  codesOnly?: boolean;
}

/** Lists the customer's coupons. One is expanded at a time, and stays expanded on reload. */
export default function CouponList({ codesOnly }: Props) {
  const { t } = useTexts();
  const query = useQuery(coupons());
  useOnReturn(query.reload);
  const folds = useOneOpen();
  // Both components take the same props and are defined outside the render, so a reload doesn't
  // remount the rows.
  const Item = codesOnly ? CodeItem : CouponItem;
  return (
    <Screen title={t('coupon.title')} onRefresh={query.reload}>
      <Loaded query={query} showRefetchError>
        {(rows) =>
          rows.length === 0 ? (
            <NoRows query={query} />
          ) : (
            rows.map((coupon, place) => (
              <Fragment key={coupon.id}>
                {place > 0 && <DashLine color="#a19d9c" />}
                <Fold open={folds.of(coupon.id).open} state={coupon.status} style={styles.fold}>
                  <Item coupon={coupon} {...folds.of(coupon.id)} />
                </Fold>
              </Fragment>
            ))
          )
        }
      </Loaded>
    </Screen>
  );
}

/**
 * `open` and `onPress` come from `folds.of` and are passed on unchanged to `CouponRow`.
 */
interface ItemProps {
  coupon: HeldCoupon;
  open: boolean;
  onPress: () => void;
}

function CouponItem({ coupon, ...fold }: ItemProps) {
  // The last log entry describes the current state. With no entries the empty object leaves both
  // texts undefined, and the row is shown without them.
  const { title, statusDesc } = coupon.couponStatusLogs.at(-1) ?? {};
  return (
    <>
      <CouponRow
        {...fold}
        title={title}
        statusLine={statusDesc}
        badge={badgeOf(coupon.status)}
        highlighted={isToBeDrawn(coupon.status)}
      />
      {fold.open && <Configured coupon={coupon} />}
    </>
  );
}

/**
 * A component of its own so that the configuration is requested when a coupon is opened, and not
 * for each row of the list.
 */
function Configured({ coupon }: { coupon: HeldCoupon }) {
  const config = useQuery(couponConfig(coupon.id));
  // The offer is worked out even while `config.data` is undefined, so content that doesn't depend
  // on the configuration appears at once. `Loaded` renders nothing on success; it is there for the
  // loading and error states, and just for coupons that need the configuration.
  return (
    <OpenCoupon coupon={coupon} offer={offerInList(coupon, config.data)}>
      {needsConfig(coupon) && <Loaded query={config}>{() => null}</Loaded>}
    </OpenCoupon>
  );
}

function CodeItem({ coupon, ...fold }: ItemProps) {
  // Without a log entry the row has no title and opens to an empty box. The two spaces put before
  // the code below keep it apart from the instruction, since `Entry` joins the two directly.
  const entry = coupon.couponStatusLogs.at(-1);
  return (
    <>
      <CouponRow
        {...fold}
        title={entry?.title}
        highlighted={coupon.status === CouponStatus.REDEEMED}
      />
      {fold.open && (
        <EntryBox>{entry && <Entry entry={entry} code={`  ${shownCode(coupon)}`} />}</EntryBox>
      )}
    </>
  );
}

const styles = StyleSheet.create({ fold: { gap: hp(10) } });
