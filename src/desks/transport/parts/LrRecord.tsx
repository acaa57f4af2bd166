import { useState } from 'react'
import { tr } from '#/i18n/tr'
import type { Again } from '#/net/keep/again'
import { useConnection } from '#/store/useConnection'
import { KeptNote } from '#/trade/parts/KeptNote'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { runRecordGuards } from '#/shell/backGuards'
import { DocFrame } from '#/ui/doc/DocFrame'
import { errText } from '#/ui/doc/errText'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { useLoad } from '#/ui/page/useLoad'
import { getLorryReceipt } from '../client'
import type { BillOpeners } from './openFreightBill'
import type { LorryReceipt } from '../rules/lorryReceipt'
import type { LrStart } from '../rules/lrDraft'
import { LrForm } from './form/LrForm'
import { LrDetail } from './LrDetail'

interface FormProps {
  again: Again | undefined
  onBack: () => void
  onSaved: (saved: LorryReceipt) => void
}

export function NewLr({ start, onBack, ...form }: FormProps & { start: LrStart | undefined }) {
  const { online } = useConnection()
  const [isTyped, setTyped] = useState(false)
  const askedBack = useAskedBack(isTyped, onBack)
  return (
    <DocFrame title={tr('New lorry receipt')} sub={about()} onBack={askedBack} online={online}>
      <KeptNote what={tr('Lorry receipts')} online={online} />
      <LrForm {...form} start={start} onTyped={() => setTyped(true)} />
    </DocFrame>
  )
}

export function ChangedLr({ id, onBack, ...form }: FormProps & { id: string }) {
  const { online } = useConnection()
  const [isTyped, setTyped] = useState(false)
  const askedBack = useAskedBack(isTyped, onBack)
  const { data: existing, error, reload } = useLoad(() => getLorryReceipt(id), [id])
  return (
    <DocFrame title={tr('Lorry receipt')} sub={about()} onBack={askedBack} online={online}>
      <KeptNote what={tr('Lorry receipts')} online={online} />
      {existing ? (
        <LrForm {...form} existing={existing} onTyped={() => setTyped(true)} />
      ) : error ? (
        <ErrorState body={errText(error)} onRetry={() => void reload()} />
      ) : (
        <LoadingRows rows={4} />
      )}
    </DocFrame>
  )
}

interface OneLrProps extends BillOpeners {
  id: string
  onBack: () => void
  onEdit: () => void
  onChanged: () => void
}

export function OneLr({ onBack, ...detail }: OneLrProps) {
  const { online } = useConnection()
  // A claim or an amount may be typed below.
  const askedBack = () => {
    if (!runRecordGuards()) onBack()
  }
  return (
    <DocFrame title={tr('Lorry receipt')} sub={about()} onBack={askedBack} online={online}>
      <KeptNote what={tr('Lorry receipts')} online={online} />
      <LrDetail {...detail} />
    </DocFrame>
  )
}

export const about = (): string => tr('Consignments booked, carried and delivered')
