/**
 * What a box holds once another customer, vehicle or item is chosen: what the one before had filled in goes with it,
 * and what somebody typed stays.
 * @param before what the former choice had filled in
 * @param known what the new one fills in
 */
export const refilled = (
  now: string | null | undefined,
  before: string | null | undefined,
  known: string | null | undefined,
): string | null => (now && now !== before ? now : (known ?? null))
