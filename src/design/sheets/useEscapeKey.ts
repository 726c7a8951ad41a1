/** A phone has none. */
export const useEscapeKey = (_close: (() => void) | undefined, _level: number) => {};
