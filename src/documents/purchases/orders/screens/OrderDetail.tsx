/*
 * Shows one purchase order and offers what its state allows: change or confirm a draft, cancel, or
 * write a bill. The order passed in is drawn at once, and the progress fetched by its id takes
 * over the status when it arrives, while name, dates and lines keep coming from the order. A
 * cancel or confirm reloads the progress first and then calls onChanged. How much has arrived is
 * drawn by Progress, from the same load.
 */
import { codeName } from '#/billing/codeName'
import { Note } from '#/ui/doc/Note'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { formatPaise, qtyText } from '#/billing/units'
import { getLang, tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Words } from '#/ui/Words'
import { ChargedTo } from '#/desks/projects/parts/ChargedTo'
import { DocActions } from '#/sell/issued/share/DocActions'
import { dateText } from '#/ui/dates'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { DocFrame } from '#/ui/doc/DocFrame'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { fonts, useTheme } from '#/ui/theme/theme'
import {
  cancelPurchaseOrder,
  getPurchaseOrder,
  type PurchaseOrder,
  type PurchaseOrderProgress,
} from '#/documents/purchases/client'
import { confirmPurchaseOrder } from '#/masters/stock/inventory/client'
import type { OrderBillStart } from '#/documents/purchases/rules/orderBillStart'
import { useBooking } from '#/ui/page/useBooking'
import { billOfOrder } from '../rules/billOfOrder'
import { isDraftOrder, OrderStatus } from '../parts/OrderStatus'

interface OrderDetailProps {
  /**
   * The order as the caller holds it, which may be older than the fetched progress.
   */
  order: PurchaseOrder
  online: boolean
  onBack: () => void
  /** Opens the lines of a draft, to put them right. */
  onChange: () => void
  /** Given, the bill can be written from the order. */
  onBillFromOrder?: ((start: OrderBillStart) => void) | undefined
  /**
   * Called once a cancel or confirm has gone through and the progress was asked for again.
   */
  onChanged: () => void
}

/** What a supplier was told to send, and how much of it has come. */
export function OrderDetail({
  order,
  online,
  onBack,
  onChange,
  onBillFromOrder,
  onChanged,
}: OrderDetailProps) {
  const t = useTheme()
  // Fetched again when the id changes. The error matters twice below: it offers a retry, and it
  // lets a bill be written without the counts.
  const {
    data: progress,
    error,
    reload,
  } = useLoadOnline(() => getPurchaseOrder(order.id), [order.id])
  // The fetched progress wins, so after a confirm the draft label and its buttons go, even if the
  // order passed in still says otherwise.
  const now = progress ?? order
  const { status } = now
  const isDraft = isDraftOrder(now)
  const cancelReason = progress?.cancelReason ?? order.cancelReason
  const isOpen = status === 'OPEN'
  // Cancelling and confirming are booked apart, each with its own busy flag and problem text. The
  // one does not block the other's button, and the first problem found is the one shown.
  const {
    busy: isCancelling,
    problem,
    book,
  } = useBooking({
    form: `cancel purchase order ${order.id}`,
    stands: status,
    doing: tr('cancel this order'),
    failed: tr('Could not cancel'),
  })

  // Here stands follows the confirmed flag, since a confirm need not change the status: a draft is
  // already OPEN.
  const confirming = useBooking({
    form: `confirm purchase order ${order.id}`,
    stands: String(now.confirmed),
    doing: tr('make purchase orders'),
  })

  const cancel = async () => {
    // The reason is sent as fixed English text, not in the user's language; it goes through tr
    // only where it is shown.
    const cancelled = await book((keyed) =>
      cancelPurchaseOrder(order.id, 'Cancelled from the phone', keyed),
    )
    // Nothing came back, so the order is taken as not cancelled: no reload, and the problem text
    // tells why.
    if (!cancelled) return
    await reload()
    onChanged()
  }
  const confirmDraft = async () => {
    // Follows the same path as cancel: stop on failure, then reload, then tell the caller.
    if (!(await confirming.book((keyed) => confirmPurchaseOrder(order.id, keyed)))) return
    await reload()
    onChanged()
  }
  // Both the menu entry and the button at the foot come through here, so no order is cancelled
  // without this question. Only the second choice calls cancel.
  const askToCancel = () =>
    alert(
      tr('Cancel this order?'),
      tr('The supplier still has to be told. An order with bills against it cannot be cancelled.'),
      [
        { text: tr('Keep it'), style: 'cancel' },
        { text: tr('Cancel order'), style: 'destructive', onPress: () => void cancel() },
      ],
    )
  // A draft can be cancelled too, as its status is OPEN; a partly received order cannot. The
  // button at the foot also goes away once a bill is counted.
  const mayCancel = online && isOpen && !isCancelling
  const date = (day: string) => dateText(day, getLang())
  // If the progress failed to load, the bill button works all the same, and billOfOrder falls back
  // to the full quantities. With 12 of 20 kettles received, the bill then starts with 20; with the
  // progress at hand it starts with 8.
  return (
    <DocFrame title={order.orderNumber} onBack={onBack} online={online}>
      <Card gap={4}>
        <Text style={[styles.name, { color: t.textPrimary }]}>{order.vendorName}</Text>
        {!isDraft && (
          <Words>
            {trf(
              'Ordered {0}{1}',
              date(order.orderDate),
              order.expectedDate
                ? trf(' · expected {0}', date(order.expectedDate))
                : tr(' · no date promised'),
            )}
          </Words>
        )}
        <OrderStatus order={now} />
        {cancelReason ? <Words>{tr(cancelReason)}</Words> : null}
        <ChargedTo projectId={order.contractProjectId} />
      </Card>
      <DocActions
        doc={{
          kind: 'PURCHASE_ORDER',
          id: order.id,
          number: order.orderNumber,
          totalPaise: null,
          partyName: order.vendorName,
          lines: order.lines.map(({ description, quantity, unit, unitCostPaise }) => ({
            name: description,
            quantity,
            unit,
            ratePaise: unitCostPaise,
          })),
          contactId: order.contactId ?? undefined,
        }}
        menu={mayCancel ? [{ label: tr('Cancel order'), onPress: askToCancel, danger: true }] : []}
      />
      <Section>{isDraft ? tr('ITEMS') : tr('WHAT YOU ORDERED')}</Section>
      <Card gap={10}>
        {order.lines.map((line) => (
          <View key={line.id}>
            <Text numberOfLines={2} style={[styles.item, { color: t.textPrimary }]}>
              {line.description}
            </Text>
            <Words>
              {trf(
                '{0}{1} at {2} each{3}',
                qtyText(line.quantity),
                line.unit ? ` ${line.unit}` : '',
                formatPaise(line.unitCostPaise),
                line.hsnCode ? ` · ${codeName(line.hsnCode)}` : '',
              )}
            </Words>
          </View>
        ))}
      </Card>
      <Section>{tr('HOW MUCH HAS ARRIVED')}</Section>
      <Card gap={6}>
        <Progress progress={progress} failed={Boolean(error)} online={online} reload={reload} />
      </Card>
      {order.notes ? (
        <>
          <Section>{tr('NOTE ON THE ORDER')}</Section>
          <Card>
            <Words>{order.notes}</Words>
          </Card>
        </>
      ) : null}
      {(problem || confirming.problem) && <Note whole>{problem || confirming.problem}</Note>}
      {isDraft && online && (
        <View style={styles.buttons}>
          <Note>
            {tr('A draft of what runs low. Until you confirm it, the next suggestions go into it.')}
          </Note>
          <Btn kind="ghost" label={tr('Change')} onPress={onChange} />
          <Btn
            label={tr('Confirm')}
            disabled={confirming.busy}
            onPress={() => void confirmDraft()}
          />
        </View>
      )}
      <View style={styles.buttons}>
        {online && onBillFromOrder && (isOpen || status === 'PARTIALLY_RECEIVED') && (
          <Btn
            label={tr('The goods came — write the bill')}
            // Before the bills are counted, a second one would start with all that was ordered.
            disabled={!progress && !error}
            onPress={() => onBillFromOrder(billOfOrder(order, progress))}
          />
        )}
        {mayCancel && (progress?.bills.length ?? 0) === 0 && (
          <Btn kind="danger" label={tr('Cancel this order')} onPress={askToCancel} />
        )}
      </View>
    </DocFrame>
  )
}

