import { documents } from '#/platform/files'
import { inTurn } from '#/platform/inTurn'
import { wait } from '#/platform/wait'
import { forgetWithShop } from '#/store/owner/shopMemory'

export interface KeptFile<Store> {
  /** Undefined until it was read. */
  store: Store | undefined
  /** As it lies on the phone: what is only in `store` would not survive a restart. */
  saved: Store | undefined
  /** The last change could not be written: the phone is full. */
  isUnkept: boolean
  /** A damaged file was put aside, and what was in it is missing here. */
  isDamaged: boolean
}

interface FileOf<Store> {
  name: string
  /** Null for a damaged file. */
  read: (text: string) => Store | null
  empty: () => Store
  /** A damaged file is kept beside it, under this name, until somebody was told. */
  aside?: string
  /** All of it can be read again: it is written when nobody taps, since it is large. */
  isCopy?: boolean
}

const QUIET_MS = 1500

/**
 * A file that is changed with every tap of a round: the screen shows the change at once, and it is written
 * behind that, one after the other.
 */
export function keptFile<Store>({ name, read, empty, aside, isCopy = false }: FileOf<Store>) {
  const nothing: KeptFile<Store> = {
    store: undefined,
    saved: undefined,
    isUnkept: false,
    isDamaged: false,
  }
  let now = nothing
  let reading: Promise<Store> | null = null
  const listeners = new Set<() => void>()
  const turn = inTurn()

  const tell = (changes: Partial<KeptFile<Store>>) => {
    now = { ...now, ...changes }
    for (const listener of listeners) listener()
  }

  async function fromFile(): Promise<Store> {
    const text = await documents.readText(name)
    const found = text === null ? empty() : read(text)
    if (found === null && text !== null && aside) await documents.write(aside, text)
    const isDamaged = aside !== undefined && (await documents.exists(aside))
    const store = found ?? empty()
    tell({ store, saved: store, isDamaged })
    return store
  }

  const load = async (): Promise<Store> => {
    if (now.store !== undefined) return now.store
    reading ??= fromFile().finally(() => {
      reading = null
    })
    return reading
  }

  const writeNow = () =>
    turn(async () => {
      const { store, saved } = now
      // Of many taps in a row only the last state is written.
      if (store === undefined || store === saved) return
      await documents.write(name, JSON.stringify(store))
      if (now.store !== undefined) tell({ saved: store, isUnkept: false })
    })

  let quiet: Promise<void> | null = null
  const write = async (): Promise<void> => {
    if (!isCopy) return writeNow()
    quiet ??= wait(QUIET_MS).then(() => {
      quiet = null
      return writeNow()
    })
    return quiet
  }

  // The session goes only after what was marked is on the phone.
  forgetWithShop(async () => {
    if (!isCopy) await write().catch(() => undefined)
    now = nothing
    for (const listener of listeners) listener()
  })

  return {
    load,
    /** Whether the change is on the phone now. */
    change: async (by: (store: Store) => Store): Promise<boolean> => {
      try {
        // Once it is read, a change is there before anybody looks again.
        const store = now.store ?? (await load())
        tell({ store: by(now.store ?? store) })
        await write()
        return true
      } catch {
        tell({ isUnkept: true })
        return false
      }
    },
    /** Somebody was told of the damaged file. */
    dropDamaged: async (): Promise<void> => {
      if (aside) await documents.remove(aside)
      tell({ isDamaged: false })
    },
    get: () => now,
    follow: (listener: () => void) => {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
  }
}
