import { SvgXml } from "react-native-svg";

type Props = {
  /** The SVG source. */
  drawing: string;
  width: number;
  height: number;
};

/** Renders an SVG from its source. Invalid source renders nothing. */
export const VectorPicture = ({ drawing, width, height }: Props) => (
  <SvgXml xml={drawing} width={width} height={height} />
);
