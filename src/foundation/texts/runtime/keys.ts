import type { english } from "../english/english";

type English = typeof english;

export type Namespace = keyof English;

/** The paths of a group's texts. Plural forms ("game_other") have no path of their own: `count` chooses them. */
type PathIn<Group> = {
  [Name in keyof Group & string]: Group[Name] extends string
    ? Name extends `${infer Singular}_other`
      ? Singular
      : Name
    : `${Name}.${PathIn<Group[Name]>}`;
}[keyof Group & string];

/** A key with its namespace: "common:done". */
type FullKey = { [Name in Namespace]: `${Name}:${PathIn<English[Name]>}` }[Namespace];

/** The keys for a lookup in the namespace `Home`. Only texts from other namespaces need the full key. */
export type KeyFrom<Home extends Namespace> = PathIn<English[Home]> | FullKey;

/** A key that ends in a code that is known only at run time: "error:wallet.{code}". */
export type KeyWithCode = `${Namespace}:${string}`;

/** The text at a path. A text with a plural also needs `count`, so its placeholder is added. */
type TextAt<Group, Path> = Path extends keyof Group
  ? Group[Path] | (`${Path & string}_other` extends keyof Group ? "{{count}}" : never)
  : Path extends `${infer Name}.${infer Rest}`
    ? Name extends keyof Group
      ? TextAt<Group[Name], Rest>
      : never
    : never;

type TextOf<Home extends Namespace, Key> = Key extends `${infer Name extends Namespace}:${infer Path}`
  ? TextAt<English[Name], Path>
  : TextAt<English[Home], Key>;

type Trimmed<Name> = Name extends ` ${infer Rest}`
  ? Trimmed<Rest>
  : Name extends `${infer Rest} `
    ? Trimmed<Rest>
    : Name;

/** The names of a text's placeholders. One with a formatter ("{{line|milestone, selectFirst}}") accepts any names. */
type NameIn<Text> = Text extends `${string}{{${infer Name}}}${infer Rest}`
  ? (Name extends `${string},${string}` ? string : Trimmed<Name>) | NameIn<Rest>
  : never;

/** The values that a text needs. Texts with a plural need `count`. */
export type ValuesOf<Home extends Namespace, Key> = {
  [Name in NameIn<TextOf<Home, Key>> & string]: string extends Name
    ? unknown
    : Name extends "count"
      ? number
      : string | number;
};
