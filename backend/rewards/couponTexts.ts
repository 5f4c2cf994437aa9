/*
 * Holds the wording of coupons in five languages: titles, the name and instruction of each status,
 * and the invitation to friends. When a coupon moves to a new status, advance looks up the
 * market's set and copies the strings into the log entry, so a later change of wording does not
 * reach entries already written. Status numbers are plain keys, which means that the compiler does
 * not notice a missing one; advance would then throw while taking the pair apart. A new status
 * therefore needs a line in all five sets.
 */
import { type Market } from '@/services/marketTable';

interface CouponTexts {
  /**
   * Covers four of the nine kinds of coupon. The titles of voucher, ticket, blank, mug and
   * question come from campaignTexts, and advance merges the two groups before it picks one by
   * kind.
   */
  titles: Record<'thanks' | 'survey' | 'lottery' | 'towing', string>;
  /**
   * The subtitle of a log entry with the status INVALID, both for a lottery ticket that was not
   * drawn and for a blank. For a blank, draw also returns it as the title of the answer.
   */
  sorry: string;
  /** The title of a survey that has been submitted. */
  answered: string;
  /** The name and the instruction for each status. "{code}" is replaced by the coupon's code. */
  statuses: Record<number, [name: string, instruction: string]>;
  /**
   * The terms are separate strings, one for each rule, and every language lists the same two rules
   * in the same order.
   */
  invitation: { description: string; title: string; terms: string[] };
  /**
   * Five names in each language, written in the script of that language.
   */
  friends: string[];
}

/**
 * Shared by AU, IN and MY. A voucher with the code RAIN10 and status 0 gets "Show the code RAIN10
 * for 10% off your next wheel balancing." The placeholder is {code} here but {couponCode} in
 * campaignTexts, and advance replaces just its first occurrence. Status 8 mentions a code without
 * a placeholder, so the coupon's own code is not written into it.
 */
const english: CouponTexts = {
  titles: {
    thanks: 'A friend has joined',
    survey: 'Tell us and win',
    lottery: 'Monthly draw',
    towing: 'Roadside towing',
  },
  sorry: 'Not this time',
  answered: 'Thank you for your answers!',
  statuses: {
    0: ['Ready to use', 'Show the code {code} for 10% off your next wheel balancing.'],
    1: ['Answer to take part', 'Answer one question, and you are in the next draw.'],
    2: ['Not drawn', 'Your ticket was not drawn. Thank you for taking part.'],
    3: ['Address needed', 'Tell us where to send your prize.'],
    4: ['Expired', 'This coupon can no longer be used.'],
    5: ['Drawn', 'You have won a travel mug. You will find it among your coupons.'],
    6: ['Being packed', 'We have your address. Your prize leaves within a week.'],
    7: ['On its way', 'Your prize has been handed to the carrier.'],
    8: ['Sent again', 'Show this code at the parcel counter.'],
    9: ['Received', 'Your prize has arrived. Enjoy it!'],
    10: ['In the draw', 'The winners are drawn on the last day of the month.'],
    12: ['Active', 'For six months we tow your car free of charge, up to 20 km.'],
    20: ['Questions follow', 'We will send you a few questions shortly.'],
    100: ['One turn left', 'You have one turn of the lucky wheel.'],
    200: ['Entered again', 'Your ticket takes part in the next draw.'],
  },
  invitation: {
    description: 'For every friend who joins with your code, you get 10% off a wheel balancing.',
    title: 'Terms of the invitation',
    terms: [
      'Your friend enters your code when completing the profile or registering tyres.',
      'Nobody can be invited twice, and your own code does not count.',
    ],
  },
  friends: ['Aina Rahman', 'Wei Jie', 'Kavitha Subramaniam', 'Daniel Lee', 'Siti Noor'],
};

/**
 * Statuses 2 and 5 have the same name here, and just the instruction tells a losing ticket from a
 * winning one. Code must therefore compare status numbers and not names.
 */
