import { useState } from 'react';

/**
 * The tab in view on a page whose route names one. The user's choice holds until the route gets new
 * `params`, as when a notification is tapped while the page is open.
 */
export function useTab(params: unknown, named: number) {
  const [chosen, setChosen] = useState<{ index: number; params: unknown }>();
  const index = chosen && chosen.params === params ? chosen.index : named;
  return [index, (index: number) => setChosen({ index, params })] as const;
}
