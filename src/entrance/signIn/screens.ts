import { loadLater } from "../../foundation/loadLater";

export const LoginScreen = loadLater(() => import("./LoginScreen"));
export const RegisterScreen = loadLater(() => import("./RegisterScreen"));

/** Has both ready before the visitor asks for one. What can't be fetched now is fetched when it opens. */
export const fetchSignIn = () => void Promise.all([LoginScreen.fetch(), RegisterScreen.fetch()]).catch(() => {});
