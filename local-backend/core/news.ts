/** What some files tell, and others hear of. */
export function createNews<News extends unknown[]>() {
  const followers = new Set<(...news: News) => void>();
  return {
    tell: (...news: News) => {
      for (const follower of followers) follower(...news);
    },
    /** Gives the way to stop. */
    follow: (follower: (...news: News) => void) => {
      followers.add(follower);
      return () => void followers.delete(follower);
    },
  };
}