interface ProgressProps {
  /**
   * Undefined until a load has brought it.
   */
  progress: PurchaseOrderProgress | undefined
  /**
   * Looked at only while there is no progress.
   */
  failed: boolean
  online: boolean
  /**
   * The same reload that runs after a cancel or confirm.
   */
  reload: () => Promise<void>
}

/**
 * The order of the checks matters: counts at hand are shown even if failed is set or the
 * connection is gone, a failure comes next, and what is left is waiting.
 */
function Progress({ progress, failed, online, reload }: ProgressProps) {
  if (progress) {
    // The list of bills may be empty while the totals still show; then a sentence says that none
    // was booked.
    return (
      <>
        <KV strong label={tr('Committed')} value={formatPaise(progress.committedPaise)} />
        <KV label={tr('Billed in so far')} value={qtyText(progress.receivedQuantity)} />
        {progress.bills.map(({ id, billNumber, totalPaise }) => (
          <KV
            key={id}
            label={billNumber || tr('Unnumbered bill')}
            value={formatPaise(totalPaise)}
          />
        ))}
        {progress.bills.length === 0 && (
          <Words>{tr('No bill has been booked against this order yet.')}</Words>
        )}
      </>
    )
  }
  // The whole message is the retry button.
  if (failed) {
    return (
      <Pressable role="button" onPress={() => void reload()} style={styles.retry}>
        <Words tone="warning">
          {tr('That didn’t load. Your data is safe — tap to try again.')}
        </Words>
      </Pressable>
    )
  }
  // Neither counts nor an error: online this means that the load is still running, offline that it
  // has to wait for a connection.
  return (
    <Words>
      {online ? tr('Counting the bills against this order…') : tr('This needs a connection.')}
    </Words>
  )
}

/**
 * The minimum height of retry keeps a short message tall enough to tap.
 */
const styles = StyleSheet.create({
  name: { fontFamily: fonts.semibold, fontSize: 15 },
  item: { fontFamily: fonts.semibold, fontSize: 13.5 },
  buttons: { gap: 8, marginTop: 6 },
  retry: { minHeight: 44, justifyContent: 'center' },
})
