export * from "./Screen";
