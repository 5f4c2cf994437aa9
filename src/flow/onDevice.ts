import { removeItems, storeData } from '@/services/storage';

// All that flows and lists leave on the device for their next page. A key is spelt here and nowhere
// else, so that it can't be written without being cleared. Each tab of a browser reads back only what
// it has written itself: see `getStoreData`.

const everything = new Set<string>();

function onDevice<const Keys extends Record<string, string>>(keys: Keys) {
  Object.values(keys).forEach((key) => everything.add(key));
  const end = () => removeItems(Object.values(keys));
  return {
    keys,
    end,
    /** For an opener: its page finds these records, and nothing of an earlier time. */
    begin(records: { [Name in keyof Keys]?: unknown } = {}) {
      end();
      for (const name in keys) void storeData(keys[name], records[name]);
    },
  };
}

/** At home, whatever was begun is over. */
export const endAllFlows = () => removeItems([...everything]);

export const retailerRegistration = onDevice({
  vehicle: 'registerStepOne',
  tyres: 'tyresDatasInLocalStore',
  /** The tyres again, under the key that MY and TH have for them. */
  secondStep: 'registerStepTwo',
  purchase: 'registerStepThree',
  customer: 'registerCustomerInfo',
  draftId: 'draftId',
  /** Left by earlier versions of the app. */
  draft: 'draft',
});

export const retailerTruckRegistration = onDevice({
  customer: 'registerCustomerInfo',
  tyres: 'registerStepThree',
  items: 'tyresData',
  purchase: 'registerStepFour',
});

export const customerRegistration = onDevice({
  /** What the first step has been told, and its tyres as a registration sends them. */
  tyres: 'customerRegisterStepOne',
  items: 'customerTyresData',
  purchase: 'customerRegisterStepTwo',
  retailer: 'stepThreeRetailer',
  vehicle: 'vehicleBasicInfo',
  draftId: 'draftId',
});

export const caseFiling = onDevice({
  row: 'rowInfo',
  tyre: 'detailsInfo',
  programId: 'selectProgramId',
  programType: 'selectProgramType',
  programName: 'selectProgramName',
  tyres: 'jpTyres',
});

export const caseValidation = onDevice({
  caseNumber: 'validateNowCaseNumber',
  internalProductId: 'internalProductId',
  invoiceNumber: 'validatedInvoiceNumber',
  customer: 'customerInfo',
  programId: 'programId',
  /** Only ever removed. A validation knows its draft by its route, so it can't take another's. */
  otherDraftId: 'draftId',
  otherDraft: 'draft',
});

export const registrationFilter = onDevice({
  search: 'myRegistartionsSearchVal',
  status: 'myRegistartionsStatus',
});

export const caseFilter = onDevice({ search: 'myCasesSearchVal', status: 'myCasesStatus' });

export const notificationFilter = onDevice({ search: 'notificationSearchKey' });

/** The one filter that outlasts a visit to the home. */
export const feedbackFilter = {
  keys: { search: 'feedbackSearchKey' },
  end: () => removeItems([feedbackFilter.keys.search]),
};
