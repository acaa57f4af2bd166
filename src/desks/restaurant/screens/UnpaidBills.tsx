import { useMemo } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { decodeOptions } from '#/billing/billOptions'
import { notPaidNow } from '#/billing/localCredit'
import { outstandingPaise } from '#/billing/paymentState'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { isRecord } from '#/net/isRecord'
import { useCustomerMap } from '#/sell/issued/list/useCustomerMap'
import { usePaidByInvoice } from '#/sell/issued/list/usePaidByInvoice'
import { usePaidOnAccount } from '#/sell/issued/usePaidOnAccount'
import { canDo } from '#/settings/team/rules/canDo'
import { atLeast, oneOf, sortBy } from '#/store/clauses'
import { invoices, restOrders } from '#/store/database'
import type { Invoice } from '#/store/records/Invoice'
import { useQuery } from '#/store/useQuery'
import { notDeleted } from '#/store/writes/bills'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { timeText } from '#/ui/dates'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Section } from '#/ui/page/Section'
import { useTableNames } from '../orders/useTableNames'
import { placeOf } from '../rules/placeOf'

const DAY_MS = 86_400_000

/** The order that the bill was made from; null for other bills, and for an app's, which pays with its next payout. */
function orderIdOf({ billOptions }: Invoice): string | null {
  // Most bills of a café are the cart's own.
  if (!billOptions?.includes('tableOrderId')) return null
  const { tradeFields, ecoGstin } = decodeOptions(billOptions)
  const id = isRecord(tradeFields) && tradeFields['tableOrderId']
  return typeof id === 'string' && !ecoGstin ? id : null
}

interface UnpaidBillsProps {
  /** By the minute at most: the bills are looked for again with it. */
  now: number
  onOpen: (billId: string) => void
}

/** Who has left a table, or taken a parcel, without paying: nobody else at the till would find the bill. */
export function UnpaidBills({ now, onOpen }: UnpaidBillsProps) {
  const tableName = useTableNames()
  const mayTake = canDo(useMyBoxes(), 'payments.write')
  const since = Math.floor((now - DAY_MS) / 60_000) * 60_000
  const recent = useQuery(
    () => invoices.query(atLeast('invoice_date', since), notDeleted, sortBy('invoice_date')),
    [since],
    ['updated_at'],
  )
  const paid = usePaidByInvoice()
  const open = useMemo(
    () =>
      (recent ?? []).flatMap((bill) => {
        const orderId = orderIdOf(bill)
        const owedPaise = orderId === null ? 0 : (outstandingPaise(bill, paid) ?? 0)
        const paise = owedPaise > 0 ? owedPaise - notPaidNow(bill, owedPaise) : 0
        return orderId !== null && paise > 0 ? { bill, orderId, paise } : []
      }),
    [recent, paid],
  )
  const bills = useMemo(() => open.map(({ bill }) => bill), [open])
  const onAccount = usePaidOnAccount(useCustomerMap(bills))
  const unpaid = open.flatMap((one) => {
    // Nobody is asked for what they have paid ahead: until it is known, for nothing.
    const paise = onAccount ? one.paise - (onAccount.get(one.bill.id) ?? 0) : 0
    return paise > 0 ? { ...one, paise } : []
  })
  const ids = unpaid.map(({ orderId }) => orderId)
  const orders = useQuery(() => restOrders.query(oneOf('id', ids)), [ids.join()])
  if (!mayTake || unpaid.length === 0) return null
  const placeAt = (orderId: string): string | undefined => {
    if (!orders) return '…'
    const order = orders.find(({ id }) => id === orderId)
    return order && placeOf(order, tableName)
  }
  return (
    <>
      <Section>{tr('Still to be paid')}</Section>
      {unpaid.map(({ bill, orderId, paise }) => (
        <Pressable key={bill.id} role="button" onPress={() => onOpen(bill.id)}>
          <Card style={styles.card}>
            <View style={styles.words}>
              <Body strong>{placeAt(orderId) ?? bill.displayNumber}</Body>
              <Body dim>{timeText(bill.invoiceDate)}</Body>
            </View>
            <Body strong>{formatPaise(paise)}</Body>
          </Card>
        </Pressable>
      ))}
    </>
  )
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 10, marginBottom: 8 },
  words: { flex: 1, gap: 2 },
})
