import { useNavigation } from "@react-navigation/native";
import { useEffect, useEffectEvent } from "react";
import { useAlerts } from "../../../design/sheets/useAlerts";
import { createPropsForPickOut } from "../../events/playerDetails";
import type { LobbyPlayer } from "../../events/players";
import { usePickSelection } from "../../slip/usePickSelection";

/** Opens the card of the player that a link names, unless the list's filter excludes them. */
export function useOpenDeeplinkPlayer(playerId: string | undefined, listedPlayers: readonly LobbyPlayer[]) {
  const navigation = useNavigation();
  const { showToast } = useAlerts();
  const { openPlayerPickModal } = usePickSelection();

  const open = useEffectEvent(() => {
    // The link's `pickId` is the player's id. Without this, the card would open again when the user returns to the page.
    navigation.setParams({ pickId: undefined } as object);
    const player = listedPlayers.find(({ id }) => id === playerId);
    if (!player) return showToast({ message: "Player unavailable", toastType: "warning" });
    const { event, projections: playerProjections } = player;
    const card = createPropsForPickOut({ event, playerProjections, player, analyticsTag: "deep_link_to_pick" });
    if (card) openPlayerPickModal(card);
  });
  const isReady = !!playerId && listedPlayers.length > 0;
  useEffect(() => {
    if (isReady) open();
  }, [isReady]);
}
