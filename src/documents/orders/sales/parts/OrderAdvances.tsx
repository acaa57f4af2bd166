/*
 * Draws the advance section of an order: the advances taken, the part for money going back, and
 * the buttons to take or apply one. It keeps no state, and both buttons only call back to the
 * parent, which does the booking.
 */
import { StyleSheet, View } from 'react-native'
import { AdvanceBack, isPaid } from '#/desks/kit/AdvanceBack'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import type { SalesOrder } from '#/documents/orders/client'
import { AdvanceRows } from '#/documents/orders/parts/AdvanceRows'

interface OrderAdvancesProps {
  order: SalesOrder
  isBusy: boolean
  onTake: () => void
  onApply: () => void
}

/** What the customer has paid on an order before its bill. */
export function OrderAdvances({ order, isBusy, onTake, onApply }: OrderAdvancesProps) {
  const { advances, contactId, status, invoiceId, invoice } = order
  // An empty list is not a missing one: a draft order with no advances yet still gets its Take
  // advance button.
  if (!advances || !contactId) return null
  // One advance with something unapplied is enough to offer applying it to an issued, unpaid bill.
  const isLeft = advances.some(({ unappliedAmountPaise }) => unappliedAmountPaise > 0)
  const isOff = status === 'cancelled'
  if (isOff && advances.length === 0) return null
  return (
    <>
      <Section>{tr('ADVANCE')}</Section>
      <Card gap={8}>
        <AdvanceRows advances={advances} hasBill={Boolean(invoiceId)} />
        {(isOff || isPaid(invoice)) && (
          <AdvanceBack sourceId={order.id} advances={advances} isOff={isOff} />
        )}
      </Card>
      <View style={styles.buttons}>
        {invoice?.status === 'ISSUED' && isLeft && !isPaid(invoice) && (
          <Btn label={tr('Apply advance to the bill')} disabled={isBusy} onPress={onApply} />
        )}
        {status === 'draft' && (
          <Btn kind="ghost" label={tr('Take advance')} disabled={isBusy} onPress={onTake} />
        )}
      </View>
    </>
  )
}

const styles = StyleSheet.create({ buttons: { gap: 8 } })
