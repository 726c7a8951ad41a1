import { useQuery } from "@tanstack/react-query";
import { prismicClient } from "../../foundation/cms/prismicClient";
import { useActiveProductConfig } from "../../session/state/activeProduct";
import { usePrismicStaleTime } from "../../session/state/usePrismicStaleTime";

type StructuredText = { text?: string }[];
export type Step = { step_name?: StructuredText };

/** What editors write of the programme. */
export type RafDocument = {
  icon?: { url?: string | null };
  title?: StructuredText;
  /** How a friend is invited. */
  referralsteps?: Step[];
  /** What the friend has to do. */
  eligibilitysteps?: Step[];
  /** Only a link to the web has an address. */
  termsconditionslink?: { url?: string };
  bonus_payout_info?: StructuredText;
};

export const firstText = (text: StructuredText | undefined) => text?.[0]?.text ?? "";

/** The played product's programme for inviting friends. */
export function useRaf() {
  const uid = useActiveProductConfig()?.rafPromotionUid ?? "";
  return useQuery({
    queryKey: ["rafv2", uid],
    queryFn: async () => (await prismicClient.getByUID<RafDocument>("rafv2", uid)).data,
    staleTime: usePrismicStaleTime(),
  });
}
