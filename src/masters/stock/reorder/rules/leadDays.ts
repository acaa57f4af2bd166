export const USUAL_DAYS = 7
const MOST_DAYS = 180

/** How long the supplier takes, as typed. */
export const leadDaysOf = (typed: string): number =>
  Math.min(Math.max(Math.trunc(Number(typed)) || USUAL_DAYS, 1), MOST_DAYS)
