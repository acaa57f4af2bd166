import { tr, trf } from '#/i18n/tr'
import { type Rx, rxEyeText, rxOf, RX_KEYS } from '#/trade/rules/eyePrescription'
import type { TradeValues } from '#/trade/rules/tradeField'
import type { FieldValues } from '#/trade/rules/withField'
import { shortDate } from '#/ui/dates'
import { dotted } from '#/ui/dotted'
import type { EyeVisit } from './client'

/** Both eyes on one line; empty for a prescription without a power. */
export function eyesText(rx: Rx): string {
  const [right, left] = [rxEyeText(rx, 'Right'), rxEyeText(rx, 'Left')]
  return dotted([right && `${tr('Right eye')} ${right}`, left && `${tr('Left eye')} ${left}`])
}

export const visitText = ({ rx }: Pick<EyeVisit, 'rx'>): string => eyesText(rxOf(rx))

/** The stored day, wherever the phone is. */
export const dayText = (day: string): string => shortDate(`${day.slice(0, 10)}T00:00:00+05:30`)

export const visitLine = (visit: EyeVisit, withBill: boolean): string =>
  dotted([
    dayText(visit.visitedOn),
    visit.testedBy,
    visitText(visit),
    withBill && visit.invoiceNumber && trf('Bill {0}', visit.invoiceNumber),
  ])

/** The header with a past prescription in place of its own: half of one and half of another helps no eye. */
export function withPastPrescription(header: FieldValues, past: Rx): TradeValues | null {
  const keys: readonly string[] = RX_KEYS
  const others = Object.entries(header ?? {}).filter(([key]) => !keys.includes(key))
  const next: TradeValues = { ...Object.fromEntries(others), ...past }
  return Object.keys(next).length > 0 ? next : null
}
