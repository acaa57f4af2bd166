import type { CounterSession } from '../client'

const openOnes = (shifts: readonly CounterSession[]): CounterSession[] =>
  shifts.filter(({ status }) => status === 'OPEN')

/** The open shift of this counter: the one it knows, else the one under its name. */
export function myShift(
  shifts: readonly CounterSession[],
  keptId: string | null | undefined,
  counterName: string,
): CounterSession | null {
  const open = openOnes(shifts)
  return (
    open.find(({ id }) => id === keptId) ??
    open.find(({ stationName }) => counterName !== '' && stationName === counterName) ??
    null
  )
}

/** The shift that a floor phone's baskets go to: its counter's, or the only one that is open. */
export function counterShift(
  shifts: readonly CounterSession[],
  counterLabel: string | null | undefined,
): CounterSession | null {
  const open = openOnes(shifts)
  const own = open.find(({ stationName }) => counterLabel && stationName === counterLabel)
  return own ?? (open.length === 1 ? (open[0] ?? null) : null)
}
