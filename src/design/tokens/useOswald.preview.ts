export * from "./useOswald.web";
