import { type ColorValue, StyleSheet, View, type ViewStyle } from "react-native";
import { Box, type BoxProps } from "../../design/primitives/Box";
import { Text, type TextProps } from "../../design/primitives/Text";
import { designSystem } from "../../design/tokens/designSystem";
import { useEventStatus, useEventWinningSide, useFootballPossession, useTeamScore } from "../../sports/live/selectors";
import { Logo } from "../../sports/logos/Logo";
import { ScoreboardSports } from "../../sports/scoreboard/scoreboard";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { useWinnerOdds } from "../markets/marketSelectors";
import { Odds } from "../markets/OddsText";

export type Side = "away" | "home";
type WinningSide = ReturnType<typeof useEventWinningSide>;

export const sides: Side[] = ["away", "home"];

/** False for both sides after a draw, and while the game isn't over. */
const isLosingSide = (side: Side, winningSide: WinningSide) =>
  (winningSide === "home" || winningSide === "away") && winningSide !== side;

export const getTextColor = (side: Side, winningSide: WinningSide) =>
  isLosingSide(side, winningSide) ? "white" : "gray1";
export const getTextOpacity = (side: Side, winningSide: WinningSide) => (isLosingSide(side, winningSide) ? 0.6 : 1);

type ScoreProps = Omit<TextProps, "children" | "color" | "opacity"> & { event: SbkEvent; side: Side };

/** One team's score. It is paler if the other team has won. */
export function TeamScore({ event, side, ...textProps }: ScoreProps) {
  const winningSide = useEventWinningSide(event);
  return (
    <Text {...textProps} color={getTextColor(side, winningSide)} opacity={getTextOpacity(side, winningSide)}>
      {useTeamScore(event, side)}
    </Text>
  );
}

export const WinnerOdds = ({ event, side }: { event: SbkEvent; side: Side }) => (
  <Odds odds={useWinnerOdds(event, side)} variant="bodySmall" color="gray2" />
);

type PossessionProps = { event: SbkEvent; side: Side; color?: ColorValue; style?: ViewStyle };

/** Marks the football team that has the ball. */
export function Possession({ event, side, color = designSystem.colors.gray4, style }: PossessionProps) {
  const isLive = (useEventStatus(event.id) ?? event.status) === "LIVE";
  const hasBall = useFootballPossession(event) === side.toUpperCase();
  if (!isLive || !hasBall || event.sport.name !== ScoreboardSports.AMERICAN_FOOTBALL) return null;
  return <View testID={`possession-${side}`} style={[styles.ball, { backgroundColor: color }, style]} />;
}

const styles = StyleSheet.create({
  ball: {
    width: 12,
    height: 12,
    borderTopLeftRadius: 2,
    borderTopRightRadius: 8,
    borderBottomRightRadius: 2,
    borderBottomLeftRadius: 8,
  },
});

type Teams = Pick<SbkEvent, "home_team" | "away_team">;

const { gray3, gray8 } = designSystem.colors;
const fallbackColors = { homePrimary: gray3, homeSecondary: gray8, awayPrimary: gray3, awaySecondary: gray8 };

type TeamColors = Record<keyof typeof fallbackColors, string> & {
  /** Whether to show shields instead of both logos. */
  shouldShowFallbackLogo: boolean;
};

/** Returns both colours of both teams. If one of the four is missing, all are grey. */
export function getTeamColors(event: Teams | null | undefined): TeamColors {
  const { home_team: home, away_team: away } = event ?? {};
  if (!home?.primary_color || !home.secondary_color || !away?.primary_color || !away.secondary_color)
    return { ...fallbackColors, shouldShowFallbackLogo: true };
  return {
    homePrimary: home.primary_color.toLowerCase(),
    homeSecondary: home.secondary_color.toLowerCase(),
    awayPrimary: away.primary_color.toLowerCase(),
    awaySecondary: away.secondary_color.toLowerCase(),
    shouldShowFallbackLogo: !home.logo_url || !away.logo_url,
  };
}

type LogoProps = BoxProps & {
  primaryColor: string;
  secondaryColor: string;
  /** Whether to show a shield in these colours instead of the logo. */
  shouldShowFallbackLogo: boolean;
  logoUrl: string;
  size?: number;
};

const LogoBox = ({
  primaryColor,
  secondaryColor,
  shouldShowFallbackLogo,
  logoUrl,
  size = 24,
  ...boxProps
}: LogoProps) => (
  <Box width={size} height={size} marginLeft="s12" justifyContent="center" {...boxProps}>
    <Logo
      renderMode="shield"
      icon={logoUrl}
      logoSize={size}
      shouldShowFallbackLogo={shouldShowFallbackLogo}
      primaryColor={primaryColor}
      secondaryColor={secondaryColor}
    />
  </Box>
);

type TeamLogoProps = Partial<LogoProps> & { event: SbkEvent; side: Side };

export function TeamLogo({ event, side, ...props }: TeamLogoProps) {
  const colors = getTeamColors(event);
  return (
    <LogoBox
      primaryColor={colors[`${side}Primary`]}
      secondaryColor={colors[`${side}Secondary`]}
      shouldShowFallbackLogo={colors.shouldShowFallbackLogo}
      logoUrl={event[`${side}_team`].logo_url}
      {...props}
    />
  );
}
