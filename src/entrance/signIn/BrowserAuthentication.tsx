import { useFocusEffect } from "@react-navigation/native";
import { useCallback, useEffectEvent, useRef } from "react";
import { LoadingScreen } from "../../design/screen/LoadingScreen";
import { links } from "../../device/links/links";
import { useAppResumeEffect } from "../../foundation/effects/resumeEffects";
import { read } from "../../foundation/storage/storage";
import { useCoreNavigation } from "../../frame/navigation/useCoreNavigation";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { user } from "../../session/user/user";
import { type AuthType, getKeycloakUrl } from "./identityPages";
import { useLogin } from "./useLogin";
import { useRegister } from "./useRegister";

type Props = {
  initAuthType: AuthType;
  initialEmail?: string;
  /** What the identity server leads back with. */
  code?: string;
  sessionState?: string;
  registering?: boolean;
};

/** In a browser the identity server's pages take the whole window, and lead back here with a code. */
export function BrowserAuthentication({ initAuthType, initialEmail, code, sessionState, registering }: Props) {
  const { openLaunch } = useCoreNavigation();
  const logIn = useLogin();
  const startedWith = useRef<string>(undefined);
  const isLeaving = useRef(false);
  useRegister(initAuthType === "register");

  const leave = (address: string) => {
    isLeaving.current = true;
    // A sign-out has taken the state off the device, and it is known only as long as this page is open.
    useJurisdictionStore.setState({});
    links.leaveTo(address, { isReturnedTo: false });
  };

  async function start() {
    if (initAuthType === "login") {
      if (code && sessionState) await logIn(code, registering);
      else leave(getKeycloakUrl("login"));
    } else if (!user.session?.access_token) {
      const promoCode = await read<string>("promo_code");
      leave(getKeycloakUrl("register", initialEmail, promoCode ?? undefined, true));
    }
  }

  const showUp = useEffectEvent(() => {
    const purpose = code ?? "";
    // A code serves once. Whoever comes back from verification starts over.
    if (startedWith.current === purpose) return openLaunch();
    startedWith.current = purpose;
    void start();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: another code is another sign-in
  useFocusEffect(useCallback(() => showUp(), [code]));

  // Going back from the identity server's page, a browser may show this page just as it was left.
  useAppResumeEffect(
    useCallback(() => {
      if (isLeaving.current) openLaunch();
    }, [openLaunch]),
  );

  return <LoadingScreen />;
}
