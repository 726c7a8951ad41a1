import i18next from "i18next";
import type { ReactNode } from "react";
import { Trans as NumberedTags } from "react-i18next/TransWithoutContext";
import type { KeyFrom, ValuesOf } from "./runtime/keys";

type Props<Key> = { i18nKey: Key; children: ReactNode } & (keyof ValuesOf<"common", Key> extends never
  ? { values?: undefined }
  : { values: ValuesOf<"common", Key> });

/**
 * A text with elements in it. "Contact <1><0>us</0></1>" puts "us" into the first child of the second child:
 * `<Trans i18nKey="…">Contact <Pressable><Text>us</Text></Pressable></Trans>`.
 */
export function Trans<Key extends KeyFrom<"common">>({ i18nKey, values, children }: Props<Key>) {
  return (
    <NumberedTags i18n={i18next} i18nKey={i18nKey} values={values}>
      {children}
    </NumberedTags>
  );
}
