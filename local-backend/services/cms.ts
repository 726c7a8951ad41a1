/*
 * Answers searches over a fixed list of documents that is built once, when the module loads, from
 * the shared promotions and a few literals. A request's `q` parameters become predicates, the
 * documents that pass all of them are cut into pages, and their data is shaped by the contract's
 * schemas. The switches are read during the request, so a test can change the answer without
 * touching the list. Addresses stay as placeholders until the finished JSON is turned into text.
 */
import type { InferInput, Schema } from "../../src/foundation/rest/schema.ts";
import { pickContractFields } from "../contract/contract.ts";
import { documentSchemas } from "../contract/promotions.ts";
import { refuse, type Service, type ServiceRequest, type ServiceResponse } from "../core/service.ts";
import { defineSwitch } from "../core/switches.ts";
import { type Promotion, promotions } from "../world/promotions.ts";

/**
 * With "missing" a search still succeeds, but finds nothing: the results are empty, and the page
 * count is 1.
 */
const documentSwitch = defineSwitch("cms.document", ["found", "missing"]);
/** "shorter" omits a hub's last promotion, for tests that change the hub between two reads. */
const hubSwitch = defineSwitch("cms.hub", ["complete", "shorter"]);

/** The id of the published version, which searches must name. */
const ref = "local-master";

/**
 * Indexing the mapped type by its own keys makes a union with one member per schema, so checking
 * `type` also narrows `data`.
 */
type Document = {
  [Type in keyof typeof documentSchemas]: {
    id: string;
    uid: string;
    type: Type;
    data: InferInput<(typeof documentSchemas)[Type]>;
  };
}[keyof typeof documentSchemas];

/**
 * Only `data` passes through the contract, with the schema that belongs to the document's type.
 * The id, uid and type are returned as they are.
 */
function describeDocument({ data, ...identity }: Document) {
  const contract: Schema<unknown> = documentSchemas[identity.type];
  return { ...identity, data: pickContractFields(contract, data) };
}

const heading = (text: string) => [{ type: "heading2", text, spans: [] }];
const paragraph = (text: string) => [{ type: "paragraph", text, spans: [] }];
const step = (text: string) => ({ step_name: heading(text) });

/**
 * The slug serves as both id and uid of a link, which matches the documents that
 * `describePromotion` creates. The content is one item longer than the list of promotions, and
 * that last link has neither id nor uid.
 */
const createHub = (uid: string, title: string): Document => ({
  id: uid,
  uid,
  type: "promohub",
  data: {
    title,
    content: [
      ...promotions.map(({ slug }) => ({
        promotion: { link_type: "Document", type: "promotion", id: slug, uid: slug },
      })),
      { promotion: { link_type: "Document" } }, // an editor forgot to choose the promotion
    ],
    show_rg_footer: true,
  },
});

/** `search` replaces "{origin}" with the back end's own address. */
const describePromotion = (promotion: Promotion): Document => ({
  id: promotion.slug,
  uid: promotion.slug,
  type: "promotion",
  data: {
    title: promotion.title,
    description: promotion.description,
    cta: promotion.callToAction || null,
    image: { url: `{origin}/services/pictures/promotions/${promotion.slug}.svg` },
    segmented: promotion.isSegmented,
    exclude_non_depositor: promotion.forDepositorsOnly,
    exclude_depositor_zero_bonus: promotion.forBonusHoldersOnly,
    excluded_states: promotion.excludedStates.map((abbreviation) => ({ abbreviation })),
    deposit_page_banner_text:
      promotion.depositMatch &&
      `${promotion.depositMatch.percentage}% on top, up to $${promotion.depositMatch.maxAmount}`,
  },
});

/**
 * Results keep this order, whatever the order of the ids in a query: a search for "streak" and
 * "match100" returns them as they stand here.
 */
const documents: Document[] = [
  createHub("hub-pickem", "Fantasy promotions"),
  createHub("hub-betting", "Sportsbook promotions"),
  ...promotions.map(describePromotion),
  {
    id: "raf",
    uid: "raf",
    type: "rafv2",
    data: {
      icon: { url: "{origin}/services/pictures/promotions/raf.svg" },
      title: heading("Give $25, get $25"),
      referralsteps: [
        step("Send your link to a friend"),
        step("Your friend signs up and deposits $10"),
        step("You both get $25"),
      ],
      eligibilitysteps: [step("Your friend is new to Kivo"), step("Your friend plays $10 within 30 days")],
      termsconditionslink: { link_type: "Web", url: "{origin}/services/pages/terms" },
      bonus_payout_info: paragraph("Paid as play-through cash within a day."),
    },
  },
  {
    id: "faq-p2p",
    uid: "faq-p2p",
    type: "faq",
    data: {
      title: heading("Group play"),
      questions: [
        { question: "Who do I play against?", answer: "Players with the same number of picks." },
        { question: "How are prizes split?", answer: "By rank: most points first." },
        { question: "What if a pick is void?", answer: "Your other picks still count." },
      ],
    },
  },
  {
    id: "revive",
    uid: "revive",
    type: "banner",
    data: {
      banner_title: "Still in it",
      banner_text: "We forgive one miss, so your entry is still alive.",
      enabled: true,
    },
  },
];

