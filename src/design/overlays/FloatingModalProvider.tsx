import { type PropsWithChildren, Suspense, useMemo, useState } from "react";
import { loadLater } from "../../foundation/loadLater";
import { type FloatingModalConfig, FloatingModalContext, withDefaults } from "./useFloatingModal";

const FloatingModal = loadLater(() => import("./window/FloatingModal"));

/** Offers `useFloatingModal` to its children, and lets their window float over them. */
export function FloatingModalProvider({ children }: PropsWithChildren) {
  const [isShown, setIsShown] = useState(false);
  const [opened, setOpened] = useState<FloatingModalConfig>();
  const controls = useMemo(
    () => ({
      openModal(config: FloatingModalConfig) {
        setOpened(config);
        setIsShown(true);
      },
      closeModal: () => setIsShown(false),
      config: withDefaults(opened),
    }),
    [opened],
  );
  return (
    <FloatingModalContext value={controls}>
      {isShown ? (
        <Suspense fallback={null}>
          <FloatingModal key={controls.config.url} />
        </Suspense>
      ) : null}
      {children}
    </FloatingModalContext>
  );
}
