/*
 * Shows a scanned draft for reading over before it is saved: warnings first, then the question
 * about the kind of paper, the supplier and bill facts, and one card for each row. Nothing can be
 * edited here; a bill fact that was not read is replaced by a hint that it will be typed in. The
 * doubtful count on top and the mark on a row come from the same test, so the two agree.
 */
import { StyleSheet, Text } from 'react-native'
import { formatPaise } from '#/billing/units'
import { typedPack } from '#/documents/purchases/new/rules/purchaseRow'
import { getLang, tr, trf, trk } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { dateText } from '#/ui/dates'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { checksOf, checkSentence } from '../rules/checks'
import { bpsText, formLineOf, lineNeedsCheck } from '../rules/formLine'
import type { DocumentKind, ScanDraftV2, ScanLine } from '../rules/scanDraft'

/**
 * The draft is only read here. The caller decides whether the question about another kind of paper
 * is put.
 */
interface ScanResultProps {
  draft: ScanDraftV2
  /** Asks whether a paper of another kind becomes a purchase bill. */
  asksForBill: boolean
}

/**
 * Partial on purpose: a kind without an entry gets the general wording chosen in the component.
 */
const KIND_WORDS: Readonly<Partial<Record<DocumentKind, string>>> = {
  SUPPLIER_CREDIT_NOTE: trk('a supplier credit note'),
  SUPPLIER_DEBIT_NOTE: trk('a supplier debit note'),
  DELIVERY_CHALLAN: trk('a delivery challan'),
  EWAY_BILL: trk('an e-way bill'),
  SUPPLIER_QUOTATION: trk('a supplier quotation'),
}

/** What was read of a paper, and what somebody has to look at. */
export function ScanResult({ draft, asksForBill }: ScanResultProps) {
  const { supplier, invoiceNumber, invoiceDate, dueDate, totals, lines, documentKind } = draft
  // The test works on the form's version of a line, so each line is converted first, just as its
  // row does below.
  const doubtful = lines.filter((line) => lineNeedsCheck(formLineOf(line))).length
  const checks = checksOf(draft, false)
  // Holds the untranslated phrase, for a null kind as well; it is translated where the sentence is
  // built, and shown only when the question is asked.
  const kind = (documentKind && KIND_WORDS[documentKind]) || trk('a paper that is not a bill')
  const missing = tr('You’ll type this in')
  // Checked by type further down, so a total of 0 is shown as an amount and not as missing.
  const total = totals?.totalPaise
  return (
    <>
      {(doubtful > 0 || checks.length > 0) && (
        <Card gap={4}>
          <Words tone="warning">{tr('PLEASE CHECK BEFORE YOU SAVE')}</Words>
          {doubtful > 0 && (
            <Words>
              {doubtful === 1
                ? tr('1 row has something the reader was not sure of.')
                : trf('{0} rows have something the reader was not sure of.', doubtful)}
            </Words>
          )}
          {checks.map((check) => (
            <Words key={`${check.code} ${check.message}`}>{checkSentence(check)}</Words>
          ))}
        </Card>
      )}
      {asksForBill && (
        <Card>
          <Words>{trf('This looks like {0}. Make a purchase bill from it?', tr(kind))}</Words>
        </Card>
      )}
      <Section>{tr('SUPPLIER')}</Section>
      <Card gap={6}>
        <KV label={tr('Name')} value={supplier?.name || missing} />
        <KV label="GSTIN" value={supplier?.gstin || missing} />
        <KV label={tr('Bill no.')} value={invoiceNumber || missing} />
        <KV
          label={tr('Bill date')}
          value={invoiceDate ? dateText(invoiceDate, getLang()) : missing}
        />
        {dueDate ? <KV label={tr('Due date')} value={dateText(dueDate, getLang())} /> : null}
        <KV
          strong
          label={tr('Total printed on the bill')}
          value={typeof total === 'number' ? formatPaise(total) : missing}
        />
      </Card>
      <Section>{trf('{0} ROWS READ', lines.length)}</Section>
      {lines.map((line, at) => (
        // Two rows of one bill may say the same.
        <ReadRow key={at} line={line} missing={missing} />
      ))}
    </>
  )
}

function ReadRow({ line, missing }: { line: ScanLine; missing: string }) {
  const t = useTheme()
  // Quantity, units and description come from the converted line, while rate and GST are taken
  // from the scanned line, where they are still plain numbers.
  const read = formLineOf(line)
  // Without a usable pack this part is falsy and falls out of the facts.
  const pack = typedPack({ packUnit: read.unit, pack: read.packQty })
  const { unitCostPaise, gstRateBps } = line
  // A cost of 0 is printed as an amount; the dash stands only for a cost that is no number.
  const cost = typeof unitCostPaise === 'number' ? formatPaise(unitCostPaise) : '—'
  // Absent parts are filtered out before joining, so no stray dots are left. A pack unit BOX with
  // factor 12 and no inner unit reads "1 BOX = 12 PCS". A missing quantity keeps its place as a
  // dash.
  const facts = [
    [read.quantity || '—', read.unit, '×', cost].filter(Boolean).join(' '),
    pack && `1 ${pack.unit} = ${pack.factor} ${read.packUnit || 'PCS'}`,
    typeof gstRateBps === 'number' ? `GST ${bpsText(gstRateBps)}%` : null,
  ]
  return (
    <Card gap={3}>
      <Text style={[styles.name, { color: t.textPrimary }]}>{read.description || missing}</Text>
      <Words>{facts.filter(Boolean).join(' · ')}</Words>
      {lineNeedsCheck(read) && <Words tone="warning">{tr('Please check')}</Words>}
    </Card>
  )
}

const styles = StyleSheet.create({
  name: { fontFamily: fonts.semibold, fontSize: textSize.body },
})
