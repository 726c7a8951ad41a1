import type { BottomTabBarProps } from "@react-navigation/bottom-tabs";
import { useSource } from "../../foundation/source";
import { GuestLoginButtons } from "../../frame/GuestLoginButtons";
import { PickBar } from "../../picks/pickBar/PickBar";
import { useBetslipStore } from "../../picks/slip/pickSlipStore";
import { user } from "../../session/user/user";
import { TabBar } from "../tabs/TabBar";
import { useTabBarVisibility } from "./useTabBarVisibility";

/** The tabs of Picks. Above them stand the slip while the user picks, and the ways in for a guest without one. */
export function PickemTabBar(props: BottomTabBarProps) {
  const isVisible = useTabBarVisibility();
  const isGuest = useSource(user, ({ guest }) => guest);
  const isSlipEmpty = useBetslipStore(({ betslip }) => betslip.length === 0);
  if (!isVisible) return null;
  return (
    <>
      {isGuest && isSlipEmpty ? <GuestLoginButtons /> : props.state.index === 0 ? <PickBar /> : null}
      <TabBar {...props} />
    </>
  );
}
