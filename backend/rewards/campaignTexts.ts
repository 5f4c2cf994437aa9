/*
 * Holds the wording of the rewards campaign and of one notice in five languages, and picks a set
 * for each market. The campaign code reads a set when it gives a voucher, answers a draw or
 * advances a coupon, so some strings end up in pop-ups and some in coupon logs. Placeholders and
 * markup stay in the strings as they are, and the code that uses a string has to deal with them.
 */
import { type DrawnReward, type RewardTexts, type WheelTexts } from '@/contract/rewards';
import { type Market } from '@/services/marketTable';

/** The texts of a market's campaign and notices. */
interface CampaignTexts {
  /**
   * The description carries {couponCode}. The welcome function fills it in for the IN prize, where
   * RAIN10 gives "Show the code RAIN10 the next time your wheels are balanced.", while the pop-up
   * gets the string with the placeholder still in it. Just the first occurrence is replaced, so
   * write it once. The title also heads the log entries of a voucher.
   */
  welcome: RewardTexts;
  /**
   * Sent whole as the wheel's configuration, and its title heads the log entries of tickets and
   * blanks alike.
   */
  wheel: WheelTexts;
  /**
   * Spread into the answer to a winning draw. The name doubles as the title of the mug coupon, and
   * the title as the subtitle of a log entry that is REDEEMED or USED.
   */
  won: DrawnReward;
  /**
   * The keys are the same in every language, but the labels follow local usage: the city is a
   * province in Thai.
   */
  address: {
    title: string;
    description: string;
    recipient: string;
    street: string;
    city: string;
    postalCode: string;
  };
  /**
   * The answers stand in the same order in every language, so a position means the same answer
   * everywhere. The title also heads the log entries of a question coupon.
   */
  survey: { title: string; question: string; answers: string[]; comment: string };
  send: string;
  /**
   * Refers to the star that marks a required field, so the mark and this text have to change
   * together.
   */
  missing: string;
  /**
   * The text contains bold markup, which would show up as tags if it were displayed as plain text.
   * The points and the paragraphs in more have none.
   */
  notice: { title: string; text: string; points: string[]; more: string[] };
}

/**
 * AU, IN and MY share this object, so a change meant for one of them reaches the other two.
 */
const english: CampaignTexts = {
  welcome: {
    name: 'Marvek Rallo',
    title: 'Welcome gift',
    reward: '10% off',
    description: 'Show the code {couponCode} the next time your wheels are balanced.',
  },
  wheel: {
    title: 'Spin and win',
    name: 'Tap the wheel',
    description: 'One turn for every new set of tyres. Good luck!',
  },
  won: {
    title: 'Congratulations!',
    subTitle: 'You have won',
    name: 'Travel mug',
    description: 'Tell us where to send it, and it is on its way within a week.',
  },
  address: {
    title: 'Where shall we send it?',
    description: 'We use this address for your prize only.',
    recipient: 'Name',
    street: 'Address',
    city: 'City',
    postalCode: 'Postal code',
  },
  survey: {
    title: 'One question',
    question: 'What matters most to you in a tyre?',
    answers: ['Grip in the wet', 'A long life', 'A quiet ride'],
    comment: 'Anything else?',
  },
  send: 'Send',
  missing: 'Please fill in every field with a star.',
  notice: {
    title: 'Rainy season check',
    text: 'From Monday, every customer can have his tread measured <b>free of charge</b>.',
    points: ['It takes one minute for each wheel', 'Below 3 mm, offer a new set'],
    more: [
      'Wet roads are where a worn tyre shows its age. From Monday until the end of the month the programme pays for a tread check of every car that comes to you.',
      'Measure all four wheels, tell the customer what you have found, and register the new tyres as usual.',
    ],
  },
};

/**
 * The placeholder touches the words around it, which works because the braces mark where it ends.
 */
