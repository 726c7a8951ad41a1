import { links } from "../device/links/links";

/** Opens the app's own page in the system's settings, which holds every permission. A browser has none. */
export const openLocationSettings = () => links.openSettings();
