import { nameKey } from './cells'

interface Named {
  name: string
  /** Under which a search finds it, too. */
  others: readonly string[]
}

/**
 * What of a file is there already, by name. A duplicate that was merged is there under its other name, and the next
 * file has it once more; but a search name that somebody typed may be the own name of something else.
 */
export function namesThere<One extends Named>(
  live: readonly One[],
  gone: readonly string[],
): [name: string, one: One][] {
  const called = new Map(
    live.flatMap((one) => [...one.others, one.name].map((name) => [nameKey(name), one])),
  )
  const merged = gone.flatMap((name): [string, One][] => {
    // Other names are kept with commas between them: one that has a comma itself is there in parts.
    const [one, ...rest] = name.split(',').map((part) => called.get(nameKey(part)))
    return one && rest.every((other) => other === one) ? [[name, one]] : []
  })
  return [...merged, ...live.map((one): [string, One] => [one.name, one])]
}
