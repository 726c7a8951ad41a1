import { useState } from "react";
import { Example } from "../../design/gallery/Example";
import { LogoMarkIcon } from "../../design/icons/LogoMarkIcon";
import { Box } from "../../design/primitives/Box";
import { Product } from "../../foundation/product";
import { Illustration } from "../pushPrimer/PushPrimerScreen";
import { Header } from "../ShareCard";
import { GameOption } from "../useProductSwitchModal";
import { ProductLogo } from "../Wordmark";

export default function ProductSection() {
  const [product, setProduct] = useState<Product>(Product.Pickem);
  return (
    <>
      <Example name="ProductLogo">
        <ProductLogo product={Product.Pickem} />
        <ProductLogo product={Product.Sportsbook} />
      </Example>
      <Example name="Header of a shared picture: of an entry, of a bet">
        <Header product={Product.Pickem} corner={<LogoMarkIcon />} />
        <Header product={Product.Sportsbook} />
      </Example>
      <Example name="GameOption">
        <Box gap="s12">
          {([Product.Pickem, Product.Sportsbook] as const).map((option) => (
            <GameOption
              key={option}
              product={option}
              selected={option === product}
              onPress={() => setProduct(option)}
            />
          ))}
        </Box>
      </Example>
      <Example name="Illustration of the push primer">
        <Illustration />
      </Example>
    </>
  );
}
