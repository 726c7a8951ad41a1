import { useQuery } from "@tanstack/react-query";
import { Example } from "../../design/gallery/Example";
import { Box } from "../../design/primitives/Box";
import { useSubscribeEventsMatchUpdate } from "../../foundation/realtime/subscriptions";
import { gamesQuery, LocalGames, leagues } from "../../sports/gallery/LocalGames";
import { useEventHasScoreboard, useEventStatus } from "../../sports/live/selectors";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { EventHud } from "../eventHeader/EventHud";
import { getHudHeight } from "../eventHeader/heights";
import { SecondaryEventHud } from "../eventHeader/SecondaryEventHud";
import { useShowSgcInfo } from "../eventHeader/sameGame";

function Headers({ event }: { event: SbkEvent }) {
  const eventStatus = useEventStatus(event.id) ?? event.status;
  const hasScores = useEventHasScoreboard(event) ?? false;
  const showSgcInfo = useShowSgcInfo(event.is_sgp_enabled);
  return [true, false].map((isPrimaryHud) => {
    const Hud = isPrimaryHud ? EventHud : SecondaryEventHud;
    const hudHeight = getHudHeight({ eventStatus, hasScores, sport: event.sport, isPrimaryHud, showSgcInfo });
    return (
      <Box key={String(isPrimaryHud)} marginBottom="s16" borderWidth={1} borderColor="gray6">
        <Hud event={event} hudHeight={hudHeight} showScoreboard={hasScores} />
      </Box>
    );
  });
}

/** One game of a league before its start, one that is on and one that is over. */
function League({ name, leagueId }: (typeof leagues)[number]) {
  const { data: games = [] } = useQuery(gamesQuery(leagueId));
  const shown = ["NOTSTARTED", "LIVE", "FINISHED"].flatMap(
    (status) => games.find((game) => game.status === status) ?? [],
  );
  useSubscribeEventsMatchUpdate(shown.map(({ id }) => id));
  return shown.map((event) => (
    <Example key={event.id} name={`${name}, ${event.status}`}>
      <Headers event={event} />
    </Example>
  ));
}

/** The headers of events: the big one and the flat one. */
export default function EventHeadersSection() {
  return (
    <LocalGames>
      {leagues.map((league) => (
        <League key={league.name} {...league} />
      ))}
    </LocalGames>
  );
}
