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
  if (boxLabel) {
    return (
      <View style={styles.row}>
        <Checkbox aria-label={boxLabel} value={checkBoxValue} setValue={setCheckBoxValue} />
        {text}
      </View>
    );
  }
  return (
    <Touchable role="checkbox" aria-checked={checkBoxValue} style={styles.row} onPress={setCheckBoxValue}>
      <Checkbox value={checkBoxValue} />
      {text}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 15,
    paddingVertical: 16,
    borderBottomWidth: 1,
    borderBottomColor: designSystem.colors.gray5,
  },
  text: { flex: 1 },
});
