import { type Profile } from '@/contract/account';
import { type FiledCase } from '@/contract/filing';
import { type Message } from '@/contract/messages';
import { type Id } from '@/contract/read';
import { type CouponMessage } from '@/contract/rewards';
import {
  type RedeemedCard,
  type ServiceCardInstance,
  type ServiceCardTemplate,
} from '@/contract/serviceCards';
import { type Consents } from '@/contract/signin';
import { type CaseDraft } from '@/contract/validation';
import { type CustomerVehicle } from '@/contract/vehicles';

/** The draft to resume, if any: its id, and the number of the step that was open. */
type WizardParams = { draft?: { id: number | string; currentStep?: number | null } } | undefined;

type ValidationParams = { draft?: CaseDraft } | undefined;

type FiledCases = { file_a_case_success_data: FiledCase[] };

/** The tyres to file one case each for, in the order in which they were selected. */
type ChosenTyres = { registrationItemIds: (number | string)[] };

export interface CaseDetailsParams {
  caseNumber: string;
  ochComplaintNumber?: string;
  /** TW: the brand whose amounts the compensation table shows. Without it, both are shown. */
  brandName?: string;
  /** JP: distinguishes a case for all tyres from a case for one tyre. */
  programType?: string;
}

interface RegisterSuccessParams {
  /** Undefined if the service accepted the registration without returning an id. */
  registrationId: number | string | undefined;
  /** "partial" when only some tyres got a warranty plan. */
  acquireProgramType?: 'all' | 'partial';
}

type VehicleToSave = { type: 'add' } | { type: 'edit'; editItme: CustomerVehicle };

interface WithProfile {
  userInfo: Profile;
}

/**
 * Every route and its parameters. Links, notifications and the programme's web pages use these
 * names, so their odd spellings must stay.
 */
