import { type ComponentType } from 'react';

import { type SuccessForm } from '@/screens/registration/RegisterSuccess';
import Splash from '@/screens/signin/Splash';
import { type Member as ValidationMember } from '@/screens/validation/markets';
import { config, type Market } from '@/services/markets';
import { type RouteName, type RouteParams } from '@/services/routes';

import { byName, firstScreen, screen, type ScreenEntry } from './screen';

const consumerSignIn = screen(() => import('@/screens/signin/SignIn'), { role: 'customer' });
const retailerSignIn = screen(() => import('@/screens/signin/SignIn'), { role: 'retailer' });

const camera = byName(() => import('@/screens/camera'));

const messages = byName(() => import('@/screens/messages'));

const loadSuccess = () => import('@/screens/registration/RegisterSuccess');
const registerSuccess = (form?: SuccessForm) => screen(loadSuccess, form);

/** A wizard's code brings that of its last page along: nobody waits for it at the counter. */
const wizard =
  <T>(load: () => Promise<T>, loadLast: () => Promise<unknown> = loadSuccess) =>
  () => {
    loadLast().catch(() => undefined);
    return load();
  };
const registration = byName(wizard(() => import('@/screens/registration/wizards')));
const retailerWizard = (market: Market) => screen(registration('RetailerWizard'), { market });
const customerWizard = (market: Market) => screen(registration('CustomerWizard'), { market });

const loadListPicker = () => import('@/screens/locator/ListPicker');

const loadSubmitted = () => import('@/screens/validation/CaseSubmitted');
const validation = (member: ValidationMember) =>
  screen(
    wizard(() => import('@/screens/validation/Validation'), loadSubmitted),
    { member },
  );

const filing = byName(() => import('@/screens/filing'));
const registrationList = (market: Market, side: 'retailer' | 'owner') =>
  screen(filing('RegistrationList'), { market, side });
const retailerConfirm = screen(filing('RetailerConfirm'), { scope: 'one' });
const ownerConfirm = screen(filing('OwnerConfirm'), { scope: 'one' });
const completeProfile = (market: Market) =>
  screen(() => import('@/screens/vehicles/profile/CompleteProfile'), { market });
const vehiclePage = (market: Market) =>
  screen(() => import('@/screens/vehicles/AddAndEditVehicle'), { market });

const cases = byName(() => import('@/screens/cases'));
const caseList = (market: Market) => screen(cases('RetailerCaseList'), { market });
const caseDetails = (market: Market) => screen(cases('RetailerCaseDetails'), { market });

const serviceCards = byName(() => import('@/screens/serviceCards'));

const rewards = byName(() => import('@/screens/rewards'));

const account = byName(() => import('@/screens/account'));
const ownData = (market?: Market) => screen(account('OwnData'), { market });

