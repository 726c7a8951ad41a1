import { Box } from "../../design/primitives/Box";
import type { PlacedBetEvent } from "../betslip/placedBets";
import { BetSelectionItem } from "./legs/BetSelectionItem";
import type { BetSelectionVariant } from "./legs/betSelectionItemStyle";

type Props = { event: PlacedBetEvent; isLastEvent: boolean; isCashedOut: boolean; variant: BetSelectionVariant };

/** The legs that a placed bet has in one event. */
export const BetSelectionList = ({ event, ...props }: Props) => (
  <Box>
    {event.selections.map((selection, index) => (
      <BetSelectionItem
        {...props}
        key={selection.id}
        event={event}
        selection={selection}
        isFirstLeg={index === 0}
        isLastLeg={index === event.selections.length - 1}
      />
    ))}
  </Box>
);
