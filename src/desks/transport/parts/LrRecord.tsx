/*
 * Frames the three screens of a single lorry receipt: writing a new one, changing one, and looking
 * at one. Each has the same DocFrame with the connection state and a KeptNote. The two form
 * screens wrap LrForm in a CloseForm whose value calls onSaved without a receipt, while a save in
 * the form can pass the saved one.
 */
import { CloseForm } from '#/desks/kit/useDeed'
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { KeptNote } from '#/trade/parts/KeptNote'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { runRecordGuards } from '#/shell/backGuards'
import { DocFrame } from '#/ui/doc/DocFrame'
import { errText } from '#/ui/doc/errText'
import { useLoad } from '#/ui/page/useLoad'
import { getLorryReceipt } from '../client'
import type { LorryReceipt } from '../rules/lorryReceipt'
import type { LrStart } from '../rules/lrBoxes'
import { LrForm } from './form/LrForm'
import { LrDetail } from './LrDetail'

interface FormProps {
  onBack: () => void
  /** Without one that can be shown: it waits on this phone. */
  onSaved: (saved?: LorryReceipt) => void
}

export function NewLr({ start, onBack, onSaved }: FormProps & { start: LrStart | undefined }) {
  const { online } = useConnection()
  return (
    <DocFrame title={tr('New lorry receipt')} sub={about()} onBack={onBack} online={online}>
      <KeptNote what={tr('Lorry receipts')} online={online} />
      <CloseForm value={() => onSaved()}>
        <LrForm start={start} onSaved={onSaved} />
      </CloseForm>
    </DocFrame>
  )
}

/**
 * Loads the receipt before mounting the form, so LrForm has its existing values from its first
 * render. The receipt is tested before the error: if both are present, the form stays on screen.
 */
export function ChangedLr({ id, onBack, onSaved }: FormProps & { id: string }) {
  const { online } = useConnection()
  const { data: lr, error, reload } = useLoad(() => getLorryReceipt(id), [id])
  return (
    <DocFrame title={tr('Lorry receipt')} sub={about()} onBack={onBack} online={online}>
      <KeptNote what={tr('Lorry receipts')} online={online} />
      {lr ? (
        <CloseForm value={() => onSaved()}>
          <LrForm existing={lr} onSaved={onSaved} />
        </CloseForm>
      ) : error ? (
        <ErrorState error={error} body={errText(error)} onRetry={() => void reload()} />
      ) : (
        <LoadingRows rows={4} />
      )}
    </DocFrame>
  )
}

interface OneLrProps {
  id: string
  onBack: () => void
  onEdit: () => void
  onChanged: () => void
}

/**
 * onBack is taken out of the props because LrDetail doesn't get it; the rest is passed on
 * unchanged.
 */
export function OneLr({ onBack, ...detail }: OneLrProps) {
  const { online } = useConnection()
  // A claim or an amount may be typed below.
  const askedBack = () => {
    // A guard that answers true has dealt with the back press, and the screen stays. Only when
    // none does is onBack called.
    if (!runRecordGuards()) onBack()
  }
  return (
    <DocFrame title={tr('Lorry receipt')} sub={about()} onBack={askedBack} online={online}>
      <KeptNote what={tr('Lorry receipts')} online={online} />
      <LrDetail {...detail} />
    </DocFrame>
  )
}

/**
 * A function, so the line is translated at render and not when the module loads.
 */
export const about = (): string => tr('Consignments booked, carried and delivered')
