import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { useNoGst } from '#/billing/useSeller'
import { getLang, tr, trf } from '#/i18n/tr'
import { GodownPicker } from '#/masters/stock/parts/GodownPicker'
import { useGodownChoice } from '#/masters/stock/useGodownChoice'
import { useTrackedItems } from '#/masters/stock/useTrackedItems'
import { ApiError, codeOf } from '#/net/errors'
import { serverSentence } from '#/net/serverSentence'
import { alert } from '#/platform/alert'
import { Words } from '#/ui/Words'
import { findLocalInvoice } from '#/sell/bill/localFinders'
import { piecesText } from '#/sell/bill/rules/itemWords'
import { piecesUnnamed } from '#/sell/bill/rules/piecesUnnamed'
import { lockReason } from '#/sell/issued/change/rules/lockReason'
import { useBackGuard } from '#/shell/backGuards'
import { pushNowAndWait } from '#/store/sync/syncNow'
import { keepsStock } from '#/trade/rules/keepsStock'
import { useTradeView } from '#/trade/useTradeView'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { confirm } from '#/ui/doc/confirm'
import { DocFrame } from '#/ui/doc/DocFrame'
import { errText } from '#/ui/doc/errText'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { useBillQuestion } from '#/documents/parts/useBillQuestion'
import { ServerLines } from '#/documents/parts/ServerLines'
import { type DocTag, Tag } from '#/ui/doc/Tag'
import { DocTotals } from '#/documents/parts/DocTotals'
import { askedOnLine, landOfStoredBill, taxOn } from '#/sell/issued/render/storedAmounts'
import { usePriceListWords } from '#/documents/parts/usePriceLists'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { asBooked, useBooking } from '#/ui/page/useBooking'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { fonts, useTheme } from '#/ui/theme/theme'
import { isMandiBill } from '#/documents/sales/credit/rules/mandi'
import { buyerName } from '#/documents/sales/rules/partyName'
import { tradeFacts } from '#/documents/sales/rules/tradeFacts'
import {
  getServerInvoice,
  type IssueTerms,
  issueServerInvoice,
  type ServerBillLine,
  type ServerInvoice,
} from '../client'
import { CancelDraft } from '../parts/CancelDraft'
import { CreditStop } from '../parts/CreditStop'
import { stoppedPaise as unpaidOf } from '../parts/stoppedPaise'
import { hsnShortItems } from '../parts/hsnShortItems'
import { WriteLines } from '../parts/WriteLines'
import { useDraftLines } from './useDraftLines'

interface DraftInvoiceScreenProps {
  serverInvoiceId: string
  onBack: () => void
  /** Given the bill's id on this phone. */
  onIssued: (id: string) => void
  /** Given the server's id of an item that is to be corrected. */
  onEditItem?: ((id: string) => void) | undefined
  /** Leads to where the shop's own numbers are typed. */
  onOpenBusiness?: (() => void) | undefined
}

