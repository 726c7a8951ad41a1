import { AnimatedNumber } from "../../design/primitives/AnimatedNumber";
import { Box, Row } from "../../design/primitives/Box";
import { ScreenReaderText, Text } from "../../design/primitives/Text";
import { useTranslation } from "../../foundation/texts/texts";
import { checkIfDiscountedProjection, getColorByProjType } from "../../sports/fantasy/projectionTypes";
import type { Projection } from "../events/events";
import { getLineValue } from "../slip/projectionChanges";
import { GroupProjectionsIcons, SingleProjectionIcon } from "./ProjectionBadges";

type ProjectionProps = { selectedProjection?: Projection; projections?: readonly Projection[] };

/** The selected projection's badge, or the badges of all projections. */
export const ProjectionIcons = ({ selectedProjection, projections }: ProjectionProps) =>
  selectedProjection ? (
    <SingleProjectionIcon selectedProjection={selectedProjection} />
  ) : (
    <GroupProjectionsIcons projections={projections} />
  );

type Props = ProjectionProps & {
  /** The current state of the selected projection, if it has changed. */
  newProjection?: Projection;
  isVoided?: boolean;
};

/** Returns the value to show, and the one to strike through: the value before a change, or the regular one. */
function getValues(selected: Projection, changed: Projection | undefined) {
  const { type, value: regularValue } = selected;
  const selectedValue = getLineValue(selected);
  // The user has picked the old type, so the new value is the one for that type, too.
  if (changed) return { oldValue: selectedValue, mainValue: getLineValue({ ...changed, type }) };
  return { oldValue: checkIfDiscountedProjection(type) ? regularValue : undefined, mainValue: selectedValue };
}

/** A projection's value and label. Without a selected projection, the number of projections. */
export function ProjectionDescription({ selectedProjection, projections, newProjection, isVoided }: Props) {
  const { t } = useTranslation("betslip_pickem");
  const textProps = { variant: "bodyMedium", lineHeight: 20 } as const;
  if (!selectedProjection) {
    return (
      <Text {...textProps} numberOfLines={1}>
        {t("projection", { count: projections?.length ?? 0 })}
      </Text>
    );
  }
  const { type, label } = selectedProjection;
  const { oldValue, mainValue } = getValues(selectedProjection, newProjection);
  const isLineRaised = [newProjection, selectedProjection].some(
    (projection) => (projection?.nonRegularPercentage ?? 0) > 0,
  );
  const color = getColorByProjType(type, isLineRaised);
  if (isVoided) {
    return (
      <Text {...textProps} color="gray4">
        {[oldValue, mainValue, label].filter((part) => part !== undefined && part !== null).join(" ")}
      </Text>
    );
  }
  const change =
    newProjection && oldValue && mainValue
      ? t("common:changed_value", { previous: oldValue, current: mainValue })
      : undefined;
  return (
    <Row flexWrap="wrap" columnGap="s4">
      {change ? <ScreenReaderText>{change}</ScreenReaderText> : null}
      {oldValue === undefined || oldValue === null ? null : (
        <Text {...textProps} aria-hidden color="gray3" textDecorationLine="line-through">
          {oldValue}
        </Text>
      )}
      <AnimatedNumber
        {...textProps}
        aria-hidden={!!change}
        value={mainValue}
        decimals={1}
        alignText="flex-start"
        color={color}
      />
      <Box flexShrink={1}>
        <Text {...textProps} color={color} numberOfLines={2}>
          {label}
        </Text>
      </Box>
    </Row>
  );
}
