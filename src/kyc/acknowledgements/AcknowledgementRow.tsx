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
  checkboxLabel?: string;
  children: ReactNode;
};

export function AcknowledgementRow({ checkBoxValue, setCheckBoxValue, checkboxLabel, children }: Props) {
  const text = (
    <Text variant="bodyMedium" style={styles.text}>
      {children}
    </Text>
  );
  const checkboxProps = { role: "checkbox", "aria-checked": checkBoxValue, onPress: setCheckBoxValue } as const;
  if (checkboxLabel) {
    return (
      <View style={styles.row}>
        <Touchable {...checkboxProps} aria-label={checkboxLabel} style={styles.box}>
          <Checkbox value={checkBoxValue} />
        </Touchable>
        {text}
      </View>
    );
  }
  return (
    <Touchable {...checkboxProps} style={styles.row}>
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
