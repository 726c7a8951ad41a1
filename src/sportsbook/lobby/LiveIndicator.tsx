import { View } from "react-native";
import { designSystem } from "../../design/tokens/designSystem";
import { Pulsing } from "./Pulsing";

type Props = { color?: string; size?: number };

/** A dot that pulses: something is being played. */
export function LiveIndicator({ color = designSystem.colors.red, size = 16 }: Props) {
  const disc = (diameter: number) => ({
    position: "absolute" as const,
    width: diameter,
    height: diameter,
    borderRadius: diameter / 2,
    backgroundColor: color,
  });
  return (
    <View style={{ width: size, height: size, alignItems: "center", justifyContent: "center" }}>
      <Pulsing style={disc(size)} />
      <View style={disc(0.375 * size)} />
    </View>
  );
}
