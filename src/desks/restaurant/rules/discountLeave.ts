/** A manager's leave for a discount above the limit. It holds for one order, and up to one share of its menu prices. */
export interface DiscountLeave {
  /** Who has typed the PIN. */
  managerId: string
  bps: number
  /** By the manager's PIN, over `leaveWords`. */
  signature: string
}

export const leaveWords = (orderId: string, bps: number): string => `${orderId} ${bps}`

export const leaveText = ({ managerId, bps, signature }: DiscountLeave): string =>
  [managerId, bps, signature].join(' ')

export function readLeave(text: string): DiscountLeave | null {
  const [, managerId = '', bps = '', signature = ''] =
    /^(\S+) (\d{1,9}) ([0-9a-f]{64})$/.exec(text) ?? []
  return signature ? { managerId, bps: Number(bps), signature } : null
}
