import type { HeaderScrollAnimation } from "../useStickyTabs";

type TimelineOptions = KeyframeAnimationOptions & { rangeStart: string; rangeEnd: string };
type ScrollAnimation = Animation & { rangeEnd: string };

declare const ScrollTimeline: (new (options: { source: Element; axis: "y" }) => AnimationTimeline) | undefined;

/**
 * Browsers scroll off the main thread, so a header that JavaScript moves is up to a frame late and jitters. An
 * animation on the list's scroll timeline moves it in the same frame. Older browsers don't support that.
 */
export function createHeaderScrollAnimation(): HeaderScrollAnimation {
  /** The animation of each view that moves. */
  const animations = new Map<Element, ScrollAnimation | undefined>();
  let scroller: Element | undefined;
  let distance = 0;

  const getKeyframes = () => ({ transform: ["translateY(0)", `translateY(${-distance}px)`] });

  const attach = (view: Element) => {
    animations.get(view)?.cancel();
    if (!view.isConnected) {
      animations.delete(view);
      return;
    }
    if (!scroller || distance <= 0 || typeof ScrollTimeline === "undefined") {
      animations.set(view, undefined);
      return;
    }
    const options: TimelineOptions = {
      timeline: new ScrollTimeline({ source: scroller, axis: "y" }),
      fill: "both",
      rangeStart: "0px",
      rangeEnd: `${distance}px`,
    };
    animations.set(view, view.animate(getKeyframes(), options) as ScrollAnimation);
  };
  const attachAll = () => {
    for (const view of [...animations.keys()]) attach(view);
  };

  return {
    addView(view) {
      if (view instanceof Element) attach(view);
    },
    setScroller(newScroller) {
      if (newScroller === scroller || !(newScroller instanceof Element)) return;
      scroller = newScroller;
      attachAll();
    },
    setDistance(height) {
      if (height === distance) return;
      const previousDistance = distance;
      distance = height;
      if (previousDistance <= 0 || height <= 0) return attachAll();
      // Changes the animations instead of replacing them: a new one begins a frame late, and the header would flicker.
      for (const animation of animations.values()) {
        if (!(animation?.effect instanceof KeyframeEffect)) continue;
        animation.effect.setKeyframes(getKeyframes());
        animation.rangeEnd = `${distance}px`;
      }
    },
  };
}
