import { useEffect, useEffectEvent } from "react";
import { Pressable, StyleSheet } from "react-native";
import { links } from "../../../device/links/links";
import { logger } from "../../../foundation/logging/logger";
import { TextAnchor } from "../../primitives/TextAnchor";

/** Opens the page beside the app. The link stays for browsers that open no tab by themselves, and for later. */
export function PageInNewTab({ uri }: { uri: string }) {
  const open = () => links.open(uri).catch((error) => logger.warn("[WebView] The page can't open in a tab", error));
  const openAtOnce = useEffectEvent(open);
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each page
  useEffect(() => void openAtOnce(), [uri]);
  return (
    <Pressable role="link" onPress={open} style={styles.link}>
      <TextAnchor>{uri}</TextAnchor>
    </Pressable>
  );
}

const styles = StyleSheet.create({ link: { flex: 1, alignItems: "center", justifyContent: "center", padding: 16 } });
