import { Context, gql as parse, type TypedDocumentNode } from "urql";
import { wrapLoadedComponents } from "../loadLater";
import { shareWithSheets } from "../sheetContexts";
import { FantasyGraphqlClientProvider } from "./FantasyGraphqlClientProvider";

// Screens and sheets that load from now on are rendered inside the client's provider. This isn't done at the app's start, because the
// first screen doesn't need the client: it loads together with the first document.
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
