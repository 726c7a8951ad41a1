export * from "../primitives/LoadingSpinner";
