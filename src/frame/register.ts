import { NavigationContext, NavigationRouteContext } from "@react-navigation/native";
import { carryIntoSheets } from "../foundation/carryIntoSheets";
import { registrations } from "../foundation/registrations";
import { sessionSteps } from "../session/user/sessionSteps";
import { useLinkingStore } from "./links/linkingStore";

export function registerFrame() {
  carryIntoSheets(NavigationContext);
  carryIntoSheets(NavigationRouteContext);
  const { setOneLinkData, clearHandledSources } = useLinkingStore.getState();
  registrations.setOneLinkData = (link) => setOneLinkData(link as object);
  sessionSteps.clearHandledSources = clearHandledSources;
}
