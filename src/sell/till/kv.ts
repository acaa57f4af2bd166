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
/**
 * What somebody did, and when: it goes before all else that waits for the database, and is noted until it is in it.
 * A power cut can leave a note that is minutes older than the database, with a cart that was paid since. So the
 * database keeps the time, too, and the later of the two counts.
 */
const done = new Map<string, number>()
const timeKey = (key: string): string => `${key}.at`
let latestTime = 0
/** Why the last change of a key is not in the database. */
const unsaved = new Map<string, unknown>()
let takingUp: Promise<void> | null = null
/** Before the last note is read, a new one would take its place. */
let isTakenUp = false

async function writeLatest(key: string): Promise<void> {
  // A key may be changed while a write block begins, which can take in no other.
  await Promise.resolve()
  let written: string | null | undefined
  while (memory.has(key) && memory.get(key) !== written) {
    written = memory.get(key)
    const at = done.get(key)
    try {
      const work = async ({ kv: keys }: Block) => {
        await (written == null ? keys.remove(key) : keys.set(key, written))
        if (at !== undefined) await keys.set(timeKey(key), String(at))
      }
      await (done.has(key) ? database.writeFirst(work) : database.write(work))
      unsaved.delete(key)
    } catch (error) {
      // The counter goes on from memory; whoever has to be sure hears of it from `kvSaved`.
      unsaved.set(key, error)
    }
  }
  writing.delete(key)
}

/** A busy phone's database can take a second: the till may be closed before. */
function note(): void {
  const waiting = [...done.keys()].filter((key) => writing.has(key) || unsaved.has(key))
  const noted = waiting.map((key) => [key, { at: done.get(key), text: memory.get(key) }])
  try {
    quickNote.write(JSON.stringify(Object.fromEntries(noted)))
  } catch (error) {
    // An older one would bring back a cart that was paid; the database has the new one in a moment.
    quickNote.clear()
    console.warn('What was done last could not be noted', error)
  }
}

/** Takes up what the database had not got when the application was closed. */
async function readNote(): Promise<void> {
  try {
    const left: unknown = JSON.parse((await quickNote.read()) ?? '{}')
    for (const [key, noted] of Object.entries(isRecord(left) ? left : {})) {
      if (!isRecord(noted) || typeof noted['at'] !== 'number') continue
      const { at, text } = noted
      const kept = await database.kv.get(timeKey(key)).catch(() => null)
      if (Number(kept) < at && !memory.has(key)) change(key, typeof text === 'string' ? text : null)
    }
  } catch (error) {
    console.warn('What was noted last cannot be read', error)
  }
  isTakenUp = true
  if (done.size > 0) note()
}

const takeUp = (): Promise<void> => (takingUp ??= readNote())

function change(key: string, value: string | null, isCopy = false): void {
  memory.set(key, value)
  if (!isCopy) {
    latestTime = Math.max(Date.now(), latestTime + 1)
    done.set(key, latestTime)
  }
  if (!writing.has(key)) writing.set(key, writeLatest(key))
  if (!done.has(key)) return
  if (isTakenUp) note()
  else void takeUp()
}

/**
 * What the counter keeps on the phone. Screens read it while they draw, so it answers from memory, and
 * nothing for a key that was not loaded by `hydrate` before.
 */
export const kv = {
  getItem: (key: string): string | null => memory.get(key) ?? null,
  /** For what somebody did and must find after a restart, however much is being synced. */
  setItem: (key: string, text: string): void => change(key, text),
  removeItem: (key: string): void => change(key, null),
  /** For a copy of what the server has: it waits its turn, and is no loss. */
  setCopy: (key: string, text: string): void => change(key, text, true),
}

export type Kv = Omit<typeof kv, 'setCopy'>

export async function hydrate(keys: readonly string[]): Promise<void> {
  await takeUp()
  for (const key of keys) {
    if (memory.has(key)) continue
    const kept = await database.kv.get(key).catch(() => null)
    // Somebody may have changed it while it was read.
    if (kept !== null && !memory.has(key)) memory.set(key, kept)
  }
}

/** Ends once everything that was done so far is in the database, and fails when the phone refuses it. */
export async function kvSaved(): Promise<void> {
  const keys = [...done.keys()]
  const written = () => Promise.all(keys.flatMap((key) => writing.get(key) ?? []))
  await written()
  for (const key of keys) {
    if (unsaved.has(key) && !writing.has(key)) writing.set(key, writeLatest(key))
  }
  await written()
  const refused = keys.find((key) => unsaved.has(key))
  if (refused === undefined) return
  throw new Error(
    tr('This phone could not keep the change. Free some space on it, then save again.'),
    { cause: unsaved.get(refused) },
  )
}

forgetWithShop(async () => {
  await takingUp
  while (writing.size > 0) await Promise.all(writing.values())
  memory.clear()
  unsaved.clear()
  done.clear()
  takingUp = null
  isTakenUp = false
  quickNote.clear()
})
