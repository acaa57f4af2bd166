import { isIsoDate } from '#/billing/calendarDay'
import { indiaDay } from '#/billing/indiaDay'
import { trk } from '#/i18n/tr'
import type { PriceListRecord, SeasonBody } from '../client'

export type SeasonState = 'off' | 'before' | 'on' | 'over'
type SeasonCheck = { ok: true; body: SeasonBody } | { ok: false; problem: 'from' | 'to' | 'order' }

/** The day in India of a stored moment; empty where there is none. */
export const indiaDayOfIso = (iso: string | null | undefined): string =>
  iso && !Number.isNaN(Date.parse(iso)) ? indiaDay(iso) : ''

export function seasonPayload(isOn: boolean, fromText: string, toText: string): SeasonCheck {
  const [from, to] = [fromText.trim(), toText.trim()]
  const isWrong = (day: string) => (isOn || day !== '') && !isIsoDate(day)
  if (isWrong(from)) return { ok: false, problem: 'from' }
  if (isWrong(to)) return { ok: false, problem: 'to' }
  if (from && to && to < from) return { ok: false, problem: 'order' }
  return {
    ok: true,
    body: {
      festival: isOn,
      validFrom: from ? `${from}T00:00:00+05:30` : null,
      validTo: to ? `${to}T23:59:59.999+05:30` : null,
    },
  }
}

/** Where a day stands to the season of a list. */
export function seasonState(
  { festival, validFrom, validTo }: Partial<SeasonBody>,
  day: string,
): SeasonState {
  const [from, to] = [indiaDayOfIso(validFrom), indiaDayOfIso(validTo)]
  if (festival !== true || !from || !to) return 'off'
  if (day < from) return 'before'
  return day > to ? 'over' : 'on'
}

export const seasonHeading = (trade: string | null): string =>
  trade === 'retail' ? trk('Seasonal price') : trk('Festival price')

type SeasonedList = Pick<PriceListRecord, 'id' | 'isActive' | keyof SeasonBody>

/**
 * The list that a new bill starts with: the customer's own, else that of the season which runs. Of two
 * seasons the later one counts: the sale of a day within that of a month.
 */
export function listForBill<List extends SeasonedList>(
  lists: readonly List[],
  ownListId: string | null | undefined,
  day: string,
): List | null {
  const inUse = lists.filter(({ isActive }) => isActive)
  const startOf = ({ validFrom }: List) => Date.parse(validFrom ?? '')
  const [season = null] = inUse
    .filter((list) => seasonState(list, day) === 'on')
    .sort((a, b) => startOf(b) - startOf(a))
  return inUse.find(({ id }) => id === ownListId) ?? season
}
