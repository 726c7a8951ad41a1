import type { AddressInfo } from "node:net";
import { users } from "../world/users.ts";
import { issueAccessToken } from "./accessTokens.ts";
import { noApp, startServer } from "./server.ts";

/**
 * Runs the back end without the app, on a free port, for tests in another process. Its arguments are the names of the
 * services to run (all by default). It prints its address and an access token for each user's id as JSON.
 */
const server = await startServer(0, noApp, process.argv.slice(2));
const { port } = server.address() as AddressInfo;
const accessTokens = Object.fromEntries(users.map((user) => [user.id, issueAccessToken(user)]));
console.log(JSON.stringify({ address: `http://127.0.0.1:${port}`, accessTokens }));
