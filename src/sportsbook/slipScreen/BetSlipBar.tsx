import { useNavigation } from "@react-navigation/native";
import { useEffect } from "react";
import { StyleSheet } from "react-native";
import { useShallow } from "zustand/react/shallow";
import { Box, Row } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { LoadingSpinner } from "../../design/screen/LoadingSpinner";
import { MaxWidthWrapper } from "../../design/screen/MaxWidthWrapper";
import { designSystem } from "../../design/tokens/designSystem";
import { GASbkEvents } from "../../foundation/analytics/GASbkEvents";
import { toLocaleCurrency } from "../../foundation/money/toLocaleCurrency";
import { useTranslation } from "../../foundation/texts/texts";
import { fetchAhead } from "../../frame/navigation/fetchAhead";
import { useSbkBetSlipStore } from "../betslip/betSlipStore";
import { betslipRoutes } from "../betslip/betslipRoutes";
import { useSelectionCount } from "../betslip/hooks";
import { betSlipBarSummarySelector } from "../betslip/selectors";
import { useHasMaxOddsError } from "../slipCards/useComboBetCardAlert";

/** In dollars, to show what the odds mean. */
const SAMPLE_STAKE = 10;

function LeftLabel() {
  const { t } = useTranslation("betslip_sbk");
  const isFetching = useSbkBetSlipStore(({ isSgpFetching }) => isSgpFetching);
  const { betType, odds } = useSbkBetSlipStore(useShallow(betSlipBarSummarySelector));
  const hasMaxOddsError = useHasMaxOddsError();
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
      payout: toLocaleCurrency(SAMPLE_STAKE * odds),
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

function ViewBets({ count }: { count: number }) {
  const navigation = useNavigation();
  const open = () => {
    GASbkEvents.clickViewBets(count);
    navigation.navigate("BetSlipModal");
  };
  const label = (
    <Row alignItems="center" gap="s12">
      <Text variant="buttonLabel" color="gray8">
        View Bets
      </Text>
      <Box width={24} height={24} borderRadius="r12" backgroundColor="gray8">
        <Text textAlign="center" lineHeight={24} testID="selectionCount">
          {count}
        </Text>
      </Box>
    </Row>
  );
  return (
    <Button shape="pill" hierarchy="primary" label={label} analyticsTag="view_bets" testID="viewBets" onPress={open} />
  );
}

/** Sums the slip up while the user looks for bets, and leads to it. */
export default function BetSlipBar() {
  const count = useSelectionCount();
  const isEmpty = count === 0;
  useEffect(() => {
    if (!isEmpty) fetchAhead([betslipRoutes.BetSlipModal.screen]);
  }, [isEmpty]);
  if (isEmpty) return null;
  return (
    <Box backgroundColor="gray8" style={styles.bar}>
      <MaxWidthWrapper>
        <Row height={72} alignItems="center" gap="s24" paddingHorizontal="s16">
          <LeftLabel />
          <ViewBets count={count} />
        </Row>
      </MaxWidthWrapper>
    </Box>
  );
}

const styles = StyleSheet.create({
  bar: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: designSystem.colors.gray5 },
});
