/*
 * Shows for a chosen period what each scheme sold and what it gave away. The picker sets the
 * range, the range sets what is loaded, and each row of the answer becomes a line with its sales
 * on the right.
 */
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Lines } from '#/desks/kit/Lines'
import { usePeriod } from '#/desks/kit/usePeriod'
import { tr, trf } from '#/i18n/tr'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { getSchemeReport, type SchemeReportRow } from '../client'

/**
 * The last part is left out when the discount is 0, so no row ends in an empty amount off.
 */
const usedWords = (row: SchemeReportRow): string =>
  trf(
    '{0} bills · sold {1} · free {2} worth {3}{4}',
    row.bills,
    row.quantitySold,
    row.freeQuantity,
    formatPaise(row.freeValuePaise),
    row.discountPaise === 0 ? '' : trf(' · {0} off', formatPaise(row.discountPaise)),
  )

/** What each scheme has given away. */
export function SchemeReport() {
  const { range, key, picker } = usePeriod()
  // Without a range there is nothing to ask for. The key stands for the period and loads again
  // when it changes.
  const report = useLoad(range && (() => getSchemeReport(range)), [key])
  return (
    <>
      {picker}
      <Answer load={report}>
        {({ items }) => (
          <Lines
            items={items}
            none={tr('No scheme was used in this period.')}
            lineOf={(row) => ({
              title: dotted([row.name, row.productName]),
              sub: usedWords(row),
              right: formatPaise(row.salesPaise),
            })}
          />
        )}
      </Answer>
    </>
  )
}
