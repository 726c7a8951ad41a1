import { useMemo } from "react";
import { Picture } from "./Picture";

type Props = { drawing: string; width: number; height: number };

/** As an image, the drawing's ids can't clash with the page's, and the browser parses equal drawings only once. */
export function VectorPicture({ drawing, width, height }: Props) {
  const source = useMemo(() => `data:image/svg+xml,${encodeURIComponent(drawing)}`, [drawing]);
  return <Picture source={source} width={width} height={height} />;
}
