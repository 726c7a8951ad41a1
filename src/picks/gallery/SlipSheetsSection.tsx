/*
 * Opens the sheets that question or report on the picks of a slip, using two sample picks built
 * once when the module loads. ComboSheets records the latest answer as text, so the effect of each
 * sheet's callbacks can be seen. LineupSheets opens the sheets about changed lines and unavailable
 * players. The session and game providers wrap both, along with the Edge Combo setting.
 */
import { useState } from "react";
import { anEvent, aProjection } from "../../../local-backend/world/picks/records.ts";
import { Example } from "../../design/gallery/Example";
import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import type { Outcome } from "../../foundation/graphql/enumerations";
import { UserSessionLoader } from "../../session/user/UserSessionLoader";
import { GameProviders } from "../../sports/gallery/GameProviders";
import type { Projection } from "../events/events";
import { aLobbyPlayer } from "../events/fixtures";
import { EdgeComboSwitch } from "../slip/PreferenceSwitches";
import { useBetslipStore } from "../slip/pickSlipStore";
import type { BetSlipPick } from "../slip/picks";
import type { ChangedPick, ComparedPick } from "../slip/projectionChanges";
import {
  showAcceptEdgeComboPairModal,
  showInfoLineupUpdateModal,
  showLineupUpdateModal,
  showReplacePickModal,
  showRestrictedComboModal,
} from "../slipSheets/openSheets";

/**
 * The last name doubles as the player's id, so two picks need different last names to count as
 * different players. The same projection object is on the player and on the pick.
 */
function pickOf(lastName: string, outcome: Outcome, changes?: Partial<Projection>): BetSlipPick {
  const projection = aProjection(changes);
  const player = aLobbyPlayer({ id: lastName, lastName, projections: [projection] });
  return { eventId: "today", player, projection, outcome };
}

const passer = pickOf("Bell", "MORE");
const catcher = pickOf("Vandermeer-Hollis", "LESS", { label: "Assists", value: 8.5 });

function ComboSheets() {
  const [answer, setAnswer] = useState("none yet");
  // Names the first of the removed picks, so it expects a list with at least one.
  const removePlayers = ([{ player }]: readonly BetSlipPick[]) => setAnswer(`${player.lastName} removed`);

  /** The questions close if their picks aren't on the slip. */
  const putPicksOnSlip = () => useBetslipStore.getState().actions.replacePicks([passer, catcher]);

  // The slip is filled before the sheet opens, because a question closes when its picks aren't
  // there.
  const askRestricted = () => {
    putPicksOnSlip();
    showRestrictedComboModal({
      errorCode: 250,
      restrictedCombo: [passer, catcher],
      removePlayers,
      message: "A passer and his receiver can't be in the same lineup.",
    });
  };
  // In action mode the sheet gets callbacks for both answers; the info mode further down is opened
  // without any.
  const askEdge = () => {
    putPicksOnSlip();
    showAcceptEdgeComboPairModal({
      edgeCombo: [passer, catcher],
      displayMode: "action",
      removePlayers,
      acceptEdgeCombo: () => setAnswer("combo added"),
    });
  };
  // The new pick keeps the player and differs in projection and outcome. The slip isn't filled
  // first here.
  const askReplace = () =>
    showReplacePickModal({
      currentPick: passer,
      newPick: {
        projection: aProjection({ label: "Pass TDs", type: "SPECIAL", nonRegularValue: 1.5 }),
        outcome: "LESS",
      },
      player: passer.player,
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

const game = anEvent("TeamVersusEvent");
/**
 * The new value stands both in the projection and in newValue, so a change to 281.5 has to be made
 * in both places.
 */
const pickWithNewValue: ChangedPick = {
  event: game,
  pick: passer,
  projectionStatus: { status: "value-changed", projection: aProjection({ value: 281.5 }), newValue: 281.5 },
};
/**
 * A suspended line keeps the projection of the pick itself, since there is no new value to compare
 * with.
 */
const suspendedPick: ComparedPick = {
  pick: catcher,
  projectionStatus: { status: "suspended", projection: catcher.projection },
};

function LineupSheets() {
  const changed = { picksWithChangedProjections: [pickWithNewValue] };
  // The same pick is listed under its event and among the removed players. Both objects have
  // different keys from changed, so spreading the two together for the last combination loses
  // nothing.
  const unavailable = {
    invalidPicksByEvent: [{ event: game, invalidPicks: [suspendedPick] }],
    playersRemoved: [catcher],
  };
  return (
    <Box gap="s12">
      <Button label="Lines changed" onPress={() => showLineupUpdateModal(changed)} />
      <Button label="Players unavailable" onPress={() => showLineupUpdateModal(unavailable)} />
      <Button label="Both" onPress={() => showLineupUpdateModal({ ...changed, ...unavailable })} />
      <Button label="Changes accepted" onPress={() => showInfoLineupUpdateModal(changed)} />
    </Box>
  );
}

/** The slip's questions. The setting needs a signed-in user. */
export default function SlipSheetsSection() {
  return (
    <UserSessionLoader>
      <GameProviders>
        <Box paddingHorizontal="s16">
          <Example name="Two picks that clash or go together">
            <ComboSheets />
          </Example>
          <Example name="Picks that have changed">
            <LineupSheets />
          </Example>
          <Example name="Always make an Edge Combo">
            <EdgeComboSwitch displayMode="preferences" />
          </Example>
        </Box>
      </GameProviders>
    </UserSessionLoader>
  );
}
