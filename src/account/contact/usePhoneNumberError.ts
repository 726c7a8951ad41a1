import { useNavigation } from "@react-navigation/native";
import { useTranslation } from "../../foundation/texts/texts";
import { navigateHome } from "../../frame/navigation/homeNavigation";
import { useActiveProductName } from "../../session/state/activeProduct";

/** Gives what tells that the phone number is still the old one. */
export function usePhoneNumberError() {
  const { t } = useTranslation("account");
  const navigation = useNavigation();
  const product = useActiveProductName();
  return () =>
    navigation.navigate("ErrorModal", {
      title: t("edit_phone_number_failure_title"),
      subtitle: t("edit_phone_number_failure_description"),
      primaryButton: t("common:go_to_product_lobby", { product }),
      handlePress: () => navigateHome(navigation),
    });
}
