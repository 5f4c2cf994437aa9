/*
 * Holds the texts of the home screen's banners and of the pages behind them, for each market in
 * its language. `bannersOf` returns them in the order of these lists, and the article page finds
 * its entry by market and name. A name must therefore appear only once in a market's list, or the
 * page of the second entry could not be reached.
 */
import { type Market } from '@/services/marketTable';

/**
 * One entry feeds both a banner and its page. A new name needs adding to the union and a picture
 * `<name>.jpg`, because the picture's address is built from it.
 */
export interface Article {
  /** The name in the URLs of the article's page and picture. */
  name: 'new-wheel' | 'wet-track' | 'open-road';
  /**
   * Used on the banner, as the page's heading and as its document title.
   */
  title: string;
  /**
   * Stands on the banner and, highlighted, right under the heading of the page.
   */
  description: string;
  /** The paragraphs of the "Read more" page. A banner without them has no such button. */
  text?: string[];
}

/**
 * AU and MY share this very list, and IN takes its entries by position. An edit therefore shows in
 * three markets, and a change of order would put IN's monsoon title on another article.
 */
const english: Article[] = [
  {
    name: 'new-wheel',
    title: 'New tyres, covered',
    description: 'Register within 30 days of purchase to start your warranty.',
    text: [
      'Every Marvek tyre that is registered within 30 days of its purchase takes part in the warranty programme, at no extra cost.',
      'You need the plate number of the vehicle, the serial numbers of the tyres and the receipt. Your retailer can do it for you while the tyres are being fitted.',
    ],
  },
  {
    name: 'wet-track',
    title: 'Ready for the rain?',
    description: 'Below 3 mm of tread, braking in the wet takes far longer.',
    text: [
      'Tread leads water away from under the tyre. The less of it is left, the sooner the tyre floats instead of gripping.',
      'Put a coin into the groove once a month, or ask your retailer to measure the depth: it takes a minute.',
    ],
  },
  {
    name: 'open-road',
    title: 'Before a long drive',
    description: 'Check the pressure while the tyres are cold, and the spare too.',
  },
];

/**
 * The `Record` type demands a list for each market. IN copies the second English entry and
 * replaces only its title; description and text stay the shared ones, and the English entry itself
 * isn't changed. The figures, such as 30 days and 3 mm, are written out in each language, so a new
 * limit has to be entered in all of them. No 'open-road' entry has a text, so that banner has no
 * link in any market.
 */
export const articles: Record<Market, Article[]> = {
  AU: english,
  IN: [english[0], { ...english[1], title: 'Ready for the monsoon?' }, english[2]],
  MY: english,
  JP: [
    {
      name: 'new-wheel',
      title: '新しいタイヤに安心を',
      description: 'ご購入から30日以内の登録で保証が始まります。',
      text: [
        'ご購入から30日以内に登録されたマーベックのタイヤは、追加費用なしで保証プログラムの対象になります。',
        '車両のナンバー、タイヤのシリアル番号、領収書をご用意ください。取り付けの際に販売店でも登録できます。',
      ],
    },
    {
      name: 'wet-track',
      title: '雨の日の備えは？',
      description: '溝が3 mmを下回ると、濡れた路面での制動距離が大きく延びます。',
      text: [
        'タイヤの溝は路面の水を逃がします。溝が浅くなるほど、タイヤは水に浮きやすくなります。',
        '月に一度は溝の深さを確かめましょう。販売店なら1分で測れます。',
      ],
    },
    {
      name: 'open-road',
      title: '長距離ドライブの前に',
      description: '空気圧はタイヤが冷えているときに。スペアもお忘れなく。',
    },
  ],
  TW: [
    {
      name: 'new-wheel',
      title: '新輪胎，安心上路',
      description: '購買後30天內完成登錄，保固即刻生效。',
      text: [
        '購買後30天內登錄的Marvek輪胎，即可免費加入保固計畫。',
        '請準備車牌號碼、輪胎序號與購買憑證。安裝輪胎時，也可以請店家代為登錄。',
      ],
    },
    {
      name: 'wet-track',
      title: '雨季準備好了嗎？',
      description: '胎紋低於3 mm,濕地煞車距離會明顯變長。',
      text: [
        '胎紋能把水從輪胎下方排開。胎紋越淺，輪胎越容易浮在水面上。',
        '每個月檢查一次胎紋深度，或請店家測量，只需要一分鐘。',
      ],
    },
    {
      name: 'open-road',
      title: '長途出發之前',
      description: '請在輪胎冷卻時檢查胎壓，別忘了備胎。',
    },
  ],
  KR: [
    {
      name: 'new-wheel',
      title: '새 타이어, 든든한 보증',
      description: '구매 후 30일 안에 등록하면 보증이 시작됩니다.',
      text: [
        '구매 후 30일 안에 등록한 마르벡 타이어는 추가 비용 없이 보증 프로그램에 포함됩니다.',
        '차량 번호, 타이어 일련번호, 구매 영수증을 준비해 주세요. 장착하는 동안 판매점에서 대신 등록할 수도 있습니다.',
      ],
    },
    {
      name: 'wet-track',
      title: '장마철 준비되셨나요?',
      description: '홈 깊이가 3 mm보다 얕으면 빗길 제동 거리가 크게 늘어납니다.',
      text: [
        '타이어의 홈은 바닥의 물을 밖으로 밀어냅니다. 홈이 얕을수록 타이어가 물 위에 뜨기 쉽습니다.',
        '한 달에 한 번 홈 깊이를 확인하세요. 판매점에서는 1분이면 잴 수 있습니다.',
      ],
    },
    {
      name: 'open-road',
      title: '장거리 운전 전에',
      description: '타이어가 식었을 때 공기압을 확인하세요. 예비 타이어도 잊지 마세요.',
    },
  ],
  TH: [
    {
      name: 'new-wheel',
      title: 'ยางใหม่ มั่นใจทุกเส้น',
      description: 'ลงทะเบียนภายใน 30 วันหลังซื้อ เพื่อเริ่มการรับประกัน',
      text: [
        'ยาง Marvek ที่ลงทะเบียนภายใน 30 วันหลังซื้อจะเข้าร่วมโปรแกรมรับประกันโดยไม่มีค่าใช้จ่ายเพิ่มเติม',
        'เตรียมทะเบียนรถ หมายเลขซีเรียลของยาง และใบเสร็จ ร้านค้าลงทะเบียนให้คุณได้ระหว่างเปลี่ยนยาง',
      ],
    },
    {
      name: 'wet-track',
      title: 'พร้อมรับหน้าฝนหรือยัง',
      description: 'ดอกยางต่ำกว่า 3 มม. ทำให้ระยะเบรกบนถนนเปียกยาวขึ้นมาก',
      text: [
        'ดอกยางช่วยรีดน้ำออกจากใต้ยาง ยิ่งดอกยางตื้น ยางยิ่งลอยบนผิวน้ำได้ง่าย',
        'ตรวจความลึกของดอกยางเดือนละครั้ง หรือให้ร้านค้าวัดให้ ใช้เวลาเพียงหนึ่งนาที',
      ],
    },
    {
      name: 'open-road',
      title: 'ก่อนเดินทางไกล',
      description: 'ตรวจลมยางขณะยางเย็น และอย่าลืมยางอะไหล่',
    },
  ],
};
