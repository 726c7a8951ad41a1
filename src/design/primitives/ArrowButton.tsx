import { StyleSheet } from "react-native";
import { ChevronRightIcon } from "../icons/chevronIcons";
import { designSystem } from "../tokens/designSystem";
import { Touchable } from "./Touchable";

type Props = { direction: "left" | "right"; onPress: () => void };

/** Lies over the left or right edge of a carousel, and points there. */
export function ArrowButton({ direction, onPress }: Props) {
  const isLeft = direction === "left";
  return (
    <Touchable
      role="button"
      aria-label={isLeft ? "Previous" : "Next"}
      onPress={onPress}
      style={[styles.button, isLeft ? styles.left : styles.right]}
    >
      <ChevronRightIcon color={designSystem.colors.white} style={isLeft && styles.turned} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: {
    position: "absolute",
    zIndex: 1,
    padding: 8,
    borderRadius: 20,
    backgroundColor: designSystem.colors.gray8,
  },
  left: { left: 10 },
  right: { right: 10 },
  turned: { transform: [{ rotate: "-180deg" }] },
});
