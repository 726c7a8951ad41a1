import { Example } from "../../design/gallery/Example";
import { Box } from "../../design/primitives/Box";
import { LineSeparator } from "../../design/screen/LineSeparator";
import { common } from "../../design/tokens/common";
import { Outcome } from "../../foundation/graphql/enumerations";
import type { EventV2, Projection } from "../../sports/fantasy/events";
import { generateLobbyPlayerCards, type LobbyPlayer } from "../../sports/fantasy/players";
import { PickButtonsSection } from "../players/PickButtonsSection";
import { PlayerRow } from "../players/PlayerRow";
import { PlayerRowSkeleton } from "../players/PlayerRowSkeleton";
import { useSelectedPick } from "../slip/betslipStore";
import { usePickSelection } from "../slip/usePickSelection";
import { LocalLeague } from "./LocalLeague";

const nothing = () => {};

function ListedPlayer({ player, event }: { player: LobbyPlayer; event: EventV2 }) {
  const pick = useSelectedPick({ eventId: event.id, playerId: player.id });
  const picked = pick && { projection: pick.projection, outcome: pick.outcome };
  return (
    <PlayerRow
      {...usePickSelection()}
      {...picked}
      mode={pick ? "selection" : "all"}
      player={player}
      event={event}
      pressable
      analyticsTag="gallery"
      testID={player.id}
    />
  );
}

/** A row in the modes of lists and sheets. */
function Modes({ player, event }: { player: LobbyPlayer; event: EventV2 }) {
  const projection = player.projections?.[0];
  if (!projection) return null;
  const newProjection: Projection = { ...projection, value: (projection.value ?? 0) + 1 };
  const row = { player, event, projection, presentation: "sheet", paddingVertical: "s4" } as const;
  return (
    <>
      <Example name="highlight">
        <PlayerRow {...row} mode="highlight" presentation="default" />
      </Example>
      <Example name="display">
        <PlayerRow {...row} mode="display" />
      </Example>
      <Example name="selection, with the button that removes">
        <PlayerRow {...row} mode="selection" outcome={Outcome.More} showTrash onRemoveFromLineup={nothing} />
      </Example>
      <Example name="change">
        <PlayerRow {...row} mode="change" newProjection={newProjection} outcome={Outcome.Less} />
      </Example>
      <Example name="disable-changes">
        <PlayerRow {...row} mode="disable-changes" newProjection={newProjection} />
      </Example>
      <Example name="unavailable">
        <PlayerRow {...row} mode="unavailable" reason="type-changed" />
      </Example>
    </>
  );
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

/** The players of a league's first game, with buttons that fill the slip, and one of them in all modes. */
export default function PlayerRowSection() {
  return (
    <LocalLeague>
      {([event]) => {
        if (!event) return <PlayerRowSkeleton />;
        const players = generateLobbyPlayerCards([event]);
        const lines = players.flatMap(({ projections }) => projections ?? []);
        const ofEachType = [...new Map(lines.map((line) => [line.type, line])).values()];
        return (
          <Box paddingHorizontal="s16">
            {players.map((player) => (
              <Box key={player.id}>
                <ListedPlayer player={player} event={event} />
                <LineSeparator style={common.separator} />
              </Box>
            ))}
            <PlayerRowSkeleton />
            {players[0] ? <Modes player={players[0]} event={event} /> : null}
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
