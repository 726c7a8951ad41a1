import { CommonActions, useNavigation } from "@react-navigation/native";
import type { PropsWithChildren } from "react";
import { StyleSheet } from "react-native";
import { Row } from "../design/primitives/Box";
import { Button } from "../design/primitives/Button";
import { useTranslation } from "../foundation/texts/texts";
import { useCoreNavigation } from "./navigation/useCoreNavigation";

const GuestBar = ({ children }: PropsWithChildren) => (
  <Row padding="s16" gap="s12" backgroundColor="gray8" borderTopColor="gray5" style={styles.bar}>
    {children}
  </Row>
);

const styles = StyleSheet.create({ bar: { borderTopWidth: StyleSheet.hairlineWidth } });

export function GuestLoginBanner() {
  const { openLaunch } = useCoreNavigation();
  const { t } = useTranslation();
  return (
    <GuestBar>
      <Button flex variant="emphasis" label={`${t("login")}/${t("sign_up")}`} onPress={openLaunch} />
    </GuestBar>
  );
}

/** Lets a guest sign up or log in. Closing either screen leads to the launch screen. */
export function GuestLoginButtons() {
  const navigation = useNavigation();
  const { t } = useTranslation();
  const open = (name: "Register" | "Login") =>
    navigation.dispatch(CommonActions.reset({ index: 1, routes: [{ name: "Launch" }, { name }] }));
  return (
    <GuestBar>
      <Button flex variant="emphasis" label={t("sign_up")} onPress={() => open("Register")} />
      <Button flex label={t("login")} onPress={() => open("Login")} />
    </GuestBar>
  );
}
