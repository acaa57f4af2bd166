/*
 * Draws the form in which an order is settled. The answers are not kept here: fields show values
 * of `draft`, a change goes out through `set` as the few fields that differ, and a picked customer
 * goes out through `onCustomer`. The chosen split decides which parts appear, from a single bill
 * with charges, coupon and points to several bills by dishes or by amounts. For several bills the
 * draft is also priced in an effect, so that each guest's share stands beside his way of paying.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { partyName } from '#/masters/parties/rules/partyName'
import { CustomerPicker } from '#/sell/bill/parts/CustomerPicker'
import type { Customer } from '#/store/records/Customer'
import type { RestItem, RestOrder } from '#/store/records/restaurant'
import { isModeTaken } from '#/trade/rules/isModeTaken'
import { useTradeView } from '#/trade/useTradeView'
import { KV } from '#/ui/doc/KV'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Field } from '#/ui/page/Field'
import { Row } from '#/ui/page/Row'
import { Section } from '#/ui/page/Section'
import { Segment } from '#/ui/page/Segment'
import { billedName } from '../bills/customerFor'
import { billTotals } from '../bills/priceOrder'
import {
  billPlan,
  FEWEST_BILLS,
  MOST_BILLS,
  payModeOn,
  quantityOn,
  type PayChoice,
  type SettleDraft,
  withPayMode,
  withQuantity,
} from './billPlan'

interface PartProps {
  draft: SettleDraft
  /**
   * Takes only the fields that change. The caller has to merge them into the draft, or the other
   * answers are lost.
   */
  set: (changes: Partial<SettleDraft>) => void
}

interface SettleFormProps extends PartProps {
  order: RestOrder
  dishes: readonly RestItem[]
  /**
   * When null, `BilledTo` shows the name that `billedName` finds for the order.
   */
  customer: Customer | null
  onCustomer: (customer: Customer) => void
}

/** How an order is billed: to whom, on how many bills, and what comes on top. */
export function SettleForm({ order, dishes, customer, onCustomer, draft, set }: SettleFormProps) {
  return (
    <>
      <Segment
        items={[
          ['NONE', tr('One bill')],
          ['EQUAL', tr('Split equally')],
          ['ITEMS', tr('By dishes')],
          ['AMOUNT', tr('By amount')],
        ]}
        value={draft.split}
        onChange={(split) => set({ split })}
      />
      {draft.split !== 'NONE' && <HowMany draft={draft} set={set} />}
      {draft.split === 'ITEMS' && <ByDishes dishes={dishes} draft={draft} set={set} />}
      {draft.split === 'AMOUNT' && <ByAmount draft={draft} set={set} />}
      <BilledTo order={order} customer={customer} onCustomer={onCustomer} />
      {draft.split === 'NONE' && <OnTop order={order} draft={draft} set={set} />}
      <Money
        label={tr('Tip in rupees (kept for the staff, not billed)')}
        value={draft.tip}
        onChange={(tip) => set({ tip })}
      />
      <Payment order={order} dishes={dishes} draft={draft} set={set} />
    </>
  )
}

interface MoneyProps {
  label: string
  value: string
  onChange: (text: string) => void
}

/**
 * Passes the text on untouched, so a half-typed amount such as "12." stays in the field as it was
 * typed.
 */
const Money = ({ label, value, onChange }: MoneyProps) => (
  <Field label={label} keyboardType="decimal-pad" value={value} onChangeText={onChange} />
)

/**
 * The count moves by one and stays between `FEWEST_BILLS` and `MOST_BILLS`, because the button
 * that would pass a limit is disabled.
 */
function HowMany({ draft: { count }, set }: PartProps) {
  return (
    <View style={styles.count}>
      <Body strong style={styles.grows}>
        {tr('How many bills')}
      </Body>
      <Btn
        small
        ghost
        label="−"
        disabled={count <= FEWEST_BILLS}
        onPress={() => set({ count: count - 1 })}
      />
      <Body strong>{count}</Body>
      <Btn
        small
        ghost
        label="+"
        disabled={count >= MOST_BILLS}
        onPress={() => set({ count: count + 1 })}
      />
    </View>
  )
}

/**
 * Bills are counted from 0 in the draft and from 1 on the screen: a count of 3 gives [0, 1, 2],
 * shown as Bill 1 to Bill 3.
 */
