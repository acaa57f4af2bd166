/*
 * Four report views that share one shape. Each keeps its period, and the register and daily rate
 * views also keep the picked filters, in local state. From these a view builds one request, and
 * ReportBody gets both the loader and the list of values that the request depends on. The answer
 * comes back through the child function, where an empty row list becomes a note and other answers
 * go through a table builder into TablesBlock. Whatever is picked in one view is not seen by the
 * others.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Note } from '#/ui/doc/Note'
import {
  mandiArrivalRegister,
  mandiCommissionByProduce,
  mandiProduceDaily,
  mandiSaleRegister,
} from '#/desks/mandi/client'
import { TablesBlock } from '#/desks/mandi/parts/TablesBlock'
import {
  arrivalRegisterTables,
  produceDailyTables,
  saleRegisterTable,
} from '#/desks/mandi/rules/tables/registers'
import { commissionByProduceTable } from '#/desks/mandi/rules/tables/waiting'
import { type FilterChoice, PartyFilter, ProduceFilter } from './filters'
import { PeriodBar } from './PeriodBar'
import { ReportBody } from './ReportBody'
import { usePeriodEnds } from './usePeriodEnds'

/**
 * Handed to the table builders here and in the sibling report screens, so that they get
 * translation and money formatting as arguments. It sits outside the components and therefore
 * stays the same object between renders.
 */
export const WORDS = { w: tr, money: formatPaise }

export function SaleRegisterView() {
  // Both ends start on the current day in India, so the register opens on a single day.
  const period = usePeriodEnds('today')
  const [farmer, setFarmer] = useState<FilterChoice | null>(null)
  const [produce, setProduce] = useState<FilterChoice | null>(null)
  const [buyer, setBuyer] = useState<FilterChoice | null>(null)
  const { from, to } = period
  // A filter that is not picked leaves its id undefined, but the key stays in the object.
  // Object.values below therefore gives five entries in a fixed order: with nothing but a produce
  // p1 picked it is [from, to, undefined, 'p1', undefined]. A new filter added here reaches both
  // the request and the question list.
  const asked = { from, to, farmerId: farmer?.id, productId: produce?.id, buyerId: buyer?.id }
  return (
    <>
      <PeriodBar {...period} />
      <PartyFilter
        label={tr('Only this farmer')}
        side="VENDOR"
        value={farmer}
        onChange={setFarmer}
      />
      <ProduceFilter value={produce} onChange={setProduce} />
      <PartyFilter
        label={tr('Only this buyer')}
        side="CUSTOMER"
        value={buyer}
        onChange={setBuyer}
      />
      <ReportBody load={() => mandiSaleRegister(asked)} question={Object.values(asked)}>
        {(answer) =>
          answer.rows.length === 0 ? (
            <Note>{tr('No sales on these days.')}</Note>
          ) : (
            <TablesBlock items={[{ key: 'register', table: saleRegisterTable(answer, WORDS) }]} />
          )
        }
      </ReportBody>
    </>
  )
}

export function ArrivalRegisterView() {
  const period = usePeriodEnds('today')
  const [farmer, setFarmer] = useState<FilterChoice | null>(null)
  const [produce, setProduce] = useState<FilterChoice | null>(null)
  const { from, to } = period
  // Same pattern as the sale register without a buyer, so the question list has four entries. The
  // table builder already returns a list of keyed items, which is why its result goes to
  // TablesBlock unwrapped.
  const asked = { from, to, farmerId: farmer?.id, productId: produce?.id }
  return (
    <>
      <PeriodBar {...period} />
      <PartyFilter
        label={tr('Only this farmer')}
        side="VENDOR"
        value={farmer}
        onChange={setFarmer}
      />
      <ProduceFilter value={produce} onChange={setProduce} />
      <ReportBody load={() => mandiArrivalRegister(asked)} question={Object.values(asked)}>
        {(answer) =>
          answer.rows.length === 0 ? (
            <Note>{tr('No lots arrived on these days.')}</Note>
          ) : (
            <TablesBlock items={arrivalRegisterTables(answer, WORDS)} />
          )
        }
      </ReportBody>
    </>
  )
}

export function DailyRateView() {
  const period = usePeriodEnds('today')
  const [produce, setProduce] = useState<FilterChoice | null>(null)
  const { from, to } = period
  const asked = { from, to, productId: produce?.id }
  return (
    <>
      <PeriodBar {...period} />
      <ProduceFilter value={produce} onChange={setProduce} />
      <ReportBody load={() => mandiProduceDaily(asked)} question={Object.values(asked)}>
        {(answer) =>
          answer.rows.length === 0 ? (
            <Note>{tr('Nothing arrived or sold on these days.')}</Note>
          ) : (
            <TablesBlock items={produceDailyTables(answer, WORDS)} />
          )
        }
      </ReportBody>
    </>
  )
}

export function CommissionByProduceView() {
  // Starts on the first of the current month: with today at 2024-05-17 the period is 2024-05-01 to
  // 2024-05-17. There is no filter, so the two dates are the whole question and are written out by
  // hand; a further request value would have to be added to both load and question.
  const period = usePeriodEnds('month')
  const { from, to } = period
  return (
    <>
      <PeriodBar {...period} />
      <ReportBody
        load={() => mandiCommissionByProduce({ from, to })}
        question={[from, to]}
        rows={5}
      >
        {(answer) =>
          answer.rows.length === 0 ? (
            <Note>{tr('No commission in these days.')}</Note>
          ) : (
            <TablesBlock
              items={[{ key: 'commission', table: commissionByProduceTable(answer, WORDS) }]}
            />
          )
        }
      </ReportBody>
    </>
  )
}
