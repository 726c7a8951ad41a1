import type { PlaceName } from "./places";
import { defaultSwitches, type EnvironmentName, type Switches } from "./switches";

/** "denied": the system may still ask the user. "blocked": the user refused, and the system won't ask again. */
export type LocationPermission = "granted" | "denied" | "blocked";

/** A link of a campaign, as the attribution service resolves it. */
export type DeepLink = { deepLinkStatus: string; data?: Record<string, unknown> };

/** The payload of a push notification. */
export type Push = { [field: string]: unknown };

/**
 * What can be set on the phone that the preview and the unit tests run on. Each capability's `.preview.ts` file
 * translates it into that capability's own contract.
 */
export type PhoneState = Switches & {
  appState: "active" | "inactive" | "background";
  /** The build's environment. The app reads it at start-up. */
  builtFor: EnvironmentName;
  place: PlaceName;
  locationPermission: LocationPermission;
  /** The user's answer when asked for the location. */
  grantsLocation: boolean;
  accuracy: "full" | "reduced" | "none";
  allowsTracking: boolean;
  allowsPush: boolean;
  allowsCamera: boolean;
  passesBiometrics: boolean;
  /** The sites whose cookies the web views hold. */
  sitesWithCookies: string[];
  /** Whether the user finishes what a page in the in-app browser asks for. */
  finishesBrowserSession: boolean;
  paysByVenmo: boolean;
  /** How the location-compliance module handles a request. "fails" responds without a proof. */
  compliance: "responds" | "refuses" | "fails" | "silent";
  /** The module refuses requests with this licence. */
  withdrawnLicense: string | null;
  /** The attribution service's id of this install. */
  installId: string | null;
  /** The link that started the app. */
  launchLink: string | null;
  /** The payload of the notification that started the app. */
  launchPush: Push | null;
};

const initialState: PhoneState = {
  ...defaultSwitches,
  appState: "active",
  builtFor: "staging",
  place: "CO",
  locationPermission: "granted",
  grantsLocation: true,
  accuracy: "full",
  allowsTracking: true,
  allowsPush: true,
  allowsCamera: true,
  passesBiometrics: true,
  sitesWithCookies: [],
  finishesBrowserSession: true,
  paysByVenmo: true,
  compliance: "responds",
  withdrawnLicense: null,
  installId: "1700000000000-1234567",
  launchLink: null,
  launchPush: null,
};

/** The state outlives a reload under this key. Browser tests write to it before the app starts. */
const storageKey = "simulated-phone";
/** Unit tests have no `sessionStorage`. */
const getStorage = () => (typeof sessionStorage === "undefined" ? undefined : sessionStorage);

function loadState(): PhoneState {
  const stored = JSON.parse(getStorage()?.getItem(storageKey) ?? "{}") as Partial<PhoneState>;
  const loaded: PhoneState = { ...initialState, ...stored, appState: "active" };
  store(loaded);
  return loaded;
}

/**
 * Stores the state for the next reload. A link or notification starts the app only once: it is stored by the change that sets it, and
 * removed by the next change or start.
 */
function store(state: PhoneState, changes: Partial<PhoneState> = {}) {
  const { launchLink = null, launchPush = null } = changes;
  getStorage()?.setItem(storageKey, JSON.stringify({ ...state, launchLink, launchPush }));
}

let state = loadState();

function createEmitter<Event>() {
  const listeners = new Set<(event: Event) => void>();
  return {
    send: (event: Event) => {
      for (const listener of [...listeners]) listener(event);
    },
    listen: (listener: (event: Event) => void) => {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}

const stateChanges = createEmitter<PhoneState>();

function createBackButton() {
  let handlers: { handle: () => void }[] = [];
  let goBack = () => false;
  return {
    onPress(handle: () => void) {
      // Wrapped, because the same handler may be registered twice and removed once.
      const entry = { handle };
      handlers = [entry, ...handlers];
      return () => {
        handlers = handlers.filter((other) => other !== entry);
      };
    },
    setGoBack(next: () => boolean) {
      goBack = next;
    },
    /** Calls the newest handler, or else the navigation container. Returns whether either of them handled the press. */
    press() {
      const [newest] = handlers;
      newest?.handle();
      return newest !== undefined || goBack();
    },
  };
}

export const phone = {
  get: () => state,
  set(changes: Partial<PhoneState>) {
    state = { ...state, ...changes };
    store(state, changes);
    stateChanges.send(state);
  },
  reset: () => phone.set(initialState),
  onChange: stateChanges.listen,

  back: createBackButton(),
  links: createEmitter<string>(),
  deepLinks: createEmitter<DeepLink>(),
  pushes: createEmitter<Push>(),
  moduleEvents: createEmitter<{ module: string; event: string; payload: unknown }>(),
};
