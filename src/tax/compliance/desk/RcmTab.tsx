/*
 * Shows the reverse-charge purchases of a period and lets the user raise or read the self-invoice
 * and payment voucher of a bill. The period key drives the load, and its answer becomes the totals
 * and a row for each bill. Raising goes through raise, which books the request, tells the number
 * and reloads the list so that the row's buttons change. Reading goes through show, which fetches
 * the paper, turns it into text and opens the sheet. Both share the done note and the problem
 * line, so either one clears what the other left behind.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { shareText } from '#/platform/share'
import { Btn } from '#/ui/compact/Btn'
import { DoneNote } from '#/ui/compact/DoneNote'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Foot } from '#/ui/compact/Foot'
import { Note } from '#/ui/compact/Note'
import { Row } from '#/ui/form/Row'
import { useAsking } from '#/ui/page/useAsking'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { Sheet } from '#/ui/surfaces/Sheet'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import {
  getPaymentVoucher,
  getRcm,
  getSelfInvoice,
  raisePaymentVoucher,
  raiseSelfInvoice,
  type RcmBill,
} from '../client'
import { ComplianceFigures } from '../parts/ComplianceFigures'
import { PeriodField, usePeriodKey } from '../parts/PeriodField'
import { lastMonthKey } from '../rules/lastPeriods'
import { isReturnKey } from '../rules/periodKeys'
import { paymentVoucherText, selfInvoiceText } from '../rules/reverseChargeText'
import { TabCard } from '../parts/TabCard'

/**
 * A paper that is ready to read and share. The tab holds null instead while there is none, and
 * that keeps the sheet closed.
 */
interface Paper {
  title: string
  text: string
}

/** Purchases on which the shop pays the GST itself, and the papers that it has to write for them. */
export function RcmTab() {
  // The key is null while the typed text does not name a period. No request is made then, and the
  // figures give way to a hint.
  const { typed, setTyped, key } = usePeriodKey(lastMonthKey(), isReturnKey)
  const load = useLoad(key === null ? null : () => getRcm(key), [key])
  // The bill whose paper was last asked for. It is not reset afterwards, so it means something
  // only together with reading.busy, which is how the rows use it.
  const [shown, setShown] = useState<string | null>(null)
  const [done, setDone] = useState('')
  const [paper, setPaper] = useState<Paper | null>(null)
  const raising = useBooking({ form: 'reverse charge', doing: tr('file GST returns') })
  const reading = useAsking(tr('file GST returns'))
  // One line serves both kinds of action. Since raise clears the reading problem and show clears
  // the raising problem, the text belongs to the latest action.
  const problem = raising.problem || reading.problem

  // The caller passes the fetch and the formatting as one function, so a failure in either is
  // handled by reading.ask. A null answer leaves the sheet closed, and the reason shows in the
  // problem line.
  async function show(bill: RcmBill, title: string, read: () => Promise<string>): Promise<void> {
    // Set before the request starts, so the busy mark lands on this bill's row and not on the one
    // read before.
    setShown(bill.id)
    setDone('')
    raising.clear()
    const text = await reading.ask(read)
    setPaper(text === null ? null : { title, text })
  }
  // One path for both papers: send makes the request and tell words the number that comes back.
  // The type parameter ties the two together, so tell can read just what its own send returns.
  async function raise<Raised>(
    { id }: RcmBill,
    paper: 'invoice' | 'voucher',
    send: (id: string, keyed: Keyed) => Promise<Raised>,
    tell: (raised: Raised) => string,
  ): Promise<void> {
    // Removes the last success before the new attempt, so an old number is not read as the answer
    // to this one.
    setDone('')
    reading.clear()
    // Each paper of each bill has a key of its own.
    const raised = await raising.book((keyed) => send(id, keyed), { step: `${id} ${paper}` })
    // With no result there is nothing to announce, and the list stays as it was. The problem line
    // does the telling.
    if (!raised) return
    setDone(tell(raised))
    // The row's buttons come from flags in the loaded bill, so without a reload the button for the
    // paper just raised would remain. It is not awaited; the done note shows meanwhile.
    void load.reload()
  }

  return (
    <>
      <PeriodField
        label={tr('Month (082026) or quarter (Q22026)')}
        value={typed}
        onChange={setTyped}
      />
      <ComplianceFigures load={load} rows={3} hasPeriod={key !== null}>
        {({ totals, bills }) =>
          bills.length === 0 ? (
            <EmptyState
              title={tr('No reverse-charge purchases')}
              body={tr(
                'Mark a purchase bill "Reverse charge" when you pay the GST instead of the supplier (a transporter, a lawyer, an unregistered supplier of notified goods).',
              )}
            />
          ) : (
            <>
              <TabCard>
                <Row
                  label={tr('Value of reverse-charge purchases (3B table 3.1(d))')}
                  value={formatPaise(totals.taxablePaise)}
                />
                <Row
                  strong
                  label={tr('GST you pay in cash, then claim back')}
                  value={formatPaise(totals.rcmTaxPaise)}
                />
              </TabCard>
              <TabCard>
                {bills.map((bill) => (
                  <BillRow
                    key={bill.id}
                    bill={bill}
                    busy={
                      raising.running?.startsWith(`${bill.id} `) ||
                      (reading.busy && shown === bill.id)
                    }
                    onShowInvoice={() =>
                      void show(bill, tr('Self-invoice'), async () =>
                        selfInvoiceText(await getSelfInvoice(bill.id), tr, formatPaise),
                      )
                    }
                    onShowVoucher={() =>
                      void show(bill, tr('Payment voucher'), async () =>
                        paymentVoucherText(await getPaymentVoucher(bill.id), tr, formatPaise),
                      )
                    }
                    onRaiseInvoice={() =>
                      void raise(bill, 'invoice', raiseSelfInvoice, ({ selfInvoiceNumber }) =>
                        trf('Self-invoice {0} raised', selfInvoiceNumber),
                      )
                    }
                    onRaiseVoucher={() =>
                      void raise(bill, 'voucher', raisePaymentVoucher, ({ paymentVoucherNumber }) =>
                        trf('Payment voucher {0} raised', paymentVoucherNumber),
                      )
                    }
                  />
                ))}
              </TabCard>
            </>
          )
        }
      </ComplianceFigures>
      <DoneNote text={done} onPress={() => setDone('')} />
      {problem !== '' && <Note tone="danger">{problem}</Note>}
      <PaperSheet paper={paper} onClose={() => setPaper(null)} />
      <Foot>
        {tr(
          'The books show this GST twice — as tax you owe and as credit you can claim — so it nets to nil once paid.',
        )}
      </Foot>
    </>
  )
}

