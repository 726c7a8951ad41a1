import { type RouteProp, useNavigation, useRoute } from "@react-navigation/native";
import { StyleSheet } from "react-native";
import { Text } from "../../design/primitives/Text";
import { MaxWidthWrapper } from "../../design/screen/MaxWidthWrapper";
import { designSystem } from "../../design/tokens/designSystem";
import { useTranslation } from "../../foundation/texts/texts";
import { productNames } from "../../session/state/activeProduct";
import { resetKeepingHistory } from "../navigation/replaceScreen";
import type { Routes } from "../navigation/routes";
import { ProductLogo } from "../Wordmark";
import { enterProduct } from "./enterProduct";
import { Fading } from "./Fading";

const FADE_MS = 300;
/** How long the screen covers the new home before it fades out. */
const COVER_MS = 450;

/**
 * Shows the name of the product being opened, while its home renders behind this screen. It fades in above the previous
 * home. Then `enterProduct` replaces that home with the new one, and sets `shouldFadeOut`. After fading out, the screen
 * removes itself.
 */
export default function ProductTransitionScreen() {
  const { t } = useTranslation("kyc");
  const navigation = useNavigation();
  const { key, params } = useRoute<RouteProp<Routes, "ProductTransitionScreen">>();
  const { product, shouldFadeOut = false } = params;
  // Removes only this screen, even if another has opened above it. The home takes over its entry in the browser's history.
  const removeScreen = () =>
    navigation.dispatch((state) =>
      resetKeepingHistory(
        state,
        state.routes.filter((route) => route.key !== key),
      ),
    );
  return (
    <Fading
      direction={shouldFadeOut ? "out" : "in"}
      durationMs={FADE_MS}
      delayMs={shouldFadeOut ? COVER_MS : 0}
      onEnd={shouldFadeOut ? removeScreen : () => enterProduct(navigation, product)}
      style={styles.cover}
    >
      <MaxWidthWrapper>
        <Fading direction="in from below" durationMs={FADE_MS} delayMs={100} style={styles.text}>
          <Text
            role="heading"
            aria-label={`${t("welcome_to")} ${productNames[product]}`} // the logo below isn't part of the heading
            variant="bodyLarge"
          >
            {t("welcome_to")}
          </Text>
          <ProductLogo product={product} />
        </Fading>
      </MaxWidthWrapper>
    </Fading>
  );
}

const styles = StyleSheet.create({
  cover: { flex: 1, justifyContent: "center", backgroundColor: designSystem.colors.gray8 },
  text: { paddingLeft: 24, gap: 8, alignItems: "flex-start" },
});
