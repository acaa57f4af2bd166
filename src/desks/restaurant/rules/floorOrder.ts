/**
 * Puts areas and tables in the order people expect and gives tables names that can be told apart.
 * Names are cut into runs of digits and of other characters, "T10" into "t" and "10", and compared
 * run by run. That comparison only breaks ties: the sort order set on areas and tables comes
 * first.
 */
const runsOf = (name: string): string[] => name.toLowerCase().match(/\d+|\D+/g) ?? []
const isNumber = (run: string): boolean => /^\d/.test(run)
/**
 * The lookahead spares the last digit: "007" becomes "7", and "0" stays "0".
 */
const withoutZeros = (digits: string): string => digits.replace(/^0+(?=\d)/, '')

const compareTexts = (a: string, b: string): number => (a < b ? -1 : a > b ? 1 : 0)

function compareRuns(a: string, b: string): number {
  if (!isNumber(a) || !isNumber(b)) return compareTexts(a, b)
  const [one, other] = [withoutZeros(a), withoutZeros(b)]
  // Without leading zeros the longer number is the larger, so 9 stands before 10. Numbers of any
  // length compare exactly, as they are never converted.
  return one.length - other.length || compareTexts(one, other)
}

/** T2 stands before T10. */
export function naturalCompare(a: string, b: string): number {
  const [one, other] = [runsOf(a), runsOf(b)]
  for (const [at, run] of one.slice(0, other.length).entries()) {
    const difference = compareRuns(run, other[at] ?? '')
    if (difference !== 0) return difference
  }
  // All shared runs are equal, so the name with fewer runs comes first: "T" before "T2".
  return one.length - other.length
}

interface Area {
  id: string
  name: string
  sortOrder: number
}

interface Table {
  name: string
  areaId: string | null
  sortOrder: number
}

export const sortAreas = <A extends Area>(areas: readonly A[]): A[] =>
  [...areas].sort((a, b) => a.sortOrder - b.sortOrder || naturalCompare(a.name, b.name))

/** As one walks through the restaurant, area by area. */
export function sortTables<T extends Table>(tables: readonly T[], areas: readonly Area[]): T[] {
  const places = new Map(sortAreas(areas).map(({ id }, at) => [id, at]))
  // A table without an area, or with one that is not in the list, comes after all areas.
  const placeOf = ({ areaId }: Table) => places.get(areaId ?? '') ?? places.size
  return [...tables].sort(
    (a, b) =>
      placeOf(a) - placeOf(b) || a.sortOrder - b.sortOrder || naturalCompare(a.name, b.name),
  )
}

export function tableWithArea(
  { name, areaId }: Pick<Table, 'name' | 'areaId'>,
  areas: readonly Area[],
): string {
  const area = areas.find(({ id }) => id === areaId)
  return area ? `${name} · ${area.name}` : name
}

const plain = (name: string): string => name.trim().toLowerCase()

/** By their ids. Hall and garden may each have a table 1: then the name says which. */
export function tableNames(
  tables: readonly (Pick<Table, 'name' | 'areaId'> & {
    id: string
    deletedAt: number | string | null
  })[],
  areas: readonly Area[],
): ReadonlyMap<string, string> {
  const there = Map.groupBy(
    tables.filter(({ deletedAt }) => deletedAt === null),
    ({ name }) => plain(name),
  )
  // Only tables that are not deleted count as a namesake, yet deleted ones are named in the result
  // too.
  const isTwice = ({ id, name }: { id: string; name: string }) =>
    there.get(plain(name))?.some((other) => other.id !== id)
  return new Map(
    tables.map((table) => [table.id, isTwice(table) ? tableWithArea(table, areas) : table.name]),
  )
}
