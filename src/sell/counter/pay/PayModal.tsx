import { useEffect, useRef, useState } from 'react'
import {
  ScrollView,
  type ScrollViewInstance,
  StyleSheet,
  type TextInputInstance,
  View,
} from 'react-native'
import { formatPaise } from '#/billing/units'
import { useSendsTickets } from '#/desks/restaurant/orders/useSendsTickets'
import { tr, trf } from '#/i18n/tr'
import { onStrayKeys } from '#/platform/strayKeys'
import { canDo } from '#/settings/team/rules/canDo'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { Btn } from '#/ui/compact/Btn'
import { Sheet } from '#/ui/surfaces/Sheet'
import { fonts, useTheme } from '#/ui/theme/theme'
import { useKeyboardHeight } from '#/sell/till/look/useKeyboardHeight'
import { AdvanceTaken } from './AdvanceTaken'
import { BeforeSaving } from './BeforeSaving'
import { BuyerAsked } from './BuyerAsked'
import { CashPay } from './CashPay'
import { modeWord } from './modeWord'
import { OverLimit } from './OverLimit'
import { MoneyWithShop, PaidAhead } from './PaidAhead'
import { PayCustomer } from './PayCustomer'
import { Pick } from './Pick'
import { SplitPay } from './SplitPay'
import { TickRow } from './TickRow'
import { UpiPay } from './UpiPay'
import type { Payment } from './usePayment'
import { useScansMeanwhile } from './useScansMeanwhile'
import { Words } from '#/sell/till/parts/Words'
import type { CartBill, CartLine, CounterCart } from '#/sell/till/rules/cart'
import type { BillOptions } from '#/billing/billOptions'
import type { HeldPrices } from '../sale/useHeldPrices'
import type { PaidSale } from './PaidSale'
import type { PosRules } from '#/sell/till/rules/posConfig'
import type { ItemsById } from '#/sell/till/shelf/useShelf'
import { Fitted } from '#/ui/Fitted'

export interface PayModalInputs {
  /** With `cart.bill` when a bill was written for it before: paying goes on with that one. */
  cart: CounterCart
  /** The cart's, at the prices of their packs and of this customer. */
  lines?: readonly CartLine[]
  /** How many per cent off the MRP this customer has; they are in the total. */
  agreedPct?: number
  products: ItemsById
  inclusiveDefault: boolean
  totalPaise: number
  /** What of it counts where the law wants an address; all of it when left out. */
  taxablePaise?: number
  /** The income tax that this customer pays at a rate of their own; it is in the total. */
  ownTcsBps?: number | null
  /** Whether the customer's held metal rates are in the total. */
  held?: Pick<HeldPrices, 'isWaiting' | 'isUnchecked'>
  rules: PosRules
  storeId: string | null
  staffId: string | null
  sessionId: string | null
  upi: string | null
  shopName: string
  /** Batches, notes and the prescription of the cart's lines. */
  extra: BillOptions
  onCustomer: (customerId: string | null) => void
  /** A bill now stands for this cart; it is kept with the cart, so that no second one is made. */
  onBill: (bill: CartBill) => void
  onPaid: (sale: PaidSale) => void
  /** The next packet was scanned. */
  onCode: (code: string) => void
  /** Empties the cart, where that is allowed. */
  onClear: () => Promise<boolean>
  onClose: () => void
}

const toldIn = (given: PayModalInputs) => {
  const { cart, lines, products, inclusiveDefault, totalPaise, ownTcsBps, agreedPct } = given
  return {
    lines: cart.lines,
    ownTcsBps,
    agreedPct,
    prices: {
      ...(lines && { lines }),
      products: new Map(
        cart.lines.flatMap(({ productId }) => {
          const item = products.get(productId)
          return item ? [[productId, item.copy()] as const] : []
        }),
      ),
      inclusiveDefault,
      totalPaise,
    },
  }
}

