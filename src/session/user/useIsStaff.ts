import { CONSTANTS } from "../../foundation/config/constants";
import { useSource } from "../../foundation/source";
import { user } from "./user";

/** Whether a colleague is here, who may use the developer's tools. */
export const useIsStaff = () =>
  useSource(user, ({ profile }) => profile.email?.endsWith(`@${CONSTANTS.STAFF_EMAIL_DOMAIN}`) === true);
