/** The tag of a part that fits every vehicle. */
export const FITS_ALL = '*'

/** A model that a part fits, and the years in which it was made so; null leaves an end open. */
export interface FitTag {
  make: string
  model: string
  from: number | null
  to: number | null
}

const TAG = /^([a-z0-9-]+)\/([a-z0-9-]+)(?:@(\d{4})?-(\d{4})?)?$/

export function parseFitTag(text: string): FitTag | null {
  const [, make, model, from, to] = TAG.exec(text) ?? []
  if (!make || !model) return null
  return { make, model, from: from ? Number(from) : null, to: to ? Number(to) : null }
}

export function fitTag(
  make: string,
  model: string,
  from: number | null = null,
  to: number | null = null,
): string {
  const years = from === null && to === null ? '' : `@${from ?? ''}-${to ?? ''}`
  return `${make}/${model}${years}`
}
