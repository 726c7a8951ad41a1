import { useNavigation } from "@react-navigation/native";
import { openPage } from "../design/webView/openPage";
import { isIos, systemVersion } from "../device/platform/platform";
import { supportMessenger } from "../device/supportMessenger/supportMessenger";
import type { MessengerUser } from "../device/supportMessenger/types";
import { tellOfChat } from "../device/supportMessenger/unanswered";
import { PROD } from "../foundation/config/defineConfig";
import { getAppVersion, getEnv } from "../foundation/config/environment";
import { URLS } from "../foundation/config/urls";
import { useAuthUserConfig, userDueDiligenceSelector, userIdSelector } from "../session/account/userConfig";
import { useAuthUserInfo } from "../session/account/userInfo";
import { useJurisdictionStore } from "../session/state/jurisdictionStore";
import { useSupportUrl } from "../session/state/useSupportUrl";
import { user } from "../session/user/user";

/** Support answers only those who play for real. */
const isAnswered = () => getEnv() === PROD;

/** What a conversation is about. */
type Subject = { current_route?: string; payment_type?: string; payment_method?: string; payment_amount?: string };

const backOfficePage = (customerId?: string) =>
  customerId ? `${URLS.BACKOFFICE_URL_PRODUCTION}/customers/manage-user/${encodeURIComponent(customerId)}` : "";

/**
 * Gives the way to tell the messenger whom support talks to. Whoever holds it is drawn again when there is more to tell.
 */
export function useInitIntercom() {
  const product = useJurisdictionStore((state) => state.product);
  const jurisdiction = useJurisdictionStore((state) => state.jurisdiction);
  const { data: dueDiligence } = useAuthUserConfig({ select: userDueDiligenceSelector });
  const { data: customerId } = useAuthUserConfig({ select: userIdSelector });
  const { data: info } = useAuthUserInfo({ enabled: isAnswered() });

  return ({ current_route = "", payment_type = "", payment_method = "", payment_amount = "" }: Subject = {}) => {
    void closeIntercom();
    if (!isAnswered()) return;
    const { email, sub } = user.profile;
    supportMessenger.logIn({
      email,
      userId: sub,
      name: info?.first_name && info.last_name ? `${info.first_name} ${info.last_name}` : "",
      phone: info?.phone_number ?? "",
      customAttributes: {
        product,
        location: jurisdiction ?? "",
        platform: isIos ? "iOS" : "Android",
        platformVersion: systemVersion,
        appVersion: getAppVersion() ?? "",
        current_route,
        payment_type,
        payment_method,
        payment_amount,
        edd_status: dueDiligence ?? "",
        bo_link: backOfficePage(customerId),
      },
    });
  };
}

/** Adds to what support sees of the user, as the payment that went wrong. */
export const updateUserDataForIntercom = (attributes: MessengerUser) => supportMessenger.updateUser(attributes);

export const closeIntercom = () => supportMessenger.logOut();

/**
 * Opens the chat with support, for a button of the calling screen. Who isn't signed in gets the support page, and so does
 * everyone where there is no messenger, as in browsers. `beforeOpen` can say what the conversation will be about.
 */
export function useLaunchIntercomMessenger(beforeOpen?: () => void) {
  const navigation = useNavigation();
  const uri = useSupportUrl();
  const openSupportPage = () => openPage(navigation, { uri });

  async function openMessenger() {
    beforeOpen?.();
    const presented = supportMessenger.present();
    supportMessenger.setLauncherVisible(false);
    if ((await presented).error) openSupportPage();
  }

  return {
    launchIntercomMessenger() {
      if (!isAnswered()) tellOfChat();
      else if (user.session?.access_token) void openMessenger();
      else openSupportPage();
    },
  };
}
