import { Box } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { Middle } from "../../design/screen/Middle";
import { Screen } from "../../design/screen/Screen";
import { useTranslation } from "../../foundation/texts/texts";
import { Wordmark } from "../Wordmark";

/** Tells visitors of the web client that the service doesn't operate where they are. */
export default function IneligibleCountryScreen() {
  const { t } = useTranslation("ineligible");
  return (
    <Screen>
      <Middle>
        <Box alignItems="center" gap="s16" padding="s16">
          <Wordmark />
          <Text role="heading" variant="headlineMedium" color="white" textAlign="center">
            {t("country")}
          </Text>
          <Text variant="bodyMedium" textAlign="center">
            {t("country_subtext")}
          </Text>
        </Box>
      </Middle>
    </Screen>
  );
}
