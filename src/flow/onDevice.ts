import { removeItems, storeData } from '@/services/storage';

// The storage keys that flows and lists use to pass data to their next page. They are all defined
// here, so that every key that is written also gets cleared. Each browser tab reads back only what
// it has written itself: see `getStoreData`.

const allKeys = new Set<string>();

function onDevice<const Keys extends Record<string, string>>(keys: Keys) {
  Object.values(keys).forEach((key) => allKeys.add(key));
  const end = () => removeItems(Object.values(keys));
  return {
    keys,
    end,
    /** Call before opening the page: clears the old records and stores these. */
    begin(records: { [Name in keyof Keys]?: unknown } = {}) {
      end();
      for (const name in keys) void storeData(keys[name], records[name]);
    },
  };
}

/** Clears the records of all flows. Called when the user is back on the home screen. */
export const endAllFlows = () => removeItems([...allKeys]);

export const retailerRegistration = onDevice({
  vehicle: 'registerStepOne',
  tyres: 'tyresDatasInLocalStore',
  /** The tyres again, under the key that MY and TH use. */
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
  /** The first step's entries. `items` has the same tyres in the request's format. */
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
});

export const caseValidation = onDevice({
  caseNumber: 'validateNowCaseNumber',
  internalProductId: 'internalProductId',
  invoiceNumber: 'validatedInvoiceNumber',
  customer: 'customerInfo',
  programId: 'programId',
  /** These two are only cleared. A validation gets its draft from its route instead. */
  otherDraftId: 'draftId',
  otherDraft: 'draft',
});

export const registrationFilter = onDevice({
  search: 'myRegistartionsSearchVal',
  status: 'myRegistartionsStatus',
});

export const caseFilter = onDevice({ search: 'myCasesSearchVal', status: 'myCasesStatus' });

export const notificationFilter = onDevice({ search: 'notificationSearchKey' });

/** The only filter that isn't cleared on the home screen. */
export const feedbackFilter = {
  keys: { search: 'feedbackSearchKey' },
  end: () => removeItems([feedbackFilter.keys.search]),
};
