import { type Texts, type Translate } from '@/i18n/useTexts';
import { type TyreFacts } from '@/services/tyreFacts';

/** "1" front left, "2" rear left, "3" front right, "4" rear right. In a list, the tyre's number. */
export type Position = '1' | '2' | '3' | '4';

export const positions: readonly Position[] = ['1', '2', '3', '4'];

/** A slot for one tyre, with the fields that the diagrams and lists read. */
export interface Place {
  /** The tyre is complete and has been accepted. */
  hasRegis: boolean;
  /** The user has deleted the tyre. Its data stays, for when the wheel is opened again. */
  deleted?: boolean;
  data: TyreFacts & {
    /** False once the service has found the DOT code to be wrong. */
    verifyDot?: boolean;
  };
}

/** Whether a tyre was begun but not accepted, so that it won't be registered. */
export const isUnfinished = ({ hasRegis, deleted, data }: Place): boolean =>
  !hasRegis && !deleted && Object.values(data).some(Boolean);

export type Places = Readonly<Record<Position, Place>>;

export const positionName = (position: Position, t: Translate): string =>
  ({
    1: t('register_tyre.step_three.cartyre.FL'),
    2: t('register_tyre.step_three.cartyre.RL'),
    3: t('register_tyre.step_three.cartyre.FR'),
    4: t('register_tyre.step_three.cartyre.RR'),
  })[position];

/** Returns the name of a tyre's wheel position, or undefined if the service sent none. */
export const wheelName = (
  tList: Texts['tList'],
  { wheelPostion }: { wheelPostion?: number | string | null },
): string | undefined =>
  tList('my_registartions.list_details_wheel_postion')[Number(wheelPostion) - 1];
