import type { AppStateName } from "../appState/types";
import type { ResolvedDeepLink } from "../attribution/resolvedDeepLink";
import type { PushPayload } from "../marketing/types";
import type { Accuracy, PermissionStatus } from "../position/types";
import type { EnvironmentName } from "./environments";
import type { PlaceName } from "./places";
import { type Switches, usualSwitches } from "./switches";

/** What can be set on the phone that the preview and the unit tests run on. */
export type PhoneState = Switches & {
  appState: AppStateName;
  /** The environment that its build names. The app reads it as it starts. */
  builtFor: EnvironmentName;
  place: PlaceName;
  locationPermission: PermissionStatus;
  /** What the user answers when asked for the location. */
  grantsLocation: boolean;
  accuracy: Accuracy;
  allowsTracking: boolean;
  allowsPush: boolean;
  allowsCamera: boolean;
  passesBiometrics: boolean;
  /** The sites that would know the user again in a web view. */
  cookiesOf: string[];
  /** Whether the user comes to the end of a page in the browser over the app. */
  finishesBrowserSession: boolean;
  paysByVenmo: boolean;
  /** How the module that proves the place of a wager takes a request: "fails" answers without a proof. */
  compliance: "answers" | "refuses" | "fails" | "silent";
  /** A licence to prove the place that the provider has withdrawn. */
  withdrawnLicense: string | null;
  /** The attribution service's id of this install. */
  installId: string | null;
  /** The link that started the app. */
  launchLink: string | null;
  /** What the notification that opened the app held. */
  launchPush: PushPayload | null;
};

const initial: PhoneState = {
  ...usualSwitches,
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
  cookiesOf: [],
  finishesBrowserSession: true,
  paysByVenmo: true,
  compliance: "answers",
  withdrawnLicense: null,
  installId: "1700000000000-1234567",
  launchLink: null,
  launchPush: null,
};

/** Where the state outlives a reload. A browser test that needs another phone from the start writes it there first. */
const storedAs = "simulated-phone";
const page = () => (typeof sessionStorage === "undefined" ? undefined : sessionStorage);

function start(): PhoneState {
  const stored = JSON.parse(page()?.getItem(storedAs) ?? "{}") as Partial<PhoneState>;
  const started: PhoneState = { ...initial, ...stored, appState: "active" };
  store(started);
  return started;
}

/** What has opened the app opens it once. What opens it `next` was set just now. */
function store(state: PhoneState, next: Partial<PhoneState> = {}) {
  const { launchLink = null, launchPush = null } = next;
  page()?.setItem(storedAs, JSON.stringify({ ...state, launchLink, launchPush }));
}

let state = start();
/** Something that happens to the phone, and those who want to hear of it. */
function createSignal<Event>() {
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

const changed = createSignal<PhoneState>();

/** The phone's back button. The newest handler takes a press, else the container; answers whether anybody did. */
function createBackButton() {
  let handlers: { handle: () => void }[] = [];
  let goBack = () => false;
  return {
    onPress(handle: () => void) {
      // Wrapped, so that a handler registered twice is also taken away one by one.
      const entry = { handle };
      handlers = [entry, ...handlers];
      return () => {
        handlers = handlers.filter((other) => other !== entry);
      };
    },
    setGoBack(next: () => boolean) {
      goBack = next;
    },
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
    changed.send(state);
  },
  reset: () => phone.set(initial),
  onChange: changed.listen,

  back: createBackButton(),
  links: createSignal<string>(),
  deepLinks: createSignal<ResolvedDeepLink>(),
  pushes: createSignal<PushPayload>(),
  moduleEvents: createSignal<{ module: string; event: string; payload: unknown }>(),
};
