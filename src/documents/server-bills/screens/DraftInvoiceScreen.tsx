import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { dayDigits } from '../../../billing/dayDigits'
import { formatPaise } from '../../../billing/units'
import { tr, trf } from '../../../i18n/tr'
import { GodownPicker } from '../../../masters/stock/parts/GodownPicker'
import { useGodownChoice } from '../../../masters/stock/useGodownChoice'
import { alert } from '../../../platform/alert'
import { findLocalInvoice } from '../../../sell/bill/localFinders'
import { Words } from '../../../sell/bill/line/Words'
import { billPairs } from '../../../sell/bill/rules/printedTrade'
import { syncNow } from '../../../store/sync/syncNow'
import { keepsStock } from '../../../trade/rules/keepsStock'
import { useTradeView } from '../../../trade/useTradeView'
import { ErrorState } from '../../../ui/compact/ErrorState'
import { LoadingRows } from '../../../ui/compact/LoadingRows'
import { Btn } from '../../../ui/doc/Btn'
import { Card } from '../../../ui/doc/Card'
import { confirm } from '../../../ui/doc/confirm'
import { DocFrame } from '../../../ui/doc/DocFrame'
import { errText } from '../../../ui/doc/errText'
import { Note } from '../../../ui/doc/Note'
import { Section } from '../../../ui/doc/Section'
import { ServerLines } from '../../../ui/doc/ServerLines'
import { type DocTag, Tag } from '../../../ui/doc/Tag'
import { Totals } from '../../../ui/doc/Totals'
import { usePriceLists } from '../../../ui/doc/usePriceLists'
import { useLoadOnline } from '../../../ui/page/useLoadOnline'
import { fonts, useTheme } from '../../../ui/theme/theme'
import { useSteps } from '../../sales/parts/useSteps'
import { partyName } from '../../sales/rules/partyName'
import { getServerInvoice, issueServerInvoice, type ServerInvoice } from '../client'
import { hsnShortItems } from '../parts/hsnShortItems'

interface DraftInvoiceScreenProps {
  serverInvoiceId: string
  onBack: () => void
  /** Given the bill's id on this phone. */
  onIssued: (id: string) => void
  /** Given the item's id on the server. */
  onEditItem?: ((id: string) => void) | undefined
}

const statusTag = (status: string): DocTag => {
  if (status === 'DRAFT') return { label: tr('Draft'), tone: 'wait' }
  if (status === 'ISSUED') return { label: tr('Issued'), tone: 'done' }
  return { label: tr('Cancelled'), tone: 'off' }
}

const customerOf = ({ buyerSnapshot }: ServerInvoice): string =>
  partyName(buyerSnapshot, tr('Customer'))

/** The bill on this phone, once a pass has brought it. */
async function onThisPhone(serverId: string): Promise<string | null> {
  await syncNow()
  return (await findLocalInvoice(serverId))?.id ?? null
}

