import { memo, useMemo } from "react";
import { StyleSheet, View } from "react-native";
import { VectorPicture } from "../../design/primitives/VectorPicture";
import { designSystem } from "../../design/tokens/designSystem";
import { fadeDrawing, SECONDARY_COLOR, type ShirtColors, TEAM_COLOR } from "./drawings";

type Shirt = ShirtColors & { width?: number; height?: number };

/** The shirt's outline: collar, left shoulder, sleeve and side, hem, and back up on the right. */
export const collegeFootballBackgroundPath =
  "M25 1.6C20 4.6 13.6 5.6 9.6 8.4 4.6 12 1.6 20.4.8 29.4 3.6 32.6 8.2 34 12.6 33.6L14.6 27.4C15.4 42 14.8 58 13.6 72H58.4C57.2 58 56.6 42 57.4 27.4L59.4 33.6C63.8 34 68.4 32.6 71.2 29.4 70.4 20.4 67.4 12 62.4 8.4 58.4 5.6 52 4.6 47 1.6 42 .2 30 .2 25 1.6Z";

/** The parts are drawn for the right side, and mirrored for the left. */
const SLEEVE = "M62.4 3H72V26C67.6 26 64 25.4 60.6 23.8 60.8 18 61.4 12.6 62.4 8.4Z";
const PAD = "M60.6 21.6C64 23.4 67.6 24.2 72 23.9V34H59V31Z";
const SEAM = "M47.6 5.4C52.4 10 56.6 17 57.4 27.4";

const onLeft = (drawing: string) => `<g transform="matrix(-1 0 0 1 72 0)">${drawing}</g>`;

/** Returns a college football jersey as SVG. */
export function getCollegeFootballSvg({ teamColor, secondaryColor, width, height }: Shirt) {
  const team = teamColor || TEAM_COLOR;
  const secondary = secondaryColor || SECONDARY_COLOR;
  const sleeve = `<g clip-path="url(#sleeve)"><path d="${SLEEVE}" fill="${team}"/><path d="M59 13.6C64 16.4 68 17.4 73 17.2" stroke="${secondary}" stroke-width="4.2"/><path d="M59 17.6C64 20.3 68 21.3 73 21.1" stroke="#fff" stroke-width="1.7"/></g>`;
  const shoulder = `<path d="M47 1.6C52 4.6 58.4 5.6 62.4 8.4 65 10.4 67 13.6 68.6 17.6 62 11.6 53 9 46.6 6.4Z" fill="#000" fill-opacity=".2"/>`;
  const pad = `<g clip-path="url(#pad)"><path d="${PAD}" fill="${team}"/><path d="M57 21 73 23.4V26L57 24Z" fill="#000" fill-opacity=".15"/><path d="M57 30C62 31.8 68 31 73 28V35H57Z" fill="#000" fill-opacity=".2"/></g><path d="M60.6 21.6C64 23.4 67.6 24.2 72 23.9M62.4 8.4C60.8 15 60 24 59.4 33.6" stroke="#000" stroke-width=".4"/>`;
  const lines = `<path d="${SEAM}" stroke="#000" stroke-width=".5"/><path d="M57.4 27.4C56.6 42 57.2 58 58.4 72" stroke="#000" stroke-width=".7"/><path d="M46.4 7.2C50 11.6 53 18 53.4 26 54 41 53.6 58 54.4 72" stroke="#000" stroke-opacity=".5" stroke-width=".3"/><path d="M54.8 37.4H56.4V39H54.8Z" fill="#000"/>`;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width || 72}" height="${height || 70}" viewBox="0 0 72 70" fill="none">
<defs><clipPath id="shirt"><path d="${collegeFootballBackgroundPath}"/></clipPath><clipPath id="sleeve"><path d="${SLEEVE}"/></clipPath><clipPath id="pad"><path d="${PAD}"/></clipPath></defs>
<g clip-path="url(#shirt)">
<path d="${collegeFootballBackgroundPath}" fill="${team}"/>
<path d="M26.6 1C29 8.6 32.4 12.6 36 14.6 39.6 12.6 43 8.6 45.4 1Z" fill="#000" fill-opacity=".15"/><path d="M46 29C52 32 56 31.6 60 29V38C54 38 49 35 46 29Z" fill="#000" fill-opacity=".2"/>
${sleeve}${onLeft(sleeve)}
${shoulder}${onLeft(shoulder)}
<path d="M27.6 1C29.4 7.2 32.6 10.8 36 12.6 39.4 10.8 42.6 7.2 44.4 1Z" fill="#000" fill-opacity=".3"/><path d="M29 1C32 3.8 40 3.8 43 1Z" fill="#000" fill-opacity=".25"/>
${onLeft(pad)}${onLeft(lines)}
<path d="M14 41C22 42 30 45 37 49.4 29 47.4 21 46 14 45.6ZM14 47.4C21 48 27 49.6 32 52.2 26 51.4 20 51 14 51ZM14 53C19 53 23 53.6 27 55 22 55.2 18 55 14 55Z" fill="#000" fill-opacity=".2"/>
${pad}${lines}
<path d="M25.6 1C28 8.8 31.8 13.4 36 15.6 40.2 13.4 44 8.8 46.4 1" stroke="${secondary}" stroke-width="1.6"/><path d="M24.6 1C27.2 9.6 31.4 14.4 36 16.8 40.6 14.4 44.8 9.6 47.4 1M26.8 1C29 8 32.4 12.2 36 14.2 39.6 12.2 43 8 45.2 1" stroke="#000" stroke-width=".4"/>
<path d="M22 57.6C31 53 41 52 50 53.2 41 53.6 31 55 22 57.6Z" fill="#000" fill-opacity=".5"/>
<path d="${collegeFootballBackgroundPath}" stroke="#000" stroke-width="1"/><path d="M14 69H58" stroke="#000" stroke-width=".35" stroke-dasharray=".9 .7"/>
</g></svg>`;
}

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

/** How far the shadow may extend beyond the shirt. */
const MARGIN = 40;
const backgroundWidth = footballDefaultValues.width + 2 * MARGIN;
const backgroundHeight = footballDefaultValues.height + 2 * MARGIN;

/** Faint outlines of growing width add up to a shadow. A blur would cost too much in lists. */
const shadow = Array.from(
  { length: 16 },
  (_, index) => `<path d="${collegeFootballBackgroundPath}" stroke-width="${(index + 1) * 2.4}"/>`,
).join("");

const { gray8 } = designSystem.colors;
const backgroundDrawing = `<svg xmlns="http://www.w3.org/2000/svg" width="${backgroundWidth}" height="${backgroundHeight}" viewBox="${-MARGIN} ${-MARGIN} ${backgroundWidth} ${backgroundHeight}"><g stroke="${gray8}" stroke-opacity=".045" stroke-linejoin="round" fill="none">${shadow}</g><path d="${collegeFootballBackgroundPath}" fill="${gray8}"/></svg>`;

/** A dark outline with a soft shadow. Place it behind a football shirt of the default size. */
export const CollegeFootballShirtBackground = memo(function CollegeFootballShirtBackground() {
  return (
    <View style={styles.behind}>
      <VectorPicture drawing={backgroundDrawing} width={backgroundWidth} height={backgroundHeight} />
    </View>
  );
});

const styles = StyleSheet.create({
  behind: { position: "absolute", top: -MARGIN, left: -MARGIN, zIndex: -1, pointerEvents: "none" },
});
