import { logs } from "../../../foundation/logging/logger";
import * as clients from "../../../session/compliance/geocomplyClient";
import { proveLocation, UnprovedLocationError } from "./locationProof";

const token = "5f0c-proof";
const locatedBy = (ip: object, gps = {}) => ({ original_payload: { nodes: { ip, gps, wifi: {} } } });
/** The phone is in New Jersey, though its IP address is registered in Pennsylvania. */
const newJersey = locatedBy({ ipaddress: "203.0.113.5", region_code: "PA" }, { region_code: "NJ" });

// The service's code for regions where entries are allowed, but bets aren't, is "CJ".
test.each<[situation: string, response: object | undefined, proved: { ip: string; state: string } | undefined]>([
  ["allowed", { can_bet: true, geo_session_token: token, ...newJersey }, { ip: "203.0.113.5", state: "NJ" }],
  ["allowed, in an unknown state", { can_bet: true, geo_session_token: token }, { ip: "", state: "" }],
  [
    "allowed for entries but not for bets",
    { can_bet: false, geo_session_token: token, ...locatedBy({ region_code: "CJ" }, { region_code: "" }) },
    { ip: "", state: "CJ" },
  ],
  ["rejected", { can_bet: false, geo_session_token: token, ...newJersey }, undefined],
  ["allowed, but without a proof", { can_bet: true, ...newJersey }, undefined],
  ["unknown", undefined, undefined],
])("the proof for a location that is %s", async (_, decoded, proved) => {
  jest.spyOn(console, "error").mockImplementation();
  const request = () =>
    decoded ? Promise.resolve({ encoded: token, decoded }) : Promise.reject(new Error("No location"));
  jest.spyOn(clients, "getLocationProof").mockImplementation(request as never);
  const result = await proveLocation().catch((error) => error);
  if (proved) expect(result).toEqual({ ...proved, geoToken: token });
  else expect(result).toBeInstanceOf(UnprovedLocationError);
  // Neither the log nor an error may contain the token. A successful result does, for the request.
  expect(JSON.stringify([logs, result instanceof Error && Object.values(result)])).not.toContain(token);
});
