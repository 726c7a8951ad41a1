import { useRef, useState } from "react";
import { MaxWidthWrapper } from "../../design/screen/MaxWidthWrapper";
import { Screen } from "../../design/screen/Screen";
import { ScreenNavBar } from "../../design/screen/ScreenNavBar";
import { AppWebView } from "../../design/webView/AppWebView";
import { Share } from "../../device/share/share";
import type { ShareOptions } from "../../device/share/types";
import type { WebViewHandle } from "../../device/webView/types";
import { URLS } from "../../foundation/config/urls";
import { useSource } from "../../foundation/ports";
import { path } from "../../foundation/rest/fields";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { user } from "../../session/user/user";
import { showSendInviteModal } from "./raf";

export default function InviteFriendsScreen() {
  const sub = useSource(user, ({ profile }) => profile.sub) ?? "";
  const uid = useJurisdictionStore((state) => state.jurisdictionSettings?.productConfig?.rafPromotionUid) ?? "";
  const page = useRef<WebViewHandle>(null);
  const [canGoBack, setCanGoBack] = useState(false);
  const showLinkToCopy = ({ message, url }: ShareOptions) =>
    showSendInviteModal({ link: [message, url].filter(Boolean).join(" ") });
  return (
    <Screen>
      <MaxWidthWrapper flex={1}>
        {/* Only goes back within the web page. The screen itself is the first one of a tab, so there is nothing to go back to. */}
        {canGoBack ? <ScreenNavBar isWide onClose={() => page.current?.goBack()} /> : null}
        <AppWebView
          ref={page}
          uri={URLS.PROMO_RAF_PAGE_URL + path`/${uid}?CustID=${sub}`}
          share={Share.hasSheet ? undefined : showLinkToCopy}
          onNavigationStateChange={(state) => setCanGoBack(state.canGoBack)}
        />
      </MaxWidthWrapper>
    </Screen>
  );
}
