import { isRecord } from '#/net/isRecord'

/** The items whose HSN code has too few digits, as the server names them when it issues no bill for that. */
export function hsnShortItems(error: unknown): { id: string; name: string }[] {
  const details = isRecord(error) && isRecord(error['details']) ? error['details'] : {}
  const { code, lines } = details
  if (code !== 'GST_HSN_DIGITS_SHORT' || !Array.isArray(lines)) return []
  const items = new Map<string, string>()
  for (const line of lines) {
    if (!isRecord(line)) continue
    const { productId: id, sourceName: name } = line
    if (typeof id === 'string' && id && !items.has(id)) {
      items.set(id, typeof name === 'string' ? name : '')
    }
  }
  return Array.from(items, ([id, name]) => ({ id, name }))
}
