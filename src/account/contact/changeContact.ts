import { useNavigation } from "@react-navigation/native";
import { isRefusal } from "../../foundation/rest/errors";
import { path } from "../../foundation/rest/fields";
import { morvane } from "../../foundation/rest/morvane";
import { refetchAfterChange } from "../../foundation/rest/queryClient";
import { ignoreBody } from "../../foundation/rest/schema";
import { rejectAfterSignOut } from "../../foundation/stores/userData";
import { useTranslation } from "../../foundation/texts/texts";
import type { Profile } from "../../foundation/user";
import { isExplained } from "../../foundation/validSession";
import { navigateHome } from "../../frame/navigation/homeNavigation";
import { logRejectedUpdate, updateUserInformation } from "../../session/account/updateUserInformation";
import { getUserInfo } from "../../session/account/userInfo";
import { authUserKeys } from "../../session/account/userKeys";
import { useActiveProductName } from "../../session/state/activeProduct";
import { actions } from "../../session/user/actions";
import { changeUser, user } from "../../session/user/user";
import { preloadSuccessScreen } from "../successScreen";

/** Sends a change, and returns whether the service has made it. If the response is lost, `checkIfSaved` finds out. */
async function sendChange(send: () => Promise<unknown>, checkIfSaved: () => Promise<boolean>) {
  try {
    await send();
    return true;
  } catch (error) {
    if (isExplained(error)) throw error;
    return !isRefusal(error) && (await checkIfSaved().catch(() => false));
  } finally {
    void refetchAfterChange(authUserKeys.info());
  }
}

/** The access token holds the profile. If the session can't be refreshed now, a later refresh updates it. */
const refreshSession = () => rejectAfterSignOut(actions.refresh().catch(() => null));

/** Shows the new contact data even if the session couldn't be refreshed. */
async function updateProfile(contact: Pick<Profile, "email" | "mobile_number">) {
  await refreshSession();
  changeUser({ profile: { ...user.profile, ...contact } });
}

/**
 * Changes the e-mail address, using the code that was sent to the phone. Returns true only if the change is certain.
 */
export async function changeEmail(email: string, code: string) {
  // If the screen that shows the success can't be loaded, the change isn't sent.
  if (!(await preloadSuccessScreen())) return false;
  const isSaved = async () => (await getUserInfo()).data.email.toLowerCase() === email.toLowerCase();
  const isChanged = await sendChange(() => updateUserInformation({ code, address: { email } }), isSaved);
  if (!isChanged) return false;
  await updateProfile({ email });
  return true;
}

/** "2015550123" -> "+12015550123" */
const toInternationalNumber = (digits: string) => `+1${digits}`;

/** Registers a new number with the service. `confirmPhoneNumber` completes the change. */
export const registerPhoneNumber = (digits: string) =>
  sendChange(
    () =>
      updateUserInformation({
        address: { phone_number: toInternationalNumber(digits), phone_number_country_code: "+1" },
      }),
    async () => (await getUserInfo()).data.phone_number === toInternationalNumber(digits),
  );

async function confirmKeycloakPhoneNumberChannel() {
  try {
    await morvane.post(path`/auth/user/confirm-channel`, ignoreBody, { json: { channel: "PHONE_NUMBER" } });
  } catch (error) {
    logRejectedUpdate("Error confirming the phone number", error, "error");
    throw error;
  }
}

/**
 * Completes the change to a registered number, after the user has entered the code sent to it. Returns true only if the
 * change is certain.
 */
export async function confirmPhoneNumber(digits: string) {
  if (!(await preloadSuccessScreen())) return false;
  const isSaved = async () => {
    await refreshSession();
    return user.profile.mobile_number === toInternationalNumber(digits);
  };
  if (!(await sendChange(confirmKeycloakPhoneNumberChannel, isSaved))) return false;
  await updateProfile({ mobile_number: toInternationalNumber(digits) });
  return true;
}

/** Returns a function that says that the phone number hasn't been changed. */
export function usePhoneNumberError() {
  const { t } = useTranslation("account");
  const navigation = useNavigation();
  const product = useActiveProductName();
  return () =>
    navigation.navigate("ErrorModal", {
      title: t("edit_phone_number_failure_title"),
      subtitle: t("edit_phone_number_failure_description"),
      primaryButton: t("common:go_to_product_lobby", { product }),
      handlePress: () => navigateHome(navigation),
    });
}
