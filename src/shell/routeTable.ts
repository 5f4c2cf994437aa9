/*
 * Decides which screen each route name opens. Most entries are built by `screen` from an
 * `import()` function that runs only when the screen is first opened or preloaded; `Splash` is
 * imported statically instead. Small helpers bind a variant, such as a market or a role, so that
 * many routes can share one page module, and flows that finish on a result page request that
 * page's code along with their own. The table's mapped type makes a forgotten route name a compile
 * error. Other modules reach the entries directly or through `componentOf` and `homeRoute`.
 */
import { type ComponentType } from 'react';

import { type Scope } from '@/screens/filing/order';
import { type SuccessForm } from '@/screens/registration/RegisterSuccess';
import Splash from '@/screens/signin/Splash';
import { type Member as ValidationMember } from '@/screens/validation/markets';
import { config, type Market } from '@/services/markets';
import { type RouteName, type RouteParams } from '@/services/routes';

import { byName, firstScreen, screen, type ScreenEntry } from './screen';

/**
 * Four route names share this one entry, and four others share the retailer one. Code fetched for
 * `ConsumerLogin` is therefore already there when `TWConsumerLogin` opens, because `screen` keeps
 * the loaded page per entry. Both entries import the same module and differ only in the `role`
 * prop.
 */
const consumerSignIn = screen(() => import('@/screens/signin/SignIn'), { role: 'customer' });
const retailerSignIn = screen(() => import('@/screens/signin/SignIn'), { role: 'retailer' });

/** Preloads a screen's end page with it, so the result can be shown even if the network drops. */
const withEnd =
  <T>(load: () => Promise<T>, loadEnd: () => Promise<unknown>) =>
  () => {
    // Started first and not awaited, so both downloads run side by side and the end page can't
    // delay the main one. The empty `catch` keeps a failure here from becoming an unhandled
    // rejection. Only the promise returned below decides whether the screen itself has loaded, and
    // the end page's own route can still request its code later.
    loadEnd().catch(() => undefined);
    return load();
  };

/**
 * Shared by the success routes and by `wizard`. The early import made by `withEnd` doesn't fill
 * the page store inside the success route's entry, so that entry still calls this function when it
 * opens. By then `import()` resolves to the module that is already loaded, without needing the
 * network.
 */
const loadSuccess = () => import('@/screens/registration/RegisterSuccess');
/**
 * The flags in `form` become props of the page: `registerSuccess({ customer: true, reviewFirst:
 * true })` renders it with both set. Without an argument, as for `RegisterSuccess`, the page gets
 * no props except `route`.
 */
const registerSuccess = (form?: SuccessForm) => screen(loadSuccess, form);
/**
 * Fixes the end page to the registration success page. The truck wizards use it directly, because
 * they take no market and so don't go through the two helpers below.
 */
const wizard = <T>(load: () => Promise<T>) => withEnd(load, loadSuccess);
/**
 * Each call makes a separate entry, but all of them import the same module, so the code is
 * downloaded once however many markets are opened. For example, `retailerWizard('IN')` serves
 * `INRegisterPLT` and renders the page with `market` set to `'IN'`, while `INRegisterTT` has a
 * wizard of its own.
 */
const retailerWizard = (market: Market) =>
  screen(
    wizard(() => import('@/screens/registration/retailer/RetailerWizard')),
    { market },
  );
/**
 * The customers' counterpart of `retailerWizard`, built on a different page module but ending on
 * the same success page. There, the `customer: true` variant tells the two sides apart.
 */
const customerWizard = (market: Market) =>
  screen(
    wizard(() => import('@/screens/registration/customer/CustomerWizard')),
    { market },
  );

/**
 * Kept as a constant because two routes load this page and differ only in `byCity`, which is true
 * for `TWConsumerSelectYourRetailer` and false for `ConsumerSelectYourRetailer`.
 */
const loadListPicker = () => import('@/screens/locator/ListPicker');

