import { useMemo } from "react";
import { Picture } from "./Picture";

type Props = { drawing: string; width: number; height: number };

/** As a picture of its own the drawing shares no ids with the page, and the browser reads equal ones once. */
export function VectorPicture({ drawing, width, height }: Props) {
  const source = useMemo(() => `data:image/svg+xml,${encodeURIComponent(drawing)}`, [drawing]);
  return <Picture source={source} width={width} height={height} />;
}
