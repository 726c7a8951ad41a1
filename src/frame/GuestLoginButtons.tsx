import { CommonActions, useNavigation } from "@react-navigation/native";
import { Button } from "../design/primitives/Button";
import { useTranslation } from "../foundation/texts/texts";
import { GuestBar } from "./guest/GuestBar";

/** Invites a guest to sign up or to log in. Closing either leads to the launch screen. */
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
