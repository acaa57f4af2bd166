/*
 * Shows the Schedule H1 return of one month, typed by hand into a field. The typed text is the
 * only state, and isMonth decides whether it is loaded, named in the filters and open for export.
 * The answer brings totals and sales, which are joined into one list with the totals on top and
 * told apart again by lineOf.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { isMonth } from '#/billing/calendarDay'
import { tr } from '#/i18n/tr'
import { istDate } from '#/ui/dates'
import { Body } from '#/ui/page/Body'
import { Field } from '#/ui/page/Field'
import { useLoad } from '#/ui/page/useLoad'
import type { LineProps } from '#/desks/kit/Line'
import { Answer } from '#/desks/kit/Answer'
import { exportH1Return, getH1Return } from '#/desks/retail/pharmacy/client'
import { Filters } from '#/desks/kit/Filters'
import { Lines } from '#/desks/kit/Lines'
import { shortSaleLine } from '#/desks/retail/pharmacy/parts/saleLine'
import { monthKey } from '#/desks/retail/pharmacy/rules/monthKey'
import type { H1Total, SaleRow } from '#/desks/retail/pharmacy/rules/registerRows'

/** The Schedule H1 medicines of one month, to be kept or handed to the drug inspector. */
export function H1Return() {
  // Passed as a function so that monthKey runs for the first render and not again at each
  // keystroke.
  const [month, setMonth] = useState(() => monthKey())
  const isGood = isMonth(month)
  // The text passes through unfinished states while it is typed, and as long as isMonth refuses it
  // null goes in and no request is made. Since isGood follows from month, month alone is enough to
  // decide on a new load.
  const load = useLoad(isGood ? () => getH1Return(month) : null, [month])
  return (
    <>
      <Filters
        chosen={[isGood ? istDate(`${month}-01`, { month: 'long', year: 'numeric' }) : tr('Month')]}
        file={{
          name: `h1-return-${month}`,
          disabled: !isGood,
          // Takes the text as typed, so it relies on disabled to keep a month that isMonth refuses
          // from being exported.
          get: (format) => exportH1Return(month, format),
        }}
      >
        <Field
          label={tr('Month')}
          placeholder="2026-10"
          maxLength={7}
          keyboardType="numbers-and-punctuation"
          value={month}
          onChangeText={setMonth}
        />
      </Filters>
      <Body dim style={styles.about}>
        {tr(
          'Every Schedule H1 sale of the month with the patient, the doctor and the batch, and the total of each medicine sold and bought. Print or save it for your records or the drug inspector.',
        )}
      </Body>
      {!isGood && <Body dim>{tr('Pick a month.')}</Body>}
      <Answer load={load}>
        {({ sales, totals }) => (
          <Lines<H1Total | SaleRow>
            title={tr('Monthly H1 return')}
            none={tr('No Schedule H1 medicine was sold or bought in this month.')}
            items={[...totals, ...sales]}
            lineOf={lineOf}
          />
        )}
      </Answer>
    </>
  )
}

/**
 * The field purchased tells a total from a sale. A field of that name on SaleRow would make sales
 * show up as totals.
 */
const lineOf = (row: H1Total | SaleRow): LineProps =>
  'purchased' in row
    ? {
        title: row.drug,
        sub: `${tr('Bills')}: ${row.bills} · ${tr('Bought')}: ${row.purchased}`,
        right: `${tr('Sold')} ${row.sold}`,
      }
    : shortSaleLine(row)

const styles = StyleSheet.create({ about: { marginBottom: 14 } })
