import { UserLeftError, watchUser } from "../../stores/userData";

export type Ask = <Answer>(request: () => Promise<Answer>) => Promise<Answer>;

/** Returns a function that sends requests only while the current user is signed in, and drops answers that arrive later. */
export function askForThisUser(): Ask {
  const isStillHere = watchUser();
  const checkUser = () => {
    if (!isStillHere()) throw new UserLeftError();
  };
  return async (request) => {
    checkUser();
    try {
      return await request();
    } finally {
      checkUser();
    }
  };
}
