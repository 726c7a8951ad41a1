/*
 * Shows the promo code held by the linking store and can clear it.
 */
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { promoCodeOfLink, useLinkingStore } from "../../frame/links/linkingStore";
import { ExpandableComponent } from "../ExpandableComponent";

/** What the registration will take from the campaign that led here. */
export function PromoCode() {
  // The code is derived from the store, so clearing oneLinkData updates the text; setState merges,
  // leaving other fields alone.
  const code = useLinkingStore(promoCodeOfLink);
  return (
    <ExpandableComponent title="Promo code">
      <Text>PROMO CODE: {code}</Text>
      <Button label="Clear promo code" onPress={() => useLinkingStore.setState({ oneLinkData: undefined })} />
    </ExpandableComponent>
  );
}
