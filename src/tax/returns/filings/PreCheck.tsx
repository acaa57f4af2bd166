/*
 * Holds two read-only views of a period: the check before filing and the summary of tax on sales.
 * Each turns the period into bounds, loads its own answer and lets Figures draw it once it is
 * there. Neither works out tax or readiness; they format what the answer holds.
 */
import { StyleSheet, Text } from 'react-native'
import { said } from '#/net/said'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Row } from '#/ui/form/Row'
import { useLoad } from '#/ui/page/useLoad'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { getClosePeriodPreview, getTaxSummary } from '../client'
import { Figures } from '../parts/Figures'
import { boundsOf } from '../rules/boundsOf'

/** What keeps a return from being filed, and what to look at first. */
export function PreCheck({ period }: { period: string }) {
  const t = useTheme()
  const load = useLoad(() => getClosePeriodPreview(boundsOf(period)), [period])
  // Readiness is taken from the answer and not derived from the blockers listed below it. Blockers
  // come before warnings and differ in colour. Each line is its own React key, so a text should
  // not occur twice within one list.
  return (
    <Figures load={load}>
      {({ exportReady, rowCounts, tax, blockers, warnings }) => (
        <>
          <Row
            strong
            label={tr('Ready to export')}
            value={exportReady ? tr('Yes') : tr('Not yet')}
            tone={exportReady ? 'success' : 'warning'}
          />
          <Row label={tr('B2B bills in the return')} value={String(rowCounts.b2b)} />
          <Row label={tr('Credit notes')} value={String(rowCounts.creditNotes)} />
          <Row label={tr('Net tax on sales')} value={formatPaise(tax.netTaxPaise)} />
          {blockers.map((line) => (
            <Text key={line} style={[styles.line, { color: t.danger }]}>{`• ${said(line)}`}</Text>
          ))}
          {warnings.map((line) => (
            <Text key={line} style={[styles.line, { color: t.warning }]}>{`• ${said(line)}`}</Text>
          ))}
        </>
      )}
    </Figures>
  )
}

export function TaxSummaryView({ period }: { period: string }) {
  const load = useLoad(() => getTaxSummary(boundsOf(period)), [period])
  // The row for advances is left out only at exactly 0, so a negative amount still shows. UTGST is
  // left out when it is zero or absent, while CGST, SGST and IGST stay even at 0. The credit note
  // tax keeps its sign as delivered, and the label says that it is taken off.
  return (
    <Figures load={load}>
      {(tax) => (
        <>
          <Row label={tr('Tax on bills')} value={formatPaise(tax.invoiceTaxPaise)} />
          <Row label={tr('Less: tax on credit notes')} value={formatPaise(tax.creditTaxPaise)} />
          {tax.billlessTaxPaise === 0 ? null : (
            <Row
              label={tr('Tax on advances and other income')}
              value={formatPaise(tax.billlessTaxPaise)}
            />
          )}
          <Row label="CGST" value={formatPaise(tax.cgstPaise)} />
          <Row label="SGST" value={formatPaise(tax.sgstPaise)} />
          {tax.utgstPaise ? <Row label="UTGST" value={formatPaise(tax.utgstPaise)} /> : null}
          <Row label="IGST" value={formatPaise(tax.igstPaise)} />
          <Row strong label={tr('Net tax')} value={formatPaise(tax.netTaxPaise)} />
        </>
      )}
    </Figures>
  )
}

const styles = StyleSheet.create({
  line: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 18, marginTop: 6 },
})
