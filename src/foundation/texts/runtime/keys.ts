import type { english } from "../english/english";

type English = typeof english;

export type Namespace = keyof English;

/** The paths of a group's texts. A plural form ("game_other") is reached through its singular ("game"). */
type PathIn<Group> = {
  [Name in keyof Group & string]: Group[Name] extends string
    ? Name extends `${infer Singular}_other`
      ? Singular
      : Name
    : `${Name}.${PathIn<Group[Name]>}`;
}[keyof Group & string];

/** "common:done": the key of a text from anywhere. */
type FullKey = { [Name in Namespace]: `${Name}:${PathIn<English[Name]>}` }[Namespace];

/** What a lookup in one namespace takes: its paths as they are, every other text by its full key. */
export type KeyFrom<Home extends Namespace> = PathIn<English[Home]> | FullKey;

/** "error:wallet.{code}": a key that ends in a code known only at run time. */
export type KeyWithCode = `${Namespace}:${string}`;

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

/** The names in a text's placeholders. One with a formatter ("{{line|milestone, selectFirst}}") takes any. */
type NameIn<Text> = Text extends `${string}{{${infer Name}}}${infer Rest}`
  ? (Name extends `${string},${string}` ? string : Trimmed<Name>) | NameIn<Rest>
  : never;

/** The values that a text must be given: none for most, `count` wherever there is a plural. */
export type ValuesOf<Home extends Namespace, Key> = {
  [Name in NameIn<TextOf<Home, Key>> & string]: string extends Name
    ? unknown
    : Name extends "count"
      ? number
      : string | number;
};
