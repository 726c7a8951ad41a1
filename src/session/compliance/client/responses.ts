import { isRecent } from "../../../device/clock/isRecent";

type Advice = { content?: string };
type LocationSource = { region_code?: string };

/** The compliance service's response about a location. It may lack any field if it rejects the location. */
export type DecodedLocation = {
  /** Only true allows a wager. */
  can_bet?: boolean;
  /** The proof that is sent with an entry. */
  geo_session_token?: string;
  /** How long the response is valid after its timestamp, in seconds. */
  session_timeout?: number | string;
  original_payload?: {
    nodes?: {
      timestamp?: string;
      ip?: LocationSource & { ipaddress?: string };
      gps?: LocationSource;
      wifi?: LocationSource;
      gsm?: LocationSource;
      error_message?: string;
      troubleshooter?: { message?: Advice | Advice[] };
    };
  };
};

/** The result of a licence request. Only a success has `license` and `expires`. */
export type LicenseResult = { license?: string; expires?: string; textResponse?: string; log?: string };

/** Returns how long a decoded response is valid after its timestamp, in milliseconds, or NaN if it doesn't say. */
export const getLifetime = ({ session_timeout }: DecodedLocation) => Number.parseInt(`${session_timeout}`, 10) * 1000;

export const isStillValid = (decoded: DecodedLocation) =>
  isRecent(Date.parse(decoded.original_payload?.nodes?.timestamp ?? ""), getLifetime(decoded));
