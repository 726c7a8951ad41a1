import { URLS } from "../config/urls";
import { path } from "../rest/fields";
import { restService } from "../rest/restService";
import {
  anything,
  flag,
  listOf,
  listOfValid,
  record,
  type Schema,
  text,
  transform,
  undefinedIfInvalid,
} from "../rest/schema";

export type PrismicDocument<Data> = { id: string; uid: string; data: Data };

/** A link field. An empty one has no `id`. */
type DocumentLink = { link_type: "Document"; id: string; uid?: string };

/** The CMS identifies each version of its content by a ref. The master ref is the published version. */
const RefsSchema = record({ refs: listOf(record({ ref: text, isMasterRef: undefinedIfInvalid(flag) })) });

const DocumentSchema = record({ id: text, uid: text, data: anything });
const PageSchema = record({ results: listOf(anything), next_page: undefinedIfInvalid(text) });

/** Leaves out documents whose data don't match the schema. */
const documentsWith = <Data>(dataSchema: Schema<Data>): Schema<PrismicDocument<Data>[]> =>
  listOfValid(transform(DocumentSchema, ({ id, uid, data }) => ({ id, uid, data: dataSchema(data) })));

const repository = restService(() => URLS.PRISMIC_URL);

/** In ms. Successive reads use the same ref, which saves requests. */
const REF_LIFETIME = 5000;
let cached: { ref: string; until: number } | undefined;

async function readRef() {
  if (cached && performance.now() < cached.until) return cached.ref;
  const { refs } = await repository.get(path``, RefsSchema);
  const master = refs.find(({ isMasterRef }) => isMasterRef);
  if (!master) throw new Error("The CMS has published nothing");
  cached = { ref: master.ref, until: performance.now() + REF_LIFETIME };
  return cached.ref;
}

async function search<Data>(dataSchema: Schema<Data>, ...predicates: string[]) {
  const readDocuments = documentsWith(dataSchema);
  const ref = await readRef();
  const found: PrismicDocument<Data>[] = [];
  for (let page = 1; ; page++) {
    const query = { ref, q: `[[${predicates.join("][")}]]`, pageSize: 100, page };
    const { results, next_page } = await repository.get(path`/documents/search`, PageSchema, { query });
    found.push(...readDocuments(results));
    if (!next_page) return found;
  }
}

/** Reads the editors' content: promotions, questions and banners. */
export const prismicClient = {
  /** Returns undefined when there is no such document. */
  async findByUID<Data>(type: string, uid: string, dataSchema: Schema<Data>) {
    const [document] = await search(
      dataSchema,
      `at(document.type,${JSON.stringify(type)})`,
      `at(my.${type}.uid,${JSON.stringify(uid)})`,
    );
    return document;
  },

  /** Fails when there is no such document. */
  async getByUID<Data>(type: string, uid: string, dataSchema: Schema<Data>) {
    const document = await prismicClient.findByUID(type, uid, dataSchema);
    if (!document) throw new Error(`The CMS has no document "${uid}" of type "${type}"`);
    return document;
  },

  /** Returns the documents in the order of `ids`, without the missing ones. */
  async getAllByIDs<Data>(ids: string[], dataSchema: Schema<Data>) {
    const found = ids.length ? await search(dataSchema, `in(document.id,${JSON.stringify(ids)})`) : [];
    return found.sort((one, other) => ids.indexOf(one.id) - ids.indexOf(other.id));
  },
};

export const isDocumentFilled = (link: unknown): link is DocumentLink =>
  typeof link === "object" && link !== null && "link_type" in link && link.link_type === "Document" && "id" in link;

type RichTextSpan = { start: number; end: number; type: string; data?: { url?: string; label?: string } };

/** A paragraph, heading or list item of the editors' content. */
export type RichTextBlock = { type: string; text: string; spans: RichTextSpan[] };
