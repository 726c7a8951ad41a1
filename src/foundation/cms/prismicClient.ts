import { URLS } from "../config/urls";
import { path } from "../rest/fields";
import { restService } from "../rest/restService";
import { anything, converted, flag, ifReadable, listOf, listOfReadable, record, type Shape, text } from "../rest/shape";

export type PrismicDocument<Data> = { id: string; uid: string; data: Data };

/** What an editor put into a link field; an empty one has no document. */
type DocumentLink = { link_type: "Document"; id: string; uid?: string };

export const RefsSchema = record({ refs: listOf(record({ ref: text, isMasterRef: ifReadable(flag) })) });

const DocumentSchema = record({ id: text, uid: text, data: anything });
const PageSchema = record({ results: listOf(anything), next_page: ifReadable(text) });

const documentsWith = <Data>(shape: Shape<Data>): Shape<PrismicDocument<Data>[]> =>
  listOfReadable(converted(DocumentSchema, ({ data, ...named }) => ({ ...named, data: shape(data) })));

const repository = restService(() => URLS.PRISMIC_URL);

/** Reads that follow each other take the same state of the content, and ask for it once. */
const REF_LASTS_MS = 5000;
let held: { ref: string; until: number } | undefined;

/** Names the state of the content that is published now. */
async function readRef() {
  if (held && performance.now() < held.until) return held.ref;
  const { refs } = await repository.get(path``, RefsSchema);
  const master = refs.find(({ isMasterRef }) => isMasterRef);
  if (!master) throw new Error("The CMS has published nothing");
  held = { ref: master.ref, until: performance.now() + REF_LASTS_MS };
  return held.ref;
}

async function search<Data>(data: Shape<Data>, ...predicates: string[]) {
  const readDocuments = documentsWith(data);
  const ref = await readRef();
  const found: PrismicDocument<Data>[] = [];
  for (let page = 1; ; page++) {
    const query = { ref, q: `[[${predicates.join("][")}]]`, pageSize: 100, page };
    const { results, next_page } = await repository.get(path`/documents/search`, PageSchema, { query });
    found.push(...readDocuments(results));
    if (!next_page) return found;
  }
}

/** Reads promotions, questions and banners that editors write. */
export const prismicClient = {
  /** Fails when there is no such document. */
  async getByUID<Data>(type: string, uid: string, data: Shape<Data>) {
    const [document] = await search(
      data,
      `at(document.type,${JSON.stringify(type)})`,
      `at(my.${type}.uid,${JSON.stringify(uid)})`,
    );
    if (!document) throw new Error(`The CMS has no document "${uid}" of type "${type}"`);
    return document;
  },

  /** The documents that exist among these, in the service's own order. */
  getAllByIDs: async <Data>(ids: string[], data: Shape<Data>) =>
    ids.length ? search(data, `in(document.id,${JSON.stringify(ids)})`) : [],
};

export const isDocumentFilled = (link: unknown): link is DocumentLink =>
  typeof link === "object" && link !== null && "link_type" in link && link.link_type === "Document" && "id" in link;
