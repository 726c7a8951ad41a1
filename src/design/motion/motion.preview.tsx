// The simulated phone runs in a browser, so it uses the browser's animations. Unit tests do, too: they are CSS animations, which
// leave no timer running after a test.
export * from "./motion.web";
