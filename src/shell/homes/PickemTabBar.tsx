import type { BottomTabBarProps } from "@react-navigation/bottom-tabs";
import { useSource } from "../../foundation/source";
import { GuestLoginButtons } from "../../frame/GuestLoginButtons";
import { user } from "../../session/user/user";
import { TabBar } from "../tabs/TabBar";
import { useTabBarVisibility } from "./useTabBarVisibility";

export function PickemTabBar(props: BottomTabBarProps) {
  const isVisible = useTabBarVisibility();
  const isGuest = useSource(user, ({ guest }) => guest);
  if (!isVisible) return null;
  return (
    <>
      {isGuest ? <GuestLoginButtons /> : null}
      <TabBar {...props} />
    </>
  );
}
