import type { StateOption } from "../session/state/states";

/** The name of a state by its code; empty when the options don't have it. */
export const getStateLabel = (code: string, options: readonly StateOption[]) =>
  options.filter(({ value }) => value === code).at(-1)?.label ?? "";
