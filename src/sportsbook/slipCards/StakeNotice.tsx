import { type ComponentRef, useEffect, useRef } from "react";
import { View, type ViewProps } from "react-native";
import { moveFocus } from "../../design/screen/focus";
import { stakeFields } from "./stakeFields";

/** Why a bet has no fields. Takes the focus in place of the stake. */
export function StakeNotice({ betId, ...view }: ViewProps & { betId: string }) {
  const notice = useRef<ComponentRef<typeof View>>(null);
  useEffect(() => {
    stakeFields.set(betId, { focus: () => notice.current && moveFocus(notice.current) });
    return () => void stakeFields.delete(betId);
  }, [betId]);
  return <View {...view} ref={notice} tabIndex={-1} />;
}
