export * from "./formatting";
