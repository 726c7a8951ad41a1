import { Linking } from "react-native";
import type { Links } from "./types";

export const links: Links = {
  open: (address) => Linking.openURL(address),
  canOpen: (address) => Linking.canOpenURL(address),
  openSettings: () => Linking.openSettings(),
  getLaunchLink: async () => (await Linking.getInitialURL()) ?? null,
  onLink: (listener) => {
    const subscription = Linking.addEventListener("url", ({ url }) => listener(url));
    return () => subscription.remove();
  },
  // Only browsers make a difference between leaving the app's page and opening another one beside it.
  leaveTo: (address) => void Linking.openURL(address),
};
