/*
 * Defines each market's rules for registrations, the entry of products and the tyre sizes on
 * offer. `everywhere` holds the defaults, and `markets` replaces single values for the markets
 * that differ.
 */
import { type Settings } from '@/contract/settings';
import { type Market } from '@/services/marketTable';

/**
 * The sections of the settings that are defined here; each market must have all three.
 */
type Own = Pick<Settings, 'registration_validation' | 'product_validation' | 'section_aspect_rim'>;

/**
 * Markets share these nested objects wherever they don't override them, and KR uses the whole
 * object, so changing one in place would affect other markets. Spreading copies one level only: an
 * override of a section must also spread that section's defaults, or its other values are lost.
 * TH, for instance, raises `tyre_min` to 2 and keeps `tyre_max` at 4 that way.
 */
const everywhere: Own = {
  registration_validation: {
    tyre_min: 1,
    tyre_max: 4,
    check_mileage: true,
    check_mileage_photo: true,
    mileage_limit: 999999,
    check_barcode_in_db: true,
    enable_update_auto_fill_values: true,
    check_program: true,
    purchase_valid_period: 30,
    purchase_proof_required: true,
    check_invoice: false,
    invoice_number_required: false,
    postal_code_required: false,
  },
  product_validation: {
    tyre_identify: '',
    serial_nubmer_image: false,
    serial_nubmer_image_required: false,
    year_of_dotweek: 2018,
    serial_number_required: true,
    disable_barcode_input: false,
    dotweek_limitation: '',
  },
  section_aspect_rim: {
    section: ['185', '195', '205', '215', '225', '235', '245', '255', '265'],
    aspect: ['35', '40', '45', '50', '55', '60', '65', '70'],
    rim: ['14', '15', '16', '17', '18', '19', '20'],
  },
};

/** Each market's settings: the defaults in `everywhere`, with overrides. */
const markets: Record<Market, Own> = {
  AU: {
    ...everywhere,
    product_validation: { ...everywhere.product_validation, serial_nubmer_image: true },
  },
  IN: {
    ...everywhere,
    registration_validation: {
      ...everywhere.registration_validation,
      check_invoice: true,
      invoice_number_required: true,
      postal_code_required: true,
    },
    product_validation: { ...everywhere.product_validation, dotweek_limitation: '0122' },
  },
  MY: {
    ...everywhere,
    product_validation: {
      ...everywhere.product_validation,
      serial_nubmer_image: true,
      serial_nubmer_image_required: true,
    },
  },
  JP: {
    ...everywhere,
    registration_validation: {
      ...everywhere.registration_validation,
      purchase_proof_required: false,
    },
  },
  TW: {
    ...everywhere,
    registration_validation: { ...everywhere.registration_validation, validate_tyre_size: true },
  },
  KR: everywhere,
  TH: {
    ...everywhere,
    registration_validation: {
      ...everywhere.registration_validation,
      tyre_min: 2,
      postal_code_required: true,
      allow_register_with_active_program: { enabled: false },
    },
    product_validation: { ...everywhere.product_validation, tyre_identify: 'dot' },
  },
};

/**
 * Returns the shared object itself, so copy it before changing anything for a single service.
 */
export const registrationSettings = (market: Market) => markets[market];
