import { type Evidence, noEvidence } from '@/components/evidence/evidence';
import { type Entered } from '@/components/tyres/factFields';
import { type DotProduct, type RemovalReason, type TyreOnFile } from '@/contract/normalWarranty';
import { type Fact } from '@/services/tyreFacts';

/** A tyre of the case, with all that is said about it. */
export interface CaseTyre {
  /** Stays the same when tyres before it are deleted. */
  key: number;
  facts: Facts;
  /** False until the service has accepted its DOT code. */
  verifyDot: boolean;
  /** It came with the plate. */
  onFile?: TyreOnFile;
  /** Its evidence has been looked at. */
  opened?: boolean;
  reason?: RemovalReason;
  evidence: Evidence;
  comment: string;
}

/** What the tyre's sheet holds. */
export interface Facts extends Entered {
  serialNumber: string;
  serialNumberImage?: string;
  article: Article;
  /** What came with the DOT code, and goes with it. Absent where no product carries the code. */
  fromDot?: readonly Fact[];
}

/** What the programme knows of this kind of tyre. */
export interface Article extends Pick<
  DotProduct,
  'articleCode' | 'origin' | 'plantCode' | 'brandCode' | 'brandText'
> {
  /** Millimetres, when new. */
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

export const registeredTyre = (onFile: TyreOnFile): CaseTyre => ({
  ...newTyre(factsOnFile(onFile)),
  verifyDot: onFile.verifyDot !== false,
  onFile,
});

export const factsOnFile = (tyre: TyreOnFile): Facts => ({
  serialNumber: tyre.productId ?? '',
  dot: tyre.productDot?.toUpperCase() ?? '',
  dotWeek: tyre.dotWeek ?? '',
  pattern: tyre.productPattern ?? '',
  section: tyre.productSection ?? 0,
  aspect: tyre.productAspect ?? 0,
  rim: tyre.productRim ?? 0,
  article: articleOf(tyre),
});

export const articleOf = (product: DotProduct & TyreOnFile): Article => ({
  articleCode: product.articleCode,
  origin: product.origin,
  plantCode: product.plantCode,
  brandCode: product.brandCode,
  brandText: product.brandText,
  originalTreadDepth: product.originalTreadDepth ?? product.treadDepth,
});

/** Under the service's names. */
export const recordOf = (facts: Facts) => ({
  productId: facts.serialNumber || null,
  productDot: facts.dot,
  dotWeek: facts.dotWeek,
  productPattern: facts.pattern,
  productSection: facts.section,
  productAspect: facts.aspect,
  productRim: facts.rim,
});
