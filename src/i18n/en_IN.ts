/*
 * Patches `en` for the `en_IN` locale. Each key is looked up on its own, first here and then in
 * `en`, so a nested group lists only the texts that differ.
 */
import type { Patch } from './types';

/**
 * Lists aren't merged: `notice` hides the whole list that `en` has under that key, so an item
 * removed here is not filled in from there.
 */
const texts: Patch = {
  common: {
    placeholder: { vehicleInfo: { vehiclePlateNumber: 'Scan/input vehicle plate number' } },
  },
  QRcode_scan_timeout_tip: 'Cannot scan the barcode/QRcode',
  in_invoice_comment: '(Marvek Authorized Dealer GST Invoice)',
  register_tyre: {
    step_four: {
      invoice_number: 'GST Invoice Number',
      purchase_proof_placeholder: 'Photo of GST invoice',
      purchase_proof_invoice_number: 'Please input GST invoice number',
    },
    registration_success: {
      partial_warranty_plan: 'You are partial eligible for the following warranty plans.',
    },
  },
  registration_tip: {
    purchase_proof_tip: {
      notice: [
        '1. The uploaded GST invoice should be clear in readability.',
        '2. Please ensure the GST invoice contain the key information clearly.',
      ],
    },
  },
  coupon_detail: {
    submit_address: 'Well received your information. We are in the midst of arranging your prize.',
  },
  consumer_register_tyre: {
    tyre_not_exist: 'The tyre barcode does not exist in the system, please re-enter',
  },
  // In this market the texts of the floating button and the card's title are swapped.
  invitation: {
    float: { title: 'Your Invitation Code' },
    invitateFriends: { title: 'Invite Friends' },
  },
};

export default texts;
