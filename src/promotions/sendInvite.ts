import { appSheet } from "../design/sheets/appSheet";
import { loadLater } from "../foundation/loadLater";

/** Offers an invitation to copy, where there is no share sheet. */
export const showSendInviteModal = appSheet(loadLater(() => import("./referral/SendInviteModal")));
