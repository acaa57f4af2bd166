/*
 * Shows what stood between shop and supplier from before as one row, either an advance or an
 * opening balance, with its payments beneath and a form to pay the rest. The button that opens the
 * form is there only while something is open, the phone is online and the form is not up already.
 * The form records through payOldBalance. All figures come in through `owed` and none is kept
 * here, so after a payment they change only when the caller passes a new one.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { Payment } from '#/documents/purchases/bills/parts/Payments'
import { PayForm } from '#/documents/purchases/parts/PayForm'
import { type OldBalance as Owed, payOldBalance } from '#/documents/purchases/suppliers/client'
import { tr, trf } from '#/i18n/tr'
import { FactRow } from '#/masters/parties/parts/FactRow'
import { Btn } from '#/ui/compact/Btn'
import { shortDate } from '../statementText'

/**
 * OpenBills takes these props too, without `owed`, and hands them to each way of paying, so a
 * field added here is asked of its callers as well.
 */
export interface OldBalanceProps {
  supplierId: string
  owed: Owed
  online: boolean
  /**
   * Called once the form has recorded a payment, and also handed to each Payment row.
   */
  onChanged: () => void
}

/** What was owed before the shop kept its books here. It has no bill from which it could be paid. */
export function OldBalance({ supplierId, owed, online, onChanged }: OldBalanceProps) {
  // payablePaise and openPaise can differ. The row shows the first, and the form starts with it
  // unless it is 0; the second decides whether there is a button. With payablePaise 0 and
  // openPaise 40000 an opening balance has no danger tone, yet it can be paid and the form starts
  // at 40000.
  const { day, isAdvance, payablePaise, openPaise, paidPaise, payments } = owed
  // Only the button asks for a connection, so a form that is already open stays when the
  // connection drops.
  const [isPaying, setPaying] = useState(false)
  return (
    <View>
      {isAdvance ? (
        <FactRow label={tr('Advance')} figure={formatPaise(paidPaise)} isFirst />
      ) : (
        <FactRow
          label={tr('Opening balance')}
          about={
            paidPaise > 0
              ? trf('Owed before {0} · {1} paid', shortDate(day), formatPaise(paidPaise))
              : trf('Owed before {0}', shortDate(day))
          }
          figure={formatPaise(payablePaise)}
          tone={payablePaise > 0 ? 'danger' : undefined}
          isFirst
        />
      )}
      <View style={styles.below}>
        {payments.map((payment) => (
          <Payment key={payment.id} payment={payment} online={online} onChanged={onChanged} />
        ))}
        {openPaise > 0 && online && !isPaying && (
          <Btn label={tr('Pay supplier')} onPress={() => setPaying(true)} />
        )}
        {isPaying && (
          <PayForm
            form={`pay old balance ${supplierId}`}
            owedPaise={payablePaise}
            openPaise={openPaise}
            tooMuch={(left) => trf('Only {0} is still owed from before.', left)}
            bills={[]}
            online={online}
            startPaise={payablePaise || openPaise}
            record={(payment, keyed) => payOldBalance(supplierId, payment, keyed)}
            paidPaise={({ payment }) => payment.amountPaise}
            onCancel={() => setPaying(false)}
            onPaid={() => {
              setPaying(false)
              onChanged()
            }}
          />
        )}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({ below: { paddingHorizontal: 14, paddingBottom: 12, gap: 10 } })
