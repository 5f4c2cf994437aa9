import { type Evidence, noEvidence } from '@/components/evidence/evidence';
import { type Entered } from '@/components/tyres/factFields';
import { type DotProduct, type RemovalReason, type TyreOnFile } from '@/contract/normalWarranty';
import { type Fact } from '@/services/tyreFacts';

/** A tyre in the case, with its removal reason and evidence. */
export interface CaseTyre {
  /** Stays the same when tyres before it are deleted. */
  key: number;
  facts: Facts;
  /** False until the service has accepted its DOT code. */
  verifyDot: boolean;
  /** The registered tyre and its vehicle's plate, if this one came from the plate look-up. */
  onFile?: TyreOnFile;
  plate?: string;
  /** Whether the tyre's evidence page has been opened. */
  opened?: boolean;
  reason?: RemovalReason;
  evidence: Evidence;
  comment: string;
}

/** The values in the tyre sheet. */
export interface Facts extends Entered {
  serialNumber: string;
  serialNumberImage?: string;
  article: Article;
  /** The fields that the DOT search filled in. Undefined if it found no product. */
  fromDot?: readonly Fact[];
}

/** Catalogue data of the tyre's product. */
export interface Article extends Pick<
  DotProduct,
  'articleCode' | 'origin' | 'plantCode' | 'brandCode' | 'brandText'
> {
  /** Tread depth of a new tyre, in millimetres. */
  originalTreadDepth?: number;
}

export const noFacts: Facts = {
  serialNumber: '',
  dot: '',
  dotWeek: '',
  pattern: '',
  section: 0,
  aspect: 0,
  rim: 0,
  article: {},
};

let lastKey = 0;

export const newTyre = (facts: Facts): CaseTyre => ({
  key: ++lastKey,
  facts,
  verifyDot: true,
  evidence: noEvidence,
  comment: '',
});

export const registeredTyre = (onFile: TyreOnFile, plate: string): CaseTyre => ({
  ...newTyre(factsOnFile(onFile)),
  verifyDot: onFile.verifyDot !== false,
  onFile,
  plate,
});

export const factsOnFile = (tyre: TyreOnFile): Facts => ({
  serialNumber: tyre.productId ?? '',
  dot: tyre.productDot?.toUpperCase() ?? '',
  dotWeek: tyre.dotWeek ?? '',
  pattern: tyre.productPattern ?? '',
  section: tyre.productSection ?? 0,
  aspect: tyre.productAspect ?? 0,
  rim: tyre.productRim ?? 0,
  // The new tyre's tread depth is only known from a DOT search.
  article: articleOf({ ...tyre, treadDepth: undefined }),
});

export const articleOf = (product: DotProduct): Article => ({
  articleCode: product.articleCode,
  origin: product.origin,
  plantCode: product.plantCode,
  brandCode: product.brandCode,
  brandText: product.brandText,
  originalTreadDepth: product.treadDepth,
});

/** Maps the sheet's values to the service's field names. */
export const recordOf = (facts: Facts) => ({
  productId: facts.serialNumber || null,
  productDot: facts.dot,
  dotWeek: facts.dotWeek,
  productPattern: facts.pattern,
  productSection: facts.section,
  productAspect: facts.aspect,
  productRim: facts.rim,
});
