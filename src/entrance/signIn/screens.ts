import { loadLater } from "../../foundation/loadLater";

const load = () => import("./AuthenticationScreens");

export const LoginScreen = loadLater(async () => ({ default: (await load()).LoginScreen }));
export const RegisterScreen = loadLater(async () => ({ default: (await load()).RegisterScreen }));

/** Prefetches both screens. If that fails, they load when they open. */
export const prefetchSignIn = () => void Promise.all([LoginScreen.fetch(), RegisterScreen.fetch()]).catch(() => {});
