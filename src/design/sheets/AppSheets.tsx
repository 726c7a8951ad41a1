import { type PropsWithChildren, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from "react";
import { currentUser } from "../../foundation/user";
import { Failure } from "../loading/Failure";
import { Late } from "../loading/Late";
import { OwnPlace } from "../loading/OwnPlace";
import { Waiting } from "../loading/Waiting";
import { type Call, takeCalls } from "./appSheet";
import { Modal } from "./Modal";
import { SheetHost } from "./SheetHost";
import type { SheetHandle } from "./types";
import { ClosingKeys } from "./useClosingKeys";
import { useModals } from "./useModals";

/**
 * Draws every sheet that an `appSheet` opens, and closes them, and all others of the host around it, once the session has
 * expired. The sheets of its children have a host of their own.
 */
export function AppSheets({ children }: PropsWithChildren) {
  const [calls, setCalls] = useState<readonly Call[]>([]);
  useLayoutEffect(
    () =>
      takeCalls((call) =>
        setCalls((former) => {
          const isDrawn = former.some(({ id }) => id === call.id);
          if (isDrawn) return former.map((each) => (each.id === call.id ? { ...each, ...call } : each));
          return call.opens ? [...former, call] : former;
        }),
      ),
    [],
  );

  const { dismissHost } = useModals();
  const leave = useEffectEvent(() => {
    if (!currentUser.sessionHasExpired()) return;
    // The next user gets neither what they were opened with, nor one whose code is still on its way.
    const former = new Set(calls);
    dismissHost(() => setCalls((all) => all.filter((call) => !former.has(call))));
  });
  useEffect(() => currentUser.subscribe(() => leave()), []);

  return (
    <>
      <SheetHost>{children}</SheetHost>
      {calls.map((call) => (
        <AppSheet key={call.id} call={call} giveUp={() => setCalls((all) => all.filter(({ id }) => id !== call.id))} />
      ))}
    </>
  );
}

function AppSheet({ call, giveUp }: { call: Call; giveUp: () => void }) {
  const modalRef = useRef<SheetHandle>(null);
  const followed = useRef<Call>(null);
  const follow = () => {
    if (followed.current === call) return;
    followed.current = call;
    if (call.opens) modalRef.current?.present();
    else modalRef.current?.dismiss();
  };
  return (
    <OwnPlace
      waiting={
        call.opens ? (
          <Late before={<ClosingKeys close={giveUp} />}>
            <StandIn onClose={giveUp}>
              <Waiting />
            </StandIn>
          </Late>
        ) : null
      }
      failing={(retry) => (
        <StandIn onClose={giveUp}>
          <Failure retry={retry} />
        </StandIn>
      )}
    >
      <call.Sheet modalRef={modalRef} params={call.params} />
      <OnceDrawn run={follow} />
    </OwnPlace>
  );
}

/** Its effect runs after those of what stands before it, and waits with that for code that still loads. */
function OnceDrawn({ run }: { run: () => void }) {
  useLayoutEffect(run);
  return null;
}

type StandInProps = PropsWithChildren<{ onClose: () => void }>;

/** The sheet that shows while another one's code is on its way or can't be loaded. */
function StandIn({ onClose, children }: StandInProps) {
  const modalRef = useRef<SheetHandle>(null);
  const isReplaced = useRef(false);
  useEffect(() => modalRef.current?.present(), []);
  // A sheet whose place is gone is dismissed, too.
  useLayoutEffect(
    () => () => {
      isReplaced.current = true;
    },
    [],
  );
  return (
    <Modal id="stand-in" modalRef={modalRef} onDismiss={() => isReplaced.current || onClose()}>
      {children}
    </Modal>
  );
}
