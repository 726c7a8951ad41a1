/*
 * Requests a resized player picture from a started backend and expects SVG text, then status 415
 * under the switch.
 */
import { startBackend } from "../testing/backend.ts";

const { testRequestsAndSwitches } = startBackend("pictures");

testRequestsAndSwitches(
  {
    picture: {
      endpoint: "GET /services/cdn/image/width=128/https://any.host/services/pictures/players/7.svg",
      response: /^<svg/,
    },
  },
  [{ backendSwitch: "pictures.resize", value: "unsupported", request: "picture", status: 415 }],
);
