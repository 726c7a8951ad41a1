import { useNavigation } from "@react-navigation/native";
import { Box, Row } from "../design/primitives/Box";
import { Button } from "../design/primitives/Button";
import { Text } from "../design/primitives/Text";
import { Introduction } from "../design/screen/Introduction";
import { LoadingScreen } from "../design/screen/Screen";
import { ScrollableScreen } from "../design/screen/ScrollableScreen";
import { isFirstLoad } from "../foundation/rest/queryClient";
import { useTranslation } from "../foundation/texts/texts";
import { BiometricsSwitch } from "../frame/BiometricsSwitch";
import { navigateHome } from "../frame/navigation/homeNavigation";
import { useAuthUserConfig } from "../session/account/userConfig";
import { useActiveProductName } from "../session/state/activeProduct";

/** Turns on signing in with biometrics whenever it opens, if the device has them and the user agrees. */
export default function GuardBiometricsScreen() {
  const { t } = useTranslation("account");
  const navigation = useNavigation();
  const product = useActiveProductName();
  const isLoading = isFirstLoad(useAuthUserConfig());
  if (isLoading) return <LoadingScreen />;

  return (
    <ScrollableScreen
      screenProps={{ edges: ["top", "bottom"] }}
      screenNavBarProps={{ title: t("common:login"), closeIconMode: "close" }}
      footer={
        <Box padding="s16">
          <Button
            label={t("common:go_to_product_lobby", { product })}
            hierarchy="primary"
            size="l"
            onPress={() => navigateHome(navigation)}
          />
        </Box>
      }
    >
      <Introduction title={t("login_biometrics_title")} text={t("login_biometrics_description")} />
      <Row justifyContent="space-between" alignItems="center" paddingVertical="s16">
        <Text variant="bodyMedium">{t("enable_face_or_touch_id")}</Text>
        <BiometricsSwitch forceTrueOnDefault />
      </Row>
    </ScrollableScreen>
  );
}
