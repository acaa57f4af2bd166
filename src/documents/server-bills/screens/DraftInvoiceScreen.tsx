/*
 * Shows a bill kept on the server and lets a draft be changed, issued or cancelled. The screen
 * loads the bill and holds it; ServerBill draws it either as a finished page or, while lines are
 * being written, as a form. useDraftLines runs the writing and useIssueDraft the issuing, and both
 * are given the means to replace or reload the one loaded bill, so the page does not keep a second
 * copy. Its actions are disabled while the phone is offline.
 */
import { StyleSheet, Text, View } from 'react-native'
import { useNoGst } from '#/billing/useSeller'
import { tr, trf } from '#/i18n/tr'
import { GodownPicker } from '#/masters/stock/parts/GodownPicker'
import { serverSentence } from '#/net/serverSentence'
import { Words } from '#/ui/Words'
import { piecesText } from '#/sell/bill/rules/itemWords'
import { lockReason } from '#/sell/issued/change/rules/lockReason'
import { useBackGuard } from '#/shell/backGuards'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { DocFrame } from '#/ui/doc/DocFrame'
import { errText } from '#/ui/doc/errText'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { ServerLines } from '#/documents/parts/ServerLines'
import { type DocTag, Tag } from '#/ui/doc/Tag'
import { DocTotals } from '#/documents/parts/DocTotals'
import { askedOnLine, landOfStoredBill, taxOn } from '#/sell/issued/render/storedAmounts'
import { usePriceListWords } from '#/documents/parts/usePriceLists'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { fonts, useTheme } from '#/ui/theme/theme'
import { isMandiBill } from '#/documents/sales/credit/rules/mandi'
import { buyerName } from '#/documents/sales/rules/partyName'
import { useTradeFacts } from '#/documents/sales/parts/useTradeFacts'
import { getServerInvoice, type ServerBillLine, type ServerInvoice } from '../client'
import { AddressStop } from '../parts/AddressStop'
import { CancelDraft } from '../parts/CancelDraft'
import { CreditStop } from '../parts/CreditStop'
import { WriteLines } from '../parts/WriteLines'
import { isOnChallan } from '../rules/whatFollows'
import { useDraftLines } from './useDraftLines'
import { type AfterIssue, useIssueDraft } from './useIssueDraft'

interface DraftInvoiceScreenProps extends AfterIssue {
  serverInvoiceId: string
  onBack: () => void
}

/** A bill that the server has made, to be looked at and issued. */
export function DraftInvoiceScreen(props: DraftInvoiceScreenProps) {
  const { serverInvoiceId, onBack } = props
  // The bill is loaded again when the id changes, as the id is the only dependency.
  const load = useLoadOnline(() => getServerInvoice(serverInvoiceId), [serverInvoiceId])
  const { data: bill, error, reload, setData, online } = load
  const lines = useDraftLines(setData, reload)
  const { writing, leave } = lines
  // Back has two meanings: while lines are being written it leaves the lines, otherwise the
  // screen. It asks first only if something was typed.
  const back = useAskedBack(writing?.isTyped === true, writing ? leave : onBack)
  // True only while lines are open and untouched. With no lines open the value is undefined, not
  // false, so the comparison must stay strict; `!writing?.isTyped` would hold then, too.
  useBackGuard(writing?.isTyped === false, leave)
  return (
    <DocFrame
      title={!bill || bill.status === 'DRAFT' ? tr('Draft bill') : tr('Bill')}
      sub={bill?.invoiceNumber ?? tr('Review before you issue')}
      onBack={back}
      online={online}
    >
      {!online && (
        <Note>
          {tr(
            'This draft is on the server and is not on the phone until it is issued. Reconnect to review it.',
          )}
        </Note>
      )}
      {!bill && Boolean(error) && (
        <ErrorState error={error} body={errText(error)} onRetry={() => void reload()} />
      )}
      {!bill && !error && online && <LoadingRows rows={3} />}
      {bill && (
        <ServerBill
          {...props}
          bill={bill}
          online={online}
          lines={lines}
          onLeaveLines={back}
          onBill={setData}
          onUnsure={() => void reload()}
        />
      )}
    </DocFrame>
  )
}

/**
 * Passes on the props of the screen, so the callbacks for after the issue reach useIssueDraft
 * without being named here.
 */
interface ServerBillProps extends DraftInvoiceScreenProps {
  bill: ServerInvoice
  online: boolean
  lines: ReturnType<typeof useDraftLines>
  /** Asks first when something is typed. */
  onLeaveLines: () => void
  onBill: (bill: ServerInvoice) => void
  /** The bill may be another one by now. */
  onUnsure: () => void
}

/**
 * Any status other than DRAFT and ISSUED is shown as cancelled, so a new status would need its own
 * case here.
 */
function tagOf(status: string): DocTag {
  if (status === 'DRAFT') return { label: tr('Draft'), tone: 'wait' }
  return status === 'ISSUED'
    ? { label: tr('Issued'), tone: 'done' }
    : { label: tr('Cancelled'), tone: 'off' }
}

/**
 * The hooks, useIssueDraft among them, run before the early return for writing. React needs the
 * same hooks on each render, so none may be moved below that return.
 */
