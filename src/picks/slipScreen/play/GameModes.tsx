import { useFocusEffect } from "@react-navigation/native";
import { useCallback, useEffect, useState } from "react";
import { InfoOutlineIcon } from "../../../design/icons/InfoOutlineIcon";
import { Box, Row } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { Touchable } from "../../../design/primitives/Touchable";
import { useAlerts } from "../../../design/sheets/useAlerts";
import { useTranslation } from "../../../foundation/texts/texts";
import type { EntryRule } from "../../../frame/globalState";
import { useBetslipStore } from "../../slip/betslipStore";
import { getBetslipTitle } from "../../slip/gameModes";
import { useBetslipActions } from "../../slip/useBetslipActions";
import { useActiveGameMode, useBetslipData, useEntryAmount } from "../../slip/useBetslipData";
import { useEntryRules } from "../../slip/useEntryRules";
import { GameCardComponent } from "./GameCardComponent";
import { GameplayCard } from "./GameplayCard";
import { useGameModeActions } from "./useGameModeActions";
import { useGameModeState } from "./useGameModeState";
import { useIsAmountJudged } from "./useIsAmountJudged";

function Explanation() {
  const { t } = useTranslation("betslip_pickem");
  const { showInfoSheet } = useAlerts();
  const explain = () =>
    showInfoSheet({
      title: t("entry_types"),
      description: t("entry_types_description"),
      buttonLabel: t("common:dismiss"),
    });
  return (
    <Touchable role="button" aria-label={t("common:more_info")} hitSlop={16} onPress={explain}>
      <InfoOutlineIcon width={20} height={20} />
    </Touchable>
  );
}

/** Each time that the cards come to the front, as soon as the lineup has been judged. */
function useDefaultGameMode() {
  const { setDefaultGameMode } = useGameModeActions();
  const validating = useBetslipStore((state) => state.validating);
  const [isDue, setIsDue] = useState(false);
  useFocusEffect(useCallback(() => setIsDue(true), []));
  useEffect(() => {
    if (!isDue || validating) return;
    setIsDue(false);
    setDefaultGameMode();
  }, [isDue, validating, setDefaultGameMode]);
}

/** An amount doesn't stay on a game mode that has ceased to take the lineup, if another one does. */
function useFollowLineup(rules: readonly EntryRule[], switchGameMode: (gameMode: EntryRule["gameMode"]) => void) {
  const active = useActiveGameMode();
  const { isValid, disabled } = useGameModeState(active);
  const validating = useBetslipStore((state) => state.validating);
  const { isGameModeValid } = useBetslipActions();
  useEffect(() => {
    if (!active || isValid || validating) return;
    const next = rules.find(({ gameMode }) => isGameModeValid(gameMode));
    if (next) switchGameMode(next.gameMode);
    else if (disabled) useBetslipStore.getState().actions.clearGameMode(active);
  }, [active, isValid, disabled, validating, rules, isGameModeValid, switchGameMode]);
}

function Card({
  rule,
  switchGameMode,
}: {
  rule: EntryRule;
  switchGameMode: (gameMode: EntryRule["gameMode"]) => void;
}) {
  const data = useBetslipData();
  const { toWin, p2pGuaranteedPrize } =
    useBetslipStore(({ validationData }) => validationData.PERFECT).betValidation ?? {};
  return (
    <GameplayCard gameMode={rule.gameMode} gameType={rule.gameType} switchGameMode={switchGameMode}>
      <GameCardComponent
        rule={rule}
        betslipLength={data.betslip.length}
        amount={useEntryAmount(rule.gameMode)}
        isAmountJudged={useIsAmountJudged(rule.gameMode)}
        perfectRegularMultiplier={data.perfectRegularMultiplier}
        perfectBoostedMultiplier={data.perfectBoostedMultiplier}
        perfectToWin={toWin ?? 0}
        guaranteedContestPrize={p2pGuaranteedPrize}
        dynamicMultipliers={data.dynamicMultipliers.DYNAMIC}
        dynamicBoostedMultiplier={data.dynamicBoostedMultiplier}
      />
    </GameplayCard>
  );
}

/** The ways to play the lineup, one of which has the amount. */
export function GameModes() {
  const { t } = useTranslation("betslip_pickem");
  const { sortedEntryRules, dynamicModeDisabled, perfectModeDisabled } = useBetslipData();
  const { gameTypes } = useEntryRules();
  const { switchGameMode } = useGameModeActions();
  useDefaultGameMode();
  useFollowLineup(sortedEntryRules, switchGameMode);
  return (
    <>
      <Row alignItems="center" gap="s8">
        <Text role="heading" variant="headlineSmall">
          {t("entry_types")}
        </Text>
        {gameTypes.includes("HOUSE") ? <Explanation /> : null}
      </Row>
      <Text variant="bodySmall" color="gray2" marginBottom="s12">
        {getBetslipTitle(dynamicModeDisabled, perfectModeDisabled, gameTypes)}
      </Text>
      <Box role="radiogroup" aria-label={t("entry_types")} gap="s12">
        {sortedEntryRules.map((rule) => (
          <Card key={rule.gameMode} rule={rule} switchGameMode={switchGameMode} />
        ))}
      </Box>
    </>
  );
}
