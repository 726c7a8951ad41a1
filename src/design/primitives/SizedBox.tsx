import { View } from "react-native";

type Props = { value?: number; width?: number; height?: number; debug?: boolean };

const debugStyle = { backgroundColor: "rgba(125, 255, 125, 0.5)", borderWidth: 1, borderColor: "cyan" };

/** An empty space of fixed size. One measure stands in for the other. */
export const SizedBox = ({ value, width, height, debug = false }: Props) => (
  <View style={[{ width: value || width || height, height: value || height || width }, debug && debugStyle]} />
);
