import { useNavigation } from "@react-navigation/native";
import { LogoMarkIcon } from "../design/icons/LogoMarkIcon";
import { Row, SizedBox } from "../design/primitives/Box";
import { Spoken } from "../design/primitives/Text";
import type { Product } from "../foundation/product";
import { productNames } from "../session/state/activeProduct";
import { useJurisdictionStore } from "../session/state/jurisdictionStore";
import { ProductLogo } from "./ProductLogo";
import { ProductSwitch } from "./ProductSwitch";
import { useOfferedProducts } from "./products/useOfferedProducts";

export const PRODUCT_SWITCH_BUTTON_HEIGHT = 60;

/** The top of both lobbies: the way to the other product, or the name of the only one. */
export function LobbyProductSwitchButton() {
  const navigation = useNavigation();
  const played = useJurisdictionStore((state) => state.product);
  const canSwitch = useOfferedProducts().length > 1;
  const enter = (product: Product) => {
    if (product !== played) navigation.navigate("ProductTransitionScreen", { product });
  };
  return (
    <Row
      height={PRODUCT_SWITCH_BUTTON_HEIGHT}
      alignItems="center"
      justifyContent={canSwitch ? "space-between" : "center"}
      paddingHorizontal="s16"
      testID={canSwitch ? undefined : `activeProduct-${played}`}
    >
      <Spoken role="heading">{productNames[played]}</Spoken>
      {canSwitch ? (
        <>
          <LogoMarkIcon />
          <ProductSwitch activeProduct={played} onPressValue={enter} />
          <SizedBox value={24} />
        </>
      ) : (
        <ProductLogo product={played} />
      )}
    </Row>
  );
}
