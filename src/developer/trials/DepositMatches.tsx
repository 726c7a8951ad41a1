/*
 * Lists the deposit match offers for the current product, with their raw values. The query also
 * depends on an app flag, and both inputs come from the jurisdiction store, so a change there can
 * change the list.
 */
import { Box } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { useDepositMatchPromos } from "../../promotions/depositMatch";
import { appFlag } from "../../session/state/flagsAndTexts";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { ExpandableComponent } from "../ExpandableComponent";

/** What the next deposit may bring on top. */
export function DepositMatches() {
  const product = useJurisdictionStore((state) => state.product);
  // Until there is data, the empty default leaves the section without rows.
  const { data: offers = [] } = useDepositMatchPromos(
    product,
    useJurisdictionStore(appFlag("bonus_engine_v2_enabled")),
  );
  return (
    <ExpandableComponent title="Deposit match promos">
      {offers.map(({ slug, expirationTime, maxAmount, percentage }) => (
        <Box key={slug}>
          <Text>Promo: {slug}</Text>
          <Text>ExpirationTime: {expirationTime}</Text>
          <Text>MaxAmount: {maxAmount}</Text>
          <Text>Percentage: {percentage}</Text>
        </Box>
      ))}
    </ExpandableComponent>
  );
}
