import { SvgXml } from "react-native-svg";

type Props = { drawing: string; width: number; height: number };

/** A vector drawing from its text. What can't be read shows nothing. */
export const VectorPicture = ({ drawing, width, height }: Props) => (
  <SvgXml xml={drawing} width={width} height={height} />
);
