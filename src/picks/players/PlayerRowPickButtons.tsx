import type { ReactElement } from "react";
import { Box, Row } from "../../design/primitives/Box";
import { Button, type ButtonProps } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { type ColorName, designSystem } from "../../design/tokens/designSystem";
import { PICK_TYPE_LABEL_SIMPLE } from "../../foundation/config/appConstants";
import type { Outcome } from "../../foundation/graphql/enumerations";
import { getPickButtonLabel } from "../slip/pickLabels";
import { usePickPress } from "./PickButton";
import type { PickButtonProps } from "./pickHandlers";
import { PickArrowIcon } from "./pickIcons";

const { colors } = designSystem;

type RoundButtonProps = Pick<ButtonProps, "onPress" | "active" | "testID" | "aria-label"> & {
  label: ReactElement;
  backgroundColor: ColorName;
  analyticsTag: string;
};

export const RoundButton = ({ backgroundColor, analyticsTag, testID, ...button }: RoundButtonProps) => (
  <Button
    {...button}
    shape="circle"
    analyticsTag={`${analyticsTag}-pickButton`}
    testID={`projectionButton-${analyticsTag}-${testID}`}
    hitSlop={8}
    style={{ width: 40, height: 40, borderRadius: 20, backgroundColor: colors[backgroundColor] }}
  />
);

type PickProjectionRoundButtonProps = Pick<ButtonProps, "testID" | "aria-label"> & {
  playerProjection: PickButtonProps["playerProjection"];
  onPress: () => void;
  outcome: Outcome;
  isSelected: boolean;
  backgroundColor?: ColorName;
};

const PickProjectionRoundButton = ({
  playerProjection,
  onPress,
  outcome,
  isSelected,
  backgroundColor = "gray6",
  ...button
}: PickProjectionRoundButtonProps) => (
  <RoundButton
    {...button}
    {...usePickPress(playerProjection, onPress)}
    label={<PickArrowIcon outcome={outcome} color={isSelected ? colors.gray8 : colors.white} />}
    active={isSelected}
    backgroundColor={isSelected ? "white" : backgroundColor}
    analyticsTag={outcome}
  />
);

type Props = PickButtonProps & { backgroundColor?: ColorName; showButtonsLabels?: boolean };

/** More and Less as round buttons with arrows, for a player's row. */
export const PlayerRowPickButtons = ({
  playerProjection,
  onSelection,
  onRemove,
  allowedOutcomes,
  selection,
  backgroundColor,
  showButtonsLabels,
  testID,
}: Props) => (
  <Row columnGap="s8">
    {allowedOutcomes?.map(({ outcome }) => (
      <Box key={outcome} alignItems="center" rowGap="s4">
        <PickProjectionRoundButton
          outcome={outcome}
          playerProjection={playerProjection}
          aria-label={getPickButtonLabel(outcome, playerProjection)}
          isSelected={selection === outcome}
          backgroundColor={backgroundColor}
          onPress={() => (selection === outcome ? onRemove() : onSelection(outcome))}
          testID={testID}
        />
        {showButtonsLabels ? (
          <Text aria-hidden variant="labelSmall" color="gray2">
            {PICK_TYPE_LABEL_SIMPLE[outcome]}
          </Text>
        ) : null}
      </Box>
    ))}
  </Row>
);
