/** The expiry of a batch that does not expire. */
export const NO_EXPIRY_DAY = '2099-12-31'

export const hasExpiry = (day: string | null | undefined): boolean =>
  Boolean(day) && day?.slice(0, 10) !== NO_EXPIRY_DAY
