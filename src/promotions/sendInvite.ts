import { createSheetProvider } from "../design/sheets/createSheetProvider";
import { loadLater } from "../foundation/loadLater";

/** Offers an invitation to copy, where there is no share sheet. */
export const [SendInviteProvider, useSendInvite] = createSheetProvider(
  loadLater(() => import("./referral/SendInviteModal")),
  ({ show }) => ({ showSendInviteModal: show }),
);