const japanese: CouponTexts = {
  titles: {
    thanks: 'お友達紹介特典',
    survey: 'アンケートで当てよう',
    lottery: '毎月の抽選',
    towing: 'レッカーサービス',
  },
  sorry: '今回は残念でした',
  answered: 'ご回答ありがとうございました。',
  statuses: {
    0: ['ご利用可能', 'コード{code}のご提示で、ホイールバランス調整が10%オフになります。'],
    1: ['回答して応募', '質問に1つ答えると、次回の抽選に参加できます。'],
    2: ['抽選済み', '今回は当選しませんでした。ご参加ありがとうございました。'],
    3: ['住所の入力待ち', '賞品のお届け先をお知らせください。'],
    4: ['期限切れ', 'このクーポンはご利用いただけません。'],
    5: ['抽選済み', 'トラベルマグが当たりました。クーポン一覧でご確認ください。'],
    6: ['発送準備中', 'ご住所を承りました。1週間以内に発送します。'],
    7: ['配送中', '賞品を配送業者に引き渡しました。'],
    8: ['再発送済み', '受取窓口でこのコードをご提示ください。'],
    9: ['受取済み', '賞品をお届けしました。'],
    10: ['抽選待ち', '抽選は月末に行います。'],
    12: ['有効', '6か月間、20 kmまで無料でけん引します。'],
    20: ['アンケート準備中', 'まもなくアンケートをお送りします。'],
    100: ['あと1回', 'ルーレットを1回まわせます。'],
    200: ['再応募済み', '次回の抽選に参加します。'],
  },
  invitation: {
    description: 'あなたのコードでお友達が登録するたびに、10%オフクーポンを差し上げます。',
    title: '紹介キャンペーン規約',
    terms: [
      'お友達はプロフィールの入力時またはタイヤの登録時にコードを入力します。',
      '紹介を受けられるのは1回だけです。ご自身のコードは使えません。',
    ],
  },
  friends: ['小林 葵', '加藤 悠真', '勅使河原 さくら', '吉田 湊', '山田 結衣'],
};

/**
 * Status 5 names the prize in the same words as the won texts of campaignTexts, as it does in the
 * other languages. Another prize means changing both files.
 */
const chinese: CouponTexts = {
  titles: { thanks: '好友加入禮', survey: '填問卷抽好禮', lottery: '每月抽獎', towing: '道路拖吊' },
  sorry: '這次沒有抽中',
  answered: '感謝您的回答！',
  statuses: {
    0: ['可使用', '出示代碼{code}，下次車輪平衡享九折。'],
    1: ['回答即可參加', '回答一個問題，即可參加下次抽獎。'],
    2: ['已開獎', '您的抽獎券未被抽中，感謝您的參與。'],
    3: ['請填寫地址', '請告訴我們獎品的寄送地址。'],
    4: ['已過期', '此優惠券已無法使用。'],
    5: ['已抽獎', '您獲得了隨行保溫杯，請至優惠券清單查看。'],
    6: ['包裝中', '已收到您的地址，獎品將於一週內寄出。'],
    7: ['配送中', '獎品已交給物流業者。'],
    8: ['已重新寄出', '請在取貨櫃檯出示此條碼。'],
    9: ['已收到', '獎品已送達，希望您喜歡！'],
    10: ['等待開獎', '將於每月最後一天開獎。'],
    12: ['生效中', '六個月內享免費拖吊，最遠20公里。'],
    20: ['問卷準備中', '我們很快會寄給您幾個問題。'],
    100: ['還可轉一次', '您有一次轉動轉盤的機會。'],
    200: ['已再次參加', '您的抽獎券將參加下次抽獎。'],
  },
  invitation: {
    description: '每有一位好友以您的邀請碼加入，您就能獲得車輪平衡九折券。',
    title: '邀請活動辦法',
    terms: [
      '好友於填寫個人資料或登錄輪胎時輸入您的邀請碼。',
      '每人僅能受邀一次，不可使用自己的邀請碼。',
    ],
  },
  friends: ['李冠廷', '吳佳蓉', '歐陽志豪', '劉宗翰', '蔡宜庭'],
};

/**
 * The six months and 20 km of status 12 are written out in each language, so new towing terms have
 * to be edited in all five sets.
 */
const korean: CouponTexts = {
  titles: {
    thanks: '친구 초대 선물',
    survey: '설문 참여 이벤트',
    lottery: '이달의 추첨',
    towing: '긴급 견인',
  },
  sorry: '아쉽게도 다음 기회에',
  answered: '답변해 주셔서 감사합니다!',
  statuses: {
    0: ['사용 가능', '코드 {code}를 보여 주시면 휠 밸런스를 10% 할인해 드립니다.'],
    1: ['답변하고 응모', '질문 하나에 답하면 다음 추첨에 응모됩니다.'],
    2: ['미당첨', '이번에는 당첨되지 않았습니다. 참여해 주셔서 감사합니다.'],
    3: ['주소 입력 필요', '상품을 받으실 주소를 알려 주세요.'],
    4: ['기간 만료', '더 이상 사용할 수 없는 쿠폰입니다.'],
    5: ['추첨 완료', '여행용 머그컵에 당첨되었습니다. 쿠폰 목록에서 확인해 주세요.'],
    6: ['포장 중', '주소를 확인했습니다. 일주일 안에 보내 드립니다.'],
    7: ['배송 중', '상품을 택배사에 전달했습니다.'],
    8: ['재발송', '택배 창구에서 이 코드를 보여 주세요.'],
    9: ['수령 완료', '상품이 도착했습니다.'],
    10: ['추첨 대기', '매월 마지막 날에 추첨합니다.'],
    12: ['이용 중', '6개월 동안 20 km까지 무료로 견인해 드립니다.'],
    20: ['설문 준비 중', '곧 몇 가지 질문을 보내 드립니다.'],
    100: ['1회 남음', '룰렛을 한 번 돌릴 수 있습니다.'],
    200: ['다시 응모함', '다음 추첨에 응모되었습니다.'],
  },
  invitation: {
    description: '친구가 내 코드로 가입할 때마다 휠 밸런스 10% 할인 쿠폰을 드립니다.',
    title: '초대 이벤트 약관',
    terms: [
      '친구가 프로필을 작성하거나 타이어를 등록할 때 코드를 입력합니다.',
      '초대는 한 번만 받을 수 있으며 본인의 코드는 사용할 수 없습니다.',
    ],
  },
  friends: ['정하윤', '강시우', '남궁하늘', '윤서준', '임수아'],
};

