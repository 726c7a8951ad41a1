import { useState } from "react";
import { anEvent, aTeam } from "../../../local-backend/world/sportsbook/records.ts";
import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { AnimatedMicroMarketDescription } from "../markets/AnimatedMicroMarketDescription";

const event = anEvent({
  sport: { id: "1", name: "American Football" },
  home_team: aTeam("LV", "NFL"),
  away_team: aTeam("KC", "NFL"),
});

/** The description of a micro-market's play. Changes are highlighted. */
export default function MicroMarketSection() {
  const [play, setPlay] = useState(1);
  const marketType = { code: "NEXT_PLAY_IS_FIRST_DOWN", params: { drive_index: 3, play, team_id: event.away_team.id } };
  return (
    <Box gap="s16">
      <AnimatedMicroMarketDescription marketType={marketType} event={event} />
      <AnimatedMicroMarketDescription marketType={marketType} event={event} prependTeamName />
      <Button label="Next play" onPress={() => setPlay(play + 1)} />
    </Box>
  );
}
