import {
  type ComponentType,
  type PropsWithChildren,
  type RefObject,
  use,
  useEffect,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from "react";
import { Failure } from "../loading/Failure";
import { Late } from "../loading/Late";
import { OwnPlace } from "../loading/OwnPlace";
import { Waiting } from "../loading/Waiting";
import { CustomBottomSheetModalProvider } from "./CustomBottomSheetModalProvider";
import { Modal } from "./Modal";
import { StageContext } from "./stage/stage";
import type { SheetHandle } from "./types";

export type SheetProps<Params> = { modalRef: RefObject<SheetHandle | null>; params: Params };

type Calls<Params> = { show: (params: Params) => void; dismiss: () => void };

/**
 * The provider and the accessor of one app-wide sheet. `Sheet` draws a `Modal` or `ScrollableModal` with the given
 * `modalRef` and the parameters of the latest call; `nameCalls` gives the calls their names:
 *
 *     export const [ShareEntryProvider, useShareEntry] = createSheetProvider(ShareEntryModal, ({ show }) => ({
 *       showShareEntryModal: show,
 *     }));
 *
 * The calls work everywhere inside the outermost host, also in sheets of providers further out.
 */
export function createSheetProvider<Params, Named>(
  Sheet: ComponentType<SheetProps<Params>>,
  nameCalls: (calls: Calls<Params>) => Named,
) {
  const family = {};

  function ShownSheet() {
    const stage = use(StageContext);
    const modalRef = useRef<SheetHandle>(null);
    const waiting = useRef<{ params: Params }>(null);
    const [shown, setShown] = useState<{ params: Params }>();

    useLayoutEffect(
      () =>
        stage.offer<Calls<Params>>(family, {
          show(params) {
            waiting.current = { params };
            setShown(waiting.current);
          },
          dismiss() {
            waiting.current = null;
            modalRef.current?.dismiss();
          },
        }),
      [stage],
    );
    const present = () => {
      if (waiting.current !== shown) return;
      waiting.current = null;
      modalRef.current?.present();
    };
    const giveUp = () => setShown(undefined);
    return shown ? (
      <OwnPlace
        waiting={
          <Late>
            <StandIn onClose={giveUp}>
              <Waiting />
            </StandIn>
          </Late>
        }
        failing={(retry) => (
          <StandIn onClose={giveUp}>
            <Failure retry={retry} />
          </StandIn>
        )}
      >
        <Sheet modalRef={modalRef} params={shown.params} />
        <OnceDrawn run={present} />
      </OwnPlace>
    ) : null;
  }

  const Provider = ({ children }: PropsWithChildren) => (
    <CustomBottomSheetModalProvider>
      {children}
      <ShownSheet />
    </CustomBottomSheetModalProvider>
  );

  function useCalls() {
    const stage = use(StageContext);
    return useMemo(() => {
      const calls = () => stage.offered<Calls<Params>>(family);
      return nameCalls({ show: (params) => calls()?.show(params), dismiss: () => calls()?.dismiss() });
    }, [stage]);
  }

  return [Provider, useCalls] as const;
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
