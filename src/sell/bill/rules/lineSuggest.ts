const MOST_FINISHES = 8
const LONGEST_FINISH = 40

/** "Matt / Glossy or Satin": the finishes that a tile or a paint comes in. */
export function finishChoices(text: unknown): string[] {
  if (typeof text !== 'string') return []
  const known = new Map<string, string>()
  for (const piece of text.split(/[,;/|]|\s+or\s+/i)) {
    const word = piece.trim().slice(0, LONGEST_FINISH)
    const key = word.toLowerCase()
    if (word && !known.has(key)) known.set(key, word)
  }
  return [...known.values()].slice(0, MOST_FINISHES)
}

/** With a single finish there is nothing to choose. */
export function startFinish(text: unknown): string | undefined {
  const finishes = finishChoices(text)
  return finishes.length === 1 ? finishes[0] : undefined
}

export interface LineSuggestions {
  vColour?: readonly string[]
  finish?: readonly string[]
}

/** The words that the trade boxes of a line offer, by the field's key. */
export function lineSuggest(
  vColour: readonly string[] | null | undefined,
  finishText: unknown,
): LineSuggestions | undefined {
  const finish = finishChoices(finishText)
  if (!vColour?.length && finish.length < 2) return undefined
  return { ...(vColour?.length && { vColour }), ...(finish.length > 1 && { finish }) }
}
