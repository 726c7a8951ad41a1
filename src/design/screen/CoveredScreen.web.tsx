import { type PropsWithChildren, Suspense, use, useEffect, useLayoutEffect, useRef, useState } from "react";

/** Longer than any transition. */
const TRANSITION_MS = 700;

const never = new Promise<never>(() => {});

/** React doesn't render below a suspended component, and keeps its effects. */
function Wait({ isWaiting, children }: PropsWithChildren<{ isWaiting: boolean }>) {
  if (isWaiting) use(never);
  return children;
}

const fill = { display: "flex", flexDirection: "column", flex: 1, minHeight: 0 } as const;

/** Freezes a screen while another one covers it, and shows it unchanged afterwards. */
export function CoveredScreen({ isCovered, children }: PropsWithChildren<{ isCovered: boolean }>) {
  const frame = useRef<HTMLDivElement>(null);
  const [isOutOfSight, setIsOutOfSight] = useState(false);
  const isFrozen = isCovered && isOutOfSight;

  useEffect(() => {
    if (!isCovered) return setIsOutOfSight(false);
    const timer = setTimeout(setIsOutOfSight, TRANSITION_MS, true);
    return () => clearTimeout(timer);
  }, [isCovered]);

  // React hides suspended content with `display: none`, which would reset the scroll position of lists.
  // `content-visibility` keeps the layout, and still hides the content from sight, screen readers and the keyboard.
  useLayoutEffect(() => {
    const content = frame.current?.firstElementChild;
    if (!(content instanceof HTMLElement)) return;
    if (isFrozen) content.style.setProperty("display", "flex", "important");
    content.style.setProperty("content-visibility", isFrozen ? "hidden" : "visible");
  }, [isFrozen]);

  return (
    <div ref={frame} style={fill}>
      <Suspense fallback={null}>
        <Wait isWaiting={isFrozen}>
          <div style={fill}>{children}</div>
        </Wait>
      </Suspense>
    </div>
  );
}
