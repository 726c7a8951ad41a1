import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Checkbox } from "../../design/inputs/Checkbox";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import { designSystem } from "../../design/tokens/designSystem";

type Props = {
  checkBoxValue: boolean;
  setCheckBoxValue: () => void;
  /** The checkbox's label for a row with links, where pressing the text doesn't toggle the checkbox. */
  boxLabel?: string;
  children: ReactNode;
};

/** A statement with a checkbox that the user agrees to. */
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
  // The gap beside the checkbox also takes presses, to make it easier to hit.
  box: { paddingRight: 15, paddingVertical: 16 },
  text: { flex: 1, paddingVertical: 16 },
});
