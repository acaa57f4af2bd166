/*
 * Shows a purchase bill after it was saved, with figures taken from the server's answer and not
 * from the form. The stage becomes a word, the tax credit a line of its own, and amounts stay in
 * paise until they are formatted. Two buttons hand control back to the caller, to start another
 * bill or to leave.
 */
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { getLang, tr, trc, trf, trk } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { creditKind, creditLine } from '#/settings/business/rules/inputCredit'
import { dateText } from '#/ui/dates'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Money } from '#/ui/Money'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { PurchaseBill } from '#/documents/purchases/client'

/**
 * Keys into the translations, looked up by the stage that the server sends. stageWord puts them
 * through tr at each drawing, so the word follows the language in use then.
 */
const STAGES: Readonly<Record<string, string>> = {
  NEEDS_VENDOR: trk('Supplier missing'),
  NEEDS_ITEM: trk('Item missing'),
  READY_TO_PAY: trk('Still to pay'),
  READY_TO_RECEIVE: trk('To take in'),
}
/** The same in every language. */
const STAGE_NAMES: Readonly<Record<string, string>> = { DRAFT: 'Draft', PAID: 'Paid' }

/**
 * Translated stages come first, then the fixed names. A stage in neither table gives an empty
 * text, so the heading still draws, only without a word after the dot.
 */
const stageWord = (stage: string): string => {
  const word = STAGES[stage]
  return word ? tr(word) : (STAGE_NAMES[stage] ?? '')
}

interface SavedProps {
  bill: PurchaseBill
  onAnother: () => void
  onDone: () => void
}

/** The bill as the server has it, and where to go from here. */
export function Saved({ bill, onAnother, onDone }: SavedProps) {
  const t = useTheme()
  const kind = creditKind(bill)
  // The formatter and both translators are handed in, so creditLine needs to know nothing of the
  // screen. For the kind 'none' the text is empty, and the card then draws no credit line. The
  // longer note on claiming the GST back is stricter: it needs the kind 'eligible'.
  const credit = kind === 'none' ? '' : creditLine(bill, formatPaise, (text) => tr(text), trf)
  // What they owed is left out when it is 0 or absent, and so is an absent due date. What is still
  // to pay is shown even at zero, so that a bill paid in full says so.
  return (
    <>
      <Card gap={6}>
        <Text style={[styles.stage, { color: t.accentInk }]}>
          {trf('SAVED · {0}', stageWord(bill.stage))}
        </Text>
        <Money paise={bill.totalPaise} style={[styles.total, { color: t.textPrimary }]} />
        <Words>
          {trf(
            'to {0}{1} · {2} paid',
            bill.vendorName || tr('this supplier'),
            bill.billNumber ? trf(' on bill {0}', bill.billNumber) : '',
            formatPaise(bill.paidPaise),
          )}
        </Words>
        {bill.owedBackPaise ? (
          <KV label={tr('They owed you')} value={formatPaise(bill.owedBackPaise)} />
        ) : null}
        <KV label={tr('Still to pay')} value={formatPaise(bill.payablePaise)} />
        <KV label={tr('GST you paid on this')} value={formatPaise(bill.inputGstPaise)} />
        {credit !== '' && <Words tone="quiet">{credit}</Words>}
        {bill.dueDate ? (
          <KV label={trc('day', 'Due')} value={dateText(bill.dueDate, getLang(), { yy: true })} />
        ) : null}
      </Card>
      <View style={styles.notes}>
        {kind === 'eligible' && (
          <Words tone="quiet">
            {tr(
              'Orvanta worked the tax and total out from the rate you copied off the bill. The GST you paid a supplier is credit you claim back — your CA files it.',
            )}
          </Words>
        )}
        <Words tone="quiet">
          {tr('Pay the rest later from Purchases → this bill → Pay supplier.')}
        </Words>
      </View>
      <View style={styles.buttons}>
        <Btn label={tr('Record another bill')} onPress={onAnother} />
        <Btn kind="ghost" label={tr('Back to Purchases')} onPress={onDone} />
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  stage: { fontFamily: fonts.bold, fontSize: textSize.label },
  total: { fontFamily: fonts.bold, fontSize: 28 },
  notes: { gap: 6, marginBottom: 12 },
  buttons: { gap: 8 },
})
