/** The local database's key-value store. */
export interface KeyValues {
  get: (key: string) => Promise<string | null | undefined>
  set: (key: string, text: string) => Promise<void>
}

export interface HeldEntry<T> {
  read: () => Promise<T>
  write: (value: unknown) => Promise<void>
  /** `change` answers what to write, or null when the entry already agrees. */
  update: (change: (held: T) => unknown) => Promise<void>
}

/** One entry of JSON text. A sync pass and a screen may both change it, so changes run one by one. */
export function heldEntry<T>(
  store: KeyValues,
  key: string,
  clean: (value: unknown) => T,
): HeldEntry<T> {
  const parse = (text: string | null | undefined): T => {
    try {
      return clean(text ? JSON.parse(text) : null)
    } catch {
      return clean(null)
    }
  }
  const read = async () => parse(await store.get(key).catch(() => null))
  const write = (value: unknown) => store.set(key, JSON.stringify(value)).catch(() => undefined)

  async function apply(before: Promise<void>, change: (held: T) => unknown): Promise<void> {
    await before
    let text: string | null | undefined
    try {
      text = await store.get(key)
    } catch {
      // Written after a failed read, the entry would lose everything but this change.
      return
    }
    const next = change(parse(text))
    if (next !== null) await write(next)
  }

  let last = Promise.resolve()
  const update: HeldEntry<T>['update'] = (change) => (last = apply(last, change))
  return { read, write, update }
}
