import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { BackspaceIcon } from "../icons/BackspaceIcon";
import { Text } from "../primitives/Text";
import { useIsLowWindow } from "../screen/useIsLowWindow";
import { Key } from "./pad/Key";
import { cells, keyGrid } from "./pad/keyGrid";

export type KeyPadProps = {
  onNumberPress: (digit: number) => void;
  onDecimalPress: (sign: string) => void;
  onBackspacePress: () => void;
  showDecimal?: boolean;
  /** Leaves out the room above the digits. */
  reducedHeight?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** The keys of a number pad: 1 to 9, point, 0 and backspace. In a low window they take two rows instead of four. */
export function KeyPad({
  onNumberPress,
  onDecimalPress,
  onBackspacePress,
  showDecimal = true,
  reducedHeight = false,
  style,
}: KeyPadProps) {
  const isLow = useIsLowWindow();
  const cell = isLow ? cells.sixth : cells.third;
  const sign = (text: string | number) => (
    <Text
      fontSize={28}
      fontWeight="600"
      lineHeight={33.41}
      paddingTop={reducedHeight || isLow ? "s0" : "s8"}
      style={isLow ? styles.lowSign : styles.sign}
    >
      {text}
    </Text>
  );
  const digitKey = (digit: number) => (
    <Key key={digit} cell={cell} label={String(digit)} onPress={() => onNumberPress(digit)}>
      {sign(digit)}
    </Key>
  );
  return (
    <View style={[keyGrid, style]}>
      {[1, 2, 3, 4, 5, 6, 7, 8, 9].map(digitKey)}
      {showDecimal ? (
        <Key cell={cell} label="." onPress={() => onDecimalPress(".")}>
          {sign(".")}
        </Key>
      ) : (
        <View style={cell} />
      )}
      {digitKey(0)}
      <Key cell={cell} label="Backspace" testID="backspace" onPress={onBackspacePress}>
        <BackspaceIcon />
      </Key>
    </View>
  );
}

const styles = StyleSheet.create({
  sign: { paddingBottom: 13 },
  lowSign: { paddingVertical: 4 },
});
