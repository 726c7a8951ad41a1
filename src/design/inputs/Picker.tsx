import { Picker as NativePicker } from "@react-native-picker/picker";
import { useEffect, useRef, useState } from "react";
import { Animated, Keyboard, StyleSheet, View } from "react-native";
import { isAndroid, isIos, nativeDriverValue } from "../../device/platform/platform";
import { ANIMATION_SPRING_CONFIG } from "../../foundation/config/appConstants";
import { useTranslation } from "../../foundation/texts/texts";
import { Text } from "../primitives/Text";
import { Touchable } from "../primitives/Touchable";
import { designSystem } from "../tokens/designSystem";
import { pickerStyle, toolbarStyle, useItemColor } from "./picker/look";
import { openList } from "./picker/openList";

const { gray2, gray8 } = designSystem.colors;

export type PickerItem = { label: string; value: string };

type Props = {
  /** Says to screen readers what is picked. */
  label: string;
  items: readonly PickerItem[];
  pickedValue: string;
  /** Called with every value that the user turns to. */
  handleValueChange: (value: string) => void;
  /** The owner takes the picker away. */
  closePicker: () => void;
  /** Called with the value that the user settles for. */
  onValueSelected?: (value: string) => void;
};

/** A panel that slides up at the bottom of a screen with the platform's own picker. */
export function Picker({ label, items, pickedValue, handleValueChange, closePicker, onValueSelected }: Props) {
  const { t } = useTranslation("common");
  const picker = useRef<NativePicker<string>>(null);
  const itemColor = useItemColor();
  const [offset] = useState(() => new Animated.Value(250));

  useEffect(() => {
    if (isIos) return Keyboard.dismiss();
    const returnFocus = openList(picker.current);
    // Android's closes with the choice: on the field, the key that confirms it would open the list again.
    return isAndroid ? undefined : returnFocus;
  }, []);

  useEffect(() => {
    const slide = Animated.spring(offset, {
      ...ANIMATION_SPRING_CONFIG,
      toValue: 0,
      useNativeDriver: nativeDriverValue,
    });
    slide.start();
    return () => slide.stop();
  }, [offset]);

  const confirm = (value = pickedValue) => {
    onValueSelected?.(value);
    closePicker();
  };
  const turnTo = (value: string) => {
    if (!value) return;
    handleValueChange(value);
    if (isAndroid) confirm(value);
  };
  return (
    <Animated.View style={[styles.panel, { transform: [{ translateY: offset }] }]}>
      {isAndroid ? null : (
        <View style={styles.toolbar}>
          <Touchable role="button" onPress={() => confirm()}>
            <Text fontWeight="bold">{t("done")}</Text>
          </Touchable>
        </View>
      )}
      <NativePicker
        ref={picker}
        aria-label={label}
        selectedValue={pickedValue}
        onValueChange={turnTo}
        dropdownIconColor={gray2}
        style={pickerStyle}
      >
        {items.map(({ label, value }) => (
          <NativePicker.Item key={value} label={label} value={value} color={itemColor} />
        ))}
      </NativePicker>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  panel: { width: "100%", backgroundColor: gray8 },
  toolbar: { flexDirection: "row", justifyContent: "flex-end", padding: 12, ...toolbarStyle },
});
