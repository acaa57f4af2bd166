/** How many pieces of each size make a set, as typed. */
export type SizeRun = Readonly<Record<string, string>>

/** One variant in the grid of an article. */
export interface SizeCell {
  id: string
  size: string
  colour: string
}

/** Null for anything but 0 to 99; nothing typed is none. */
export function runPieces(text: string): number | null {
  const typed = text.trim()
  if (typed === '') return 0
  return /^\d{1,2}$/.test(typed) ? Number(typed) : null
}

/** Null for anything but 1 to 999. */
export const runSets = (text: string): number | null =>
  /^\d{1,3}$/.test(text.trim()) ? Number(text) || null : null

/** What keeps the run from being used: the number of sets, a size's pieces, or no pieces at all. */
export function runProblem(run: SizeRun, sets: string): 'sets' | 'ratio' | 'empty' | null {
  const pieces = Object.values(run).map(runPieces)
  if (runSets(sets) === null) return 'sets'
  if (pieces.includes(null)) return 'ratio'
  return pieces.some(Boolean) ? null : 'empty'
}

export const runSetPieces = (run: SizeRun): number =>
  Object.values(run).reduce((sum, text) => sum + (runPieces(text) ?? 0), 0)

/** The quantities that so many sets make, by variant; sizes outside the run are left alone. */
export function fillRun(
  cells: readonly SizeCell[],
  run: SizeRun,
  sets: string,
  colour: string | null,
): Record<string, string> {
  const count = runSets(sets)
  if (count === null) return {}
  const filled = cells.flatMap((cell) => {
    const pieces = runPieces(run[cell.size] ?? '')
    const isWanted = pieces && (colour === null || cell.colour === colour)
    return isWanted ? [[cell.id, String(pieces * count)] as const] : []
  })
  return Object.fromEntries(filled)
}
