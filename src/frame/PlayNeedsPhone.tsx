import { Box } from "../design/primitives/Box";
import { Button } from "../design/primitives/Button";
import { Text } from "../design/primitives/Text";
import { useTranslation } from "../foundation/texts/texts";
import { openStore } from "./openExternal";

/** Replaces the button that places an entry on devices that can't prove their location, and links to the app. */
export function PlayNeedsPhone() {
  const { t } = useTranslation("common");
  return (
    <Box padding="s16" gap="s12">
      <Text variant="bodySmall" color="gray2" textAlign="center">
        {t("play_needs_phone")}
      </Text>
      <Button size="l" hierarchy="primary" label={t("get_app")} onPress={openStore} />
    </Box>
  );
}
