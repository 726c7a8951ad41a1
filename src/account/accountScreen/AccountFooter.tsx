import { useNavigation } from "@react-navigation/native";
import { Box } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import { useTranslation } from "../../foundation/texts/texts";
import { FooterRG } from "../../responsible-gaming/FooterRG";

export function AccountFooter() {
  const { t } = useTranslation("common");
  const navigation = useNavigation();
  return (
    <>
      <Box alignItems="center" marginTop="s48">
        <Touchable role="button" hitSlop={12} onPress={() => navigation.navigate("Logout")}>
          <Text color="red" fontSize={15} fontWeight="600" textDecorationLine="underline">
            {t("logout")}
          </Text>
        </Touchable>
      </Box>
      <FooterRG />
    </>
  );
}
