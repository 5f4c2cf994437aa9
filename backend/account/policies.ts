/*
 * Serves the policy pages as plain HTML, chosen by the market and page name in the path. The
 * market's locale picks the language, and English steps in where a policy lacks that language. The
 * first string of a text becomes the title and the heading, the others become paragraphs. A
 * request for which no text is found ends as 404.
 */
import { Hono } from 'hono';
import { html } from 'hono/html';

import { type PolicyName } from '@/contract/account';
import { markets, marketTable } from '@/services/marketTable';

import { type Open } from '../shared/programme';

/** Examples, not legal texts: a heading and its paragraphs, by language. */
const policies: Record<PolicyName, Partial<Record<string, string[]>>> = {
  privacy: {
    en: [
      'Privacy Policy',
      'We keep your name, your contact details, your vehicles and your tyres in order to run the warranty programme. The retailer who serves you sees what he needs for that.',
      'You can change your details in your profile, and delete your account in the settings.',
    ],
    ja: [
      'プライバシーポリシー',
      '保証プログラムの運営のため、お名前、連絡先、車両とタイヤの情報を保管します。担当の販売店は必要な範囲でこれを閲覧します。',
      '登録情報はプロフィールで変更でき、アカウントは設定から削除できます。',
    ],
    ko: [
      '개인정보 처리방침',
      '보증 프로그램 운영을 위해 이름, 연락처, 차량 및 타이어 정보를 보관합니다. 담당 판매점은 필요한 정보만 열람합니다.',
      '정보는 프로필에서 수정할 수 있으며, 계정은 설정에서 삭제할 수 있습니다.',
    ],
    th: [
      'นโยบายความเป็นส่วนตัว',
      'เราเก็บชื่อ ข้อมูลติดต่อ ข้อมูลรถและยางของคุณเพื่อดำเนินโครงการรับประกัน ร้านค้าที่ให้บริการจะเห็นเฉพาะข้อมูลที่จำเป็น',
      'คุณแก้ไขข้อมูลได้ในโปรไฟล์ และลบบัญชีได้ในการตั้งค่า',
    ],
    zh: [
      '隱私權政策',
      '為執行保固計畫，我們會保存您的姓名、聯絡方式、車輛與輪胎資料。為您服務的店家僅能查看必要的資料。',
      '您可以在個人資料中修改資料，並在設定中刪除帳號。',
    ],
  },
  'terms-conditions': {
    en: [
      'Terms & Conditions',
      'A tyre takes part in the programme once it is registered with its proof of purchase. Each warranty ends on the day that the app shows for it.',
      'A case is decided after a retailer of the programme has examined the tyre.',
    ],
    ja: [
      '利用規約',
      '購入証明とともに登録されたタイヤがプログラムの対象です。各保証はアプリに表示される日に終了します。',
      '申請は、加盟販売店がタイヤを点検した後に判定されます。',
    ],
    ko: [
      '이용약관',
      '구매 증빙과 함께 등록된 타이어가 프로그램 대상입니다. 각 보증은 앱에 표시된 날짜에 종료됩니다.',
      '접수 건은 판매점이 타이어를 점검한 후 판정됩니다.',
    ],
    th: [
      'ข้อกำหนดและเงื่อนไข',
      'ยางจะเข้าร่วมโครงการเมื่อลงทะเบียนพร้อมหลักฐานการซื้อ การรับประกันสิ้นสุดตามวันที่แสดงในแอป',
      'การเคลมจะได้รับการพิจารณาหลังจากร้านค้าในโครงการตรวจสอบยางแล้ว',
    ],
    zh: [
      '條款與細則',
      '輪胎連同購買憑證完成登錄後，即加入本計畫。各項保固於應用程式所示日期終止。',
      '案件將於店家檢查輪胎後判定。',
    ],
  },
  'pii-policy': {
    ko: [
      '마케팅 목적 개인정보 수집 및 이용 동의',
      '행사와 혜택 안내를 위해 이름, 휴대폰 번호, 이메일을 선택하신 보유 기간 동안 이용합니다.',
      '동의하지 않아도 보증 프로그램을 이용할 수 있습니다.',
    ],
  },
};

export const policyPages = new Hono<Open>().get('/site/rallo/:market/:page', (c) => {
  // The path must use lower case: `kr` finds KR, while `KR` finds nothing.
  const market = markets.find((code) => code.toLowerCase() === c.req.param('market'));
  // A map knows just the policies' own keys, so a page called `constructor` finds nothing instead
  // of an inherited property.
  const texts = new Map(Object.entries(policies)).get(c.req.param('page'));
  const own = market && marketTable[market].locale.slice(0, 2);
  // `own` is the start of the market's locale, such as `ko` from `ko-KR`. The language chosen here
  // also goes into the `lang` attribute, so a page that fell back to English says so.
  const language = own && texts?.[own] ? own : 'en';
  // An unknown market, an unknown page and a policy without a usable language all end in the empty
  // list, which leaves `title` undefined. `pii-policy` has Korean alone, so a market with another
  // language falls back to `en`, finds no text and gets the 404 below.
  const [title, ...paragraphs] = (market && texts?.[language]) ?? [];
  if (!title) return c.notFound();
  // The `html` tag escapes the strings put into it, but keeps the nested `html` paragraphs as
  // markup.
  return c.html(
    html`<!doctype html>
      <html lang="${language}">
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <title>${title}</title>
        <body
          style="background: #141416; color: #fff; font: 1rem/1.6 system-ui, sans-serif; margin: 20px"
        >
          <h1 style="font-size: 1.5rem">${title}</h1>
          ${paragraphs.map((paragraph) => html`<p>${paragraph}</p>`)}
        </body>
      </html>`,
  );
});
