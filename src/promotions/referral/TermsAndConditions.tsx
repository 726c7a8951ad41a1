import { useNavigation } from "@react-navigation/native";
import { Box } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { useModals } from "../../design/sheets/useModals";
import { openPage } from "../../design/webView/openPage";
import { useTranslation } from "../../foundation/texts/texts";
import { firstText, type RafDocument } from "./raf";

type Props = { mode?: "default" | "modal"; content: RafDocument };

/** What the programme pays, and the way to its terms. */
export function TermsAndConditions({ mode = "default", content }: Props) {
  const { t } = useTranslation("raf");
  const navigation = useNavigation();
  const { dismissAll } = useModals();
  const isInSheet = mode === "modal";
  const uri = content.termsconditionslink?.url;
  const openTerms = () => {
    const open = () => uri && openPage(navigation, { uri });
    if (isInSheet) dismissAll(open);
    else open();
  };
  return (
    <Box paddingTop={isInSheet ? "s32" : "s24"} paddingBottom={isInSheet ? "s0" : "s24"}>
      <Text variant="labelLarge" color="gray2" textAlign={isInSheet ? "center" : undefined}>
        {`${firstText(content.bonus_payout_info)} `}
        <Text
          role="link"
          variant="labelLarge"
          color="gray2"
          lineHeight={16}
          textDecorationLine="underline"
          onPress={openTerms}
        >
          {t("terms_and_conditions")}
        </Text>
        {" apply."}
      </Text>
    </Box>
  );
}
