import { Context, gql as parse, type TypedDocumentNode } from "urql";
import { wrapLoadedComponents } from "../loadLater";
import { shareWithSheets } from "../sheetContexts";
import { FantasyGraphqlClientProvider } from "./FantasyGraphqlClientProvider";

// The client loads with the first document, because the first screen doesn't need it.
wrapLoadedComponents(FantasyGraphqlClientProvider);
shareWithSheets(Context);

/** Parses a document only when it is first used. Parsing all documents at once would delay the first screen. */
export function gql(texts: TemplateStringsArray, ...fragments: TypedDocumentNode[]): TypedDocumentNode {
  let document: TypedDocumentNode | undefined;
  const getDocument = () => {
    document ??= parse(texts, ...fragments);
    return document;
  };
  return {
    get kind() {
      return getDocument().kind;
    },
    get definitions() {
      return getDocument().definitions;
    },
    get loc() {
      return getDocument().loc;
    },
    // urql identifies documents by this key.
    get __key() {
      return (getDocument() as { __key?: number }).__key;
    },
  } as TypedDocumentNode;
}
