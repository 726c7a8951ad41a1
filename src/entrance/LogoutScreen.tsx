import { useEffect } from "react";
import { LoadingScreen } from "../design/screen/Screen";
import { actions } from "../session/user/actions";

/** Signs the user out. Guests are then redirected to the launch screen. */
export function LogoutScreen() {
  useEffect(() => void actions.logout(), []);
  return <LoadingScreen />;
}
