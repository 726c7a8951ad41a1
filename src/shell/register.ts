import { appLinks } from "../foundation/appLinks";
import { providePort } from "../foundation/ports";
import { registerFrame } from "../frame/register";
import { registerPicks } from "../picks/register";
import { registerSession } from "../session/register";
import { registerSports } from "../sports/register";
import { registerSportsbook } from "../sportsbook/register";
import { registerWallet } from "../wallet/register";
import { pathTo } from "./navigation/linkTable";

/** Connects what later folders provide to the ports of earlier ones. Runs before the first render. */
export function registerFolders() {
  registerSession();
  registerFrame();
  registerSports();
  registerWallet();
  registerPicks();
  registerSportsbook();
  providePort(appLinks, { pathTo });
}
