import { homeOf, type Navigation, startAbove } from "../../../frame/navigation/homeNavigation";
import { navigationRef } from "../../../frame/navigation/navigationRef";
import { useJurisdictionStore } from "../../../session/state/jurisdictionStore";
import type { Payment } from "../../methods/payment";

type Former = Pick<Payment, "wallet" | "origin" | "selectedAmount">;

const paramsOf = ({ wallet, origin, selectedAmount }: Former) => ({ ...origin, wallet, selectedAmount });

/** Leaves everything that is open for the deposit screen above the account, to make the same deposit in another way. */
export const openDepositAfresh = (navigation: Navigation, payment: Former) =>
  startAbove(
    navigation,
    homeOf(useJurisdictionStore.getState().product, "account"),
    "DepositScreen",
    paramsOf(payment),
  );

/** Leads back to the deposit screen, or to a new one where none is open. */
export function returnToDeposit(navigation: Navigation, payment: Former) {
  const isOpen = navigationRef.getRootState()?.routes.some(({ name }) => name === "DepositScreen");
  if (isOpen) navigation.navigate("DepositScreen", paramsOf(payment));
  else openDepositAfresh(navigation, payment);
}
