import { type RouteProp, useNavigation, useRoute } from "@react-navigation/native";
import { toastPositions, useAlerts } from "../../../design/sheets/useAlerts";
import { isRefusal } from "../../../foundation/rest/errors";
import { useTranslation } from "../../../foundation/texts/texts";
import type { Routes } from "../../../frame/navigation/routes";
import { ContactSupport } from "../../failures/ContactSupport";
import { UpdateExpiryCardForm } from "../UpdateExpiryCardForm";

export default function ManageDebitCardExpiryUpdate() {
  const { t } = useTranslation("manage_cards");
  const navigation = useNavigation();
  const { showToast } = useAlerts();
  const { selectedMethod: card } = useRoute<RouteProp<Routes, "ManageDebitCardExpiryUpdate">>().params;

  const showSuccess = () => {
    navigation.navigate("ManageDebitCards");
    const message = t("card_update_successful", { last4Digits: card.last4_digits });
    showToast({ message, position: toastPositions.TOP });
  };
  const explainFailure = (error: Error) =>
    navigation.navigate("ErrorModal", {
      title: t("wallet:update_expiry_card_error_title"),
      closeIconMode: "back",
      ...(isRefusal(error)
        ? {
            subtitle: t("wallet:update_expiry_card_error_subtitle"),
            // Without a handler, the primary button only closes the message, and the form shows again.
            primaryButton: t("common:review_information"),
            // The button "Dismiss".
            handleSecondaryButtonPress: () =>
              navigation.navigate("ManageExpiredDebitCardDetail", { selectedMethod: card }),
          }
        : {
            subtitle: t("wallet:update_expiry_card_500_error_subtitle"),
            primaryButton: t("common:try_again"),
            showSecondaryButton: false,
            footer: <ContactSupport />,
          }),
    });
  return (
    <UpdateExpiryCardForm
      wallet={card.wallet}
      paymentTypeId={card.payment_type_id}
      primaryButtonLabel={t("common:save")}
      onSuccessUpdateCard={showSuccess}
      onErrorUpdateCard={explainFailure}
    />
  );
}
