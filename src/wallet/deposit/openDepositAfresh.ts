import { CommonActions } from "@react-navigation/native";
import { homeOf, type Navigation } from "../../frame/navigation/homeNavigation";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";

/** Leaves everything that is open for the deposit screen above the account. */
export const openDepositAfresh = ({ dispatch }: Navigation, selectedAmount?: string) =>
  dispatch(
    CommonActions.reset({
      index: 1,
      routes: [
        homeOf(useJurisdictionStore.getState().product, "account"),
        { name: "DepositScreen", params: { selectedAmount } },
      ],
    }),
  );
