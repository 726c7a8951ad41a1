import { startBackend, withHeaders } from "../testing/backend.ts";

const { testRequestsAndSwitches } = startBackend("links");

testRequestsAndSwitches(
  {
    link: {
      endpoint: "GET /services/links/api/link/demo",
      headers: withHeaders.tokenWithoutBearer,
      response: { payload: { entryId: "S1" } },
    },
    createLink: {
      endpoint: "POST /services/links/api/link",
      headers: withHeaders.tokenWithoutBearer,
      json: { payload: { entryId: "S1" }, user_id: "u", user_email: "e", type: "fantasy", meta: { title: "3 picks" } },
      optionalFields: ["user_id", "user_email"],
    },
  },
  [
    {
      backendSwitch: "links.target",
      value: "settled",
      request: "link",
      response: { payload: { entryId: "S-settled" } },
    },
  ],
);
