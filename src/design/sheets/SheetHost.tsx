import { type PropsWithChildren, use, useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { useStore } from "zustand";
import { logger } from "../../foundation/logging/logger";
import { common } from "../tokens/common";
import { fetchSheetKit, getSheetKit } from "./stage/sheetKit";
import { createStage, HostContext, type Stage, StageContext, topmost } from "./stage/stage";
import { useBehindSheets } from "./stage/useBehindSheets";

/** The first screen comes first. */
const FETCH_WHEN_IDLE_AFTER = 4000;

/**
 * A host of sheets: `useModals` below it closes them. The outermost also draws the sheets of all hosts inside it, above
 * its children, so that the one opened last covers the others wherever it belongs.
 */
export function SheetHost({ children }: PropsWithChildren) {
  const isInner = use(StageContext).isDrawn;
  const [host] = useState(() => ({}));
  const hosted = <HostContext value={host}>{children}</HostContext>;
  return isInner ? hosted : <DrawnStage>{hosted}</DrawnStage>;
}

function DrawnStage({ children }: PropsWithChildren) {
  const [stage] = useState(() => createStage(true));
  return (
    <StageContext value={stage}>
      <View style={common.flex}>
        <BehindSheets stage={stage}>{children}</BehindSheets>
        <Sheets stage={stage} />
      </View>
    </StageContext>
  );
}

function BehindSheets({ stage, children }: PropsWithChildren<{ stage: Stage }>) {
  const isCovered = useStore(stage.store, ({ sheets }) => topmost(sheets) !== undefined);
  return (
    <View {...useBehindSheets(isCovered)} style={common.flex}>
      {children}
    </View>
  );
}

function Sheets({ stage }: { stage: Stage }) {
  const { sheets, aboveSheets } = useStore(stage.store);
  const kit = useSheetKit(stage, sheets.length > 0);
  return (
    <>
      {kit && sheets.length > 0 ? <kit.OpenSheets kit={kit} sheets={sheets} /> : null}
      {aboveSheets ? (
        <View style={[StyleSheet.absoluteFill, common.pointerEventsBoxNone, common.noOverflow]}>{aboveSheets}</View>
      ) : null}
    </>
  );
}

function useSheetKit(stage: Stage, isNeeded: boolean) {
  const [kit, setKit] = useState(getSheetKit);
  useEffect(() => {
    if (kit) return;
    const fetch = () =>
      fetchSheetKit().then(
        (fetched) => setKit(() => fetched),
        (error) => {
          logger.error("[Sheets] The sheets can't be loaded", error);
          // The next opening tries again.
          stage.dismissAll(() => true);
        },
      );
    if (isNeeded) void fetch();
    else {
      const waiting = setTimeout(fetch, FETCH_WHEN_IDLE_AFTER);
      return () => clearTimeout(waiting);
    }
  }, [kit, isNeeded, stage]);
  return kit;
}
