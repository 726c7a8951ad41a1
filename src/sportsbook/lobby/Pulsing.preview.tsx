// Unit tests use this version too, because a CSS animation leaves no timer running after a test.
export * from "./Pulsing.web";
