import { useNavigation } from "@react-navigation/native";
import { ScrollView, StyleSheet, useWindowDimensions } from "react-native";
import { VoidedMark } from "../../design/icons/voidedIcons";
import { Banner } from "../../design/primitives/Banner";
import { Box, Row } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { LinearGradient } from "../../design/primitives/LinearGradient";
import { Text } from "../../design/primitives/Text";
import { keysScroll } from "../../design/screen/keysScroll";
import { LineSeparator } from "../../design/screen/LineSeparator";
import { RefreshControl } from "../../design/screen/RefreshControl";
import { common } from "../../design/tokens/common";
import { designSystem, withOpacity } from "../../design/tokens/designSystem";
import { showScrollIndicator } from "../../device/platform/platform";
import { formatMoment } from "../../foundation/formatting/moments";
import { useTranslation } from "../../foundation/texts/texts";
import { useLaunchIntercomMessenger } from "../../frame/supportMessenger";
import { formatEventTeams } from "../../sports/scoreboard/getEventTitle";
import { getProgressDots } from "../../sports/scoreboard/progressDots";
import type { PlacedBet } from "../betslip/placedBets";
import { BetDetailSummary } from "./BetDetailSummary";
import { BetCashout } from "./cashout/BetCashout";
import { EventGrouping } from "./EventGrouping";
import { ScreenHeader } from "./ScreenHeader";

const glow = [0.15, 0].map((opacity) => withOpacity(designSystem.colors.purple1, opacity));

/** "DEN @ LAL Single", "3 Leg Combo". */
export function useBetTitle({ bet_type, events: [event], selection_count: count }: PlacedBet) {
  const { t } = useTranslation("bets");
  const titles: Partial<Record<string, string>> = {
    SINGLE: event && `${formatEventTeams(event)} ${t("single")}`,
    SCRIPT: t("script_bet_name", { count }),
    COMBO: t("combo_bet_name", { count }),
  };
  return titles[bet_type];
}

const formatDate = (time: number | undefined) => (time ? formatMoment(new Date(time)) : "--");

/** What support may ask about a bet. */
function BetFooter({ bet }: { bet: PlacedBet }) {
  const { t } = useTranslation("bets");
  const rows = [
    { label: t("bet_id"), value: bet.id, testID: "bet-id" },
    { label: t("location"), value: bet.location },
    { label: t("placed"), value: formatDate(bet.created_at) },
    { label: t("settled"), value: formatDate(bet.settled_at) },
    { label: t("result"), value: bet.result === "PENDING" ? "--" : t(`bet_status:${bet.result}`) },
  ];
  return (
    <Box gap="s8">
      {rows.map(({ label, value, testID }) => (
        <Row key={label} justifyContent="space-between" gap="s16">
          <Text variant="bodySmall" color="gray3" textTransform="capitalize">{`${label}:`}</Text>
          <Text variant="bodySmall" color="gray3" flexShrink={1} testID={testID}>
            {value}
          </Text>
        </Row>
      ))}
    </Box>
  );
}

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
