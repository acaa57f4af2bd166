const DAY_MS = 86_400_000

/** The week and year in which a tyre was made, as moulded into its side: "DOT 23/19". */
export function parseDot(text: string | null | undefined): { week: number; year: number } | null {
  const found = /^(?:DOT)?\s*(\d{2})\s*[/-]?\s*(\d{2})$/i.exec((text ?? '').trim())
  const week = Number(found?.[1])
  return found && week >= 1 && week <= 53 ? { week, year: 2000 + Number(found[2]) } : null
}

/** The first day of that week, counted from 1 January. */
export function dotMadeOn(text: string): string | null {
  const code = parseDot(text)
  if (!code) return null
  const madeOn = Date.UTC(code.year, 0, 1) + (code.week - 1) * 7 * DAY_MS
  return new Date(madeOn).toISOString().slice(0, 10)
}

/** The lot under which tyres of one week are kept. */
export const dotLot = (text: string): string => `DOT${text.replace(/\D/g, '')}`

export const ageParts = (months: number): { years: number; months: number } => ({
  years: Math.floor(months / 12),
  months: months % 12,
})
