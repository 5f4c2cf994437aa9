import { useRef, useState } from 'react';

import { drawReward } from '@/api/rewards';
import { landingTime, WheelFace, type WheelTurn } from '@/components/WheelFace';

import { AddressForm, CampaignForm } from './CampaignForms';
import { PopupCard, PopupLayer } from './PopupLayer';
import { DrawnPrize, Prize } from './Prize';
import { isPrize, type Reward } from './rewards';
import { type Draw } from './RewardRun';

interface Props<R = Reward> {
  reward: R;
  onClose: (draw?: Promise<Draw>) => void;
}

export default function RewardPopup({ reward, onClose }: Props) {
  if (reward.kind === 'wheel') return <Wheel reward={reward} onClose={onClose} />;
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
            <CampaignForm {...reward} onSent={close} />
          ) : (
            <AddressForm {...reward} onSent={close} />
          )}
        </PopupCard>
      )}
    </PopupLayer>
  );
}

/**
 * A coupon is good for one turn. Who closes the wheel while it turns still gets what is drawn; it is
 * then handed over as the promise that it is.
 */
function Wheel({
  reward: { couponId, texts },
  onClose,
}: Props<Extract<Reward, { kind: 'wheel' }>>) {
  const [turn, setTurn] = useState<WheelTurn>('still');
  const draw = useRef<Promise<Draw>>(undefined);
  const close = () => onClose(draw.current);

  const spin = () => {
    if (draw.current) return;
    setTurn('turning');
    draw.current = drawReward(couponId).then(async (drawn) => {
      setTurn(isPrize(drawn) ? 'prize' : 'noPrize');
      await new Promise((landed) => setTimeout(landed, landingTime));
      return drawn;
    });
    draw.current.then(close, close);
  };
  return (
    <PopupLayer onClose={close}>
      <WheelFace texts={texts} turn={turn} onSpin={spin} />
    </PopupLayer>
  );
}
