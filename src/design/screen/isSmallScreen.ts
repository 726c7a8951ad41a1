export * from "./windowSize";
