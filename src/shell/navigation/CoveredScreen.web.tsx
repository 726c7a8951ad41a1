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

  // React takes what waits out of the layout, where lists would lose their place.
  useLayoutEffect(() => {
    const content = frame.current?.firstElementChild;
    if (isFrozen && content instanceof HTMLElement) content.style.setProperty("display", "flex", "important");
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
