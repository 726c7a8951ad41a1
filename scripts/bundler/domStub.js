import { useSharedValue } from "animation-kit/useSharedValue";

// Replaces the parts of Reanimated that use the DOM when the app runs in the Hermes program.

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
