// The simulated phone has no alerts of its own, so it shows those for browsers.
export { AlertHost } from "./AlertHost.web";
