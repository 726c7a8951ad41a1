// The simulated phone runs in a browser, so it uses CSS animations. So do unit tests, because these leave no timer running.
export * from "./motion.web";
