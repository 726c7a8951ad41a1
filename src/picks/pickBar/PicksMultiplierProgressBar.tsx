import type { ComponentProps } from "react";
import { useBetslipStore } from "../slip/pickSlipStore";
import { useEntryRules } from "../slip/useEntryRules";
import { MultiplierProgressBar } from "./MultiplierProgressBar";

type Props = Omit<ComponentProps<typeof MultiplierProgressBar>, "progress" | "maxNumberOfPicks">;

/** How many picks the slip holds of those that it may. */
export function PicksMultiplierProgressBar(props: Props) {
  const numberOfPicks = useBetslipStore(({ betslip }) => betslip.length);
  const { maxNumberOfPicks } = useEntryRules();
  return <MultiplierProgressBar {...props} progress={numberOfPicks} maxNumberOfPicks={maxNumberOfPicks} />;
}
