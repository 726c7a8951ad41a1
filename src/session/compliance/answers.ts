type Advice = { content?: string };
type Place = { region_code?: string };

/** What the compliance service says about a place, as it came. A refusal of another kind may lack any field. */
export type DecodedLocation = {
  /** Only true allows a wager. */
  can_bet?: boolean;
  /** The proof that an entry carries. */
  geo_session_token?: string;
  /** How many seconds the answer holds from its timestamp on. */
  session_timeout?: number | string;
  original_payload?: {
    nodes?: {
      timestamp?: string;
      ip?: Place & { ipaddress?: string };
      gps?: Place;
      wifi?: Place;
      gsm?: Place;
      error_message?: string;
      troubleshooter?: { message?: Advice | Advice[] };
    };
  };
};

/** What asking for a licence came to. Only a success has `license` and `expires`. */
export type LicenseResult = { license?: string; expires?: string; textResponse?: string; log?: string };

/** When a decoded answer stops holding, in epoch milliseconds; NaN when it doesn't say. */
export const expiryOf = ({ original_payload, session_timeout }: DecodedLocation) =>
  Date.parse(original_payload?.nodes?.timestamp ?? "") + Number.parseInt(`${session_timeout}`, 10) * 1000;
