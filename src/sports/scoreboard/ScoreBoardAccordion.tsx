import { memo, type ReactNode } from "react";
import { LayoutAnimation, type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { Accordion } from "../../design/disclosure/Accordion";
import type { FloatingModalConfig } from "../../design/overlays/useFloatingModal";
import { Box, type BoxProps, Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { common } from "../../design/tokens/common";
import { type ColorName, designSystem } from "../../design/tokens/designSystem";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { GameTrackerButton, OneTimeTooltipGameTracker } from "../gameTracker/GameTrackerButton";
import { MergedLogos } from "../logos/MergedLogos";
import { ScoreBoardGrid, type ScoreBoardGridProps } from "./ScoreBoardGrid";

type Props = Omit<ScoreBoardGridProps, "variant" | "backgroundColor"> & {
  backgroundColor?: ColorName;
  borderRadius?: BoxProps["borderRadius"];
  /** A text, which may have coloured parts. */
  eventTitle: ReactNode;
  isLive?: boolean;
  isEventFinished?: boolean;
  awayTeamColor?: string;
  homeTeamColor?: string;
  /** The teams' second colours, for the shields that replace missing logos: away, home. */
  teamFallbackTextColors?: [string, string];
  shouldShowFallbackLogo?: boolean;
  /** Opens the card initially whatever the event's status is, with an animation. */
  animateExplicitInitialExpansion?: boolean;
  accordionStyle?: StyleProp<ViewStyle>;
  gameTrackerConfig?: FloatingModalConfig;
  /** Shows a tooltip for the tracker once. `screenName` is the storage key that marks it as seen. */
  showGameTrackerTooltip?: boolean;
  screenName?: string;
};

const { easeInEaseOut } = LayoutAnimation.Types;
const { opacity, scaleXY } = LayoutAnimation.Properties;

const expandAnimation = {
  duration: 300,
  create: { type: easeInEaseOut, property: opacity, duration: 200, delay: 200 },
  delete: { type: easeInEaseOut, property: opacity, duration: 200 },
  update: { type: easeInEaseOut, property: scaleXY, duration: 300, delay: 50 },
};

/** Returns the new state unchanged, because `Accordion` sets what `onToggle` returns. */
function reportToggle(isExpanded: boolean) {
  KivoAnalytics.trackProductEvent(isExpanded ? AnalyticsEvent.SCOREBOARD_EXPAND : AnalyticsEvent.SCOREBOARD_COLLAPSE);
  return isExpanded;
}

type ShieldsProps = Pick<Props, "awayTeamIcon" | "homeTeamIcon" | "awayTeamColor" | "homeTeamColor"> & {
  backgroundColor: ColorName;
  awaySecondColor?: string;
  homeSecondColor?: string;
  shouldShowFallbackLogo: boolean;
};

/**
 * A separate component, so that a new score doesn't rerender it. The second colours are two props, because `memo` would take a new array
 * for a change.
 */
const TeamShields = memo(function TeamShields(props: ShieldsProps) {
  const { awaySecondColor, homeSecondColor } = props;
  return (
    <Box style={styles.logos}>
      <MergedLogos
        logos={[
          { icon: props.awayTeamIcon, color: props.awayTeamColor },
          { icon: props.homeTeamIcon, color: props.homeTeamColor },
        ]}
        borderColor={designSystem.colors[props.backgroundColor]}
        renderMode="shield"
        overlap={6}
        logoSizes={[16, 16]}
        backdropSizes={[28, 24]}
        imageShape="square"
        borderRadius={8}
        teamFallbackTextColors={awaySecondColor && homeSecondColor ? [awaySecondColor, homeSecondColor] : undefined}
        shouldShowFallbackLogo={props.shouldShowFallbackLogo}
      />
    </Box>
  );
});

type TrackerProps = { config: FloatingModalConfig; hasTooltip: boolean; screenName: string };

const Tracker = memo(function Tracker({ config, hasTooltip, screenName }: TrackerProps) {
  if (!hasTooltip) return <GameTrackerButton config={config} />;
  return (
    <OneTimeTooltipGameTracker
      gameTrackerConfig={config}
      screenName={screenName}
      direction="top"
      tooltipContentPosition={{ right: -14, bottom: 32 }}
    />
  );
});

/** An event's card: teams, title and tracker, with the table of scores below. */
export function ScoreBoardAccordion({
  backgroundColor = "gray6",
  borderRadius = "r10",
  eventTitle,
  isLive = false,
  isEventFinished = false,
  awayTeamColor,
  homeTeamColor,
  teamFallbackTextColors,
  shouldShowFallbackLogo = false,
  animateExplicitInitialExpansion = false,
  accordionStyle = styles.card,
  gameTrackerConfig,
  showGameTrackerTooltip = false,
  screenName = "",
  ...grid
}: Props) {
  const hasBreakdown = !!grid.breakdown?.length;
  const hasTracker = !!gameTrackerConfig && (isLive || isEventFinished);
  return (
    <Box paddingVertical="s10" backgroundColor={backgroundColor} borderRadius={borderRadius} width="100%">
      <Accordion
        aria-label={`${grid.awayTeamShortCode ?? ""} @ ${grid.homeTeamShortCode ?? ""}`}
        enabled={hasBreakdown}
        initialExpanded={isLive || isEventFinished || animateExplicitInitialExpansion}
        animateExplicitExpansion={animateExplicitInitialExpansion}
        customLayoutAnimation={expandAnimation}
        onToggle={reportToggle}
        // Otherwise a press would fade the whole header behind the tooltip.
        headerActiveOpacity={isLive && gameTrackerConfig && showGameTrackerTooltip ? 1 : undefined}
        accordionStyle={accordionStyle}
        headerStyle={styles.header}
        contentStyle={styles.content}
        header={
          <Row alignItems="center">
            <TeamShields
              awayTeamIcon={grid.awayTeamIcon}
              homeTeamIcon={grid.homeTeamIcon}
              awayTeamColor={awayTeamColor}
              homeTeamColor={homeTeamColor}
              backgroundColor={backgroundColor}
              awaySecondColor={teamFallbackTextColors?.[0]}
              homeSecondColor={teamFallbackTextColors?.[1]}
              shouldShowFallbackLogo={shouldShowFallbackLogo}
            />
            <Text
              variant="bodySmall"
              color={isLive ? "gray1" : "gray2"}
              marginLeft="s12"
              flexShrink={1}
              testID="betCardEventDetails"
            >
              {eventTitle}
            </Text>
            {hasTracker ? (
              <Box style={common.marginLeftAuto} marginRight={hasBreakdown ? "s12" : "s0"}>
                <Tracker config={gameTrackerConfig} hasTooltip={showGameTrackerTooltip} screenName={screenName} />
              </Box>
            ) : null}
          </Row>
        }
        content={<ScoreBoardGrid {...grid} backgroundColor={backgroundColor} variant="small" />}
      />
    </Box>
  );
}

const styles = StyleSheet.create({
  card: { backgroundColor: designSystem.colors.gray6 },
  header: { paddingHorizontal: 12, paddingVertical: 0 },
  content: { paddingTop: 12, paddingBottom: 0, ...common.zIndexNegative1 },
  logos: { marginLeft: -2 },
});
