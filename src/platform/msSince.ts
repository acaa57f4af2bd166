/**
 * How long ago that was. Where the phone's clock was set back since, nobody can tell: it then counts as
 * long ago, or a lock, a pause or a kept answer would hold until the clock has caught up.
 */
export const msSince = (time: number, now: number = Date.now()): number => Math.abs(now - time)
