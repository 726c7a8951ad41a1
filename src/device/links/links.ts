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
  leaveTo: (address) => void Linking.openURL(address),
};
