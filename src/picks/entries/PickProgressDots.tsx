import { Box, Row } from "../../design/primitives/Box";
import type { ListedPick } from "./entryFigures";
import { getStatusColor } from "./entryStatus";

type Dot = Pick<ListedPick, "eventId" | "result" | "voidType" | "eventStatus"> & { player: { id: string } };

/** How an entry's picks stand, in a dot for each. */
export const PickProgressDots = ({
  picks,
  gapSize = 4,
}: {
  picks: readonly Dot[] | null | undefined;
  gapSize?: number;
}) =>
  picks ? (
    <Row style={{ gap: gapSize }} aria-hidden>
      {picks.map(({ eventId, player, result, voidType, eventStatus }) => (
        <Box
          key={`${eventId} ${player.id}`}
          width={8}
          height={8}
          borderRadius="r4"
          style={{ backgroundColor: getStatusColor(result, voidType, eventStatus) }}
        />
      ))}
    </Row>
  ) : null;