/** Takes the money for a cart and writes its bill. */
export function PayModal(given: PayModalInputs) {
  const t = useTheme()
  // As the customer was told them: a new price that arrives meanwhile is for the next one.
  const [told, tell] = useState(() => toldIn(given))
  // A rate that is held for whoever is chosen here, or a tax of their own, makes another bill of it.
  const isOthers = told.ownTcsBps !== given.ownTcsBps || told.agreedPct !== given.agreedPct
  if (told.lines !== given.cart.lines || isOthers) tell(toldIn(given))
  const sendsTickets = useSendsTickets()
  const { myBoxes } = useMyBoxes()
  // The server books no money from an account that may take none: the customer would have paid, and still owe it.
  const rules: PosRules = canDo({ myBoxes }, 'payments.write')
    ? given.rules
    : { ...given.rules, payModes: ['CREDIT'] }
  const props = { ...given, ...told.prices, rules }
  const { pay, missed } = useScansMeanwhile(props)
  const scroll = useRef<ScrollViewInstance>(null)
  const cashField = useRef<TextInputInstance>(null)
  const keyboard = useKeyboardHeight()
  const cashTop = useRef(0)
  // Not to the end: on a small phone the field itself would be above what the keyboard leaves free.
  const showCash = () => scroll.current?.scrollTo({ y: cashTop.current })
  useEffect(() => {
    if (keyboard > 0 && cashField.current?.isFocused()) showCash()
  }, [keyboard])

  // Whoever has a keyboard types the notes at once.
  useEffect(() => onStrayKeys((key) => /\d/.test(key) && cashField.current?.focus(), true), [])

  const onClose = () => {
    if (!pay.saving) props.onClose()
  }
  const asksCustomer =
    rules.askCustomer !== 'never' ||
    pay.needs.address ||
    pay.needs.pan ||
    (pay.split ? pay.restOnCredit : pay.mode === 'CREDIT')
  return (
    <Sheet visible title={tr('Take payment')} onClose={onClose}>
      <ScrollView
        ref={scroll}
        style={styles.area}
        contentContainerStyle={styles.content}
        keyboardShouldPersistTaps="handled"
      >
        <Fitted style={[styles.total, { color: t.textPrimary }]} least={0.6}>
          {formatPaise(pay.duePaise)}
        </Fitted>
        {missed && (
          <Words tone="danger">
            {tr('Not added: this payment is under way. Scan the packet again for the next bill.')}
          </Words>
        )}
        <Standing pay={pay} />
        {sendsTickets && (
          <Words>
            {tr(
              'The kitchen hears nothing of this sale. “New takeaway” under Tables sends it a ticket.',
            )}
          </Words>
        )}
        {rules.practiceMode && (
          <Words>{tr('Practice mode: this sale will not be saved as a bill.')}</Words>
        )}
        {asksCustomer && (
          <PayCustomer
            customer={pay.namedCustomer ? pay.customer : null}
            fixed={pay.bill !== null || pay.saving}
            chosen={pay.customerChosen}
            onPick={(customerId) => {
              props.onCustomer(customerId)
              pay.choseCustomer()
            }}
          />
        )}
        <AdvanceTaken pay={pay} onClear={given.onClear} onClose={onClose} />
        <MoneyWithShop pay={pay} />
        <BuyerAsked pay={pay} />
        {props.held?.isWaiting && <Words>{tr('Looking for a held metal rate…')}</Words>}
        {props.held?.isUnchecked && (
          <Words tone="danger">
            {tr('A rate held for this customer cannot be checked now. The day’s rate counts.')}
          </Words>
        )}
        {pay.splitModes.length > 1 && (
          <TickRow
            label={tr('Split payment')}
            value={pay.split}
            on={tr('On')}
            off={tr('Off')}
            onChange={pay.switchSplit}
          />
        )}
        {pay.split ? (
          <SplitPay pay={pay} hasCredit={rules.payModes.includes('CREDIT')} />
        ) : (
          <>
            <View style={styles.modes} role="radiogroup">
              {rules.payModes.map((mode) => (
                <Pick
                  key={mode}
                  label={modeWord(mode)}
                  chosen={mode === pay.mode}
                  onPress={() => pay.chooseMode(mode)}
                />
              ))}
            </View>
            {pay.mode === 'CASH' && (
              <View
                onLayout={({ nativeEvent }) => {
                  cashTop.current = nativeEvent.layout.y
                }}
              >
                <CashPay
                  pay={pay}
                  quickCashPaise={rules.quickCashPaise}
                  field={cashField}
                  onFocus={() => {
                    if (keyboard > 0) showCash()
                  }}
                />
              </View>
            )}
            {pay.mode === 'UPI' && (
              <UpiPay
                pay={pay}
                upi={props.upi}
                shopName={props.shopName}
                // On a small phone half of it would be below the edge, and no customer could scan it.
                onCode={() => scroll.current?.scrollToEnd()}
              />
            )}
            {pay.mode === 'CREDIT' && <Credit pay={pay} />}
            {pay.mode !== 'CASH' && pay.mode !== 'CREDIT' && !pay.qrWay && (
              <TickRow
                label={trf('I have received {0}', formatPaise(pay.duePaise))}
                value={pay.received}
                on={tr('Received')}
                off={tr('Not yet')}
                onChange={pay.setReceived}
              />
            )}
          </>
        )}
      </ScrollView>
      <View style={styles.foot}>
        <BeforeSaving pay={pay} />
        <View style={styles.buttons}>
          <Btn
            kind="ghost"
            label={tr('Cancel')}
            onPress={onClose}
            disabled={pay.saving}
            style={styles.cancel}
          />
          <Btn
            label={mainLabel(pay)}
            onPress={pay.press}
            disabled={!pay.canPress}
            style={styles.main}
          />
        </View>
      </View>
    </Sheet>
  )
}

