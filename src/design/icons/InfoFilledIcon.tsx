export * from "./infoIcons";
