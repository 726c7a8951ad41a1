import { useQuery } from "@tanstack/react-query";
import { prismicClient } from "../../foundation/cms/prismicClient";
import { flag, ifReadable, record, text } from "../../foundation/rest/shape";
import { useActiveProductConfig } from "../../session/state/activeProduct";
import { usePrismicStaleTime } from "../../session/state/usePrismicStaleTime";

export const ReviveBannerSchema = record({ banner_title: text, banner_text: text, enabled: ifReadable(flag) });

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
