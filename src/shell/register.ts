import { registerSession } from "../session/register";

/** Lets every folder fill in what earlier folders ask of it. Runs before the first draw. */
export function registerFolders() {
  registerSession();
}
