import { type PropsWithChildren, useMemo, useState } from "react";
import { loadLater } from "../../foundation/loadLater";
import { OwnPlace } from "../loading/OwnPlace";
import { type FloatingModalConfig, FloatingModalContext, withDefaults } from "./useFloatingModal";
import { MissingWindow } from "./window/MissingWindow";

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
        <OwnPlace
          waiting={null}
          failing={(retry) => <MissingWindow retry={retry} close={controls.closeModal} />}
          key={controls.config.url}
        >
          <FloatingModal />
        </OwnPlace>
      ) : null}
      {children}
    </FloatingModalContext>
  );
}
