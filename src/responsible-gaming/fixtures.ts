import { startBackend } from "../foundation/testing/badNetwork";
import { registerSession } from "../session/register";
import { changeUser } from "../session/user/user";

/** Took a time-out of three days fifty days ago, and has limits, one of which may be loosened now. */
const limited = "1006";

/** Runs the services for a test file. Gives the way to sign in as somebody who has limits. */
export function testLimits() {
  let accessTokens: Record<string, string>;
  let stop = () => {};
  beforeAll(async () => {
    registerSession();
    ({ accessTokens, stop } = await startBackend("limits"));
  });
  afterAll(() => stop());
  return () =>
    changeUser({ guest: false, session: { access_token: accessTokens[limited], expires_at: Date.now() + 250_000 } });
}
