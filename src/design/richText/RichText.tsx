import { useNavigation } from "@react-navigation/native";
import { Fragment, type ReactNode, useMemo } from "react";
import type { RichTextBlock } from "../../foundation/cms/prismicClient";
import { openDialerWithNumber } from "../../foundation/dialer";
import { SizedBox } from "../primitives/Box";
import { Text, type TextProps } from "../primitives/Text";
import { openPage } from "../webView/openPage";
import { convertToRichTextTree, ParsedTypes, type RichTextNode } from "./richTextTree";

const smallText = { variant: "bodySmall", color: "gray2", textAlign: "center" } as const;
const link = { ...smallText, textDecorationLine: "underline" } as const;

type TextStyleProps = Pick<TextProps, "variant" | "color" | "textAlign" | "textDecorationLine">;
type LinkProps = TextStyleProps & { handleOnPress?: (url: string) => void };

/** The props of each type of node. The keys are values of `ParsedTypes`. */
type TypeProps = {
  h1: TextStyleProps;
  p: TextStyleProps;
  /** The height of the gap. */
  br: { value?: number };
  site: LinkProps;
  tel: LinkProps;
};

const renderNodes = (nodes: RichTextNode[], properties: TypeProps) =>
  // biome-ignore lint/suspicious/noArrayIndexKey: the nodes have no ids, and their order never changes
  nodes.map((node, index) => <Fragment key={index}>{traverseTree(node, properties)}</Fragment>);

function Link({ node, properties }: { node: RichTextNode; properties: LinkProps }) {
  const { handleOnPress, ...textProps } = properties;
  const { url, text } = node;
  return (
    <Text {...textProps} role="link" onPress={url && handleOnPress ? () => handleOnPress(url) : undefined}>
      {text}
    </Text>
  );
}

/** Renders a node and its children. */
export function traverseTree(node: RichTextNode, properties: TypeProps): ReactNode {
  switch (node.type) {
    case ParsedTypes.ROOT:
      return renderNodes(node.children, properties);
    case ParsedTypes.H1:
      return (
        <Text {...properties.h1} role="heading">
          {node.text}
        </Text>
      );
    case ParsedTypes.P:
      return (
        <Text {...properties.p}>{node.children.length > 0 ? renderNodes(node.children, properties) : node.text}</Text>
      );
    case ParsedTypes.BR:
      return <SizedBox value={properties.br.value ?? 0} />;
    case ParsedTypes.INNER_TEXT:
      return node.text;
    case ParsedTypes.SITE:
    case ParsedTypes.TEL:
      return <Link node={node} properties={properties[node.type]} />;
  }
}

type Props = {
  /** A rich text from the content service. */
  data: readonly RichTextBlock[];
  /** Overrides the default props, one by one. */
  typeProps?: { [Type in keyof TypeProps]?: Partial<TypeProps[Type]> };
};

/** Renders headings, paragraphs and gaps. Links open a web page or the dialer. */
export default function RichText({ data, typeProps }: Props) {
  const navigation = useNavigation();
  const properties = useMemo(
    (): TypeProps => ({
      h1: { variant: "titleMedium", textAlign: "center", ...typeProps?.h1 },
      p: { ...smallText, ...typeProps?.p },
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
