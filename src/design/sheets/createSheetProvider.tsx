import {
  type ComponentType,
  type PropsWithChildren,
  type RefObject,
  Suspense,
  use,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from "react";
import { CustomBottomSheetModalProvider } from "./CustomBottomSheetModalProvider";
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
    return shown ? (
      <Suspense fallback={null}>
        <Sheet modalRef={modalRef} params={shown.params} />
        <OnceDrawn run={present} />
      </Suspense>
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
