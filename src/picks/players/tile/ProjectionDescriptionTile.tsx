import { SmallChevronRightIcon } from "../../../design/icons/chevronIcons";
import { AnimatedNumber } from "../../../design/primitives/AnimatedNumber";
import { Box, Row } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { Touchable } from "../../../design/primitives/Touchable";
import { common } from "../../../design/tokens/common";
import { designSystem } from "../../../design/tokens/designSystem";
import { ProjectionType } from "../../../foundation/graphql/enumerations";
import { getColorByProjType } from "../../../sports/fantasy/projectionTypes";
import type { Projection } from "../../events/events";
import { getLineValue } from "../../slip/projectionChanges";

type Direction = "prev" | "next";
type OnToggle = (direction: Direction) => void;

type ArrowProps = { direction: Direction; isShown: boolean; onToggle: OnToggle };

function Arrow({ direction, isShown, onToggle }: ArrowProps) {
  const size = { width: 24, height: 24 };
  if (!isShown) return <Box {...size} />;
  return (
    <Touchable
      role="button"
      aria-label={direction === "next" ? "Next" : "Previous"}
      hitSlop={{ top: 10, bottom: 10, left: 8, right: 8 }}
      onPress={() => onToggle(direction)}
      style={[size, common.alignCenter, common.justifyCenter, direction === "prev" && common.rotate180]}
    >
      <SmallChevronRightIcon fill={designSystem.colors.gray1} />
    </Touchable>
  );
}

type Props = {
  selectedProjection: Projection;
  isSuspended: boolean;
  handleToggleProjection: OnToggle;
  hasNextProjection: boolean;
  hasPreviousProjection: boolean;
};

const valueStyle = { variant: "headlineSmall", fontWeight: "700" } as const;

/** A tile's projection, with arrows to the statistic's other values. */
export function ProjectionDescriptionTile({
  selectedProjection,
  isSuspended,
  handleToggleProjection,
  hasNextProjection,
  hasPreviousProjection,
}: Props) {
  const { type, value: regularValue, label, nonRegularPercentage } = selectedProjection;
  const isIncreased = (nonRegularPercentage ?? 0) > 0;
  return (
    <Box alignItems="center">
      {isSuspended ? (
        <Text {...valueStyle} color="gray2">
          --
        </Text>
      ) : (
        <Row alignItems="center" columnGap="s4">
          <Arrow direction="prev" isShown={hasPreviousProjection} onToggle={handleToggleProjection} />
          {type === ProjectionType.Special ? (
            <Text aria-hidden color="gray2" textDecorationLine="line-through">
              {regularValue}
            </Text>
          ) : null}
          <AnimatedNumber
            {...valueStyle}
            value={getLineValue(selectedProjection)}
            decimals={1}
            alignText="flex-start"
            color={getColorByProjType(type, isIncreased)}
          />
          <Arrow direction="next" isShown={hasNextProjection} onToggle={handleToggleProjection} />
        </Row>
      )}
      <Text variant="bodySmall" color="gray2" textAlign="center" numberOfLines={2}>
        {label}
      </Text>
    </Box>
  );
}