function ServerBill(props: ServerBillProps) {
  const { bill, online, lines, onBack } = props
  const hasGst = !useNoGst()
  const isDraft = bill.status === 'DRAFT'
  const locked = lockReason(bill)
  const issuing = useIssueDraft(props)
  const { busy, godown, stoppedPaise } = issuing
  const { taxableAmountPaise, totalTaxPaise, cessPaise, roundOffPaise, totalPaise } = bill
  // Counts the rates that were replaced; a bill without the list counts as 0 and gets no note.
  const replaced = bill.engineRates?.length ?? 0
  // Writing replaces the whole page, issue and cancel buttons included, so a draft cannot be
  // issued from here with unsaved changes in its boxes.
  if (lines.writing) {
    return (
      <>
        <AboutBill bill={bill} />
        <Section>{tr('ITEMS')}</Section>
        <WriteLines
          {...lines.writing}
          saving={lines.saving}
          online={online}
          onChange={lines.change}
          onHead={lines.changeHead}
          onSave={() => void lines.save()}
          onLeave={props.onLeaveLines}
        />
      </>
    )
  }
  // A missing flag counts as no reverse charge.
  const reverseCharge = bill.reverseCharge === true
  // Copies a line with the total that askedOnLine works out from the stored total and the tax. It
  // is for display only: the totals below are given the stored lines.
  const asked = (line: ServerBillLine) => ({
    ...line,
    lineTotalPaise: askedOnLine({ reverseCharge }, line.lineTotalPaise, taxOn(line)),
  })
  // The sums come from the stored bill and are not added up from the lines drawn. A draft without
  // lines cannot be issued. Goods of a challan or a mandi bill get no godown picker, as they do
  // not leave the stock with this bill. The credit stop is tested against null, so one with 0
  // unpaid would still show. A lock takes away the button for changes and puts its reason in the
  // closing words.
  return (
    <>
      <AboutBill bill={bill} />
      <Section>{tr('ITEMS')}</Section>
      {bill.lines.length > 0 ? (
        <ServerLines lines={bill.lines.map(asked)} doc="invoice" extra={piecesText} />
      ) : (
        <Note>{tr('This draft has no items yet.')}</Note>
      )}
      {isDraft && replaced > 0 && (
        <Note>
          {trf(
            '{0} item(s) carry a GST rate the law does not allow for their HSN. This bill uses the statutory rate — correct the item under Items.',
            replaced,
          )}
        </Note>
      )}
      <DocTotals
        taxable={taxableAmountPaise}
        tax={totalTaxPaise}
        cess={cessPaise}
        land={landOfStoredBill(
          {
            ...bill,
            subtotalPaise: taxableAmountPaise,
            taxPaise: totalTaxPaise,
            tcsPaise: bill.tcsPaise ?? 0,
            reverseCharge,
          },
          bill.lines,
        )}
        roundOff={roundOffPaise}
        total={totalPaise}
      />
      {reverseCharge && (
        <Note>{tr('Tax on this bill is payable by the customer (reverse charge)')}</Note>
      )}
      {isDraft && (
        <View style={styles.foot}>
          {!isOnChallan(bill.origin) && !isMandiBill(bill.origin) && (
            <GodownPicker g={godown} label={tr('GOODS LEAVE FROM')} />
          )}
          {issuing.lacksAddress && bill.contactId && (
            <AddressStop contactId={bill.contactId} onSaved={issuing.onAddress} />
          )}
          {stoppedPaise !== null && (
            <CreditStop
              unpaidPaise={stoppedPaise}
              disabled={busy || !online}
              onIssue={(terms) => void issuing.issue(terms)}
            />
          )}
          <Btn
            label={issuing.isAsking ? tr('Working…') : busy ? tr('Issuing…') : tr('Issue bill')}
            disabled={busy || !online || bill.lines.length === 0}
            onPress={issuing.ask}
          />
          {!locked && (
            <Btn
              kind="ghost"
              label={tr('Change items or prices')}
              disabled={busy || !online}
              onPress={() => lines.begin(bill)}
            />
          )}
          <CancelDraft bill={bill} disabled={busy || !online} onCancelled={onBack} />
          {(locked || hasGst) && (
            <Words tone="quiet">
              {locked
                ? serverSentence(locked, tr, trf)
                : tr('Prices and GST were worked out by the server. Issue it when you are ready.')}
            </Words>
          )}
        </View>
      )}
      {bill.status === 'ISSUED' && (
        <Btn
          label={tr('Open in Invoices')}
          disabled={busy || !online}
          onPress={() => void issuing.openHere()}
        />
      )}
    </>
  )
}

function AboutBill({ bill }: { bill: ServerInvoice }) {
  const t = useTheme()
  const prices = usePriceListWords(bill.priceListId)
  const { revisions = 0, status, tradeFields } = bill
  // Only a draft is marked as changed; once issued, the count of revisions is no longer shown.
  const isChanged = status === 'DRAFT' && revisions > 0
  // The facts serve as React keys below, so two equal texts on one bill would clash.
  const facts = useTradeFacts('invoice', tradeFields)
  // The longer warning appears only if a lock applies, because only then can the bill not simply
  // be edited after it is issued.
  return (
    <Card gap={5}>
      <View style={styles.head}>
        <Text style={[styles.name, { color: t.textPrimary }]}>{buyerName(bill)}</Text>
        <Tag {...tagOf(status)} />
        {isChanged && <Tag label={trf('Revision {0}', revisions)} />}
      </View>
      {isChanged && (
        <Words>
          {lockReason(bill)
            ? tr(
                'This draft was changed after it was first saved. Once it is issued, only a credit or debit note can change it.',
              )
            : tr('This draft was changed after it was first saved.')}
        </Words>
      )}
      <Words>{prices}</Words>
      {facts.map((fact) => (
        <Words key={fact}>{fact}</Words>
      ))}
    </Card>
  )
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  name: { flexGrow: 1, fontFamily: fonts.semibold, fontSize: 15 },
  foot: { gap: 8 },
})
