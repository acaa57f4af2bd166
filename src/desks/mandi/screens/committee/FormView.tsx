/*
 * Gives three committee forms one common page: a period bar, a load for that period, then a note
 * or tables. FormView owns the period and passes it to fetch; the answer goes through isEmpty
 * first, so build never sees an answer that counts as empty. The exported views only supply these
 * three functions.
 */
import { tr } from '#/i18n/tr'
import { Note } from '#/ui/doc/Note'
import { mandiAamadForm, mandiHisabPatrak, mandiKharidBills } from '#/desks/mandi/client'
import { type KeyedTable, TablesBlock } from '#/desks/mandi/parts/TablesBlock'
import { aamadTables } from '#/desks/mandi/rules/committee/aamadTables'
import { hisabTable } from '#/desks/mandi/rules/committee/hisabTable'
import { kharidTables } from '#/desks/mandi/rules/committee/kharidTables'
import type { MandiPeriod } from '#/desks/mandi/types/reports'
import { PeriodBar } from '../reports/PeriodBar'
import { ReportBody } from '../reports/ReportBody'
import { usePeriodEnds } from '../reports/usePeriodEnds'

/**
 * The type parameter ties the three together: what fetch promises is what isEmpty and build must
 * accept.
 */
interface FormViewProps<Answer> {
  fetch: (period: MandiPeriod) => Promise<Answer>
  isEmpty: (answer: Answer) => boolean
  build: (answer: Answer) => KeyedTable[]
}

/** A form of the market committee over some days. */
function FormView<Answer>({ fetch, isEmpty, build }: FormViewProps<Answer>) {
  // The bar and the request share this one period, so the days on show are the days asked for.
  const period = usePeriodEnds('month')
  const { from, to } = period
  return (
    <>
      <PeriodBar {...period} />
      <ReportBody load={() => fetch({ from, to })} question={[from, to]}>
        {(answer) =>
          isEmpty(answer) ? (
            <Note>{tr('Nothing in these days.')}</Note>
          ) : (
            <TablesBlock items={build(answer)} />
          )
        }
      </ReportBody>
    </>
  )
}

export const AamadView = () => (
  <FormView fetch={mandiAamadForm} isEmpty={({ rows }) => rows.length === 0} build={aamadTables} />
)

export const KharidView = () => (
  <FormView
    fetch={mandiKharidBills}
    isEmpty={({ bills }) => bills.length === 0}
    build={kharidTables}
  />
)

/**
 * There is a single table here, wrapped in an array because build has to return a list.
 */
export const HisabView = () => (
  <FormView
    fetch={mandiHisabPatrak}
    isEmpty={({ rows }) => rows.length === 0}
    build={(answer) => [hisabTable(answer)]}
  />
)
