import { Refusal, readJson, type Service, type ServiceRequest, type ServiceResponse } from "../core/service.ts";

type Message = { userId?: string; anonymousId?: string; event?: string };

/** The key from the states' documents, as Basic authentication without a password. */
const credentials = `Basic ${btoa("local-write-key:")}`;

function readMessage(request: ServiceRequest) {
  if (request.headers.authorization !== credentials) throw new Refusal({ status: 401, text: "Invalid write key" });
  const message = readJson<Message>(request);
  if (!message.userId && !message.anonymousId) throw new Refusal({ status: 400, text: "Nobody is named" });
  return message;
}

const accepted: ServiceResponse = { text: "OK" };

/** The customer-data service for browsers. Tests find its events in the list of requests. */
const events: Service = {
  routes: {
    "POST /services/analytics/v1/identify": (request) => {
      readMessage(request);
      return accepted;
    },
    "POST /services/analytics/v1/track": (request) => {
      if (!readMessage(request).event) throw new Refusal({ status: 400, text: "The event has no name" });
      return accepted;
    },
  },
};

export default events;
