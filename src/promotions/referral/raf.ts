import { useQuery } from "@tanstack/react-query";
import { appSheet } from "../../design/sheets/appSheet";
import { prismicClient } from "../../foundation/cms/prismicClient";
import { loadLater } from "../../foundation/loadLater";
import { RafSchema } from "../../foundation/responses/promotions";
import type { Infer } from "../../foundation/rest/schema";
import { useActiveProductConfig } from "../../session/state/activeProduct";
import { usePrismicStaleTime } from "../../session/state/usePrismicStaleTime";

/** The texts of the referral program, as written by editors. */
export type RafDocument = Infer<typeof RafSchema>;
export type Step = NonNullable<RafDocument["referralsteps"]>[number];

export const firstText = (text: RafDocument["title"]) => text?.[0]?.text ?? "";

/** Reads the active product's referral program. */
export function useRaf() {
  const uid = useActiveProductConfig()?.rafPromotionUid ?? "";
  return useQuery({
    queryKey: ["rafv2", uid],
    queryFn: async () => (await prismicClient.getByUID("rafv2", uid, RafSchema)).data,
    staleTime: usePrismicStaleTime(),
  });
}

/** Offers to copy the invitation. */
export const showSendInviteModal = appSheet(loadLater(() => import("./SendInviteModal")));

// Sample data: no service reports the results of invitations yet. Until one does, nothing in the app leads to the screens
// that show them.

export const summary = { settled: "0", earned: "$0" };

export const activeReferrals = [{ name: "Alex", status: "In progress" }];

export type Referral = {
  from: string;
  /** The date of the award, or on which the invitation expired. */
  awardedOn: string;
  /** In whole dollars. */
  amount: string;
  status: "settled" | "expired";
};

export const sampleReferralHistory: Referral[] = [
  { from: "Alex", awardedOn: "10/30/24", amount: "25", status: "settled" },
  { from: "Sam", awardedOn: "10/30/24", amount: "25", status: "expired" },
];
