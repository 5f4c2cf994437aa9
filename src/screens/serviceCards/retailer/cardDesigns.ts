import { images } from '@/components/images';

/** The colours that a card can have, in the order in which they are offered. */
export const ColorEnum = {
  GRAY: '#B3B3B3',
  OCHRE: '#9B7D31',
  PUMPKIN: '#DB6E00',
  ORANGE: '#FFA500',
  CRIMSON: '#B81D0F',
  SALMON: '#FF8794',
  YELLOW: '#FFCE22',
  PEACH: '#FFC88F',
  FOREST_GREEN: '#429500',
  CHARTREUSE: '#ACFF6A',
  CYAN: '#38FAFF',
  PERIWINKLE: '#924FFF',
  DODGER_BLUE: '#257CFF',
  FUCHSIA: '#FF5CC8',
  PLUM: '#950275',
};

export const cardIcons = new Map(Object.entries(images.addCardIcon.selectIcon));

/** Screen reader labels for `cardIcons`, in the same order. */
export const iconNames = [
  'Wheel',
  'Nitrogen',
  'Alignment',
  'Balancing',
  'Rotation',
  'Puncture',
  'Car wash',
  'Oil',
  'Battery',
  'Brakes',
  'Air conditioning',
  'Wipers',
  'Repair',
];

/** Returns black or white, whichever is more readable on the given background colour. */
export function textColorOn(color: string): string {
  const [red, green, blue] = [1, 3, 5].map(
    (at) => (parseInt(color.slice(at, at + 2), 16) / 255) ** 2.2,
  );
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue < 0.18 ? 'white' : 'black';
}
