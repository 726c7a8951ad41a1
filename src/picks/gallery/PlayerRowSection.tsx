/*
 * Shows the player rows of a league's first event, their loading skeleton, a row whose line has
 * changed, and the pick buttons of the player card. LocalLeague supplies the events, and the rows
 * of the main list share one set of selection operations. The changed row and the card buttons are
 * samples that aren't given those operations.
 */
import { Example } from "../../design/gallery/Example";
import { Box } from "../../design/primitives/Box";
import { LineSeparator } from "../../design/screen/LineSeparator";
import { common } from "../../design/tokens/common";
import type { Outcome } from "../../foundation/graphql/enumerations";
import type { EventV2, Projection } from "../events/events";
import { generateLobbyPlayerCards, type LobbyPlayer } from "../events/players";
import { PickButtonsSection } from "../players/PickButtonsSection";
import { PlayerRow } from "../players/PlayerRow";
import { PlayerRowSkeleton } from "../players/PlayerRowSkeleton";
import { SlipPlayerRow } from "../players/SlipPlayerRow";
import { usePickSelection } from "../slip/usePickSelection";
import { LocalLeague } from "./LocalLeague";

/**
 * Lets the card buttons be drawn in a fixed state: pressing them calls this and changes nothing.
 */
const nothing = () => {};

function ChangedRow({ player, event }: { player: LobbyPlayer; event: EventV2 }) {
  const projection = player.projections?.[0];
  // A player without projections has no line to change, so the example stays empty.
  if (!projection) return null;
  // A copy one higher than the present line, so 5.5 becomes 6.5. A null value counts as 0 and
  // becomes 1.
  const newProjection: Projection = { ...projection, value: (projection.value ?? 0) + 1 };
  return <PlayerRow {...{ player, event, projection, newProjection }} presentation="sheet" />;
}

const CardButtons = ({ projection, selection }: { projection: Projection; selection?: Outcome }) => (
  <PickButtonsSection
    allowedOutcomes={projection.allowedOptions}
    projectionType={projection.type}
    nonRegularPercentage={projection.nonRegularPercentage}
    selection={selection}
    onSelection={nothing}
    onRemove={nothing}
  />
);

/** The players of a league's first game, with buttons that fill the slip. */
export default function PlayerRowSection() {
  const operations = usePickSelection();
  return (
    <LocalLeague>
      {([event]) => {
        if (!event) return <PlayerRowSkeleton />;
        const players = generateLobbyPlayerCards([event]);
        const lines = players.flatMap(({ projections }) => projections ?? []);
        // Keeps one line for each projection type. Later entries overwrite earlier ones in the
        // Map, so the last line of a type wins, but it stands where the type first appeared:
        // REGULAR a, SPECIAL b, REGULAR c gives c, b.
        const ofEachType = [...new Map(lines.map((line) => [line.type, line])).values()];
        return (
          <Box paddingHorizontal="s16">
            {players.map((player) => (
              <Box key={player.id}>
                <SlipPlayerRow {...operations} player={player} analyticsTag="gallery" testID={player.id} />
                <LineSeparator style={common.separator} />
              </Box>
            ))}
            <PlayerRowSkeleton />
            <Example name="With a line that has changed, and can't be picked">
              {players[0] ? <ChangedRow player={players[0]} event={event} /> : null}
            </Example>
            <Example name="On the player's card">
              <Box gap="s8">
                {ofEachType.map((line) => (
                  <CardButtons key={line.marketId} projection={line} />
                ))}
                {ofEachType.map((line) => (
                  <CardButtons key={line.marketId} projection={line} selection={line.allowedOptions?.[0]?.outcome} />
                ))}
              </Box>
            </Example>
          </Box>
        );
      }}
    </LocalLeague>
  );
}
