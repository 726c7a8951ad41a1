import { Text } from "../../design/primitives/Text";
import { formatEventTeams } from "../../sports/scoreboard/getEventTitle";
import { SUSPENDED_TEXT_COLOR } from "./BetInfoSheet";
import { type Named, useSlipMarketName } from "./slipNames";

type Props = Pick<Named, "event" | "market"> & { isSuspended?: boolean };

/** "BUL @ KIN • Winner", inside a text of a table. */
export const SelectionTitle = ({ isSuspended = false, event, market }: Props) => (
  <>
    {`${formatEventTeams(event)} • `}
    <Text variant="titleSmall" color={isSuspended ? SUSPENDED_TEXT_COLOR : "white"}>
      {useSlipMarketName({ event, market })}
    </Text>
  </>
);
