import type { IconProps } from "../design/icons/createIcon";
import { LOGO_MARK_PATH } from "../design/icons/LogoMarkIcon";
import { Row } from "../design/primitives/Box";
import { G, Path, Svg } from "../design/svg/svg";
import { designSystem } from "../design/tokens/designSystem";
import { Product } from "../foundation/product";

const CAPITAL_HEIGHT = 20;
const SLANT_DEGREES = 10;
/** How far the top of a slanted capital is to the right of its foot. */
const SLANT_WIDTH = CAPITAL_HEIGHT * Math.tan((SLANT_DEGREES * Math.PI) / 180);

/** The lettering of the brand and its products. Each capital is 20 high and upright. Only the letters in use exist. */
const letters = {
  " ": { width: 6, outline: "" },
  B: {
    width: 15,
    outline:
      "M7.6 20L1.5 20L1.5 0L6.7 0Q8 0 9.1 .2Q10.3 .4 11.2 1Q12 1.5 12.6 2.5Q13.1 3.6 13.1 5.2Q13.1 6.4 12.7 7.3Q12.3 8.1 11.7 8.6Q11 9.1 10.1 9.3Q11.3 9.4 12.1 10Q12.9 10.6 13.3 11.6Q13.7 12.6 13.7 14.1Q13.7 15.6 13.3 16.8Q12.9 17.9 12.1 18.6Q11.3 19.3 10.2 19.7Q9.1 20 7.6 20M5.9 10.9L5.9 16.9L6.8 16.9Q8.3 16.9 8.9 16.2Q9.4 15.4 9.4 14Q9.4 12.9 9.2 12.2Q8.9 11.5 8.3 11.2Q7.8 10.9 6.8 10.9L5.9 10.9M5.9 3L5.9 8L6.8 8Q7.8 8 8.3 7.7Q8.8 7.4 9 6.8Q9.2 6.2 9.2 5.4Q9.2 4.6 8.9 4Q8.6 3.5 8.1 3.2Q7.5 3 6.7 3L5.9 3",
  },
  C: {
    width: 14.4,
    outline:
      "M7.2 20.3Q4.9 20.3 3.6 19.5Q2.3 18.6 1.8 17.1Q1.2 15.7 1.2 13.6L1.2 6.4Q1.2 4.3 1.8 2.9Q2.3 1.4 3.6 .5Q4.9-.3 7.2-.3Q9.4-.3 10.7 .5Q11.9 1.2 12.4 2.5Q13 3.8 13 5.5L13 7.2L8.6 7.2L8.6 5.2Q8.6 4.6 8.6 4.1Q8.5 3.6 8.2 3.2Q7.9 2.8 7.2 2.8Q6.5 2.8 6.2 3.2Q5.9 3.6 5.8 4.1Q5.7 4.7 5.7 5.3L5.7 14.7Q5.7 15.4 5.8 15.9Q5.9 16.5 6.2 16.8Q6.6 17.2 7.2 17.2Q7.9 17.2 8.2 16.8Q8.5 16.4 8.6 15.9Q8.6 15.3 8.6 14.7L8.6 12.6L13 12.6L13 14.3Q13 16 12.5 17.4Q12 18.7 10.7 19.5Q9.5 20.3 7.2 20.3",
  },
  I: { width: 7.9, outline: "M5.9 20L1.5 20L1.5 0L5.9 0L5.9 20" },
  K: {
    width: 14.5,
    outline: "M5.9 20L1.5 20L1.5 0L5.9 0L5.9 8.2L9.3 0L13.6 0L9.9 9L13.8 20L9.3 20L6.4 11.2L5.9 12L5.9 20",
  },
  O: {
    width: 15,
    outline:
      "M7.2 20.3Q5 20.3 3.7 19.5Q2.3 18.7 1.8 17.2Q1.2 15.8 1.2 13.7L1.2 6.3Q1.2 4.2 1.8 2.7Q2.3 1.3 3.7 .5Q5-.3 7.2-.3Q9.5-.3 10.8 .5Q12.1 1.3 12.7 2.7Q13.3 4.2 13.3 6.3L13.3 13.7Q13.3 15.8 12.7 17.2Q12.1 18.7 10.8 19.5Q9.5 20.3 7.2 20.3M7.2 17.2Q7.9 17.2 8.2 16.8Q8.5 16.5 8.6 15.9Q8.7 15.4 8.7 14.8L8.7 5.2Q8.7 4.6 8.6 4.1Q8.5 3.5 8.2 3.2Q7.9 2.8 7.2 2.8Q6.6 2.8 6.2 3.2Q5.9 3.5 5.8 4.1Q5.7 4.6 5.7 5.2L5.7 14.8Q5.7 15.4 5.8 15.9Q5.9 16.5 6.2 16.8Q6.5 17.2 7.2 17.2",
  },
  P: {
    width: 14.6,
    outline:
      "M5.9 20L1.5 20L1.5 0L8.2 0Q10 0 11.2 .7Q12.3 1.4 12.9 2.7Q13.5 4 13.5 5.8Q13.5 8.1 12.7 9.3Q11.9 10.6 10.6 11Q9.3 11.5 7.7 11.5L5.9 11.5L5.9 20M5.9 3.1L5.9 8.4L7.4 8.4Q8.2 8.4 8.6 8.1Q9 7.8 9.2 7.2Q9.3 6.6 9.3 5.7Q9.3 5 9.2 4.4Q9.1 3.8 8.7 3.5Q8.2 3.1 7.4 3.1L5.9 3.1",
  },
  R: {
    width: 15.3,
    outline:
      "M5.9 20L1.5 20L1.5 0L7 0Q9 0 10.5 .4Q12 .9 12.8 2Q13.6 3.2 13.6 5.3Q13.6 6.5 13.4 7.5Q13.2 8.4 12.7 9.1Q12.2 9.9 11.2 10.3L13.9 20L9.4 20L7.2 11L5.9 11L5.9 20M5.9 3L5.9 8.5L7.1 8.5Q8.1 8.5 8.6 8.2Q9.1 7.8 9.3 7.2Q9.5 6.6 9.5 5.7Q9.5 4.4 9.1 3.7Q8.6 3 7.3 3L5.9 3",
  },
  S: {
    width: 13.2,
    outline:
      "M6.8 20.3Q4.9 20.3 3.7 19.6Q2.4 19 1.8 17.6Q1.1 16.2 1 14L4.8 13.4Q4.8 14.7 5 15.5Q5.3 16.2 5.6 16.6Q6 16.9 6.6 16.9Q7.3 16.9 7.5 16.5Q7.7 16 7.7 15.5Q7.7 14.2 7.1 13.4Q6.5 12.5 5.5 11.7L3.8 10.2Q2.6 9.2 1.8 8Q1.1 6.8 1.1 5Q1.1 2.4 2.6 1.1Q4.1-.3 6.7-.3Q8.3-.3 9.2 .3Q10.2 .8 10.7 1.7Q11.2 2.6 11.4 3.5Q11.6 4.5 11.6 5.4L7.8 5.9Q7.8 5 7.7 4.3Q7.6 3.7 7.4 3.3Q7.1 3 6.5 3Q5.9 3 5.6 3.5Q5.3 4 5.3 4.5Q5.3 5.6 5.9 6.3Q6.4 7 7.3 7.8L8.9 9.3Q10.2 10.4 11.1 11.8Q12 13.2 12 15.3Q12 16.7 11.4 17.8Q10.7 19 9.6 19.6Q8.4 20.3 6.8 20.3",
  },
  T: { width: 11.5, outline: "M7.7 20L3.3 20L3.3 3.3L.3 3.3L.3 0L10.7 0L10.7 3.3L7.7 3.3L7.7 20" },
  V: { width: 13.5, outline: "M8.8 20L4.1 20L.5 0L4.3 0L6.5 13.6L8.5 0L12.5 0L8.8 20" },
};

