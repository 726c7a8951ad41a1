import { type PropsWithChildren, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from "react";
import { currentUser } from "../../foundation/user";
import { AsyncBoundary } from "../loading/AsyncBoundary";
import { DelayedContent } from "../loading/deferred";
import { Failure } from "../loading/Failure";
import { Waiting } from "../loading/Waiting";
import { type Call, receiveCalls } from "./appSheet";
import { Modal } from "./Modal";
import { SheetHost } from "./SheetHost";
import type { SheetHandle } from "./types";
import { ClosingKeys } from "./useClosingKeys";
import { useModals } from "./useModals";

/**
 * Renders the sheets that `appSheet` functions open. When the session expires, it closes them and all others of the
 * host around it. The sheets of its children have a host of their own.
 */
export function AppSheets({ children }: PropsWithChildren) {
  const [calls, setCalls] = useState<readonly Call[]>([]);
  useLayoutEffect(
    () =>
      receiveCalls((call) =>
        setCalls((former) => {
          const isMounted = former.some(({ id }) => id === call.id);
          if (isMounted) return former.map((each) => (each.id === call.id ? { ...each, ...call } : each));
          return call.opens ? [...former, call] : former;
        }),
      ),
    [],
  );

  const { dismissHost } = useModals();
  const leave = useEffectEvent(() => {
    if (!currentUser.sessionHasExpired()) return;
    // Sheets whose code is still loading are dropped too, so that the next user sees none of them.
    const former = new Set(calls);
    dismissHost(() => setCalls((all) => all.filter((call) => !former.has(call))));
  });
  useEffect(() => currentUser.subscribe(() => leave()), []);

  return (
    <>
      <SheetHost>{children}</SheetHost>
      {calls.map((call) => (
        <AppSheet key={call.id} call={call} cancel={() => setCalls((all) => all.filter(({ id }) => id !== call.id))} />
      ))}
    </>
  );
}

function AppSheet({ call, cancel }: { call: Call; cancel: () => void }) {
  const modalRef = useRef<SheetHandle>(null);
  const followed = useRef<Call>(null);
  const follow = () => {
    if (followed.current === call) return;
    followed.current = call;
    if (call.opens) modalRef.current?.present();
    else modalRef.current?.dismiss();
  };
  return (
    <AsyncBoundary
      waiting={
        call.opens ? (
          <DelayedContent before={<ClosingKeys close={cancel} />}>
            <LoadingSheet onClose={cancel}>
              <Waiting />
            </LoadingSheet>
          </DelayedContent>
        ) : null
      }
      failing={(retry) => (
        <LoadingSheet onClose={cancel}>
          <Failure retry={retry} />
        </LoadingSheet>
      )}
    >
      <call.Sheet modalRef={modalRef} params={call.params} />
      <AfterMount run={follow} />
    </AsyncBoundary>
  );
}

/** Its effect runs after those of the siblings before it, once their code has loaded. */
function AfterMount({ run }: { run: () => void }) {
  useLayoutEffect(run);
  return null;
}

type LoadingSheetProps = PropsWithChildren<{ onClose: () => void }>;

/** Shown while another sheet's code loads or can't be loaded. */
function LoadingSheet({ onClose, children }: LoadingSheetProps) {
  const modalRef = useRef<SheetHandle>(null);
  const isReplaced = useRef(false);
  useEffect(() => modalRef.current?.present(), []);
  // Unmounting dismisses the sheet too, which isn't the user closing it.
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
