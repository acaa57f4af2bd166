/*
 * Turns a restaurant order into bills, or closes it without one. The billable dishes decide what
 * is shown: none gives a plain close, a delivery app's order gives one button that goes to the
 * server, and the rest get the full form inside a draft sheet. That form derives everything from
 * the draft through the helpers of billPlan: the total, the payments, who does the billing and
 * what blocks the button. The press goes to useSettle, which bills on the phone or through the
 * server and then hands the bill ids to onSettled.
 */
import { useRef, useState } from 'react'
import { View } from 'react-native'
import { ratedLines, taxableTotal } from '#/billing/buyerAddress'
import { FSSAI_MISSING_WORDS } from '#/billing/fssai'
import { formatPaise } from '#/billing/units'
import { useDesk } from '#/desks/kit/Desk'
import { tr, trf } from '#/i18n/tr'
import type { UnsavedDetails } from '#/masters/parties/parts/PartyDetails'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { useCredit } from '#/sell/counter/pay/useCredit'
import { toFssaiNumber } from '#/sell/bill/toFssaiNumber'
import type { RestItem, RestOrder } from '#/store/records/restaurant'
import { KV } from '#/ui/doc/KV'
import { Link } from '#/ui/Link'
import { Btn } from '#/ui/page/Btn'
import { DraftSheet } from '#/ui/page/DraftSheet'
import { Field } from '#/ui/page/Field'
import { Note } from '#/ui/page/Note'
import { useLoad } from '#/ui/page/useLoad'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { knownGuest } from '../bills/customerFor'
import type { PricedOrder } from '../bills/priceOrder'
import { broughtTo } from '../rules/billHeader'
import { totalWithExtras } from '../rules/priceTable'
import { isBillable } from '../rules/statuses'
import {
  billPlan,
  cashHanded,
  emptyDraft,
  extrasOf,
  isPaymentChosen,
  needsServer,
  payChoices,
  settleBody,
  type SettleDraft,
} from './billPlan'
import { GuestAddress } from './GuestAddress'
import { SettleForm } from './SettleForm'
import { useSettle } from './useSettle'
import type { Customer } from '#/store/records/Customer'

export interface SettleSheetProps {
  visible: boolean
  order: RestOrder
  items: readonly RestItem[]
  /** What the order comes to now, as far as it is known. */
  priced?: PricedOrder | null
  /** The delivery app's name, for an order that it brought. */
  app: string | null
  online: boolean
  onClose: () => void
  /** With the bills' ids on this phone. */
  onSettled: (billIds: string[]) => void
}

/** Makes the bills of an order, and frees its table. */
export function SettleSheet(props: SettleSheetProps) {
  const { visible, items, app, onClose } = props
  // Hiding the sheet unmounts all that is below, so a customer picked in Bills is forgotten when
  // it opens again.
  if (!visible) return null
  // Dishes whose status is not billable are dropped here, so neither the plan nor the body for the
  // server ever sees them.
  const charged = items.filter(({ status }) => isBillable(status))
  if (charged.length > 0 && app === null) {
    return (
      <DraftSheet title={tr('Settle the bill')} start={emptyDraft} onClose={onClose}>
        {({ draft, set }) => <Bills {...props} dishes={charged} draft={draft} set={set} />}
      </DraftSheet>
    )
  }
  // An order with nothing to pay lands here even if an app brought it, because its length is
  // tested first. AppBill is therefore reached only with a real app name, and the empty fallback
  // just satisfies the type.
  return (
    <Sheet visible title={tr('Settle the bill')} onClose={onClose}>
      <SheetScroll>
        {charged.length === 0 ? (
          <NothingOrdered {...props} />
        ) : (
          <AppBill {...props} app={app ?? ''} />
        )}
      </SheetScroll>
    </Sheet>
  )
}

/** A table that was opened by mistake, or whose guests have left. */
function NothingOrdered({ order, onSettled }: SettleSheetProps) {
  // The plan is empty and no money is passed, so useSettle neither opens the drawer nor tells of
  // change. The button stays usable offline, since this way needs no answer from the server.
  const { busy, onPhone } = useSettle(order, onSettled)
  return (
    <>
      <Note whole>{tr('Nothing on this order is to be paid. It closes without a bill.')}</Note>
      <Btn
        label={tr('Close the order')}
        busy={busy}
        onPress={() => void onPhone(() => ({ plan: [] }), null)}
      />
    </>
  )
}

/**
 * Stands wherever lacksFssai also disables the button, in AppBill and in Bills, and gives the
 * cashier a way to the missing number.
 */
function FssaiFirst() {
  const { open } = useDesk()
  return (
    <>
      <Note tone="warning">{tr(FSSAI_MISSING_WORDS)}</Note>
      <Link
        label={tr('Add the FSSAI number')}
        onPress={() => toFssaiNumber(() => open({ name: 'business' }))}
      />
    </>
  )
}

/**
 * Sends an empty body, for there is no draft to read. As no way to bill on the phone is passed
 * along, useSettle has nothing to fall back on and shows the error when the server cannot be
 * asked.
 */
function AppBill({ order, app, online, onSettled }: SettleSheetProps & { app: string }) {
  const { busy, lacksFssai, onServer } = useSettle(order, onSettled)
  return (
    <>
      <Note whole>
        {trf(
          'One bill to {0}. The app pays the GST under section 9(5): the bill states it, leaves it out of the total, and it goes in GSTR-1 table 14.',
          app,
        )}
      </Note>
      {!online && (
        <Note tone="warning">
          {tr("A delivery app's order is billed online. Connect and settle it.")}
        </Note>
      )}
      {lacksFssai && <FssaiFirst />}
      <Btn
        label={tr('Make the bill and free the table')}
        busy={busy}
        disabled={!online || lacksFssai}
        onPress={() => void onServer(() => ({}))}
      />
    </>
  )
}

