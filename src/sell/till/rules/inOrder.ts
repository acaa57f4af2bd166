/** The list with one entry moved by one place; past either end nothing moves. */
export function moved<One>(list: readonly One[], at: number, by: 1 | -1): One[] {
  const to = at + by
  if (to < 0 || to >= list.length) return [...list]
  const next = [...list]
  next.splice(to, 0, ...next.splice(at, 1))
  return next
}
