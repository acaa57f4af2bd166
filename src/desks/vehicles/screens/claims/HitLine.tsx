/*
 * Draws a found serial as a row from which a claim can be started. The line below the name joins
 * the customer, the day of sale and the state of the warranty, which warrantyWords works out from
 * the sale and the warranty months of the product.
 */
import { todayIso } from '#/billing/calendarDay'
import { indiaDay } from '#/billing/indiaDay'
import { tr, trf } from '#/i18n/tr'
import type { FoundSerial } from '#/masters/stock/inventory/client'
import { shortDate } from '#/ui/dates'
import { dotted } from '#/ui/dotted'
import { Line } from '#/desks/kit/Line'
import { warrantyDaysLeft } from '#/desks/vehicles/rules/warrantyLeft'

/**
 * A piece with no sale date gets no warranty words at all. The sale time is first turned into a
 * calendar day in India, to be counted against today's date.
 */
function warrantyWords({ soldAt, line, product }: FoundSerial): string | null {
  if (!soldAt) return null
  const sold = { soldAt: indiaDay(soldAt), line }
  const days = warrantyDaysLeft(sold, product.warrantyMonths, todayIso())
  if (days === null) return tr('No warranty set on this part')
  // The last day still counts: 0 gives '0 days left', and the warranty is over from -1 on.
  return days < 0 ? tr('Warranty over') : trf('{0} days left', days)
}

interface HitLineProps {
  hit: FoundSerial
  onPress: (() => void) | undefined
}

/** A piece that was found by its number, and whether its maker still answers for it. */
export const HitLine = ({ hit, onPress }: HitLineProps) => (
  <Line
    title={`${hit.product.name} · ${hit.serialNo}`}
    sub={dotted([hit.customerName, hit.soldAt && shortDate(hit.soldAt), warrantyWords(hit)])}
    right={tr('Start a claim')}
    onPress={onPress}
  />
)
