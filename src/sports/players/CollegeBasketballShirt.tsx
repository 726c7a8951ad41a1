import { memo, useMemo } from "react";
import { VectorPicture } from "../../design/primitives/VectorPicture";
import { fadeDrawing, SECONDARY_COLOR, type ShirtColors, TEAM_COLOR } from "./drawings";

type Shirt = ShirtColors & { width?: number; height?: number };

/**
 * Neck, right strap, right armhole and side, then the same back on the left. Continues below the edge of the drawing.
 */
const BODY = "M13.6 1C17 4.2 30 4.2 33.4 1L37.6 2.4C36 13 38.6 22.6 47 25.6V80H0V25.6C8.4 22.6 11 13 9.4 2.4Z";
const NECKLINE = "M14.4 1.6C15.4 8.2 18.6 12 23.5 12S31.6 8.2 32.6 1.6";
const ARMHOLE = "M36.6 2.2C35.2 13.4 38 23 47 26.4";
/** A black label with two white lines, at the hem. */
const LABEL =
  '<rect x="33" y="65.2" width="8.4" height="4.4" rx=".6" fill="#000"/><path d="M34.2 66.6H40.2M34.2 68.2H38" stroke="#fff" stroke-width=".6"/>';
const FOLDS =
  "M0 80V25.6C4 24.2 6.6 21.4 8.1 17.8 6.4 34 5.4 58 7.6 80ZM47 80V25.6C43 24.2 40.4 21.4 38.9 17.8 40.6 34 41.6 58 39.4 80ZM14 80C17 66 15.4 50 12.4 38 19.6 50 20.6 66 18.6 80Z";

/** A band along an edge: white, the second colour, and a stripe in the team's colour. */
const trim = (edge: string, { team, secondary }: { team: string; secondary: string }) =>
  `<path d="${edge}" stroke="#fff" stroke-width="3.8"/><path d="${edge}" stroke="${secondary}" stroke-width="3.4"/><path d="${edge}" stroke="${team}" stroke-width=".9"/>`;

const onLeft = (drawing: string) => `<g transform="matrix(-1 0 0 1 47 0)">${drawing}</g>`;

/** Returns a college basketball jersey as SVG. */
export function getCollegeBasketballSvg({ teamColor, secondaryColor, width, height }: Shirt) {
  const team = teamColor || TEAM_COLOR;
  const secondary = secondaryColor || SECONDARY_COLOR;
  const armhole = `<path d="${ARMHOLE}" stroke="#000" stroke-opacity=".2" stroke-width="6.4"/>${trim(ARMHOLE, { team, secondary })}`;
  const armholeOutlines = `<path d="M37.6 2.4C36 13 38.6 22.6 47 25.6" stroke-width=".5"/><path d="M34.8 1.6C33.2 14 36.4 25 47 28.6" stroke-width=".3"/>`;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width || 47}" height="${height || 70}" viewBox="0 0 47 70" fill="none">
<defs><clipPath id="body"><path d="${BODY}"/></clipPath></defs>
<g clip-path="url(#body)">
<path d="${BODY}" fill="${team}"/><path d="${FOLDS}" fill="#000" fill-opacity=".2"/>
<path d="M14 0H33C32 5.6 15 5.6 14 0Z" fill="${secondary}"/>
<path d="M13.4 0H33.6C33 9 29 13.8 23.5 13.8S14 9 13.4 0Z" fill="#000" fill-opacity=".2"/><path d="M15.4 3.4C19 5 28 5 31.6 3.4 30.6 8.6 27.6 11 23.5 11S16.4 8.6 15.4 3.4Z" fill="#000" fill-opacity=".25"/><path d="M17 4C20 5.4 27 5.4 30 4 28.6 6.6 18.4 6.6 17 4Z" fill="#000" fill-opacity=".2"/>
${trim(NECKLINE, { team, secondary })}
${armhole}${onLeft(armhole)}
<path d="M0 70H47V80H0Z" fill="#000" fill-opacity=".25"/>
<g stroke="#000">${armholeOutlines}${onLeft(armholeOutlines)}<path d="M4.6 29C3.6 46 3.8 64 4.6 80M42.4 29C43.4 46 43.2 64 42.4 80" stroke-width=".4"/><path d="M0 68.6H47" stroke-width=".3" stroke-dasharray="1 .7"/></g>
${LABEL}
<g stroke="#000"><path d="M12.5 1.6C13.4 9.6 17.4 13.9 23.5 13.9S33.6 9.6 34.5 1.6" stroke-width=".4"/><path d="M16.3 2.4C17.2 7.4 19.6 10.1 23.5 10.1S29.8 7.4 30.7 2.4" stroke-width=".3"/></g>
</g></svg>`;
}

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
    const stretch = maskHeight / maskWidth; // makes the circle an oval
    return fadeDrawing(shirt, { width, height }, { ...middle, radius: maskWidth / 2, blur }, stretch);
  }, [teamColor, secondaryColor, width, height, blur, maskWidth, maskHeight, maskX, maskY]);
  return <VectorPicture drawing={drawing} width={width} height={height} />;
});
