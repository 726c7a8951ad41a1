import { type RouteProp, useNavigation, useRoute } from "@react-navigation/native";
import { useTranslation } from "../../foundation/texts/texts";
import { navigateHome } from "../../frame/navigation/homeNavigation";
import { navigationRef } from "../../frame/navigation/navigationRef";
import type { Routes } from "../../frame/navigation/routes";
import { waitForFocus } from "../../frame/navigation/waitForFocus";
import { useActiveProductName } from "../../session/state/activeProduct";
import type { OnVerified } from "../code/useVerificationCode";
import { VerificationScreenTemplate } from "../code/VerificationScreenTemplate";
import { formatNorthAmericanPhoneNumber } from "../credentialRules";
import { replaceStepsWithSuccess } from "../successScreen";
import { confirmPhoneNumber, usePhoneNumberError } from "./changeContact";

/** Changes the number after the user has entered the code that was sent to it. */
export default function PhoneNumberEditUpdatedVerification() {
  const { t } = useTranslation("account");
  const navigation = useNavigation();
  const product = useActiveProductName();
  const showError = usePhoneNumberError();
  const { phoneNumber } = useRoute<RouteProp<Routes, "PhoneNumberEditUpdatedVerification">>().params;
  const shownNumber = formatNorthAmericanPhoneNumber(phoneNumber);

  const onVerified: OnVerified = async () => {
    const isConfirmed = await confirmPhoneNumber(phoneNumber);
    await waitForFocus(navigation);
    if (!isConfirmed) showError();
    else
      replaceStepsWithSuccess({
        firstStep: "PhoneNumberEditInitialVerification",
        message: {
          title: t("edit_phone_number_success_title"),
          subtitle: t("edit_phone_number_success_description", { phoneNumber: shownNumber }),
          primaryButton: t("common:go_to_product_lobby", { product }),
          handlePress: () => navigateHome(navigationRef),
          closeIconMode: "none",
        },
      });
  };
  return (
    <VerificationScreenTemplate
      title={t("verify_your_new_number")}
      phoneNumberToDisplay={shownNumber}
      onVerified={onVerified}
    />
  );
}
