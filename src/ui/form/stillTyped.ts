/** What was typed while the form was being saved: only what was sent is saved. */
export const stillTyped = <Typed extends object>(now: Typed, sent: Typed): Partial<Typed> => {
  const before = new Map<string, unknown>(Object.entries(sent))
  const left = Object.entries(now).filter(([key, value]) => before.get(key) !== value)
  return Object.fromEntries(left) as Partial<Typed>
}