const japanese: CampaignTexts = {
  welcome: {
    name: 'Marvek Rallo',
    title: 'ご登録特典',
    reward: '10%オフ',
    description: '次回のホイールバランス調整の際に、コード{couponCode}をご提示ください。',
  },
  wheel: {
    title: '回して当てよう',
    name: 'ルーレットをタップ',
    description: 'タイヤのご購入1回につき、1回チャレンジできます。',
  },
  won: {
    title: 'おめでとうございます!',
    subTitle: '当選賞品',
    name: 'トラベルマグ',
    description: 'お届け先をお知らせください。1週間以内に発送します。',
  },
  address: {
    title: 'お届け先を教えてください',
    description: 'ご住所は賞品の発送にのみ使用します。',
    recipient: 'お名前',
    street: '住所',
    city: '市区町村',
    postalCode: '郵便番号',
  },
  survey: {
    title: 'アンケート',
    question: 'タイヤ選びで一番大切なことは?',
    answers: ['雨の日のグリップ', '長持ちすること', '静かさ'],
    comment: 'その他のご意見',
  },
  send: '送信',
  missing: '*の項目をすべて入力してください。',
  notice: {
    title: '雨の季節の点検',
    text: '月曜日から、すべてのお客様の溝の深さを<b>無料</b>で測定できます。',
    points: ['1輪につき1分で完了', '3 mm未満なら交換をご提案ください'],
    more: [
      '摩耗したタイヤは濡れた路面で差が出ます。月曜日から月末まで、ご来店のお車の溝の測定費用をプログラムが負担します。',
      '4輪すべてを測定し、結果をお客様にお伝えください。新しいタイヤは通常どおり登録できます。',
    ],
  },
};

/**
 * The reward is worded as nine tenths of the price, which is the same 10% off. A discount of 20%
 * would have to become eight tenths here.
 */
const chinese: CampaignTexts = {
  welcome: {
    name: 'Marvek Rallo',
    title: '會員見面禮',
    reward: '九折優惠',
    description: '下次做車輪平衡時,請出示代碼{couponCode}。',
  },
  wheel: {
    title: '轉動好運',
    name: '點一下轉盤',
    description: '每購買一組新輪胎,就能轉一次。祝您好運!',
  },
  won: {
    title: '恭喜您!',
    subTitle: '您獲得了',
    name: '隨行保溫杯',
    description: '請告訴我們寄送地址,一週內為您寄出。',
  },
  address: {
    title: '獎品要寄到哪裡?',
    description: '此地址僅用於寄送獎品。',
    recipient: '姓名',
    street: '地址',
    city: '縣市',
    postalCode: '郵遞區號',
  },
  survey: {
    title: '一個小問題',
    question: '選輪胎時,您最重視什麼?',
    answers: ['濕地抓地力', '耐用', '安靜'],
    comment: '還有其他想法嗎?',
  },
  send: '送出',
  missing: '請填寫所有標示星號的欄位。',
  notice: {
    title: '雨季檢查',
    text: '從星期一起,每位顧客都能<b>免費</b>測量胎紋深度。',
    points: ['每個輪胎只需一分鐘', '低於3 mm時,建議更換新胎'],
    more: [
      '磨損的輪胎在濕地上最容易出問題。從星期一到月底,每輛到店車輛的胎紋檢查費用由計畫負擔。',
      '請測量四個輪胎,告知顧客結果,並照常登錄新輪胎。',
    ],
  },
};

/**
 * The limit of 3 mm is part of the wording, so changing it means editing all five sets.
 */
