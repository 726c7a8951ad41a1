import type { Mask } from "./field/mask";

const digits = (count: number): Mask => Array.from({ length: count }, () => /\d/);

/** The last four digits of a social security number. */
export const ssnMask: Mask = digits(4);
export const fullSsnMask: Mask = [...digits(3), "-", ...digits(2), "-", ...digits(4)];
export const zipMask: Mask = digits(5);
/** The code of a text message or an e-mail. */
export const codeMask: Mask = digits(6);
/** Shows the last four digits alone. */
export const obscuredPhoneMask: Mask = [..."***-***-", ...digits(4)];
export const northAmericanPhoneMask: Mask = ["(", /[2-9]/, ...digits(2), ")", " ", ...digits(3), "-", ...digits(4)];
/** Month and year of a card. */
export const expiryDateMask: Mask = [...digits(2), "/", ...digits(2)];
/** Month, day and year. */
export const dateMask: Mask = [...digits(2), "/", ...digits(2), "/", ...digits(4)];
