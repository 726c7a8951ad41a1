/** The elements of vector drawings. If a drawing needs another one, add it here and in `svg.web.ts`. */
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
