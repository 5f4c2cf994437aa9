import type { ImageSourcePropType } from 'react-native';

/** Types the result of `require`. */
const picture = (file: ImageSourcePropType) => file;

/**
 * The bundled pictures by name. A file is loaded only when it is first rendered. The source
 * drawings are in `assets/drawings`.
 */
export const images = {
  // Brand and start-up
  logoIcon: picture(require('../../assets/images/marvek/homepage/Marvek_Logo.png')),
  splashBgIcon: picture(require('../../assets/images/marvek/splash_bg.png')),
  marvekRalloAppIcon: picture(require('../../assets/images/icon.png')),

  // Backgrounds of pages and panels
  createAccountIcon: picture(
    require('../../assets/images/marvek/create-account/Crate-an-account_bg.png'),
  ),
  imageBg: picture(require('../../assets/images/consumer/registration/bg.png')),
  linkMobileBG: picture(require('../../assets/images/marvek/homepage/link_mobile_bg.png')),
  upgradeHeaderImage: picture(require('../../assets/images/marvek/upgrade-version/header.png')),
  notificationPopup: {
    noImagePopupBg: picture(
      require('../../assets/images/marvek/notification/popup/no_image_popup_bg.png'),
    ),
    bg: picture(require('../../assets/images/marvek/notification/popup/envelop_bg.png')),
    decorations: picture(require('../../assets/images/marvek/notification/popup/ribbon.png')),
  },

  // Bottom tabs
  homeTabIcon: picture(require('../../assets/images/icon/tab_home.png')),
  homeTabFoucsIcon: picture(require('../../assets/images/icon/tab_home_focus.png')),
  locationTabIcon: picture(require('../../assets/images/icon/tab_location.png')),
  locationTabFocusIcon: picture(require('../../assets/images/icon/tab_location_focus.png')),
  profileTabIcon: picture(require('../../assets/images/icon/tab_profile.png')),
  profileTabFoucsIcon: picture(require('../../assets/images/icon/tab_profile_focus.png')),

  // Home page
  caseIcon: picture(require('../../assets/images/marvek/homepage/shenqing.png')),
  mailBoxIcon: picture(require('../../assets/images/marvek/homepage/mailbox.png')),
  bellIcon: picture(require('../../assets/images/marvek/homepage/bell.png')),
  tyreIcon: picture(require('../../assets/images/marvek/homepage/Vector_Smart_Object.png')),
  pltIcon: picture(require('../../assets/images/marvek/homepage/plt.png')),
  ttIcon: picture(require('../../assets/images/marvek/homepage/tt.png')),
  homeScan: picture(require('../../assets/images/icon/servicecard/scan.png')),
  homeServiceCard: picture(require('../../assets/images/icon/servicecard/service_card.png')),

  // Common controls
  backIcon: picture(require('../../assets/images/icon/back_arrow.png')),
  fanhui2Icon: picture(require('../../assets/images/icon/fanhui2.png')),
  XIcon: picture(require('../../assets/images/icon/close.png')),
  closeIcon: picture(require('../../assets/images/icon/close.png')),
  cancelIcon: picture(require('../../assets/images/icon/cancel.png')),
  enterIcon: picture(require('../../assets/images/icon/enter.png')),
  enterGrayIcon: picture(require('../../assets/images/icon/enter_gray.png')),
  xialaIcon: picture(require('../../assets/images/icon/xiala.png')),
  shouqiIcon: picture(require('../../assets/images/icon/shouqi.png')),
  liftupIconBlack: picture(require('../../assets/images/icon/liftup_black.png')),
  dropdownIconBlack: picture(require('../../assets/images/icon/dropdown_black.png')),
  unfoldIcon: picture(require('../../assets/images/icon/unfold.png')),
  foldIcon: picture(require('../../assets/images/icon/fold.png')),
  downIcon: picture(require('../../assets/images/icon/done_slices.png')),
  triangleIcon: picture(require('../../assets/images/icon/triangle.png')),
  polygon: picture(require('../../assets/images/icon/polygon.png')),
  addIcon: picture(require('../../assets/images/icon/add.png')),
  plusIcon: picture(require('../../assets/images/icon/plus.png')),
  plusLightIcon: picture(require('../../assets/images/icon/plus_light.png')),
  editIcon: picture(require('../../assets/images/icon/edit.png')),
  bianjiIcon: picture(require('../../assets/images/icon/bianji.png')),
  deleteIcon: picture(require('../../assets/images/icon/delete.png')),
  deleteImgIcon: picture(require('../../assets/images/icon/delete_img.png')),
  deleteLightIcon: picture(require('../../assets/images/icon/delete_light.png')),
  deleteBtnIcon: picture(require('../../assets/images/icon/delete_btn.png')),
  copyIcon: picture(require('../../assets/images/icon/copy.png')),
  searchWhiteIcon: picture(require('../../assets/images/icon/search_white.png')),
  search: picture(require('../../assets/images/icon/search_retailer.png')),
  calendarImage: picture(require('../../assets/images/icon/calendar.png')),

  // Marks, states and results
  checkIcon: picture(require('../../assets/images/icon/check.png')),
  selectedIcon: picture(require('../../assets/images/icon/selected.png')),
  duihaoYellowIcon: picture(require('../../assets/images/icon/duihao_yellow.png')),
  wllipseYellowIcon: picture(require('../../assets/images/icon/ellipse_yellow.png')),
  wllipseGaryIcon: picture(require('../../assets/images/icon/ellipse_gray.png')),
  smartIcon: picture(require('../../assets/images/icon/add_photo.png')),
  vectorSmartYellowIcon: picture(
    require('../../assets/images/marvek/select-retailer/smart_yellow.png'),
  ),
  vectorSmartGrayIcon: picture(
    require('../../assets/images/marvek/select-retailer/smart_gray.png'),
  ),
  warningIcon: picture(require('../../assets/images/icon/warning.png')),
  warningLogo: picture(require('../../assets/images/marvek/account/warning_logo.png')),
  noDataIcon: picture(require('../../assets/images/icon/no_data.png')),
  imageLoadingIcon: picture(require('../../assets/images/icon/image_loading.png')),
  loadingIcon: picture(require('../../assets/images/icon/loading.png')),
  validateIcon: picture(require('../../assets/images/icon/validate.png')),
  validateFailIcon: picture(require('../../assets/images/icon/validate_fail.png')),
  validateWhileFailIcon: picture(require('../../assets/images/icon/validate_while_fail.png')),
  validateErrorIcon: picture(require('../../assets/images/icon/validate_error.png')),
  validateSuccessIcon: picture(require('../../assets/images/icon/validate_success.png')),
  validateTyreIcon: picture(require('../../assets/images/marvek/registration/validate_tyre.png')),
  completeIcon: picture(require('../../assets/images/marvek/registration/complete.png')),
  verficationSuccess: picture(
    require('../../assets/images/icon/servicecard/verification_success.png'),
  ),
  verficationFail: picture(require('../../assets/images/icon/servicecard/verification_fail.png')),

  // Camera and scanning
  scan: picture(require('../../assets/images/icon/scan_retailer.png')),
  saomaIcon: picture(require('../../assets/images/icon/saoma.png')),
  carInfo5Icon: picture(require('../../assets/images/marvek/car-info/5-Car-info_13.png')),
  RegisterTyreIcon: picture(
    require('../../assets/images/marvek/registration/Register-tyre_09.png'),
  ),
  barcodeIcon: picture(require('../../assets/images/marvek/account/barcode.png')),
  photoAlbum: picture(require('../../assets/images/icon/photo_album.png')),
  reverseCameraIcon: picture(require('../../assets/images/icon/reverse_camera.png')),
  circleIcon: picture(require('../../assets/images/icon/circle.png')),
  lightForbidIcon: picture(require('../../assets/images/icon/light_forbid.png')),
  lightOnIcon: picture(require('../../assets/images/icon/light_on.png')),
  lightAutoIcon: picture(require('../../assets/images/icon/light_auto.png')),
  lightOpenIcon: picture(require('../../assets/images/icon/light_open.png')),

  // Tyre, vehicle and programme data
  plateNumberIcon: picture(require('../../assets/images/icon/plate_number.png')),
  plateNumberGreyIcon: picture(require('../../assets/images/icon/plate_number_grey.png')),
  serialNumberIcon: picture(require('../../assets/images/icon/serial_number.png')),
  serialNumberYellowIcon: picture(require('../../assets/images/icon/serial_number_yellow.png')),
  serialNumberGreyIcon: picture(require('../../assets/images/icon/serial_number_grey.png')),
  DOTIcon: picture(require('../../assets/images/icon/dot.png')),
  DOTGreyIcon: picture(require('../../assets/images/icon/dot_grey.png')),
  patternIcon: picture(require('../../assets/images/icon/pattern.png')),
  tyrePatternYellowIcon: picture(require('../../assets/images/icon/tyre_pattern_yellow.png')),
  tyrePatternGreyIcon: picture(require('../../assets/images/icon/tyre_pattern_grey.png')),
  depthIcon: picture(require('../../assets/images/icon/depth.png')),
  mileageYellowIcon: picture(require('../../assets/images/icon/mileage_yellow.png')),
  mileageGreyIcon: picture(require('../../assets/images/icon/mileage_grey.png')),
  Mileage03Icon: picture(
    require('../../assets/images/marvek/mileage-thankyou/9-Mileage-thankyou_03.png'),
  ),
  dotExampleIcon: picture(require('../../assets/images/icon/dot_example.jpg')),
  vehicleIcon: picture(require('../../assets/images/icon/vehicle.png')),
  carImage: picture(require('../../assets/images/marvek/registration/Vector-Smart-Object.png')),
  tyreChosenImage: picture(
    require('../../assets/images/marvek/registration/Rounded-Rectangle-Yellow.png'),
  ),
  tyreNotChosenImage: picture(
    require('../../assets/images/marvek/registration/Rounded-Rectangle-gray.png'),
  ),
  tyreTransparentImage: picture(
    require('../../assets/images/marvek/registration/Rounded-Rectangle-transparent.png'),
  ),
  roadHazardIcon: picture(require('../../assets/images/marvek/registration/road_hazard.png')),
  staticFactionIcon: picture(require('../../assets/images/marvek/registration/satisfaction.png')),
  nwIcon: picture(require('../../assets/images/marvek/account/normal_warranty.jpg')),

  // Profile, account and settings
  profileIcon: picture(require('../../assets/images/marvek/complete_info/header.png')),
  defaultAvatarIcon: picture(require('../../assets/images/marvek/account/default_avatar.png')),
  editAvatarIcon: picture(require('../../assets/images/marvek/account/edit_avatar.png')),
  userIcon: picture(require('../../assets/images/marvek/account/user.png')),
  emailIcon: picture(require('../../assets/images/marvek/complete_info/email.png')),
  emeilIcon: picture(require('../../assets/images/marvek/account/email.png')),
  shoujiIcon: picture(require('../../assets/images/marvek/account/mobile.png')),
  genderIcon: picture(require('../../assets/images/marvek/complete_info/gender.png')),
  genderMaleIcon: picture(require('../../assets/images/marvek/complete_info/gender_male.png')),
  genderFemaleIcon: picture(require('../../assets/images/marvek/complete_info/gender_female.png')),
  birthYearIcon: picture(require('../../assets/images/marvek/complete_info/birth_year.png')),
  addressIconHighlight: picture(require('../../assets/images/marvek/complete_info/address.png')),
  zipcodeIconHighlight: picture(require('../../assets/images/marvek/complete_info/zipcode.png')),
  subAccountIcon: picture(require('../../assets/images/marvek/homepage/sub_account.png')),
  businessCardIcon: picture(require('../../assets/images/marvek/account/business_card.png')),
  consumerIcon: picture(require('../../assets/images/marvek/consumer.png')),
  retailerIcon: picture(require('../../assets/images/marvek/retailer.png')),
  couponIcon: picture(require('../../assets/images/marvek/account/coupon.png')),
  aboutIcon: picture(require('../../assets/images/marvek/account/about.png')),
  faqIcon: picture(require('../../assets/images/marvek/account/faq.png')),
  feedbackIcon: picture(require('../../assets/images/marvek/account/feedback.png')),
  settingIcon: picture(require('../../assets/images/marvek/account/setting.png')),
  languageIcon: picture(require('../../assets/images/marvek/account/language.png')),
  privacyPolicyIcon: picture(require('../../assets/images/marvek/account/privacy_policy.png')),
  termsConditionsIcon: picture(require('../../assets/images/marvek/account/terms_conditions.png')),
  logoutIcon: picture(require('../../assets/images/marvek/account/logout.png')),
  cancellationIcon: picture(require('../../assets/images/marvek/account/cancellation.png')),
  cancellationYellowIcon: picture(require('../../assets/images/icon/valid_period.png')),

  // Sign-in
  appleSignInIcon: picture(require('../../assets/images/marvek/create-account/apple.png')),

  // Retailer search and map
  selectRetailerIcon: picture(
    require('../../assets/images/marvek/select-retailer/4-Select-retailer_07.png'),
  ),
  retailerGreyIcon: picture(
    require('../../assets/images/marvek/select-retailer/4-Select-retailer_10.png'),
  ),
  retailerPhoneIcon: picture(require('../../assets/images/marvek/select-retailer/phone.png')),
  searchRetailerIcon: picture(require('../../assets/images/marvek/select-retailer/search.png')),
  currentLocationIcon: picture(
    require('../../assets/images/marvek/select-retailer/back_current.png'),
  ),
  BDIcon: picture(require('../../assets/images/marvek/select-retailer/bd.png')),
  mapBackIcon: picture(require('../../assets/images/marvek/select-retailer/map_back.png')),
  near: picture(require('../../assets/images/icon/near_retailer.png')),
  name: picture(require('../../assets/images/icon/retailer_name.png')),
  phone: picture(require('../../assets/images/icon/retailer_phone.png')),
  address: picture(require('../../assets/images/icon/retailer_address.png')),
  post: picture(require('../../assets/images/icon/retailer_post.png')),

  // Social links
  insIcon: picture(require('../../assets/images/icon/ins.png')),
  facebookIcon: picture(require('../../assets/images/icon/facebook.png')),
  youtubeIcon: picture(require('../../assets/images/icon/youtube.png')),

  // Version upgrade
  rocketIcon: picture(require('../../assets/images/marvek/upgrade-version/rocket.png')),
  upgradeCloseIcon: picture(require('../../assets/images/marvek/upgrade-version/close.png')),

  // Service cards
  addCard: picture(require('../../assets/images/icon/servicecard/add_card.png')),
  addCardType: picture(require('../../assets/images/icon/servicecard/add_card_type.png')),
  retailerStore: picture(require('../../assets/images/icon/servicecard/store.png')),
  retailerStore1: picture(require('../../assets/images/icon/servicecard/store_highlight.png')),
  deleteCard: picture(require('../../assets/images/icon/servicecard/delete.png')),
  mobileInCard: picture(require('../../assets/images/icon/servicecard/mobile.png')),
  clockInCard: picture(require('../../assets/images/icon/servicecard/clock.png')),
  addCardIcon: {
    closeIcon: picture(require('../../assets/images/marvek/card/closeIcon.png')),
    submitIcon: picture(require('../../assets/images/marvek/card/submit.png')),
    selectIcon: {
      icon01: picture(require('../../assets/images/marvek/card/icon01.png')),
      icon02: picture(require('../../assets/images/marvek/card/icon02.png')),
      icon03: picture(require('../../assets/images/marvek/card/icon03.png')),
      icon04: picture(require('../../assets/images/marvek/card/icon04.png')),
      icon05: picture(require('../../assets/images/marvek/card/icon05.png')),
      icon06: picture(require('../../assets/images/marvek/card/icon06.png')),
      icon07: picture(require('../../assets/images/marvek/card/icon07.png')),
      icon08: picture(require('../../assets/images/marvek/card/icon08.png')),
      icon09: picture(require('../../assets/images/marvek/card/icon09.png')),
      icon10: picture(require('../../assets/images/marvek/card/icon10.png')),
      icon11: picture(require('../../assets/images/marvek/card/icon11.png')),
      icon12: picture(require('../../assets/images/marvek/card/icon12.png')),
      icon13: picture(require('../../assets/images/marvek/card/icon13.png')),
    },
  },

  // Messages
  notificationIcon: {
    campaign: picture(require('../../assets/images/marvek/notification/campaign.png')),
    feedback: picture(require('../../assets/images/marvek/notification/feedback.png')),
    caseFeedback: picture(require('../../assets/images/marvek/notification/case-feedback.png')),
    pointsMall: picture(require('../../assets/images/marvek/notification/points-mall.png')),
  },

  // Points mall
  mallIcon: {
    enterBlack: picture(require('../../assets/images/icon/mall/enter_black.png')),
    pointMall: picture(require('../../assets/images/icon/mall/points_mall.png')),
    setting: picture(require('../../assets/images/icon/mall/setting.png')),
    levelInfo1: picture(require('../../assets/images/icon/mall/level_info_1.png')),
    pointRecord: picture(require('../../assets/images/icon/mall/point_record.png')),
    serviceCard: picture(require('../../assets/images/icon/mall/service_card.png')),
    addressManagement: picture(require('../../assets/images/icon/address_management.png')),
  },

  // Invitations
  invitation: {
    floatIcon: picture(require('../../assets/images/consumer/invitation/float.png')),
    copyDocIcon: picture(require('../../assets/images/consumer/invitation/copy-doc.png')),
    invitationIcon: picture(require('../../assets/images/consumer/invitation/invitationIcon.png')),
    failedIcon: picture(require('../../assets/images/consumer/invitation/failed.png')),
    successfulIcon: picture(require('../../assets/images/consumer/invitation/successful.png')),
  },

  // Campaigns
  campaign: {
    staicWheelPic: picture(require('../../assets/images/consumer/campaign/staticWheelPic.png')),
    wheelHand: picture(require('../../assets/images/consumer/campaign/hand.png')),
    prize: picture(require('../../assets/images/consumer/campaign/prize.png')),
    noPrize: picture(require('../../assets/images/consumer/campaign/no_prize.png')),
  },
};

/** Pictures used by a single widget: the step bar, the scanner or the points. */
export const widgetPictures = {
  stepDone: picture(require('../../assets/images/icon/check_mark_icon.png')),
  scanLine: picture(require('../../assets/images/icon/scanning_light.png')),
  scanLight: picture(require('../../assets/images/icon/flashlight.png')),
  scanBack: picture(require('../../assets/images/icon/back.png')),
  star: picture(require('../../assets/images/icon/star.png')),
};
