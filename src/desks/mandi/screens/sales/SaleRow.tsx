import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { fmtDay } from '#/ui/doc/fmtDay'
import type { DocTag } from '#/ui/doc/Tag'
import { dotted } from '#/ui/dotted'
import { cancelMandiSale } from '#/desks/mandi/client'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { CloseForm } from '#/desks/kit/useDeed'
import { Line } from '#/desks/mandi/parts/Line'
import { qtyShown } from '#/desks/mandi/rules/quantities'
import { rateLine } from '#/desks/mandi/rules/rateUnits'
import type { MandiSale } from '#/desks/mandi/types/sales'
import { RateEditor } from './RateEditor'
import { lotWord } from '#/desks/mandi/rules/lotWord'

interface SaleRowProps {
  s: MandiSale
  /** Given the server's id of the bill that the sale is on. */
  onBill: (invoiceId: string) => void
  onChanged: () => void
  /** Opens the lot, where the row does not stand on its page. */
  onLot?: (() => void) | undefined
}

function tagOf({ status, invoice }: MandiSale): DocTag {
  if (status === 'CANCELLED') return { label: tr('Cancelled'), tone: 'off' }
  return invoice
    ? { label: invoice.invoiceNumber ?? tr('Draft bill'), tone: 'done' }
    : { label: tr('Not billed'), tone: 'wait' }
}

export function SaleRow({ s, onBill, onChanged, onLot }: SaleRowProps) {
  const [isChanging, setChanging] = useState(false)
  const cancelling = useState(false)
  const [isCancelling, setCancelling] = cancelling
  const rate = rateLine(s, formatPaise, tr)
  const { invoice } = s

  return (
    <>
      <Line
        // A long name would hide how much it was.
        title={dotted([`${qtyShown(s.quantity)} ${s.unit}`, s.buyerName ?? '—'])}
        right={formatPaise(s.amountPaise)}
        sub={dotted([
          fmtDay(s.saleDate),
          lotWord(s.lotNo),
          s.produce,
          s.farmerName,
          rate.main,
          rate.sub,
        ])}
        tag={tagOf(s)}
        {...(invoice && { onPress: () => onBill(invoice.id) })}
      />
      {!isChanging && !isCancelling && (
        <View style={styles.actions}>
          {onLot && <Btn flex={1} kind="ghost" label={lotWord(s.lotNo)} onPress={onLot} />}
          {s.canEditRate && (
            <Btn
              flex={1}
              kind="ghost"
              label={tr('Change rate')}
              onPress={() => setChanging(true)}
            />
          )}
          {s.canCancel && (
            <Btn
              flex={1}
              kind="danger"
              label={tr('Cancel sale')}
              onPress={() => setCancelling(true)}
            />
          )}
        </View>
      )}
      {s.canEditRate && isChanging && (
        <CloseForm value={() => setChanging(false)}>
          <RateEditor sale={s} onChanged={onChanged} />
        </CloseForm>
      )}
      {s.canCancel && (
        <CancelWithReason
          label={tr('Cancel sale')}
          opened={cancelling}
          sends={`POST /mandi/sales/${s.id}/cancel`}
          doing={tr('cancel this sale')}
          send={(reason, keyed) => cancelMandiSale(s.id, reason, keyed)}
          onSaved={onChanged}
        />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  // They belong to the card above them.
  actions: { flexDirection: 'row', gap: 8, marginTop: -2, marginBottom: 16 },
})
