import { isRefusal } from "../../foundation/rest/errors";
import { path } from "../../foundation/rest/fields";
import { morvane } from "../../foundation/rest/morvane";
import { readAnew } from "../../foundation/rest/queryClient";
import { unread } from "../../foundation/rest/shape";
import { forThisUser, UserLeftError } from "../../foundation/stores/userData";
import type { Profile } from "../../foundation/user";
import { logRefusedUpdate, updateUserInformation } from "../../session/account/updateUserInformation";
import { getUserInfo } from "../../session/account/userInfo";
import { authUserKeys } from "../../session/account/userKeys";
import { actions } from "../../session/user/actions";
import { changeUser, user } from "../../session/user/user";
import { canShowSuccess } from "../changeOutcome";

/** Whether a change has been made. When its answer is lost, `look` sees what has come of it. */
async function isMade(change: Promise<unknown>, look: () => Promise<boolean>) {
  try {
    await change;
    return true;
  } catch (error) {
    if (error instanceof UserLeftError) throw error;
    return !isRefusal(error) && (await look().catch(() => false));
  } finally {
    void readAnew(authUserKeys.info());
  }
}

/** If that can't be done now, its claims follow later. */
const renewSession = () => forThisUser(actions.refresh().catch(() => null));

async function showContact(contact: Pick<Profile, "email" | "mobile_number">) {
  await renewSession();
  changeUser({ profile: { ...user.profile, ...contact } });
}

/** Changes the e-mail address by the code that was sent to the phone. Tells whether that is sure. */
export async function changeEmail(email: string, code: string) {
  if (!(await canShowSuccess())) return false;
  const isHeld = async () => (await getUserInfo()).data.email.toLowerCase() === email.toLowerCase();
  if (!(await isMade(updateUserInformation({ code, address: { email } }), isHeld))) return false;
  await showContact({ email });
  return true;
}

const phoneOf = (digits: string) => `+1${digits}`;

/** Tells the service a new number, which counts when `confirmPhoneNumber` has followed. */
export const registerPhoneNumber = (digits: string) =>
  isMade(
    updateUserInformation({ address: { phone_number: phoneOf(digits), phone_number_country_code: "+1" } }),
    async () => (await getUserInfo()).data.phone_number === phoneOf(digits),
  );

async function confirmKeycloakPhoneNumberChannel() {
  try {
    await morvane.post(path`/auth/user/confirm-channel`, unread, { json: { channel: "PHONE_NUMBER" } });
  } catch (error) {
    logRefusedUpdate("Error confirming the phone number", error, "error");
    throw error;
  }
}

/** Makes the registered number the user's, once its code was right. Tells whether that is sure. */
export async function confirmPhoneNumber(digits: string) {
  if (!(await canShowSuccess())) return false;
  const isHeld = async () => {
    await renewSession();
    return user.profile.mobile_number === phoneOf(digits);
  };
  if (!(await isMade(confirmKeycloakPhoneNumberChannel(), isHeld))) return false;
  await showContact({ mobile_number: phoneOf(digits) });
  return true;
}
