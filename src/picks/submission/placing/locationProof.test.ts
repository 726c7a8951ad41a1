import { logs } from "../../../foundation/logging/logger";
import * as clients from "../../../session/compliance/geocomplyClient";
import { proveLocation, UnprovedLocationError } from "./locationProof";

const token = "5f0c-proof";
const nodes = (ip: object, gps = {}, wifi = {}) => ({ original_payload: { nodes: { ip, gps, wifi } } });
const newJersey = nodes({ ipaddress: "203.0.113.5", region_code: "PA" }, { region_code: "NJ" });

test.each<[string, object | undefined, object | undefined]>([
  ["allowed", { can_bet: true, geo_session_token: token, ...newJersey }, { ip: "203.0.113.5", state: "NJ" }],
  ["allowed somewhere", { can_bet: true, geo_session_token: token }, { ip: "", state: "" }],
  [
    "for entries only",
    { can_bet: false, geo_session_token: token, ...nodes({ region_code: "CJ" }, { region_code: "" }) },
    { ip: "", state: "CJ" },
  ],
  ["refused", { can_bet: false, geo_session_token: token, ...newJersey }, undefined],
  ["without a proof", { can_bet: true, ...newJersey }, undefined],
  ["unknown", undefined, undefined],
])("the proof for a location that is %s", async (_, decoded, place) => {
  jest.spyOn(console, "error").mockImplementation();
  const request = () =>
    decoded ? Promise.resolve({ encoded: token, decoded }) : Promise.reject(new Error("No place"));
  jest.spyOn(clients, "getLocationProof").mockImplementation(request as never);
  const outcome = await proveLocation().catch((error) => error);
  if (place) expect(outcome).toEqual({ ...place, geoToken: token });
  else expect(outcome).toBeInstanceOf(UnprovedLocationError);
  // The token belongs in the request only.
  expect(JSON.stringify([logs, outcome instanceof Error && Object.values(outcome)])).not.toContain(token);
});
