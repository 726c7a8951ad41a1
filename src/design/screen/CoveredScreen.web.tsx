import { useIsFocused } from "@react-navigation/native";
import { type PropsWithChildren, Suspense, use, useEffect, useLayoutEffect, useRef, useState } from "react";

/** Longer than any transition between screens. */
const TRANSITION_MS = 700;

const never = new Promise<never>(() => {});

/** Suspends while `isFrozen`: React then doesn't render the children, and keeps their state. */
function Freeze({ isFrozen, children }: PropsWithChildren<{ isFrozen: boolean }>) {
  if (isFrozen) use(never);
  return children;
}

const fillStyle = { display: "flex", flexDirection: "column", flex: 1, minHeight: 0 } as const;

/** Freezes a screen while another one covers it, and shows it unchanged afterwards. */
export function CoveredScreen({ isCovered, children }: PropsWithChildren<{ isCovered: boolean }>) {
  const frame = useRef<HTMLDivElement>(null);
  const [hasTransitionEnded, setHasTransitionEnded] = useState(false);
  // A screen that returns to the front is focused one render before `isCovered` changes, and must be unfrozen in that first render:
  // nested screens that are still frozen in it never learn that they are focused.
  const isFocused = useIsFocused();
  const isFrozen = isCovered && !isFocused && hasTransitionEnded;

  useEffect(() => {
    if (!isCovered) return setHasTransitionEnded(false);
    const timer = setTimeout(setHasTransitionEnded, TRANSITION_MS, true);
    return () => clearTimeout(timer);
  }, [isCovered]);

  // React hides suspended content with `display: none`, which would reset the scroll position of lists.
  // `content-visibility` keeps the layout, and still hides the content from sight, screen readers and the keyboard.
  useLayoutEffect(() => {
    const content = frame.current?.firstElementChild;
    // React sets `display` again itself when it shows the content.
    if (isFrozen && content instanceof HTMLElement) content.style.setProperty("display", "flex", "important");
  }, [isFrozen]);

  return (
    // A style, because it must change before the effects of the content, which can't focus anything while it is hidden.
    <div ref={frame} style={{ ...fillStyle, contentVisibility: isFrozen ? "hidden" : "visible" }}>
      <Suspense fallback={null}>
        <Freeze isFrozen={isFrozen}>
          <div style={fillStyle}>{children}</div>
        </Freeze>
      </Suspense>
    </div>
  );
}
