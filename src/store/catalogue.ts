import { nameText, searchWords } from '#/billing/searchText'

export const MSME_TYPES = ['MICRO', 'SMALL', 'MEDIUM'] as const

/** A Udyam registration number; test the trimmed text in capitals. */
export const UDYAM_RE = /^UDYAM-[A-Z]{2}-\d{2}-\d{7}$/

/** The other names of an item or a party, which are kept as one text. */
export const aliasList = (aliases: string | null): string[] =>
  (aliases ?? '')
    .split(',')
    .map((name) => name.trim())
    .filter((name) => name !== '')

export const joinAliases = (aliases: string | null): string | null =>
  aliasList(aliases).join(', ') || null

export function matchesName(search: string, name: string, aliases: string | null): boolean {
  const names = [nameText(name), nameText(aliases ?? '')]
  return searchWords(search).every((word) => names.some((one) => one.includes(word)))
}

export interface CategoryRow {
  id: string
  name: string
  parentId: string | null
}

/** The categories in the order of a list: each top one, then those directly under it. */
export function categoryTree<C extends CategoryRow>(
  categories: readonly C[],
): { cat: C; depth: 0 | 1 }[] {
  const known = new Set(categories.map(({ id }) => id))
  const sorted = [...categories].sort((a, b) => a.name.localeCompare(b.name))
  return (
    sorted
      // A category whose parent has not reached the phone would otherwise be shown nowhere.
      .filter(({ parentId }) => !parentId || !known.has(parentId))
      .flatMap((top) => [
        { cat: top, depth: 0 as const },
        ...sorted
          .filter(({ parentId }) => parentId === top.id)
          .map((cat) => ({ cat, depth: 1 as const })),
      ])
  )
}

export const categoryWithChildren = (id: string, categories: readonly CategoryRow[]): Set<string> =>
  new Set([id, ...categories.filter((category) => category.parentId === id).map((c) => c.id)])

export function categoryPath(id: string | null, categories: readonly CategoryRow[]): string | null {
  const category = id ? categories.find((each) => each.id === id) : undefined
  if (!category) return null
  const parent = categories.find((each) => each.id === category.parentId)
  return parent ? `${parent.name} › ${category.name}` : category.name
}

const TAG_LENGTH = 40
const MOST_TAGS = 20

export function cleanTags(tags: readonly string[]): string[] {
  const kept = new Map<string, string>()
  for (const tag of tags) {
    const text = tag.trim().slice(0, TAG_LENGTH)
    const key = text.toLowerCase()
    if (text !== '' && !kept.has(key)) kept.set(key, text)
  }
  return [...kept.values()].slice(0, MOST_TAGS)
}

/** The value that a stored text holds, or the fallback when it is none that the test accepts. */
export function parseJson<T>(
  text: string | null,
  test: (value: unknown) => value is T,
  fallback: T,
): T {
  if (!text) return fallback
  try {
    const value: unknown = JSON.parse(text)
    return test(value) ? value : fallback
  } catch {
    return fallback
  }
}

/** Custom field values by the id of their definition, without the empty ones. */
export function cleanFieldValues(
  values: Readonly<Record<string, string>>,
): Record<string, string> | null {
  const filled = Object.entries(values)
    .map(([id, value]) => [id, value.trim()] as const)
    .filter(([, value]) => value !== '')
  return filled.length > 0 ? Object.fromEntries(filled) : null
}
