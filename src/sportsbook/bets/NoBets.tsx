import { useNavigation } from "@react-navigation/native";
import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { SizedBox } from "../../design/primitives/SizedBox";
import { Text } from "../../design/primitives/Text";
import { useTranslation } from "../../foundation/texts/texts";

/** Stands in a tab without bets. `tabType` says which. */
export function NoBets({ tabType }: { tabType: string }) {
  const { t } = useTranslation("bets");
  const navigation = useNavigation();
  const browse = () => navigation.navigate("SBKHome", { screen: "SBKLobby", params: { screen: "BettingLobbyScreen" } });
  return (
    <Box flexGrow={1} alignItems="center" justifyContent="center" padding="s40">
      <Text role="heading" variant="titleLarge" textAlign="center">
        {t("no_bets_heading", { tabType })}
      </Text>
      <SizedBox height={4} />
      <Text variant="bodyMedium" color="gray2" textAlign="center">
        {t("no_bets_body", { tabType })}
      </Text>
      <SizedBox height={24} />
      <Button shape="pill" label={t("browse_bets")} onPress={browse} />
    </Box>
  );
}
