import type { CounterSession } from '../client'

const openOnes = (shifts: readonly CounterSession[]): CounterSession[] =>
  shifts.filter(({ status }) => status === 'OPEN')

/**
 * Whether a shift is that of a till, by its install. Each store may have a "Counter 1": the name counts only where
 * nobody says whose the shift is.
 */
const isOf =
  (install: string | null | undefined, name: string | null | undefined) =>
  ({ device, stationName }: CounterSession): boolean =>
    device && install ? device === install : Boolean(name) && stationName === name

/** The open shift of this counter: the one it knows, else its own by the install or the name. */
export function myShift(
  shifts: readonly CounterSession[],
  keptId: string | null | undefined,
  counterName: string,
  install?: string,
): CounterSession | null {
  const mine = openOnes(shifts).filter(({ device }) => !device || !install || device === install)
  return mine.find(({ id }) => id === keptId) ?? mine.find(isOf(install, counterName)) ?? null
}

/** The shift that a floor phone's baskets go to: its counter's, or the only one that is open. */
export function counterShift(
  shifts: readonly CounterSession[],
  counterLabel: string | null | undefined,
  install?: string,
): CounterSession | null {
  const open = openOnes(shifts)
  return open.find(isOf(install, counterLabel)) ?? (open.length === 1 ? (open[0] ?? null) : null)
}
