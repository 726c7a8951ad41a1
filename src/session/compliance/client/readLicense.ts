import { XMLParser } from "fast-xml-parser";

/**
 * What the parser returns for an element with `preserveOrder`: `<license expires="2026">ABC</license>` becomes
 * `{ license: [{ "#text": "ABC" }], ":@": { expires: "2026" } }`.
 */
type Element = { [name: string]: unknown; ":@"?: { expires?: string } };

const parser = new XMLParser({
  preserveOrder: true,
  ignoreAttributes: false,
  attributeNamePrefix: "",
  parseTagValue: false,
});

/** Searches the elements and all their descendants. */
function findFirst(elements: Element[], name: string): Element | undefined {
  for (const element of elements) {
    if (name in element) return element;
    const children = Object.values(element).find(Array.isArray) as Element[] | undefined;
    const found = children && findFirst(children, name);
    if (found) return found;
  }
}

/** Returns the first `license` of the licence service's response, or undefined if it issued none. */
export function readLicense(xml: string) {
  const element = findFirst(parser.parse(xml), "license");
  const [content] = (element?.license ?? []) as { "#text"?: string }[];
  const license = content?.["#text"];
  return license ? { license, expires: element?.[":@"]?.expires } : undefined;
}
