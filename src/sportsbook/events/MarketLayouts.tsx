import type { SbkEvent } from "../../sports/sportsbook/events";
import type { SbkMarket } from "../markets/records";
import { MultiSplitStandardMarket } from "./layouts/MultiSplitStandardMarket";
import { StackedStandardMarket } from "./layouts/StackedStandardMarket";
import { SplitStandardMarket } from "./SplitStandardMarket";

type Props = {
  event: SbkEvent;
  /** All of one type: its lines, and those of both teams where it is about a team. */
  markets: SbkMarket[];
  layout?: string;
  testID?: string;
};

/** What can be bet on in a market, laid out as the service wants it. */
export function MarketLayouts({ layout, testID = "", ...market }: Props) {
  if (layout === "stacked_standard") return <StackedStandardMarket {...market} testID={`${testID}-stackedStandard`} />;
  if (layout === "multi_split_standard")
    return <MultiSplitStandardMarket {...market} testID={`${testID}-multiStackedStandard`} />;
  if (layout === "three_split_standard")
    return <SplitStandardMarket {...market} columns={3} testID={`${testID}-threeSplit`} />;
  return <SplitStandardMarket {...market} testID={testID} />;
}
