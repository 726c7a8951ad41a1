// Unit tests use this body too, so that no timer of an endless animation outlives them.
export * from "./motion.web";
