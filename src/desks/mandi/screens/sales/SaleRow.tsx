/*
 * Draws one sale as a document row and holds the two things that can be opened from it: a sheet to
 * change the rate and a form to cancel with a reason. The sale itself says what is allowed,
 * through `canEditRate` and `canCancel`, and its invoice decides both the tag and whether a press
 * opens a bill. The open or closed state of both lives here, while the saving is left to
 * `RateForm` and `cancelMandiSale`.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { FormSheet } from '#/desks/kit/FormSheet'
import { useOpenBill } from '#/desks/kit/useOpenBill'
import { cancelMandiSale } from '#/desks/mandi/client'
import { lotWord } from '#/desks/mandi/rules/lotWord'
import { qtyShown } from '#/desks/mandi/rules/quantities'
import { rateLine } from '#/desks/mandi/rules/rateUnits'
import type { MandiSale } from '#/desks/mandi/types/sales'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import type { DocTag } from '#/ui/doc/Tag'
import { dotted } from '#/ui/dotted'
import { RateForm } from './RateForm'

interface SaleRowProps {
  sale: MandiSale
  /** Opens the lot, where the row does not stand on its page. */
  onLot?: () => void
}

/**
 * The order matters: a cancelled sale reads "Cancelled" even if it still carries an invoice. An
 * invoice whose number is null shows as "Draft bill", yet in the same `done` tone as a numbered
 * one; without an invoice the sale waits.
 */
function tagOf({ status, invoice }: MandiSale): DocTag {
  if (status === 'CANCELLED') return { label: tr('Cancelled'), tone: 'off' }
  return invoice
    ? { label: invoice.invoiceNumber ?? tr('Draft bill'), tone: 'done' }
    : { label: tr('Not billed'), tone: 'wait' }
}

export function SaleRow({ sale, onLot }: SaleRowProps) {
  const { id, invoice, canEditRate, canCancel } = sale
  const openBill = useOpenBill()
  const [isRating, setRating] = useState(false)
  // Kept as a whole pair because `CancelWithReason` takes both the value and its setter as
  // `opened`, so the row's button and that form move the same state.
  const cancelling = useState(false)
  const [isCancelling, setCancelling] = cancelling
  const rate = rateLine(sale, formatPaise, tr)
  // The buttons give way while the cancel form is open. If `onLot` is absent and neither right is
  // given, no empty button row is drawn.
  const hasButtons = !isCancelling && (onLot || canEditRate || canCancel)
  return (
    <>
      <DocRow
        // A long name would hide how much it was.
        title={dotted([`${qtyShown(sale.quantity)} ${sale.unit}`, sale.buyerName ?? '—'])}
        amount={formatPaise(sale.amountPaise)}
        sub={dotted([
          fmtDay(sale.saleDate),
          lotWord(sale.lotNo),
          sale.produce,
          sale.farmerName,
          rate.main,
          rate.sub,
        ])}
        subLines={3}
        tag={tagOf(sale)}
        onPress={invoice ? () => openBill(invoice.id) : undefined}
        buttons={
          hasButtons && (
            <BtnRow>
              {onLot && <Btn flex={1} kind="ghost" label={lotWord(sale.lotNo)} onPress={onLot} />}
              {canEditRate && (
                <Btn
                  flex={1}
                  kind="ghost"
                  label={tr('Change rate')}
                  onPress={() => setRating(true)}
                />
              )}
              {canCancel && (
                <Btn
                  flex={1}
                  kind="danger"
                  label={tr('Cancel sale')}
                  onPress={() => setCancelling(true)}
                />
              )}
            </BtnRow>
          )
        }
      />
      {isRating && (
        <FormSheet title={tr('Change rate')} onClose={() => setRating(false)}>
          <RateForm sale={sale} />
        </FormSheet>
      )}
      {canCancel && (
        <CancelWithReason
          label={tr('Cancel sale')}
          opened={cancelling}
          sends={`POST /mandi/sales/${id}/cancel`}
          doing={tr('cancel this sale')}
          send={(reason, keyed) => cancelMandiSale(id, reason, keyed)}
        />
      )}
    </>
  )
}