/**
 * One page lists registrations for both sides, so each market has two routes: `JPMyRegistartions`
 * passes `'JP', 'retailer'` and `JPConsumerMyRegistartions` passes `'JP', 'owner'`. A wrong `side`
 * would still compile, so check it against the route's name when adding a market.
 */
const registrationList = (market: Market, side: 'retailer' | 'owner') =>
  screen(() => import('@/screens/filing/list/RegistrationList'), { market, side });
/**
 * Nothing is imported on this line. `drafts('OwnerDrafts')` returns a load function which, when
 * called, imports the module and hands over that export as `default`, the shape that `screen`
 * expects. A name that the module doesn't export fails to compile.
 */
const drafts = byName(() => import('@/screens/filing/drafts/drafts'));
/**
 * Has two uses: as the page of the three result routes, and as the end page that `retailerConfirm`
 * requests early.
 */
const loadFiled = () => import('@/screens/filing/FiledCases');
/**
 * The scope is bound here and again in the result route's entry, not passed along by this helper.
 * The table has a `FiledCases` entry for each scope used here: `ConfirmYourInfoEnd` for `'one'`,
 * `JPConfirmYourInfoEnd` for `'all'` and `RetailerBatchFileCaseResult` for `'each'`. A new scope
 * needs an entry on both sides.
 */
const retailerConfirm = (scope: Scope) =>
  screen(
    withEnd(() => import('@/screens/filing/confirm/RetailerConfirm'), loadFiled),
    { scope },
  );
/**
 * Kept apart from `qrCodes` because `withEnd` needs only the raw import: it ignores the resolved
 * value and just wants the code fetched. The routes need `byName` to pick one of the module's
 * named exports.
 */
const loadQrCodes = () => import('@/screens/filing/CaseQrCode');
const qrCodes = byName(loadQrCodes);
/**
 * Unlike the retailers' flow, which ends on the filed cases, this one requests the QR code module
 * early. That module holds both the single page, `CaseQrCode`, and the batch page, `CaseQrCodes`,
 * so one request covers every scope.
 */
const ownerConfirm = (scope: Scope) =>
  screen(
    withEnd(() => import('@/screens/filing/confirm/OwnerConfirm'), loadQrCodes),
    { scope },
  );

/**
 * Also the end page of `NWRegisterTyres`, which calls `withEnd` directly, and the page of the
 * `CaseSubmitSuccessfully` route.
 */
const loadSubmitted = () => import('@/screens/validation/CaseSubmitted');
/**
 * `member` is not simply a market code: `JPValidateNow` passes `'JPAllTyres'`, while
 * `JPValidateNowOld` passes `'JP'`. The other routes pass the code of their own market.
 */
const validation = (member: ValidationMember) =>
  screen(
    withEnd(() => import('@/screens/validation/Validation'), loadSubmitted),
    { member },
  );

/**
 * The module supplies two pages: `RetailerCaseList`, which needs a market and is wrapped by
 * `caseList`, and `CaseTabs`, which `NWRetailerCaseList` opens without a variant.
 */
const retailerCases = byName(() => import('@/screens/cases/retailer/RetailerCaseList'));
const caseList = (market: Market) => screen(retailerCases('RetailerCaseList'), { market });
/**
 * The route without a prefix, `CaseDetails`, is the one for `'AU'`; the other markets carry their
 * code in the route name. `NWCaseDetails` doesn't belong to this group and loads a different page.
 */
const caseDetails = (market: Market) =>
  screen(() => import('@/screens/cases/details/RetailerCaseDetails'), { market });
/**
 * Takes no market. The choice between the two exports does that work: `INConsumerMyCases` opens
 * `TruckOwnerCaseList`, and `ConsumerMyCases` opens `OwnerCaseList`.
 */
const ownerCases = byName(() => import('@/screens/cases/owner/OwnerCaseList'));

