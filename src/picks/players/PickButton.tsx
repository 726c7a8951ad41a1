import { Button, type ButtonProps } from "../../design/primitives/Button";
import { useDeliberatePress } from "../../design/primitives/presses";
import type { PlayerProjection } from "../slip/pickLabels";

/**
 * Returns the props of a button that changes the slip, in a list that can change under the finger. A press does what the user saw when the
 * finger came down.
 */
export const usePickPress = ({ player, projection }: PlayerProjection, onPress: () => void) =>
  useDeliberatePress({
    // Without the value: if only that changes, the press counts.
    contentKey: [player.firstName, player.lastName, projection.label, projection.type].join(),
    readContent: () => onPress,
    handlePress: (pressShown) => pressShown(),
  });

type Props = Omit<ButtonProps, "onPress"> & { playerProjection: PlayerProjection; onPress: () => void };

export const PickButton = ({ playerProjection, onPress, ...button }: Props) => (
  <Button {...button} {...usePickPress(playerProjection, onPress)} />
);