type Letter = keyof typeof letters;

const toLetters = (word: string) => [...word] as Letter[];
const getWidth = (word: Letter[]) => word.reduce((total, letter) => total + letters[letter].width, 0);

const getSlantedWidth = (word: string) => getWidth(toLetters(word)) + SLANT_WIDTH;

type WordProps = { word: string; fill: string };

/** A word in the brand's lettering, inside a drawing. Its origin is the upper left corner. */
export const Word = ({ word, fill }: WordProps) => (
  <G transform={`translate(${SLANT_WIDTH} 0) skewX(${-SLANT_DEGREES})`} fill={fill}>
    {toLetters(word).map((letter, index, all) => {
      const start = getWidth(all.slice(0, index));
      return <Path key={start} transform={`translate(${start} 0)`} d={letters[letter].outline} />;
    })}
  </G>
);

/** The logo and the name. */
export const Wordmark = ({ color = designSystem.colors.gray1, ...props }: IconProps) => (
  <Svg width={100} height={32} viewBox="0 0 100 32" role="img" aria-label="Kivo" {...props}>
    <Path d={LOGO_MARK_PATH} fill={color} transform="translate(-7 -2.4) scale(1.53)" />
    <G transform="translate(28 4) scale(1.2)">
      <Word word="KIVO" fill={String(color)} />
    </G>
  </Svg>
);

const words: Record<Product, string> = { pickem: "PICKS", betting: "SPORTSBOOK", none: "" };

type LetteringProps = { product: Product; height?: number; fill?: string };

/** A product's name in the brand's lettering. Renders nothing without a product. */
export function ProductLettering({
  product,
  height = CAPITAL_HEIGHT,
  fill = designSystem.colors.gray1,
}: LetteringProps) {
  if (product === Product.None) return null;
  const word = words[product];
  const width = getSlantedWidth(word);
  return (
    <Svg
      role="img"
      aria-label={word}
      width={(width * height) / CAPITAL_HEIGHT}
      height={height}
      viewBox={`0 0 ${width} ${CAPITAL_HEIGHT}`}
    >
      <Word word={word} fill={fill} />
    </Svg>
  );
}

/** The brand's and the product's name. Renders nothing without a product. */
export const ProductLogo = ({ product }: { product: Product }) =>
  product === Product.None ? null : (
    <Row alignItems="center" gap="s4">
      <Wordmark />
      <ProductLettering product={product} height={24} fill={designSystem.colors.purple2} />
    </Row>
  );
