/*
 * Holds the app version that is offered as an update, with its notes in each market's language.
 */
import { type Market } from '@/services/marketTable';

/**
 * Shared by AU, IN and MY, so an edit reaches all three.
 */
const english = [
  'Scan a serial number in half the time',
  'Drafts of registrations are kept when the connection drops',
];

/** The latest app version and its release notes. */
export const newVersion: { version: string; notes: Record<Market, string[]> } = {
  version: '1.1.0',
  notes: {
    AU: english,
    IN: english,
    MY: english,
    JP: ['シリアル番号の読み取りが2倍速くなりました', '通信が切れても登録の下書きが残ります'],
    TW: ['掃描輪胎序號的速度提升一倍', '連線中斷時，登錄草稿仍會保留'],
    KR: ['일련번호 스캔 속도가 두 배 빨라졌습니다', '연결이 끊겨도 등록 임시 저장이 유지됩니다'],
    TH: ['สแกนหมายเลขซีเรียลได้เร็วขึ้นสองเท่า', 'แบบร่างการลงทะเบียนยังอยู่แม้สัญญาณขาดหาย'],
  },
};
