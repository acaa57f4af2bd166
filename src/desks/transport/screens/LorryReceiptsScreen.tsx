import { tr } from '../../../i18n/tr'
import { useOpenRecord } from '../../../documents/sales/parts/useOpenRecord'
import { useConnection } from '../../../store/useConnection'
import { KeptNote } from '../../../trade/parts/KeptNote'
import { DocFrame } from '../../../ui/doc/DocFrame'
import { ListAndRecord } from '../../../ui/panes/ListAndRecord'
import { DeskSections } from '../parts/DeskSections'
import { LrDetail } from '../parts/LrDetail'
import { LrForm } from '../parts/LrForm'
import { LrList } from '../parts/LrList'
import type { BillOpeners } from '../parts/openFreightBill'
import { useLrList } from '../parts/useLrList'
import type { LorryReceipt } from '../rules/lorryReceipt'

interface LorryReceiptsScreenProps extends BillOpeners {
  /** The same for as long as the screen is open. */
  visit: object
  onBack: () => void
  openId?: string | undefined
  /** What a new receipt begins with. */
  start?: Readonly<Record<string, unknown>> | undefined
}

/** The transporter's desk: consignments from their booking to their bill. */
export function LorryReceiptsScreen({
  visit,
  onBack,
  openId,
  start,
  ...openers
}: LorryReceiptsScreenProps) {
  const { online } = useConnection()
  const first = openId ? { id: openId, edit: false } : start ? ('new' as const) : null
  const { open, isFirst, show, choose, back } = useOpenRecord(visit, first)
  const list = useLrList()
  const readAgain = () => void list.list.reload()
  const saved = ({ id }: LorryReceipt) => {
    readAgain()
    // What waits on this phone has neither a number nor a page yet.
    show(id === 'queued' ? null : { id, edit: false })
  }
  const frame = { online, sub: tr('Consignments booked, carried and delivered') }
  const note = <KeptNote what={tr('Lorry receipts')} online={online} />
  const record =
    open === 'new' ? (
      <DocFrame {...frame} title={tr('New lorry receipt')} onBack={back}>
        {note}
        <LrForm start={isFirst ? start : undefined} onSaved={saved} />
      </DocFrame>
    ) : (
      open && (
        <DocFrame {...frame} key={open.id} title={tr('Lorry receipt')} onBack={back}>
          {note}
          <LrDetail
            id={open.id}
            isEditing={open.edit}
            onEdit={() => show({ id: open.id, edit: true })}
            onEdited={() => show({ id: open.id, edit: false })}
            onChanged={readAgain}
            {...openers}
          />
        </DocFrame>
      )
    )
  return (
    <ListAndRecord
      list={
        <DocFrame
          {...frame}
          title={tr('Lorry receipts')}
          onBack={onBack}
          action={{ label: tr('New'), onPress: () => choose('new') }}
          actionOffline
        >
          {note}
          <LrList
            state={list}
            onOpen={(id) => choose({ id, edit: false })}
            onNew={() => choose('new')}
            onOpenDraft={openers.onOpenDraft}
            sections={<DeskSections onOpenLr={(id) => choose({ id, edit: false })} />}
          />
        </DocFrame>
      }
      record={record}
      onClose={back}
    />
  )
}
