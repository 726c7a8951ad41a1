import { monitoring } from "../../device/monitoring/monitoring";
import { withoutSecrets } from "./withoutSecrets";

/** The part of React Navigation's container that view tracking uses. */
type Navigation = {
  getCurrentRoute(): { key: string; name: string } | undefined;
  addListener(event: "state", listener: () => void): unknown;
};

export const dataDogEnabled = () => true;

/** Reports each route as a view, starting with the current one. */
export function enableDataDogNavTracking(navigation: Navigation) {
  let reportedKey: string | undefined;
  const report = () => {
    const route = navigation.getCurrentRoute();
    if (!route || route.key === reportedKey) return;
    reportedKey = route.key;
    monitoring.startView(route.key, route.name);
  };
  navigation.addListener("state", report);
  report();
}

export const setDatadogUser = (id: string) => monitoring.setUser({ id });
export const trackRUMView = (name: string) => monitoring.startView(name, name);
export const trackRUMAction = (name: string, context?: object) => monitoring.addAction(name, withoutSecrets(context));
