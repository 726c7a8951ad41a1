import { useNavigation } from "@react-navigation/native";
import { useAlerts } from "../design/sheets/useAlerts";
import { useOneAtATime } from "../foundation/effects/useOneAtATime";
import { UserLeftError } from "../foundation/stores/userData";
import { useTranslation } from "../foundation/texts/texts";

/**
 * A press that money or a permission hangs on: reads what it has to know, and goes on with the answer. Where that can't be
 * read it says so, as "not read" is never "none". Whoever has left the screen meanwhile hears of neither.
 */
export function useReadFirst<Answer>(read: () => Promise<Answer>, goOn: (answer: Answer) => void) {
  const { t } = useTranslation("common");
  const { showToast } = useAlerts();
  const navigation = useNavigation();
  const { run, isRunning } = useOneAtATime(async () => {
    let next: () => void;
    try {
      const answer = await read();
      next = () => goOn(answer);
    } catch (error) {
      if (error instanceof UserLeftError) return;
      next = () => showToast({ message: t("simple_error_message"), toastType: "warning" });
    }
    if (navigation.isFocused()) next();
  });
  return { press: run, isReading: isRunning };
}
