import { useState } from "react";
import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import type { SbkTeam } from "../../sports/sportsbook/events";
import { AnimatedMicroMarketDescription } from "../markets/AnimatedMicroMarketDescription";

const teamOf = (id: string, short_code: string): SbkTeam => ({
  id,
  name: short_code,
  alias: "",
  short_code,
  logo_url: "",
  primary_color: "",
  secondary_color: "",
});
const event = {
  sport: { id: "1", name: "American Football" },
  home_team: teamOf("1", "LV"),
  away_team: teamOf("2", "KC"),
};

/** The line that tells the moment of a game. What changes in it lights up. */
export default function MicroMarketSection() {
  const [play, setPlay] = useState(1);
  const marketType = { code: "NEXT_PLAY_IS_FIRST_DOWN", params: { drive_index: 3, play, team_id: "2" } };
  return (
    <Box gap="s16">
      <AnimatedMicroMarketDescription marketType={marketType} event={event} />
      <AnimatedMicroMarketDescription marketType={marketType} event={event} prependTeamName />
      <Button label="Next play" onPress={() => setPlay(play + 1)} />
    </Box>
  );
}
