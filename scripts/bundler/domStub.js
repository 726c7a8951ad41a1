import { useSharedValue } from "animation-kit/useSharedValue";

// The Hermes program has no native animations, so it gets the browsers' version of Reanimated. This replaces the parts that use the DOM.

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

/** Nothing scrolls in the Hermes program. */
export function useScrollOffset(_list, providedOffset) {
  const ownOffset = useSharedValue(0);
  return providedOffset ?? ownOffset;
}
