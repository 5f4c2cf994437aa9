/*
 * Runs browser journeys through the list of cases: scanning a case that was just filed, searching,
 * filtering, viewing photos and switching tabs. `reader` binds a page to one market's texts. Its
 * `tile` and `cards` are locators, which look for their elements at each use, so they can be
 * created before those are on the page. `search` and `chooseStatus` act on the list, so `openList`
 * or similar steps must come first.
 */
import { examplePlate } from '../backend/registration/examples';
import { expect, type Market, type Page, test } from './harness';
import { textsOf } from './texts';

/** Actions of a user who browses cases, using the market's texts. */
function reader(page: Page, market: Market) {
  const t = textsOf(market);
  // Takes the first match because Playwright refuses to click when several buttons have the name.
  const press = (name: string | RegExp) =>
    page.getByRole('button', { name, exact: true }).first().click();
  const tile = page.getByRole('button', { name: t('homeindex.my_cases') });
  return {
    t,
    press,
    tile,
    async openList() {
      await press(t('splash.get_started'));
      await tile.click();
    },
    cards: page.getByRole('button', { name: t('my_cases_retailer.case_number') }),
    async search(text: string) {
      await page.getByRole('searchbox').fill(text);
      await page.keyboard.press('Enter');
    },
    async chooseStatus(name: string) {
      await page.getByRole('combobox').click();
      await page.getByRole('radio', { name, exact: true }).click();
    },
  };
}

test('AU: a case that an owner has filed is scanned by the retailer, and opens', async ({
  open,
}) => {
  const phone = await open({ market: 'AU', as: 'customer' });
  // The remaining actions are grouped under `owner`, which keeps them apart from the retailer's,
  // who uses a second page below.
  const { t, ...owner } = reader(phone, 'AU');
  const plate = examplePlate('AU', 1001);
  await owner.press(t('splash.get_started'));
  await phone.getByRole('button', { name: t('homeindex.my_registration') }).click();
  await owner.press(plate);
  await phone.getByRole('checkbox').first().click();
  await owner.press(t('my_registartions.file_a_case'));
  await owner.press(t('confirm'));
  const code = phone.getByRole('img', { name: t('camera.qrcode') });
  await expect(code).toBeVisible();

  // Later, at the counter, the owner opens the code from the list of cases.
  await phone.goto(new URL(phone.url()).origin);
  await owner.openList();
  await owner.press(plate);

  // The picture of the owner's code becomes what the retailer's camera sees, so it has to be taken
  // while the code is on the owner's screen.
  const counter = await open({ market: 'AU', as: 'retailer', camera: await code.screenshot() });
  const retailer = reader(counter, 'AU');
  await retailer.openList();
  await retailer.press('Scan a code');
  await expect(counter).toHaveURL(/AuValidateNow$/);
  await expect(counter.getByText(plate, { exact: true }).last()).toBeVisible();
});

test('leaving the search field runs the search, without swallowing a tap on a row', async ({
  open,
}) => {
  const page = await open({ market: 'AU', as: 'retailer' });
  const { t, press, cards, openList } = reader(page, 'AU');
  await openList();
  await page.getByRole('searchbox').fill('1002');
  // Only the loss of focus can start this search, as Enter isn't pressed.
  await page.getByRole('searchbox').blur();
  await expect(cards).toHaveCount(1);
  await page.getByRole('searchbox').fill('1004');
  // The tap also takes the focus from the field and so starts the search for 1004. The row must
  // still receive the tap, although the list is about to change.
  await cards.tap();
  await expect(page).toHaveURL(/CaseDetails$/);

  // A row's wheels are check boxes, not buttons.
  await page.goBack();
  await press('Back');
  await page.getByRole('button', { name: t('homeindex.my_registration') }).click();
  await page.getByRole('searchbox').fill('1001');
  await page.keyboard.press('Enter');
  await press(examplePlate('AU', 1001));
  await page.getByRole('searchbox').fill('1002');
  // The same rule for a check box: leaving the field starts a search, and the tap must still tick
  // the box.
  await page.getByRole('checkbox').first().tap();
  await expect(page.getByRole('checkbox').first()).toBeChecked();
});

test('IN: a list keeps its filters after a case’s photos were viewed', async ({ open }) => {
  const page = await open({ market: 'IN', as: 'employee' });
  const { t, press, tile, cards, ...self } = reader(page, 'IN');
  await self.openList();
  await self.search('1004');
  await self.chooseStatus(t('my_cases_retailer.select.completed'));
  await expect(cards).toHaveCount(1);
  await cards.click();
  await press('Tread Depth, Worn Rate: 25%');
  await expect(page.getByRole('img', { name: 'Tread Depth 1' })).toBeVisible();
  await page.goBack();
  await press('Whole tyre');
  await press('Next photo');
  // An element beside the visible area still counts as visible in Playwright, so the test asks for
  // at least 90% of the photo to be in view.
  await expect(page.getByRole('img', { name: 'Whole tyre 2' })).toBeInViewport({ ratio: 0.9 });
  await page.goBack();
  await press('Back');
  // The text in the field alone isn't enough; the single card below shows that the list is still
  // filtered as well.
  await expect(page.getByRole('searchbox')).toHaveValue('1004');
  await expect(cards).toHaveCount(1);
  // One Back is enough to get home, so viewing the photos left no extra entries in the history.
  await page.goBack();
  await expect(tile).toBeVisible();
});

test('TW: the status filter applies to all three tabs @checked', async ({ open }) => {
  const page = await open({ market: 'TW', as: 'retailer' });
  const { t, press, cards, ...self } = reader(page, 'TW');
  const tab = (name: string) => page.getByRole('tab', { name });
  await self.openList();
  // The status is chosen once, on the first tab. The counts on the next tab depend on it being
  // applied there too.
  await self.chooseStatus(t('my_cases_retailer.select.completed'));
  await press(/91014001/);
  await press(t('case_details.view'));
  await expect(page.getByRole('columnheader')).toHaveText([
    t('case_details.rim_size_title'),
    t('case_details.ostrel_compensate_title'),
  ]);
  await page.goBack();
  await expect(page.getByRole('table')).toBeHidden();
  await page.goBack();

  await tab(t('normal_warranty.title')).click();
  await expect(cards).toHaveCount(8);
  // Narrows the 8 completed cases to one, so the search and the status work together.
  await self.search('4005');
  await expect(cards).toHaveCount(1);

  await tab(t('normal_warranty.zero_mileage_complaint.title')).click();
  // The Tab key skips the tab pages that are out of view.
  await page.keyboard.press('Tab');
  // The last input in the document gets the focus, so the fields of the earlier tab pages were
  // passed over.
  await expect(page.locator('input').last()).toBeFocused();
  await press(/85002001/);
  await expect(page.getByText('8005002001')).toBeVisible();
  await page.goBack();
  // Checks the viewport because a row on a tab page that is out of view could still count as
  // visible. Back must return to the tab that the case was opened from.
  await expect(page.getByRole('button', { name: /85002001/ })).toBeInViewport();
});
