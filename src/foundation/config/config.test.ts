import { getBuildInfo } from "../../device/buildInfo/buildInfo";
import * as platform from "../../device/platform/platform";
import { logs } from "../logging/logger";
import { CONSTANTS } from "./constants";
import { defineConfig, ENVIRONMENTS } from "./defineConfig";
import { ENV, getEnv, setupEnv } from "./environment";
import { URLS } from "./urls";
import { getAuthRedirectURI, getWebDomain } from "./webClient";

jest.mock("../../device/buildInfo/buildInfo", () => ({ getBuildInfo: jest.fn() }));
jest.mock("../../device/platform/platform", () => ({ __esModule: true, isWeb: false }));

// A list holds the values for production, staging, development, GLI and the playground, in this order.
process.env.EXPO_PUBLIC_SETTINGS = JSON.stringify({
  MORVAN_API_URL: ["https://live.test/api/v3", "https://stage.test/api/v3", "https://dev.test/api/v3"],
  FEED_URL: [
    "https://live.test/graphql",
    "https://stage.test/graphql",
    "https://dev.test/graphql",
    "",
    "{origin}/graphql",
  ],
  SUBSCRIPTION_URL: "{socketOrigin}/subscriptions?at={hostname}:{port}",
  // The identity server's discovery document. Phones also use its URL for the redirect after signing in.
  KEYCLOAK_AUTH_REDIRECT_URL: "https://identity.test/.well-known/openid-configuration",
  WEB_DOMAIN: ["https://play.test", "https://candidate.test"],
  WEB_DEV_HOST: "dev.play.test, next.play.test",
  PAY_BY_BANK_HOSTS: "one.test, two.test",
  APP_ID: "123",
});
process.env.EXPO_PUBLIC_BACKEND = "http://10.0.2.2:8100";

const mockBuild = (env: unknown) => jest.mocked(getBuildInfo).mockReturnValue({ env });

function openPage(address: string) {
  jest.replaceProperty(platform, "isWeb", true);
  Object.assign(globalThis, { document: {}, location: new URL(address) });
}

beforeEach(() => jest.spyOn(console, "error").mockImplementation(() => {}));
afterEach(() => {
  jest.restoreAllMocks();
  Object.assign(globalThis, { document: undefined, location: undefined });
});

test("reading a setting before the environment is known returns production's value and logs a warning", () => {
  expect(ENV).toBeUndefined();
  expect(URLS.MORVAN_API_URL).toBe("https://live.test/api/v3");
  expect(logs[0]?.msg).toBe("Calling URLS.MORVAN_API_URL before setEnv()! Fallback to PROD value !");
  expect(ENV).toBeUndefined();
});

// Each letter stands for a value. The expected text has one for each environment, in the order above.
test.each([
  [["p"], "ppppp"],
  [["p", "s"], "pssss"],
  [["p", "s", "d"], "psdsd"],
  [["p", "s", "d", "g"], "psdgd"],
  [["p", "s", "d", "g", "x"], "psdgx"],
])("with the values %p, the five environments have %s", (values, expected) => {
  const row = defineConfig(...(values as [string]));
  expect(ENVIRONMENTS.map((environment) => row[environment]).join("")).toBe(expected);
});

test.each([
  ["production", "PRODUCTION"],
  ["GLI", "GLI"],
  ["prod", "STAGING"],
  [undefined, "STAGING"],
  [7, "STAGING"],
])("a phone built for %p runs in %s", (env, environment) => {
  mockBuild(env);
  expect(getEnv()).toBe(environment);
});

// Only staging builds depend on the address. There are no web builds for "dev", and unknown names mean staging.
test.each([
  ["production", "https://dev.play.test", "PRODUCTION"],
  ["staging", "https://dev.play.test", "DEV"],
  ["staging", "https://next.play.test", "DEV"],
  ["staging", "https://elsewhere.test", "STAGING"],
  ["dev", "https://dev.play.test", "STAGING"],
  [undefined, "https://dev.play.test", "STAGING"],
])("a web client built for %p at %s runs in %s", (env, address, environment) => {
  mockBuild(env);
  openPage(address);
  expect(getEnv()).toBe(environment);
});

test("settings have the values for the current environment", () => {
  mockBuild("playground");
  setupEnv();
  expect(URLS.MORVAN_API_URL).toBe("https://dev.test/api/v3");
  expect(URLS.FEED_URL).toBe("http://10.0.2.2:8100/graphql");
  expect(URLS.SUBSCRIPTION_URL).toBe("ws://10.0.2.2:8100/subscriptions?at=10.0.2.2:8100");
  expect(URLS.APP_STORE_URL).toBe("https://apps.apple.com/us/app/id123");
  expect(CONSTANTS.PAY_BY_BANK_HOSTS).toEqual(["one.test", "two.test"]);
  expect(getWebDomain()).toBe("https://candidate.test");
});

test("a missing setting is empty, and logged once", () => {
  expect([CONSTANTS.BRAZE_WEB_API_KEY, CONSTANTS.BRAZE_WEB_API_KEY]).toEqual(["", ""]);
  expect(logs.filter(({ msg }) => msg.includes("no setting BRAZE_WEB_API_KEY"))).toHaveLength(1);
});

test("the sign-in redirects to the web client's page, or to the app's fixed URL", () => {
  expect(getAuthRedirectURI(/* isRegistering */ true)).toBe("https://identity.test/.well-known/openid-configuration");
  openPage("https://play.test/lobby?tab=1");
  expect(getAuthRedirectURI(/* isRegistering */ false)).toBe("https://play.test/login");
  expect(getAuthRedirectURI(/* isRegistering */ true)).toBe("https://play.test/login?registering=true");
});