/**
 * The market is optional only for `ChangeYourInfo`, which calls this without one, so the page must
 * cope with `market` being undefined. The seven customer routes each pass theirs.
 */
const ownData = (market?: Market) =>
  screen(() => import('@/screens/account/forms/OwnData'), { market });

/**
 * Here and in `vehiclePage` the market is required, so leaving it out of a new route's entry is a
 * compile error, unlike with `ownData`.
 */
const completeProfile = (market: Market) =>
  screen(() => import('@/screens/vehicles/profile/CompleteProfile'), { market });
const vehiclePage = (market: Market) =>
  screen(() => import('@/screens/vehicles/AddAndEditVehicle'), { market });

/**
 * `MailList` and the two single lists come from one module, so loading any of them brings the code
 * of all three. `FeedbackTab` and `NotificationTab` both use `ListAlone` and differ only in
 * `kind`.
 */
const messageLists = byName(() => import('@/screens/messages/centre/MailList'));
/**
 * Covers only the two forms that share a module. The other feedback pages have modules of their
 * own and are imported directly in the table.
 */
const feedbackForms = byName(() => import('@/screens/messages/feedback/forms'));

/** Maps each route to its screen, and to the props that select the screen's variant. */
export const routeTable: { [N in RouteName]: ScreenEntry<RouteParams[N]> } = {
  // App shell
  Navigation: screen(() => import('./Tabs')),
  WebView: screen(() => import('@/screens/web/WebPage')),

  // Start-up and sign-in
  Splash: firstScreen(Splash),
  ConsumerLogin: consumerSignIn,
  TWConsumerLogin: consumerSignIn,
  KRConsumerLogin: consumerSignIn,
  THConsumerLogin: consumerSignIn,
  RetailerLogin: retailerSignIn,
  TWRetailerLogin: retailerSignIn,
  KRRetailerLogin: retailerSignIn,
  THRetailerLogin: retailerSignIn,
  MarvekModal: screen(() => import('@/screens/signin/MarvekModal')),

  // Home
  Account: screen(() => import('@/screens/home/Home')),
  INAccount: screen(() => import('@/screens/home/INHome')),

  // Camera and pictures
  QRCodeScanner: screen(() => import('@/screens/camera/QRCodeScanner')),
  MyScan: screen(() => import('@/screens/camera/MyScan')),
  ExpoCamera: screen(() => import('@/screens/camera/ExpoCamera')),
  MyCamera: screen(() => import('@/screens/camera/MyCamera')),
  MyAlbum: screen(() => import('@/screens/camera/MyAlbum')),
  MyUploadImages: screen(() => import('@/screens/camera/MyUploadImages')),
  PictureView: screen(() => import('@/screens/camera/PictureView')),

  // Retailers' tyre registration
  AuRegistrationTyre: retailerWizard('AU'),
  INRegisterPLT: retailerWizard('IN'),
  INRegisterTT: screen(wizard(() => import('@/screens/registration/retailer/truck/TruckWizard'))),
  RegisterSuccess: registerSuccess(),
  TWRegisterSuccess: registerSuccess({ reviewFirst: true }),
  KRRegisterSuccess: registerSuccess({ alwaysCongratulates: true }),
  MyRegistrationTyre: retailerWizard('MY'),
  JPRegistrationTyre: retailerWizard('JP'),
  KRRegistrationTyre: retailerWizard('KR'),
  TWRegistrationTyre: retailerWizard('TW'),
  THRegistrationTyre: retailerWizard('TH'),

  // Retailer locator
  ConsumerSelectYourRetailer: screen(loadListPicker, { byCity: false }),
  TWConsumerSelectYourRetailer: screen(loadListPicker, { byCity: true }),
  ConsumerSelectRetailer: screen(() => import('@/screens/locator/RetailerChooser')),
  SelectRetailerNear: screen(() => import('@/screens/locator/MapPicker')),

  // Customers' tyre registration
  AUConsumerRegisterTyres: customerWizard('AU'),
  INConsumerRegisterPLT: customerWizard('IN'),
  INConsumerRegisterTT: screen(
    wizard(() => import('@/screens/registration/customer/truck/TruckWizard')),
  ),
  ConsumerRegisterSuccess: registerSuccess({ customer: true }),
  TWConsumerRegisterSuccess: registerSuccess({ customer: true, reviewFirst: true }),
  KRConsumerRegisterSuccess: registerSuccess({
    customer: true,
    alwaysCongratulates: true,
    socialLinks: true,
  }),
  ConsumerRegistartionDraft: screen(drafts('OwnerDrafts')),
  MYConsumerRegisterTyres: customerWizard('MY'),
  JPConsumerRegisterTyres: customerWizard('JP'),
  KRConsumerRegisterTyres: customerWizard('KR'),
  TWConsumerRegisterTyres: customerWizard('TW'),
  THConsumerRegisterTyres: customerWizard('TH'),

  // Retailers' registrations and case filing
  AUMyRegistartions: registrationList('AU', 'retailer'),
  MYMyRegistartions: registrationList('MY', 'retailer'),
  INMyRegistartions: registrationList('IN', 'retailer'),
  JPMyRegistartions: registrationList('JP', 'retailer'),
  TWMyRegistartions: registrationList('TW', 'retailer'),
  KRMyRegistartions: registrationList('KR', 'retailer'),
  THMyRegistartions: registrationList('TH', 'retailer'),
  MyRegistrationsDraft: screen(drafts('RetailerDrafts')),
  ConfirmYourInfo: retailerConfirm('one'),
  INConfirmYourInfo: retailerConfirm('one'),
  JPConfirmYourInfo: retailerConfirm('all'),
  ConfirmYourInfoEnd: screen(loadFiled, { scope: 'one' }),
  JPConfirmYourInfoEnd: screen(loadFiled, { scope: 'all' }),
  RetailerBatchFileCase: retailerConfirm('each'),
  RetailerBatchFileCaseResult: screen(loadFiled, { scope: 'each' }),
  MyCasesDraft: screen(drafts('CaseDrafts')),
  JPRetailerCaseType: screen(() => import('@/screens/filing/CaseTypeChoice'), { side: 'retailer' }),

  // Case validation
  AuValidateNow: validation('AU'),
  InValidateNow: validation('IN'),
  JPValidateNow: validation('JPAllTyres'),
  JPValidateNowOld: validation('JP'),
  CaseSubmitSuccessfully: screen(loadSubmitted),
  MyValidateNow: validation('MY'),
  TWValidateNow: validation('TW'),
  KRValidateNow: validation('KR'),
  THValidateNow: validation('TH'),

  // Retailers' cases
  AUMyCasesRetailer: caseList('AU'),
  MYMyCasesRetailer: caseList('MY'),
  INMyCasesRetailer: caseList('IN'),
  JPMyCasesRetailer: caseList('JP'),
  TWMyCasesRetailer: caseList('TW'),
  KRMyCasesRetailer: caseList('KR'),
  THMyCasesRetailer: caseList('TH'),
  NWRetailerCaseList: screen(retailerCases('CaseTabs')),
  CaseDetails: caseDetails('AU'),
  INCaseDetails: caseDetails('IN'),
  MYCaseDetails: caseDetails('MY'),
  JPCaseDetails: caseDetails('JP'),
  TWCaseDetails: caseDetails('TW'),
  KRCaseDetails: caseDetails('KR'),
  THCaseDetails: caseDetails('TH'),
  NWCaseDetails: screen(() => import('@/screens/cases/details/WarrantyCaseDetails')),

  // Customers' registrations and cases
  ConsumerMyCases: screen(ownerCases('OwnerCaseList')),
  INConsumerMyCases: screen(ownerCases('TruckOwnerCaseList')),
  AUConsumerMyRegistartions: registrationList('AU', 'owner'),
  INConsumerMyRegistartions: registrationList('IN', 'owner'),
  MYConsumerMyRegistartions: registrationList('MY', 'owner'),
  JPConsumerMyRegistartions: registrationList('JP', 'owner'),
  TWConsumerMyRegistartions: registrationList('TW', 'owner'),
  KRConsumerMyRegistartions: registrationList('KR', 'owner'),
  THConsumerMyRegistartions: registrationList('TH', 'owner'),
  ConsumerConfirmYourInfo: ownerConfirm('one'),
  AUConsumerConfirmYourInfo: ownerConfirm('one'),
  INConsumerConfirmYourInfo: ownerConfirm('one'),
  MYConsumerConfirmYourInfo: ownerConfirm('one'),
  TWConsumerConfirmYourInfo: ownerConfirm('one'),
  KRConsumerConfirmYourInfo: ownerConfirm('one'),
  THConsumerConfirmYourInfo: ownerConfirm('one'),
  JPConsumerConfirmYourInfo: ownerConfirm('all'),
  ConsumerBatchFileCase: ownerConfirm('each'),
  ConsumerGetAQRCode: screen(qrCodes('CaseQrCode')),
  ConsumerBatchFileCaseResult: screen(qrCodes('CaseQrCodes')),
  ConsumerCaseDetails: screen(() => import('@/screens/cases/details/OwnerCaseDetails')),
  JPConsumerCaseType: screen(() => import('@/screens/filing/CaseTypeChoice'), { side: 'owner' }),

  // Profiles, account and settings
  MyProfile: screen(() => import('@/screens/account/profile/ProfilePage')),
  ConsumerMyProfile: screen(() => import('@/screens/account/profile/ProfileTab')),
  ChangeYourInfo: ownData(),
  MYConsumerChangeYourInfo: ownData('MY'),
  JPConsumerChangeYourInfo: ownData('JP'),
  AUConsumerChangeYourInfo: ownData('AU'),
  INConsumerChangeYourInfo: ownData('IN'),
  THConsumerChangeYourInfo: ownData('TH'),
  TWConsumerChangeYourInfo: ownData('TW'),
  KRConsumerChangeYourInfo: ownData('KR'),
  MyQRCode: screen(() => import('@/screens/account/profile/StoreCode')),
  ConsumerFAQ: screen(() => import('@/screens/account/help/Questions')),
  ConsumerPrivacyPolicy: screen(() => import('@/screens/account/help/Policy'), { page: 'privacy' }),
  ConsumerTermsCondition: screen(() => import('@/screens/account/help/Policy'), {
    page: 'terms-conditions',
  }),
  ConsumerPiiPolicy: screen(() => import('@/screens/account/help/Policy'), { page: 'pii-policy' }),
  ConsumerHelpAndFeedback: screen(() => import('@/screens/account/help/Help')),
  ConsumerAboutMarvekRallo: screen(() => import('@/screens/account/help/About')),
  ConsumerSwitchAvatar: screen(() => import('@/screens/account/profile/SwitchAvatar'), {
    group: 'avatar',
  }),
  SwitchAvatar: screen(() => import('@/screens/account/profile/SwitchAvatar'), { group: 'case' }),
  MyEmployee: screen(() => import('@/screens/account/employees/Employees')),
  CreateSubAccount: screen(() => import('@/screens/account/employees/EmployeeForm')),
  LinkMobile: screen(() => import('@/screens/account/forms/LinkMobile')),
  Settings: screen(() => import('@/screens/account/settings/Settings')),
  LanguageSetting: screen(() => import('@/screens/account/settings/Languages')),
  AccountCancellation: screen(() => import('@/screens/account/leaving/DeletionNotice')),
  CancellationValidate: screen(() => import('@/screens/account/leaving/DeleteAccount')),

  // Complete profile and vehicles
  ConsumerVehicleInfo: screen(() => import('@/screens/vehicles/VehicleInfo')),
  AUConsumerAddAndEditVehicle: vehiclePage('AU'),
  INConsumerAddAndEditVehicle: vehiclePage('IN'),
  MYConsumerAddAndEditVehicle: vehiclePage('MY'),
  TWConsumerAddAndEditVehicle: vehiclePage('TW'),
  JPConsumerAddAndEditVehicle: vehiclePage('JP'),
  KRConsumerAddAndEditVehicle: vehiclePage('KR'),
  THConsumerAddAndEditVehicle: vehiclePage('TH'),
  AUCompleteInfo: completeProfile('AU'),
  INCompleteInfo: completeProfile('IN'),
  MYCompleteInfo: completeProfile('MY'),
  JPCompleteInfo: completeProfile('JP'),
  TWCompleteInfo: completeProfile('TW'),
  KRCompleteInfo: completeProfile('KR'),
  THCompleteInfo: completeProfile('TH'),

  // Messages and feedback
  ConsumerFeedback: screen(feedbackForms('ConsumerFeedback')),
  FeedbackReply: screen(feedbackForms('FeedbackReply')),
  SwitchFeedbackImage: screen(() => import('@/screens/messages/feedback/SwitchFeedbackImage')),
  MailList: screen(messageLists('MailList')),
  FeedbackTab: screen(messageLists('ListAlone'), { kind: 'feedbacks' }),
  NotificationTab: screen(messageLists('ListAlone'), { kind: 'notifications' }),
  MailDetails: screen(() => import('@/screens/messages/MailDetails')),
  MailFeedback: screen(() => import('@/screens/messages/feedback/MailFeedback')),
  ImageView: screen(() => import('@/screens/messages/feedback/ImageView')),
  CaseFeedbackDetails: screen(() => import('@/screens/messages/caseFeedback/CaseFeedbackDetails')),

  // Rewards
  PointMallH5: screen(() => import('@/screens/rewards/mall/PointsMall')),
  ConsumerCoupon: screen(() => import('@/screens/rewards/coupons/CouponList')),
  INConsumerCoupon: screen(() => import('@/screens/rewards/coupons/CouponList'), {
    codesOnly: true,
  }),
  CouponDetail: screen(() => import('@/screens/rewards/coupons/CouponDetail')),
  INCouponDetail: screen(() => import('@/screens/rewards/coupons/CouponDetail'), {
    codesOnly: true,
  }),
  InviteFriends: screen(() => import('@/screens/rewards/invitations/InviteFriends')),
  InvitationHistory: screen(() => import('@/screens/rewards/invitations/InvitationHistory')),

  // Service cards
  RetailerServiceCardDetail: screen(() => import('@/screens/serviceCards/retailer/IssuedCards')),
  RetailerServiceCardList: screen(() => import('@/screens/serviceCards/retailer/CardTypes')),
  ConsumerServiceCardList: screen(() => import('@/screens/serviceCards/customer/OwnCards')),
  IssueCard: screen(() => import('@/screens/serviceCards/retailer/IssueCard')),
  ConsumerServiceCardDetail: screen(() => import('@/screens/serviceCards/customer/CardDetail')),
  RetailerVerificationResult: screen(() => import('@/screens/serviceCards/redeem/Redeemed')),
  RetailerVerificationFail: screen(() => import('@/screens/serviceCards/redeem/Refused')),

  // Normal warranty
  NWRegisterTyres: screen(
    withEnd(() => import('@/screens/normalWarranty/WarrantyWizard'), loadSubmitted),
  ),
};

/** A route's component without its parameter types, which navigators can't check in a loop. */
export const componentOf = (name: RouteName) => routeTable[name].component as ComponentType;

/** The build's home route. Builds with truck tyre registration have their own home screen. */
export const homeRoute = () => (config().showTT ? 'INAccount' : 'Account');
