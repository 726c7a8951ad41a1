import { appLinks } from "../foundation/appLinks";
import { providePort } from "../foundation/ports";
import { registerFrame } from "../frame/register";
import { registerPicks } from "../picks/register";
import { registerSession } from "../session/register";
import { registerSports } from "../sports/register";
import { registerSportsbook } from "../sportsbook/register";
import { registerWallet } from "../wallet/register";
import { pathTo } from "./navigation/linkTable";

/**
 * Gives folders like `foundation` the functions and stores of folders that they can't import, like `session`. Runs before the first
 * render.
 */
export function registerFolders() {
  registerSession();
  registerFrame();
  registerSports();
  registerWallet();
  registerPicks();
  registerSportsbook();
  providePort(appLinks, { pathTo });
}
