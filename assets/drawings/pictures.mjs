// Every picture file of the app and its drawing. `npm run pictures` makes the files.
import { newWheel, openRoad, wetTrack } from './banners.mjs';
import { damageExample, scrappedExample, treadDepthExample, wholeTyreExample } from './evidence.mjs';
import { mileageExample, purchaseProofExample, serialNumberExample } from './examples.mjs';
import {
  appleButton, arrowBack, chevron, closeMark, dot, icon, message, onDisc, onPanel,
  retailerBadge, rosette, scanLine, service, shutter, solid, twoTone, verdict,
  wheelMark, wheelWith,
} from './parts.mjs';
import {
  appIcon, carFromAbove, dotExample, envelope, favicon, flankPage, letterCard, logo,
  notificationMark, panel, prizeHand, prizeWheel, ribbons, rocket, spinner, splash, splashMark, tile,
  trackPage, upgradeHeader,
} from './scenes.mjs';
import { cap, gauge, invitationPoster, mug, noLuck, shipmentCode, voucher } from './rewards.mjs';
import { ink } from './shapes.mjs';

/**
 * Each key is the output path and each value a finished drawing, made as soon as this module is
 * imported. A misspelt icon name therefore throws on import and stops every picture, not just its
 * own. A repeated key is silent: the later drawing replaces the earlier one, so search for a path
 * before adding it. Keys that start with `../../` lead out of the app's image folder to the
 * service's own pictures. The service's last two examples reuse drawings of the app, spread into a
 * new object so that `scale` 2 applies only to that copy.
 */
