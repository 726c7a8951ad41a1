/** The elements of vector drawings. What a drawing needs besides these is added here and in the browser's body. */
export {
  Circle,
  ClipPath,
  Defs,
  FeColorMatrix,
  Filter,
  G,
  Image,
  LinearGradient,
  Mask,
  Path,
  RadialGradient,
  Rect,
  Stop,
  Svg,
  Text,
} from "react-native-svg";
