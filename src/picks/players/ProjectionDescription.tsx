import { AnimatedNumber } from "../../design/primitives/AnimatedNumber";
import { Box, Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { useTranslation } from "../../foundation/texts/texts";
import { checkIfDiscountedProjection, getColorByProjType } from "../../sports/fantasy/projectionTypes";
import type { Projection } from "../events/events";
import { getLineValue } from "../slip/projectionChanges";
import { GroupProjectionsIcons, SingleProjectionIcon } from "./ProjectionBadges";

type Lines = { selectedProjection?: Projection; projections?: readonly Projection[] };

/** The selected projection's badge, or the badges of all projections. */
export const ProjectionIcons = ({ selectedProjection, projections }: Lines) =>
  selectedProjection ? (
    <SingleProjectionIcon selectedProjection={selectedProjection} />
  ) : (
    <GroupProjectionsIcons projections={projections} />
  );

type Props = Lines & {
  /** The current state of the selected projection, if it has changed. */
  newProjection?: Projection;
  isVoided?: boolean;
};

function findValues(selected: Projection, changed: Projection | undefined) {
  const { type } = selected;
  const shown = (line: Projection) => getLineValue({ ...line, type });
  const [oldValue, mainValue] = changed
    ? [shown(selected), shown(changed)]
    : [checkIfDiscountedProjection(type) ? selected.value : undefined, shown(selected)];
  const isIncreased = [changed, selected].some((line) => (line?.nonRegularPercentage ?? 0) > 0);
  return { oldValue, mainValue, color: getColorByProjType(type, isIncreased) };
}

/** A projection's line, with the previous or regular value struck through. Without a selection, the number of lines. */
export function ProjectionDescription({ selectedProjection, projections, newProjection, isVoided }: Props) {
  const { t } = useTranslation("betslip_pickem");
  const text = { variant: "bodyMedium", lineHeight: 20 } as const;
  if (!selectedProjection) {
    return (
      <Text {...text} numberOfLines={1}>
        {t("projection", { count: projections?.length ?? 0 })}
      </Text>
    );
  }
  const { oldValue, mainValue, color } = findValues(selectedProjection, newProjection);
  const { label } = selectedProjection;
  if (isVoided) {
    return (
      <Text {...text} color="gray4">
        {[oldValue, mainValue, label].filter((part) => part !== undefined && part !== null).join(" ")}
      </Text>
    );
  }
  return (
    <Row flexWrap="wrap" columnGap="s4">
      {oldValue === undefined || oldValue === null ? null : (
        <Text {...text} aria-hidden color="gray3" textDecorationLine="line-through">
          {oldValue}
        </Text>
      )}
      <AnimatedNumber {...text} value={mainValue ?? 0} decimals={1} alignText="flex-start" color={color} />
      <Box flexShrink={1}>
        <Text {...text} color={color} numberOfLines={2}>
          {label}
        </Text>
      </Box>
    </Row>
  );
}