interface BillRowProps {
  bill: RcmBill
  /**
   * Covers every button of the row, so one bill's papers are not raised and read at once. The tab
   * matches the running step by the bill's id plus a space: for a bill "b7" the step "b7 invoice"
   * fits, while "b71 invoice" does not.
   */
  busy: boolean
  onShowInvoice: () => void
  onShowVoucher: () => void
  onRaiseInvoice: () => void
  onRaiseVoucher: () => void
}

/**
 * A raised self-invoice is looked at first, so an unregistered supplier's bill stops saying that
 * it needs one as soon as it has a number.
 */
function stateOf({ selfInvoiceNumber, unregisteredSupplier }: RcmBill): string {
  if (selfInvoiceNumber) return trf('Self-invoice {0}', selfInvoiceNumber)
  return unregisteredSupplier
    ? tr('Unregistered supplier — needs a self-invoice')
    : tr('Registered supplier')
}

/**
 * The rest pattern gathers the four callbacks into on. While a self-invoice is needed, the raise
 * button takes the place of the tax amount. The voucher buttons follow flags of their own, so a
 * bill can offer its finished self-invoice and the raising of a voucher side by side.
 */
function BillRow({ bill, busy, ...on }: BillRowProps) {
  const t = useTheme()
  const { vendorName, billNumber, rcmTaxPaise } = bill
  return (
    <View style={[styles.bill, { borderBottomColor: t.divider }]}>
      <View style={styles.line}>
        <View style={styles.words}>
          <Text numberOfLines={1} style={[styles.title, { color: t.textPrimary }]}>
            {`${vendorName || tr('Supplier')} · ${billNumber || '—'}`}
          </Text>
          <Text style={[styles.small, { color: t.textTertiary }]}>{stateOf(bill)}</Text>
        </View>
        {bill.needsSelfInvoice ? (
          <Btn label={tr('Raise')} busy={busy} onPress={on.onRaiseInvoice} />
        ) : (
          <Text style={[styles.title, { color: t.textPrimary }]}>{formatPaise(rcmTaxPaise)}</Text>
        )}
      </View>
      <View style={styles.buttons}>
        {bill.selfInvoiceNumber && (
          <Btn kind="ghost" label={tr('Self-invoice')} busy={busy} onPress={on.onShowInvoice} />
        )}
        {bill.paymentVoucherNumber && (
          <Btn kind="ghost" label={tr('Payment voucher')} busy={busy} onPress={on.onShowVoucher} />
        )}
        {bill.needsPaymentVoucher && (
          <Btn
            kind="ghost"
            label={tr('Raise payment voucher')}
            busy={busy}
            onPress={on.onRaiseVoucher}
          />
        )}
      </View>
    </View>
  )
}

/**
 * Stays mounted while closed and is shown by whether there is a paper. The text is selectable, so
 * parts of it can be copied without sharing the whole.
 */
function PaperSheet({ paper, onClose }: { paper: Paper | null; onClose: () => void }) {
  const t = useTheme()
  // Empty strings stand in while there is no paper, because the children below are built even when
  // the sheet is hidden.
  const { title, text } = paper ?? { title: '', text: '' }
  return (
    <Sheet visible={paper !== null} title={title} onClose={onClose}>
      <ScrollView style={styles.paper}>
        <Text selectable style={[styles.text, { color: t.textPrimary }]}>
          {text}
        </Text>
      </ScrollView>
      <View style={styles.buttons}>
        <Btn kind="ghost" label={tr('Close')} onPress={onClose} />
        <Btn
          label={tr('Share')}
          onPress={() => {
            // Whoever closes the system's sheet without a choice has not failed.
            shareText(text, title).catch(() => {})
          }}
        />
      </View>
    </Sheet>
  )
}

/**
 * In words, the zero minimum width lets a long supplier name shrink to one cut line instead of
 * pushing the button out. The paper's height limit makes long text scroll, which keeps Close and
 * Share in reach below it.
 */
const styles = StyleSheet.create({
  bill: { paddingVertical: 10, borderBottomWidth: StyleSheet.hairlineWidth },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  words: { flex: 1, minWidth: 0 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.label },
  small: { fontFamily: fonts.medium, fontSize: textSize.small, marginTop: 2 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 8 },
  paper: { maxHeight: 420 },
  text: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 20 },
})
