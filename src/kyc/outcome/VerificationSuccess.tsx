import { useNavigation } from "@react-navigation/native";
import { useEffect, useState } from "react";
import { Product } from "../../foundation/product";
import { isUserBlockedError } from "../../frame/blockedAccount";
import { fetchAhead } from "../../frame/navigation/fetchAhead";
import { navigateToAccountSuspendedModal } from "../../frame/suspendedAccount";
import { usePreventAndroidBackNavigation } from "../../frame/usePreventAndroidBackNavigation";
import { useAuthUserConfig } from "../../session/account/userConfig";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { switchActiveWallet } from "../../session/wallet/activeWallet";
import { depositRoutes } from "../../wallet/walletRoutes";
import { PicksSuccess } from "./PicksSuccess";
import { SportsbookSuccess } from "./SportsbookSuccess";

/** Tells that the user is verified, and leads to the first deposit. */
export default function VerificationSuccess() {
  usePreventAndroidBackNavigation();
  const navigation = useNavigation();
  const { error } = useAuthUserConfig();
  // The first deposit may be for the other product, which must not change the screen under the user's finger.
  const [product] = useState(() => useJurisdictionStore.getState().product);

  useEffect(() => fetchAhead([depositRoutes.DepositScreen.screen]), []);
  // After a scan no wallet is active yet, and product events go out under its name.
  useEffect(() => switchActiveWallet(product), [product]);
  useEffect(() => {
    if (isUserBlockedError(error)) navigateToAccountSuspendedModal(navigation);
  }, [error, navigation]);

  return product === Product.Sportsbook ? <SportsbookSuccess /> : <PicksSuccess product={product} />;
}