/** Which screen a route shows, and as which member of its family. */
export const routeTable: { [N in RouteName]: ScreenEntry<RouteParams[N]> } = {
  // The frame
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
  QRCodeScanner: screen(camera('QRCodeScanner')),
  MyScan: screen(camera('MyScan')),
  ExpoCamera: screen(camera('ExpoCamera')),
  MyCamera: screen(camera('MyCamera')),
  MyAlbum: screen(camera('MyAlbum')),
  MyUploadImages: screen(() => import('@/screens/camera/MyUploadImages')),
  PictureView: screen(() => import('@/screens/camera/PictureView')),

  // Retailers' tyre registration
  AuRegistrationTyre: retailerWizard('AU'),
  INRegisterPLT: retailerWizard('IN'),
  INRegisterTT: screen(registration('RetailerTruckWizard')),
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
  INConsumerRegisterTT: screen(registration('CustomerTruckWizard')),
  ConsumerRegisterSuccess: registerSuccess({ customer: true }),
  TWConsumerRegisterSuccess: registerSuccess({ customer: true, reviewFirst: true }),
  KRConsumerRegisterSuccess: registerSuccess({
    customer: true,
    alwaysCongratulates: true,
    socialLinks: true,
  }),
  ConsumerRegistartionDraft: screen(filing('OwnerDrafts')),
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
  MyRegistrationsDraft: screen(filing('RetailerDrafts')),
  ConfirmYourInfo: retailerConfirm,
  INConfirmYourInfo: retailerConfirm,
  JPConfirmYourInfo: screen(filing('RetailerConfirm'), { scope: 'all' }),
  ConfirmYourInfoEnd: screen(filing('FilingPage'), { scope: 'one' }),
  JPConfirmYourInfoEnd: screen(filing('FilingPage'), { scope: 'all' }),
  RetailerBatchFileCase: screen(filing('RetailerConfirm'), { scope: 'each' }),
  RetailerBatchFileCaseResult: screen(filing('FiledCases')),
  MyCasesDraft: screen(filing('CaseDrafts')),
  JPRetailerCaseType: screen(filing('CaseTypeChoice'), { side: 'retailer' }),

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
  NWRetailerCaseList: screen(cases('CaseTabs')),
  CaseDetails: caseDetails('AU'),
  INCaseDetails: caseDetails('IN'),
  MYCaseDetails: caseDetails('MY'),
  JPCaseDetails: caseDetails('JP'),
  TWCaseDetails: caseDetails('TW'),
  KRCaseDetails: caseDetails('KR'),
  THCaseDetails: caseDetails('TH'),
  NWCaseDetails: screen(cases('WarrantyCaseDetails')),

  // Customers' registrations and cases
  ConsumerMyCases: screen(cases('OwnerCaseList')),
  INConsumerMyCases: screen(cases('TruckOwnerCaseList')),
  AUConsumerMyRegistartions: registrationList('AU', 'owner'),
  INConsumerMyRegistartions: registrationList('IN', 'owner'),
  MYConsumerMyRegistartions: registrationList('MY', 'owner'),
  JPConsumerMyRegistartions: registrationList('JP', 'owner'),
  TWConsumerMyRegistartions: registrationList('TW', 'owner'),
  KRConsumerMyRegistartions: registrationList('KR', 'owner'),
  THConsumerMyRegistartions: registrationList('TH', 'owner'),
  ConsumerConfirmYourInfo: ownerConfirm,
  AUConsumerConfirmYourInfo: ownerConfirm,
  INConsumerConfirmYourInfo: ownerConfirm,
  MYConsumerConfirmYourInfo: ownerConfirm,
  TWConsumerConfirmYourInfo: ownerConfirm,
  KRConsumerConfirmYourInfo: ownerConfirm,
  THConsumerConfirmYourInfo: ownerConfirm,
  JPConsumerConfirmYourInfo: screen(filing('OwnerConfirm'), { scope: 'all' }),
  ConsumerBatchFileCase: screen(filing('OwnerConfirm'), { scope: 'each' }),
  ConsumerGetAQRCode: screen(filing('CaseQrCode')),
  ConsumerBatchFileCaseResult: screen(filing('CaseQrCodes')),
  ConsumerCaseDetails: screen(cases('OwnerCaseDetails')),
  JPConsumerCaseType: screen(filing('CaseTypeChoice'), { side: 'owner' }),

  // Profiles, account and settings
  MyProfile: screen(account('ProfilePage')),
  ConsumerMyProfile: screen(account('ProfileTab')),
  ChangeYourInfo: ownData(),
  MYConsumerChangeYourInfo: ownData('MY'),
  JPConsumerChangeYourInfo: ownData('JP'),
  AUConsumerChangeYourInfo: ownData('AU'),
  INConsumerChangeYourInfo: ownData('IN'),
  THConsumerChangeYourInfo: ownData('TH'),
  TWConsumerChangeYourInfo: ownData('TW'),
  KRConsumerChangeYourInfo: ownData('KR'),
  MyQRCode: screen(account('StoreCode')),
  ConsumerFAQ: screen(account('Questions')),
  ConsumerPrivacyPolicy: screen(account('Policy'), { page: 'privacy' }),
  ConsumerTermsCondition: screen(account('Policy'), { page: 'terms-conditions' }),
  ConsumerPiiPolicy: screen(account('Policy'), { page: 'pii-policy' }),
  ConsumerHelpAndFeedback: screen(account('Help')),
  ConsumerAboutMarvekRallo: screen(account('About')),
  ConsumerSwitchAvatar: screen(account('SwitchAvatar'), { group: 'avatar' }),
  SwitchAvatar: screen(account('SwitchAvatar'), { group: 'case' }),
  MyEmployee: screen(account('Employees')),
  CreateSubAccount: screen(account('EmployeeForm')),
  LinkMobile: screen(account('LinkMobile')),
  Settings: screen(account('Settings')),
  LanguageSetting: screen(account('Languages')),
  AccountCancellation: screen(account('Notice')),
  CancellationValidate: screen(account('Proof')),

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
  ConsumerFeedback: screen(messages('ConsumerFeedback')),
  FeedbackReply: screen(messages('FeedbackReply')),
  SwitchFeedbackImage: screen(messages('SwitchFeedbackImage')),
  MailList: screen(messages('MailList')),
  FeedbackTab: screen(messages('ListAlone'), { kind: 'feedbacks' }),
  NotificationTab: screen(messages('ListAlone'), { kind: 'notifications' }),
  MailDetails: screen(messages('MailDetails')),
  MailFeedback: screen(messages('MailFeedback')),
  ImageView: screen(messages('ImageView')),
  CaseFeedbackDetails: screen(messages('CaseFeedbackDetails')),

  // Rewards
  PointMallH5: screen(() => import('@/screens/rewards/mall/PointsMall')),
  ConsumerCoupon: screen(rewards('CouponList')),
  INConsumerCoupon: screen(rewards('CouponList'), { codesOnly: true }),
  CouponDetail: screen(rewards('CouponDetail')),
  INCouponDetail: screen(rewards('CouponDetail'), { codesOnly: true }),
  InviteFriends: screen(rewards('InviteFriends')),
  InvitationHistory: screen(rewards('InvitationHistory')),

  // Service cards
  RetailerServiceCardDetail: screen(serviceCards('IssuedCards')),
  RetailerServiceCardList: screen(serviceCards('CardTypes')),
  ConsumerServiceCardList: screen(serviceCards('OwnCards')),
  IssueCard: screen(serviceCards('IssueCard')),
  ConsumerServiceCardDetail: screen(serviceCards('CardDetail')),
  RetailerVerificationResult: screen(serviceCards('Redeemed')),
  RetailerVerificationFail: screen(serviceCards('Refused')),

  // Normal warranty
  NWRegisterTyres: screen(
    wizard(() => import('@/screens/normalWarranty/WarrantyWizard'), loadSubmitted),
  ),
};

/** For navigators, which can't tell that each name of a list comes with its own parameters. */
export const componentOf = (name: RouteName) => routeTable[name].component as ComponentType;

/** The home of the build: where truck tyres are registered too, it is one of its own. */
export const homeRoute = () => (config().showTT ? 'INAccount' : 'Account');
