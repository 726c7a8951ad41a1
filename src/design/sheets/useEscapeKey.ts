/** A phone has none. */
export const useEscapeKey = (_press: () => boolean) => {};