const billNumbers = ({ count }: SettleDraft): number[] =>
  Array.from({ length: count }, (_, at) => at)

/**
 * Draws one field for each dish on each bill, so 4 dishes on 3 bills make 12 fields. What a field
 * shows comes from `quantityOn` and what is typed goes back through `withQuantity`, so the two
 * must agree on how the draft keeps quantities.
 */
function ByDishes({ dishes, draft, set }: PartProps & Pick<SettleFormProps, 'dishes'>) {
  return (
    <>
      <Body dim>
        {tr('Type how much of each dish goes on each bill. A line can be cut: 6 thalis as 3 + 3.')}
      </Body>
      {dishes.map((dish) => (
        <View key={dish.id} style={styles.dish}>
          <Body strong>{`${dish.qty} × ${dish.name}`}</Body>
          <View style={styles.bills}>
            {billNumbers(draft).map((bill) => (
              <View key={bill} style={styles.share}>
                <Field
                  label={trf('Bill {0}', bill + 1)}
                  aria-label={trf('{0} on bill {1}', dish.name, bill + 1)}
                  keyboardType="decimal-pad"
                  selectTextOnFocus
                  value={quantityOn(draft, dish, bill)}
                  onChangeText={(text) =>
                    set({ quantities: withQuantity(draft, dish, bill, text) })
                  }
                />
              </View>
            ))}
          </View>
        </View>
      ))}
    </>
  )
}

function ByAmount({ draft, set }: PartProps) {
  // Builds the list anew at the length of the present count, with empty text for gaps. With 3
  // bills and amounts of ['500'], typing 200 for the last gives ['500', '', '200']. Amounts beyond
  // the count are dropped, so after going from 3 bills to 2 the third amount is lost at the next
  // edit.
  const change = (bill: number, text: string) =>
    set({
      amounts: billNumbers(draft).map((at) => (at === bill ? text : (draft.amounts[at] ?? ''))),
    })
  return (
    <>
      <Body dim>
        {tr(
          'Type what each guest will pay. Every dish is shared in that ratio; GST and round-off are worked on each bill, so a bill lands near its amount.',
        )}
      </Body>
      {billNumbers(draft).map((bill) => (
        <Money
          key={bill}
          label={trf('Bill {0} amount in rupees', bill + 1)}
          value={draft.amounts[bill] ?? ''}
          onChange={(text) => change(bill, text)}
        />
      ))}
    </>
  )
}

function BilledTo({
  order,
  customer,
  onCustomer,
}: Pick<SettleFormProps, 'order' | 'customer' | 'onCustomer'>) {
  const [isPicking, setPicking] = useState(false)
  const [guest, setGuest] = useState<string | null>(null)
  useEffect(() => {
    // A name alone makes no customer: the bill says "Walk-in customer", and so does this.
    void billedName(order).then(setGuest, () => undefined)
  }, [order])
  // A picked customer goes before the name found for the order. While that name is still looked
  // up, or when there is none, the row falls back to the walk-in wording.
  const name = customer ? partyName(customer) : guest
  return (
    <>
      <Row first onPress={() => setPicking(true)}>
        <Body style={styles.grows}>{tr('Customer')}</Body>
        <Body strong>{name || tr('Walk-in customer')}</Body>
      </Row>
      <CustomerPicker
        visible={isPicking}
        onClose={() => setPicking(false)}
        onPick={(picked) => {
          setPicking(false)
          onCustomer(picked)
        }}
      />
    </>
  )
}

/**
 * What can be added depends on the order type: a delivery has both charges, a takeaway only
 * packing, a table neither. Coupon and points are offered for all of them. `SettleForm` shows this
 * part for a single bill only.
 */
function OnTop({ order, draft, set }: PartProps & Pick<SettleFormProps, 'order'>) {
  const { orderType } = order
  return (
    <>
      {orderType === 'DELIVERY' && (
        <Money
          label={tr('Delivery charge in rupees (before GST)')}
          value={draft.delivery}
          onChange={(delivery) => set({ delivery })}
        />
      )}
      {orderType !== 'DINE_IN' && (
        <Money
          label={tr('Packing charge in rupees (before GST)')}
          value={draft.packing}
          onChange={(packing) => set({ packing })}
        />
      )}
      <Field
        label={tr('Coupon code')}
        autoCapitalize="characters"
        value={draft.coupon}
        onChangeText={(coupon) => set({ coupon })}
      />
      <Field
        label={tr('Loyalty points to use')}
        keyboardType="number-pad"
        value={draft.points}
        onChangeText={(points) => set({ points })}
      />
    </>
  )
}

