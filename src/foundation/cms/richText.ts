export * from "./prismicClient";
