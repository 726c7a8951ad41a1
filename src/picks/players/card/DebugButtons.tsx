import { useState } from "react";
import { Box } from "../../../design/primitives/Box";
import { Button } from "../../../design/primitives/Button";
import { Text } from "../../../design/primitives/Text";
import { useLocalFlagsStore } from "../../../frame/localFlags";
import { usePlayerPropsStore } from "../../lines/playerProps";
import { useDebugSimulateLiveMarketsUpdates } from "../../lines/useDebugSimulateLiveMarketsUpdates";

/** What staff can do to a player's lines here, to see what running games do to them. */
export function DebugButtons({ playerId }: { playerId: string }) {
  const isEnabled = useLocalFlagsStore(({ localFlags }) => localFlags.playerCardDebugButtons?.enabled === true);
  const { _debugEnableCurrentValues, _debugSuspendPlayerMarkets } = usePlayerPropsStore((state) => state.actions);
  const [isSimulating, setIsSimulating] = useState(false);
  useDebugSimulateLiveMarketsUpdates(isSimulating, playerId);
  if (!isEnabled) return null;
  return (
    <Box gap="s8">
      <Text>{playerId}</Text>
      <Button label="Add current values" onPress={() => _debugEnableCurrentValues(playerId)} />
      <Button label="Suspend all markets" onPress={() => _debugSuspendPlayerMarkets(playerId, "all")} />
      <Button label="Simulate websockets market" onPress={() => setIsSimulating(true)} />
    </Box>
  );
}
