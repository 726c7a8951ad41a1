import { useMutation } from "@tanstack/react-query";
import { RejectionSchema } from "../../../foundation/answers/payments";
import { logger } from "../../../foundation/logging/logger";
import { path } from "../../../foundation/rest/fields";
import { morvane } from "../../../foundation/rest/morvane";

async function rejectDeposit(user_wallet_id: string) {
  const answer = await morvane
    .post(path`/auth/wallet/reject-deposit`, RejectionSchema, { json: { user_wallet_id } })
    .catch((error) => error);
  if (answer?.success !== true) logger.warn("[Reject Deposit]", "Error rejecting deposit", answer);
}

/** Gives up a deposit whose page the user has left. Nobody waits for the answer. */
export const useRejectDeposit = () => useMutation({ mutationKey: ["reject-deposit"], mutationFn: rejectDeposit });
