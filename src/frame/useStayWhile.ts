export * from "./preventLeaving";
