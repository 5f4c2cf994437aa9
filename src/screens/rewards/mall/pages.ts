/*
 * Turns a screen name sent by the mall page into a navigation. Names in `tabs` select a tab of the
 * `Navigation` route. Other names open only if the root navigator has such a route and
 * `needsParams` doesn't list it; anything else is ignored without an error.
 */
import { backTo, rootNavigation } from '@/services/navigation';
import { type RouteName, type RouteParams } from '@/services/routes';

/** Opens the screen that the mall asks for, if it exists and needs no params. */
export function openByName(name: string) {
  // The name comes from a web page, so only own keys count. With a plain lookup, a name such as
  // `toString` would find a member inherited from `Object.prototype`.
  if (Object.hasOwn(tabs, name)) backTo('Navigation', { screen: tabs[name] });
  else if (opensWithoutParams(name))
    (backTo as (name: RouteName, params: object) => void)(name, {});
}

/** These screens open as tabs. Pushed onto the stack, they would have no tab bar or back button. */
const tabs: Record<string, 'home' | 'profile'> = {
  Account: 'home',
  INAccount: 'home',
  ConsumerMyProfile: 'profile',
};

/**
 * Before the navigator is ready there is no root state. The comparison with `true` then turns
 * `undefined` into false, and nothing opens.
 */
const opensWithoutParams = (name: string): name is RouteName =>
  rootNavigation.getRootState()?.routeNames.includes(name) === true && !(name in needsParams);

/**
 * The union of the routes that can't open with empty params. Routes whose params may be undefined,
 * or whose fields are all optional, map to `never`, which vanishes from the union. So `{ id:
 * number }` keeps its route and `{ id?: number }` drops it. When a route's params change, the
 * compiler reports a missing or surplus key in `needsParams`.
 */
type NeedsParams = {
  [N in RouteName]: undefined extends RouteParams[N]
    ? never
    : object extends RouteParams[N]
      ? never
      : N;
}[RouteName];

/** The routes that need params, as a runtime value. Its type ensures that none is missing. */
const needsParams: Record<NeedsParams, true> = {
  AUConsumerAddAndEditVehicle: true,
  AUConsumerChangeYourInfo: true,
  CaseDetails: true,
  CaseFeedbackDetails: true,
  ChangeYourInfo: true,
  ConfirmYourInfoEnd: true,
  ConsumerBatchFileCase: true,
  ConsumerBatchFileCaseResult: true,
  ConsumerCaseDetails: true,
  ConsumerGetAQRCode: true,
  ConsumerRegisterSuccess: true,
  ConsumerSelectRetailer: true,
  ConsumerSelectYourRetailer: true,
  ConsumerServiceCardDetail: true,
  CouponDetail: true,
  ExpoCamera: true,
  FeedbackReply: true,
  INCaseDetails: true,
  INConsumerAddAndEditVehicle: true,
  INConsumerChangeYourInfo: true,
  INCouponDetail: true,
  InvitationHistory: true,
  InviteFriends: true,
  IssueCard: true,
  JPCaseDetails: true,
  JPConfirmYourInfoEnd: true,
  JPConsumerAddAndEditVehicle: true,
  JPConsumerChangeYourInfo: true,
  KRCaseDetails: true,
  KRConsumerAddAndEditVehicle: true,
  KRConsumerChangeYourInfo: true,
  KRConsumerRegisterSuccess: true,
  KRRegisterSuccess: true,
  MYCaseDetails: true,
  MYConsumerAddAndEditVehicle: true,
  MYConsumerChangeYourInfo: true,
  MailDetails: true,
  MailFeedback: true,
  MyAlbum: true,
  MyCamera: true,
  MyQRCode: true,
  MyScan: true,
  NWCaseDetails: true,
  PictureView: true,
  QRCodeScanner: true,
  RegisterSuccess: true,
  RetailerBatchFileCase: true,
  RetailerBatchFileCaseResult: true,
  RetailerServiceCardDetail: true,
  RetailerVerificationResult: true,
  SelectRetailerNear: true,
  SwitchFeedbackImage: true,
  THCaseDetails: true,
  THConsumerAddAndEditVehicle: true,
  THConsumerChangeYourInfo: true,
  TWCaseDetails: true,
  TWConsumerAddAndEditVehicle: true,
  TWConsumerChangeYourInfo: true,
  TWConsumerRegisterSuccess: true,
  TWConsumerSelectYourRetailer: true,
  TWRegisterSuccess: true,
};