type Predicate = (document: Document) => boolean;

/** Reads the predicates that the app uses: `at(path,"text")` and `in(path,["text",…])`. */
function readPredicates(query: string): Predicate[] {
  // The brackets around the predicates are skipped. A value is either one quoted text or a
  // bracketed list, so `[[at(document.type,"promohub")][at(my.promohub.uid,"hub-pickem")]]` gives
  // two matches. A list ends at its first "]", and a text at its next quote.
  const matches = [...query.matchAll(/(?:at|in)\(\s*([\w.]+)\s*,\s*(\[[^\]]*\]|"[^"]*")\s*\)/g)];
  // An empty list of predicates would accept all documents, so a query that yields none is refused
  // instead.
  if (matches.length === 0) refuse(400, "query_malformed", `There is no predicate in ${query}`);
  return matches.map(([, path = "", json = ""]) => {
    // Both forms of a value are valid JSON. `flat` turns the single text "promohub" into
    // ["promohub"] and leaves a list as it is.
    const values: string[] = [JSON.parse(json)].flat();
    if (path === "document.type") return ({ type }) => values.includes(type);
    if (path === "document.id") return ({ id }) => values.includes(id);
    const type = /^my\.(\w+)\.uid$/.exec(path)?.[1]; // "my.promohub.uid" -> "promohub"
    if (!type) refuse(400, "query_malformed", `The path ${path} is unknown.`);
    // A uid is compared together with its type, so the same uid under another type does not match.
    return (document) => document.type === type && values.includes(document.uid);
  });
}

/**
 * Keeps one item fewer than there are promotions, which cuts off the unchosen link at the end too:
 * with 5 promotions, 4 of the 6 items remain. It copies the document, because the list is shared
 * by all requests.
 */
function withoutLastPromotion(document: Document): Document {
  if (document.type !== "promohub") return document;
  return { ...document, data: { ...document.data, content: document.data.content?.slice(0, promotions.length - 1) } };
}

function search({ url }: ServiceRequest): ServiceResponse {
  // `pageSize`, `page` and `q` are optional; `ref` is not.
  const query = url.searchParams;
  if (query.get("ref") !== ref) refuse(410, "ref_expired", "There is no such ref.");
  // Predicates of several `q` parameters are joined into one list, and a document has to satisfy
  // all of it. Without any `q`, all documents match.
  const predicates = query.getAll("q").flatMap(readPredicates);
  const found = documents.filter(
    (document) => documentSwitch.value === "found" && predicates.every((matches) => matches(document)),
  );
  const pageSize = Number(query.get("pageSize") ?? 20);
  const page = Number(query.get("page") ?? 1);
  // Pages count from 1: page 2 with a size of 2 takes the items at index 2 and 3.
  const results = found.slice((page - 1) * pageSize, page * pageSize);
  // Even an empty result has one page. With a size of 20, 21 documents make 2 pages.
  const pageCount = Math.max(1, Math.ceil(found.length / pageSize));
  // Changes a copy of the request's address, so the link to a neighbouring page keeps the ref, the
  // query and the page size.
  const urlOfPage = (number: number) => {
    const pageUrl = new URL(url);
    pageUrl.searchParams.set("page", String(number));
    return pageUrl.href;
  };
  const response = {
    page,
    results_per_page: pageSize,
    results_size: results.length,
    total_results_size: found.length,
    total_pages: pageCount,
    next_page: page < pageCount ? urlOfPage(page + 1) : null,
    prev_page: page > 1 ? urlOfPage(page - 1) : null,
    results: (hubSwitch.value === "shorter" ? results.map(withoutLastPromotion) : results).map(describeDocument),
  };
  // Replacing the placeholder in the serialized text reaches addresses at any depth of a document.
  return {
    headers: { "content-type": "application/json" },
    text: JSON.stringify(response).replaceAll("{origin}", url.origin),
  };
}

/** The headless CMS. */
const cms: Service = {
  routes: {
    "GET /services/cms/api/v2": () => ({ json: { refs: [{ id: "master", ref, label: "Master", isMasterRef: true }] } }),
    "GET /services/cms/api/v2/documents/search": search,
  },
};

export default cms;
