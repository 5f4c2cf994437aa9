/** A phone's app is no page. */
export const guardPage = () => undefined;