const korean: CampaignTexts = {
  welcome: {
    name: 'Marvek Rallo',
    title: '가입 선물',
    reward: '10% 할인',
    description: '다음 휠 밸런스 작업 때 코드 {couponCode}를 보여 주세요.',
  },
  wheel: {
    title: '돌리고 받으세요',
    name: '룰렛을 눌러 주세요',
    description: '새 타이어를 구매할 때마다 한 번씩 돌릴 수 있습니다.',
  },
  won: {
    title: '축하합니다!',
    subTitle: '당첨 상품',
    name: '여행용 머그컵',
    description: '받으실 주소를 알려 주시면 일주일 안에 보내 드립니다.',
  },
  address: {
    title: '어디로 보내 드릴까요?',
    description: '주소는 상품 발송에만 사용합니다.',
    recipient: '이름',
    street: '주소',
    city: '도시',
    postalCode: '우편번호',
  },
  survey: {
    title: '질문 하나',
    question: '타이어를 고를 때 무엇이 가장 중요한가요?',
    answers: ['빗길 접지력', '긴 수명', '조용한 승차감'],
    comment: '다른 의견이 있으신가요?',
  },
  send: '보내기',
  missing: '별표가 있는 항목을 모두 입력해 주세요.',
  notice: {
    title: '장마철 점검',
    text: '월요일부터 모든 고객의 홈 깊이를 <b>무료로</b> 측정해 드릴 수 있습니다.',
    points: ['바퀴 하나에 1분이면 충분합니다', '3 mm보다 얕으면 교체를 권해 주세요'],
    more: [
      '닳은 타이어는 젖은 도로에서 차이가 납니다. 월요일부터 월말까지 방문 차량의 홈 깊이 점검 비용을 프로그램이 부담합니다.',
      '네 바퀴를 모두 재고 결과를 알려 드린 뒤, 새 타이어는 평소처럼 등록해 주세요.',
    ],
  },
};

/**
 * The unit of the tread limit is written in Thai letters, so a search for "3 mm" does not find it.
 */
const thai: CampaignTexts = {
  welcome: {
    name: 'Marvek Rallo',
    title: 'ของขวัญต้อนรับ',
    reward: 'ลด 10%',
    description: 'แสดงรหัส {couponCode} เมื่อถ่วงล้อครั้งถัดไป',
  },
  wheel: {
    title: 'หมุนลุ้นโชค',
    name: 'แตะที่วงล้อ',
    description: 'ซื้อยางใหม่หนึ่งชุด หมุนได้หนึ่งครั้ง ขอให้โชคดี',
  },
  won: {
    title: 'ยินดีด้วย!',
    subTitle: 'คุณได้รับ',
    name: 'แก้วเก็บอุณหภูมิ',
    description: 'แจ้งที่อยู่สำหรับจัดส่ง เราจะส่งให้ภายในหนึ่งสัปดาห์',
  },
  address: {
    title: 'ให้เราส่งของรางวัลไปที่ไหน',
    description: 'เราใช้ที่อยู่นี้เพื่อส่งของรางวัลเท่านั้น',
    recipient: 'ชื่อ',
    street: 'ที่อยู่',
    city: 'จังหวัด',
    postalCode: 'รหัสไปรษณีย์',
  },
  survey: {
    title: 'ขอถามหนึ่งข้อ',
    question: 'คุณให้ความสำคัญกับอะไรมากที่สุดเมื่อเลือกยาง',
    answers: ['การเกาะถนนเปียก', 'อายุการใช้งานยาวนาน', 'ความเงียบ'],
    comment: 'มีอะไรอยากบอกเพิ่มเติมไหม',
  },
  send: 'ส่ง',
  missing: 'กรุณากรอกทุกช่องที่มีเครื่องหมายดอกจัน',
  notice: {
    title: 'ตรวจยางรับหน้าฝน',
    text: 'ตั้งแต่วันจันทร์ ลูกค้าทุกคนตรวจวัดดอกยางได้<b>ฟรี</b>',
    points: ['ใช้เวลาล้อละหนึ่งนาที', 'หากต่ำกว่า 3 มม. แนะนำให้เปลี่ยนยางใหม่'],
    more: [
      'ยางที่สึกจะเห็นผลชัดบนถนนเปียก ตั้งแต่วันจันทร์ถึงสิ้นเดือน โปรแกรมออกค่าตรวจดอกยางให้รถทุกคันที่มาที่ร้าน',
      'วัดให้ครบสี่ล้อ แจ้งผลให้ลูกค้าทราบ และลงทะเบียนยางใหม่ตามปกติ',
    ],
  },
};

/**
 * The Record type makes the compiler ask for an entry when a market is added, so lookups need no
 * fallback. The entries are references: code that fills in a text must build a new object, as
 * welcome does, and leave these unchanged.
 */
export const campaignTexts: Record<Market, CampaignTexts> = {
  AU: english,
  IN: english,
  MY: english,
  JP: japanese,
  TW: chinese,
  KR: korean,
  TH: thai,
};
