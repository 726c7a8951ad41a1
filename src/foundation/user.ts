import { fixedSource, type Source } from "./source";

/** The identity server's last token answer, as it came. `expires_at` (epoch ms) is added by the session store. */
export type Session = {
  access_token?: string;
  refresh_token?: string;
  expires_in?: number;
  expires_at?: number;
  refresh_expires_in?: number;
  error?: string;
};

/** Claims of the access token. */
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
  /** Gives a usable session, refreshed first when it has expired; null for a guest. */
  getSession: () => Promise<Session | null>;
  /** Renews the session that is held; null when the identity server refuses. */
  refreshSession: () => Promise<Session | null>;
  logout: () => Promise<void>;
  getAuthUserConfig: () => Promise<{ data: { config: { APPSFLYER_ID?: string | null } } }>;
};

/** Who is here, for folders before `session`, which fills it in. Until then it is a guest. */
export const currentUser: CurrentUser = {
  ...fixedSource<UserState>({ loading: false, hydrated: false, guest: true, session: null, profile: {} }),
  sessionHasExpired: () => true,
  getSession: async () => null,
  refreshSession: async () => null,
  logout: async () => {},
  getAuthUserConfig: () => Promise.reject(new Error("Nobody knows the user's configuration yet")),
};
