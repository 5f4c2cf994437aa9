/*
 * Keeps a small set of texts in six languages side by side, apart from the tables that `t`
 * searches, and picks one by the app's current language. `label` turns the locale into a column
 * number through `columns` and reads that column of the named row. The locale is read anew at each
 * call, but nothing here subscribes to it: a component that calls `label` shows the new language
 * only once it renders again. Another language needs a code in `columns`, a text at the same
 * position in each row and a longer tuple type.
 */
import { currentLocale } from '.';

/**
 * What a button does that shows only a picture, for those who hear the screen: English, Simplified
 * and Traditional Chinese, Japanese, Korean, Thai.
 */
const labels = {
  back: ['Back', '返回', '返回', '戻る', '뒤로', 'ย้อนกลับ'],
  close: ['Close', '关闭', '關閉', '閉じる', '닫기', 'ปิด'],
  clear: ['Clear', '清除', '清除', '消去', '지우기', 'ล้าง'],
  scan: ['Scan a code', '扫码', '掃描條碼', 'コードをスキャン', '코드 스캔', 'สแกนรหัส'],
  takePhoto: ['Take a photo', '拍照', '拍照', '写真を撮る', '사진 촬영', 'ถ่ายภาพ'],
  removePhoto: ['Remove the photo', '删除照片', '刪除照片', '写真を削除', '사진 삭제', 'ลบภาพ'],
  showPhoto: ['Show the photo', '查看照片', '檢視照片', '写真を表示', '사진 보기', 'ดูภาพ'],
  edit: ['Edit', '编辑', '編輯', '編集', '수정', 'แก้ไข'],
  remove: ['Delete', '删除', '刪除', '削除', '삭제', 'ลบ'],
  help: ['Help', '帮助', '說明', 'ヘルプ', '도움말', 'ความช่วยเหลือ'],
  apple: [
    'Sign in with Apple',
    '通过 Apple 登录',
    '透過 Apple 登入',
    'Appleでサインイン',
    'Apple로 로그인',
    'ลงชื่อเข้าด้วย Apple',
  ],
  flash: ['Flash', '闪光灯', '閃光燈', 'フラッシュ', '플래시', 'แฟลช'],
  light: ['Light', '手电筒', '手電筒', 'ライト', '조명', 'ไฟฉาย'],
  turnCamera: [
    'Switch camera',
    '切换摄像头',
    '切換鏡頭',
    'カメラを切り替え',
    '카메라 전환',
    'สลับกล้อง',
  ],
  noCamera: [
    'There is no camera here. Please choose a photo instead.',
    '未找到摄像头，请改为选择照片。',
    '找不到相機，請改為選擇照片。',
    'カメラが見つかりません。写真を選択してください。',
    '카메라를 찾을 수 없습니다. 대신 사진을 선택해 주세요.',
    'ไม่พบกล้อง โปรดเลือกรูปภาพแทน',
  ],
  required: ['Required', '必填', '必填', '必須', '필수 항목', 'จำเป็นต้องระบุ'],
  chooseYear: ['Choose a year', '选择年份', '選擇年份', '年を選択', '연도 선택', 'เลือกปี'],
  notLoaded: [
    'This page can’t be loaded at the moment. Please try again later.',
    '此页面暂时无法加载，请稍后重试。',
    '此頁面暫時無法載入，請稍後再試。',
    '現在このページを読み込めません。しばらくしてからお試しください。',
    '지금은 이 페이지를 불러올 수 없습니다. 잠시 후 다시 시도해 주세요.',
    'ไม่สามารถโหลดหน้านี้ได้ในขณะนี้ โปรดลองอีกครั้งภายหลัง',
  ],
  reviewFailed: [
    'Review not passed',
    '审核未通过',
    '審核未通過',
    '審査に通りませんでした',
    '심사 미통과',
    'ไม่ผ่านการตรวจสอบ',
  ],
  reviewFailedTip: [
    'Sorry, your tyre registration did not pass the review. If you have any questions, please contact us through Feedback.',
    '很抱歉，您的轮胎注册资料未通过审核。如有任何问题，请通过“意见反馈”功能与我们联系。',
    '很抱歉，您的輪胎註冊資料未通過審核。如有任何問題，請透過「意見回饋」功能與我們聯繫。',
    '申し訳ありません。タイヤの登録内容は審査に通りませんでした。ご不明な点はフィードバックからお問い合わせください。',
    '죄송합니다. 타이어 등록 정보가 심사를 통과하지 못했습니다. 궁금한 점은 피드백으로 문의해 주세요.',
    'ขออภัย ข้อมูลการลงทะเบียนยางของคุณไม่ผ่านการตรวจสอบ หากมีข้อสงสัย โปรดติดต่อเราผ่านช่องทางข้อเสนอแนะ',
  ],
  tryAgain: ['Try again', '重试', '重試', '再試行', '다시 시도', 'ลองอีกครั้ง'],
  takesLonger: [
    'This is taking longer than usual. Please wait: there is no need to send it again.',
    '所需时间比平时长。请稍候，无需重新提交。',
    '所需時間比平常久。請稍候，不需要重新送出。',
    '通常より時間がかかっています。再送信は不要ですので、このままお待ちください。',
    '평소보다 시간이 오래 걸리고 있습니다. 다시 보내실 필요 없이 잠시만 기다려 주세요.',
    'ใช้เวลานานกว่าปกติ โปรดรอสักครู่ ไม่จำเป็นต้องส่งอีกครั้ง',
  ],
  sendAgain: ['Send again', '重新提交', '重新送出', '再送信する', '다시 보내기', 'ส่งอีกครั้ง'],
  mayHaveArrived: [
    'There was no answer, but what you sent may have arrived. Please look it up before you send it again.',
    '未收到回复，但您提交的内容可能已送达。请先查询确认，再重新提交。',
    '未收到回覆，但您送出的內容可能已送達。請先查詢確認，再重新送出。',
    '応答がありませんでしたが、送信内容は届いている可能性があります。再送信する前にご確認ください。',
    '응답이 없지만 보내신 내용이 접수되었을 수 있습니다. 다시 보내기 전에 먼저 확인해 주세요.',
    'ไม่ได้รับการตอบกลับ แต่ข้อมูลที่ส่งอาจถึงระบบแล้ว โปรดตรวจสอบก่อนส่งอีกครั้ง',
  ],
  more: ['Show more', '显示更多', '顯示更多', 'さらに表示', '더 보기', 'ดูเพิ่มเติม'],
  locate: [
    'Show my position',
    '显示我的位置',
    '顯示我的位置',
    '現在地を表示',
    '내 위치 보기',
    'แสดงตำแหน่งของฉัน',
  ],
  map: ['Map', '地图', '地圖', '地図', '지도', 'แผนที่'],
  noMap: [
    'The map could not be loaded.',
    '地图加载失败。',
    '無法載入地圖。',
    '地図を読み込めませんでした。',
    '지도를 불러오지 못했습니다.',
    'โหลดแผนที่ไม่สำเร็จ',
  ],
  retailers: [
    'List of retailers',
    '经销商列表',
    '經銷商清單',
    '販売店の一覧',
    '매장 목록',
    'รายชื่อร้านค้า',
  ],
  call: ['Call', '拨打', '撥打', '電話する', '전화 걸기', 'โทร'],
  spin: ['Spin the wheel', '转动转盘', '轉動轉盤', 'ルーレットを回す', '룰렛 돌리기', 'หมุนวงล้อ'],
  refresh: ['Refresh', '刷新', '重新整理', '更新', '새로고침', 'รีเฟรช'],
  messages: ['Messages', '消息', '訊息', 'メッセージ', '메시지', 'ข้อความ'],
  newMessages: [
    'Messages: new ones',
    '消息：有新消息',
    '訊息：有新訊息',
    'メッセージ：新着あり',
    '메시지: 새 메시지 있음',
    'ข้อความ: มีข้อความใหม่',
  ],
  notYet: [
    'This page isn’t part of the app yet.',
    '此页面尚未开放。',
    '此頁面尚未開放。',
    'このページはまだご利用いただけません。',
    '아직 준비 중인 페이지입니다.',
    'หน้านี้ยังไม่เปิดให้ใช้งาน',
  ],
  serviceCards: ['Service cards', '服务卡', '服務卡', 'サービスカード', '서비스 카드', 'บัตรบริการ'],
} satisfies Record<string, [string, string, string, string, string, string]>;

/**
 * Because `satisfies` keeps the literal keys, a misspelt name fails to compile. Annotating
 * `labels` as a `Record<string, …>` would widen this type to `string`.
 */
type Label = keyof typeof labels;

/**
 * The order must match that of the texts in each row. The tuple type checks only that a row has
 * six strings, so swapping `ja` and `ko` here would compile and give Japanese users Korean. The
 * codes must be spelt exactly as they are passed to `setLocale`.
 */
const columns = ['en', 'zh', 'zh-Hant', 'ja', 'ko', 'th'];

/**
 * For `ko`, `indexOf` gives 4, so `label('close')` is '닫기'. A locale without a column gives -1,
 * which `Math.max` raises to 0, the English text; without that the result would be undefined. This
 * covers `ms` and the market variants too: `en_TH` matches no column and gets English, not Thai.
 */
export const label = (name: Label): string =>
  labels[name][Math.max(0, columns.indexOf(currentLocale()))];
