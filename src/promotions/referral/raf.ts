import { useQuery } from "@tanstack/react-query";
import { prismicClient } from "../../foundation/cms/prismicClient";
import { ifReadable, listOf, listOfReadable, record, type Shaped, text } from "../../foundation/rest/shape";
import { useActiveProductConfig } from "../../session/state/activeProduct";
import { usePrismicStaleTime } from "../../session/state/usePrismicStaleTime";

const structuredText = ifReadable(listOf(record({ text: ifReadable(text) })));
const StepSchema = record({ step_name: structuredText });
export type Step = Shaped<typeof StepSchema>;

/** What editors write of the programme. */
export const RafSchema = record({
  icon: ifReadable(record({ url: ifReadable(text) })),
  title: structuredText,
  /** How a friend is invited. */
  referralsteps: ifReadable(listOfReadable(StepSchema)),
  /** What the friend has to do. */
  eligibilitysteps: ifReadable(listOfReadable(StepSchema)),
  /** Only a link to the web has an address. */
  termsconditionslink: ifReadable(record({ url: ifReadable(text) })),
  bonus_payout_info: structuredText,
});
export type RafDocument = Shaped<typeof RafSchema>;

export const firstText = (text: Shaped<typeof structuredText>) => text?.[0]?.text ?? "";

/** The played product's programme for inviting friends. */
export function useRaf() {
  const uid = useActiveProductConfig()?.rafPromotionUid ?? "";
  return useQuery({
    queryKey: ["rafv2", uid],
    queryFn: async () => (await prismicClient.getByUID("rafv2", uid, RafSchema)).data,
    staleTime: usePrismicStaleTime(),
  });
}
