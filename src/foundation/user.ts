import { fixedSource, type Source } from "./ports";
import { Product } from "./product";

/** The identity server's last token response. The session store adds `expires_at`, in epoch ms. */
export type Session = {
  access_token?: string;
  refresh_token?: string;
  expires_in?: number;
  expires_at?: number;
  refresh_expires_in?: number;
  error?: string;
};

/** The claims of the access token. */
export type Profile = { sub?: string; email?: string; preferred_username?: string; mobile_number?: string };

export type UserState = {
  loading: boolean;
  hydrated: boolean;
  guest: boolean;
  session: Session | null;
  profile: Profile;
};

type CurrentUser = Source<UserState> & {
  sessionHasExpired: () => boolean;
  /** Refreshes the session if it has expired. Returns the old one if the identity server doesn't respond. */
  getSession: () => Promise<Session | null>;
  /** Refreshes the session. Returns null when the identity server rejects it. */
  refreshSession: () => Promise<Session | null>;
  /** Signs out a user whose session the service has ended. */
  endSession: () => Promise<void>;
  getAuthUserConfig: () => Promise<{ data: { config: { APPSFLYER_ID?: string | null } } }>;
};

/**
 * The user, for code that can't import the `session` folder because `session` imports it. At the start of the app, `session`
 * replaces these defaults, which describe a guest.
 */
export const currentUser: CurrentUser = {
  ...fixedSource<UserState>({ loading: false, hydrated: false, guest: true, session: null, profile: {} }),
  sessionHasExpired: () => true,
  getSession: async () => null,
  refreshSession: async () => null,
  endSession: async () => {},
  getAuthUserConfig: () => Promise.reject(new Error("The user's configuration can't be loaded yet")),
};

type JurisdictionState = {
  /** The code of the state where the user is: "OH". */
  jurisdiction?: string;
  product: Product;
  jurisdictionSettings?: { globalSettings?: { keyValuePairs?: Record<string, Record<string, string>> } };
};

type CurrentJurisdiction = Source<JurisdictionState> & {
  /**
   * True while the user plays the sportsbook, and on any other product whose settings have `native_sportsbook_enabled`. The bet slip
   * receives realtime updates only then.
   */
  isNativeSportsbook: () => boolean;
};

/** Where the user is, and the active product. `session` replaces these defaults, too. */
export const currentJurisdiction: CurrentJurisdiction = {
  ...fixedSource<JurisdictionState>({ product: Product.None }),
  isNativeSportsbook: () => false,
};
