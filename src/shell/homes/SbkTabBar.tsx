import type { BottomTabBarProps } from "@react-navigation/bottom-tabs";
import { OwnPlace } from "../../design/loading/OwnPlace";
import { loadLater } from "../../foundation/loadLater";
import { TabBar } from "../tabs/TabBar";

const BetSlipBar = loadLater(() => import("../../sportsbook/slipScreen/BetSlipBar"));

/** The tabs of the sportsbook, and above them the bet slip while the user looks for bets. */
export const SbkTabBar = (props: BottomTabBarProps) => (
  <>
    {props.state.index === 0 ? (
      <OwnPlace waiting={null} failing={() => null}>
        <BetSlipBar />
      </OwnPlace>
    ) : null}
    <TabBar {...props} />
  </>
);
