// Unit tests use this body too. Its endless animation has no timer that would outlive them.
export * from "./Pulsing.web";
