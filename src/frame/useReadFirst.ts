export * from "./pressActions";
