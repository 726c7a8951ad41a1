import { useNavigation } from "@react-navigation/native";
import { useEffect } from "react";
import { loadLater } from "../foundation/loadLater";
import { navigateHome } from "../frame/navigation/homeNavigation";
import { useIsStaff, user } from "../session/user/user";

const Tools = loadLater(() => import("./Tools"));

export default function DeveloperScreen() {
  const navigation = useNavigation();
  const isStaff = useIsStaff();
  useEffect(() => {
    // Guests are redirected to the launch screen, as from every screen for users.
    if (!isStaff && !user.guest) navigateHome(navigation);
  }, [isStaff, navigation]);
  return isStaff ? <Tools /> : null;
}
