export * from "./Box";
