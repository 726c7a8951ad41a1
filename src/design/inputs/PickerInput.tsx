import { StyleSheet, View } from "react-native";
import { ChevronDownIcon } from "../icons/chevronIcons";
import { Touchable } from "../primitives/Touchable";
import { common } from "../tokens/common";
import { TextInput } from "./TextInput";

type Props = {
  label: string;
  /** The picked item's label. */
  value: string;
  setShowPicker: (isShown: boolean) => void;
  testID?: string;
};

/** Looks like a text field and opens a picker. */
export function PickerInput({ label, value, setShowPicker, testID }: Props) {
  const open = () => setShowPicker(true);
  return (
    <Touchable activeOpacity={1} accessible={false} focusable={false} testID={testID} onPress={open}>
      <View style={common.pointerEventsNone}>
        <TextInput
          accessible
          editable={false}
          keyboardAppearance="dark"
          label={label}
          value={value}
          // Tests expect "state" here, whatever the picker is for.
          testID={`stateSelected-${value}`}
          // In browsers, keyboards can focus the field, although it can't be edited, and press Enter on it.
          onSubmitEditing={open}
          rightIcon={<ChevronDownIcon style={styles.chevron} />}
        />
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({ chevron: { position: "absolute", top: 20, right: 12 } });
