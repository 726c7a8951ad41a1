import { findFocusedRoute, getStateFromPath as parsePath } from "@react-navigation/native";
import { isWeb } from "../../device/platform/platform";
import { logger } from "../../foundation/logging/logger";
import { Product } from "../../foundation/product";
import { save } from "../../foundation/storage/storage";
import { isPageReloaded, needsSignIn, useLinkingStore } from "../../frame/links/linkingStore";
import { isSignInPath, loggedLink, normalizePath } from "../../frame/links/linkPath";
import { activateProduct, getHomeRoute } from "../../frame/navigation/homeNavigation";
import { navigationRef } from "../../frame/navigation/navigationRef";
import { findProduct } from "../../session/state/activeProduct";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { getProductType } from "../../session/state/stateConfiguration";
import { user } from "../../session/user/user";
import { LINK_BLOCKED_PATHS, type LinkConfig, linkTable, pickParams } from "./linkTable";
import { GUEST_ROUTES, isScreen } from "./screens";

const isPicksSpecificUrl = (path = "") => path.includes("picks/") || path.includes("entry/");
const isSbkSpecificUrl = (path = "") => path.includes("sbk/");

type State = NonNullable<ReturnType<typeof parsePath>>;

const splash: State = { routes: [{ name: "Splash" }] };

/** Removes all params that the route's entry doesn't allow links to set. */
function removeOtherParams({ routes }: State, links: Record<string, LinkConfig> = {}) {
  const route = routes.at(-1);
  if (!route) return;
  const link = links[route.name];
  if (route.state) removeOtherParams(route.state, link?.screens);
  // Without its `path`, React Navigation builds a new URL from the allowed params.
  else Object.assign(route, { path: undefined, params: pickParams(route.params, link, "parse") });
}

/** Returns the route that the link table has for a path, with the params that links may set. */
function parseRoute(path: string): State | undefined {
  const state = parsePath(path, linkTable);
  if (state) removeOtherParams(state, linkTable.screens);
  return state;
}

/** Stores a campaign's data for the registration that may follow. */
function storeCampaign(path: string) {
  const values = new URLSearchParams(path.slice(path.search(/\?|$/)));
  const utm = [...values].filter(([name]) => name.includes("utm"));
  if (utm.length) void save("utm_parameters", Object.fromEntries(utm));
  if (!path.includes("deep_link_sub1")) return;
  logger.info("New onelink link", loggedLink(path));
  const promoCode = values.get("deep_link_sub1");
  if (promoCode) void save("promo_code", promoCode);
}

/** The identity server redirects browsers to this path, with a code that signs the user in. */
const isLoginPath = (path: string) => /^login\b/.test(path);

/** Lets a link wait for the next home, which opens it. A link to the sign-in itself doesn't wait. */
function openWithHome(path: string) {
  if (path && !isSignInPath(path)) useLinkingStore.getState().setPendingLink(path);
}

const isStateKnown = () => Boolean(useJurisdictionStore.getState().jurisdiction);

/**
 * Returns the splash screen if it must refresh the session or detect the state before a page can open. The state isn't stored when another
 * user has just signed in.
 */
function findNeededSplash(path: string): State | undefined {
  if (isLoginPath(path) || !user.session || (isStateKnown() && !user.sessionHasExpired())) return undefined;
  openWithHome(path);
  // Stores the owner now, because a user who continues as a guest is forgotten.
  if (isPageReloaded()) useLinkingStore.setState({ reloadedPage: { path, owner: user.profile.sub } });
  return splash;
}

/** Returns the screen that leads to the sign-in. The link waits until the user has signed in. */
function redirectToSignIn(path: string) {
  openWithHome(path);
  if (!isWeb) return splash;
  // `isSignInPath` is also true for the launch screen's path, "auth". That screen needs the state's configuration. The sign-in doesn't:
  // it opens the splash screen afterwards if the state is unknown.
  const canOpen = isLoginPath(path) || (isSignInPath(path) && isStateKnown());
  return canOpen ? parseRoute(path) : splash;
}

