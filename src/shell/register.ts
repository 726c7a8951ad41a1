import { registerFrame } from "../frame/register";
import { registerPicks } from "../picks/register";
import { registerSession } from "../session/register";
import { registerSports } from "../sports/register";
import { registerSportsbook } from "../sportsbook/register";
import { registerWallet } from "../wallet/register";

/** Lets every folder fill in what earlier folders ask of it. Runs before the first draw. */
export function registerFolders() {
  registerSession();
  registerFrame();
  registerSports();
  registerWallet();
  registerPicks();
  registerSportsbook();
}
