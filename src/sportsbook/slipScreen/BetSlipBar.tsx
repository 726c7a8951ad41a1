import { useNavigation } from "@react-navigation/native";
import { useDeferredValue, useEffect } from "react";
import { Box } from "../../design/primitives/Box";
import { LoadingSpinner } from "../../design/primitives/LoadingSpinner";
import { Text } from "../../design/primitives/Text";
import { GASbkEvents } from "../../foundation/analytics/GASbkEvents";
import { toLocaleCurrency } from "../../foundation/money/money";
import { useTranslation } from "../../foundation/texts/texts";
import { prefetchScreens } from "../../frame/navigation/prefetchScreens";
import { SlipBar } from "../../frame/SlipBar";
import { useSbkBetSlipStore } from "../betslip/betSlipStore";
import { adjustedPayout } from "../betslip/calculations";
import { usePricedSlip, useSelectionCount } from "../betslip/hooks";
import type { PricedBet, PricedSlip } from "../betslip/pricedSlipTypes";
import { betSlipRoute } from "./betSlipRoute";

/** The bar shows the payout for this stake, in dollars. */
const SAMPLE_STAKE = 10;

/** The open bet with the highest odds. */
const findBestBet = ({ bets }: PricedSlip) =>
  Object.values(bets).reduce<PricedBet | undefined>(
    (best, bet) => (bet.isOpen && bet.odds > (best?.odds ?? 1) ? bet : best),
    undefined,
  );

function LeftLabel() {
  const { t } = useTranslation("betslip_sbk");
  const isFetching = useSbkBetSlipStore(({ isSgpFetching }) => isSgpFetching);
  const betType = usePricedSlip((pricedSlip) => findBestBet(pricedSlip)?.betType);
  const odds = usePricedSlip((pricedSlip) => findBestBet(pricedSlip)?.odds ?? 0);
  const hasMaxOddsError = usePricedSlip(({ combo }) => combo.hasMaxOddsError);
  if (isFetching)
    return (
      <Box flex={1} alignItems="flex-start">
        <LoadingSpinner size={24} displayLogo={false} />
      </Box>
    );
  const summary =
    betType &&
    t("betslip_bar_summary", {
      stake: toLocaleCurrency(SAMPLE_STAKE),
      type: betType.toLowerCase(),
      payout: toLocaleCurrency(adjustedPayout(odds, { stake: SAMPLE_STAKE })),
    });
  return (
    <Box flex={1}>
      {hasMaxOddsError ? (
        <Text variant="bodySmall" color="warning" numberOfLines={1}>
          {t("max_multiplier_limit_reached")}
        </Text>
      ) : null}
      <Text
        variant="bodySmall"
        numberOfLines={hasMaxOddsError ? 1 : 2}
        color={hasMaxOddsError ? "gray4" : "gray2"}
        textDecorationLine={hasMaxOddsError ? "line-through" : "none"}
        testID="betSlipBarSummary"
      >
        {summary}
      </Text>
    </Box>
  );
}

/** The bar below the lobby's screens that summarizes the bet slip and opens it. */
export default function BetSlipBar() {
  const navigation = useNavigation();
  // The bar moves the whole page when it appears or disappears, so the pressed odds button is rendered first.
  const count = useDeferredValue(useSelectionCount());
  const isEmpty = count === 0;
  useEffect(() => {
    if (!isEmpty) prefetchScreens([betSlipRoute.screen]);
  }, [isEmpty]);
  if (isEmpty) return null;
  const open = () => {
    GASbkEvents.clickViewBets(count);
    navigation.navigate("BetSlipModal");
  };
  return (
    <SlipBar label="View Bets" count={count} analyticsTag="view_bets" onOpen={open} testID="viewBets">
      <LeftLabel />
    </SlipBar>
  );
}
