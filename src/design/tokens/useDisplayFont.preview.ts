export * from "./useDisplayFont.web";
