/*
 * Two buttons that crash the app on purpose, one in native code and one in JavaScript.
 */
import { Button } from "../../design/primitives/Button";
import { findNativeModule } from "../../device/nativeModules/nativeModules";
import { ExpandableComponent } from "../ExpandableComponent";

/** To see whether crashes are reported. */
export function CrashApp() {
  // Where the native module isn't found, the native button is disabled.
  const perfKiller = findNativeModule("PerfKiller");
  return (
    <ExpandableComponent title="Crash app">
      <Button
        label="Crash native main thread"
        disabled={!perfKiller}
        onPress={() => perfKiller?.crashNativeMainThread("dev - crash native main thread")}
      />
      <Button
        label="Crash JS thread"
        onPress={() => {
          // Error boundaries don't catch errors thrown in press handlers.
          throw new Error("dev - crash JS thread");
        }}
      />
    </ExpandableComponent>
  );
}
