import { type ParamListBase, useNavigation } from "@react-navigation/native";
import type { StackNavigationProp } from "@react-navigation/stack";
import { useEffect, useState } from "react";

/** In ms. No screen moves for longer: one whose code has loaded late came after the end of its transition. */
const LONGEST_TRANSITION = 1000;

/** Whether the calling screen has come to rest. A busy phone draws it late. */
export function useHasArrived() {
  const { addListener } = useNavigation<StackNavigationProp<ParamListBase>>();
  const [hasArrived, setHasArrived] = useState(false);
  useEffect(() => {
    const arrive = () => setHasArrived(true);
    const timer = setTimeout(arrive, LONGEST_TRANSITION);
    const stopListening = addListener("transitionEnd", arrive);
    return () => {
      clearTimeout(timer);
      stopListening();
    };
  }, [addListener]);
  return hasArrived;
}