export const pictures = {
  // Brand and start-up
  'marvek/homepage/Marvek_Logo.png': logo(28),
  'marvek/splash_bg.png': splash(),
  'icon.png': appIcon(1024),

  // Backgrounds of pages and panels
  'marvek/create-account/Crate-an-account_bg.png': trackPage(),
  'consumer/registration/bg.png': flankPage(),
  'marvek/homepage/link_mobile_bg.png': panel(351, 420, { accent: true }),
  'marvek/upgrade-version/header.png': upgradeHeader(),
  'marvek/notification/popup/no_image_popup_bg.png': letterCard(),
  'marvek/notification/popup/envelop_bg.png': envelope(),
  'marvek/notification/popup/ribbon.png': ribbons(),

  // Bottom tabs
  'icon/tab_home.png': icon('home', 26, ink.light),
  'icon/tab_home_focus.png': icon('home', 26, ink.orange),
  'icon/tab_location.png': icon('pin', 26, ink.light),
  'icon/tab_location_focus.png': icon('pin', 26, ink.orange),
  'icon/tab_profile.png': icon('person', 26, ink.light),
  'icon/tab_profile_focus.png': icon('person', 26, ink.orange),

  // Home page
  'marvek/homepage/shenqing.png': tile('caseFile'),
  'marvek/homepage/mailbox.png': icon('mail', 26),
  'marvek/homepage/bell.png': icon('bell', 26),
  'marvek/homepage/Vector_Smart_Object.png': tile('tyre'),
  'marvek/homepage/plt.png': tile('car'),
  'marvek/homepage/tt.png': tile('truck'),
  'icon/servicecard/scan.png': icon('scan', 26),
  'icon/servicecard/service_card.png': icon('card', 26),

  // Common controls
  'icon/back_arrow.png': arrowBack(18, 14.5),
  'icon/fanhui2.png': arrowBack(30, 20),
  'icon/close.png': closeMark(),
  'icon/cancel.png': onDisc('cross', 18, ink.grey, ink.dark, ink.dark, 0.64),
  'icon/enter.png': icon('right', 18),
  'icon/enter_gray.png': icon('right', 18, ink.dim),
  'icon/xiala.png': chevron('down', ink.white),
  'icon/shouqi.png': chevron('up', ink.white),
  'icon/liftup_black.png': chevron('up', ink.black),
  'icon/dropdown_black.png': chevron('down', ink.black),
  'icon/unfold.png': chevron('down', ink.light),
  'icon/fold.png': chevron('up', ink.orange),
  'icon/done_slices.png': chevron('down', ink.orange, 12.5, 8),
  'icon/triangle.png': solid('M2 2h8L6 7z', 12, 9, ink.white),
  'icon/polygon.png': solid('M2 2h12L8 10z', 16, 12, ink.orange),
  'icon/add.png': onDisc('plus', 24, ink.orange, ink.dark, ink.dark, 0.66),
  'icon/plus.png': icon('plus', 24, ink.orange),
  'icon/plus_light.png': icon('plus', 24),
  'icon/edit.png': icon('pencil', 20),
  'icon/bianji.png': icon('pencil', 24, ink.orange),
  'icon/delete.png': icon('bin', 24, ink.light),
  'icon/delete_img.png': icon('cross', 18),
  'icon/delete_light.png': icon('bin', 20),
  'icon/delete_btn.png': icon('cross', 26),
  'icon/copy.png': icon('copy', 18, ink.orange),
  'icon/search_white.png': icon('search', 20),
  'icon/search_retailer.png': twoTone('search', 36),
  'icon/calendar.png': icon('calendar', 18, ink.light, ink.orange),

  // Marks, states and results
  'icon/check.png': icon('tick', 14, ink.orange),
  'icon/selected.png': icon('tick', 18),
  'icon/duihao_yellow.png': icon('tick', 18, ink.orange),
  'icon/ellipse_yellow.png': dot(ink.orange),
  'icon/ellipse_gray.png': dot(ink.grey),
  'icon/add_photo.png': icon('cameraAdd', 34, ink.light, ink.orange),
  'marvek/select-retailer/smart_yellow.png': rosette(14, ink.orange),
  'marvek/select-retailer/smart_gray.png': rosette(14, ink.grey),
  'icon/warning.png': verdict('exclamation', 25),
  'marvek/account/warning_logo.png': wheelWith('exclamation', 108),
  'icon/no_data.png': wheelWith('search', 108, { disc: ink.dim, colour: ink.white, lit: ink.grey, metal: ink.dim }),
  'icon/image_loading.png': onDisc('album', 72, ink.panel, ink.grey, ink.grey, 0.42),
  'icon/loading.png': spinner(),
  'icon/validate.png': icon('clock', 18, ink.orange),
  'icon/validate_fail.png': icon('alert', 18, ink.light),
  'icon/validate_while_fail.png': verdict('cross', 60, ink.light),
  'icon/validate_error.png': verdict('exclamation', 60),
  'icon/validate_success.png': verdict('tick', 60),
  'marvek/registration/validate_tyre.png': wheelWith('clockHands', 108),
  'marvek/registration/complete.png': wheelWith('tick', 108),
  'icon/servicecard/verification_success.png': wheelWith('tick', 108),
  'icon/servicecard/verification_fail.png': wheelWith('cross', 108, { disc: ink.light, lit: ink.grey, metal: ink.grey }),

  // Camera and scanning
  'icon/scan_retailer.png': twoTone('scan', 36),
  'icon/saoma.png': twoTone('barcodeScan', 24),
  'marvek/car-info/5-Car-info_13.png': icon('camera', 18, ink.orange),
  'marvek/registration/Register-tyre_09.png': icon('barcodeScan', 20, ink.orange),
  'marvek/account/barcode.png': twoTone('qr'),
  'icon/photo_album.png': icon('album', 26),
  'icon/reverse_camera.png': icon('cameraTurn', 26),
  'icon/circle.png': shutter(),
  'icon/light_forbid.png': icon('boltOff', 24),
  'icon/light_on.png': icon('bolt', 24, ink.orange),
  'icon/light_auto.png': icon('boltAuto', 24),
  'icon/light_open.png': icon('torch', 24, ink.orange),

  // Tyre, vehicle and programme data
  'icon/plate_number.png': icon('plate', 18, ink.orange),
  'icon/plate_number_grey.png': icon('plate', 18, ink.grey),
  'icon/serial_number.png': icon('serial', 14, ink.light),
  'icon/serial_number_yellow.png': icon('serial', 16, ink.orange),
  'icon/serial_number_grey.png': icon('serial', 16, ink.grey),
  'icon/dot.png': icon('dot', 16, ink.orange),
  'icon/dot_grey.png': icon('dot', 16, ink.grey),
  'icon/pattern.png': icon('pattern', 14, ink.light),
  'icon/tyre_pattern_yellow.png': icon('pattern', 16, ink.orange),
  'icon/tyre_pattern_grey.png': icon('pattern', 16, ink.grey),
  'icon/depth.png': icon('size', 14, ink.light),
  'icon/mileage_yellow.png': icon('gauge', 16, ink.orange),
  'icon/mileage_grey.png': icon('gauge', 16, ink.grey),
  'marvek/mileage-thankyou/9-Mileage-thankyou_03.png': wheelWith('tick', 108),
  'icon/dot_example.jpg': dotExample(),
  'icon/vehicle.png': icon('car', 18, ink.orange),
  'marvek/registration/Vector-Smart-Object.png': carFromAbove(),
  'marvek/registration/Rounded-Rectangle-Yellow.png': wheelMark(ink.orange, '#8a5800'),
  'marvek/registration/Rounded-Rectangle-gray.png': wheelMark('#6a6a6d', '#3a3a3d'),
  'marvek/registration/Rounded-Rectangle-transparent.png': wheelMark('#ffffff14', '#00000000'),
  'marvek/registration/road_hazard.png': wheelWith('nail', 60),
  'marvek/registration/satisfaction.png': wheelWith('heart', 60),
  'marvek/account/normal_warranty.jpg': onPanel(twoTone('shield')),

  // Profile, account and settings
  'marvek/complete_info/header.png': icon('person', 18, ink.orange),
  'marvek/account/default_avatar.png': onDisc('person', 72, ink.panel, ink.light),
  'marvek/account/edit_avatar.png': onDisc('pencil', 24, ink.orange, ink.dark, ink.dark, 0.64),
  'marvek/account/user.png': twoTone('person'),
  'marvek/complete_info/email.png': icon('mail', 18, ink.orange),
  'marvek/account/email.png': twoTone('mail'),
  'marvek/account/mobile.png': twoTone('mobile'),
  'marvek/complete_info/gender.png': icon('gender', 18, ink.orange),
  'marvek/complete_info/gender_male.png': icon('male', 18, ink.light, ink.orange),
  'marvek/complete_info/gender_female.png': icon('female', 18, ink.light, ink.orange),
  'marvek/complete_info/birth_year.png': icon('cake', 18, ink.orange),
  'marvek/complete_info/address.png': icon('pin', 18, ink.orange),
  'marvek/complete_info/zipcode.png': icon('post', 18, ink.orange),
  'marvek/homepage/sub_account.png': icon('people', 26),
  'marvek/account/business_card.png': twoTone('car'),
  'marvek/consumer.png': twoTone('car', 40),
  'marvek/retailer.png': twoTone('shop', 40),
  'marvek/account/coupon.png': twoTone('ticket'),
  'marvek/account/about.png': twoTone('info'),
  'marvek/account/faq.png': twoTone('question'),
  'marvek/account/feedback.png': twoTone('speech'),
  'marvek/account/setting.png': twoTone('gear'),
  'marvek/account/language.png': twoTone('globe'),
  'marvek/account/privacy_policy.png': twoTone('lock'),
  'marvek/account/terms_conditions.png': twoTone('sheet'),
  'marvek/account/logout.png': twoTone('leave'),
  'marvek/account/cancellation.png': twoTone('personOff'),
  'icon/valid_period.png': icon('hourglass', 18, ink.orange),

  // Sign-in
  'marvek/create-account/apple.png': appleButton(),

  // Retailer search and map
  'marvek/select-retailer/4-Select-retailer_07.png': rosette(12, ink.orange),
  'marvek/select-retailer/4-Select-retailer_10.png': twoTone('shop'),
  'marvek/select-retailer/phone.png': icon('handset', 18, ink.orange),
  'marvek/select-retailer/search.png': icon('search', 19, ink.panel),
  'marvek/select-retailer/back_current.png': icon('locate', 21, ink.orange),
  'marvek/select-retailer/bd.png': retailerBadge(),
  'marvek/select-retailer/map_back.png': onDisc('left', 36, ink.panel, ink.white),
  'icon/near_retailer.png': twoTone('near', 36),
  'icon/retailer_name.png': icon('shop', 16, ink.orange),
  'icon/retailer_phone.png': icon('handset', 16, ink.orange),
  'icon/retailer_address.png': icon('pin', 16, ink.orange),
  'icon/retailer_post.png': icon('post', 16, ink.orange),

  // Social links
  'icon/ins.png': onDisc('photoNetwork', 40, ink.panel, ink.white),
  'icon/facebook.png': onDisc('friendLetter', 40, ink.panel, ink.white),
  'icon/youtube.png': onDisc('filmNetwork', 40, ink.panel, ink.white, ink.orange),

  // Version upgrade
  'marvek/upgrade-version/rocket.png': rocket(),
  'marvek/upgrade-version/close.png': closeMark(30),

  // Service cards
  'icon/servicecard/add_card.png': icon('plus', 24),
  'icon/servicecard/add_card_type.png': icon('cardAdd', 24, ink.orange),
  'icon/servicecard/store.png': icon('shop', 16, ink.light),
  'icon/servicecard/store_highlight.png': icon('shop', 16, ink.orange),
  'icon/servicecard/delete.png': icon('bin', 22, ink.black),
  'icon/servicecard/mobile.png': icon('mobile', 16, ink.light),
  'icon/servicecard/clock.png': icon('clock', 16, ink.light),
  'marvek/card/closeIcon.png': icon('cross', 22),
  'marvek/card/submit.png': icon('tick', 22, ink.orange),
  'marvek/card/icon01.png': service('tyre'),
  'marvek/card/icon02.png': service('nitrogen'),
  'marvek/card/icon03.png': service('alignment'),
  'marvek/card/icon04.png': service('balance'),
  'marvek/card/icon05.png': service('rotation'),
  'marvek/card/icon06.png': service('puncture'),
  'marvek/card/icon07.png': service('wash'),
  'marvek/card/icon08.png': service('oil'),
  'marvek/card/icon09.png': service('battery'),
  'marvek/card/icon10.png': service('brake'),
  'marvek/card/icon11.png': service('cooling'),
  'marvek/card/icon12.png': service('wiper'),
  'marvek/card/icon13.png': service('wrench'),

  // Messages
  'marvek/notification/campaign.png': message('gift'),
  'marvek/notification/feedback.png': message('speech'),
  'marvek/notification/case-feedback.png': message('clipboard'),
  'marvek/notification/points-mall.png': message('bag'),

  // Examples of the photos that a registration asks for
  'consumer/registration/mileage_example.jpg': mileageExample(),
  'consumer/registration/serialnumber_example.png': serialNumberExample(),
  'consumer/registration/purchase_proof_example.jpg': purchaseProofExample(),

  // Points mall
  'icon/mall/enter_black.png': icon('right', 18, ink.black),
  'icon/mall/points_mall.png': icon('bag', 32, ink.black),
  'icon/mall/setting.png': icon('gear', 24),
  'icon/mall/level_info_1.png': onDisc('gift', 48, ink.panel, ink.white, ink.orange),
  // The stand-in serves these two, and the one above, as a level's benefits.
  'icon/mall/level_info_2.png': onDisc('coins', 48, ink.panel, ink.white, ink.orange),
  'icon/mall/level_info_3.png': onDisc('medal', 48, ink.panel, ink.white, ink.orange),
  'icon/mall/point_record.png': twoTone('coins'),
  'icon/mall/service_card.png': twoTone('card'),
  'icon/address_management.png': twoTone('pin'),

  // Invitations
  'consumer/invitation/float.png': icon('personAdd', 34, ink.dark),
  'consumer/invitation/copy-doc.png': icon('copy', 20),
  'consumer/invitation/invitationIcon.png': icon('personAdd', 18, ink.orange),
  'consumer/invitation/failed.png': verdict('cross', 25, ink.light),
  'consumer/invitation/successful.png': verdict('tick', 25),

  // Campaigns
  'consumer/campaign/staticWheelPic.png': prizeWheel(),
  'consumer/campaign/hand.png': prizeHand(),
  'consumer/campaign/prize.png': onDisc('gift', 88, ink.orange, ink.dark),
  'consumer/campaign/no_prize.png': onDisc('star', 88, ink.dim, ink.white),

  // Parts of individual components
  'icon/check_mark_icon.png': icon('tick', 20, ink.dark),
  'icon/scanning_light.png': scanLine(),
  'icon/flashlight.png': icon('torch', 32),
  'icon/back.png': onDisc('left', 36, ink.panel, ink.white),
  'icon/star.png': icon('star', 18, ink.orange),

  // Icons of the installed app
  'adaptive-icon.png': appIcon(1024, { share: 0.56, ground: false }),
  'splash-icon.png': splashMark(),
  'favicon.png': favicon(),
  'notification-icon.png': notificationMark(),

  // The service's banners
  '../../backend/home/pictures/new-wheel.jpg': newWheel(),
  '../../backend/home/pictures/wet-track.jpg': wetTrack(),
  '../../backend/home/pictures/open-road.jpg': openRoad(),

  // The service's prizes and goods
  '../../backend/rewards/pictures/mug.jpg': mug(),
  '../../backend/rewards/pictures/cap.jpg': cap(),
  '../../backend/rewards/pictures/gauge.jpg': gauge(),
  '../../backend/rewards/pictures/voucher.jpg': voucher(),
  '../../backend/rewards/pictures/star.jpg': noLuck(),
  '../../backend/rewards/pictures/shipment.jpg': shipmentCode(),
  '../../backend/rewards/pictures/invitation.jpg': invitationPoster(),

  // The examples that the service's programmes show
  '../../backend/evidence/examples/whole-tyre.jpg': wholeTyreExample(),
  '../../backend/evidence/examples/damage.jpg': damageExample(),
  '../../backend/evidence/examples/tread-depth.jpg': treadDepthExample(),
  '../../backend/evidence/examples/scrapped.jpg': scrappedExample(),
  '../../backend/evidence/examples/dot.jpg': { ...dotExample(), scale: 2 },
  '../../backend/evidence/examples/odometer.jpg': { ...mileageExample(), scale: 2 },
};
