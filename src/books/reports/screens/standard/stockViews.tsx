/*
 * Three stock reports, each loading its own figures and handing them to a rules function that
 * turns them into a table for TableCard. Stock and Expiry are snapshots headed with the Indian day
 * on which they are drawn. Hsn is read for one month, so it alone keeps a choice in state and
 * loads again when that changes.
 */
import { useState } from 'react'
import { indiaDay } from '#/billing/indiaDay'
import { tr } from '#/i18n/tr'
import { stockValue } from '#/masters/stock/client'
import { getHsnSummary } from '#/tax/returns/client'
import { periodBounds, periodLabel, recentPeriods } from '#/tax/returns/rules/returnPeriods'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { useLoad } from '#/ui/page/useLoad'
import { ChoiceChips } from '#/books/reports/parts/ChoiceChips'
import { Loaded } from '#/books/reports/parts/Loaded'
import { TableCard } from '#/books/reports/parts/TableCard'
import { hsnTable } from '#/books/reports/rules/gstTables'
import { expiryTable, stockItemsTable, stockTable } from '#/books/reports/rules/stockTables'
import { stockExpiryRun } from './stockExpiryRun'

const asAtToday = (): string => `${tr('As at')} ${indiaDay()}`

export function Stock() {
  const load = useLoad(() => stockValue(true))
  return (
    <Loaded load={load}>
      {(reply) => (
        <>
          <TableCard table={stockTable(reply, asAtToday(), tr)} />
          {reply.items && (
            <TableCard
              table={stockItemsTable(reply, asAtToday(), tr)}
              empty={tr('No items in stock.')}
            />
          )}
        </>
      )}
    </Loaded>
  )
}

export function Expiry() {
  // Where the lists failed, the reply still holds both counts, so the table has to cope without
  // batches.
  const load = useLoad(stockExpiryRun)
  return (
    <Loaded load={load}>
      {(reply) => (
        <TableCard
          table={expiryTable(reply, asAtToday(), tr)}
          empty={tr('Nothing is near expiry.')}
        />
      )}
    </Loaded>
  )
}

export function Hsn() {
  // Kept in state so that the list is worked out once and the chips stay the same while the screen
  // is open.
  const [months] = useState(() => recentPeriods('MONTHLY'))
  const [month, setMonth] = useState(months[0] ?? '')
  const bounds = periodBounds(month)
  // Without bounds no reader is passed, so nothing is asked for an empty month. The month is the
  // dependency because bounds may be a new object at each render.
  const load = useLoad(bounds && (() => getHsnSummary(bounds)), [month])
  return (
    <>
      <ChoiceChips
        options={months.map((one) => [one, periodLabel(one)] as const)}
        value={month}
        onChange={setMonth}
      />
      <Loaded load={load}>
        {(rows) =>
          rows.length > 0 ? (
            <TableCard table={hsnTable(rows, periodLabel(month), tr)} />
          ) : (
            <Card>
              <Body>{tr('No sales with an HSN or SAC code in this month.')}</Body>
            </Card>
          )
        }
      </Loaded>
    </>
  )
}
