import { NavigationContext, NavigationRouteContext } from "@react-navigation/native";
import { appLinks } from "../foundation/appLinks";
import { providePort } from "../foundation/ports";
import { shareWithSheets } from "../foundation/sheetContexts";
import { sessionSteps } from "../session/user/sessionSteps";
import { useLinkingStore } from "./links/linkingStore";
import { closeIntercom } from "./supportMessenger";

export function registerFrame() {
  shareWithSheets(NavigationContext);
  shareWithSheets(NavigationRouteContext);
  const { setOneLinkData, clearHandledSources } = useLinkingStore.getState();
  providePort(appLinks, { setOneLinkData: (link) => setOneLinkData(link as object) });
  providePort(sessionSteps, { clearHandledSources, closeIntercom });
}
