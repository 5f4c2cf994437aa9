/*
 * Writes the messages about a case and sends them to the other party. Filing notifies the store or
 * the owner, depending on who filed, and validation notifies the owner. The texts are built per
 * case in five languages, and a `|` separates the two sentences of the content.
 */
import { type News, notify } from '../messages/news';
import { users } from '../shared/people';
import { type Programme } from '../shared/programme';
import { type Case } from './cases';

/** Notifies the store if the owner filed the case, and the owner if the store did. */
export function notifyFiled(programme: Programme, filed: Case) {
  // Any role but CUSTOMER counts as the store's side. `fileCase` passes only the first of the
  // cases it files, so a case for four tyres sends one message, not four.
  if (filed.operatorType !== 'CUSTOMER') return notifyOwner(programme, filed, filedForYou(filed));
  for (const { account, retailer } of users(programme)) {
    if (retailer?.id === filed.retailerId) notify(programme, account.id, ownerIsComing(filed));
  }
}

/**
 * The caller must have validated the case already: nothing here looks at its status.
 */
export const notifyValidated = (programme: Programme, one: Case) =>
  notifyOwner(programme, one, validated(one));

/**
 * The owner is found through the tyre's registration, since a case has no customer id of its own.
 * If no user has that customer id, nothing is sent.
 */
function notifyOwner(programme: Programme, { tyre }: Case, news: News) {
  const owner = users(programme).find(
    ({ customer }) => customer?.id === tyre.registration.customer.id,
  );
  if (owner) notify(programme, owner.account.id, news);
}

/**
 * Shared by both messages about filing, so that store and owner see the same title.
 */
const filedTitle = (caseNumber: string) => ({
  en: `Case ${caseNumber} is filed`,
  ja: `申請 ${caseNumber} を受け付けました`,
  ko: `보상 신청 ${caseNumber} 접수`,
  th: `รับเคส ${caseNumber} แล้ว`,
  zh: `案件 ${caseNumber} 已建立`,
});

/**
 * For the store, when the owner has filed. Each account whose retailer has the case's `retailerId`
 * gets it.
 */
const ownerIsComing = ({ caseNumber }: Case): News => ({
  title: filedTitle(caseNumber),
  content: {
    en: 'A customer is bringing a tyre to your store.|Scan the QR code to validate the case.',
    ja: 'お客様がタイヤを持って来店されます。|QRコードを読み取り、申請を確認してください。',
    ko: '고객이 타이어를 가지고 방문할 예정입니다.|QR 코드를 스캔하여 신청을 확인해 주세요.',
    th: 'ลูกค้าจะนำยางมาที่ร้านของคุณ|สแกนคิวอาร์โค้ดเพื่อตรวจสอบเคส',
    zh: '顧客將帶著輪胎到店。|請掃描 QR 碼以驗證案件。',
  },
});

/**
 * For the owner, when the store has filed.
 */
const filedForYou = ({ caseNumber }: Case): News => ({
  title: filedTitle(caseNumber),
  content: {
    en: 'Your retailer has filed it for you.|You will find it among your cases.',
    ja: '販売店がお客様に代わって申請しました。|申請の一覧でご確認いただけます。',
    ko: '대리점에서 대신 신청했습니다.|신청 내역에서 확인하실 수 있습니다.',
    th: 'ร้านค้าได้ยื่นเคสให้คุณแล้ว|ดูได้ในรายการเคสของคุณ',
    zh: '經銷商已為您提出申請。|您可以在案件列表中查看。',
  },
});

/**
 * For the owner, once the store has validated the case. It has its own title, as the case is no
 * longer just filed.
 */
const validated = ({ caseNumber }: Case): News => ({
  title: {
    en: `Case ${caseNumber} is validated`,
    ja: `申請 ${caseNumber} の確認が完了しました`,
    ko: `보상 신청 ${caseNumber} 확인 완료`,
    th: `ตรวจสอบเคส ${caseNumber} แล้ว`,
    zh: `案件 ${caseNumber} 已驗證`,
  },
  content: {
    en: 'Your retailer has sent us the photos of your tyre.|There is nothing more for you to do.',
    ja: '販売店からタイヤの写真が届きました。|お客様のお手続きは以上です。',
    ko: '대리점에서 타이어 사진을 보내왔습니다.|고객님께서 더 하실 일은 없습니다.',
    th: 'ร้านค้าส่งรูปยางของคุณให้เราแล้ว|คุณไม่ต้องดำเนินการใดเพิ่มเติม',
    zh: '經銷商已將輪胎照片送交給我們。|您無需再進行任何手續。',
  },
});
