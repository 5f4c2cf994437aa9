import { type Profile } from '@/contract/account';
import { type Message } from '@/contract/messages';
import { type FiledCase } from '@/contract/filing';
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

/** The draft to go on with, if any: its id, and the number of the step that was open. */
type WizardParams = { draft?: { id: number | string; currentStep?: number | null } } | undefined;

type ValidationParams = { draft?: CaseDraft } | undefined;

/** The tyres on each of which a case is filed, in the order in which they were chosen. */
type ChosenTyres = { registrationItemIds: (number | string)[] };

export interface CaseDetailsParams {
  caseNumber: string;
  ochComplaintNumber?: string;
  /** TW: whose amounts the compensation table shows; without it, those of both brands. */
  brandName?: string;
  /** JP: tells a case for all tyres from a case for one. */
  programType?: string;
}

interface RegisterSuccessParams {
  /** Undefined when the service said yes and no more. */
  registrationId: number | string | undefined;
  /** "partial" when only some tyres got a warranty plan. */
  acquireProgramType?: 'all' | 'partial';
}

type VehicleToSave = { type: 'add' } | { type: 'edit'; editItme: CustomerVehicle };

interface WithProfile {
  userInfo: Profile;
}

/**
 * Every route of the app and what it is opened with. The names are spelt as links, notifications
 * and the programme's own pages know them, odd spellings included.
 */
export type RouteParams = {
  // The frame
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
    /** Per cent. */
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
  ConfirmYourInfoEnd: undefined;
  JPConfirmYourInfoEnd: undefined;
  RetailerBatchFileCase: ChosenTyres;
  RetailerBatchFileCaseResult: { file_a_case_success_data: FiledCase[] };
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
  ConsumerBatchFileCaseResult: { file_a_case_success_data: FiledCase[] };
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
  /** A retailer links a number to a dealer account; a customer, to an identity from outside. */
  LinkMobile:
    | {
        type: 'social_signin';
        identity_type: 'Apple';
        /** What was ticked at the sign-in. */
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
  /** `pathFrom` lies below it, and finds the stored picture's address in its parameter `file`. */
  SwitchFeedbackImage: { pathFrom: RouteName };
  /** 0 the notifications, 1 the feedbacks; a link brings it as a text. */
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
  /** The service's refusal; its code chooses the words. */
  RetailerVerificationFail: { code?: number };

  // Normal warranty
  NWRegisterTyres: undefined;
};

export type RouteName = keyof RouteParams;

/** How a screen gets its parameters. The route table takes it only for routes that bring them. */
export interface RouteProps<N extends RouteName> {
  route: { params: RouteParams[N] };
}
