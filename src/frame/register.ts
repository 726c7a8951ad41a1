import { NavigationContext, NavigationRouteContext } from "@react-navigation/native";
import { appLinks } from "../foundation/appLinks";
import { carryIntoSheets } from "../foundation/carryIntoSheets";
import { fillIn } from "../foundation/fillIn";
import { sessionSteps } from "../session/user/sessionSteps";
import { useLinkingStore } from "./links/linkingStore";
import { closeIntercom } from "./supportMessenger";

export function registerFrame() {
  carryIntoSheets(NavigationContext);
  carryIntoSheets(NavigationRouteContext);
  const { setOneLinkData, clearHandledSources } = useLinkingStore.getState();
  fillIn(appLinks, { setOneLinkData: (link) => setOneLinkData(link as object) });
  fillIn(sessionSteps, { clearHandledSources, closeIntercom });
}
