import { tellNews } from '#/desks/kit/news'
import { useOpenRecord } from '#/documents/sales/parts/useOpenRecord'
import { tr } from '#/i18n/tr'
import type { Again } from '#/net/keep/again'
import { runBackGuards } from '#/shell/backGuards'
import { useConnection } from '#/store/useConnection'
import { useReloadOnceSent } from '#/desks/retail/parts/useReloadOnceSent'
import { KeptNote } from '#/trade/parts/KeptNote'
import { DocFrame } from '#/ui/doc/DocFrame'
import { ListAndRecord } from '#/ui/panes/ListAndRecord'
import { LrList } from '../parts/LrList'
import type { BillOpeners } from '../parts/openFreightBill'
import { useLrList } from '../parts/useLrList'
import type { LorryReceipt } from '../rules/lorryReceipt'
import type { LrStart } from '../rules/lrDraft'
import { DeskSections } from '../parts/DeskSections'
import { about, ChangedLr, NewLr, OneLr } from '../parts/LrRecord'

interface LorryReceiptsScreenProps extends BillOpeners {
  /** The same for as long as the screen is open. */
  visit: object
  onBack: () => void
  openId?: string | undefined
  /** What a new receipt begins with. */
  start?: LrStart | undefined
  /** One that the server has refused, to be put right. */
  again?: Again | undefined
}

/** A refused change names its receipt in its address. */
const changedId = ({ write }: Again): string | undefined =>
  /^\/consignment-notes\/([^/?]+)$/.exec(write.path)?.[1]

function firstOpen({ openId, start, again }: LorryReceiptsScreenProps) {
  const refusedId = again && changedId(again)
  if (refusedId) return { id: refusedId, edit: true }
  if (openId) return { id: openId, edit: false }
  return start || again ? 'new' : null
}

/** The transporter's desk: consignments from their booking to their bill. */
export function LorryReceiptsScreen(props: LorryReceiptsScreenProps) {
  const { visit, onBack, start, again, onOpenDraft, onOpenInvoice } = props
  const { online } = useConnection()
  const { open, isFirst, show, choose, back } = useOpenRecord(visit, firstOpen(props))
  const state = useLrList()
  const readAgain = () => {
    tellNews()
    void state.list.reload()
  }
  useReloadOnceSent(state.list.reload)
  const openLr = (id: string) => choose({ id, edit: false })
  const form = {
    again: isFirst ? again : undefined,
    onBack: back,
    onSaved: ({ id }: LorryReceipt) => {
      readAgain()
      // What waits on this phone has no number yet, and no page of its own.
      show(id === 'queued' ? null : { id, edit: false })
    },
  }
  const record =
    open === 'new' ? (
      <NewLr {...form} start={isFirst ? start : undefined} />
    ) : open?.edit ? (
      <ChangedLr {...form} key={`change ${open.id}`} id={open.id} />
    ) : (
      open && (
        <OneLr
          key={open.id}
          id={open.id}
          onBack={back}
          onEdit={() => show({ id: open.id, edit: true })}
          onChanged={readAgain}
          onOpenDraft={onOpenDraft}
          onOpenInvoice={onOpenInvoice}
        />
      )
    )
  return (
    <ListAndRecord
      list={
        <DocFrame
          title={tr('Lorry receipts')}
          sub={about()}
          onBack={() => {
            if (!runBackGuards()) onBack()
          }}
          online={online}
          action={{ label: tr('New'), onPress: () => choose('new') }}
          actionOffline
        >
          <KeptNote what={tr('Lorry receipts')} online={online} />
          <LrList
            state={state}
            onOpen={openLr}
            onNew={() => choose('new')}
            onOpenDraft={onOpenDraft}
            sections={<DeskSections onOpenLr={openLr} />}
          />
        </DocFrame>
      }
      record={record}
      onClose={back}
    />
  )
}
