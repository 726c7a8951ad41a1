import { type PropsWithChildren, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from "react";
import { currentUser } from "../../foundation/user";
import { AsyncBoundary } from "../loading/AsyncBoundary";
import { DelayedContent } from "../loading/deferred";
import { Failure } from "../loading/Failure";
import { Waiting } from "../loading/Waiting";
import { handleSheetRequests, type SheetRequest } from "./appSheet";
import { Modal } from "./Modal";
import { SheetHost } from "./SheetHost";
import type { SheetHandle } from "./types";
import { ClosingKeys } from "./useClosingKeys";
import { useModals } from "./useModals";

/**
 * Renders the sheets that `appSheet` functions open. When the session expires, it closes them and all other sheets of
 * the surrounding `SheetHost`. Sheets inside `children` get a separate host.
 */
export function AppSheets({ children }: PropsWithChildren) {
  const [requests, setRequests] = useState<readonly SheetRequest[]>([]);
  useLayoutEffect(
    () =>
      handleSheetRequests((request) =>
        setRequests((previous) => {
          const isMounted = previous.some(({ id }) => id === request.id);
          if (isMounted) return previous.map((each) => (each.id === request.id ? { ...each, ...request } : each));
          return request.opens ? [...previous, request] : previous;
        }),
      ),
    [],
  );

  const { dismissHost } = useModals();
  const closeOnExpiry = useEffectEvent(() => {
    if (!currentUser.sessionHasExpired()) return;
    // Once the sheets have closed, their requests are dropped, and also those of sheets whose code is still loading, so
    // that the next user sees none of them. Requests made in the meantime are kept.
    const oldRequests = new Set(requests);
    dismissHost(() => setRequests((all) => all.filter((request) => !oldRequests.has(request))));
  });
  useEffect(() => currentUser.subscribe(() => closeOnExpiry()), []);

  return (
    <>
      <SheetHost>{children}</SheetHost>
      {requests.map((request) => (
        <AppSheet
          key={request.id}
          request={request}
          cancel={() => setRequests((all) => all.filter(({ id }) => id !== request.id))}
        />
      ))}
    </>
  );
}

function AppSheet({ request, cancel }: { request: SheetRequest; cancel: () => void }) {
  const modalRef = useRef<SheetHandle>(null);
  const appliedRequest = useRef<SheetRequest>(null);
  const applyRequest = () => {
    if (appliedRequest.current === request) return;
    appliedRequest.current = request;
    if (request.opens) modalRef.current?.present();
    else modalRef.current?.dismiss();
  };
  return (
    <AsyncBoundary
      waiting={
        request.opens ? (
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
      <request.Sheet modalRef={modalRef} params={request.params} />
      <AfterMount run={applyRequest} />
    </AsyncBoundary>
  );
}

/** Calls `run` after each render, once the siblings before it have loaded and mounted. */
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
  // Unmounting also calls `onDismiss`, although the user hasn't closed the sheet.
  useLayoutEffect(
    () => () => {
      isReplaced.current = true;
    },
    [],
  );
  const onDismiss = () => {
    if (!isReplaced.current) onClose();
  };
  return (
    <Modal id="loading-sheet" modalRef={modalRef} onDismiss={onDismiss}>
      {children}
    </Modal>
  );
}
