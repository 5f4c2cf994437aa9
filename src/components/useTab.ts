import { useState } from 'react';

/**
 * The selected tab of a page whose route specifies one. The user's choice applies until the route
 * gets new `params`, for example when a notification is tapped while the page is open.
 */
export function useTab(params: unknown, named: number) {
  const [chosen, setChosen] = useState<{ index: number; params: unknown }>();
  const index = chosen && chosen.params === params ? chosen.index : named;
  return [index, (index: number) => setChosen({ index, params })] as const;
}
