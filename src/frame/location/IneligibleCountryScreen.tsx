import { Box } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { CenteredContent } from "../../design/screen/CenteredContent";
import { Screen } from "../../design/screen/Screen";
import { useTranslation } from "../../foundation/texts/texts";
import { Wordmark } from "../Wordmark";

/** For visitors of the web client from a country without the service. */
export default function IneligibleCountryScreen() {
  const { t } = useTranslation("ineligible");
  return (
    <Screen>
      <CenteredContent>
        <Box alignItems="center" gap="s16" padding="s16">
          <Wordmark />
          <Text role="heading" variant="headlineMedium" color="white" textAlign="center">
            {t("country")}
          </Text>
          <Text variant="bodyMedium" textAlign="center">
            {t("country_subtext")}
          </Text>
        </Box>
      </CenteredContent>
    </Screen>
  );
}
