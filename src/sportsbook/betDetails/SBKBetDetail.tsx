import { useNavigation } from "@react-navigation/native";
import { ScrollView, StyleSheet, useWindowDimensions } from "react-native";
import { VoidedMark } from "../../design/icons/VoidedMark";
import { Banner } from "../../design/primitives/Banner";
import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { LinearGradient } from "../../design/primitives/LinearGradient";
import { keysScroll } from "../../design/screen/keysScroll";
import { LineSeparator } from "../../design/screen/LineSeparator";
import { RefreshControl } from "../../design/screen/RefreshControl";
import { common } from "../../design/tokens/common";
import { designSystem, withOpacity } from "../../design/tokens/designSystem";
import { showScrollIndicator } from "../../device/platform/platform";
import { useTranslation } from "../../foundation/texts/texts";
import { useLaunchIntercomMessenger } from "../../frame/supportMessenger";
import { getProgressDots } from "../../sports/scoreboard/progressDots";
import type { PlacedBet } from "../betslip/placedBets";
import { BetDetailSummary } from "./BetDetailSummary";
import { BetFooter } from "./BetFooter";
import { BetCashout } from "./cashout/BetCashout";
import { EventGrouping } from "./EventGrouping";
import { ScreenHeader } from "./ScreenHeader";
import { useBetTitle } from "./useBetTitle";

const glow = [0.15, 0].map((opacity) => withOpacity(designSystem.colors.purple1, opacity));

type Props = { bet: PlacedBet; isRefreshing: boolean; onRefresh: () => void };

/** A placed bet with all that is known of it. */
export function SBKBetDetail({ bet, isRefreshing, onRefresh }: Props) {
  const { t } = useTranslation("bets");
  const navigation = useNavigation();
  const title = useBetTitle(bet);
  const { width } = useWindowDimensions();
  const { launchIntercomMessenger } = useLaunchIntercomMessenger();
  const isVoided = bet.result === "CANCELLED" || bet.result === "PUSHED";
  return (
    <>
      <LinearGradient colors={glow} end={{ x: 0, y: 1 }} width={width} height={200} style={styles.glow} />
      <ScreenHeader
        title={title}
        dots={getProgressDots(bet)}
        onSharePress={() => navigation.navigate("BetShareScreen", { betId: bet.id, bet })}
      />
      <ScrollView
        {...keysScroll}
        contentContainerStyle={[styles.content, common.narrow]}
        showsVerticalScrollIndicator={showScrollIndicator}
        refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={onRefresh} />}
      >
        <BetDetailSummary bet={bet} />
        {isVoided ? (
          <Banner
            leftIcon={<VoidedMark width={20} height={20} fill="#EDEFF3" />}
            message={t("bet_voided_warning")}
            backgroundColor="gray6"
          />
        ) : null}
        <EventGrouping bet={bet} />
        <LineSeparator />
        <BetFooter bet={bet} />
        <Button label={t("common:contact_us")} onPress={launchIntercomMessenger} />
        <Box height={64 + (bet.can_be_cashed_out ? 112 : 0)} />
      </ScrollView>
      <BetCashout betId={bet.id} canCashout={bet.can_be_cashed_out} title={title ?? ""} />
    </>
  );
}

const styles = StyleSheet.create({
  glow: { position: "absolute", top: 0, pointerEvents: "none" },
  content: { gap: 32, paddingTop: 24, paddingHorizontal: 16 },
});