/** Whether the state's screen redirects guests to the launch screen. */
function isForUsersOnly(state: State) {
  const name = findFocusedRoute(state)?.name ?? "";
  return isScreen(name) && !GUEST_ROUTES.includes(name);
}

/** Returns the route that shows the identity server's page in the app, if it is open. */
const findOpenSignIn = () =>
  isWeb || !user.sessionHasExpired()
    ? undefined
    : navigationRef.getRootState()?.routes.find(({ name }) => name === "Login" || name === "Register");

/**
 * Makes a product the active one. The open screens belong to the other product. A user who went back to them would bet
 * there with the wrong header and location proof, so the product's home replaces them, below what the link opens.
 */
function switchProduct(product: Product, state: State | undefined): State | undefined {
  const linked = state?.routes.at(-1);
  if (!linked || useJurisdictionStore.getState().product === product) return state;
  activateProduct(product);
  const { name } = getHomeRoute(product);
  // The key creates a new stack. Without it, React Navigation would open the home above the old one.
  return { routes: linked.name === name ? [{ ...linked, key: name }] : [{ name, key: name }, linked] };
}

/**
 * Returns the state that a link opens: its route, or "Splash" if that can't open yet. Undefined means that the link
 * changes nothing.
 */
export function getStateFromPath(link: string): State | undefined {
  const path = normalizePath(link);
  const state = findState(path);
  if (!state) return undefined;
  const redirectsGuest = user.guest && isForUsersOnly(state);
  // Waits until the guest has signed in. As a `pendingLink`, it would open again while they are still a guest.
  if (redirectsGuest) useLinkingStore.getState().setPendingUserLink(path);
  // Otherwise the sign-in would close, with what the visitor has typed there.
  const signIn = redirectsGuest || state === splash ? findOpenSignIn() : undefined;
  return signIn ? { routes: [{ name: signIn.name, params: signIn.params }] } : state;
}

function findState(path: string): State | undefined {
  if (LINK_BLOCKED_PATHS.some((blocked) => path.includes(blocked))) return splash;
  const isPageOpening = isWeb && !navigationRef.isReady();
  if (isPageOpening) storeCampaign(path);
  const isSignedIn = !user.sessionHasExpired();
  const bringsNewCode = path.includes("code=");
  // A signed-in user may come back to the sign-in by the browser's history, but doesn't need it. Only a new code signs in again.
  if (isWeb && isSignInPath(path) && isSignedIn && !bringsNewCode) return splash;
  const neededSplash = isPageOpening ? findNeededSplash(path) : undefined;
  if (neededSplash) return neededSplash;
  if (needsSignIn()) return redirectToSignIn(path);

  const { jurisdiction, jurisdictionSettings, product } = useJurisdictionStore.getState();
  // An ineligible state's settings list products, too, but none is active there.
  const products = product === Product.None ? [] : (jurisdictionSettings?.products ?? []);
  const offered = products.map(({ uid }) => getProductType(uid));
  const isPlayable = (candidate: Product) =>
    Boolean(jurisdiction) && (product === candidate || offered.includes(candidate));
  // Screens without a link also have a URL. If such a page is reloaded, it starts at the surrounding home.
  const parseRouteOrHome = (home: string) =>
    parseRoute(path) ?? (isPageOpening ? { routes: [{ name: home }] } : undefined);

  if (isPicksSpecificUrl(path)) {
    const isSharedEntry = path.startsWith("entry/");
    const picks = findProduct(jurisdictionSettings?.products, Product.Pickem);
    // The home would ignore it.
    if (isSharedEntry && picks && !picks.settings.enable_share_and_reuse_lineups) return undefined;
    if (isSharedEntry) useLinkingStore.getState().setPendingLink(path);
    if (!isPlayable(Product.Pickem)) return splash;
    // The home imports a shared entry.
    const state = isSharedEntry ? { routes: [{ name: "PickemHome" }] } : parseRouteOrHome("PickemHome");
    return switchProduct(Product.Pickem, state);
  }
  if (isSbkSpecificUrl(path))
    return isPlayable(Product.Sportsbook) ? switchProduct(Product.Sportsbook, parseRouteOrHome("SBKHome")) : splash;
  return offered.length > 0 ? parseRoute(path) : splash;
}
