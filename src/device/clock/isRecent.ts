/**
 * Returns whether this time is less than `maxAge` ms ago by the device's clock. A time that is as far in the future isn't recent either:
 * the clock was set back since then.
 */
export const isRecent = (time: number, maxAge: number) => Math.abs(Date.now() - time) < maxAge;
