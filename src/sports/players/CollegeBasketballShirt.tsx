import { memo, useMemo } from "react";
import { VectorPicture } from "../../design/primitives/VectorPicture";
import { fadeDrawing } from "./drawing/fadeDrawing";
import { getCollegeBasketballSvg } from "./shirts/getCollegeBasketballSvg";
import type { ShirtColors } from "./shirts/shirtColors";

const basketballDefaultValues = {
  width: 47,
  height: 70,
  blur: 8,
  maskWidth: 48,
  maskHeight: 60,
  maskX: 0,
  maskY: -10,
};

type Props = ShirtColors & Partial<typeof basketballDefaultValues>;

/** A jersey that fades out at the edge of an oval. */
export const CollegeBasketballShirt = memo(function CollegeBasketballShirt({
  teamColor,
  secondaryColor,
  ...measures
}: Props) {
  const { width, height, blur, maskWidth, maskHeight, maskX, maskY } = { ...basketballDefaultValues, ...measures };
  const drawing = useMemo(() => {
    const shirt = getCollegeBasketballSvg({ teamColor, secondaryColor, width, height });
    const middle = { x: maskX + maskWidth / 2, y: maskY + maskHeight / 2 };
    return fadeDrawing(shirt, { width, height }, { ...middle, radius: maskWidth / 2, blur }, maskHeight / maskWidth);
  }, [teamColor, secondaryColor, width, height, blur, maskWidth, maskHeight, maskX, maskY]);
  return <VectorPicture drawing={drawing} width={width} height={height} />;
});
