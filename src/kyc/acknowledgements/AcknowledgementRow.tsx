import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Checkbox } from "../../design/inputs/Checkbox";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import { designSystem } from "../../design/tokens/designSystem";

type Props = {
  checkBoxValue: boolean;
  setCheckBoxValue: () => void;
  /** Names the box of a row that holds links, whose text doesn't take presses for the box. */
  boxLabel?: string;
  children: ReactNode;
};

/** Something that the user agrees to. */
export function AcknowledgementRow({ checkBoxValue, setCheckBoxValue, boxLabel, children }: Props) {
  const text = (
    <Text variant="bodyMedium" style={styles.text}>
      {children}
    </Text>
  );
  const box = { role: "checkbox", "aria-checked": checkBoxValue, onPress: setCheckBoxValue } as const;
  if (boxLabel) {
    return (
      <View style={styles.row}>
        <Touchable {...box} aria-label={boxLabel} style={styles.box}>
          <Checkbox value={checkBoxValue} />
        </Touchable>
        {text}
      </View>
    );
  }
  return (
    <Touchable {...box} style={styles.row}>
      <View style={styles.box}>
        <Checkbox value={checkBoxValue} />
      </View>
      {text}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    borderBottomWidth: 1,
    borderBottomColor: designSystem.colors.gray5,
  },
  // The gap beside the box belongs to it, so that a finger finds it.
  box: { paddingRight: 15, paddingVertical: 16 },
  text: { flex: 1, paddingVertical: 16 },
});
