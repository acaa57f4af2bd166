/*
 * Shows the shop's delivery challans in one pane and the open record in the other, where the
 * record is a form for a new challan or one saved challan read by its id. The list is read for the
 * chosen filter and read again when the filter changes. What is open is held by `useOpenRecord`,
 * and both panes change it through `show`, `choose` and `back`. After a save or a change on the
 * record, `changed` opens that challan for reading and reloads the list, so the two panes agree.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { TRADE_WORDS } from '#/trade/data/words'
import { useTemplate } from '#/trade/useTemplate'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { DocFrame } from '#/ui/doc/DocFrame'
import { errText } from '#/ui/doc/errText'
import { Note } from '#/ui/doc/Note'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { ListAndRecord } from '#/ui/panes/ListAndRecord'
import { type DeliveryChallan, getChallan, listChallans } from '#/documents/sales/client'
import { type ChallanFilter, ChallanList } from '../parts/ChallanList'
import { useOpenRecord } from '#/documents/sales/parts/useOpenRecord'
import { WhileOnline } from '#/documents/sales/parts/WhileOnline'
import { challanPrefillFrom } from '../rules/challanPrefill'
import { ChallanDetail } from './ChallanDetail'
import { ChallanForm } from './ChallanForm'

interface ChallansScreenProps {
  /** The same for as long as the screen is open. */
  visit: object
  onBack: () => void
  onOpenInvoice: (invoiceId: string) => void
  /** A new challan, filled in from a bill. */
  prefill?: Readonly<Record<string, unknown>> | undefined
  /**
   * Wins over `prefill` when both are given: the saved challan opens and not the form.
   */
  openId?: string | undefined
}

const offlineWords = (): string =>
  tr(
    'A challan moves stock on the server, so it can only be made and read online. Reconnect to see your challans.',
  )

/** The trade's own words for challans, where it has some. */
function useTitles() {
  const { challans, newChallan } = useTemplate().words
  // One test settles both words: a trade that renames the list is expected to bring its own
  // `newChallan` too, while a trade that changes `newChallan` alone still gets the plain words.
  const isOwn = challans !== TRADE_WORDS.other.challans
  return {
    list: isOwn ? tr(challans) : tr('Delivery challans'),
    new: isOwn ? tr(newChallan) : tr('New challan'),
    one: tr('Delivery challan'),
  }
}

/** Goods that leave the shop without a bill. */
export function ChallansScreen(props: ChallansScreenProps) {
  const { visit, onBack, onOpenInvoice, prefill, openId } = props
  const titles = useTitles()
  const [filter, setFilter] = useState<ChallanFilter>('ALL')
  // 'ALL' is a choice of this screen and not a status the server is asked for, so it is turned
  // into no status at all.
  const list = useLoadOnline(() => listChallans(filter === 'ALL' ? undefined : filter), [filter])
  const { online, reload } = list
  const { open, isFirst, show, choose, back } = useOpenRecord(
    visit,
    openId ? { id: openId, edit: false } : prefill ? 'new' : null,
  )
  // Serves a new challan, an edited one and one acted on in the detail view. It needs the id from
  // the server's answer, since a new challan has none before that.
  const changed = ({ id }: DeliveryChallan) => {
    show({ id, edit: false })
    void reload()
  }
  // Falsy when nothing is open, which leaves the record pane empty. The bill's values go in only
  // while `isFirst` holds, so they do not fill a later new challan. The key joins id and mode:
  // going from "c1 true" to "c1 false" mounts a fresh `OneChallan`, so nothing half typed is
  // carried over.
  const record =
    open === 'new' ? (
      <ChallanForm
        title={titles.new}
        prefill={isFirst && prefill ? challanPrefillFrom(prefill) : undefined}
        online={online}
        onBack={back}
        onSaved={changed}
      />
    ) : (
      open && (
        <OneChallan
          key={`${open.id} ${open.edit}`}
          id={open.id}
          title={titles.one}
          isEditing={open.edit}
          onBack={back}
          onEdit={() => show({ id: open.id, edit: true })}
          onChanged={changed}
          onOpenInvoice={onOpenInvoice}
        />
      )
    )
  return (
    <ListAndRecord
      list={
        <DocFrame
          title={titles.list}
          sub={tr('Goods out without a bill')}
          onBack={onBack}
          online={online}
          action={{ label: tr('New'), onPress: () => choose('new') }}
        >
          {online ? (
            <ChallanList
              list={list}
              filter={filter}
              onFilter={setFilter}
              onOpen={(id) => choose({ id, edit: false })}
              onNew={() => choose('new')}
            />
          ) : (
            <Note>{offlineWords()}</Note>
          )}
        </DocFrame>
      }
      record={record}
      onClose={back}
    />
  )
}

interface OneChallanProps {
  id: string
  title: string
  isEditing: boolean
  onBack: () => void
  onEdit: () => void
  onChanged: (challan: DeliveryChallan) => void
  onOpenInvoice: (invoiceId: string) => void
}

/**
 * Reads one challan and shows it as a form or as a page. Its parent decides the mode, so this
 * component asks for a change through its callbacks and holds just the loaded challan.
 */
function OneChallan(props: OneChallanProps) {
  const { id, title, isEditing, onBack, onEdit, onChanged, onOpenInvoice } = props
  const loaded = useLoadOnline(() => getChallan(id), [id])
  const { data: challan, error, online, reload, setData } = loaded
  // The form needs the whole challan to start from. Until it is loaded, edit mode falls through to
  // the frame below, with its loading rows or its error.
  if (isEditing && challan) {
    return (
      <ChallanForm
        title={title}
        existing={challan}
        online={online}
        onBack={onBack}
        onSaved={onChanged}
      />
    )
  }
  return (
    <DocFrame title={title} sub={tr('Goods out without a bill')} onBack={onBack} online={online}>
      <WhileOnline online={online} note={offlineWords()}>
        {challan ? (
          <ChallanDetail
            challan={challan}
            onEdit={onEdit}
            onTaken={(taken) => {
              // Needed besides `onChanged`: the challan is already open for reading, so its key
              // stays the same, nothing is mounted afresh, and without this line the page would go
              // on showing the challan as it was before the action.
              setData(taken)
              onChanged(taken)
            }}
            onOpenInvoice={onOpenInvoice}
          />
        ) : error ? (
          <ErrorState error={error} body={errText(error)} onRetry={() => void reload()} />
        ) : (
          <LoadingRows rows={3} />
        )}
      </WhileOnline>
    </DocFrame>
  )
}
