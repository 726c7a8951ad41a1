import { startBackend } from "../testing/backend.ts";

const { testRequests } = startBackend("pictures");

testRequests(
  {
    picture: {
      ask: "GET /services/cdn/image/width=128/https://any.host/services/pictures/players/7.svg",
      gives: /^<svg/,
    },
  },
  [["pictures.resize", "unsupported", "picture", 415]],
);
