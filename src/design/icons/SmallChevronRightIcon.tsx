export * from "./chevronIcons";