interface PayModesProps {
  /**
   * Null while nothing is chosen, and then no chip is active.
   */
  value: PayChoice | null
  onChange: (mode: PayChoice) => void
}

function PayModes({ value, onChange }: PayModesProps) {
  const { prefOn } = useTradeView()
  const modes: readonly (readonly [PayChoice, string])[] = [
    ['CASH', tr('Paid in cash')],
    ['UPI', tr('Paid by UPI')],
    ['CARD', tr('Paid by card')],
    ['OTHER', tr('Paid another way')],
    ['LATER', tr('Take the payment later, on the bill')],
  ]
  // A mode that is already chosen stays on show even if the preferences do not take it; otherwise
  // the choice would hold with no chip to show it.
  const taken = modes.filter(([mode]) => mode === value || isModeTaken(mode, prefOn))
  return (
    <Chips>
      {taken.map(([mode, label]) => (
        <Chip
          key={mode}
          role="radio"
          label={label}
          active={value === mode}
          onPress={() => onChange(mode)}
        />
      ))}
    </Chips>
  )
}

/** What each guest pays; nothing while the bills cannot be made as they are typed. */
function useShares({ order, dishes, draft }: Omit<SharesProps, 'set'>): readonly number[] {
  // Keeps the last totals until the next ones are worked out. After a change from 2 bills to 3,
  // the third share is undefined for that time and shows as a dash.
  const [shares, setShares] = useState<readonly number[]>([])
  useEffect(() => {
    let gone = false
    const take = (totals: readonly number[]) => {
      // Each change of the draft starts a new run, and an older one may finish last; its totals
      // must not replace the newer ones.
      if (!gone) setShares(totals)
    }
    // The async wrapper matters: if `billPlan` throws on a draft that is not complete, the throw
    // becomes a rejection and ends in the handler below, not in the effect, where it would break
    // the screen.
    const work = async () => billTotals(order, dishes, billPlan(draft, dishes))
    // An empty list leaves every share undefined, so all bills show a dash instead of sums that no
    // longer fit the draft.
    work().then(take, () => take([]))
    return () => {
      gone = true
    }
  }, [order, dishes, draft])
  return shares
}

type SharesProps = PartProps & Pick<SettleFormProps, 'order' | 'dishes'>

/** Each guest hears what he has to pay before there is a bill, and pays in his own way. */
function Shares(props: SharesProps) {
  const { draft, set } = props
  const shares = useShares(props)
  return billNumbers(draft).map((bill) => {
    // Undefined means not known. A share of 0 paise is a real amount and is shown as one, so a
    // plain truth test would not do below.
    const share = shares[bill]
    return (
      <View key={bill} role="group" aria-label={trf('Bill {0}', bill + 1)} style={styles.guest}>
        <KV
          strong
          label={trf('Bill {0}', bill + 1)}
          value={share === undefined ? '—' : formatPaise(share)}
        />
        <PayModes
          value={payModeOn(draft, bill)}
          onChange={(mode) => set(withPayMode(draft, bill, mode))}
        />
      </View>
    )
  })
}

/**
 * With one bill the mode is kept in `draft.payMode`; with several, `payModeOn` and `withPayMode`
 * read and set it for each bill. Cash handed over is asked for only when a single bill is paid in
 * cash.
 */
function Payment(props: SharesProps) {
  const { draft, set } = props
  return (
    <View style={styles.payment}>
      <Section>{tr('Payment')}</Section>
      {draft.split === 'NONE' ? (
        <PayModes value={draft.payMode} onChange={(payMode) => set({ payMode })} />
      ) : (
        <Shares {...props} />
      )}
      {draft.split === 'NONE' && draft.payMode === 'CASH' && (
        <Money
          label={tr('Cash handed over in rupees')}
          value={draft.cash}
          onChange={(cash) => set({ cash })}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  count: { flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 10 },
  grows: { flex: 1 },
  dish: { marginTop: 14 },
  bills: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  share: { width: 84 },
  guest: { gap: 6, marginBottom: 12 },
  payment: { marginTop: 18, marginBottom: 14 },
})
