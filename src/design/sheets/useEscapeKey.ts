/** Phones have no Escape key. */
export const useEscapeKey = (_close: (() => void) | undefined, _level: number) => {};
