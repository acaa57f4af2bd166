import { keptRefusals } from '#/net/keep/store'
import { signedInShop } from '#/net/session'
import { isWaitingForBill } from '#/store/sync/paymentWords'
import { refusedMoney } from '#/store/sync/refusedMoney'

type Show = (title: string) => void

let show: Show | null = null

/** The shell draws it over whatever screen somebody leaves from. */
export function setShowRefusedWork(next: Show | null): void {
  show = next
}

/**
 * What the server refused keeps the phone in the shop, and no signal helps: whoever leaves is shown it, to enter
 * it again or let it go. False when it is something else that keeps them.
 */
export async function showRefusedWork(title: string): Promise<boolean> {
  const refused = await keptRefusals(await signedInShop())
  const money = await refusedMoney().fetch()
  const isMoney = money.some(({ syncError }) => !isWaitingForBill(syncError))
  if (!show || (refused.length === 0 && !isMoney)) return false
  show(title)
  return true
}
