import { useNavigation } from "@react-navigation/native";
import { useState } from "react";
import { Pressable, ScrollView, StyleSheet } from "react-native";
import { LogoMarkIcon } from "../../design/icons/LogoMarkIcon";
import { Box } from "../../design/primitives/Box";
import { Picture } from "../../design/primitives/Picture";
import { Text } from "../../design/primitives/Text";
import { useAlerts } from "../../design/sheets/useAlerts";
import { useDisplayFont } from "../../design/tokens/typefaces";
import { openPage } from "../../design/webView/openPage";
import { logger } from "../../foundation/logging/logger";
import { t } from "../../foundation/texts/texts";
import type { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import type { LaunchPromoSlice } from "../../session/state/stateConfiguration";
import { StateAvailability } from "./StateAvailability";

export type LaunchPromo = LaunchPromoSlice["items"][number];

const noPromos: LaunchPromo[] = [];

/** Returns the promotions that the state's settings contain for visitors. */
export const launchPromosSelector = ({ jurisdictionSettings }: ReturnType<typeof useJurisdictionStore.getState>) =>
  jurisdictionSettings?.globalSettings?.launchPromo[0]?.items ?? noPromos;

/** In points. A lower picture would be too small to recognize. */
const MIN_PICTURE_HEIGHT = 80;

/** Fills the space that the texts leave. The picture is positioned absolutely, so that this space can shrink again. */
function PromoPicture({ address }: { address?: string }) {
  const [size, setSize] = useState<{ width: number; height: number }>();
  return (
    <Box
      flex={1}
      width="100%"
      minHeight={0}
      alignItems="center"
      onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
    >
      {address && size && size.height >= MIN_PICTURE_HEIGHT ? (
        <Box position="absolute">
          <Picture source={address} width={size.width} height={size.height} />
        </Box>
      ) : null}
    </Box>
  );
}

function useDisclaimer({ bottom_sheet, disclaimer_link, open_link_in_webview, modal_title }: LaunchPromo) {
  const navigation = useNavigation();
  const { showInfoSheet } = useAlerts();
  return () => {
    if (bottom_sheet === "available_state") {
      return showInfoSheet({ title: t("common:state_availability"), description: <StateAvailability /> });
    }
    if (bottom_sheet) {
      logger.warn("[Launch Carousel]", "Unsupported bottom sheet value is loaded from Prismic.", bottom_sheet);
    }
    if (disclaimer_link?.url && open_link_in_webview) {
      openPage(navigation, { uri: disclaimer_link.url, title: modal_title || "" });
    }
  };
}

export function LaunchCarouselItem({ item }: { item: LaunchPromo }) {
  const { centered = true, promoimage, highlighted_title, title, body, disclaimer_text } = item;
  const openDisclaimer = useDisclaimer(item);
  const displayFont = useDisplayFont();
  const textAlign = centered ? "center" : "left";
  return (
    <ScrollView contentContainerStyle={[styles.item, { alignItems: centered ? "center" : "flex-start" }]}>
      <PromoPicture address={promoimage?.url} />
      {centered ? null : <LogoMarkIcon width={80} height={80} />}
      {highlighted_title ? (
        <Text variant="headlineSmall" color="purple2" textAlign={textAlign} marginTop="s16">
          {highlighted_title}
        </Text>
      ) : null}
      {title ? (
        <Text
          role="heading"
          textAlign={textAlign}
          marginTop={highlighted_title ? "s4" : "s24"}
          style={[styles.title, displayFont]}
        >
          {title}
        </Text>
      ) : null}
      {body ? (
        <Text variant="bodyMedium" color="gray2" textAlign={textAlign} marginTop="s12">
          {body}
        </Text>
      ) : null}
      {disclaimer_text ? (
        <Pressable role="button" hitSlop={12} onPress={openDisclaimer}>
          <Text variant="titleSmall" color="purple2" textAlign={textAlign} marginTop="s12">
            {disclaimer_text}
          </Text>
        </Pressable>
      ) : null}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  item: { flexGrow: 1, paddingHorizontal: 24 },
  title: {
    fontSize: 36,
    lineHeight: 36,
    letterSpacing: -1.44,
    textTransform: "uppercase",
  },
});
