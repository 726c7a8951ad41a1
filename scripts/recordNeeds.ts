import { type GraphQLField, type GraphQLSchema, isNonNullType, isObjectType, valueFromASTUntyped } from "graphql";

type Field = GraphQLField<unknown, unknown>;

/** What the schema says about the field's absence; undefined where it may simply be missing. */
function needOf({ type, astNode }: Field) {
  const directives = astNode?.directives ?? [];
  if (directives.some(({ name }) => name.value === "whole")) return "whole";
  if (!isNonNullType(type)) return undefined;
  const [argument] = directives.find(({ name }) => name.value === "orElse")?.arguments ?? [];
  return argument ? { [argument.name.value]: valueFromASTUntyped(argument.value) } : null;
}

/** Writes down for the app what the schema says about fields that records may lack. A plugin of `graphql-codegen`. */
export function plugin(schema: GraphQLSchema) {
  const roots = [schema.getQueryType(), schema.getMutationType(), schema.getSubscriptionType()];
  const lines = Object.values(schema.getTypeMap()).flatMap((type) => {
    if (!isObjectType(type) || type.name.startsWith("__") || roots.includes(type)) return [];
    const needs = Object.values(type.getFields()).map((field) => [field.name, needOf(field)]);
    const text = JSON.stringify(Object.fromEntries(needs)); // without those that are undefined
    return text === "{}" ? [] : `  ${type.name}: ${text},`;
  });
  return `type Need = null | "whole" | { value: unknown } | { field: string };

/** What the schema says about fields that records may lack, by the type of the record. */
export const recordNeeds: Record<string, Record<string, Need>> = {
${lines.join("\n")}
};`;
}
