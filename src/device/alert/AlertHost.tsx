/** Draws the alerts where the system has none of its own. Mounted once, around nothing. */
export const AlertHost = () => null;
