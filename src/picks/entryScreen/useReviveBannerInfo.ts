import { useQuery } from "@tanstack/react-query";
import { prismicClient } from "../../foundation/cms/prismicClient";
import { useActiveProductConfig } from "../../session/state/activeProduct";
import { usePrismicStaleTime } from "../../session/state/usePrismicStaleTime";

type ReviveBanner = { banner_title: string; banner_text: string; enabled: boolean };

/** What the editors say to those who have won with a revived pick. */
export function useReviveBannerInfo() {
  const uid = useActiveProductConfig()?.reviveBannerUid ?? "";
  return useQuery({
    queryKey: ["banner", uid],
    queryFn: async () => ({ content: (await prismicClient.getByUID<ReviveBanner>("banner", uid)).data }),
    staleTime: usePrismicStaleTime(),
    enabled: !!uid,
  });
}
