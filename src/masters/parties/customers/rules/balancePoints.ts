import type { ContactLedger } from '#/masters/parties/client'

export const WIDTH = 300
export const HEIGHT = 60

/** The balance over time as a line to draw, and where nothing is owed; null for two points or fewer. */
export function balancePoints({
  openingBalancePaise,
  lines = [],
}: Pick<ContactLedger, 'openingBalancePaise'> & Partial<Pick<ContactLedger, 'lines'>>): {
  points: string
  zeroY: number
  highestPaise: number
} | null {
  const balances = [openingBalancePaise, ...lines.map((line) => line.runningBalancePaise)]
  if (balances.length < 3) return null
  // A bill stands before the cash that was paid with it: nobody ever owed what lies between the two.
  const atNight = lines.filter(({ date }, at) => date !== lines[at + 1]?.date)
  const low = Math.min(0, ...balances)
  const span = Math.max(0, ...balances) - low || 1
  const yOf = (paise: number) => HEIGHT - ((paise - low) / span) * 52 - 4
  const xOf = (at: number) => (at / (balances.length - 1)) * WIDTH
  return {
    points: balances.map((paise, at) => `${xOf(at).toFixed(1)},${yOf(paise).toFixed(1)}`).join(' '),
    zeroY: yOf(0),
    highestPaise: Math.max(
      openingBalancePaise,
      ...atNight.map(({ runningBalancePaise }) => runningBalancePaise),
    ),
  }
}
