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

/** How many milliseconds a decoded answer holds from its timestamp on; NaN when it doesn't say. */
export const lifetimeOf = ({ session_timeout }: DecodedLocation) => Number.parseInt(`${session_timeout}`, 10) * 1000;

/** Whether a decoded answer still holds. One from far ahead is older than the clock, which was set back, says. */
export function holdsNow(decoded: DecodedLocation) {
  const age = Date.now() - Date.parse(decoded.original_payload?.nodes?.timestamp ?? "");
  return Math.abs(age) < lifetimeOf(decoded);
}
