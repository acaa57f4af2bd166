export const NOTE_MAX = 30

/** The notes in a typed text, parted by commas, semicolons or lines. */
export const splitNotes = (text: string): string[] =>
  text.split(/[,;\n\r]+/).flatMap((piece) => piece.trim().slice(0, NOTE_MAX).trim() || [])

/** The list with the typed notes behind it; what it holds in other letters is not added again. */
export function addNotes(notes: readonly string[], text: string, max?: number): string[] {
  const all = [...notes]
  for (const note of splitNotes(text)) {
    if (max && all.length >= max) break
    if (!all.some((one) => one.toLowerCase() === note.toLowerCase())) all.push(note)
  }
  return all
}
