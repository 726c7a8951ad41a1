/*
 * Sends one message of each kind with a valid key and a named sender.
 */
import { startBackend } from "../testing/backend.ts";

const { testRequests } = startBackend("events");
/**
 * The colon ends the user name, and the password stays empty.
 */
const headers = () => ({ authorization: `Basic ${btoa("local-write-key:")}` });

testRequests({
  identify: { endpoint: "POST /services/events/v1/identify", headers, json: { userId: "u1" } },
  track: { endpoint: "POST /services/events/v1/track", headers, json: { anonymousId: "a1", event: "Clicked Add" } },
});
