import { type RouteProp, useNavigation, useRoute } from "@react-navigation/native";
import type { Routes } from "../../frame/navigation/routes";
import { useDebitCardRemovalStore } from "../../wallet/savedCards/cardRemoval";
import { useProcessCardRemoval } from "../../wallet/savedCards/useProcessCardRemoval";
import type { OnVerified } from "./useVerificationCode";
import { VerificationScreenTemplate } from "./VerificationScreenTemplate";

export default function PhoneVerificationScreen() {
  const navigation = useNavigation();
  const { redirectRoute, title, screenTitle } = useRoute<RouteProp<Routes, "PhoneVerification">>().params ?? {};
  const { handleVerificationSuccess } = useProcessCardRemoval();

  const onVerified: OnVerified = async () => {
    if (redirectRoute === "passwordEdit") navigation.navigate("PasswordEdit");
    else if (redirectRoute === "manageDebitCards")
      await handleVerificationSuccess(useDebitCardRemovalStore.getState().paymentTypeId);
    else navigation.goBack();
  };
  return <VerificationScreenTemplate title={title} screenTitle={screenTitle} onVerified={onVerified} />;
}
