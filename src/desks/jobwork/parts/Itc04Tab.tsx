/*
 * Shows the job-work figures for a chosen financial year and half, and offers the same figures as
 * a CSV file. The two rows of chips set fy and period, each change loads the data again, and
 * Answer hands the loaded data to Tables. The same pair is passed on as asked, down to Download,
 * so the file covers the period that is chosen on the screen. Amounts arrive in paise and are
 * formatted only when drawn.
 */
import { useState } from 'react'
import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { withUnit } from '#/desks/kit/rules/withUnit'
import { Answer } from '#/desks/kit/Answer'
import { Lines } from '#/desks/kit/Lines'
import { tr, trf } from '#/i18n/tr'
import { serverSentence } from '#/net/serverSentence'
import { alert } from '#/platform/alert'
import { downloadAndShare } from '#/sell/issued/files/shareFiles'
import type { FileResult } from '#/sell/issued/types'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Chips } from '#/ui/doc/Chips'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import {
  itc04,
  itc04CsvSource,
  type Itc04Data,
  type Itc04Filter,
  type Itc04Period,
  type Itc04Row,
} from '../client'
import { itc04Defaults } from '../rules/itc04Defaults'

/** What the GST return on job work asks for. */
export function Itc04Tab() {
  // The function form of useState reads today's date once, on the first render. The year chips and
  // the starting choice therefore stay put if midnight passes while the screen is open. On
  // 2026-03-31 the start is 2025-26 and H2, with 2024-25 as the other year.
  const [first] = useState(() => itc04Defaults(todayIso()))
  const [fy, setFy] = useState(first.fy)
  const [period, setPeriod] = useState<Itc04Period>(first.half)
  // Both choices are listed as dependencies because the loader closes over them; leaving one out
  // would keep old figures on the screen after a press on its chips.
  const load = useLoad(() => itc04({ fy, period }), [fy, period])
  return (
    <>
      <Chips options={first.fys.map((year) => [year, year])} value={fy} onChange={setFy} />
      <Chips<Itc04Period>
        options={[
          ['H1', tr('April to September')],
          ['H2', tr('October to March')],
          ['YEAR', tr('Whole year')],
        ]}
        value={period}
        onChange={setPeriod}
      />
      <Answer load={load} rows={3}>
        {(data) => <Tables data={data} asked={{ fy, period }} />}
      </Answer>
    </>
  )
}

/**
 * The rule and the review note are sentences from the server, so they go through serverSentence to
 * be translated, while the other texts here use tr and trf directly. The review note is drawn only
 * when there is one.
 */
function Tables({ data, asked }: { data: Itc04Data; asked: Itc04Filter }) {
  const { from, to, dueBy, totals, reviewNote } = data
  return (
    <>
      <Note>{serverSentence(data.rule, tr, trf)}</Note>
      <Words>
        {`${trf('Period {0} to {1}, due by {2}.', fmtDay(from), fmtDay(to), fmtDay(dueBy))} ${trf(
          'Sent: {0}. Not back at the end: {1}.',
          formatPaise(totals.sentValuePaise),
          formatPaise(totals.notBackValuePaise),
        )}`}
      </Words>
      {reviewNote ? <Words tone="warning">{serverSentence(reviewNote, tr, trf)}</Words> : null}
      <Table title={tr('Table 4: goods sent to job workers')} rows={data.table4Sent} />
      <Table title={tr('Table 5A: goods received back')} rows={data.table5aReceivedBack} isBack />
      <Table
        title={tr('Table 5C: supplied from the job worker’s place')}
        rows={data.table5cSuppliedFromJobWorker}
        isBack
      />
      <Table title={tr('Not back at the end of the period')} rows={data.notBackAtPeriodEnd} />
      <Words>{tr('This is data to file from. Nothing is sent to the GST portal.')}</Words>
      <Download asked={asked} />
    </>
  )
}

interface TableProps {
  title: string
  rows: readonly Itc04Row[]
  /** Its rows have a day of their own, and no value. */
  isBack?: boolean
}

/**
 * One layout serves all four tables. With isBack a row ends in the day of its entry and shows no
 * amount; without it the amount stands on the right, unless it is zero or absent, when nothing is
 * shown rather than a zero.
 */
const Table = ({ title, rows, isBack = false }: TableProps) => (
  <>
    <Section>{title}</Section>
    <Lines
      items={rows}
      none={tr('Nothing in this period.')}
      lineOf={(row) => ({
        title: dotted([row.challanNumber, row.jobWorker]),
        sub: dotted([
          fmtDay(row.challanDate),
          row.lossOrWaste ? `${row.description} (${tr('lost')})` : row.description,
          row.hsn,
          withUnit(row.quantity, row.unit),
          isBack && row.entryDate && fmtDay(row.entryDate),
        ]),
        right: !isBack && row.valuePaise ? formatPaise(row.valuePaise) : undefined,
      })}
    />
  </>
)

function Download({ asked }: { asked: Itc04Filter }) {
  const [busy, setBusy] = useState(false)
  async function download(): Promise<void> {
    setBusy(true)
    // For the year 2025-26 and the first half the name is ITC-04-2025-26-H1.csv.
    const name = `ITC-04-${asked.fy}-${asked.period}.csv`
    // A rejected promise, from building the source or from the download, is turned into a failed
    // result. Control then still reaches the line that frees the button, and both kinds of failure
    // end in the same alert.
    const result = await itc04CsvSource(asked)
      .then(({ url, headers }) => downloadAndShare(url, headers, name, 'text/csv'))
      .catch((): FileResult => ({ ok: false, reason: 'failed' }))
    setBusy(false)
    if (!result.ok) {
      alert(tr('Could not make the file'), tr('Check the connection and try again.'))
    }
  }
  return (
    <BtnRow>
      <Btn
        flex={1}
        kind="ghost"
        label={tr('Download CSV')}
        disabled={busy}
        onPress={() => void download()}
      />
    </BtnRow>
  )
}
