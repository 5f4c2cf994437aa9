import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { type Context, createContext, type ReactElement, use, useState } from 'react';

/** Puts the value that a context has where this is called around something drawn elsewhere. */
type Carrier = () => (content: ReactElement) => ReactElement;

const carrierOf =
  <T,>(Carried: Context<T>): Carrier =>
  () => {
    'use no memo';
    const value = use(Carried);
    return function around(content) {
      return <Carried value={value}>{content}</Carried>;
    };
  };

let carriers = [carrierOf(NavigationContext), carrierOf(NavigationRouteContext)];

/** A context that holds in a screen's sheets and pop-ups too, though they are drawn above the stack. */
export function createScreenContext<T>(absent: T): Context<T> {
  const context = createContext(absent);
  carriers = [...carriers, carrierOf(context)];
  return context;
}

/** For an overlay: puts all such contexts of its screen around its content. */
export function useScreenContexts(): (content: ReactElement) => ReactElement {
  'use no memo'; // the compiler doesn't see that carriers read contexts
  // One that comes with a later screen's code would have the open overlay drawn from scratch.
  const [known] = useState(carriers);
  const wrappers = known.map((read) => read());
  return (content) => wrappers.reduce((inner, around) => around(inner), content);
}