interface BillsProps extends SettleSheetProps {
  /** What is to be paid. */
  dishes: readonly RestItem[]
  draft: SettleDraft
  set: (changes: Partial<SettleDraft>) => void
}

function Bills(props: BillsProps) {
  const { order, dishes, priced, online, onSettled, draft, set } = props
  // Only somebody picked in this form is passed on with the bills. The guest found by the order's
  // phone number serves the credit check and the address below.
  const [customer, setCustomer] = useState<Customer | null>(null)
  const { busy, isAsked, lacksFssai, onPhone, onServer } = useSettle(order, onSettled)
  // One entry for each bill, null where that bill is paid later, and empty when no bill is paid
  // now. Two bills with cash and LATER give CASH and null; two with LATER give an empty list. A
  // length above zero thus means that some money is taken now.
  const paid = payChoices(draft)
  // Without a signal the money is written down here, with the bills.
  const isServers = isAsked || needsServer(draft) || (online && paid.length > 0)
  // Stays undefined until the order is priced, which hides the total and counts as zero for the
  // credit check. Delivery of 20 and packing of 10.5 add 2000 and 1050 paise, but only while the
  // order is one bill.
  const totalPaise = priced ? totalWithExtras(priced, extrasOf(draft), priced.roundsOff) : undefined
  // What was asked of the server before is asked again, whatever the form says now.
  const isChosen = isAsked || isPaymentChosen(draft)
  const { data: guest = null } = useLoad(() => knownGuest(order), [order.customerPhone])
  // What they take off stands on the bill alone: the guest would pay the total above. Of cash that is typed, the change
  // is told.
  const hasOffer = draft.split === 'NONE' && `${draft.coupon}${draft.points}`.trim() !== ''
  const tellsChange = paid.includes('CASH') && draft.cash.trim() !== ''
  // This only shows a warning and does not disable the button. A coupon with UPI warns; the same
  // coupon with cash and 500 typed does not.
  const isPaidTooSoon = hasOffer && paid.length > 0 && !tellsChange
  const buyer = customer ?? guest
  // The whole total counts as credit only when nothing is paid now. A walk-in is passed as null,
  // having no account to check.
  const { stop } = useCredit(
    isWalkInParty(buyer) ? null : buyer,
    null,
    paid.length > 0 ? 0 : (totalPaise ?? 0),
  )
  // Without a connection no payment can be taken here, and the guests want to go.
  const isStopped = online && stop?.isStop === true && draft.creditReason.trim() === ''
  // A ref, so that settle reads the latest callback at the moment of the press. It is null when
  // there are no details to ask about.
  const unsavedGuest = useRef<UnsavedDetails>(null)
  const settle = async () => {
    // Has to come before any billing: when the details typed for the guest are not accepted, the
    // press ends here and the order stays open.
    if (unsavedGuest.current && !(await unsavedGuest.current())) return
    const { creditReason } = draft
    // A function and not a ready value, because billPlan and cashHanded throw a sentence on input
    // they cannot use. Called by useSettle, they throw inside its step, where the failure is
    // handled along with the others.
    const here = () => ({
      plan: billPlan(draft, dishes),
      money: { modes: paid, cashPaise: cashHanded(draft), creditReason: creditReason.trim() },
    })
    // The reason is blanked before asking needsServer again, so a reason alone still lets the
    // phone bill when the server stays silent. With a tip of 50 the fallback is null instead, and
    // the cashier is told to leave such extras out.
    await (isServers
      ? onServer(() => settleBody(draft, dishes), {
          customer,
          // The reason goes with the phone's own bill as well.
          here: needsServer({ ...draft, creditReason: '' }) ? null : here,
        })
      : onPhone(here, customer))
  }
  return (
    <>
      {totalPaise !== undefined && (
        <View style={{ marginBottom: 12 }}>
          <KV strong label={tr('Total so far')} value={formatPaise(totalPaise)} />
        </View>
      )}
      <SettleForm
        order={order}
        dishes={dishes}
        draft={draft}
        set={set}
        customer={customer}
        onCustomer={setCustomer}
      />
      {draft.split === 'NONE' && !broughtTo(order) && (
        <GuestAddress
          taxablePaise={priced ? taxableTotal(totalPaise ?? 0, ratedLines(priced.priced)) : 0}
          guest={buyer}
          unsavedRef={unsavedGuest}
        />
      )}
      {stop && <Note tone="warning">{stop.words}</Note>}
      {stop?.mayGoOn && (
        <Field
          label={tr('Why? (kept on the bill)')}
          maxLength={240}
          value={draft.creditReason}
          onChangeText={(creditReason) => set({ creditReason })}
        />
      )}
      {isServers && !online && (
        <Note tone="warning">
          {isAsked
            ? tr('The server may have billed this table already. Connect, and press again.')
            : tr('You are offline. A tip, a charge, a coupon and points need the internet.')}
        </Note>
      )}
      {lacksFssai && <FssaiFirst />}
      {isPaidTooSoon && (
        <Note tone="warning">
          {tr(
            'The coupon and points are not taken off the total above yet. Take the payment later, on the bill.',
          )}
        </Note>
      )}
      {!isChosen && <Note>{tr('Choose how it is paid.')}</Note>}
      <Btn
        label={tr('Make the bill and free the table')}
        busy={busy}
        disabled={(isServers && !online) || lacksFssai || isStopped || !isChosen}
        onPress={() => void settle()}
      />
    </>
  )
}
