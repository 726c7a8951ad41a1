/** Props of a view that no screen reader may reach, because something lies over it or it isn't in front. */
export const useBehind = (isBehind: boolean): object => ({ "aria-hidden": isBehind });
