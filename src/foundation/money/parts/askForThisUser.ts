import { UserLeftError, watchUser } from "../../stores/userData";

export type Ask = <Answer>(question: () => Promise<Answer>) => Promise<Answer>;

/** Asks while the user of this moment is here. Nothing goes out with the next one's token, and no answer reaches them. */
export function askForThisUser(): Ask {
  const isStillHere = watchUser();
  const checkUser = () => {
    if (!isStillHere()) throw new UserLeftError();
  };
  return async (question) => {
    checkUser();
    try {
      return await question();
    } finally {
      checkUser();
    }
  };
}
