import { useNavigation } from "@react-navigation/native";
import { useMemo } from "react";
import type { RichTextBlock } from "../../foundation/cms/richText";
import { openDialerWithNumber } from "../../foundation/dialer";
import { convertToRichTextTree } from "./richTextTree";
import { type TypeProps, traverseTree } from "./traverseTree";

const small = { variant: "bodySmall", color: "gray2", textAlign: "center" } as const;
const link = { ...small, textDecorationLine: "underline" } as const;

type Props = {
  /** A rich text as the content service writes it. */
  data: readonly RichTextBlock[];
  /** Laid over the usual looks, property by property. */
  typeProps?: { [Type in keyof TypeProps]?: Partial<TypeProps[Type]> };
};

/** Headings, paragraphs and gaps. Links open a page over the screen, or the dialer. */
export default function RichText({ data, typeProps }: Props) {
  const navigation = useNavigation();
  const properties = useMemo(
    (): TypeProps => ({
      h1: { variant: "titleMedium", textAlign: "center", ...typeProps?.h1 },
      p: { ...small, ...typeProps?.p },
      br: { value: 16, ...typeProps?.br },
      site: { ...link, handleOnPress: (uri) => navigation.navigate("ModalWebView", { uri }), ...typeProps?.site },
      tel: {
        ...link,
        handleOnPress: (url) => void openDialerWithNumber(url.replace(/^tel:/, "")),
        ...typeProps?.tel,
      },
    }),
    [typeProps, navigation],
  );
  return traverseTree(convertToRichTextTree(data), properties);
}
