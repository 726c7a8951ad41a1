export * from "../primitives/RadioItem";
