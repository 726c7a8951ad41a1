/** What may stand at each place of a field: a kind of character, or one fixed character that the field adds itself. */
export type Mask = readonly (string | RegExp)[];

/** The typed text as the mask shows it, and the raw text of those characters alone that fill its places. */
export function applyMask(text: string, mask: Mask) {
  let shown = "";
  let raw = "";
  let place = 0;
  // Fixed characters wait for the next one that needs them: else nobody could delete them.
  let waiting = "";
  for (const character of text) {
    let isFixed = false;
    while (typeof mask[place] === "string" && !isFixed) {
      isFixed = mask[place] === character;
      waiting += mask[place++];
    }
    const kind = mask[place];
    if (isFixed || !(kind instanceof RegExp) || !kind.test(character)) continue;
    shown += waiting + character;
    raw += character;
    waiting = "";
    place++;
  }
  return { shown, raw };
}

/** Whether something was typed into a text that already fills its mask: it would push out the last character. */
export function isOverfilled(shown: string, typed: string, mask: Mask) {
  if (shown.length < mask.length || typed.length <= shown.length) return false;
  let kept = 0;
  for (const character of typed) if (character === shown[kept]) kept++;
  return kept === shown.length;
}
