/*
 * Shows a draft of the annual return for one financial year, as figures to read and to export. The
 * typed year becomes a key, the key loads the draft, and the draft is split between Sales, for
 * tables 4 and 5, and Credit, for tables 6, 8 and 9. Totals come ready-made in the draft; the
 * adding done here joins table rows that share a line, and headsTax turns a row's tax heads into
 * one amount.
 */
import { said } from '#/net/said'
import { formatPaise } from '#/billing/units'
import { getLang, tr, trf } from '#/i18n/tr'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { dateText } from '#/ui/dates'
import { Row } from '#/ui/form/Row'
import { useLoad } from '#/ui/page/useLoad'
import { exportAnnual, getGstr9, type Gstr9Draft } from '../client'
import { ComplianceFigures } from '../parts/ComplianceFigures'
import { ExportButton } from '../parts/ExportButton'
import { PeriodField, usePeriodKey } from '../parts/PeriodField'
import { headsTax, lastFy } from '../rules/lastPeriods'
import { isYearKey } from '../rules/periodKeys'
import { TabCard } from '../parts/TabCard'

/** The annual return of a shop that charges GST, as its books have it. */
export function Gstr9Tab() {
  const { typed, setTyped, key } = usePeriodKey(lastFy(), isYearKey)
  // Nothing is loaded while the typed year is not a valid key; a new valid year loads its own
  // draft.
  const load = useLoad(key === null ? null : () => getGstr9(key), [key])
  // The export is asked for by the year key alone, not from the figures on the screen. The notes
  // under the tables come with the draft and pass through said before they are shown.
  return (
    <>
      <PeriodField
        label={tr('Year (FY2025 = Apr 2025 – Mar 2026)')}
        value={typed}
        onChange={setTyped}
      />
      <ComplianceFigures load={load} rows={5} hasPeriod={key !== null}>
        {(draft) => (
          <>
            <Label>
              {trf('GSTR-9 · {0} · due {1}', draft.fyLabel, dateText(draft.dueDate, getLang()))}
            </Label>
            <Sales draft={draft} />
            <Credit draft={draft} />
            {draft.notes.map((note) => (
              <Foot key={note}>{said(note)}</Foot>
            ))}
            <ExportButton
              label={tr('Export for your CA')}
              make={() => exportAnnual('gstr-9', key ?? '')}
            />
            <Foot>{tr('Draft for your CA to check before filing.')}</Foot>
          </>
        )}
      </ComplianceFigures>
    </>
  )
}

/**
 * Values are taxable amounts in paise, except for the tax on 4N, the supplies in 5N and the
 * turnover.
 */
function Sales({ draft: { table4, table5, turnoverPaise } }: { draft: Gstr9Draft }) {
  // The plain rows, which need no sign or emphasis. The label is also the React key, so no two may
  // be the same. 4C and 4D share one line and are added for it.
  const rows = [
    [tr('4A Sales to customers without GSTIN'), table4.A.taxablePaise],
    [tr('4B Sales to GST-registered buyers'), table4.B.taxablePaise],
    [tr('4C/4D Exports and SEZ with tax'), table4.C.taxablePaise + table4.D.taxablePaise],
    [tr('4F Advances without a bill yet'), table4.F.taxablePaise],
    [tr('4G Reverse-charge purchases'), table4.G.taxablePaise],
  ] as const
  // 4N is taken from the draft and not summed from the rows above, so adding or leaving out a row
  // here does not change it. The minus before the credit notes is part of the text: an amount of
  // 1_000_00 paise reads "− ₹1,000.00".
  return (
    <TabCard>
      {rows.map(([label, paise]) => (
        <Row key={label} label={label} value={formatPaise(paise)} />
      ))}
      <Row label={tr('4I Credit notes')} value={`− ${formatPaise(table4.I.taxablePaise)}`} />
      <Row label={tr('4J Debit notes')} value={formatPaise(table4.J.taxablePaise)} />
      <Row strong label={tr('4N Total with tax')} value={formatPaise(table4.N.taxablePaise)} />
      <Row label={tr('Tax on 4N')} value={formatPaise(headsTax(table4.N))} />
      <Row label={tr('5N Supplies without tax')} value={formatPaise(table5.N)} />
      <Row strong label={tr('Turnover')} value={formatPaise(turnoverPaise)} />
    </TabCard>
  )
}

/**
 * Tables 6 and 8 have different shapes. A row of table 6 holds tax by head and goes through
 * headsTax first, while 8A and 8D are already single amounts in paise and are formatted as they
 * come.
 */
function Credit({ draft: { table6, table8, table9 } }: { draft: Gstr9Draft }) {
  // 6C and 6D are added up by head and then joined, as they share a line. 6O is the draft's own
  // total, so it does not depend on the lines shown above it.
  return (
    <TabCard>
      <Row label={tr('6B ITC on purchases and expenses')} value={formatPaise(headsTax(table6.B))} />
      <Row
        label={tr('6C/6D ITC on reverse charge')}
        value={formatPaise(headsTax(table6.C) + headsTax(table6.D))}
      />
      <Row strong label={tr('6O Total ITC')} value={formatPaise(headsTax(table6.O))} />
      <Row label={tr('8A ITC shown in your 2Bs')} value={formatPaise(table8.A)} />
      <Row label={tr('8D Difference')} value={formatPaise(table8.D)} />
      <Row
        label={tr('9 Paid through ITC (estimate)')}
        value={formatPaise(table9.paidThroughItcPaise)}
      />
      <Row label={tr('9 Paid in cash (estimate)')} value={formatPaise(table9.paidInCashPaise)} />
    </TabCard>
  )
}
