import { type RouteProp, useNavigation, useRoute } from "@react-navigation/native";
import { useTranslation } from "../../foundation/texts/texts";
import { navigateHome } from "../../frame/navigation/homeNavigation";
import { navigationRef } from "../../frame/navigation/navigationRef";
import type { Routes } from "../../frame/navigation/routes";
import { waitForFocus } from "../../frame/navigation/waitForFocus";
import type { OnVerified } from "../code/useVerificationCode";
import { VerificationScreenTemplate } from "../code/VerificationScreenTemplate";
import { replaceStepsWithSuccess } from "../successScreen";
import { changeEmail } from "./changeContact";

/** Changes the address after a code sent to the phone has verified the user. */
export default function EmailUpdateConfirm() {
  const { t } = useTranslation("account");
  const navigation = useNavigation();
  const { newEmail } = useRoute<RouteProp<Routes, "EmailUpdateConfirm">>().params;

  const onVerified: OnVerified = async (code) => {
    if (!(await changeEmail(newEmail, code))) return { errorMessage: t("email_update_error") };
    await waitForFocus(navigation);
    replaceStepsWithSuccess({
      firstStep: "EmailUpdate",
      message: {
        title: t("email_updated"),
        subtitle: t("your_email_has_been_updated"),
        primaryButton: t("common:done"),
        handlePress: () => navigateHome(navigationRef, "account"),
        closeIconMode: "none",
      },
    });
  };
  return <VerificationScreenTemplate onVerified={onVerified} />;
}
