import { Button } from "../design/primitives/Button";
import { useTranslation } from "../foundation/texts/texts";
import { GuestBar } from "./guest/GuestBar";
import { useCoreNavigation } from "./navigation/useCoreNavigation";

/** Leads a guest who wants to play to the launch screen. */
export function GuestLoginBanner() {
  const { openLaunch } = useCoreNavigation();
  const { t } = useTranslation();
  return (
    <GuestBar>
      <Button flex variant="emphasis" label={`${t("login")}/${t("sign_up")}`} onPress={openLaunch} />
    </GuestBar>
  );
}
