import { type Call, Refusal, readJson, type Service, type ServiceResponse } from "../core/service.ts";

type Message = { userId?: string; anonymousId?: string; event?: string };

/** The key from the states' documents, as Basic authentication without a password. */
const credentials = `Basic ${btoa("local-write-key:")}`;

function readMessage(call: Call) {
  if (call.headers.authorization !== credentials) throw new Refusal({ status: 401, text: "Invalid write key" });
  const message = readJson<Message>(call);
  if (!message.userId && !message.anonymousId) throw new Refusal({ status: 400, text: "Nobody is named" });
  return message;
}

const accepted: ServiceResponse = { text: "OK" };

/** The customer-data service for browsers. Tests find its events in the list of requests. */
const events: Service = {
  routes: {
    "POST /services/events/v1/identify": (call) => {
      readMessage(call);
      return accepted;
    },
    "POST /services/events/v1/track": (call) => {
      if (!readMessage(call).event) throw new Refusal({ status: 400, text: "The event has no name" });
      return accepted;
    },
  },
};

export default events;
