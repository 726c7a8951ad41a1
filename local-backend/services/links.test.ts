import { startBackend, withHeaders } from "../testing/backend.ts";

const { testRequests } = startBackend("links");

testRequests(
  {
    link: {
      endpoint: "GET /services/links/api/link/demo",
      headers: withHeaders.bareToken,
      response: { payload: { entryId: "S1" } },
    },
    createLink: {
      endpoint: "POST /services/links/api/link",
      headers: withHeaders.bareToken,
      json: { payload: { entryId: "S1" }, user_id: "u", user_email: "e", type: "fantasy", meta: { title: "3 picks" } },
      optional: ["user_id", "user_email"],
    },
  },
  [["links.target", "settled", "link", 200, { payload: { entryId: "S-settled" } }]],
);
