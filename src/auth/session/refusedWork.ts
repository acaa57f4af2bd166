import { keptRefusals } from '#/net/keep/store'
import { signedInShop } from '#/net/session'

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
  if (!show || refused.length === 0) return false
  show(title)
  return true
}
