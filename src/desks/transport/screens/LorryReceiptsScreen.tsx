/*
 * Shows the list of lorry receipts and, beside it, the open one: a new form, a change form or the
 * record itself. `useOpenRecord` holds what is open, and `firstOpen` decides where it begins.
 * Saving a form leads on to the saved record, or to the list alone when nothing came back. A
 * change made on the record is told as news, which makes the list load again.
 */
import { useDesk } from '#/desks/kit/Desk'
import { tellNews, useNews } from '#/desks/kit/news'
import { useOpenRecord } from '#/documents/sales/parts/useOpenRecord'
import { tr } from '#/i18n/tr'
import type { Again } from '#/net/keep/again'
import { runBackGuards } from '#/shell/backGuards'
import { useConnection } from '#/store/useConnection'
import { KeptNote } from '#/trade/parts/KeptNote'
import { DocFrame } from '#/ui/doc/DocFrame'
import { ListAndRecord } from '#/ui/panes/ListAndRecord'
import { LrList } from '../parts/LrList'
import { useLrList } from '../parts/useLrList'
import type { LorryReceipt } from '../rules/lorryReceipt'
import type { LrStart } from '../rules/lrBoxes'
import { about, ChangedLr, NewLr, OneLr } from '../parts/LrRecord'

interface LorryReceiptsScreenProps {
  openId?: string | undefined
  /** What a new receipt begins with. */
  start?: LrStart | undefined
}

/**
 * One shared object, so that a desk without a visit passes the same identity at each render.
 */
const UNKNOWN = {}

/** A refused change names its receipt in its address. */
const changedId = ({ write }: Again): string | undefined =>
  /^\/consignment-notes\/([^/?]+)$/.exec(write.path)?.[1]

/**
 * A refused change goes first and opens in its form, so that it can be put right, even when
 * another receipt was asked for. Next comes the receipt asked for, then an empty form if there is
 * a start or something to try again, and otherwise just the list.
 */
function firstOpen({ openId, start }: LorryReceiptsScreenProps, again: Again | undefined) {
  const refusedId = again && changedId(again)
  if (refusedId) return { id: refusedId, edit: true }
  if (openId) return { id: openId, edit: false }
  return start || again ? 'new' : null
}

/** The transporter's desk: consignments from their booking to their bill. */
export function LorryReceiptsScreen(props: LorryReceiptsScreenProps) {
  const { start } = props
  const { visit, back: leave, again } = useDesk()
  const { online } = useConnection()
  const { open, isFirst, show, choose, back } = useOpenRecord(
    visit ?? UNKNOWN,
    firstOpen(props, again),
  )
  const state = useLrList()
  useNews(state.list.reload)
  const openLr = (id: string) => choose({ id, edit: false })
  const form = {
    onBack: back,
    // What waits on this phone has no number yet, and no page of its own.
    onSaved: (saved?: LorryReceipt) => show(saved ? { id: saved.id, edit: false } : null),
  }
  // `start` fills only the first form that is opened; a later New begins without it. The keys make
  // React build a fresh form or record when the receipt changes, so nothing typed for one is
  // carried over to another.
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
          onChanged={tellNews}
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
            // A guard that answers true has dealt with the step back itself, for instance by
            // asking about unsaved text; only otherwise is the desk left.
            if (!runBackGuards()) leave()
          }}
          online={online}
          action={{ label: tr('New'), onPress: () => choose('new') }}
          actionOffline
        >
          <KeptNote what={tr('Lorry receipts')} online={online} />
          <LrList state={state} onOpen={openLr} onNew={() => choose('new')} />
        </DocFrame>
      }
      record={record}
      onClose={back}
    />
  )
}
