import { useNavigation } from "@react-navigation/native";
import { useTranslation } from "../../foundation/texts/texts";

/** Gives what tells that a card that should pay or be paid keeps its old date. The user may correct it or go another way. */
export function useExplainExpiryFailure(otherWay: string, goOtherWay: () => void) {
  const { t } = useTranslation("wallet");
  const navigation = useNavigation();
  return () =>
    navigation.navigate("ErrorModal", {
      title: t("update_expiry_card_error_title"),
      subtitle: t("update_expiry_card_error_subtitle"),
      primaryButton: t("common:review_information"),
      secondaryButton: otherWay,
      handleSecondaryButtonPress: goOtherWay,
      closeIconMode: "back",
    });
}
