import { datadogLogs } from "@datadog/browser-logs";
import { datadogRum } from "@datadog/browser-rum-slim";
import { requireKeys } from "../../vendors/browserService";
import type { Monitoring } from "../types";

/** Queries may hold sign-in codes, keys and locations. */
const withoutQuery = (address = "") => address.replace(/[?#].*/, "");

type MonitoringEvent = {
  view: { url?: string; referrer?: string };
  resource?: { url?: string };
  http?: { url?: string };
};

/** Runs before an event is sent. Returning false would drop the event. */
function cleanAddresses({ view, resource, http }: MonitoringEvent) {
  view.url = withoutQuery(view.url);
  view.referrer = withoutQuery(view.referrer);
  if (resource) resource.url = withoutQuery(resource.url);
  if (http) http.url = withoutQuery(http.url);
  return true;
}

export const browserMonitoring: Monitoring = {
  start(settings) {
    const { clientToken, applicationId, environment, sessionSamplingRate } = settings;
    requireKeys(clientToken, applicationId);
    const common = { clientToken, service: "web-client", env: environment.toLowerCase(), beforeSend: cleanAddresses };
    datadogLogs.init({ ...common, forwardErrorsToLogs: settings.trackErrors });
    datadogRum.init({
      ...common,
      applicationId,
      sessionSampleRate: sessionSamplingRate,
      trackViewsManually: true,
      trackUserInteractions: settings.trackInteractions,
      trackResources: settings.trackResources,
      allowedTracingUrls: settings.firstPartyHosts.map((host) => `https://${host}`),
    });
  },
  log: (level, message, context) => datadogLogs.logger[level](message, context),
  setUser(user) {
    datadogLogs.setUser(user);
    datadogRum.setUser(user);
  },
  clearUser() {
    datadogLogs.clearUser();
    datadogRum.clearUser();
  },
  startView: (_key, name) => datadogRum.startView({ name }),
  addAction: (name, context) => datadogRum.addAction(name, context),
};
