import { EarlyResponse, readJson, type Service, type ServiceRequest, type ServiceResponse } from "../core/service.ts";

type Message = { userId?: string; anonymousId?: string; event?: string };

/** The write key in each US state's configuration, as Basic authentication without a password. */
const credentials = `Basic ${btoa("local-write-key:")}`;

function readMessage(request: ServiceRequest) {
  if (request.headers.authorization !== credentials)
    throw new EarlyResponse({ status: 401, text: "Invalid write key" });
  const message = readJson<Message>(request);
  if (!message.userId && !message.anonymousId) throw new EarlyResponse({ status: 400, text: "There is no user id" });
  return message;
}

const accepted: ServiceResponse = { text: "OK" };

/** Receives the web client's analytics events. Tests find them in the list of recent requests. */
const analytics: Service = {
  routes: {
    "POST /services/analytics/v1/identify": (request) => {
      readMessage(request);
      return accepted;
    },
    "POST /services/analytics/v1/track": (request) => {
      if (!readMessage(request).event) throw new EarlyResponse({ status: 400, text: "The event has no name" });
      return accepted;
    },
  },
};

export default analytics;
