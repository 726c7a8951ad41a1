import { Row } from "../design/primitives/Box";
import { designSystem } from "../design/tokens/designSystem";
import { Product } from "../foundation/product";
import { ProductLettering } from "./ProductLettering";
import { Wordmark } from "./Wordmark";

/** A product's full name, drawn. Nothing without a product. */
export const ProductLogo = ({ product }: { product: Product }) =>
  product === Product.None ? null : (
    <Row alignItems="center" gap="s4">
      <Wordmark />
      <ProductLettering product={product} height={24} fill={designSystem.colors.purple2} />
    </Row>
  );
