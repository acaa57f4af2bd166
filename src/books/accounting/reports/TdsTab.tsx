/*
 * Shows tax deducted or collected at source for a chosen period, as totals and then section by
 * section. The chosen tax limits which directions are offered, and the direction decides which of
 * the two server reports is asked for. A change of direction or period loads again through
 * useLoad, and BooksLoaded hands the answer to Report. A report that is unavailable is not treated
 * as empty, so its own note can be shown.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf, trk } from '#/i18n/tr'
import { Card } from '#/ui/compact/Card'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { Choice } from '#/ui/form/Choice'
import { Row } from '#/ui/form/Row'
import { useLoad } from '#/ui/page/useLoad'
import { Line } from '#/books/reports/parts/Line'
import { useReportPeriod } from '#/books/reports/parts/useReportPeriod'
import { getTcsReport, getTdsReport, type TaxDeductionReport } from '../client'
import { BooksLoaded } from '../parts/BooksLoaded'
import { GST_TDS_SECTION } from '../rules/gstTds'

type Tax = 'TDS' | 'TCS'
/**
 * The first two belong to TDS and the last two to TCS. None is shared, so a direction alone tells
 * which report to ask for.
 */
type Direction = 'payable' | 'receivable' | 'collected' | 'paid'

/**
 * The first direction in each list is also the one TdsTab selects when the tax is switched. The
 * texts are kept as trk keys and go through tr when the options are drawn.
 */
const DIRECTIONS: Readonly<Record<Tax, readonly [Direction, string][]>> = {
  TDS: [
    ['payable', trk('We deducted (to pay the government)')],
    ['receivable', trk('Customers deducted (we claim it)')],
  ],
  TCS: [
    ['collected', trk('We collected')],
    ['paid', trk('Collected from us')],
  ],
}

/** Income tax that was kept back or collected with payments, section by section. */
export function TdsTab() {
  const [tax, setTax] = useState<Tax>('TDS')
  const [direction, setDirection] = useState<Direction>('payable')
  const { range, key, picker } = useReportPeriod(tr('This year so far'))
  const ask = () => {
    const days = range ?? {}
    // Testing for both TDS values narrows the type, so that getTcsReport can be given only
    // 'collected' or 'paid'.
    return direction === 'payable' || direction === 'receivable'
      ? getTdsReport(direction, days)
      : getTcsReport(direction, days)
  }
  // The tax is not among the dependencies because the direction changes along with it. With no
  // range no loader is passed, so the {} in ask satisfies the types and is never what gets sent.
  const load = useLoad(range && ask, [direction, key])
  return (
    <>
      <Choice<Tax>
        label={tr('TAX')}
        value={tax}
        options={[
          { value: 'TDS', label: 'TDS' },
          { value: 'TCS', label: 'TCS' },
        ]}
        onChange={(next) => {
          setTax(next)
          // Has to change together with the tax: if 'payable' stayed on under TCS, no option would
          // match it and the TDS report would still be the one loaded.
          setDirection(next === 'TDS' ? 'payable' : 'collected')
        }}
      />
      <Choice<Direction>
        label={tr('WHOSE')}
        value={direction}
        options={DIRECTIONS[tax].map(([value, label]) => ({ value, label: tr(label) }))}
        onChange={setDirection}
      />
      {picker}
      <BooksLoaded
        load={load}
        rows={4}
        isEmpty={({ available, sections, declarations = [] }) =>
          available && sections.length === 0 && declarations.length === 0
        }
        empty={{
          title: tr('Nothing in these dates'),
          body: tr('Payments recorded with TDS show here, section by section.'),
        }}
      >
        {(report) => <Report report={report} tax={tax} isPayable={direction === 'payable'} />}
      </BooksLoaded>
    </>
  )
}

interface ReportProps {
  report: TaxDeductionReport
  tax: Tax
  isPayable: boolean
}

function Report({ report, tax, isPayable }: ReportProps) {
  // The declarations may be absent from a report, and the default lets the code below treat that
  // as an empty list.
  const { available, note, totalGrossPaise, totalTdsPaise, sections, declarations = [] } = report
  // Checked before any figure is drawn, since an unavailable report has only its note to show.
  if (!available) {
    return (
      <Card style={styles.card}>
        <Foot style={styles.first}>{tr(note ?? '')}</Foot>
      </Card>
    )
  }
  // Amounts stay in paise until formatPaise writes them. A party without a contactId is keyed by
  // its name. Declarations appear only for the payable direction, with a dash for a missing PAN
  // and the date cut to its first ten characters.
  return (
    <>
      <Card style={styles.card}>
        <Row label={tr('Paid or received, before TDS')} value={formatPaise(totalGrossPaise)} />
        <Row strong label={tax} value={formatPaise(totalTdsPaise)} />
      </Card>
      {sections.map(({ section, parties, tdsPaise }) => (
        <Card key={section} style={styles.card}>
          <Label>{trf('SECTION {0}', section)}</Label>
          {parties.map((party) => (
            <Line
              key={party.contactId ?? party.partyName}
              title={party.partyName}
              note={trf(
                '{0} payments · {1} · tax {2}',
                party.count,
                formatPaise(party.grossPaise),
                formatPaise(party.tdsPaise),
              )}
            />
          ))}
          <Row strong label={tr('Section total')} value={formatPaise(tdsPaise)} />
          {section === GST_TDS_SECTION && (
            <Foot>
              {tr('This is GST: claim it on the GST portal. It is not in the sum above.')}
            </Foot>
          )}
        </Card>
      ))}
      {isPayable && declarations.length > 0 && (
        <Card style={styles.card}>
          <Label>{tr('PAID WITH NO TDS: PAYEE GAVE A 194C(6) DECLARATION')}</Label>
          <Foot style={styles.first}>
            {tr(
              'These payees own up to 10 goods carriages and gave their PAN. The department is told about them in your TDS return, so keep the list.',
            )}
          </Foot>
          {declarations.map(({ id, partyName, pan, date, amountPaise }) => (
            <Line
              key={id}
              title={partyName}
              note={`${pan || '—'} · ${date.slice(0, 10)} · ${formatPaise(amountPaise)}`}
            />
          ))}
        </Card>
      )}
    </>
  )
}

const styles = StyleSheet.create({ card: { marginBottom: 12 }, first: { marginTop: 0 } })
