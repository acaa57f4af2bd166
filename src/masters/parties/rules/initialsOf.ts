/** For a picture: the first letters of the first two words, or the first two of a single word. */
export function initialsOf(name: string): string {
  const [first = [], second] = name
    .trim()
    .split(/\s+/)
    .map((word) => Array.from(word))
  return (second ? [first[0], second[0]] : first.slice(0, 2)).join('').toUpperCase()
}
