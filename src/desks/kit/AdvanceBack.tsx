import { useState } from 'react'
import { sumOf } from '#/billing/sumOf'
import { formatPaise } from '#/billing/units'
import { giveAdvanceBack } from '#/documents/orders/client'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { FormSheet } from './FormSheet'
import { GiveBack } from './GiveBack'
import { PaidDebts } from './PaidDebts'

interface Advance {
  source: string
  amountPaise: number
  unappliedAmountPaise: number
  refundVouchers?: readonly { amountPaise: number }[] | undefined
}

/** Some of it was never given back. */
const isWithShop = ({ amountPaise, refundVouchers = [] }: Advance): boolean =>
  sumOf(refundVouchers, (refund) => refund.amountPaise) < amountPaise

interface AdvanceBackProps {
  /** The booking, job or stay. */
  sourceId: string
  advances: readonly Advance[]
  /** It has no bill of its own, and gets none. */
  isOff: boolean
}

interface PaidBill {
  status: string
  balanceDuePaise: number
  /** What an advance that waits for it can pay, where that is not set against it by itself. */
  forAdvancePaise?: number
}

/** Nothing is left on it that an advance could pay. */
export const isPaid = (bill: PaidBill | null | undefined): boolean =>
  bill?.status === 'ISSUED' && (bill.forAdvancePaise ?? bill.balanceDuePaise) <= 0

/** An advance that no bill will use: of a booking that is off, or more than its bill came to. */
export function AdvanceBack({ sourceId, advances, isOff }: AdvanceBackProps) {
  const [isGiving, setGiving] = useState(false)
  const waiting = advances.filter(({ unappliedAmountPaise }) => unappliedAmountPaise > 0)
  const heldPaise = waiting.reduce((sum, one) => sum + one.unappliedAmountPaise, 0)
  if (heldPaise === 0) {
    return isOff && advances.some(isWithShop) ? (
      <Words>
        {tr(
          'This advance has paid other bills. Open it under “Payments received” and record a refund: those bills are then owed again.',
        )}
      </Words>
    ) : null
  }
  return (
    <>
      <Btn kind="ghost" label={tr('Give the advance back')} onPress={() => setGiving(true)} />
      {isGiving && (
        <FormSheet title={tr('Give the advance back')} onClose={() => setGiving(false)}>
          <PaidDebts of={sourceId}>
            <GiveBack
              sends={`POST /advances/${sourceId}/give-back`}
              heldPaise={heldPaise}
              cameBy={waiting.at(-1)?.source}
              send={(back, keyed) => giveAdvanceBack(sourceId, back, keyed)}
              tell={({ amountPaise }) => formatPaise(amountPaise)}
            />
          </PaidDebts>
        </FormSheet>
      )}
    </>
  )
}
