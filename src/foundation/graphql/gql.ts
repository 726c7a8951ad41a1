import { Context, gql as parse, type TypedDocumentNode } from "urql";
import { carryIntoSheets } from "../carryIntoSheets";
import { provideToLoaded } from "../loadLater";
import { FantasyGraphqlClientProvider } from "./FantasyGraphqlClientProvider";

// The client comes with the first document, and not with the app, whose first screen asks for nothing here.
provideToLoaded(FantasyGraphqlClientProvider);
carryIntoSheets(Context);

/**
 * A document that is parsed when something first reads it. All of them together take so long that the first screen
 * would wait for documents of screens that nobody has opened yet.
 */
export function gql(texts: TemplateStringsArray, ...fragments: TypedDocumentNode[]): TypedDocumentNode {
  let parsed: TypedDocumentNode | undefined;
  const read = () => {
    parsed ??= parse(texts, ...fragments);
    return parsed;
  };
  return {
    get kind() {
      return read().kind;
    },
    get definitions() {
      return read().definitions;
    },
    get loc() {
      return read().loc;
    },
    // The kit knows a document by this key and goes on with the parsed one.
    get __key() {
      return (read() as { __key?: number }).__key;
    },
  } as TypedDocumentNode;
}
