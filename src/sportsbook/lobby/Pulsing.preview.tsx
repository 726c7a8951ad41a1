// The simulated phone runs in a browser, so it uses the browser's animation. Unit tests do, too, because a CSS animation leaves no
// timer running after a test.
export * from "./Pulsing.web";
