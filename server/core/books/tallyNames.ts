import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'

interface LedgerNames {
  /** By what each stands for, such as "party" and its id. */
  names: Readonly<Record<string, string>>
}

const ONE = 'names'

/** What each ledger was called in the files that the accountant has. */
const kept = (shop: Shop): Records<LedgerNames> => shop.records<LedgerNames>('tallyNames')

const OPENED = 'opened'

/** The ledgers that had an opening balance in an earlier file: one that has none any more is told as nothing. */
export function openedBefore(shop: Shop, opened: readonly string[]): ReadonlySet<string> {
  // Whoever sees a part of the shop would take the balances of all others away.
  if (shop.isLimited) return new Set()
  const before = kept(shop).find(OPENED)?.names ?? {}
  if (opened.some((name) => !(name in before))) {
    const all = { names: { ...before, ...Object.fromEntries(opened.map((name) => [name, name])) } }
    kept(shop).put(OPENED, all, all)
  }
  return new Set(Object.keys(before))
}

/**
 * Gives each ledger a name that no other has. The accountant's program knows a ledger by nothing else: under a new
 * name a customer would be there twice, with a half of the bills each, so that the first one stays.
 */
export class TallyNames {
  readonly #shop: Shop
  readonly #before: ReadonlyMap<string, string>
  readonly #now: Map<string, string>
  readonly #taken: Set<string>

  /** @param taken the names of ledgers that are there anyway */
  constructor(shop: Shop, taken: readonly string[]) {
    this.#shop = shop
    this.#before = new Map(Object.entries(kept(shop).find(ONE)?.names ?? {}))
    this.#now = new Map(this.#before)
    this.#taken = new Set([...taken, ...this.#before.values()].map((name) => name.toLowerCase()))
  }

  /**
   * @param key what the ledger stands for
   * @param earlierKey by which the same may have been known before
   */
  name(wanted: string, key: string, earlierKey?: string): string {
    const name = this.#before.get(key) ?? this.#only(earlierKey) ?? this.#free(wanted.trim())
    this.#now.set(key, name)
    if (earlierKey && !this.#now.has(earlierKey)) this.#now.set(earlierKey, name)
    return name
  }

  /** For what counts in one of the ledgers that are there anyway. */
  share(ledger: string, key: string): string {
    const name = this.#before.get(key) ?? ledger
    this.#now.set(key, name)
    return name
  }

  /** A name that nothing else has taken over. */
  #only(key: string | undefined): string | undefined {
    const name = key && this.#before.get(key)
    const isOthers = [...this.#now].some(([other, taken]) => taken === name && other !== key)
    return name && !isOthers ? name : undefined
  }

  #free(wanted: string): string {
    let name = wanted
    for (let again = 2; this.#taken.has(name.toLowerCase()); again++) name = `${wanted} (${again})`
    this.#taken.add(name.toLowerCase())
    return name
  }

  keep(): void {
    const isKnown = [...this.#now].every(([key, name]) => this.#before.get(key) === name)
    if (isKnown) return
    const all = { names: Object.fromEntries(this.#now) }
    kept(this.#shop).put(ONE, all, all)
  }
}
