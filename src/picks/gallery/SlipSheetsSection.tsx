import { useState } from "react";
import { Example } from "../../design/gallery/Example";
import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import type { Outcome } from "../../foundation/graphql/enumerations";
import { UserSessionLoader } from "../../session/user/UserSessionLoader";
import type { EventV2, Projection } from "../../sports/fantasy/events";
import type { LobbyPlayer } from "../../sports/fantasy/players";
import { LocalGames } from "../../sports/gallery/LocalGames";
import { logoAddress, photoAddress } from "../../sports/gallery/pictureAddress";
import {
  EdgeComboModalProvider,
  ReplacePickProvider,
  RestrictedCombinationModalProvider,
  useEdgeCombo,
  useReplacePick,
  useRestrictedCombo,
} from "../slip/comboSheets";
import { EdgeComboSwitch } from "../slip/EdgeComboSwitch";
import {
  InfoLineupUpdateProvider,
  LineupUpdateProvider,
  useInfoLineupUpdate,
  useLineupUpdate,
} from "../slip/lineupSheets";
import { PlayerAlertOverlay } from "../slip/PlayerAlertOverlay";
import type { BetSlipPick } from "../slip/picks";
import type { ChangedPick, InvalidPick } from "../slip/projectionChanges";

const chiefs = { name: "Chiefs", color: "#E31837", secondaryColor: "#FFB81C", logo: "KC-E31837-FFB81C" };

const aLine = (line: Partial<Projection>): Projection => ({
  __typename: "Projection",
  marketId: "m1",
  marketStatus: "OPENED",
  isLive: false,
  type: "REGULAR",
  label: "Pass yards",
  name: "Pass yards",
  key: "pass-yards",
  order: 1,
  value: 275.5,
  nonRegularPercentage: null,
  nonRegularValue: null,
  currentValue: null,
  allowedOptions: [
    { __typename: "AllowedOption", marketOptionId: "more", outcome: "MORE" },
    { __typename: "AllowedOption", marketOptionId: "less", outcome: "LESS" },
  ],
  ...line,
});

function aPick(number: number, firstName: string, lastName: string, line: Partial<Projection>, outcome: Outcome) {
  const player: LobbyPlayer = {
    __typename: "Player",
    id: `player-${number}`,
    firstName,
    lastName,
    icon: photoAddress(number),
    position: "QB",
    jerseyNumber: number,
    attributes: [],
    projections: [aLine(line)],
    league: "NFL",
    sport: "AMERICAN_FOOTBALL",
    team: {
      __typename: "Team",
      id: "team-1",
      name: chiefs.name,
      league: "NFL",
      sport: "AMERICAN_FOOTBALL",
      color: chiefs.color,
      secondaryColor: chiefs.secondaryColor,
      icon: logoAddress(chiefs.logo),
      largeIcon: logoAddress(chiefs.logo),
      players: [],
    },
  };
  return { eventId: "event-1", player, projection: aLine(line), outcome } satisfies BetSlipPick;
}

const passer = aPick(7, "Marcus", "Bell", {}, "MORE");
const catcher = aPick(12, "Christopher", "Vandermeer-Hollis", { label: "Receiving yards", value: 88.5 }, "LESS");

function ComboSheets() {
  const [answer, setAnswer] = useState("none yet");
  const { showRestrictedComboModal } = useRestrictedCombo();
  const { showAcceptEdgeComboPairModal } = useEdgeCombo();
  const { showReplacePickModal } = useReplacePick();
  const removePlayers = ([{ player }]: readonly BetSlipPick[]) => setAnswer(`${player.lastName} removed`);

  const askRestricted = () =>
    showRestrictedComboModal({
      errorCode: 250,
      restrictedCombo: [passer, catcher],
      removePlayers,
      message: "A passer and his receiver can't be in the same lineup.",
    });
  const askEdge = () =>
    showAcceptEdgeComboPairModal({
      edgeCombo: [passer, catcher],
      displayMode: "action",
      removePlayers,
      acceptEdgeCombo: () => setAnswer("combo added"),
    });
  const askReplace = () =>
    showReplacePickModal({
      currentPick: passer,
      newPick: { projection: aLine({ label: "Pass TDs", type: "SPECIAL", nonRegularValue: 1.5 }), outcome: "LESS" },
      player: passer.player,
      teamIcon: logoAddress(chiefs.logo),
      teamColor: chiefs.color,
      onReplacePick: () => setAnswer("pick replaced"),
    });
  return (
    <Box gap="s12">
      <Text testID="answer">{`Answer: ${answer}`}</Text>
      <Button label="Restricted combination" onPress={askRestricted} />
      <Button label="Edge combo" onPress={askEdge} />
      <Button
        label="Edge combo explained"
        onPress={() => showAcceptEdgeComboPairModal({ edgeCombo: [passer, catcher], displayMode: "info" })}
      />
      <Button label="Replace a pick" onPress={askReplace} />
    </Box>
  );
}

const game: EventV2 = {
  __typename: "TeamVersusEvent",
  id: "event-1",
  date: "2030-09-08T17:00:00Z",
  status: "SCHEDULED",
  league: "NFL",
  sport: "AMERICAN_FOOTBALL",
} as EventV2;
const moved: ChangedPick = {
  event: game,
  pick: passer,
  projectionStatus: { status: "value-changed", projection: aLine({ value: 281.5 }), newValue: 281.5 },
};
const lost: InvalidPick = { pick: catcher, projectionStatus: { status: "suspended", projection: catcher.projection } };

function LineupSheets() {
  const { showLineupUpdateModal } = useLineupUpdate();
  const { showInfoLineupUpdateModal } = useInfoLineupUpdate();
  const changed = { picksWithChangedProjections: [moved] };
  const gone = { invalidPicksByEvent: [{ event: game, invalidPicks: [lost] }], playersRemoved: [catcher] };
  return (
    <Box gap="s12">
      <Button label="Lines changed" onPress={() => showLineupUpdateModal(changed)} />
      <Button label="Players unavailable" onPress={() => showLineupUpdateModal(gone)} />
      <Button label="Both" onPress={() => showLineupUpdateModal({ ...changed, ...gone })} />
      <Button label="Changes accepted" onPress={() => showInfoLineupUpdateModal(changed)} />
    </Box>
  );
}

/** What the slip asks, with somebody signed in for the settings. */
export default function SlipSheetsSection() {
  return (
    <UserSessionLoader>
      <LocalGames>
        <LineupUpdateProvider>
          <InfoLineupUpdateProvider>
            {" "}
            <ReplacePickProvider>
              <RestrictedCombinationModalProvider>
                <EdgeComboModalProvider>
                  <Box paddingHorizontal="s16">
                    <Example name="Two picks that clash or go together">
                      <ComboSheets />
                    </Example>
                    <Example name="Picks that have changed">
                      <LineupSheets />
                    </Example>
                    <Example name="One player">
                      <PlayerAlertOverlay playerId="7" playerImage={photoAddress(7)} teamColor={chiefs.color} />
                    </Example>
                    <Example name="Always make an Edge Combo">
                      <EdgeComboSwitch displayMode="preferences" />
                    </Example>
                  </Box>
                </EdgeComboModalProvider>
              </RestrictedCombinationModalProvider>
            </ReplacePickProvider>
          </InfoLineupUpdateProvider>
        </LineupUpdateProvider>
      </LocalGames>
    </UserSessionLoader>
  );
}
