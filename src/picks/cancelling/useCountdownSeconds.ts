import { useEffect, useState } from "react";

const secondsUntil = (time: number) => Math.max(0, Math.floor((time - Date.now()) / 1000));

export function useCountdownSeconds(targetDate: Date) {
  const target = targetDate.getTime();
  const [, rerender] = useState({});
  useEffect(() => {
    const timer = setInterval(() => {
      rerender({});
      if (target <= Date.now()) clearInterval(timer);
    }, 1000);
    return () => clearInterval(timer);
  }, [target]);
  return secondsUntil(target);
}
