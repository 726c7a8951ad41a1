import { type PropsWithChildren, use, useEffect, useState } from "react";
import { Pressable, StyleSheet, useWindowDimensions, View } from "react-native";
import { useStore } from "zustand";
import { useTranslation } from "../../foundation/texts/texts";
import { CloseIcon } from "../icons/CloseIcon";
import { AsyncBoundary } from "../loading/AsyncBoundary";
import { DelayedContent } from "../loading/deferred";
import { Failure } from "../loading/Failure";
import { Waiting } from "../loading/Waiting";
import { Box } from "../primitives/Box";
import { useInert } from "../screen/focus";
import { common } from "../tokens/common";
import { designSystem } from "../tokens/designSystem";
import { OpenSheets } from "./lazySheets";
import { sheetMargin } from "./sheetMargin";
import { createSheetStack, SheetHostContext, type SheetStack, SheetStackContext, topmost } from "./stack/sheetStack";
import { ClosingKeys, useOverlayClosingKeys } from "./useClosingKeys";
import { useSheetAnnouncement } from "./useSheetAnnouncement";

/** How long after the start the sheets' code is prefetched, in ms: the first screen loads before it. */
const PREFETCH_DELAY = 4000;

/**
 * Groups the sheets of its children, so that `useModals` can close them together. The outermost host renders the sheets
 * of all hosts over its children, so that the one opened last covers the others.
 */
export function SheetHost({ children }: PropsWithChildren) {
  // Outside every host, the context has a default stack, which isn't rendered.
  const isInsideHost = use(SheetStackContext).isRendered;
  const [host] = useState(() => ({})); // an empty object, which only identifies this host
  const content = <SheetHostContext value={host}>{children}</SheetHostContext>;
  return isInsideHost ? content : <SheetStackProvider>{content}</SheetStackProvider>;
}

function SheetStackProvider({ children }: PropsWithChildren) {
  const [stack] = useState(() => createSheetStack(/* isRendered */ true));
  return (
    <SheetStackContext value={stack}>
      <View style={common.flex}>
        <InertBehindSheets stack={stack}>{children}</InertBehindSheets>
        <Sheets stack={stack} />
      </View>
    </SheetStackContext>
  );
}

function InertBehindSheets({ stack, children }: PropsWithChildren<{ stack: SheetStack }>) {
  // Sheets that are closing don't count.
  const isCovered = useStore(stack.store, ({ sheets }) => topmost(sheets) !== undefined);
  return (
    <View {...useInert(isCovered)} style={common.flex}>
      {children}
    </View>
  );
}

function Sheets({ stack }: { stack: SheetStack }) {
  const { sheets, toasts } = useStore(stack.store);
  const closeAll = () => stack.dismissAll(/* matches */ () => true);

  useEffect(() => {
    // If this fails, the first sheet loads the components.
    const prefetch = () => void OpenSheets.fetch().catch(() => {});
    const timer = setTimeout(prefetch, PREFETCH_DELAY);
    return () => clearTimeout(timer);
  }, []);

  return (
    <>
      {sheets.length > 0 ? (
        <AsyncBoundary
          waiting={
            <DelayedContent before={<ClosingKeys close={closeAll} />}>
              <PlainSheet close={closeAll}>
                <Waiting />
              </PlainSheet>
            </DelayedContent>
          }
          failing={(retry) => (
            <PlainSheet close={closeAll}>
              <Failure retry={retry} />
            </PlainSheet>
          )}
        >
          <OpenSheets sheets={sheets} />
        </AsyncBoundary>
      ) : null}
      {toasts ? (
        <View style={[StyleSheet.absoluteFill, common.pointerEventsBoxNone, common.noOverflow]}>{toasts}</View>
      ) : null}
    </>
  );
}

type PlainSheetProps = PropsWithChildren<{ close: () => void }>;

/** A sheet that can't be dragged, for use until the animated ones have loaded. */
function PlainSheet({ close, children }: PlainSheetProps) {
  const { t } = useTranslation("common");
  const { width } = useWindowDimensions();
  useOverlayClosingKeys(close);
  return (
    <View style={[StyleSheet.absoluteFill, common.justifyEnd]}>
      <Pressable aria-hidden tabIndex={-1} style={[StyleSheet.absoluteFill, styles.backdrop]} onPress={close} />
      <Box
        ref={useSheetAnnouncement()}
        role="dialog"
        style={{ marginHorizontal: sheetMargin(width) }}
        backgroundColor="gray6"
        borderTopLeftRadius="r16"
        borderTopRightRadius="r16"
        padding="s16"
        paddingBottom="s32"
      >
        <Pressable role="button" aria-label={t("close")} hitSlop={12} onPress={close} style={styles.close}>
          <CloseIcon />
        </Pressable>
        {children}
      </Box>
    </View>
  );
}

const styles = StyleSheet.create({
  backdrop: { backgroundColor: designSystem.colors.gray8, opacity: 0.8 },
  close: { alignSelf: "flex-end" },
});
