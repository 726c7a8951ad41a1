import { type PropsWithChildren, useCallback, useEffect } from "react";
import { useModals } from "../../design/sheets/useModals";
import { useAppResumeEffect } from "../../foundation/effects/resumeEffects";
import { user } from "../../session/user/user";

/** Notices when a user's session has expired, and closes what is open over the screens. */
export function AuthGuard({ children, onAuthExpired }: PropsWithChildren<{ onAuthExpired: () => void }>) {
  const { dismissAll } = useModals();
  const check = useCallback(() => {
    if (user.isGuest() || !user.sessionHasExpired()) return;
    onAuthExpired();
    dismissAll();
  }, [onAuthExpired, dismissAll]);

  useEffect(() => {
    check();
    return user.subscribe(check);
  }, [check]);
  useAppResumeEffect(check);
  return children;
}
