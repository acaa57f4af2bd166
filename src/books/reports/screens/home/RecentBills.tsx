import { Pressable, StyleSheet, Text, View } from 'react-native'
import { paidByInvoice } from '../../../../billing/paymentState'
import { tr } from '../../../../i18n/tr'
import { InvoiceCard } from '../../../../sell/issued/list/InvoiceCard'
import { useCustomerMap } from '../../../../sell/issued/list/useCustomerMap'
import { invoices, payments } from '../../../../store/database'
import type { Invoice } from '../../../../store/records/Invoice'
import { useQuery } from '../../../../store/useQuery'
import { LoadingRows } from '../../../../ui/compact/LoadingRows'
import { Card } from '../../../../ui/page/Card'
import { fonts, useTheme } from '../../../../ui/theme/theme'
import { CardHead } from './CardHead'
import { moneyFor, newestBills } from './homeQueries'
import { ViewAll } from './ViewAll'

/** Asks for the money of these bills alone: a shop has as many payments as bills. */
function usePaidOf(bills: readonly Invoice[] | undefined) {
  const ids = (bills ?? []).flatMap(({ id, serverId }) => (serverId ? [id, serverId] : [id]))
  const found = useQuery(
    () => moneyFor(payments, ids),
    [ids.join(',')],
    ['allocations', 'status', 'sync_status', 'amount_paise'],
  )
  return found && paidByInvoice(found)
}

interface RecentBillsProps {
  /** This member sees only what is their own. */
  own: boolean
  /** The phone is still reading the shop. */
  isArriving: boolean
  onNew: () => void
  onOpen: (billId: string) => void
  onAll: () => void
}

/** The five newest bills. */
export function RecentBills({ own, isArriving, onNew, onOpen, onAll }: RecentBillsProps) {
  const t = useTheme()
  const bills = useQuery(() => newestBills(invoices), [], ['sync_status', 'updated_at'])
  const customers = useCustomerMap(bills)
  const paid = usePaidOf(bills)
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
        bills.map((bill, index) => (
          <InvoiceCard
            key={bill.id}
            t={t}
            inv={bill}
            customer={customers.get(bill.customerId)}
            index={index}
            paid={paid}
            onPress={() => onOpen(bill.id)}
          />
        ))
      )}
      {isEmpty && !isArriving && (
        <Pressable role="button" onPress={onNew}>
          <Card>
            <Text style={[styles.none, { color: t.textSecondary }]}>
              {tr('No invoices yet — tap to create your first bill. Works offline.')}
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
