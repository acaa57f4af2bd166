import { tr } from '#/i18n/tr'
import { isRecord } from '#/net/isRecord'
import { quickNote } from '#/platform/quickNote'
import { database } from '#/store/database'
import type { Block } from '#/store/engine/Database'
import { forgetWithShop } from '#/store/owner/shopMemory'

/** Null for a key that was removed: what the database still says of it must not come back. */
const memory = new Map<string, string | null>()
/** The key's writes, one after the other: a cart that was paid must not be followed by its older self. */
const writing = new Map<string, Promise<void>>()
/** Keys that go before all else that waits for the database, and are noted until they are in it. */
const first = new Set<string>()
let tookUpNote: Promise<void> | null = null
/** Why the last change of a key is not in the database. */
const unsaved = new Map<string, unknown>()

async function writeLatest(key: string): Promise<void> {
  // A key may be changed while a write block begins, which can take in no other.
  await Promise.resolve()
  let written: string | null | undefined
  while (memory.has(key) && memory.get(key) !== written) {
    written = memory.get(key)
    try {
      const work = ({ kv: keys }: Block) =>
        written == null ? keys.remove(key) : keys.set(key, written)
      await (first.has(key) ? database.writeFirst(work) : database.write(work))
      unsaved.delete(key)
    } catch (error) {
      // The counter goes on from memory; whoever has to be sure hears of it from `kvSaved`.
      unsaved.set(key, error)
    }
  }
  writing.delete(key)
}

/** A busy phone's database can take a second: the till may be closed before. */
function noteFirst(): void {
  try {
    quickNote.write(
      JSON.stringify(Object.fromEntries([...first].map((key) => [key, memory.get(key)]))),
    )
  } catch (error) {
    // An older one would bring back a cart that was paid; the database has the new one in a moment.
    quickNote.clear()
    console.warn('The cart could not be noted', error)
  }
}

/** Takes up what the database had not got when the application was closed. */
async function takeUpNote(): Promise<void> {
  try {
    const note: unknown = JSON.parse((await quickNote.read()) ?? '{}')
    const left = Object.entries(isRecord(note) ? note : {}).filter(([key]) => !memory.has(key))
    for (const [key, value] of left) {
      first.add(key)
      memory.set(key, typeof value === 'string' ? value : null)
    }
    for (const [key] of left) change(key, memory.get(key) ?? null)
  } catch (error) {
    console.warn('What was noted last cannot be read', error)
  }
}

function change(key: string, value: string | null): void {
  memory.set(key, value)
  if (first.has(key)) noteFirst()
  if (!writing.has(key)) writing.set(key, writeLatest(key))
}

/**
 * What the counter keeps on the phone. Screens read it while they draw, so it answers from memory, and
 * nothing for a key that was not loaded by `hydrate` before.
 */
export const kv = {
  getItem: (key: string): string | null => memory.get(key) ?? null,
  setItem: (key: string, text: string): void => change(key, text),
  /** For what a cashier has seen and must find after a restart, however much is being synced. */
  setFirst(key: string, text: string): void {
    first.add(key)
    change(key, text)
  },
  removeItem: (key: string): void => change(key, null),
}

export type Kv = Omit<typeof kv, 'setFirst'>

export async function hydrate(keys: readonly string[]): Promise<void> {
  await (tookUpNote ??= takeUpNote())
  for (const key of keys) {
    if (memory.has(key)) continue
    const kept = await database.kv.get(key).catch(() => null)
    // Somebody may have changed it while it was read.
    if (kept !== null && !memory.has(key)) memory.set(key, kept)
  }
}

const written = async (): Promise<void> => {
  while (writing.size > 0) await Promise.all(writing.values())
}

/** Ends once everything that was changed so far is in the database, and fails when the phone refuses it. */
export async function kvSaved(): Promise<void> {
  await written()
  for (const key of unsaved.keys()) if (!writing.has(key)) writing.set(key, writeLatest(key))
  await written()
  if (unsaved.size === 0) return
  const [cause] = unsaved.values()
  throw new Error(
    tr('This phone could not keep the change. Free some space on it, then save again.'),
    { cause },
  )
}

forgetWithShop(async () => {
  await written()
  memory.clear()
  unsaved.clear()
  first.clear()
  tookUpNote = null
  quickNote.clear()
})
