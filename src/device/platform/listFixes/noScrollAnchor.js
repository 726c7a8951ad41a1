/**
 * Replaces the empty element by which the list library scrolls on phones. Browsers don't need it, and would print everything down to it:
 * it is placed a million pixels below the list's start.
 */
export const ScrollAnchor = () => null;
