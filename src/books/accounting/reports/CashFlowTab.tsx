/*
 * Shows the cash flow statement of a chosen period and offers it as files to share. The period
 * hook supplies the picker and the range, and the range drives both the load and the exports. Flow
 * draws the answer and takes its dates from there, not from the picker. Files stands outside the
 * loading wrapper and needs the range alone, so the export buttons do not depend on the statement
 * having loaded.
 */
import { StyleSheet, View } from 'react-native'
import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/compact/Card'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { Button } from '#/ui/form/Button'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { Row } from '#/ui/form/Row'
import { useLoad } from '#/ui/page/useLoad'
import { useReportPeriod } from '#/books/reports/parts/useReportPeriod'
import { useShare } from '#/books/reports/parts/useShare'
import type { DayRange } from '#/books/reports/rules/dayRange'
import {
  type CashFlow,
  EXPORT_MIME,
  type ExportFormat,
  exportStatement,
  getCashFlow,
} from '../client'
import { BooksLoaded } from '../parts/BooksLoaded'
import { dayOf } from '../parts/dayOf'

/** Where money came from and went to in a period. */
export function CashFlowTab() {
  const { range, key, picker } = useReportPeriod(tr('This year so far'))
  // Gives no loader while there is no range. The load depends on key because the arrow function is
  // a new one on each render.
  const load = useLoad(range && (() => getCashFlow(range)), [key])
  return (
    <>
      {picker}
      <BooksLoaded load={load}>{(flow) => <Flow flow={flow} />}</BooksLoaded>
      {range && <Files range={range} />}
    </>
  )
}

function Flow({ flow }: { flow: CashFlow }) {
  // Totals and tiesOut are shown as answered; nothing is added up here. The difference gets a row
  // only when the answer says the figures do not tie. Lines of 0 are left out below, yet a section
  // keeps its card and its total even if all its lines are 0.
  const { from, to, netChangePaise, tiesOut, sections } = flow
  return (
    <>
      <Card style={styles.card}>
        <Label>{`${dayOf(from)} – ${dayOf(to)}`}</Label>
        <Row label={tr('Cash at the start')} value={formatPaise(flow.openingCashPaise)} />
        <Row
          label={tr('Net change')}
          value={formatPaise(netChangePaise)}
          tone={netChangePaise < 0 ? 'danger' : 'success'}
        />
        <Row strong label={tr('Cash at the end')} value={formatPaise(flow.closingCashPaise)} />
        {!tiesOut && (
          <Row label={tr('Difference')} value={formatPaise(flow.differencePaise)} tone="danger" />
        )}
      </Card>
      {sections.map(({ key, label, lines, totalPaise }) => (
        <Card key={key} style={styles.card}>
          <Label>{tr(label)}</Label>
          {lines
            .filter(({ amountPaise }) => amountPaise !== 0)
            .map((line) => (
              <Row key={line.key} label={tr(line.label)} value={formatPaise(line.amountPaise)} />
            ))}
          <Row
            strong
            label={tr('Total')}
            value={formatPaise(totalPaise)}
            tone={totalPaise < 0 ? 'danger' : undefined}
          />
        </Card>
      ))}
      <Foot>{tr('Plus is money that came in, minus is money that went out.')}</Foot>
    </>
  )
}

/**
 * The order here is the order of the buttons. The first of each pair also serves as the file
 * extension and as the key into EXPORT_MIME.
 */
const FORMATS: readonly [ExportFormat, string][] = [
  ['pdf', 'PDF'],
  ['xlsx', 'Excel'],
  ['csv', 'CSV'],
]

function Files({ range }: { range: DayRange }) {
  // While one format is being shared, its own button shows busy and all of them are disabled, so a
  // second export cannot be started from here meanwhile.
  const { sharing, problem, share } = useShare<ExportFormat>()
  // Used for the file name only; the export receives the range as it is. A range from 2026-04-01
  // gives a PDF whose name ends in 2026-04-01.pdf, and one without a start is named after today.
  const day = range.from ?? todayIso()
  return (
    <View style={styles.files}>
      <Label>{tr('SEND TO YOUR CA')}</Label>
      <View style={styles.buttons}>
        {FORMATS.map(([format, label]) => (
          <View key={format} style={styles.button}>
            <Button
              kind="ghost"
              label={label}
              busy={sharing === format}
              disabled={sharing !== null}
              onPress={() =>
                void share(format, `kelmora-cash-flow-${day}.${format}`, EXPORT_MIME[format], () =>
                  exportStatement('cash-flow', format, range),
                )
              }
            />
          </View>
        ))}
      </View>
      <ErrorNote message={problem} />
    </View>
  )
}

const styles = StyleSheet.create({
  card: { marginBottom: 14 },
  files: { marginTop: 18 },
  buttons: { flexDirection: 'row', gap: 8 },
  button: { flex: 1 },
})
