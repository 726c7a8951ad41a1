import { Drawing } from "../design/icons/Drawing";
import { designSystem } from "../design/tokens/designSystem";
import { Product } from "../foundation/product";
import { CAPITALS, Word, widthOf } from "./wordmark/Word";

const words: Record<Product, string> = { pickem: "PICKS", betting: "SPORTSBOOK", none: "" };

type Props = { product: Product; height?: number; fill?: string };

/** A product's name in the brand's lettering, as wide as its height asks for. Nothing without a product. */
export function ProductLettering({ product, height = CAPITALS, fill = designSystem.colors.gray1 }: Props) {
  if (product === Product.None) return null;
  const word = words[product];
  const width = widthOf(word);
  return (
    <Drawing
      role="img"
      aria-label={word}
      width={(width * height) / CAPITALS}
      height={height}
      viewBox={`0 0 ${width} ${CAPITALS}`}
    >
      <Word word={word} fill={fill} />
    </Drawing>
  );
}
