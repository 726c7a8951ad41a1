import { isWeb } from "../../../device/platform/platform";
import { logger } from "../../../foundation/logging/logger";
import type { Product } from "../../../foundation/product";
import { accessToken } from "../../../foundation/rest/headers";
import { send } from "../../../foundation/rest/send";
import { read, save } from "../../../foundation/storage/storage";
import { productSetting } from "../../state/flagsAndSettings";
import { useJurisdictionStore } from "../../state/jurisdictionStore";
import { whenStored } from "../../user/storedUser";
import { ReasonCode } from "./reasonCodes";
import type { DecodedLocation, LicenseResult } from "./responses";

export const LOG_TAG = isWeb ? "[GeoComplyWeb]" : "[GeoComply]";

/** What the native module receives with every request, besides the licence. */
type Configs = {
  product: Product;
  jurisdiction: string;
  custom_fields: { geo_ip_detect?: string };
  /** The user whom the last new licence is for. Requests for a proof replace it with the current user's id. */
  userId?: string;
  reason_code?: ReasonCode;
  reason?: string;
};

const getServiceUrl = (key: "GEOCOMPLY_LICENSE_SERVER_URL" | "GEOCOMPLY_DECODE_PAYLOAD_URL") =>
  productSetting("URLS", key)(useJurisdictionStore.getState()) ?? "";

/** Reads a stored value of the current user. It first waits until the previous user's values have been deleted. */
export async function readForCurrentUser<Value>(key: string) {
  await whenStored();
  return read<Value>(key);
}

/** The services behind the proofs: one issues licences, the other decodes proofs. */
export class GeocomplyClientBase {
  configs: Configs;
  /** The licence that this client fetched in this run. */
  license?: string;
  expires?: string;

  readonly STORAGE_GEO_LICENSE_KEY: string;
  readonly STORAGE_GEO_PAYLOAD_KEY: string;
  readonly STORAGE_GEO_ENCODED_PAYLOAD_KEY: string;
  readonly LICENSE_SERVER_URL = getServiceUrl("GEOCOMPLY_LICENSE_SERVER_URL");
  readonly DECODE_PAYLOAD_URL = getServiceUrl("GEOCOMPLY_DECODE_PAYLOAD_URL");

  /** Increases when earlier requests become outdated, as by a new IP address. Their responses aren't cached. */
  protected generation = 0;

  constructor(product: Product, jurisdiction: string) {
    this.configs = { product, jurisdiction, custom_fields: {} };
    const getStorageKey = (name: string) => `${name}${isWeb ? "Web" : ""}-${product}-${jurisdiction}`;
    this.STORAGE_GEO_LICENSE_KEY = getStorageKey("storageGeoLicenseKey");
    this.STORAGE_GEO_PAYLOAD_KEY = getStorageKey("storageGeoPayloadKey");
    this.STORAGE_GEO_ENCODED_PAYLOAD_KEY = getStorageKey("storageGeoEncodedPayloadKey");
  }

  /** Returns the stored licence while it is valid, else a new one. After a new one, the next location request's reason is LOGIN. */
  async init({ userId }: { userId: string }): Promise<LicenseResult> {
    const stored = await readForCurrentUser<LicenseResult>(this.STORAGE_GEO_LICENSE_KEY);
    if (stored && Date.parse(stored.expires ?? "") >= Date.now()) return stored;

    Object.assign(this.configs, { userId, reason_code: ReasonCode.LOGIN, reason: "LOGIN" });
    const { generation } = this;
    const result = await this.requestLicense();
    if (generation === this.generation) {
      this.license = result.license;
      this.expires = result.expires;
      await save(this.STORAGE_GEO_LICENSE_KEY, result);
    }
    return result;
  }

  /** Never fails: errors are in the result. */
  async requestLicense(): Promise<LicenseResult> {
    try {
      const { text } = await send(this.LICENSE_SERVER_URL + (isWeb ? "?clientType=WEB" : ""), {
        headers: { Authorization: accessToken() },
      });
      const { readLicense } = await import("./readLicense");
      const issuedLicense = readLicense(text);
      if (issuedLicense) return { ...issuedLicense, log: "The licence was issued" };
      logger.error(LOG_TAG, "LICENSE SERVER ERROR", text);
      return { textResponse: text };
    } catch (error) {
      logger.warn(LOG_TAG, "geocomply-request license error", error);
      return { log: `The licence request failed: ${error}` };
    }
  }

  getDecodedPayloadRequest(payload: string) {
    return send(this.DECODE_PAYLOAD_URL, {
      method: "POST",
      headers: { "Content-Type": "application/json" },
      body: JSON.stringify({ payload }),
    });
  }

  async decodePayload(encoded: string): Promise<DecodedLocation> {
    const { status, text } = await this.getDecodedPayloadRequest(encoded);
    // The response to a failure is returned, too. It may tell the user the reason, and allows no wager, because it has no `can_bet`.
    if (status !== 200) logger.error(LOG_TAG, "DECODE PAYLOAD ERROR", status);
    const decoded = parseRecord(text);
    logger.info(LOG_TAG, "DECODE PAYLOAD FINISHED", status);
    return decoded;
  }
}

/** Parses a record without the parser's own error, which would quote the text and so a token. */
function parseRecord(text: string): DecodedLocation {
  let parsed: unknown;
  try {
    parsed = JSON.parse(text);
  } catch {}
  if (typeof parsed !== "object" || parsed === null) throw new Error("The decoded payload is not a JSON record");
  return parsed;
}
