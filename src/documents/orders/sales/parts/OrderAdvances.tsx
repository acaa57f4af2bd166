import { Fragment } from 'react'
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import type { SalesOrder } from '#/documents/orders/client'
import { AdvanceVoucherRows } from '#/documents/orders/parts/AdvanceVoucherRows'
import { ADVANCE_SOURCES } from './TakeAdvance'

interface OrderAdvancesProps {
  order: SalesOrder
  isBusy: boolean
  onTake: () => void
  onApply: () => void
}

const sourceText = (source: string): string => {
  const known = ADVANCE_SOURCES.find(([code]) => code === source)
  return known ? tr(known[1]) : source
}

/** What the customer has paid on an order before its bill. */
export function OrderAdvances({ order, isBusy, onTake, onApply }: OrderAdvancesProps) {
  const { advances, contactId, status, invoiceId } = order
  if (!advances || !contactId || status === 'cancelled') return null
  const isLeft = advances.some(({ unappliedAmountPaise }) => unappliedAmountPaise > 0)
  return (
    <>
      <Section>{tr('ADVANCE')}</Section>
      <Card gap={8}>
        {advances.length === 0 && <Words>{tr('No advance taken.')}</Words>}
        {advances.map((advance) => (
          <Fragment key={advance.id}>
            <KV
              label={dotted([fmtDay(advance.receivedAt), sourceText(advance.source)])}
              value={formatPaise(advance.amountPaise)}
            />
            <AdvanceVoucherRows
              voucher={advance.voucher}
              refundVouchers={advance.refundVouchers ?? []}
            />
            {invoiceId && advance.unappliedAmountPaise > 0 && (
              <Words tone="warning">
                {trf('{0} not yet set against a bill', formatPaise(advance.unappliedAmountPaise))}
              </Words>
            )}
          </Fragment>
        ))}
      </Card>
      <View style={styles.buttons}>
        {invoiceId && isLeft && (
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
