import { type PropsWithChildren, use, useLayoutEffect, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { useStore } from "zustand";
import { backButton } from "../../device/backButton/backButton";
import { sleep } from "../../foundation/effects/scheduling";
import { common } from "../tokens/common";
import { INFO_SHEET, InfoSheet, type InfoSheetOptions } from "./InfoSheet";
import { Modal, ScrollableModal } from "./Modal";
import { SelectionSheet, type SelectionSheetOptions } from "./SelectionSheet";
import { SheetHost } from "./SheetHost";
import { SheetStackContext } from "./stack/sheetStack";
import { createToasts, Toast, type Toasts } from "./Toast";
import type { SheetHandle } from "./types";
import { type Alerts, AlertsContext } from "./useAlerts";

/** How fast an information sheet closes when another one replaces it. */
const quickClose = { duration: 100 };
/** An information sheet opens at least this long after the call, in ms. */
const OPENING_DELAY = 150;

type InfoSheetRequest = InfoSheetOptions & { onDismiss?: () => void };

/** Provides `useAlerts`, and renders its sheets and toasts. */
export const AlertsProvider = ({ children }: PropsWithChildren) => (
  <SheetHost>
    <AlertsRenderer>{children}</AlertsRenderer>
  </SheetHost>
);

function AlertsRenderer({ children }: PropsWithChildren) {
  const [info, setInfo] = useState<InfoSheetRequest>();
  const [selection, setSelection] = useState<SelectionSheetOptions>();
  const infoRef = useRef<SheetHandle>(null);
  const selectionRef = useRef<SheetHandle>(null);
  const [toasts] = useState(createToasts);
  useToastsAboveSheets(toasts);

  const [alerts] = useState<Alerts>(() => {
    /** The latest requested information sheet, until it opens. */
    let pending: InfoSheetRequest | undefined;
    let releaseBackButton = () => {};
    const cancelPending = () => {
      const cancelled = pending;
      pending = undefined;
      releaseBackButton();
      cancelled?.onDismiss?.();
    };
    const openAfterPrevious = async (options: InfoSheetRequest) => {
      // `dismiss` also calls back if no sheet is open.
      const previousClosed = new Promise<void>((resolve) => infoRef.current?.dismiss(quickClose, resolve));
      await Promise.all([previousClosed, sleep(OPENING_DELAY)]);
      // Another sheet was requested in the meantime, or this one was cancelled.
      if (pending !== options) return;
      pending = undefined;
      setInfo(options);
      infoRef.current?.present();
      releaseBackButton();
    };
    return {
      showInfoSheet(options) {
        cancelPending();
        pending = options;
        releaseBackButton = backButton.onPress(cancelPending);
        void openAfterPrevious(options);
      },
      dismissInfoSheet() {
        cancelPending();
        infoRef.current?.dismiss();
      },
      showSelectionSheet(options) {
        // Opens the sheet once the previous selection sheet has closed, or at once if there is none.
        selectionRef.current?.dismiss(undefined, () => {
          setSelection(options as unknown as SelectionSheetOptions);
          selectionRef.current?.present();
        });
      },
      showToast: toasts.show,
      clearAllToasts: toasts.clear,
    };
  });

  return (
    <AlertsContext value={alerts}>
      <View style={[common.flex, common.noOverflow]}>
        {children}
        <ScrollableModal id="selection-sheet" sheetRef={selectionRef}>
          {selection ? <SelectionSheet {...selection} modalRef={selectionRef} /> : null}
        </ScrollableModal>
        <Modal id={INFO_SHEET} modalRef={infoRef} onDismiss={() => info?.onDismiss?.()}>
          {info ? <InfoSheet {...info} modalRef={infoRef} /> : null}
        </Modal>
      </View>
    </AlertsContext>
  );
}

/** Renders toasts above all sheets, because a toast may be about an open sheet. */
function useToastsAboveSheets(toasts: Toasts) {
  const { store } = use(SheetStackContext);
  useLayoutEffect(() => {
    store.setState({ toasts: <ToastList toasts={toasts} /> });
    return () => store.setState({ toasts: null });
  }, [store, toasts]);
}

const ToastList = ({ toasts }: { toasts: Toasts }) => (
  <View role="status" style={[StyleSheet.absoluteFill, common.pointerEventsBoxNone]}>
    {useStore(toasts.store).toasts.map((toast) => (
      <Toast key={`toast-message-${toast.message}`} {...toast} onHidden={() => toasts.remove(toast.message)} />
    ))}
  </View>
);
