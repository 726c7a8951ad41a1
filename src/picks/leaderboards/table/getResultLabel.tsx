import { Box } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { designSystem, withOpacity } from "../../../design/tokens/designSystem";
import type { Lookup } from "../../../foundation/texts/texts";
import type { BoardEntry } from "../board";

const quiet = { color: "gray2", ground: "white" } as const;

const looks = {
  OPEN: { text: "common:open", ...quiet },
  WIN: { text: "common:won", color: "green", ground: "green" },
  VOID: { text: "common:void", ...quiet },
  LOSS: { text: "common:lost", ...quiet },
} as const;

/** How an entry stands. Null says that it is still open; where the service is silent, nothing is said. */
export function getResultLabel(t: Lookup<never>, result: BoardEntry["result"] | undefined) {
  const look = result === undefined ? undefined : looks[result ?? "OPEN"];
  if (!look) return null;
  return (
    <Box
      minWidth={46}
      height={24}
      borderRadius="r6"
      alignItems="center"
      justifyContent="center"
      style={{ backgroundColor: withOpacity(designSystem.colors[look.ground], 0.1) }}
    >
      <Text variant="bodySmall" color={look.color}>
        {t(look.text)}
      </Text>
    </Box>
  );
}
