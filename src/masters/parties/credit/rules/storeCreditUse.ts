/** What a customer can spend on a bill: neither more than the shop holds, nor more than the bill owes. */
export const storeCreditMost = (creditPaise: number, duePaise: number): number =>
  Math.max(0, Math.min(creditPaise, duePaise))

export type StoreCreditUse =
  | { ok: true; paise: number; maxPaise: number }
  | { ok: false; maxPaise: number }

/** Null for nothing typed, which means the most. */
export function storeCreditUse(
  creditPaise: number,
  duePaise: number,
  wantedPaise: number | null,
): StoreCreditUse {
  const maxPaise = storeCreditMost(creditPaise, duePaise)
  const paise = wantedPaise ?? maxPaise
  return paise >= 1 && paise <= maxPaise ? { ok: true, paise, maxPaise } : { ok: false, maxPaise }
}
