import { type GraphQLField, type GraphQLSchema, isNonNullType, isObjectType, valueFromASTUntyped } from "graphql";

type Field = GraphQLField<unknown, unknown>;

/**
 * Returns what the app does when a response lacks this field: undefined if nothing, because it is optional, and otherwise
 * a `Rule`, which the generated file explains. `@default(value: 0)` -> { value: 0 }
 */
function ruleOf({ type, astNode }: Field) {
  const directives = astNode?.directives ?? [];
  if (directives.some(({ name }) => name.value === "allItemsRequired")) return "allItemsRequired";
  if (!isNonNullType(type)) return undefined;
  const [argument] = directives.find(({ name }) => name.value === "default")?.arguments ?? [];
  return argument ? { [argument.name.value]: valueFromASTUntyped(argument.value) } : "required";
}

/** A plugin for `graphql-codegen`. Writes the schema's rules for missing fields, which the app applies to responses. */
export function plugin(schema: GraphQLSchema) {
  // The app finds rules by `__typename`, which responses don't have at their top level.
  const roots = [schema.getQueryType(), schema.getMutationType(), schema.getSubscriptionType()];
  const lines = Object.values(schema.getTypeMap()).flatMap((type) => {
    if (!isObjectType(type) || type.name.startsWith("__") || roots.includes(type)) return [];
    const rules = Object.values(type.getFields()).map((field) => [field.name, ruleOf(field)]);
    const text = JSON.stringify(Object.fromEntries(rules)); // without those that are undefined
    return text === "{}" ? [] : `  ${type.name}: ${text},`;
  });
  return `/**
 * What a missing field means. "required": the record is unusable without it. "allItemsRequired": the list is null if any of its items
 * is unusable. Otherwise the field gets the default \`value\`, or the value of another \`field\`.
 */
type Rule = "required" | "allItemsRequired" | { value: unknown } | { field: string };

/** The schema's rules for missing fields, by the record's type. */
export const fieldRules: Record<string, Record<string, Rule>> = {
${lines.join("\n")}
};`;
}
