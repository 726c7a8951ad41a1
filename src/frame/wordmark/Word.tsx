import { G, Path } from "../../design/svg/svg";
import { type Letter, letters } from "./letters";

export const CAPITALS = 20;
const SLANT = 10;
const OVERHANG = CAPITALS * Math.tan((SLANT * Math.PI) / 180);

const split = (word: string) => [...word] as Letter[];
const sum = (word: Letter[]) => word.reduce((width, letter) => width + letters[letter].width, 0);

export const widthOf = (word: string) => sum(split(word)) + OVERHANG;

type Props = { word: string; fill: string };

/** A word in the brand's lettering, inside a drawing. Its upper left corner is the origin. */
export const Word = ({ word, fill }: Props) => (
  <G transform={`translate(${OVERHANG} 0) skewX(${-SLANT})`} fill={fill}>
    {split(word).map((letter, index, all) => {
      const start = sum(all.slice(0, index));
      return <Path key={start} transform={`translate(${start} 0)`} d={letters[letter].outline} />;
    })}
  </G>
);
