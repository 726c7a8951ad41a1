/** One entry for each position: the characters allowed there, or a fixed character that the field inserts. */
export type Mask = readonly (string | RegExp)[];

/** Returns the text as displayed, and the raw text without fixed characters. */
export function applyMask(text: string, mask: Mask) {
  let shown = "";
  let raw = "";
  let index = 0;
  // Fixed characters appear only with the next typed one. Otherwise they couldn't be deleted.
  let waiting = "";
  for (const character of text) {
    let isFixed = false;
    while (typeof mask[index] === "string" && !isFixed) {
      isFixed = mask[index] === character;
      waiting += mask[index++];
    }
    const kind = mask[index];
    if (isFixed || !(kind instanceof RegExp) || !kind.test(character)) continue;
    shown += waiting + character;
    raw += character;
    waiting = "";
    index++;
  }
  return { shown, raw };
}

/** Whether a character was typed into a full field. Accepting it would push out the last one. */
export function isOverfilled(shown: string, typed: string, mask: Mask) {
  if (shown.length < mask.length || typed.length <= shown.length) return false;
  let kept = 0;
  for (const character of typed) if (character === shown[kept]) kept++;
  return kept === shown.length;
}

const digits = (count: number): Mask => Array.from({ length: count }, () => /\d/);

/** The last four digits of a social security number. */
export const ssnMask: Mask = digits(4);
export const fullSsnMask: Mask = [...digits(3), "-", ...digits(2), "-", ...digits(4)];
export const zipMask: Mask = digits(5);
/** A verification code from a text message or an e-mail. */
export const codeMask: Mask = digits(6);
/** Shows only the last four digits. */
export const obscuredPhoneMask: Mask = [..."***-***-", ...digits(4)];
export const northAmericanPhoneMask: Mask = ["(", /[2-9]/, ...digits(2), ")", " ", ...digits(3), "-", ...digits(4)];
/** Month and year of a card. */
export const expiryDateMask: Mask = [...digits(2), "/", ...digits(2)];
/** Month, day and year. */
export const dateMask: Mask = [...digits(2), "/", ...digits(2), "/", ...digits(4)];
