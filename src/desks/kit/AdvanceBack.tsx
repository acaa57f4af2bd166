import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { giveAdvanceBack } from '#/documents/orders/client'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { FormSheet } from './FormSheet'
import { GiveBack } from './GiveBack'

interface AdvanceBackProps {
  /** The booking, job or stay. */
  sourceId: string
  advances: readonly { source: string; unappliedAmountPaise: number }[]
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
export function AdvanceBack({ sourceId, advances }: AdvanceBackProps) {
  const [isGiving, setGiving] = useState(false)
  const waiting = advances.filter(({ unappliedAmountPaise }) => unappliedAmountPaise > 0)
  const heldPaise = waiting.reduce((sum, one) => sum + one.unappliedAmountPaise, 0)
  if (heldPaise === 0) return null
  return (
    <>
      <Btn kind="ghost" label={tr('Give the advance back')} onPress={() => setGiving(true)} />
      {isGiving && (
        <FormSheet title={tr('Give the advance back')} onClose={() => setGiving(false)}>
          <GiveBack
            sends={`POST /advances/${sourceId}/give-back`}
            heldPaise={heldPaise}
            cameBy={waiting.at(-1)?.source}
            send={(back, keyed) => giveAdvanceBack(sourceId, back, keyed)}
            tell={({ amountPaise }) => formatPaise(amountPaise)}
          />
        </FormSheet>
      )}
    </>
  )
}
