/** What a code box makes of the text that is now in it: typed, pasted, or emptied. */
export function spreadCode(
  boxes: readonly string[],
  focused: number,
  text: string,
): { boxes: string[]; focus: number } {
  const next = [...boxes]
  const old = boxes[focused] ?? ''
  let digits = text.replace(/\D/g, '')
  if (digits === '') {
    next[focused] = ''
    return { boxes: next, focus: focused }
  }
  // One more digit was typed into a full box, before or behind the old one.
  if (digits.length === 2 && old !== '') digits = digits.replace(old, '')
  const start = digits.length >= boxes.length ? 0 : focused
  const fitting = digits.slice(0, boxes.length - start)
  for (const [at, digit] of Array.from(fitting).entries()) next[start + at] = digit
  return { boxes: next, focus: Math.min(start + fitting.length, boxes.length - 1) }
}
