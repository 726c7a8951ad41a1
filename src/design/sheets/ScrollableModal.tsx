export * from "./Modal";
