/*
 * Lists the newest bills on the home screen, each with what has been paid for it. The bills come
 * first; their customers are looked up from them, and the payments from both, so each step waits
 * on the one before. `usePaidOf` joins two narrow payment queries into one map by bill. Until
 * bills and customers are there, loading rows stand in; an empty shop gets a card that can start
 * the first bill.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { type PaidMap, paidByInvoice } from '#/billing/paymentState'
import { tr } from '#/i18n/tr'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { InvoiceCard } from '#/sell/issued/list/InvoiceCard'
import { useCustomerMap } from '#/sell/issued/list/useCustomerMap'
import { usePaidOnAccount } from '#/sell/issued/usePaidOnAccount'
import { invoices, payments } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import type { Invoice } from '#/store/records/Invoice'
import { useQuery } from '#/store/useQuery'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Card } from '#/ui/page/Card'
import { fonts, useTheme } from '#/ui/theme/theme'
import { CardHead } from './CardHead'
import { moneyOfNamed, moneySince, newestBills } from './homeQueries'
import { ViewAll } from './ViewAll'

/**
 * Both payment queries pass the same columns, as their results are merged into one map.
 */
const OF_PAYMENT = ['allocations', 'status', 'sync_status', 'amount_paise'] as const

/** Asks for the money of these bills alone: a shop has as many payments as bills. */
function usePaidOf(
  bills: readonly Invoice[] = [],
  customers: ReadonlyMap<string, Customer> | undefined,
): PaidMap | undefined {
  // Reads `customers`, which is why that map is also among the inputs below.
  const isNamed = (id: string) => !isWalkInParty(customers?.get(id))
  // The bills go in as one string, so that equal lists are equal inputs even when the array is
  // new. The server's id belongs in it because payments are searched by that too: bill "a" with
  // server id "9" and bill "b" without one give "a 9,b null".
  const inputs = [bills.map(({ id, serverId }) => `${id} ${serverId}`).join(), customers]
  // Neither query is enough alone. An advance that a named customer paid a month before the oldest
  // bill shown is found only here; money from a walk-in is found only by `since`, which starts
  // seven days before that bill.
  const before = useQuery(() => moneyOfNamed(payments, bills, isNamed), inputs, OF_PAYMENT)
  const since = useQuery(() => moneySince(payments, bills), inputs, OF_PAYMENT)
  // Half the payments would make a paid bill look unpaid, so nothing is given until both are read.
  // The map by id then keeps a payment found twice from being counted twice.
  if (!before || !since) return undefined
  // Most are in both.
  return paidByInvoice([...new Map([...before, ...since].map((one) => [one.id, one])).values()])
}

interface RecentBillsProps {
  /** This member sees only what is their own. */
  own: boolean
  /** The phone is still reading the shop. */
  isArriving: boolean
  /** For whoever may make bills. */
  onNew: (() => void) | undefined
  onOpen: (billId: string) => void
  onAll: () => void
}

/** The five newest bills. */
export function RecentBills({ own, isArriving, onNew, onOpen, onAll }: RecentBillsProps) {
  const t = useTheme()
  const bills = useQuery(() => newestBills(invoices), [], ['sync_status', 'updated_at'])
  const customers = useCustomerMap(bills)
  const paid = usePaidOf(bills, customers)
  const onAccount = usePaidOnAccount(customers)
  // False while the bills are still unread, so "View all" is there during loading and goes only
  // once the list is known to be empty.
  const isEmpty = bills?.length === 0
  return (
    <View style={styles.list}>
      <CardHead
        title={own ? tr('Your recent bills') : tr('Recent Invoices')}
        right={!isEmpty && <ViewAll onPress={onAll} />}
      />
      {!bills || !customers || (isEmpty && isArriving) ? (
        <LoadingRows rows={3} />
      ) : (
        bills.map((bill) => (
          <InvoiceCard
            key={bill.id}
            t={t}
            inv={bill}
            customer={customers.get(bill.customerId)}
            paid={onAccount && paid}
            onAccountPaise={onAccount?.get(bill.id)}
            onPress={() => onOpen(bill.id)}
          />
        ))
      )}
      {isEmpty && !isArriving && (
        <Pressable role={onNew && 'button'} disabled={!onNew} onPress={onNew}>
          <Card>
            <Text style={[styles.none, { color: t.textSecondary }]}>
              {onNew
                ? tr('No invoices yet — tap to create your first bill. Works offline.')
                : tr('No invoices yet')}
            </Text>
          </Card>
        </Pressable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  list: { marginBottom: 14 },
  none: { fontFamily: fonts.medium, fontSize: 13.5, lineHeight: 20, textAlign: 'center' },
})
