import { useQuery } from "@tanstack/react-query";
import { RafSchema } from "../../foundation/answers/promotions";
import { prismicClient } from "../../foundation/cms/prismicClient";
import type { Shaped } from "../../foundation/rest/shape";
import { useActiveProductConfig } from "../../session/state/activeProduct";
import { usePrismicStaleTime } from "../../session/state/usePrismicStaleTime";

/** What editors write of the programme. */
export type RafDocument = Shaped<typeof RafSchema>;
export type Step = NonNullable<RafDocument["referralsteps"]>[number];

export const firstText = (text: RafDocument["title"]) => text?.[0]?.text ?? "";

/** The played product's programme for inviting friends. */
export function useRaf() {
  const uid = useActiveProductConfig()?.rafPromotionUid ?? "";
  return useQuery({
    queryKey: ["rafv2", uid],
    queryFn: async () => (await prismicClient.getByUID("rafv2", uid, RafSchema)).data,
    staleTime: usePrismicStaleTime(),
  });
}
