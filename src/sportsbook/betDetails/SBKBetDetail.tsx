import { useNavigation } from "@react-navigation/native";
import { ScrollView, StyleSheet, useWindowDimensions } from "react-native";
import { CloseIcon } from "../../design/icons/CloseIcon";
import { ShareIcon } from "../../design/icons/shareIcons";
import { VoidedMark } from "../../design/icons/voidedIcons";
import { Banner } from "../../design/primitives/Banner";
import { Box, Row } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { LinearGradient } from "../../design/primitives/LinearGradient";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import { keyboardScrollProps } from "../../design/screen/keyboardScrollProps";
import { LineSeparator } from "../../design/screen/LineSeparator";
import { RefreshControl } from "../../design/screen/RefreshControl";
import { SCREEN_NAV_BAR_HEIGHT } from "../../design/screen/ScreenNavBar";
import { common } from "../../design/tokens/common";
import { designSystem, withOpacity } from "../../design/tokens/designSystem";
import { showScrollIndicator } from "../../device/platform/platform";
import { formatMoment } from "../../foundation/formatting/formatting";
import { useTranslation } from "../../foundation/texts/texts";
import { useLaunchIntercomMessenger } from "../../frame/supportMessenger";
import { formatEventTeams } from "../../sports/scoreboard/getEventTitle";
import { ProgressDots, ShareButton } from "../betCards/BetCard";
import { type DotStatus, getProgressDots } from "../betCards/progressDots";
import type { PlacedBet } from "../betslip/placedBets";
import { BetDetailSummary } from "./BetDetailSummary";
import { BetCashout } from "./cashout/BetCashout";
import { EventGrouping } from "./EventGrouping";

type ScreenHeaderProps = { title?: string; dots?: readonly DotStatus[]; onSharePress?: () => void };

/** A button that closes the screen, the bet's title with its legs' results, and a share button. */
export function ScreenHeader({ title, dots = [], onSharePress }: ScreenHeaderProps) {
  const { t } = useTranslation("common");
  const { goBack } = useNavigation();
  return (
    <Row height={SCREEN_NAV_BAR_HEIGHT} alignItems="center" gap="s8" paddingHorizontal="s16" style={common.narrow}>
      <Touchable role="button" aria-label={t("close")} hitSlop={20} onPress={goBack}>
        <CloseIcon />
      </Touchable>
      <Box flex={1} alignItems="center" gap="s4">
        {title ? (
          <Text role="heading" variant="titleLarge" numberOfLines={1} testID="betCardScreenTitle">
            {title}
          </Text>
        ) : null}
        {dots.length ? <ProgressDots dots={dots} /> : null}
      </Box>
      <Box width={24}>
        {onSharePress ? (
          <ShareButton onPress={onSharePress}>
            <ShareIcon width={24} height={24} color={designSystem.colors.gray1} />
          </ShareButton>
        ) : null}
      </Box>
    </Row>
  );
}

const glowColors = [0.15, 0].map((opacity) => withOpacity(designSystem.colors.purple1, opacity));

/** Returns a title like "DEN @ LAL Single" or "3 Leg Combo". */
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

/** Details that support may ask for. */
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

const BOTTOM_SPACE = 64;
/** Added for the tray with the cash-out button, which covers the lower edge of the screen. */
const CASHOUT_TRAY_SPACE = 112;

type Props = { bet: PlacedBet; isRefreshing: boolean; onRefresh: () => void };

export function SBKBetDetail({ bet, isRefreshing, onRefresh }: Props) {
  const { t } = useTranslation("bets");
  const navigation = useNavigation();
  const title = useBetTitle(bet);
  const { width } = useWindowDimensions();
  const { launchIntercomMessenger } = useLaunchIntercomMessenger();
  const isVoided = bet.result === "CANCELLED" || bet.result === "PUSHED";
  return (
    <>
      <LinearGradient colors={glowColors} end={{ x: 0, y: 1 }} width={width} height={200} style={styles.glow} />
      <ScreenHeader
        title={title}
        dots={getProgressDots(bet)}
        onSharePress={() => navigation.navigate("BetShareScreen", { betId: bet.id, bet })}
      />
      <ScrollView
        {...keyboardScrollProps}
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
        <Box height={bet.can_be_cashed_out ? BOTTOM_SPACE + CASHOUT_TRAY_SPACE : BOTTOM_SPACE} />
      </ScrollView>
      <BetCashout betId={bet.id} canCashout={bet.can_be_cashed_out} title={title ?? ""} />
    </>
  );
}

const styles = StyleSheet.create({
  glow: { position: "absolute", top: 0, pointerEvents: "none" },
  content: { gap: 32, paddingTop: 24, paddingHorizontal: 16 },
});
