import { page } from "../../foundation/config/settings";

/** Any other address names the screen that the app begins with. */
export const opensAtSplash = () => page()?.pathname === "/";
