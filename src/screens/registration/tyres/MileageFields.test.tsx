/*
 * Checks whether the mileage or the photo field comes first in both wizards, for AU, IN and KR.
 */
import { type Market } from '@/services/markets';
import { openComponent, screen } from '@/testing';

import { customerWizards } from '../customer/markets';
import { retailerWizards } from '../retailer/markets';
import { MileageFields } from './MileageFields';

const wizards = { retailer: retailerWizards, customer: customerWizards };

test.each<[keyof typeof wizards, Market, 'mileage' | 'photo']>([
  ['retailer', 'AU', 'photo'],
  ['customer', 'AU', 'photo'],
  ['retailer', 'IN', 'mileage'],
  ['customer', 'IN', 'mileage'],
  ['retailer', 'KR', 'photo'],
  ['customer', 'KR', 'photo'],
])('a %s in %s is asked for the %s first', async (who, market, first) => {
  const { tyres: step, defaults } = wizards[who][market];
  // Merges the wizard's own defaults into the flat object that the component takes, so no settings
  // need to be loaded.
  const settings = { ...defaults.registration, ...defaults.product };
  await openComponent(
    <MileageFields {...{ step, settings }} onMileage={jest.fn()} onPhoto={jest.fn()} />,
    { market, as: who, language: 'en' },
  );
  // Matches come in the order of the rendered tree, so the first is the upper field. The pattern
  // is English, hence the fixed language.
  const [one] = screen.getAllByLabelText(/^(Mileage|Take a photo)/);
  expect(String(one.type) === 'TextInput' ? 'mileage' : 'photo').toBe(first);
});
