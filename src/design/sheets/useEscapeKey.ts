/** Phones have no Escape key. `useEscapeKey.web` explains the parameters. */
export const useEscapeKey = (_close: (() => void) | undefined, _level: number) => {};
