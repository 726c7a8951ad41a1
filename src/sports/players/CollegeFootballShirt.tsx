import { memo, useMemo } from "react";
import { VectorPicture } from "../../design/primitives/VectorPicture";
import { fadeDrawing } from "./drawing/fadeDrawing";
import { getCollegeFootballSvg } from "./shirts/getCollegeFootballSvg";
import type { ShirtColors } from "./shirts/shirtColors";

export const footballDefaultValues = { width: 71, height: 70, blur: 8, maskR: 40, maskCY: 12, maskCX: 35 };

type Props = ShirtColors & Partial<typeof footballDefaultValues>;

/** A jersey that fades out at the edge of a circle. */
export const CollegeFootballShirt = memo(function CollegeFootballShirt({
  teamColor,
  secondaryColor,
  ...measures
}: Props) {
  const { width, height, blur, maskR, maskCX, maskCY } = { ...footballDefaultValues, ...measures };
  const drawing = useMemo(() => {
    const shirt = getCollegeFootballSvg({ teamColor, secondaryColor, width, height });
    return fadeDrawing(shirt, { width, height }, { x: maskCX, y: maskCY, radius: maskR, blur });
  }, [teamColor, secondaryColor, width, height, blur, maskR, maskCX, maskCY]);
  return <VectorPicture drawing={drawing} width={width} height={height} />;
});
