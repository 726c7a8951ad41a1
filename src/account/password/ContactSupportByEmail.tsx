import { Text } from "../../design/primitives/Text";
import { useTranslation } from "../../foundation/texts/texts";
import { useLaunchIntercomMessenger } from "../../frame/supportMessenger";

export function ContactSupportByEmail() {
  const { t } = useTranslation("common");
  const { launchIntercomMessenger } = useLaunchIntercomMessenger();
  return (
    <Text variant="bodySmall" color="gray2" textAlign="center">
      {`${t("need_help")}\n${t("contact_us_at")} `}
      <Text
        role="link"
        variant="bodySmall"
        fontWeight="600"
        textDecorationLine="underline"
        onPress={launchIntercomMessenger}
      >
        {t("support_email")}
      </Text>
    </Text>
  );
}
