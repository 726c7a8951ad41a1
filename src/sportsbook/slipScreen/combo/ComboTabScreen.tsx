import { type ComponentRef, useRef } from "react";
import { ScrollView } from "react-native";
import { Box } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { keyboardScrollProps } from "../../../design/screen/keyboardScrollProps";
import { MaxWidthWrapper } from "../../../design/screen/MaxWidthWrapper";
import { useTranslation } from "../../../foundation/texts/texts";
import { useSbkBetSlipStore } from "../../betslip/betSlipStore";
import { useSelectionCount } from "../../betslip/hooks";
import { BetIds } from "../../betslip/vocabulary";
import { focusStake } from "../../slipCards/stakeFocus";
import { useBetInRoute } from "../useBetInRoute";
import { ComboCard } from "./ComboCard";

const EmptyBets = ({ title, message }: { title: string; message: string }) => (
  <Box flex={1} alignItems="center" justifyContent="center" padding="s16" gap="s8">
    <Text variant="titleLarge" testID="emptyBetsTitle">
      {title}
    </Text>
    <Text variant="bodyMedium" color="gray2" textAlign="center" testID="emptyBetsMessage">
      {message}
    </Text>
  </Box>
);

/** The space above the card, in points. */
const PADDING = 18;

/** All selections as one bet. It needs at least two. */
export function ComboTabScreen() {
  const { t } = useTranslation("betslip_sbk");
  const scrollView = useRef<ComponentRef<typeof ScrollView>>(null);
  // In points.
  const stakeBottom = useRef(0);
  const visibleHeight = useRef(0);
  /** Keeps the stake and its error visible while the user types, even if the pad leaves little room. */
  const scrollToStake = () => {
    const { editBetId, showKeyboard } = useSbkBetSlipStore.getState();
    const hiddenHeight = stakeBottom.current - visibleHeight.current;
    if (showKeyboard && editBetId === BetIds.COMBO && hiddenHeight > 0)
      scrollView.current?.scrollTo({ y: hiddenHeight, animated: false });
  };
  useBetInRoute((betId) => {
    scrollView.current?.scrollTo({ y: 0, animated: false });
    focusStake(betId);
  });
  if (useSelectionCount() < 2)
    return (
      <EmptyBets
        title={t("no_combos_or_scripts_available")}
        message={t("no_combos_or_scripts_available_description")}
      />
    );
  return (
    <ScrollView
      ref={scrollView}
      {...keyboardScrollProps}
      onLayout={({ nativeEvent }) => {
        visibleHeight.current = nativeEvent.layout.height;
        scrollToStake();
      }}
      keyboardShouldPersistTaps="handled"
    >
      <MaxWidthWrapper isNarrow>
        <Box paddingHorizontal="s16" style={{ paddingVertical: PADDING }}>
          <ComboCard
            onBetLayout={({ nativeEvent }) => {
              stakeBottom.current = PADDING + nativeEvent.layout.height;
              scrollToStake();
            }}
          />
        </Box>
      </MaxWidthWrapper>
    </ScrollView>
  );
}
