export interface StoredSlab {
  /** The highest taxable value of one piece at this rate; none on the top slab. */
  upToPaise?: number | null
  rateBps: number
}

/**
 * The price slabs of an item's `gst_rate_slabs`, as the server sent them: undefined where the
 * column says nothing, null where it says that there are none.
 */
export function parseSlabs(text: string | null | undefined): StoredSlab[] | null | undefined {
  if (!text) return undefined
  try {
    const slabs: unknown = JSON.parse(text)
    return Array.isArray(slabs) ? slabs : null
  } catch {
    return undefined
  }
}
