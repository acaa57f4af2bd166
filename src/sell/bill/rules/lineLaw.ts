const digitsOf = (code: string | null | undefined): string => (code ?? '').replace(/\D/g, '')

export const isTobaccoHsn = (code: string | null | undefined): boolean =>
  /^(24\d{2}|21069020)/.test(digitsOf(code))

/** Its subsidy runs over a device of the government, which no bill replaces. */
export const isFertiliserHsn = (code: string | null | undefined): boolean =>
  /^310[1-5]/.test(digitsOf(code))

export const hasTypedDiscount = (...texts: (string | null | undefined)[]): boolean =>
  texts.some((text) => Number((text ?? '').replaceAll(',', '').trim()) > 0)

/** How many lines carry GST and how many none; rates that are not known count for neither. */
export function mixedGstLines(ratesBps: readonly (number | null)[]): {
  free: number
  taxed: number
  mixed: boolean
} {
  const free = ratesBps.filter((rate) => rate === 0).length
  const taxed = ratesBps.filter((rate) => rate !== null && Number.isFinite(rate) && rate > 0).length
  return { free, taxed, mixed: free > 0 && taxed > 0 }
}
