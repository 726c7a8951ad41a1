import { type PropsWithChildren, useMemo, useState } from "react";
import { loadLater } from "../../foundation/loadLater";
import { Failure } from "../loading/Failure";
import { Late } from "../loading/Late";
import { OwnPlace } from "../loading/OwnPlace";
import { Waiting } from "../loading/Waiting";
import { type FloatingModalConfig, FloatingModalContext, withDefaults } from "./useFloatingModal";
import { WindowStandIn } from "./window/WindowStandIn";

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
          waiting={
            <Late>
              <WindowStandIn close={controls.closeModal}>
                <Waiting />
              </WindowStandIn>
            </Late>
          }
          failing={(retry) => (
            <WindowStandIn close={controls.closeModal}>
              <Failure retry={retry} />
            </WindowStandIn>
          )}
          key={controls.config.url}
        >
          <FloatingModal />
        </OwnPlace>
      ) : null}
      {children}
    </FloatingModalContext>
  );
}
