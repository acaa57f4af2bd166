/** The trimmed text, or nothing when it is blank. */
export const typed = (text: string | null | undefined): string | undefined =>
  text?.trim() || undefined

/** The number when it is above 0. */
export const positive = (value: number | null | undefined): number | undefined =>
  value && value > 0 ? value : undefined

/** The record without the fields that hold nothing, the others in their order. */
export function present<T extends object>(record: T): T {
  const kept: Partial<T> = {}
  for (const field in record) if (record[field] !== undefined) kept[field] = record[field]
  return kept as T
}

/** The trade fields when at least one of them says something. */
export const filledFields = (
  fields: Record<string, unknown> | null | undefined,
): Record<string, unknown> | undefined =>
  Object.values(fields ?? {}).some((value) => value !== undefined && value !== null && value !== '')
    ? (fields ?? undefined)
    : undefined
