// Unit tests use this implementation too, so that no timer of an endless animation outlives them.
export * from "./motion.web";
