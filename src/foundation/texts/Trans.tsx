import { cloneElement, createElement, Fragment, isValidElement, type PropsWithChildren, type ReactNode } from "react";
import { fillText } from "./runtime/fillText";
import { findText } from "./runtime/findText";
import type { KeyFrom, ValuesOf } from "./runtime/keys";

type Props<Key> = { i18nKey: Key; children: ReactNode } & (keyof ValuesOf<"common", Key> extends never
  ? { values?: undefined }
  : { values: ValuesOf<"common", Key> });

/** Splits a text into words, a tag's number, the tag's content, words again, and so on. */
const tag = /<(\d+)>(.*?)<\/\1>/s;

function fill(text: string, children: ReactNode, write: (words: string) => string): ReactNode[] {
  const elements = [children].flat();
  const parts = text.split(tag);
  return parts.map((part, index) => {
    if (index % 3 === 1) return null;
    const element = index % 3 === 2 && elements[Number(parts[index - 1])];
    if (!isValidElement<PropsWithChildren>(element)) return write(part);
    return cloneElement(element, undefined, ...fill(part, element.props.children, write));
  });
}

/**
 * Renders a text that contains elements. "Contact <1><0>us</0></1>" puts "us" into the first child of the second child:
 * `<Trans i18nKey="…">Contact <Pressable><Text>us</Text></Pressable></Trans>`.
 */
export function Trans<Key extends KeyFrom<"common">>({ i18nKey, values, children }: Props<Key>) {
  const text = findText([i18nKey], "common") ?? "";
  // The values are inserted last, because they may look like tags.
  return createElement(Fragment, null, ...fill(text, children, (words) => fillText(words, values ?? {})));
}
