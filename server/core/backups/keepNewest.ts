import { indiaDay } from '#/billing/indiaDay'
import { folders } from './folders'

const KEPT = 30

/** A whole copy a day fills every disk: the newest stay, and the first of each month. */
export function keepNewest(folder: string, isOne = (_name: string) => true): void {
  const files = folders()
    .list(folder)
    .filter(({ name }) => isOne(name))
  const firsts = new Map(
    files.map(({ name, createdAt }) => [indiaDay(createdAt).slice(0, 7), name]),
  )
  const kept = new Set([...files.slice(0, KEPT).map(({ name }) => name), ...firsts.values()])
  for (const { name } of files) if (!kept.has(name)) folders().remove(folder, name)
}
