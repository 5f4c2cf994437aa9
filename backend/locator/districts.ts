/*
 * Supplies the raw material for made-up shops in each market: name patterns, a way to write
 * addresses, the start of a phone number and real districts with coordinates. Each market has 6
 * patterns and 10 districts, which makes 60 shops. There is no logic here apart from the `address`
 * functions, which put a house number, a street and a district into the local order.
 */
import { type Market } from '@/services/marketTable';

/**
 * The labels only document the positions. Latitude and longitude are both numbers, so the compiler
 * won't notice if they are swapped. Postal codes are strings because some start with a zero, such
 * as '03154' in KR.
 */
type District = [
  name: string,
  street: string,
  city: string,
  postalCode: string,
  latitude: number,
  longitude: number,
];

/**
 * Each pattern has exactly one "*", and the spacing around it is part of the name: '* Tyre
 * Service' gives 'Braddon Tyre Service', while patterns in JP, TW and TH often have no space. The
 * phone prefix ends with its own separator, a space or a hyphen.
 */
interface ShopData {
  /** Patterns for shop names. "*" is replaced by the district's name. */
  names: string[];
  /**
   * City and postal code aren't passed in, so an address can't contain them unless the street or
   * the function does. JP and KR leave out the third parameter, which TypeScript allows.
   */
  address: (number: number, street: string, district: string) => string;
  /** A phone number without its last four digits. */
  phone: string;
  /**
   * Adding a district adds one shop for each name pattern of the market.
   */
  districts: District[];
}

