import { URLS } from "../config/urls";
import { path } from "../rest/fields";
import { restService } from "../rest/restService";

export type PrismicDocument<Data = Record<string, unknown>> = { id: string; uid: string; data: Data };

/** What an editor put into a link field; an empty one has no document. */
type DocumentLink = { link_type: "Document"; id: string; uid?: string };

type Results = { results: PrismicDocument[]; next_page: string | null };

const repository = restService(() => URLS.PRISMIC_URL);

/** Names the state of the content that is published now. */
async function readRef() {
  const { refs } = await repository.get<{ refs: { ref: string; isMasterRef: boolean }[] }>(path``);
  const master = refs.find(({ isMasterRef }) => isMasterRef);
  if (!master) throw new Error("The CMS has published nothing");
  return master.ref;
}

async function search(...predicates: string[]) {
  const ref = await readRef();
  const found: PrismicDocument[] = [];
  for (let page = 1; ; page++) {
    const query = { ref, q: `[[${predicates.join("][")}]]`, pageSize: 100, page };
    const { results, next_page } = await repository.get<Results>(path`/documents/search`, { query });
    found.push(...results);
    if (!next_page) return found;
  }
}

/** Reads promotions, questions and banners that editors write. */
export const prismicClient = {
  /** Fails when there is no such document. */
  async getByUID<Data>(type: string, uid: string) {
    const [document] = await search(
      `at(document.type,${JSON.stringify(type)})`,
      `at(my.${type}.uid,${JSON.stringify(uid)})`,
    );
    if (!document) throw new Error(`The CMS has no document "${uid}" of type "${type}"`);
    return document as PrismicDocument<Data>;
  },

  /** The documents that exist among these, in the service's own order. */
  async getAllByIDs<Data>(ids: string[]) {
    const documents = ids.length ? await search(`in(document.id,${JSON.stringify(ids)})`) : [];
    return documents as PrismicDocument<Data>[];
  },
};

export const isDocumentFilled = (link: unknown): link is DocumentLink =>
  typeof link === "object" && link !== null && "link_type" in link && link.link_type === "Document" && "id" in link;
