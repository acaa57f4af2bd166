/**
 * A manager's leave for a discount above the limit. It holds for one order, up to one share of its menu prices, and
 * up to the rupees that the manager saw: a tea on the house pays for no dinner that is ordered after it.
 */
export interface DiscountLeave {
  /** Who has typed the PIN. */
  managerId: string
  bps: number
  paise: number
  /** By the manager's PIN, over `leaveWords`. */
  signature: string
}

export const leaveWords = (
  orderId: string,
  { bps, paise }: Pick<DiscountLeave, 'bps' | 'paise'>,
): string => `${orderId} ${bps} ${paise}`

export const leaveText = ({ managerId, bps, paise, signature }: DiscountLeave): string =>
  [managerId, bps, paise, signature].join(' ')

export function readLeave(text: string): DiscountLeave | null {
  const [, managerId = '', bps = '', paise = '', signature = ''] =
    /^(\S+) (\d{1,9}) (\d{1,12}) ([0-9a-f]{64})$/.exec(text) ?? []
  return signature ? { managerId, bps: Number(bps), paise: Number(paise), signature } : null
}

/** What share of the menu's prices a manager has let through, for so much off; 0 where that is more. */
export function letThroughBps(text: string | undefined, offPaise: number): number {
  const leave = readLeave(text ?? '')
  return leave && offPaise <= leave.paise ? leave.bps : 0
}