/** A bill that the server has made, to be looked at and issued. */
export function DraftInvoiceScreen(props: DraftInvoiceScreenProps) {
  const { serverInvoiceId, onBack } = props
  const load = useLoadOnline(() => getServerInvoice(serverInvoiceId), [serverInvoiceId])
  const { data: bill, error, reload, setData, online } = load
  const lines = useDraftLines(setData, reload)
  const { writing, leave } = lines
  const back = useAskedBack(writing?.isTyped === true, writing ? leave : onBack)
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

function tagOf(status: string): DocTag {
  if (status === 'DRAFT') return { label: tr('Draft'), tone: 'wait' }
  return status === 'ISSUED'
    ? { label: tr('Issued'), tone: 'done' }
    : { label: tr('Cancelled'), tone: 'off' }
}

/** A sync pass brings what was issued, unless it ran already: that one may have come too early. */
async function onThisPhone(serverInvoiceId: string): Promise<string | null> {
  await pushNowAndWait()
  return (await findLocalInvoice(serverInvoiceId))?.id ?? null
}

function ServerBill(props: ServerBillProps) {
  const { serverInvoiceId, bill, online, lines, onBack, onBill, onUnsure, onIssued } = props
  const { onEditItem, onOpenBusiness } = props
  const { trade } = useTradeView()
  const hasGst = !useNoGst()
  const godown = useGodownChoice()
  const { serial } = useTrackedItems()
  const isDraft = bill.status === 'DRAFT'
  // Once it is seen to be issued, no answer is waited for any more.
  const issuing = useBooking({ form: `issue ${isDraft && serverInvoiceId}`, why: errText })
  const [isSyncing, setSyncing] = useState(false)
  const question = useBillQuestion('invoices', serverInvoiceId)
  const busy = issuing.busy || isSyncing || question.isAsking
  const [stoppedPaise, setStoppedPaise] = useState<number | null>(null)

  /** A sync pass brings what was issued; its id on this phone, once it is there. */
  async function findHere(): Promise<string | null> {
    setSyncing(true)
    const id = await onThisPhone(serverInvoiceId).catch(() => null)
    setSyncing(false)
    return id
  }
  async function issue(terms: IssueTerms = {}): Promise<void> {
    const { godownId } = godown
    const issued = await issuing.book(
      (keyed) =>
        issueServerInvoice(
          serverInvoiceId,
          { ...terms, ...(godownId && { godownId }) },
          bill.updatedAt,
          keyed,
        ),
      {
        change: asBooked,
        failed: (why, error) => {
          tellRefusal(why, error)
          // The server may have issued it all the same, though its answer never came.
          onUnsure()
        },
      },
    )
    if (!issued) return
    onBill(issued)
    const id = await findHere()
    if (id) return onIssued(id)
    alert(
      tr('Bill issued'),
      trf(
        '{0} · {1}. It will show in Invoices after the next sync.',
        issued.invoiceNumber ?? tr('Numbered'),
        formatPaise(issued.totalPaise),
      ),
    )
  }
  function tellRefusal(why: string, error: unknown): void {
    const title = tr('Could not issue it')
    const [item] = hsnShortItems(error)
    if (item && onEditItem) {
      return confirm(title, why, tr('Edit the item'), () => onEditItem(item.id))
    }
    if (onOpenBusiness && error instanceof ApiError && codeOf(error.details) === 'FSSAI_MISSING') {
      return confirm(title, why, tr('Add the FSSAI number'), onOpenBusiness)
    }
    const unpaidPaise = unpaidOf(error)
    setStoppedPaise(unpaidPaise)
    if (unpaidPaise === null) alert(title, why)
  }
  const locked = lockReason(bill)
  const unnumbered =
    !locked &&
    !isOnChallan(bill.origin) &&
    bill.lines.find(
      ({ productId, serialNumbers }) => serial.has(productId ?? '') && !serialNumbers?.length,
    )
  const ask = () => {
    if (unnumbered) {
      return confirm(
        tr('Could not issue it'),
        piecesUnnamed(unnumbered.sourceName),
        tr('Change items or prices'),
        () => lines.begin(bill),
      )
    }
    question.ask({
      title: tr('Issue this bill?'),
      words:
        trf(
          '{0} will owe {1}. It gets its invoice number now, ',
          buyerName(bill),
          formatPaise(bill.totalPaise),
        ) + whatFollows(bill, trade),
      label: tr('Issue'),
      failed: tr('Could not issue it'),
      onYes: () => void issue(),
    })
  }
  async function openHere(): Promise<void> {
    const id = await findHere()
    if (id) onIssued(id)
    else alert(tr('Not on the phone yet'), tr('It will show in Invoices after the next sync.'))
  }

  const { taxableAmountPaise, totalTaxPaise, cessPaise, roundOffPaise, totalPaise } = bill
  const replaced = bill.engineRates?.length ?? 0
  if (lines.writing) {
    return (
      <>
        <AboutBill bill={bill} />
        <Section>{tr('ITEMS')}</Section>
        <WriteLines
          rows={lines.writing.rows}
          charges={bill.lines.filter(({ isCharge }) => isCharge)}
          saving={lines.saving}
          online={online}
          onChange={lines.change}
          onSave={() => void lines.save()}
          onLeave={props.onLeaveLines}
        />
      </>
    )
  }
  const reverseCharge = bill.reverseCharge === true
  const asked = (line: ServerBillLine) => ({
    ...line,
    lineTotalPaise: askedOnLine({ reverseCharge }, line.lineTotalPaise, taxOn(line)),
  })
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
          {stoppedPaise !== null && (
            <CreditStop
              unpaidPaise={stoppedPaise}
              disabled={busy || !online}
              onIssue={(terms) => void issue(terms)}
            />
          )}
          <Btn
            label={question.isAsking ? tr('Working…') : busy ? tr('Issuing…') : tr('Issue bill')}
            disabled={busy || !online || bill.lines.length === 0}
            onPress={ask}
          />
          {!locked && (
            <Btn
              kind="ghost"
              label={tr('Change items or prices')}
              disabled={busy || !online}
              onPress={() => lines.begin(bill)}
            />
          )}
          <CancelDraft id={serverInvoiceId} disabled={busy || !online} onCancelled={onBack} />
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
          onPress={() => void openHere()}
        />
      )}
    </>
  )
}

/** Its goods have left the shop already. */
const isOnChallan = (origin: ServerInvoice['origin']): boolean => origin === 'CHALLAN'

function whatFollows({ origin }: ServerInvoice, trade: string | null): string {
  if (isMandiBill(origin)) {
    return tr(
      "it cannot be edited after — a mistake is fixed with a credit note. The farmers' goods are not your stock, so nothing comes out of inventory.",
    )
  }
  return keepsStock(trade) && !isOnChallan(origin)
    ? tr('stock goes out, and it cannot be edited after — a mistake is fixed with a credit note.')
    : tr('it cannot be edited after — a mistake is fixed with a credit note.')
}

function AboutBill({ bill }: { bill: ServerInvoice }) {
  const t = useTheme()
  const view = useTradeView()
  const prices = usePriceListWords(bill.priceListId)
  const { revisions = 0, status, tradeFields } = bill
  const isChanged = status === 'DRAFT' && revisions > 0
  const facts = view.ready ? tradeFacts(view.profile, 'invoice', tradeFields, getLang()) : []
  return (
    <Card gap={5}>
      <View style={styles.head}>
        <Text style={[styles.name, { color: t.textPrimary }]}>{buyerName(bill)}</Text>
        <Tag {...tagOf(status)} />
        {isChanged && <Tag label={trf('Revision {0}', revisions)} />}
      </View>
      {isChanged && (
        <Words>
          {tr(
            'This draft was changed after it was first saved. Once it is issued, only a credit or debit note can change it.',
          )}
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
