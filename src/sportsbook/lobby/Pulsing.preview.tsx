// Unit tests run on this body too: no timer of an endless animation outlives them.
export * from "./Pulsing.web";
