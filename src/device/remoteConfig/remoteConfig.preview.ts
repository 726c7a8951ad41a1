// The simulated phone fetches the values like a browser.
export { remoteConfig } from "./remoteConfig.web";