/**
 * The 10% off appears in status 0, in the invitation and again in the welcome texts of
 * campaignTexts. All three describe the same kind of discount and should stay in step.
 */
const thai: CouponTexts = {
  titles: {
    thanks: 'ของขวัญชวนเพื่อน',
    survey: 'ตอบคำถามลุ้นรางวัล',
    lottery: 'จับรางวัลประจำเดือน',
    towing: 'บริการลากรถ',
  },
  sorry: 'ครั้งนี้ยังไม่ได้รางวัล',
  answered: 'ขอบคุณสำหรับคำตอบ',
  statuses: {
    0: ['พร้อมใช้', 'แสดงรหัส {code} เพื่อรับส่วนลดถ่วงล้อ 10%'],
    1: ['ตอบเพื่อร่วมลุ้น', 'ตอบคำถามหนึ่งข้อเพื่อร่วมจับรางวัลครั้งถัดไป'],
    2: ['ไม่ได้รับรางวัล', 'สิทธิ์ของคุณไม่ถูกจับรางวัล ขอบคุณที่ร่วมสนุก'],
    3: ['รอที่อยู่', 'แจ้งที่อยู่สำหรับจัดส่งของรางวัล'],
    4: ['หมดอายุ', 'คูปองนี้ใช้ไม่ได้แล้ว'],
    5: ['หมุนแล้ว', 'คุณได้รับแก้วเก็บอุณหภูมิ ดูได้ในรายการคูปอง'],
    6: ['กำลังแพ็ก', 'เราได้รับที่อยู่แล้ว และจะจัดส่งภายในหนึ่งสัปดาห์'],
    7: ['กำลังจัดส่ง', 'ส่งของรางวัลให้บริษัทขนส่งแล้ว'],
    8: ['จัดส่งอีกครั้ง', 'แสดงรหัสนี้ที่จุดรับพัสดุ'],
    9: ['ได้รับแล้ว', 'ของรางวัลถึงมือคุณแล้ว'],
    10: ['รอจับรางวัล', 'จับรางวัลในวันสุดท้ายของเดือน'],
    12: ['ใช้งานอยู่', 'ลากรถฟรีไม่เกิน 20 กม. เป็นเวลาหกเดือน'],
    20: ['รอแบบสอบถาม', 'เราจะส่งคำถามให้คุณเร็ว ๆ นี้'],
    100: ['เหลือหนึ่งครั้ง', 'คุณหมุนวงล้อได้หนึ่งครั้ง'],
    200: ['ร่วมลุ้นอีกครั้ง', 'สิทธิ์ของคุณจะร่วมจับรางวัลครั้งถัดไป'],
  },
  invitation: {
    description: 'รับส่วนลดถ่วงล้อ 10% ทุกครั้งที่เพื่อนสมัครด้วยรหัสของคุณ',
    title: 'เงื่อนไขการชวนเพื่อน',
    terms: [
      'เพื่อนกรอกรหัสของคุณเมื่อกรอกโปรไฟล์หรือลงทะเบียนยาง',
      'รับคำเชิญได้เพียงครั้งเดียว และใช้รหัสของตนเองไม่ได้',
    ],
  },
  friends: ['มานี ใจงาม', 'ปิติ', 'กัญญาณัฐ วงศ์สวัสดิ์', 'ชูใจ', 'วีระ ทองดี'],
};

/**
 * A market without an entry does not compile, so couponTexts[market] can be used without a check.
 * AU, IN and MY lead to one object, and changing it at run time would change all three.
 */
export const couponTexts: Record<Market, CouponTexts> = {
  AU: english,
  IN: english,
  MY: english,
  JP: japanese,
  TW: chinese,
  KR: korean,
  TH: thai,
};
