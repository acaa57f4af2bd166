const SHARE = /^([\p{L}\d][\p{L}\d .-]{0,15}?)\s*[:=]\s*(\d{1,3})$/u

/** Two ways to write a size are one size. */
export const sizeKey = (size: string): string => size.trim().toUpperCase().replace(/\s+/g, ' ')

/** In what shares an article's level falls to its sizes; null for a text that does not say. */
export function readSizeCurve(text: string): ReadonlyMap<string, number> | null {
  const shares = new Map<string, number>()
  for (const part of text.split(/[,;\n]+/).map((one) => one.trim())) {
    if (part === '') continue
    const [, size = '', share = ''] = SHARE.exec(part) ?? []
    const key = sizeKey(size)
    if (key === '' || shares.has(key)) return null
    shares.set(key, Number(share))
  }
  return [...shares.values()].some((share) => share > 0) ? shares : null
}

/** Without a curve the sizes are split by what each has sold. */
export const curveBad = (text: string): boolean =>
  text.trim() !== '' && readSizeCurve(text) === null
