import { Box } from "../../design/primitives/Box";
import { SizedBox } from "../../design/primitives/SizedBox";
import { Text } from "../../design/primitives/Text";
import { useModals } from "../../design/sheets/useModals";
import { Product } from "../../foundation/product";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { changeProduct } from "./changeProduct";
import { GameOption } from "./GameOption";
import { useOfferedProducts } from "./useOfferedProducts";

const listed = [Product.Pickem, Product.Sportsbook] as const;

export type ProductChoice = {
  additionalDescription?: string;
  /** Takes the chosen product, instead of a change to it. */
  customCallback?: (product: Product) => void;
};

/** The products to choose from, in a sheet that closes with the choice. */
export function ProductSwitcherModalList({ additionalDescription, customCallback = changeProduct }: ProductChoice) {
  const played = useJurisdictionStore((state) => state.product);
  const offered = useOfferedProducts();
  const { dismissAll } = useModals();
  return (
    <Box>
      {additionalDescription ? (
        <>
          <Text textAlign="center">{additionalDescription}</Text>
          <SizedBox value={24} />
        </>
      ) : null}
      <Box gap="s12" role="radiogroup">
        {listed
          .filter((product) => offered.includes(product))
          .map((product) => (
            <GameOption
              key={product}
              product={product}
              selected={product === played}
              onPress={() => dismissAll(() => customCallback(product))}
            />
          ))}
      </Box>
    </Box>
  );
}
