/*
 * Chooses the pop-up for a reward by its `kind` and places it in the shared layer. The wheel has
 * its own component because it must hold on to its draw until it closes; the other kinds close
 * without a result. `RewardRun` waits for the promise given to `onClose` before `show` resolves.
 */
import { useRef } from 'react';
import { StyleSheet } from 'react-native';

import { spin, useTurn } from '@/components/campaign/draw';
import { LuckyWheel } from '@/components/campaign/LuckyWheel';
import { ScrollArea } from '@/components/ScrollArea';
import { CampaignForm } from '@/screens/rewards/public';

import { AddressForm } from './AddressForm';
import { PopupCard, PopupLayer } from './PopupLayer';
import { DrawnPrize, Prize } from './Prize';
import { type Draw } from './RewardRun';
import { type Reward } from './rewards';

interface Props<R = Reward> {
  reward: R;
  onClose: (draw?: Promise<Draw>) => void;
}

export default function RewardPopup({ reward, onClose }: Props) {
  if (reward.kind === 'wheel') return <Wheel reward={reward} onClose={onClose} />;
  // Drops any argument of the callbacks below, so that it can't reach `onClose` and be taken for a
  // draw.
  const close = () => onClose();
  return (
    <PopupLayer onClose={close}>
      {reward.kind === 'prize' ? (
        <Prize {...reward.texts} />
      ) : reward.kind === 'drawn' ? (
        <DrawnPrize {...reward.drawn} />
      ) : (
        <PopupCard>
          {reward.kind === 'form' ? (
            <CampaignForm scrolls {...reward} onSent={close} />
          ) : (
            <AddressForm {...reward} onSent={close} />
          )}
        </PopupCard>
      )}
    </PopupLayer>
  );
}

/** Passes the pending draw to `onClose`, so the prize is shown even if closed mid-spin. */
function Wheel({
  reward: { couponId, texts },
  onClose,
}: Props<Extract<Reward, { kind: 'wheel' }>>) {
  const turn = useTurn(couponId);
  // Stays undefined until the first spin, so closing an unused wheel reports no draw.
  const draw = useRef<Promise<Draw>>(undefined);
  const close = () => onClose(draw.current);

  // `??=` keeps the first request, so repeated taps redeem the coupon once. The wheel also closes
  // when the draw fails, and the extra `close` calls have no effect in `RewardRun`.
  const start = () => {
    draw.current ??= spin(couponId);
    draw.current?.then(close, close);
  };
  return (
    <PopupLayer onClose={close}>
      <ScrollArea style={styles.wheel}>
        <LuckyWheel texts={texts} turn={turn} onSpin={start} />
      </ScrollArea>
    </PopupLayer>
  );
}

const styles = StyleSheet.create({ wheel: { flexGrow: 0, width: '100%' } });
