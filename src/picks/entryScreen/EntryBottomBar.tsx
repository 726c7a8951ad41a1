import { useState } from "react";
import { StyleSheet } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Box } from "../../design/primitives/Box";
import { BottomBar } from "../../design/screen/BottomBar";
import { LineSeparator } from "../../design/screen/LineSeparator";
import { CancelEntryButton } from "../cancelling/CancelEntryButton";
import { type DetailedEntry, hasEnded } from "../entries/knownEntries";
import type { EventV2 } from "../events/events";
import { ViewP2pLeaderboardsButton } from "./ViewP2pLeaderboardsButton";

type Props = {
  entry: DetailedEntry;
  /** By this device's clock, as soon as the service has told. */
  placedAt: number | undefined;
  events: readonly EventV2[];
  onHeight: (height: number) => void;
};

/** What can be done with an entry, over the lower end of the screen. */
export function EntryBottomBar({ entry, placedAt, events, onHeight }: Props) {
  const { bottom } = useSafeAreaInsets();
  const [isTooLate, setIsTooLate] = useState(false);
  const canCancel = placedAt !== undefined && !!entry.canBeCanceled && !hasEnded(entry) && !isTooLate;
  return (
    <BottomBar onLayout={({ nativeEvent }) => onHeight(nativeEvent.layout.height)} style={styles.bar}>
      {entry.gameType === "P2P" ? (
        <Box alignSelf="center" marginBottom="s16">
          <ViewP2pLeaderboardsButton id={entry.id} />
        </Box>
      ) : null}
      <Box backgroundColor={canCancel ? "gray8" : undefined} style={{ paddingBottom: bottom }}>
        {canCancel ? (
          <>
            <LineSeparator />
            <Box padding="s16">
              <CancelEntryButton entry={entry} placedAt={placedAt} events={events} setHideCancelButton={setIsTooLate} />
            </Box>
          </>
        ) : null}
      </Box>
    </BottomBar>
  );
}

const styles = StyleSheet.create({
  bar: { position: "absolute", bottom: 0, width: "100%", pointerEvents: "box-none" },
});
