import { useNavigation } from "@react-navigation/native";
import { Box, SizedBox } from "../../design/primitives/Box";
import { ButtonMore } from "../../design/primitives/ButtonMore";
import { Text } from "../../design/primitives/Text";
import { openPage } from "../../design/webView/openPage";
import { useTranslation } from "../../foundation/texts/texts";
import { LogoRG } from "../../responsible-gaming/FooterRG";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";

const pages = [
  { label: "terms_and_conditions", linkType: "TermsAndConditions" },
  { label: "house_rules", linkType: "HouseRules" },
  { label: "privacy_policy", linkType: "PrivacyPolicy" },
] as const;

export function GambleResponsibly() {
  const { t } = useTranslation("raf");
  const navigation = useNavigation();
  const links = useJurisdictionStore((state) => state.jurisdictionSettings?.productConfig?.screenLinks);
  return (
    <Box
      marginTop="s28"
      marginBottom="s24"
      paddingTop="s32"
      paddingHorizontal="s16"
      borderRadius="r16"
      backgroundColor="gray7"
    >
      <Box alignItems="center">
        <LogoRG />
        <SizedBox height={16} />
        <Text variant="titleLarge">{t("gamble_responsibly_title")}</Text>
        <SizedBox height={4} />
        <Text variant="bodySmall" color="gray2" textAlign="center">
          {t("gamble_responsibly_description")}
        </Text>
      </Box>
      <SizedBox height={24} />
      {pages.map(({ label, linkType }) => {
        const uri = links?.find(({ link_type }) => link_type === linkType)?.url;
        const title = t(label);
        return <ButtonMore key={linkType} label={title} onPress={() => uri && openPage(navigation, { uri, title })} />;
      })}
    </Box>
  );
}
