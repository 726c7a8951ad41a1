import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { BottomBar } from "../../design/screen/BottomBar";
import { common } from "../../design/tokens/common";
import { SEPARATOR_HEIGHT } from "../../design/tokens/designSystem";
import { isWeb } from "../../device/platform/platform";
import { Share } from "../../device/share/share";
import { URLS } from "../../foundation/config/urls";
import { logger } from "../../foundation/logging/logger";
import { path } from "../../foundation/rest/fields";
import { useTranslation } from "../../foundation/texts/texts";
import { useActiveProductName } from "../../session/state/activeProduct";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { user } from "../../session/user/user";
import { showSendInviteModal } from "./raf";

export function RafBar() {
  const { t } = useTranslation("raf");
  const product = useActiveProductName();
  const invite = () => {
    const { jurisdiction = "" } = useJurisdictionStore.getState();
    const sub = user.profile.sub ?? "";
    const link = URLS.PROMO_RAF_PAGE_URL + path`/referafriend/v2/invite/${product}/${jurisdiction}/${sub}/`;
    if (isWeb) return showSendInviteModal({ link });
    Share.open({ url: link, failOnCancel: false }).catch((error) =>
      logger.warn("[RAF]", "The invitation isn't shared", error),
    );
  };
  return (
    <BottomBar>
      <Box backgroundColor="gray8" borderTopWidth={SEPARATOR_HEIGHT} borderTopColor="gray5">
        <Box padding="s16" style={common.narrow}>
          <Button hierarchy="primary" label={t("send_invite")} onPress={invite} />
        </Box>
      </Box>
    </BottomBar>
  );
}
