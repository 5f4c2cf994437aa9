import { images } from '../images';

/** The icons for a tyre's details on an active card. */
export const litIcons = {
  plate: images.plateNumberIcon,
  serialNumber: images.serialNumberYellowIcon,
  dot: images.DOTIcon,
  size: images.tyrePatternYellowIcon,
  mileage: images.mileageYellowIcon,
};

/** The icons for a tyre's details on an inactive card. */
export const greyIcons: typeof litIcons = {
  plate: images.plateNumberGreyIcon,
  serialNumber: images.serialNumberGreyIcon,
  dot: images.DOTGreyIcon,
  size: images.tyrePatternGreyIcon,
  mileage: images.mileageGreyIcon,
};
