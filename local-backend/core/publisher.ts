/** A publisher with its subscribers. */
export function createPublisher<News extends unknown[]>() {
  const followers = new Set<(...news: News) => void>();
  return {
    tell: (...news: News) => {
      for (const follower of followers) follower(...news);
    },
    /** Returns an unsubscribe function. */
    follow: (follower: (...news: News) => void) => {
      followers.add(follower);
      return () => void followers.delete(follower);
    },
  };
}
