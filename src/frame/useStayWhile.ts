import { useNavigation, usePreventRemove } from "@react-navigation/native";

type Action = Readonly<{ type: string; payload?: object }>;

/** The user's own wish to go back. A browser's button brings back the whole former state. */
const goesBack = ({ type, payload }: Action) =>
  type === "GO_BACK" ||
  type === "POP" ||
  (type === "RESET" && payload !== undefined && "stale" in payload && payload.stale === false);

/** Keeps the user on the calling screen while it works on what they must hear of. The end of a session goes on. */
export function useStayWhile(isWorking: boolean) {
  const navigation = useNavigation();
  usePreventRemove(isWorking, ({ data: { action } }) => {
    if (!goesBack(action)) navigation.dispatch(action);
  });
}
