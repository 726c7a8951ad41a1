export * from "./typefaces";
