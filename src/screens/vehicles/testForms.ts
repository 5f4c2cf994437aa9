/*
 * Drives a rendered vehicle form as a user would, typing plates and picking options, and lets a
 * test leave the plate field on purpose.
 */
import { fireEvent } from '@testing-library/react-native';

import { press, screen, settle } from '@/testing';

// Test helpers that fill in the vehicle fields by their English labels.

export interface TypedVehicle {
  /**
   * One text per plate field, in screen order, such as `['AB', '12']` for TW.
   */
  plate?: string[];
  category?: string;
  make?: string;
  model?: string;
}

const plateFields = () => screen.getAllByLabelText(/^Vehicle Plate Number/);

export async function choose(list: string | RegExp, option: string) {
  await press(list, 'combobox');
  await press(option, 'radio');
}

export async function fillVehicle({ plate = [], category, make, model }: TypedVehicle) {
  plate.forEach((text, part) => fireEvent.changeText(plateFields()[part], text));
  // The category comes before make and model, because a form with `categoryClears` empties both
  // when it changes.
  if (category) await choose('Vehicle Category', category);
  if (make) await choose('Vehicle Manufacturer', make);
  if (model) await choose(/Model$/, model);
}

export async function leavePlate(...plate: string[]) {
  await fillVehicle({ plate });
  fireEvent(plateFields()[0], 'blur');
  await settle();
}
