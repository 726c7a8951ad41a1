import { cloneElement, createElement, Fragment, isValidElement, type PropsWithChildren, type ReactNode } from "react";
import { fillText } from "./runtime/fillText";
import { findText } from "./runtime/findText";
import type { KeyFrom, ValuesOf } from "./runtime/keys";

type Props<Key> = { i18nKey: Key; children: ReactNode } & (keyof ValuesOf<"common", Key> extends never
  ? { values?: undefined }
  : { values: ValuesOf<"common", Key> });

/** Splits "Contact <1>us</1> now" into "Contact ", "1", "us" and " now": words, a tag's number, its content, words again. */
const tag = /<(\d+)>(.*?)<\/\1>/s;

function fill(text: string, children: ReactNode, fillWords: (words: string) => string): ReactNode[] {
  const elements = [children].flat();
  const parts = text.split(tag);
  return parts.map((part, index) => {
    const isTagNumber = index % 3 === 1;
    const isTagContent = index % 3 === 2;
    if (isTagNumber) return null;
    const element = isTagContent && elements[Number(parts[index - 1])];
    if (!isValidElement<PropsWithChildren>(element)) return fillWords(part);
    return cloneElement(element, undefined, ...fill(part, element.props.children, fillWords));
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
