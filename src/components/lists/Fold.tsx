import { useEffect, useEffectEvent, useRef } from 'react';
import { View, type ViewProps } from 'react-native';

import { useReveal } from '../forms/FormScroll';

interface Props extends ViewProps {
  open: boolean;
  /** The row also scrolls into view when this changes, because its height may change too. */
  state?: unknown;
}

/** A collapsible row. It scrolls into view when it opens, since one that closes above moves it. */
export function Fold({ open, state, ...view }: Props) {
  const row = useRef<View>(null);
  const reveal = useReveal();
  const show = useEffectEvent(() => open && row.current && reveal?.(row.current));
  // Not on mount, since a list that was searched mounts its open row again.
  const mounted = useRef(false);
  useEffect(() => {
    if (mounted.current) show();
    mounted.current = true;
  }, [open, state]);
  return <View ref={row} {...view} />;
}
