import { UpdateSchema } from "../../foundation/answers/verification";
import { isRefusal } from "../../foundation/rest/errors";
import { path } from "../../foundation/rest/fields";
import { morvane } from "../../foundation/rest/morvane";
import { UserLeftError } from "../../foundation/stores/userData";
import { logRefusedUpdate } from "../../session/account/logRefusedUpdate";

/** Gives "unknown" when the answer is lost: nobody can ask the service for a password. */
export async function updatePassword(password: string): Promise<"done" | "failed" | "unknown"> {
  try {
    const answer = await morvane.post(path`/auth/user/update-password`, UpdateSchema, {
      json: { password1: password, password2: password },
    });
    return answer?.data.update ? "done" : "failed";
  } catch (error) {
    if (error instanceof UserLeftError) throw error;
    logRefusedUpdate("Error updating password", error);
    return isRefusal(error) ? "failed" : "unknown";
  }
}
