import { registrations } from "../foundation/registrations";
import { sessionSteps } from "../session/user/sessionSteps";
import { useLinkingStore } from "./links/linkingStore";

export function registerFrame() {
  const { setOneLinkData, clearHandledSources } = useLinkingStore.getState();
  registrations.setOneLinkData = (link) => setOneLinkData(link as object);
  sessionSteps.clearHandledSources = clearHandledSources;
}
