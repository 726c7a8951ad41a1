import { SvgXml } from "react-native-svg";

type Props = { drawing: string; width: number; height: number };

/** Renders a drawing from its SVG source. Invalid source renders nothing. */
export const VectorPicture = ({ drawing, width, height }: Props) => (
  <SvgXml xml={drawing} width={width} height={height} />
);
