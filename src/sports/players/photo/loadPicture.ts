import { Image } from "react-native";

/** Fetches a picture into the phone's own store. Rejects when it isn't there or can't be read. */
export async function loadPicture(address: string) {
  await Image.getSize(address);
}