export type RouteParams = {
  // App shell
  Navigation: { bottomTab?: 'profile'; screen?: 'home' | 'profile' } | undefined;
  WebView: { url?: string };

  // Start-up and sign-in
  Splash: undefined;
  ConsumerLogin: undefined;
  TWConsumerLogin: undefined;
  KRConsumerLogin: undefined;
  THConsumerLogin: undefined;
  RetailerLogin: undefined;
  TWRetailerLogin: undefined;
  KRRetailerLogin: undefined;
  THRetailerLogin: undefined;
  MarvekModal: undefined;

  // Home
  Account: undefined;
  INAccount: undefined;

  // Camera and pictures
  QRCodeScanner: { pathFrom: RouteName; codeType?: 'qr' | 'bar' };
  MyScan: { request: string };
  ExpoCamera: { pathFrom: RouteName; specificItem?: unknown; quality?: number };
  MyCamera: { request: string };
  MyAlbum: { request: string };
  MyUploadImages: undefined;
  PictureView: {
    title: string;
    imageUrl: string[];
    /** In per cent. */
    wornRate?: number | string;
    pathFrom?: string;
  };

  // Retailers' tyre registration
  AuRegistrationTyre: WizardParams;
  INRegisterPLT: WizardParams;
  INRegisterTT: undefined;
  RegisterSuccess: RegisterSuccessParams;
  TWRegisterSuccess: RegisterSuccessParams;
  KRRegisterSuccess: RegisterSuccessParams;
  MyRegistrationTyre: WizardParams;
  JPRegistrationTyre: WizardParams;
  KRRegistrationTyre: WizardParams;
  TWRegistrationTyre: WizardParams;
  THRegistrationTyre: WizardParams;

  // Retailer locator
  ConsumerSelectYourRetailer: { request: string };
  TWConsumerSelectYourRetailer: { request: string };
  ConsumerSelectRetailer: { request: string };
  SelectRetailerNear: { request: string };

  // Customers' tyre registration
  AUConsumerRegisterTyres: WizardParams;
  INConsumerRegisterPLT: WizardParams;
  INConsumerRegisterTT: undefined;
  ConsumerRegisterSuccess: RegisterSuccessParams;
  TWConsumerRegisterSuccess: RegisterSuccessParams;
  KRConsumerRegisterSuccess: RegisterSuccessParams;
  ConsumerRegistartionDraft: undefined;
  MYConsumerRegisterTyres: WizardParams;
  JPConsumerRegisterTyres: WizardParams;
  KRConsumerRegisterTyres: WizardParams;
  TWConsumerRegisterTyres: WizardParams;
  THConsumerRegisterTyres: WizardParams;

  // Retailers' registrations and case filing
  AUMyRegistartions: undefined;
  MYMyRegistartions: undefined;
  INMyRegistartions: undefined;
  JPMyRegistartions: undefined;
  TWMyRegistartions: undefined;
  KRMyRegistartions: undefined;
  THMyRegistartions: undefined;
  MyRegistrationsDraft: undefined;
  ConfirmYourInfo: undefined;
  INConfirmYourInfo: undefined;
  JPConfirmYourInfo: undefined;
  ConfirmYourInfoEnd: FiledCases;
  JPConfirmYourInfoEnd: FiledCases;
  RetailerBatchFileCase: ChosenTyres;
  RetailerBatchFileCaseResult: FiledCases;
  MyCasesDraft: undefined;
  JPRetailerCaseType: undefined;

  // Case validation
  AuValidateNow: ValidationParams;
  InValidateNow: ValidationParams;
  JPValidateNow: ValidationParams;
  JPValidateNowOld: ValidationParams;
  CaseSubmitSuccessfully: { isSkip?: boolean } | undefined;
  MyValidateNow: ValidationParams;
  TWValidateNow: ValidationParams;
  KRValidateNow: ValidationParams;
  THValidateNow: ValidationParams;

  // Retailers' cases
  AUMyCasesRetailer: undefined;
  MYMyCasesRetailer: undefined;
  INMyCasesRetailer: undefined;
  JPMyCasesRetailer: undefined;
  TWMyCasesRetailer: undefined;
  KRMyCasesRetailer: undefined;
  THMyCasesRetailer: undefined;
  NWRetailerCaseList: { tab?: number } | undefined;
  CaseDetails: CaseDetailsParams;
  INCaseDetails: CaseDetailsParams;
  MYCaseDetails: CaseDetailsParams;
  JPCaseDetails: CaseDetailsParams;
  TWCaseDetails: CaseDetailsParams;
  KRCaseDetails: CaseDetailsParams;
  THCaseDetails: CaseDetailsParams;
  NWCaseDetails: { caseId: number | string; zeroMileageComplaint: boolean };

  // Customers' registrations and cases
  ConsumerMyCases: undefined;
  INConsumerMyCases: undefined;
  AUConsumerMyRegistartions: undefined;
  INConsumerMyRegistartions: undefined;
  MYConsumerMyRegistartions: undefined;
  JPConsumerMyRegistartions: undefined;
  TWConsumerMyRegistartions: undefined;
  KRConsumerMyRegistartions: undefined;
  THConsumerMyRegistartions: undefined;
  ConsumerConfirmYourInfo: undefined;
  AUConsumerConfirmYourInfo: undefined;
  INConsumerConfirmYourInfo: undefined;
  MYConsumerConfirmYourInfo: undefined;
  TWConsumerConfirmYourInfo: undefined;
  KRConsumerConfirmYourInfo: undefined;
  THConsumerConfirmYourInfo: undefined;
  JPConsumerConfirmYourInfo: undefined;
  ConsumerBatchFileCase: ChosenTyres;
  ConsumerGetAQRCode: { file_a_case_success_data: FiledCase };
  ConsumerBatchFileCaseResult: FiledCases;
  ConsumerCaseDetails: { caseDetailId: number | string; requireSalesApprove?: boolean };
  JPConsumerCaseType: undefined;

  // Profiles, account and settings
  MyProfile: undefined;
  ConsumerMyProfile: undefined;
  ChangeYourInfo: WithProfile;
  MYConsumerChangeYourInfo: WithProfile;
  JPConsumerChangeYourInfo: WithProfile;
  AUConsumerChangeYourInfo: WithProfile;
  INConsumerChangeYourInfo: WithProfile;
  THConsumerChangeYourInfo: WithProfile;
  TWConsumerChangeYourInfo: WithProfile;
  KRConsumerChangeYourInfo: WithProfile;
  MyQRCode: WithProfile;
  ConsumerFAQ: undefined;
  ConsumerPrivacyPolicy: undefined;
  ConsumerTermsCondition: undefined;
  ConsumerPiiPolicy: undefined;
  ConsumerHelpAndFeedback: undefined;
  ConsumerAboutMarvekRallo: undefined;
  ConsumerSwitchAvatar: undefined;
  SwitchAvatar: undefined;
  MyEmployee: undefined;
  CreateSubAccount:
    | {
        subAccountId: number;
        subAccountname?: string;
        subAccountemail?: string;
        subAccountphone?: string;
      }
    | undefined;
  /** A retailer links a phone number to a dealer account, a customer to an Apple identity. */
  LinkMobile:
    | {
        type: 'social_signin';
        identity_type: 'Apple';
        /** The consents that were ticked at sign-in. */
        consents: Consents;
        userInfo: {
          userInfoId: string;
          /** The provider's signature, sent with the identity. */
          identityToken?: string;
          email: string;
          name: string;
          avatar: string;
        };
      }
    | undefined;
  Settings: undefined;
  LanguageSetting: undefined;
  AccountCancellation: undefined;
  CancellationValidate: undefined;

  // Complete profile and vehicles
  ConsumerVehicleInfo: undefined;
  AUConsumerAddAndEditVehicle: VehicleToSave;
  INConsumerAddAndEditVehicle: VehicleToSave;
  MYConsumerAddAndEditVehicle: VehicleToSave;
  TWConsumerAddAndEditVehicle: VehicleToSave;
  JPConsumerAddAndEditVehicle: VehicleToSave;
  KRConsumerAddAndEditVehicle: VehicleToSave;
  THConsumerAddAndEditVehicle: VehicleToSave;
  AUCompleteInfo: undefined;
  INCompleteInfo: undefined;
  MYCompleteInfo: undefined;
  JPCompleteInfo: undefined;
  TWCompleteInfo: undefined;
  KRCompleteInfo: undefined;
  THCompleteInfo: undefined;

  // Messages and feedback
  ConsumerFeedback: undefined;
  FeedbackReply: { feedbackId: number | string };
  /** `pathFrom` is the page that opened this one. It gets the uploaded image's URL as `file`. */
  SwitchFeedbackImage: { pathFrom: RouteName };
  /** 0: notifications, 1: feedback. A link passes the number as a string. */
  MailList: { tab?: number | string } | undefined;
  FeedbackTab: undefined;
  NotificationTab: undefined;
  MailDetails: { mailDetail: Message };
  MailFeedback: { mailDetail: Message };
  ImageView: { file?: string } | undefined;
  CaseFeedbackDetails: { mailDetail: Message };

  // Rewards
  PointMallH5: { path?: string } | undefined;
  ConsumerCoupon: undefined;
  INConsumerCoupon: undefined;
  CouponDetail: { mailDetail: CouponMessage };
  INCouponDetail: { mailDetail: CouponMessage };
  InviteFriends: { campaignId: Id };
  InvitationHistory: { campaignId: Id };

  // Service cards
  RetailerServiceCardDetail: ServiceCardTemplate;
  RetailerServiceCardList: undefined;
  ConsumerServiceCardList: undefined;
  IssueCard: ServiceCardTemplate;
  ConsumerServiceCardDetail: ServiceCardInstance;
  RetailerVerificationResult: RedeemedCard;
  /** The service's error code, which selects the message. */
  RetailerVerificationFail: { code?: number };

  // Normal warranty
  NWRegisterTyres: undefined;
};

export type RouteName = keyof RouteParams;

/** A screen's `route` prop. The route table checks that its routes have these parameters. */
export interface RouteProps<N extends RouteName> {
  route: { params: RouteParams[N] };
}
