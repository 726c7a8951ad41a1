import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { BackspaceIcon } from "../icons/BackspaceIcon";
import { Text } from "../primitives/Text";
import { common } from "../tokens/common";
import { Key } from "./pad/Key";
import { keyGrid } from "./pad/keyGrid";

export type KeyPadProps = {
  onNumberPress: (digit: number) => void;
  onDecimalPress: (sign: string) => void;
  onBackspacePress: () => void;
  showDecimal?: boolean;
  /** Leaves out the room above the digits. */
  reducedHeight?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** The keys of a number pad: 1 to 9, point, 0 and backspace. */
export function KeyPad({
  onNumberPress,
  onDecimalPress,
  onBackspacePress,
  showDecimal = true,
  reducedHeight = false,
  style,
}: KeyPadProps) {
  const sign = (text: string | number) => (
    <Text
      fontSize={28}
      fontWeight="600"
      lineHeight={33.41}
      paddingTop={reducedHeight ? "s0" : "s8"}
      style={styles.sign}
    >
      {text}
    </Text>
  );
  const digitKey = (digit: number) => (
    <Key key={digit} label={String(digit)} onPress={() => onNumberPress(digit)}>
      {sign(digit)}
    </Key>
  );
  return (
    <View style={[keyGrid, style]}>
      {[1, 2, 3, 4, 5, 6, 7, 8, 9].map(digitKey)}
      {showDecimal ? (
        <Key label="." onPress={() => onDecimalPress(".")}>
          {sign(".")}
        </Key>
      ) : (
        <View style={styles.empty} />
      )}
      {digitKey(0)}
      <Key label="Backspace" testID="backspace" onPress={onBackspacePress}>
        <BackspaceIcon />
      </Key>
    </View>
  );
}

const styles = StyleSheet.create({
  empty: { ...common.thirdWidth, ...common.grow },
  sign: { paddingBottom: 13 },
});
