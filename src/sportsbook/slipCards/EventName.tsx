import { Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { type ColorName, designSystem } from "../../design/tokens/designSystem";
import { useEventStatus } from "../../sports/live/selectors";
import { getLogoColors } from "../../sports/logos/getLogoColors";
import { getTeamLogos, TeamShields } from "../betCards/MatchupHeader";
import type { BetSlipEvent } from "../betslip/slip";
import { LiveIcon } from "../eventHeader/LiveIcon";
import { useFormatEventHeader } from "../eventHeader/useFormatEventHeader";

type Props = { event: BetSlipEvent; isSuspended: boolean; borderColor?: ColorName };

/** The event of a selection, with its teams' shields. */
export const EventName = ({ event, isSuspended, borderColor = "gray6" }: Props) => (
  <Row alignItems="center" gap="s8" flex={1}>
    <TeamShields {...getTeamLogos(event, getLogoColors(event))} borderColor={designSystem.colors[borderColor]} />
    <Text variant="bodySmall" color={isSuspended ? "gray4" : "gray2"} flexShrink={1} numberOfLines={1}>
      {useFormatEventHeader(event)}
    </Text>
    {(useEventStatus(event.id) ?? event.status) === "LIVE" ? <LiveIcon /> : null}
  </Row>
);
