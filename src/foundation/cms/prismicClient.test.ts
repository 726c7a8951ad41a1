import { record } from "../rest/schema";
import { isDocumentFilled, prismicClient } from "./prismicClient";

const requestedUrls: URL[] = [];

/** Simulates a CMS that has published these documents, and returns one of them per page, after two invalid ones. */
const publish = (...ids: string[]) => {
  globalThis.fetch = jest.fn(async (address: unknown) => {
    const url = new URL(String(address), "http://cms.test");
    requestedUrls.push(url);
    if (!url.searchParams.has("q")) return Response.json({ refs: [{ ref: "r1", isMasterRef: true }] });
    const page = Number(url.searchParams.get("page"));
    const results = ids.slice(page - 1, page).map((id) => ({ id, uid: id, data: {} }));
    const invalid = [null, { id: "without a uid" }];
    return Response.json({ results: [...invalid, ...results], next_page: page < ids.length ? "more" : null });
  });
};

test("reads all pages of a query, escapes its values, and keeps the order of the ids", async () => {
  publish('b"', "a");
  expect(await prismicClient.getAllByIDs(["a", 'b"'], record({}))).toMatchObject([{ uid: "a" }, { uid: 'b"' }]);
  expect(requestedUrls.at(-1)?.searchParams.get("q")).toBe('[[in(document.id,["a","b\\""])]]');
});

test("a missing document is an error, and an empty list of ids returns no documents", async () => {
  publish();
  await expect(prismicClient.getByUID("faq", "", record({}))).rejects.toThrow("no document");
  expect(requestedUrls.at(-1)?.searchParams.get("q")).toBe('[[at(document.type,"faq")][at(my.faq.uid,"")]]');
  expect(await prismicClient.getAllByIDs([], record({}))).toEqual([]);
});

test("successive reads share one request for the published ref", async () => {
  publish("a");
  await prismicClient.getByUID("promohub", "a", record({}));
  requestedUrls.length = 0;
  await prismicClient.getAllByIDs(["a"], record({}));
  expect(requestedUrls).toHaveLength(1);
});

test.each([
  [{ link_type: "Document", id: "a" }, true],
  [{ link_type: "Document" }, false],
  [{ link_type: "Web", id: "a" }, false],
  [undefined, false],
])("a link field %j is filled: %s", (link, isFilled) => expect(isDocumentFilled(link)).toBe(isFilled));
