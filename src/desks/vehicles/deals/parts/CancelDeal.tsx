import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { confirm } from '#/ui/doc/confirm'
import { Err } from '#/desks/vehicles/parts/register/Err'
import { TextBox } from '#/desks/vehicles/parts/register/TextBox'
import { useRun } from '#/desks/vehicles/parts/register/useRun'
import { cancelVehicleDeal } from '../client'
import type { PanelProps } from './DealPanel'

export function CancelDeal({ v, onTyped, onDone }: PanelProps) {
  const { online } = useConnection()
  const [reason, setReason] = useState('')
  const { busy, error, run } = useRun(onDone)
  const ask = () =>
    confirm(
      tr('Cancel booking'),
      tr('The vehicle is free for another customer, and the booking amount has to go back.'),
      tr('Cancel booking'),
      () => run(() => cancelVehicleDeal(v.id, reason.trim())),
      true,
    )
  return (
    <>
      <TextBox
        label={tr('Reason')}
        max={300}
        value={reason}
        onChange={(text) => {
          setReason(text)
          onTyped()
        }}
      />
      <Err text={error} />
      <BtnRow>
        <Btn
          flex={1}
          kind="danger"
          label={tr('Cancel booking')}
          disabled={busy || !online || reason.trim() === ''}
          onPress={ask}
        />
      </BtnRow>
    </>
  )
}
