/*
 * Answers the list of frequent questions for a signed-in user. The texts are constants held in
 * five languages, and the route reduces each pair to the one language that `inLanguage` picks for
 * the request. Nothing is stored or changed, and the reply doesn't depend on the role or the
 * account.
 */
import { Hono } from 'hono';

import { type FrequentQuestion } from '@/contract/account';

import { inLanguage, type LocalizedText, reply } from '../shared/replies';
import { type SignedIn } from '../shared/sessions';

/**
 * The order here is the order in the reply and also sets the ids. A new entry at the end leaves
 * the existing ids alone, while one at the front moves each of them up by one.
 */
const questions: { question: LocalizedText; answer: LocalizedText }[] = [
  {
    question: {
      en: 'What do I need to register my tyres?',
      ja: 'タイヤの登録には何が必要ですか？',
      ko: '타이어 등록에 무엇이 필요한가요?',
      th: 'ต้องใช้อะไรในการลงทะเบียนยาง',
      zh: '登錄輪胎需要準備什麼？',
    },
    answer: {
      en: 'The plate number of the vehicle, the serial numbers of the tyres and the receipt. Your retailer can register them for you.',
      ja: '車両のナンバー、タイヤのシリアル番号、領収書です。販売店でも登録できます。',
      ko: '차량 번호, 타이어 일련번호, 영수증이 필요합니다. 판매점에서도 등록할 수 있습니다.',
      th: 'ทะเบียนรถ หมายเลขซีเรียลของยาง และใบเสร็จ ร้านค้าสามารถลงทะเบียนให้คุณได้',
      zh: '車牌號碼、輪胎序號與購買憑證。也可以請店家代為登錄。',
    },
  },
  {
    question: {
      en: 'A tyre is damaged. What now?',
      ja: 'タイヤが損傷した場合は？',
      ko: '타이어가 손상되면 어떻게 하나요?',
      th: 'ยางเสียหายต้องทำอย่างไร',
      zh: '輪胎受損該怎麼辦？',
    },
    answer: {
      en: "Find the tyre among your registrations and file a case. Then show the case's QR code to the retailer, who will look at the tyre.",
      ja: '登録一覧からタイヤを選んで申請し、表示されたQRコードを販売店にご提示ください。',
      ko: '등록 내역에서 타이어를 찾아 접수한 뒤, QR 코드를 판매점에 보여 주세요.',
      th: 'เลือกยางจากรายการลงทะเบียนแล้วแจ้งเคลม จากนั้นแสดงคิวอาร์โค้ดที่ร้านค้า',
      zh: '在登錄紀錄中找到該輪胎並提出申請，再向店家出示案件的QR碼。',
    },
  },
  {
    question: {
      en: 'I have a new mobile number.',
      ja: '携帯電話番号が変わりました。',
      ko: '휴대폰 번호가 바뀌었어요.',
      th: 'ฉันเปลี่ยนหมายเลขโทรศัพท์',
      zh: '我換了手機號碼。',
    },
    answer: {
      en: 'Enter it in your profile and confirm it with the code that we send there. Your registrations stay yours.',
      ja: 'プロフィールで新しい番号を入力し、届いた認証コードで確認してください。登録内容は引き継がれます。',
      ko: '프로필에서 새 번호를 입력하고 인증번호로 확인해 주세요. 등록 내역은 그대로 유지됩니다.',
      th: 'กรอกหมายเลขใหม่ในโปรไฟล์และยืนยันด้วยรหัสที่ได้รับ ข้อมูลการลงทะเบียนจะยังคงอยู่',
      zh: '請在個人資料中輸入新號碼，並以驗證碼確認。您的登錄紀錄都會保留。',
    },
  },
];

/**
 * Ids count from 1, so the entry at index 0 is sent as id 1 and the third as id 3. They come from
 * the position and aren't stored with the question, so a client can't rely on them after the list
 * is reordered.
 */
export const questionRoutes = new Hono<SignedIn>().get('/account/:accountId/question/list', (c) =>
  reply<FrequentQuestion[]>(
    c,
    questions.map(({ question, answer }, place) => ({
      id: place + 1,
      question: inLanguage(c, question),
      answer: inLanguage(c, answer),
    })),
  ),
);
