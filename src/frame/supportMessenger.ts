import { useNavigation } from "@react-navigation/native";
import { openPage } from "../design/webView/openPage";
import { isIos, systemVersion } from "../device/platform/platform";
import { explainMissingChat } from "../device/supportMessenger/missingChat";
import { supportMessenger } from "../device/supportMessenger/supportMessenger";
import type { MessengerUser } from "../device/supportMessenger/types";
import { PROD } from "../foundation/config/defineConfig";
import { getAppVersion, getEnv } from "../foundation/config/environment";
import { URLS } from "../foundation/config/urls";
import { useAuthUserConfig, userDueDiligenceSelector, userIdSelector } from "../session/account/userConfig";
import { useAuthUserInfo } from "../session/account/userInfo";
import { productSetting } from "../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../session/state/jurisdictionStore";
import { user } from "../session/user/user";

/** Returns the URL of the help centre. A state can have its own. */
export const useSupportUrl = () => useJurisdictionStore(productSetting("URLS", "SUPPORT_URL")) || URLS.SUPPORT_URL;

/** Support only answers users of the production app. */
const isSupportAvailable = () => getEnv() === PROD;

/** What the conversation is about. */
type Subject = { current_route?: string; payment_type?: string; payment_method?: string; payment_amount?: string };

const backOfficePage = (customerId?: string) =>
  customerId ? `${URLS.BACKOFFICE_URL_PRODUCTION}/customers/manage-user/${encodeURIComponent(customerId)}` : "";

/**
 * Returns a function that tells the messenger who the user is. Call it after every render: the hook renders the caller again when more
 * details of the user have loaded.
 */
export function useInitIntercom() {
  const product = useJurisdictionStore((state) => state.product);
  const jurisdiction = useJurisdictionStore((state) => state.jurisdiction);
  const { data: dueDiligence } = useAuthUserConfig({ select: userDueDiligenceSelector });
  const { data: customerId } = useAuthUserConfig({ select: userIdSelector });
  const { data: info } = useAuthUserInfo({ enabled: isSupportAvailable() });

  return ({ current_route = "", payment_type = "", payment_method = "", payment_amount = "" }: Subject = {}) => {
    // Only a new login replaces all attributes. The messenger carries out calls in order, so nothing has to wait.
    void closeIntercom();
    if (!isSupportAvailable()) return;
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

/** Adds attributes to what support sees of the user, such as a failed payment. */
export const updateUserDataForIntercom = (attributes: MessengerUser) => supportMessenger.updateUser(attributes);

export const closeIntercom = () => supportMessenger.logOut();

/**
 * Returns a function that opens the support chat. It opens the support page instead for users who aren't signed in, and
 * where there is no messenger, as in browsers. `beforeOpen` can set what the conversation is about.
 */
export function useLaunchIntercomMessenger(beforeOpen?: () => void) {
  const navigation = useNavigation();
  const uri = useSupportUrl();
  const openSupportPage = () => openPage(navigation, { uri });

  async function openMessenger() {
    beforeOpen?.();
    const presented = supportMessenger.present();
    // Otherwise a floating button could stay on the screen after the chat.
    supportMessenger.setLauncherVisible(false);
    if ((await presented).error) openSupportPage();
  }

  return {
    launchIntercomMessenger() {
      if (!isSupportAvailable()) explainMissingChat();
      else if (user.session?.access_token) void openMessenger();
      else openSupportPage();
    },
  };
}
