import { useNavigation } from "@react-navigation/native";
import { useEffect, useState } from "react";
import { Animated, Pressable, StyleSheet } from "react-native";
import { LogoMarkIcon } from "../../design/icons/LogoMarkIcon";
import { Box, Row } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { BottomBar } from "../../design/screen/BottomBar";
import { Screen } from "../../design/screen/Screen";
import { common } from "../../design/tokens/common";
import { MAX_WEB_WIDTH } from "../../device/platform/platform";
import { NCPG_PHONE_NUMBER } from "../../foundation/config/appConstants";
import { openDialerWithNumber } from "../../foundation/dialer";
import { runAfterInteractions } from "../../foundation/effects/scheduling";
import { Product } from "../../foundation/product";
import { Trans } from "../../foundation/texts/Trans";
import { useTranslation } from "../../foundation/texts/texts";
import { useCoreNavigation } from "../../frame/navigation/useCoreNavigation";
import { useAvailableProducts, useIsGuestAllowedInCurrentJurisdiction } from "../../session/state/activeProduct";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { actions } from "../../session/user/actions";
import { prefetchSignIn } from "../signIn/screens";
import { LaunchCarousel, useIsShortLaunchScreen } from "./LaunchCarousel";
import { launchPromosSelector } from "./LaunchCarouselItem";

function ViewLobby() {
  const { t } = useTranslation("entrance");
  const { openHome } = useCoreNavigation();
  const continueAsGuest = () => {
    actions.setupGuestSession();
    // The sportsbook is for users only, and a link may have made it the active product.
    useJurisdictionStore.getState().actions.setProduct(Product.Pickem);
    openHome();
  };
  return (
    <Pressable role="button" hitSlop={12} onPress={continueAsGuest} style={styles.viewLobby}>
      <Text variant="titleMedium" color="purple2">
        {t("view_lobby")}
      </Text>
    </Pressable>
  );
}

const HelpLine = () => (
  <Text variant="bodySmaller" color="gray2" textAlign="center">
    <Trans i18nKey="entrance:help_line" values={{ phoneNumber: NCPG_PHONE_NUMBER }}>
      {"If you need help, call "}
      <Text
        variant="bodySmaller"
        color="gray2"
        textDecorationLine="underline"
        role="link"
        onPress={() => void openDialerWithNumber(NCPG_PHONE_NUMBER)}
      >
        {NCPG_PHONE_NUMBER}
      </Text>
    </Trans>
  </Text>
);

/** The first screen of visitors who aren't signed in. */
export function LaunchScreen() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const launchPromos = useJurisdictionStore(launchPromosSelector);
  const isGuestAllowed = useIsGuestAllowedInCurrentJurisdiction();
  const { isProductAvailable } = useAvailableProducts();
  const isShort = useIsShortLaunchScreen();
  const [scrollProgress] = useState(() => new Animated.Value(0));
  // The logo fades in with the second promotion.
  const [logoOpacity] = useState(() =>
    scrollProgress.interpolate({ inputRange: [0.35, 0.6], outputRange: [0, 1], extrapolate: "clamp" }),
  );
  useEffect(() => runAfterInteractions(prefetchSignIn), []);

  return (
    <Screen edges={["top", "bottom"]}>
      <Row height={56} alignItems="center" justifyContent="center" style={styles.content}>
        <Animated.View style={{ opacity: logoOpacity }}>
          <LogoMarkIcon width={32} height={32} />
        </Animated.View>
        {isGuestAllowed && isProductAvailable(Product.Pickem) ? <ViewLobby /> : null}
      </Row>
      <LaunchCarousel launchPromos={launchPromos} scrollProgress={scrollProgress} />
      <BottomBar>
        <Box
          flexDirection={isShort ? "row" : "column"}
          paddingHorizontal="s16"
          paddingBottom="s16"
          gap="s12"
          style={common.narrow}
        >
          <Button
            size="l"
            flex={isShort}
            variant="emphasis"
            label={t("create_account")}
            onPress={() => navigation.navigate("Register")}
          />
          <Button size="l" flex={isShort} label={t("sign_in")} onPress={() => navigation.navigate("Login")} />
        </Box>
        <Box paddingHorizontal="s16" paddingBottom="s16" style={styles.content}>
          <HelpLine />
        </Box>
      </BottomBar>
    </Screen>
  );
}

const styles = StyleSheet.create({
  content: { alignSelf: "center", width: "100%", maxWidth: MAX_WEB_WIDTH },
  viewLobby: { position: "absolute", right: 16 },
});
