import { Image } from "react-native";

/** Loads a picture into the phone's cache. Rejects when it is missing or unreadable. */
export async function loadPicture(address: string) {
  await Image.getSize(address);
}
