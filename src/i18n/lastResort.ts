/**
 * English for the keys that only some markets' tables have. It is searched after `en`, so that a
 * market's screen never shows the missing-text marker in another language.
 *
 * Don't add keys whose absence a screen checks for: see `MarketOnly` in `types.ts`.
 */
export const lastResort = {
  common: {
    return: 'Go Back',
    delete: 'Delete',
    remarks: {
      serialNumber: 'Enter 111 if the barcode cannot be read, 000 if it is missing',
    },
    tips: {
      otp_remark_registration: 'Enter the verification code to continue the registration process.',
      otp_remark_validate: 'Enter the verification code to continue the validation process.',
      no_ew_program_tip: 'Sorry, the tyre is not entitled to the Marvek Tovana program.',
      exceed_product_date_tip:
        'Sorry, the tyre is not entitled to the Marvek Tovana program due to the old DOT (before 1st July,2022)',
    },
  },
  complete_profile_tip:
    'Please register your tyres through the app within 30 days of purchase to use the program.',
  select_retailer_reminder:
    'To change your retailer, search for another one under "Select A Retailer" below. Please call the retailer before your visit to check the stock and book the replacement.',
  goback: 'Go Back',
  kakao_feedback: 'Ask us on KakaoTalk',
  website_feedback: 'Customer Centre',
  pii_agreement_tip:
    'Without your consent to marketing you cannot take part in events, such as receiving prizes.',
  select_vehicle_brand_tip: 'Please select vehicle manufacturer',
  select_vehicle_model_tip: 'Please select vehicle model',
  brand_model_required_tip:
    'Kindly complete the Vehicle Manufacturer/Model to continue. They are mandatory for the registration.',
  customer_brand_model_required_tip:
    'Please go to the Vehicle center to complete the Vehicle Manufacturer/Model. They are mandatory for the registration.',
  normal_warranty: {
    header_title: 'Normal Warranty',
    step_bar: {
      customer_info: 'Customer',
      tyre_info: 'Tyre Info',
      image_info: 'UploadImage',
      confirm: 'Confirmation',
    },
    case_number: 'Case Number',
    tip: { invalid_dot: 'DOT Invalid!' },
    case_status: { all: 'All', in_progress: 'In Progress', completed: 'Completed' },
    placeholder: { vehicleInfo: { serialNumber: 'Please input tyre barcode' } },
  },
  my_registartions: {
    initial_mileage: 'Mileage at Registration',
    header_select: { case_filed: 'Case Filed', discard: 'Invalid' },
  },
  my_cases_retailer: { select: { discard: 'Invalid' } },
  case_details: { ostrel_compensate_title: 'Ostrel Compensation Amount' },
  confirm_your_info_end: { batch_file_case_result_info: 'Your cases are in progress' },
  complete_your_info: {
    field: { birthday: 'Birthday' },
    placeholder: { birthday: 'Please choose your birthday' },
  },
  validate: {
    original_mileage: 'Mileage at Registration',
    mileage_min_tip: 'Mileage must be higher than the value entered at registration',
    mileage_exceed_tip: 'Mileage exceeds maximum',
    mileage_max: 'The mileage can not exceed ',
  },
  tread_depth: { original_tread_depth: 'Original Tread Depth' },
  dot_verification: {
    dot_tips: [
      'The DOT values must meet the requirements below -',
      '1. The DOT should be a 6-9 digit alphanumeric without space.',
      '2. The DOT must start with 1L6 or L6.',
      '3. The tyre must be an eligible RE tyre.',
      'Should the value is still rejected, kindly reach out to us via the in-app feedback.',
    ].join('\n\n'),
  },
  upload_images: {
    remove_reason: {
      title: 'Tyre removal reason',
      placeholder: 'Please select tyre removal reason',
    },
  },
  register_tyre: {
    step_one: {
      is_company_car:
        'Is this a company registered vehicle?\n(Note: mismatched details may affect claim approval)',
    },
    step_two: {
      customer_name: 'Name (As per IC)',
      get_code: 'Get Code',
      sendToConsumer: 'Get OTP',
      sent: 'Get OTP',
    },
    submit_tip: {
      mileage_number: 'Please enter the mileage shown on the dashboard.',
      mileage_photo: 'Please take a photo of the mileage on the dashboard and upload it.',
    },
    tips: {
      invalid_scan_return_value: 'QR code or Barcode invalid. Please try with another one.',
    },
    registration_success: {
      partial_warranty_plan: 'You are eligible for the following warranty plans.',
    },
  },
  sign_in: {
    second: 's',
    s: 's',
    send_kr: 'Verify by text message',
    sendToConsumer: 'Get OTP',
    sent: 'OTP sent',
  },
  policy: {
    title: 'Consent to the processing of personal data',
    terms_condition: 'Marvek Terms & Conditions',
    and: ' and ',
    policy_three:
      '[Optional] I agree to the collection and use of personal data for marketing purposes',
    show_detail: '(Details)',
  },
  invitation: {
    verification: {
      error: {
        title: 'Attention',
        notQualifiedError: 'This referral code is valid if you buy at least 2pcs Ostrel.',
      },
    },
    reminder: {
      title: 'Reminder',
      desc: 'Validation failed, please rescan...',
      return: 'Return',
    },
  },
  serviceCard: {
    delete: {
      code: {
        default: 'Service card delete failed. Please try again.',
        601001: 'Cannot delete template because it has issued service card.',
      },
    },
    ServiceCardDetail: { dateSelect: { '-1': 'Monthly Balances' } },
  },
} as const;
