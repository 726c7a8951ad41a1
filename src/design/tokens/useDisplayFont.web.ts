import { useEffect } from "react";
import type { TextStyle } from "react-native";
import { nameFont } from "./fonts/nameFont";

const displayFont: TextStyle = { fontFamily: "gamay-extrabold, System", fontWeight: "800" };

export function useDisplayFont(): TextStyle {
  useEffect(() => nameFont("gamay-extrabold", require("./fonts/gamay-extrabold.woff2")), []);
  return displayFont;
}