function mainLabel(pay: Payment): string {
  if (pay.saving) return tr('Saving…')
  if (pay.asksForQr) return tr('Show QR')
  return pay.showsQr ? tr('Received') : trf('Save sale {0}', formatPaise(pay.duePaise))
}

/** What was written for this cart before. */
function Standing({ pay: { bill, billNumber, showsQr } }: { pay: Payment }) {
  if (!bill) return null
  if (!billNumber) {
    return (
      <Words>
        {showsQr
          ? tr('The bill is saved and unpaid until you press Received.')
          : tr('The bill is saved and unpaid. This payment goes on it.')}
      </Words>
    )
  }
  return (
    <Words>
      {showsQr
        ? trf('Bill {0} is saved and unpaid until you press Received.', billNumber)
        : trf('Bill {0} is saved and unpaid. This payment goes on it.', billNumber)}
    </Words>
  )
}

function Credit({ pay }: { pay: Payment }) {
  if (pay.creditStop) return <OverLimit pay={pay} />
  if (!pay.namedCustomer) return null
  return (
    <>
      {pay.onAccountPaise < pay.duePaise && (
        <Words>{tr('This bill stays unpaid on the customer’s account.')}</Words>
      )}
      <PaidAhead pay={pay} />
    </>
  )
}

const styles = StyleSheet.create({
  // To the edges of the sheet, where shadows would be cut.
  area: { marginHorizontal: -18 },
  content: { paddingHorizontal: 18, paddingBottom: 14, gap: 12 },
  total: {
    fontFamily: fonts.heading,
    fontSize: 40,
    lineHeight: 50,
    textAlign: 'center',
    fontVariant: ['tabular-nums'],
  },
  modes: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  foot: { gap: 8, paddingTop: 10 },
  buttons: { flexDirection: 'row', gap: 10 },
  cancel: { minHeight: 56, minWidth: 96 },
  main: { flex: 1, minHeight: 56 },
})
