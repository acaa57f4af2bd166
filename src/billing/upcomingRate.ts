import { MONTHS_SHORT } from '../i18n/months'
import { getLang, tr, trf } from '../i18n/tr'
import { gstRateOn, nextGstChange, type GstRateChange, type GstRateInForce } from './gstRates'
import { indiaDay } from './indiaDay'

/** "2025-09-22" as "22 Sep 2025"; a text that names no day stays as it is. */
export function dayLabel(day: string): string {
  const [year, month, date] = day.split('-')
  const name = MONTHS_SHORT[getLang()][Number(month) - 1]
  return name && Number(date) ? `${Number(date)} ${name} ${year}` : day
}

/** "2025-09" as "Sep 2025". */
export const monthLabel = (month: string): string => dayLabel(`${month}-01`).slice(2)

function rateText({ rateBps, exempt }: GstRateInForce): string {
  if (exempt) return tr('Exempt')
  return rateBps === null ? tr('No GST rate') : `${rateBps / 100}%`
}

interface RatedProduct {
  /** The stored rate; a record of the phone has it beside today's rate. */
  ownGstRateBps?: number | null
  gstRateBps: number | null
  gstRateChanges: readonly GstRateChange[] | null
}

/** The rate now and the one that a notification has announced; null when none is to come. */
export function upcomingRateLabel(product: RatedProduct, day: string = indiaDay()): string | null {
  const { ownGstRateBps, gstRateBps, gstRateChanges } = product
  const defaultGstRateBps = ownGstRateBps === undefined ? gstRateBps : ownGstRateBps
  const source = { defaultGstRateBps, gstRateChanges }
  const next = nextGstChange(source, day)
  return (
    next &&
    trf(
      '{0} now · {1} from {2}',
      rateText(gstRateOn(source, day)),
      rateText(next),
      dayLabel(next.from),
    )
  )
}