/** The data from which shops are generated: one shop per district and name pattern. */
export const shopData: Record<Market, ShopData> = {
  AU: {
    names: [
      '* Tyre Service',
      '* Auto Care',
      'Capital Tyres *',
      '* Wheel & Brake',
      'Roadline *',
      "Murphy's Tyres *",
    ],
    // 'ACT' can be fixed because all ten districts are in Canberra: number 12 in Braddon gives '12
    // Lonsdale Street, Braddon ACT'. A district elsewhere would need another ending.
    address: (number, street, district) => `${number} ${street}, ${district} ACT`,
    phone: '02 5550 ',
    districts: [
      ['Braddon', 'Lonsdale Street', 'Canberra', '2612', -35.272, 149.135],
      ['Dickson', 'Badham Street', 'Canberra', '2602', -35.251, 149.141],
      ['Acton', 'Marcus Clarke Street', 'Canberra', '2601', -35.281, 149.114],
      ['Campbell', 'Blamey Crescent', 'Canberra', '2612', -35.289, 149.153],
      ['Deakin', 'Kent Street', 'Canberra', '2600', -35.315, 149.106],
      ['Griffith', 'Canberra Avenue', 'Canberra', '2603', -35.322, 149.137],
      ['Bruce', 'Battye Street', 'Canberra', '2617', -35.245, 149.092],
      ['Mitchell', 'Hoskins Street', 'Canberra', '2911', -35.215, 149.133],
      ['Phillip', 'Botany Street', 'Canberra', '2606', -35.347, 149.089],
      ['Hume', 'Sheppard Street', 'Canberra', '2620', -35.386, 149.167],
    ],
  },
  IN: {
    names: [
      '* Tyre House',
      'Gupta Tyres *',
      '* Wheel Care',
      'Singh Motors *',
      '* Tyre Point',
      'Highway Tyres *',
    ],
    // Number 12 in Khan Market gives '12 Humayun Road, Khan Market'. The city is left out, as the
    // list also has districts in Noida and Gurugram.
    address: (number, street, district) => `${number} ${street}, ${district}`,
    phone: '011 5550 ',
    districts: [
      ['Gole Market', 'Bhagat Singh Marg', 'New Delhi', '110001', 28.631, 77.205],
      ['Paharganj', 'Desh Bandhu Gupta Road', 'New Delhi', '110055', 28.646, 77.213],
      ['Khan Market', 'Humayun Road', 'New Delhi', '110003', 28.601, 77.226],
      ['Chanakyapuri', 'Niti Marg', 'New Delhi', '110021', 28.597, 77.19],
      ['Daryaganj', 'Ansari Road', 'New Delhi', '110002', 28.644, 77.241],
      ['Patel Nagar', 'Patel Road', 'New Delhi', '110008', 28.652, 77.166],
      ['Hauz Khas', 'Aurobindo Marg', 'New Delhi', '110016', 28.549, 77.204],
      ['Okhla', 'Mathura Road', 'New Delhi', '110020', 28.536, 77.274],
      ['Atta Market', 'Dadri Main Road', 'Noida', '201301', 28.571, 77.325],
      ['Sikanderpur', 'MG Road', 'Gurugram', '122002', 28.481, 77.094],
    ],
  },
  MY: {
    names: [
      'Pusat Tayar *',
      '* Tyre & Battery',
      'Lim Auto *',
      'Bengkel Maju *',
      '* Wheel Centre',
      'Tayar Jaya *',
    ],
    // The number stays apart from streets that contain digits themselves: 8 in Sea Park gives '8
    // Jalan 21/12, Sea Park'.
    address: (number, street, district) => `${number} ${street}, ${district}`,
    phone: '03-5550 ',
    districts: [
      ['Brickfields', 'Jalan Tun Sambanthan', 'Kuala Lumpur', '50470', 3.131, 101.684],
      ['Seputeh', 'Jalan Syed Putra', 'Kuala Lumpur', '58000', 3.111, 101.681],
      ['Pudu', 'Jalan Pasar', 'Kuala Lumpur', '55100', 3.135, 101.712],
      ['Chow Kit', 'Jalan Raja Laut', 'Kuala Lumpur', '50350', 3.162, 101.697],
      ['Salak Selatan', 'Jalan Sungai Besi', 'Kuala Lumpur', '57100', 3.101, 101.706],
      ['Segambut', 'Jalan Segambut', 'Kuala Lumpur', '51200', 3.185, 101.665],
      ['Setapak', 'Jalan Genting Kelang', 'Kuala Lumpur', '53300', 3.197, 101.714],
      ['Sea Park', 'Jalan 21/12', 'Petaling Jaya', '46300', 3.11, 101.622],
      ['Kinrara', 'Jalan Puchong', 'Puchong', '47180', 3.05, 101.645],
      ['Glenmarie', 'Jalan Kerjaya', 'Shah Alam', '40150', 3.087, 101.571],
    ],
  },
  JP: {
    names: [
      '*タイヤセンター',
      '*自動車整備',
      'タイヤ工房 *店',
      '*ホイールサービス',
      '山田モータース *店',
      'カーケア*',
    ],
    // One number yields all three parts of the address by remainders. For 25 they are 1, 6 and 4,
    // and adding 1 gives '港区赤坂2丁目7番5号' in 赤坂. The added 1 keeps a part from being 0; for whole
    // numbers from 0 up, the parts stay within 1–4, 1–19 and 1–7. The street column already
    // includes the ward, so the district's name isn't needed.
    address: (number, street) =>
      `${street}${(number % 4) + 1}丁目${(number % 19) + 1}番${(number % 7) + 1}号`,
    phone: '03-5550-',
    districts: [
      ['虎ノ門', '港区虎ノ門', '東京都', '1050001', 35.667, 139.748],
      ['赤坂', '港区赤坂', '東京都', '1070052', 35.673, 139.731],
      ['三田', '港区三田', '東京都', '1080073', 35.647, 139.741],
      ['築地', '中央区築地', '東京都', '1040045', 35.667, 139.772],
      ['神田', '千代田区内神田', '東京都', '1010047', 35.692, 139.765],
      ['恵比寿', '渋谷区恵比寿', '東京都', '1500013', 35.646, 139.714],
      ['四谷', '新宿区四谷', '東京都', '1600004', 35.688, 139.722],
      ['木場', '江東区木場', '東京都', '1350042', 35.671, 139.807],
      ['池袋', '豊島区池袋', '東京都', '1710014', 35.734, 139.708],
      ['中原', '中原区小杉町', '川崎市', '2110063', 35.577, 139.656],
    ],
  },
  TW: {
    names: [
      '*順發輪胎行',
      '*汽車保修廠',
      '永安輪胎 *店',
      '*輪胎定位中心',
      '大成車業 *店',
      '*宏達輪胎',
    ],
    // Adds '區' to the district, so the names below must stay without it: '信義' and number 12 give
    // '信義區忠孝東路五段12號'.
    address: (number, street, district) => `${district}區${street}${number}號`,
    phone: '02-5550-',
    districts: [
      ['信義', '忠孝東路五段', '臺北市', '110', 25.039, 121.572],
      ['松山', '南京東路五段', '臺北市', '105', 25.054, 121.56],
      ['大安', '復興南路一段', '臺北市', '106', 25.031, 121.544],
      ['內湖', '民權東路六段', '臺北市', '114', 25.069, 121.589],
      ['南港', '南港路二段', '臺北市', '115', 25.053, 121.606],
      ['三重', '重新路三段', '新北市', '241', 25.061, 121.49],
      ['新店', '北新路二段', '新北市', '231', 24.973, 121.541],
      ['中壢', '中華路一段', '桃園市', '320', 24.966, 121.237],
      ['西屯', '臺灣大道三段', '臺中市', '407', 24.168, 120.641],
      ['左營', '博愛三路', '高雄市', '813', 22.675, 120.305],
    ],
  },
  KR: {
    names: [
      '* 타이어 마트',
      '* 자동차 정비',
      '한빛 타이어 *점',
      '* 휠 서비스',
      '대성 모터스 *점',
      '* 카케어',
    ],
    // The number follows the street, and the street column already starts with the district: 12 in
    // 종로 gives '종로구 종로 12'.
    address: (number, street) => `${street} ${number}`,
    phone: '02-5550-',
    districts: [
      ['종로', '종로구 종로', '서울특별시', '03154', 37.573, 126.984],
      ['충무로', '중구 퇴계로', '서울특별시', '04554', 37.559, 126.995],
      ['서대문', '서대문구 통일로', '서울특별시', '03735', 37.568, 126.961],
      ['용산', '용산구 한강대로', '서울특별시', '04352', 37.54, 126.973],
      ['성북', '성북구 동소문로', '서울특별시', '02830', 37.593, 127.014],
      ['성수', '성동구 아차산로', '서울특별시', '04782', 37.545, 127.055],
      ['영등포', '영등포구 경인로', '서울특별시', '07305', 37.516, 126.905],
      ['서초', '서초구 반포대로', '서울특별시', '06595', 37.492, 127.008],
      ['분당', '분당구 성남대로', '성남시', '13558', 37.367, 127.108],
      ['부평', '부평구 부평대로', '인천광역시', '21388', 37.497, 126.723],
    ],
  },
  TH: {
    names: ['*ยางยนต์', '*การช่าง', 'เจริญการยาง สาขา*', '*ศูนย์ล้อ', 'รุ่งเรืองออโต้ สาขา*', '*คาร์แคร์'],
    // Parts are separated by spaces alone: 12 in สาทร gives '12 ถนนจันทน์ สาทร'. The street names
    // already include the word 'ถนน', so it isn't added here.
    address: (number, street, district) => `${number} ${street} ${district}`,
    phone: '02-555-',
    districts: [
      ['ท่าพระ', 'ถนนรัชดาภิเษก', 'กรุงเทพมหานคร', '10600', 13.728, 100.475],
      ['บางหว้า', 'ถนนเพชรเกษม', 'กรุงเทพมหานคร', '10160', 13.718, 100.451],
      ['จอมทอง', 'ถนนวุฒากาศ', 'กรุงเทพมหานคร', '10150', 13.699, 100.468],
      ['บางกอกน้อย', 'ถนนจรัญสนิทวงศ์', 'กรุงเทพมหานคร', '10700', 13.757, 100.469],
      ['คลองสาน', 'ถนนลาดหญ้า', 'กรุงเทพมหานคร', '10600', 13.728, 100.501],
      ['ตลิ่งชัน', 'ถนนราชพฤกษ์', 'กรุงเทพมหานคร', '10170', 13.773, 100.443],
      ['สาทร', 'ถนนจันทน์', 'กรุงเทพมหานคร', '10120', 13.708, 100.528],
      ['ดินแดง', 'ถนนประชาสงเคราะห์', 'กรุงเทพมหานคร', '10400', 13.772, 100.556],
      ['บางกรวย', 'ถนนนครอินทร์', 'นนทบุรี', '11130', 13.817, 100.474],
      ['พระประแดง', 'ถนนสุขสวัสดิ์', 'สมุทรปราการ', '10130', 13.652, 100.523],
    ],
  },
};
