import { createStore } from 'zustand/vanilla';

import { searchDot } from '@/api/normalWarranty';
import { type Entered } from '@/components/tyres/factFields';
import { type DotProduct } from '@/contract/normalWarranty';
import { pick } from '@/services/pick';
import { allFacts, type Fact } from '@/services/tyreFacts';

import { articleOf, type Facts, noFacts } from './caseTyre';

interface State {
  facts: Facts;
  /** The read-only fields: those filled in from the DOT code since the sheet opened. */
  locked: readonly Fact[];
  looking: boolean;
}

/**
 * Creates the state of an open tyre sheet. What a DOT search filled in goes as soon as the code
 * changes, and what the user had entered there returns.
 */
export function openTyre(opened: Facts) {
  const store = createStore<State>(() => ({ facts: opened, locked: [], looking: false }));
  const currentFacts = () => store.getState().facts;
  const code = () => currentFacts().dot.toUpperCase();
  /** The DOT code that was searched last, and the promise of that search. */
  let lastSearch: { dot: string; done?: Promise<void> } | undefined = { dot: opened.dot };
  /** What the user had entered before a search filled in the fields. */
  let typed = noFacts;

  async function search(started: { dot: string }) {
    const product = await searchDot(started.dot).catch(() => undefined);
    if (lastSearch !== started) return;
    store.setState({ looking: false });
    if (product === undefined) lastSearch = undefined;
    if (!product) return;
    typed = currentFacts();
    fill(withProduct(typed, product));
  }

  const fill = (facts: Facts) => store.setState({ facts, locked: facts.fromDot ?? [] });

  return {
    store,

    set(entered: Partial<Facts>) {
      if (entered.dot !== undefined && entered.dot.toUpperCase() !== code()) {
        lastSearch = undefined;
        const facts = withoutProduct(currentFacts(), typed);
        store.setState({ facts, locked: [], looking: false });
      }
      const fromDot = currentFacts().fromDot?.filter((fact) => !(fact in entered));
      store.setState({ facts: { ...currentFacts(), ...entered, fromDot } });
    },

    /** Copies the product from another tyre, but not its week or serial number. */
    paste({ dot, pattern, section, aspect, rim, article, fromDot = [] }: Facts) {
      lastSearch = { dot };
      typed = noFacts;
      store.setState({ looking: false });
      fill({ ...currentFacts(), dot, pattern, section, aspect, rim, article, fromDot });
    },

    /** Searches for the DOT code if it changed, and waits. On error the fields stay editable. */
    async settle(): Promise<void> {
      const dot = code();
      store.setState({ facts: { ...currentFacts(), dot } });
      if (dot && dot !== lastSearch?.dot) {
        store.setState({ looking: true });
        lastSearch = { dot };
        lastSearch.done = search(lastSearch);
      }
      await lastSearch?.done;
    },
  };
}

function withProduct(facts: Facts, product: DotProduct): Facts {
  const { pattern, width: section, aspectRatio: aspect, rimSize: rim } = product;
  const found: Partial<Entered> = { pattern, section, aspect, rim };
  const fromDot = allFacts.filter((fact) => found[fact]);
  return { ...facts, ...pick(found, fromDot), article: articleOf(product), fromDot };
}

const withoutProduct = ({ fromDot, ...facts }: Facts, typed: Facts): Facts =>
  fromDot ? { ...facts, ...pick(typed, fromDot), article: {} } : facts;
