import { useQuery } from "@tanstack/react-query";
import { ReviveBannerSchema } from "../../foundation/answers/promotions";
import { prismicClient } from "../../foundation/cms/prismicClient";
import { useActiveProductConfig } from "../../session/state/activeProduct";
import { usePrismicStaleTime } from "../../session/state/usePrismicStaleTime";

/** What the editors say to those who have won with a revived pick. */
export function useReviveBannerInfo() {
  const uid = useActiveProductConfig()?.reviveBannerUid ?? "";
  return useQuery({
    queryKey: ["banner", uid],
    queryFn: async () => ({ content: (await prismicClient.getByUID("banner", uid, ReviveBannerSchema)).data }),
    staleTime: usePrismicStaleTime(),
    enabled: !!uid,
  });
}
