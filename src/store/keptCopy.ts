import { useEffect, useSyncExternalStore } from 'react'
import { tr } from '../i18n/tr'
import { isRecord } from '../net/isRecord'
import { is403 } from '../net/refusals'
import { lastSeenShop, signedInShop } from '../net/session'
import { msSince } from '../platform/msSince'
import { database } from './database'
import { forgetWithShop } from './owner/shopMemory'
import { useConnection } from './useConnection'

interface KeptCopyOptions<T> {
  /** Where the copy lies in the phone's database; null for what is not worth a restart. */
  key: string | null
  /** Asks the server. */
  ask: () => Promise<unknown>
  /** The value in an answer or in a kept text, or null where there is none. */
  clean: (value: unknown) => T | null
  /** So long an answer is not asked for again by screens that open; at once without it. */
  freshMs?: number
  /** For what changes during the day: a screen that shows it asks again, however long it stays open. */
  everyMs?: number
  /** For figures that not everybody may see: whoever is refused them loses the copy, too. */
  isGuarded?: boolean
}

export interface KeptCopy<T> {
  /** This phone's copy, or null without one. */
  kept: () => Promise<T | null>
  /** Asks anew, as after a change: the server's answer, or the copy where it gives none. */
  refresh: () => Promise<T | null>
  /** The same for whoever only looks: a young answer will do, or one that is on its way. */
  freshen: () => Promise<T | null>
  /** Keeps the answer of another call, such as a change. Its refusal reaches the caller. */
  take: (call: () => Promise<unknown>) => Promise<T>
  /** The copy at once, and the server's answer when it comes; undefined until the phone has looked. */
  useCopy: (isWanted?: boolean) => T | null | undefined
}

/**
 * An answer of the server that stays on the phone for when there is no connection. It belongs to the shop
 * that asked: the next one never sees it, not even when it comes after the change.
 */
export function keptCopy<T>({
  key,
  ask,
  clean,
  freshMs = 0,
  everyMs,
  isGuarded = false,
}: KeptCopyOptions<T>): KeptCopy<T> {
  let memory: { shop: string | null; value: T | null } | undefined
  /** Questions are counted: the answer to an older one never undoes that to a newer one. */
  let asked = 0
  let taken = 0
  /** How often a shop was forgotten: the same one may be back by the time that an answer comes. */
  let forgotten = 0
  let answeredAt = Number.NEGATIVE_INFINITY
  let asking: Promise<T | null> | null = null
  const listeners = new Set<() => void>()

  function hold(next: typeof memory): void {
    memory = next
    for (const listener of listeners) listener()
  }

  forgetWithShop(() => {
    taken = ++asked
    forgotten++
    asking = null
    answeredAt = Number.NEGATIVE_INFINITY
    hold(undefined)
  })

  function read(text: string | null, shop: string | null): T | null {
    try {
      const entry: unknown = JSON.parse(text ?? 'null')
      return isRecord(entry) && entry['shop'] === shop ? clean(entry['value']) : null
    } catch {
      return null
    }
  }

  async function kept(): Promise<T | null> {
    const shop = await signedInShop().catch(() => null)
    const before = taken
    let text: string | null = null
    if (key !== null && memory?.shop !== shop) {
      try {
        text = await database.kv.get(key)
      } catch {
        // The next call looks again.
        return null
      }
    }
    if (before !== taken) return kept()
    if (memory?.shop !== shop) hold({ shop, value: read(text, shop) })
    return memory?.value ?? null
  }

  async function store(question: number, shop: string | null, value: T | null): Promise<T | null> {
    taken = question
    // Screens work everything out anew for another object, even if it says the same.
    if (
      key !== null &&
      memory?.shop === shop &&
      JSON.stringify(memory.value) === JSON.stringify(value)
    ) {
      return memory.value
    }
    hold({ shop, value })
    if (key === null) return value
    const written =
      value === null
        ? database.kv.remove(key)
        : database.kv.set(key, JSON.stringify({ shop, value }))
    await written.catch(() => {
      // A phone that cannot keep it asks again after the next start.
    })
    return value
  }

  /** The shop that asks now, and whether it is still there when the answer comes. */
  async function asker() {
    const before = forgotten
    const shop = await signedInShop().catch(() => null)
    const isHere = async () =>
      shop === (await signedInShop().catch(() => null)) && before === forgotten
    return { shop, isHere }
  }

  async function take(call: () => Promise<unknown>): Promise<T> {
    const { shop, isHere } = await asker()
    const value = clean(await call())
    if (value === null) throw new Error(tr('That did not work. Try again.'))
    if (await isHere()) await store(++asked, shop, value)
    return value
  }

  async function askServer(): Promise<T | null> {
    const { shop, isHere } = await asker()
    const question = ++asked
    const isWanted = async () => (await isHere()) && question > taken
    try {
      const value = clean(await ask())
      if (value === null || !(await isWanted())) return await kept()
      answeredAt = Date.now()
      // It is held at once. A phone that is still reading its shop has no time to write it for a while, and
      // its first screens wait for this.
      void store(question, shop, value)
      return memory?.value ?? null
    } catch (error) {
      return isGuarded && is403(error) && (await isWanted()) ? store(question, shop, null) : kept()
    }
  }

  function refresh(): Promise<T | null> {
    const mine = askServer().finally(() => {
      if (asking === mine) asking = null
    })
    asking = mine
    return mine
  }

  const freshen = () => (msSince(answeredAt) < freshMs ? kept() : (asking ?? refresh()))
  const held = () => (memory && memory.shop === lastSeenShop() ? memory.value : undefined)

  function onChange(listener: () => void): () => void {
    listeners.add(listener)
    return () => void listeners.delete(listener)
  }

  function useCopy(isWanted = true): T | null | undefined {
    const { online } = useConnection()
    const value = useSyncExternalStore(onChange, held)
    useEffect(() => {
      if (!isWanted) return undefined
      void kept()
      if (!online) return undefined
      void freshen()
      if (everyMs === undefined) return undefined
      const timer = setInterval(() => void freshen(), everyMs)
      return () => clearInterval(timer)
    }, [isWanted, online])
    return isWanted ? value : null
  }

  return { kept, refresh, freshen, take, useCopy }
}