/** A bill that was made on the server, looked at before it gets its number. */
export function DraftInvoiceScreen({
  serverInvoiceId,
  onBack,
  onIssued,
  onEditItem,
}: DraftInvoiceScreenProps) {
  const loaded = useLoadOnline(() => getServerInvoice(serverInvoiceId), [serverInvoiceId])
  const { data: bill, error, online, reload, setData } = loaded
  const godown = useGodownChoice()
  const { trade } = useTradeView()
  const { running, take } = useSteps()
  const [isOpening, setOpening] = useState(false)
  const isDraft = bill?.status === 'DRAFT'

  function refused(sentence: string, failure: unknown): void {
    const [item] = onEditItem ? hsnShortItems(failure) : []
    alert(
      tr('Could not issue it'),
      sentence,
      item && [
        { text: tr('Not now'), style: 'cancel' },
        { text: tr('Edit the item'), onPress: () => onEditItem?.(item.id) },
      ],
    )
  }
  async function issue(): Promise<void> {
    const issued = await take(
      'issue',
      (keyed) => issueServerInvoice(serverInvoiceId, godown.godownId, keyed),
      refused,
    )
    if (!issued) return
    setData((now) => ({ ...now, ...issued }))
    await open(() =>
      alert(
        tr('Bill issued'),
        trf(
          '{0} · {1}. It will show in Invoices after the next sync.',
          issued.invoiceNumber ?? tr('Numbered'),
          formatPaise(issued.totalPaise),
        ),
      ),
    )
  }
  async function open(notYet: () => void): Promise<void> {
    setOpening(true)
    const id = await onThisPhone(serverInvoiceId).catch(() => null)
    setOpening(false)
    if (id) onIssued(id)
    else notYet()
  }
  const askToIssue = (draft: ServerInvoice) =>
    confirm(
      tr('Issue this bill?'),
      trf(
        '{0} will owe {1}. It gets its invoice number now, ',
        customerOf(draft),
        formatPaise(draft.totalPaise),
      ) + whatFollows(draft, trade),
      tr('Issue'),
      () => void issue(),
    )

  const foot = online && bill && (
    <>
      <Totals
        taxable={bill.taxableAmountPaise}
        tax={bill.totalTaxPaise}
        cess={bill.cessPaise}
        roundOff={bill.roundOffPaise}
        total={bill.totalPaise}
      />
      {isDraft && (
        <>
          <GodownPicker g={godown} label={tr('GOODS LEAVE FROM')} />
          <View style={styles.foot}>
            <Btn
              label={running ? tr('Issuing…') : tr('Issue bill')}
              disabled={running !== null || bill.lines.length === 0}
              onPress={() => askToIssue(bill)}
            />
            <Words tone="quiet">
              {tr(
                'Prices and GST were worked out by the server today. To change items or prices, edit the draft on the desktop — or leave it, and issue it when you are ready.',
              )}
            </Words>
          </View>
        </>
      )}
      {bill.status === 'ISSUED' && (
        <Btn
          label={isOpening ? tr('Opening…') : tr('Open in Invoices')}
          disabled={isOpening}
          onPress={() =>
            void open(() =>
              alert(
                tr('Not on the phone yet'),
                tr('It will show in Invoices after the next sync.'),
              ),
            )
          }
        />
      )}
    </>
  )
  return (
    <DocFrame
      title={!bill || isDraft ? tr('Draft bill') : tr('Bill')}
      sub={bill?.invoiceNumber ?? tr('Review before you issue')}
      onBack={onBack}
      online={online}
      side={foot}
    >
      {!online ? (
        <Note>
          {tr(
            'This draft is on the server and is not on the phone until it is issued. Reconnect to review it.',
          )}
        </Note>
      ) : bill ? (
        <BillBody bill={bill} />
      ) : error ? (
        <ErrorState body={errText(error)} onRetry={() => void reload()} />
      ) : (
        <LoadingRows rows={3} />
      )}
    </DocFrame>
  )
}

function whatFollows({ origin }: ServerInvoice, trade: string | null): string {
  if (origin === 'MANDI') {
    return tr(
      "it cannot be edited after — a mistake is fixed with a credit note. The farmers' goods are not your stock, so nothing comes out of inventory.",
    )
  }
  return keepsStock(trade)
    ? tr('stock goes out, and it cannot be edited after — a mistake is fixed with a credit note.')
    : tr('it cannot be edited after — a mistake is fixed with a credit note.')
}

function BillBody({ bill }: { bill: ServerInvoice }) {
  const t = useTheme()
  const lists = usePriceLists()
  const trade = useTradeView()
  const isDraft = bill.status === 'DRAFT'
  const { revisions = 0, priceListId, engineRates = [], tradeFields = null } = bill
  const listName = lists
    ? (lists.find(({ id }) => id === priceListId)?.name ?? tr('chosen list'))
    : '…'
  const pairs = trade.ready ? billPairs(trade, tradeFields, {}, dayDigits) : []
  return (
    <>
      <Card gap={5}>
        <View style={styles.head}>
          <Text style={[styles.name, { color: t.textPrimary }]}>{customerOf(bill)}</Text>
          {isDraft && revisions > 0 && <Tag label={trf('Revision {0}', revisions)} />}
          <Tag {...statusTag(bill.status)} />
        </View>
        {isDraft && revisions > 0 && (
          <Words>
            {tr(
              'This draft was changed after it was first saved. Once it is issued, only a credit or debit note can change it.',
            )}
          </Words>
        )}
        <Words>{priceListId ? trf('Price list: {0}', listName) : tr('Catalogue prices')}</Words>
        {pairs.map(({ label, value }) => (
          <Words key={label}>{`${label}: ${value}`}</Words>
        ))}
      </Card>
      <Section>{tr('ITEMS')}</Section>
      {bill.lines.length > 0 ? (
        <ServerLines lines={bill.lines} doc="invoice" />
      ) : (
        <Note>{tr('This draft has no items yet.')}</Note>
      )}
      {isDraft && engineRates.length > 0 && (
        <Note>
          {trf(
            '{0} item(s) carry a GST rate the law does not allow for their HSN. This bill uses the statutory rate — correct the item under Items.',
            engineRates.length,
          )}
        </Note>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  name: { flexGrow: 1, flexShrink: 1, fontFamily: fonts.semibold, fontSize: 15 },
  foot: { gap: 8, marginTop: 6 },
})
