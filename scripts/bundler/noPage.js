import { useSharedValue } from "animation-kit/useSharedValue";

// Stands for what the animation kit does to a browser's page, in the program that plays a phone.

const doNothing = () => {};
export const configureWebLayoutAnimations = doNothing;
export const saveSnapshot = doNothing;
export const startWebLayoutAnimation = doNothing;
export const tryActivateLayoutTransition = doNothing;
export const addHTMLMutationObserver = doNothing;
export const getReducedMotionFromConfig = () => true;

export class CSSManager {
  update() {}
  unmountCleanup() {}
}
export class CSSKeyframesRuleImpl {}

/** Nothing scrolls there. */
export function useScrollOffset(_list, given) {
  const own = useSharedValue(0);
  return given ?? own;
}
