/*
 * Overlays the end of the entry screen with a leaderboard button for P2P entries and, while it is
 * still possible, a button to cancel. Leaderboards arrive both from a query and from a
 * subscription; both pass through `receive`, which drops answers older than what is shown. The
 * cancel button itself reports when its time is over, and the bar then remembers the `placedAt`
 * concerned. The bar reports its height to the screen, as it takes up no room in the layout.
 */
import { useCallback, useEffect, useRef, useState } from "react";
import { StyleSheet } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Box, Row } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { BottomBar } from "../../design/screen/BottomBar";
import { LineSeparator } from "../../design/screen/LineSeparator";
import { Path, Svg } from "../../design/svg/svg";
import { type ColorName, designSystem } from "../../design/tokens/designSystem";
import { graphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { toQuery, watchSubscription } from "../../foundation/graphql/queries";
import { requestedAt } from "../../foundation/graphql/responseInfo";
import { logger } from "../../foundation/logging/logger";
import { useSource } from "../../foundation/ports";
import { useFreshData } from "../../foundation/realtime/useFreshData";
import { useTranslation } from "../../foundation/texts/texts";
import { CancelEntryButton } from "../cancelling/CancelEntryButton";
import { type DetailedEntry, hasEnded, useLatestEntry } from "../entries/knownEntries";
import type { EventV2 } from "../events/events";
import {
  NotifyOnUpdatedPoolEntryDocument,
  type NotifyOnUpdatedPoolEntrySubscription,
  useGetPoolsByEntryIdQuery,
} from "../graphql/documents";
import type { Leaderboard } from "../leaderboards/board";
import { showLeaderboardsModal } from "../leaderboards/leaderboardsSheet";

/** Subscribes to the leaderboards of the groups that an entry plays in. Empty until they have loaded. */
function useLeaderboards(entryId: string) {
  // Read through `useSource`, so that a replaced client renders again and the effect below
  // subscribes with the new one.
  const client = useSource(graphqlClient, (current) => current);
  const [leaderboards, setLeaderboards] = useState<readonly Leaderboard[]>([]);
  // A ref, because a new time needn't render anything and `receive` can read it without depending
  // on it.
  const newestRequestTime = useRef(0);
  // Keeps its identity between renders. Otherwise the effects that depend on it would run each
  // time, and the subscription would be closed and opened again.
  const receive = useCallback((received: readonly Leaderboard[] | null | undefined) => {
    // Pushed leaderboards have no request time, and count as the newest.
    const asOf = (received && requestedAt(received)) ?? performance.now();
    // If a push was stored at 5000, a response requested at 4800 is dropped even if it arrives at
    // 5100, while one requested at 5200 is stored. Equal times pass. This needs request times from
    // the same clock as `performance.now()`.
    if (!received || asOf < newestRequestTime.current) return;
    newestRequestTime.current = asOf;
    setLeaderboards(received);
  }, []);

  const query = toQuery(useGetPoolsByEntryIdQuery({ variables: { entryId }, requestPolicy: "cache-and-network" }));
  const fetched = query.data?.getPoolsByEntryId;
  // Also runs before there is data; `receive` ignores the undefined.
  useEffect(() => receive(fetched), [fetched, receive]);
  const entry = useLatestEntry(entryId);
  // An entry that isn't known yet counts as running, so its leaderboards are refreshed at the
  // "live" pace until it is found to have ended.
  useFreshData(query, entry && hasEnded(entry) ? "seldom" : "live");
  // The function that `watchSubscription` returns is the effect's cleanup, so a change of client
  // or entry ends the old subscription before the next one starts.
  useEffect(
    () =>
      watchSubscription<NotifyOnUpdatedPoolEntrySubscription>(
        client,
        NotifyOnUpdatedPoolEntryDocument,
        { id: entryId },
        (data) => {
          logger.debug("[Leaderboards]", "Received updated pool entry", data);
          receive(data.notifyOnUpdatedPoolEntry);
        },
      ),
    [client, entryId, receive],
  );
  return leaderboards;
}

const LeaderboardIcon = ({ color }: { color: ColorName }) => (
  <Svg width={16} height={16} viewBox="0 0 16 16">
    <Path fill={designSystem.colors[color]} d="M1 8h4v6H1zM6 3h4v11H6zM11 6h4v8h-4z" />
  </Svg>
);

export function ViewP2pLeaderboardsButton({ id }: { id: string }) {
  const { t } = useTranslation("p2p");
  const leaderboards = useLeaderboards(id);
  // Also true while loading, as the list starts empty. The sheet therefore isn't opened without a
  // leaderboard.
  const isDisabled = !leaderboards.length;
  const color = isDisabled ? "gray3" : "gray8";
  return (
    <Button
      testID="view-leaderboards-button"
      shape="pill"
      hierarchy="primary"
      size="m"
      dropShadow
      disabled={isDisabled}
      analyticsTag={t("view_leaderboard")}
      aria-label={t("view_leaderboard")}
      label={
        <Row alignItems="center" gap="s8">
          <LeaderboardIcon color={color} />
          <Text variant="buttonLabel" color={color}>
            {t("view_leaderboard")}
          </Text>
        </Row>
      }
      onPress={() => showLeaderboardsModal(leaderboards)}
    />
  );
}

type Props = {
  entry: DetailedEntry;
  /** In ms, by this device's clock. Undefined until the entry has been fetched. */
  placedAt: number | undefined;
  events: readonly EventV2[];
  /**
   * Called on each layout, so also when the cancel button disappears and the bar gets lower.
   */
  onHeight: (height: number) => void;
};

/** Overlays the bottom of the screen. */
export function EntryBottomBar({ entry, placedAt, events, onHeight }: Props) {
  const { bottom } = useSafeAreaInsets();
  /** The `placedAt` for which it is too late to cancel. After the device's clock was set, there is another one. */
  const [expiredPlacedAt, setExpiredPlacedAt] = useState<number>();
  // With `placedAt` 1000, expiry stores 1000 and the button goes. If the time is later worked out
  // as 1500, the two differ and the button returns, to judge the new time itself. A plain boolean
  // would keep it hidden.
  const isInTime = placedAt !== undefined && placedAt !== expiredPlacedAt;
  // `canBeCanceled` may be missing, which counts as no. An entry that has ended can't be cancelled
  // even if its time isn't over.
  const canCancel = isInTime && !!entry.canBeCanceled && !hasEnded(entry);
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
              <CancelEntryButton
                entry={entry}
                placedAt={placedAt}
                events={events}
                setHideCancelButton={() => setExpiredPlacedAt(placedAt)}
              />
            </Box>
          </>
        ) : null}
      </Box>
    </BottomBar>
  );
}

/**
 * With "box-none" the bar itself takes no touches, so the content behind its empty parts can still
 * be scrolled and pressed, while its buttons work.
 */
const styles = StyleSheet.create({
  bar: { position: "absolute", bottom: 0, width: "100%", pointerEvents: "box-none" },
});
