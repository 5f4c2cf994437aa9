import { images } from '../images';

/** What stands before a tyre's facts on a card that asks for attention. */
export const litIcons = {
  plate: images.plateNumberIcon,
  serialNumber: images.serialNumberYellowIcon,
  dot: images.DOTIcon,
  size: images.tyrePatternYellowIcon,
  mileage: images.mileageYellowIcon,
};

/** The same on a card that is no longer of interest. */
export const greyIcons: typeof litIcons = {
  plate: images.plateNumberGreyIcon,
  serialNumber: images.serialNumberGreyIcon,
  dot: images.DOTGreyIcon,
  size: images.tyrePatternGreyIcon,
  mileage: images.mileageGreyIcon,
};
