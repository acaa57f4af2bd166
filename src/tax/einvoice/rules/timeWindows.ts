const EXTEND_WINDOW_MS = 8 * 3_600_000

/** Above it goods need an e-way bill to move. */
export const EWB_THRESHOLD_PAISE = 5_000_000

/** The portal's windows come from the server as end times. */
export const stillOpen = (until: string | null | undefined, now = Date.now()): boolean =>
  Boolean(until) && Date.parse(until ?? '') > now

/** From eight hours before an e-way bill ends to eight hours after. */
export const canExtend = (validUntil: string | null | undefined, now = Date.now()): boolean =>
  Boolean(validUntil) && Math.abs(Date.parse(validUntil ?? '') - now) <= EXTEND_WINDOW_MS
