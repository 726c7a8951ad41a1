import { useNavigation } from "@react-navigation/native";
import { Fragment, type ReactNode, useMemo } from "react";
import type { RichTextBlock } from "../../foundation/cms/prismicClient";
import { openDialerWithNumber } from "../../foundation/dialer";
import { SizedBox } from "../primitives/Box";
import { Text, type TextProps } from "../primitives/Text";
import { openPage } from "../webView/openPage";
import { convertToRichTextTree, ParsedTypes, type RichTextNode } from "./richTextTree";

const small = { variant: "bodySmall", color: "gray2", textAlign: "center" } as const;
const link = { ...small, textDecorationLine: "underline" } as const;

type TextLook = Pick<TextProps, "variant" | "color" | "textAlign" | "textDecorationLine">;
type LinkLook = TextLook & { handleOnPress?: (url: string) => void };

/** The look of each type of node. */
type TypeProps = {
  [ParsedTypes.H1]: TextLook;
  [ParsedTypes.P]: TextLook;
  /** The height of the gap. */
  [ParsedTypes.BR]: { value?: number };
  [ParsedTypes.SITE]: LinkLook;
  [ParsedTypes.TEL]: LinkLook;
};

const drawAll = (nodes: RichTextNode[], properties: TypeProps) =>
  // biome-ignore lint/suspicious/noArrayIndexKey: the nodes have no other name, and never change places
  nodes.map((node, index) => <Fragment key={index}>{traverseTree(node, properties)}</Fragment>);

function Link({ node, look: { handleOnPress, ...look } }: { node: RichTextNode; look: LinkLook }) {
  const { url, text } = node;
  return (
    <Text {...look} role="link" onPress={url && handleOnPress ? () => handleOnPress(url) : undefined}>
      {text}
    </Text>
  );
}

/** Renders a node and its children. */
export function traverseTree(node: RichTextNode, properties: TypeProps): ReactNode {
  switch (node.type) {
    case ParsedTypes.ROOT:
      return drawAll(node.children, properties);
    case ParsedTypes.H1:
      return (
        <Text {...properties.h1} role="heading">
          {node.text}
        </Text>
      );
    case ParsedTypes.P:
      return <Text {...properties.p}>{node.children.length > 0 ? drawAll(node.children, properties) : node.text}</Text>;
    case ParsedTypes.BR:
      return <SizedBox value={properties.br.value ?? 0} />;
    case ParsedTypes.INNER_TEXT:
      return node.text;
    case ParsedTypes.SITE:
    case ParsedTypes.TEL:
      return <Link node={node} look={properties[node.type]} />;
  }
}

type Props = {
  /** A rich text from the content service. */
  data: readonly RichTextBlock[];
  /** Overrides the default looks, property by property. */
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
      site: { ...link, handleOnPress: (uri) => openPage(navigation, { uri }), ...typeProps?.site },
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
