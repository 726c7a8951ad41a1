export * from "./typefaces.web";
