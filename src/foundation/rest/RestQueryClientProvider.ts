export * from "./queryClient";
