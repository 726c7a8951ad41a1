import { type PropsWithChildren, Suspense, use, useEffect, useLayoutEffect, useRef, useState } from "react";
import type { CoveredScreenProps } from "./CoveredScreen.types";

/** Longer than any screen takes to come. */
const TRANSITION_MS = 700;

const never = new Promise<never>(() => {});

/** React holds back every change below a component that waits, and leaves its effects alone. */
function Wait({ isWaiting, children }: PropsWithChildren<{ isWaiting: boolean }>) {
  if (isWaiting) use(never);
  return children;
}

const fill = { display: "flex", flexDirection: "column", flex: 1, minHeight: 0 } as const;

export function CoveredScreen({ isCovered, children }: CoveredScreenProps) {
  const frame = useRef<HTMLDivElement>(null);
  const [isOutOfSight, setIsOutOfSight] = useState(false);
  const isFrozen = isCovered && isOutOfSight;

  useEffect(() => {
    if (!isCovered) return setIsOutOfSight(false);
    const timer = setTimeout(setIsOutOfSight, TRANSITION_MS, true);
    return () => clearTimeout(timer);
  }, [isCovered]);

  // React takes what waits out of the layout, where lists would lose their place. Skipped, it keeps all and still can't
  // be seen, read aloud or reached by the keyboard.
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
