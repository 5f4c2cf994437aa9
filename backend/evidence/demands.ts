/*
 * Describes the kinds of photo evidence as constants, with their texts, example picture and
 * limits. A demand states only what differs from the defaults that `rulesFrom` fills in, such as
 * `mandatory: false`, `minCount: 0` and `limitCount: 1`. `warrantyRules` picks the demands for a
 * programme, and `isMet` later applies their limits.
 */
import { type ProgramRule } from '@/contract/evidence';

import { type LocalizedText } from '../shared/replies';

/** A kind of evidence that a programme can require. `rulesFrom` turns it into a rule. */
export interface Demand extends Partial<Omit<ProgramRule, 'name' | 'notice'>> {
  /**
   * Either one text per language or a single string for all languages, as in `scrapped`.
   */
  name: LocalizedText;
  /**
   * A `|` separates one instruction from the next.
   */
  notice: LocalizedText;
  /** The name of a picture in `examples/`, without its extension. */
  example: string;
}

/**
 * Has no `minCount`, so it gets 0, which `isMet` raises to 1: one or two photos satisfy it.
 */
export const wholeTyre: Demand = {
  name: { en: 'Whole tyre', ja: 'タイヤ全体', ko: '타이어 전체', th: 'ยางทั้งเส้น', zh: '輪胎全貌' },
  notice: {
    en: 'Stand right in front of the wheel|The whole side wall must be in the picture',
    ja: 'ホイールの正面から撮影してください|サイドウォール全体を写してください',
    ko: '휠 정면에서 촬영하세요|사이드월 전체가 보여야 합니다',
    th: 'ถ่ายจากด้านหน้าล้อโดยตรง|ต้องเห็นแก้มยางทั้งหมด',
    zh: '請從輪圈正面拍攝|胎邊須完整入鏡',
  },
  example: 'whole-tyre',
  mandatory: true,
  limitCount: 2,
};

/**
 * Two to four photos satisfy it. The notice also states the minimum of two, so change both
 * together.
 */
export const damage: Demand = {
  name: { en: 'Damage', ja: '損傷箇所', ko: '손상 부위', th: 'จุดที่เสียหาย', zh: '損壞部位' },
  notice: {
    en: 'Mark the place with chalk|Take at least two photos: from near and from a step away',
    ja: '損傷箇所にチョークで印を付けてください|近くからと一歩離れて、2枚以上撮影してください',
    ko: '손상 부위를 분필로 표시하세요|가까이와 한 걸음 뒤에서 2장 이상 촬영하세요',
    th: 'ทำเครื่องหมายจุดที่เสียหายด้วยชอล์ก|ถ่ายอย่างน้อยสองภาพ ทั้งระยะใกล้และระยะไกล',
    zh: '請以粉筆標示損壞位置|近照與遠照至少各一張',
  },
  example: 'damage',
  mandatory: true,
  minCount: 2,
  limitCount: 4,
};

/**
 * `treadDepth: true` makes `isMet` ask for a measured depth above 0 as well as one to three
 * photos.
 */
export const treadDepth: Demand = {
  name: {
    en: 'Remaining tread',
    ja: '残り溝',
    ko: '잔여 트레드',
    th: 'ดอกยางคงเหลือ',
    zh: '剩餘胎紋',
  },
  notice: {
    en: 'Measure in the main grooves, beside the wear indicator',
    ja: 'スリップサインを避けて主溝で測定してください',
    ko: '마모 한계선을 피해 주 홈에서 측정하세요',
    th: 'วัดที่ร่องหลัก โดยเลี่ยงสะพานยาง',
    zh: '請避開磨耗指示點，於主溝測量',
  },
  example: 'tread-depth',
  mandatory: true,
  minCount: 1,
  limitCount: 3,
  treadDepth: true,
};

/**
 * Optional as it stands, so a case without this photo passes. `withMileage` in the rules makes it
 * mandatory for some markets and asks for the mileage too.
 */
export const odometer: Demand = {
  name: { en: 'Odometer', ja: '走行距離計', ko: '계기판', th: 'มาตรวัดระยะทาง', zh: '里程表' },
  notice: {
    en: 'Give the total distance, not that of the trip',
    ja: 'トリップではなく総走行距離を表示してください',
    ko: '구간 거리가 아닌 총 주행거리를 확인하세요',
    th: 'ใช้ระยะทางรวม ไม่ใช่ระยะทริป',
    zh: '請顯示總里程，而非單趟里程',
  },
  example: 'odometer',
  limitCount: 1,
  nameRule: 'mileage_image',
};

/**
 * Optional unless a programme overrides it, as `warrantyRules` does for EW.
 */
export const dotCode: Demand = {
  name: { en: 'DOT code', ja: 'DOTコード', ko: 'DOT 코드', th: 'รหัส DOT', zh: 'DOT 編號' },
  notice: {
    en: 'Clean the side wall first|The week of production must be legible',
    ja: '先にサイドウォールの汚れを落としてください|製造週が読めるように撮影してください',
    ko: '먼저 사이드월을 닦아 주세요|생산 주차가 보여야 합니다',
    th: 'ทำความสะอาดแก้มยางก่อน|ต้องอ่านสัปดาห์ที่ผลิตได้ชัดเจน',
    zh: '請先清潔胎邊|生產週期須清晰可辨',
  },
  example: 'dot',
  minCount: 2,
  limitCount: 2,
  nameRule: 'serial_number_image',
};

/**
 * TW only. The app recognises the rule by its name, and shows the case number to write on the tyre.
 */
export const scrapped: Demand = {
  name: '輪胎報廢',
  notice: '請割開胎邊|請在胎邊寫上案件編號',
  example: 'scrapped',
  limitCount: 2,
};
