/**
 * Replaces the empty element by which the list library scrolls on phones. In browsers it has no use, but its place is a
 * million pixels down, and the page would be printed until there.
 */
export const ScrollAnchor = () => null;
