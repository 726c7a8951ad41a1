import { StyleSheet } from "react-native";
import { InfoOutlineTwoToneIcon } from "../../../design/icons/infoIcons";
import { PadlockIcon } from "../../../design/icons/PadlockIcon";
import { AnimatedNumber } from "../../../design/primitives/AnimatedNumber";
import { Box, Row } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { Touchable } from "../../../design/primitives/Touchable";
import { LineSeparator } from "../../../design/screen/LineSeparator";
import { useTranslation } from "../../../foundation/texts/texts";
import { productFlag } from "../../../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../../../session/state/jurisdictionStore";
import { checkIfDiscountedProjection, getColorByProjType } from "../../../sports/fantasy/projectionTypes";
import type { Projection } from "../../events/events";
import { isOpen } from "../../projections/playerProps";
import type { PlayerProjection } from "../../slip/pickLabels";
import { getLineValue } from "../../slip/projectionChanges";
import { PickButtonsSection } from "../PickButtonsSection";
import { SingleProjectionIcon } from "../ProjectionBadges";
import type { PickButtonProps } from "../pickHandlers";

type ProjectionProps = { projection: Projection };

/** The line with the icon of its type. If discounted, the regular line stands before it, struck through. */
function ProjectionValue({ projection }: ProjectionProps) {
  const { type, value, nonRegularPercentage } = projection;
  const isDiscounted = checkIfDiscountedProjection(type);
  const isIncreased = (nonRegularPercentage ?? 0) > 0;
  return (
    <Row alignItems="center" columnGap="s4" flexWrap="wrap" flexShrink={1}>
      <SingleProjectionIcon selectedProjection={projection} marginRight="s0" />
      <AnimatedNumber
        variant="titleMedium"
        alignText="flex-start"
        value={isDiscounted ? value : getLineValue(projection)}
        decimals={1}
        color={!isOpen(projection) ? "gray4" : isDiscounted ? "gray3" : getColorByProjType(type)}
        textDecorationLine={isDiscounted ? "line-through" : undefined}
        aria-hidden={isDiscounted}
      />
      {isDiscounted ? (
        <Text variant="titleMedium" color={getColorByProjType(type, isIncreased)}>
          {getLineValue(projection)?.toLocaleString("en-US")}
        </Text>
      ) : null}
    </Row>
  );
}

/** The separator lies in the gap before the value. Where the value wraps, there is no gap, and the row clips the separator. */
const CurrentValue = ({ value }: { value: number }) => (
  <Row alignItems="center">
    <LineSeparator vertical style={styles.separator} />
    <Text variant="titleMedium" color="red">
      {value}
    </Text>
  </Row>
);

const Suspended = () => (
  <Row alignItems="center" columnGap="s8">
    <Text variant="bodyMedium" color="gray4">
      Suspended
    </Text>
    <PadlockIcon />
  </Row>
);

type Props = ProjectionProps &
  Pick<PlayerProjection, "player"> &
  Pick<PickButtonProps, "selection" | "onSelection" | "onRemove"> & {
    disabled: boolean;
    /** Explains the league's scoring. Its button is beside fantasy points, until the row shows their current value. */
    showScoring: () => void;
  };

export function ProjectionRow({ player, projection, disabled, showScoring, ...selectionProps }: Props) {
  const { t } = useTranslation("pickem_leagues");
  const isCurrentValueEnabled = useJurisdictionStore(productFlag("enable_inplay_current_value"));
  const { key, type, label, currentValue, allowedOptions } = projection;
  // A value of 0 isn't shown.
  const shownValue = isCurrentValueEnabled && currentValue ? currentValue : undefined;
  return (
    <Row
      alignItems="center"
      justifyContent="space-between"
      columnGap="s12"
      paddingVertical="s12"
      testID={`projectionRow-${key}-${type}`}
    >
      <Box flex={1}>
        <Row alignItems="center" columnGap="s16" flexWrap="wrap" overflow="hidden">
          <ProjectionValue projection={projection} />
          {shownValue === undefined ? null : <CurrentValue value={shownValue} />}
        </Row>
        <Row alignItems="center" columnGap="s4">
          <Text variant="bodySmall" color="gray2" numberOfLines={2} flexShrink={1}>
            {label}
          </Text>
          {shownValue === undefined && key === "FANTASY_POINTS" ? (
            <Touchable role="button" aria-label={t("fantasy_scoring_system")} hitSlop={12} onPress={showScoring}>
              <InfoOutlineTwoToneIcon />
            </Touchable>
          ) : null}
        </Row>
      </Box>
      {isOpen(projection) ? (
        <PickButtonsSection
          {...selectionProps}
          playerProjection={{ player, projection }}
          insideModal
          allowedOutcomes={allowedOptions}
          disabled={disabled}
          style={styles.buttons}
          testID={`${key}-${type}`}
        />
      ) : (
        <Suspended />
      )}
    </Row>
  );
}

const styles = StyleSheet.create({
  separator: { position: "absolute", left: -8, height: 12 },
  buttons: { width: 210, maxWidth: "55%", justifyContent: "flex-end" },
});
