import { useWindowDimensions } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Box } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { SCREEN_NAV_BAR_HEIGHT } from "../../design/screen/ScreenNavBar";
import { useTranslation } from "../../foundation/texts/texts";

/** The height of the bottom tabs and the bet slip's bar together. */
const LOWER_BARS_HEIGHT = 120;

type Props = {
  title?: string;
  description: string;
  /** The height of what is above the list, without the navigation bar. */
  offHeight?: number;
  paddingHorizontal?: number;
};

/** The empty state for lists of markets, centred in the free space. */
export function MarketsUnavailable({ title, description, offHeight = 0, paddingHorizontal = 0 }: Props) {
  const { t } = useTranslation("league_hub_sbk");
  const { height } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  const freeHeight = height - top - bottom - SCREEN_NAV_BAR_HEIGHT - LOWER_BARS_HEIGHT - offHeight;
  return (
    <Box
      alignItems="center"
      justifyContent="center"
      gap="s8"
      paddingVertical="s16"
      style={{ minHeight: freeHeight, paddingHorizontal }}
    >
      <Text variant="titleLarge" textAlign="center">
        {title ?? t("markets_unavailable")}
      </Text>
      <Text variant="bodyMedium" color="gray2" textAlign="center">
        {description}
      </Text>
    </Box>
  );
}
