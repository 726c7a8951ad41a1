import { InfoOutlineIcon } from "../../../design/icons/infoIcons";
import { Box, Row } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { Touchable } from "../../../design/primitives/Touchable";
import { useAlerts } from "../../../design/sheets/useAlerts";
import { useTranslation } from "../../../foundation/texts/texts";
import { WinningProjection } from "../../amounts/WinningProjection";
import type { EntryRule } from "../../entryRules/entryRules";
import { getBetslipTitle } from "../../slip/gameModes";
import { useBetslipData, useEntryAmount } from "../../slip/useBetslipData";
import { useEntryRules } from "../../slip/useEntryRules";
import { useAutomaticGameMode, useGameModeActions, useGameModeState } from "../gameModeSelection";
import { GameplayCard } from "./GameplayCard";
import { getPayoutRows, type PayoutInputs } from "./payoutRows";

/** Explains Perfect and Dynamic play as they are played against the house, not in a group of users. */
function EntryTypesInfoButton() {
  const { t } = useTranslation("betslip_pickem");
  const { showInfoSheet } = useAlerts();
  const showInfo = () =>
    showInfoSheet({
      title: t("entry_types"),
      description: t("entry_types_description"),
      buttonLabel: t("common:dismiss"),
    });
  return (
    <Touchable
      role="button"
      aria-label={`${t("common:more_info")}: ${t("entry_types")}`}
      hitSlop={16}
      onPress={showInfo}
    >
      <InfoOutlineIcon width={20} height={20} />
    </Touchable>
  );
}

/** Lists the payouts of a game mode, if it accepts the lineup. */
export function GameCardComponent(inputs: PayoutInputs) {
  const { gameMode } = inputs.rule;
  const { isValid } = useGameModeState(gameMode);
  const rows = isValid ? getPayoutRows(inputs) : [];
  if (!rows.length) return null;
  return (
    <Box paddingLeft="s40" paddingBottom="s8">
      {rows.map((row) => (
        <WinningProjection key={row.description} displayMode="gameCard" {...row} />
      ))}
    </Box>
  );
}

function GameModeCard({ rule }: { rule: EntryRule }) {
  const data = useBetslipData();
  const { switchGameMode } = useGameModeActions();
  return (
    <GameplayCard gameMode={rule.gameMode} gameType={rule.gameType} switchGameMode={switchGameMode}>
      <GameCardComponent
        rule={rule}
        betslipLength={data.betslip.length}
        amount={useEntryAmount(rule.gameMode)}
        perfectRegularMultiplier={data.perfectRegularMultiplier}
        perfectBoostedMultiplier={data.perfectBoostedMultiplier}
        perfectToWin={data.perfectToWin}
        guaranteedContestPrize={data.guaranteedContestPrize}
        dynamicMultipliers={data.dynamicMultipliers.DYNAMIC}
        dynamicBoostedMultiplier={data.dynamicBoostedMultiplier}
      />
    </GameplayCard>
  );
}

export function GameModes() {
  const { t } = useTranslation("betslip_pickem");
  const { sortedEntryRules, dynamicModeDisabled, perfectModeDisabled } = useBetslipData();
  const { gameTypes } = useEntryRules();
  useAutomaticGameMode(sortedEntryRules);
  return (
    <>
      <Row alignItems="center" gap="s8">
        <Text role="heading" variant="headlineSmall">
          {t("entry_types")}
        </Text>
        {gameTypes.includes("HOUSE") ? <EntryTypesInfoButton /> : null}
      </Row>
      <Text variant="bodySmall" color="gray2" marginBottom="s12">
        {getBetslipTitle(dynamicModeDisabled, perfectModeDisabled, gameTypes)}
      </Text>
      <Box role="radiogroup" aria-label={t("entry_types")} gap="s12">
        {sortedEntryRules.map((rule) => (
          <GameModeCard key={rule.gameMode} rule={rule} />
        ))}
      </Box>
    </>
  );
}
