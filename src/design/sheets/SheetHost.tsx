import { type PropsWithChildren, use, useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { useStore } from "zustand";
import { Failure } from "../loading/Failure";
import { Late } from "../loading/Late";
import { OwnPlace } from "../loading/OwnPlace";
import { Waiting } from "../loading/Waiting";
import { useBehind } from "../screen/useBehind";
import { common } from "../tokens/common";
import { PlainSheet } from "./stage/PlainSheet";
import { OpenSheets } from "./stage/sheetKit";
import { createStage, HostContext, type Stage, StageContext, topmost } from "./stage/stage";
import { ClosingKeys } from "./useClosingKeys";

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
    <View {...useBehind(isCovered)} style={common.flex}>
      {children}
    </View>
  );
}

function Sheets({ stage }: { stage: Stage }) {
  const { sheets, aboveSheets } = useStore(stage.store);
  const closeAll = () => stage.dismissAll(() => true);

  useEffect(() => {
    // What can't be fetched now is fetched with the first sheet.
    const fetch = () => void OpenSheets.fetch().catch(() => {});
    const waiting = setTimeout(fetch, FETCH_WHEN_IDLE_AFTER);
    return () => clearTimeout(waiting);
  }, []);

  return (
    <>
      {sheets.length > 0 ? (
        <OwnPlace
          waiting={
            <Late before={<ClosingKeys close={closeAll} />}>
              <PlainSheet close={closeAll}>
                <Waiting />
              </PlainSheet>
            </Late>
          }
          failing={(retry) => (
            <PlainSheet close={closeAll}>
              <Failure retry={retry} />
            </PlainSheet>
          )}
        >
          <OpenSheets sheets={sheets} />
        </OwnPlace>
      ) : null}
      {aboveSheets ? (
        <View style={[StyleSheet.absoluteFill, common.pointerEventsBoxNone, common.noOverflow]}>{aboveSheets}</View>
      ) : null}
    </>
  );
}
