/*
 * Shows the list of credit notes beside one record, which is a form for a new note, an opened note
 * or nothing. `mode` decides which, and moves between records go through `open`. A saved draft
 * travels inside `mode` to the detail together with its bill, so that it can be drawn before any
 * read is answered. Saving, changing or closing a note reloads the list, while a move chosen from
 * the list first asks the guards of the open record.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { useTemplate } from '#/trade/useTemplate'
import { runRecordGuards } from '#/shell/backGuards'
import { DocFrame } from '#/ui/doc/DocFrame'
import type { IssuedBillPick } from '#/documents/parts/IssuedInvoiceField'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { ListAndRecord } from '#/ui/panes/ListAndRecord'
import { type CreditNote, listCreditNotesFull } from '#/documents/sales/client'
import { CreditDetail, type WrittenNote } from '../parts/CreditDetail'
import { CreditForm, type Exchange } from '../parts/CreditForm'
import { CreditList, type Shown } from '../parts/CreditList'
import { OfflineWords } from '../parts/OfflineWords'

interface CreditNotesScreenProps {
  onBack: () => void
  fromInvoice?: IssuedBillPick | undefined
  returnStart?: Readonly<Record<string, unknown>> | undefined
  openId?: string | undefined
  openEdit?: boolean | undefined
  onExchange?: ((exchange: Exchange) => void) | undefined
}

/**
 * `written` is there only for a note that the form has just saved; one opened from the list or the
 * route comes with its id alone.
 */
type Mode =
  | { show: 'list' | 'new' }
  | { show: 'open'; id: string; edit: boolean; written?: WrittenNote }

const LIST: Mode = { show: 'list' }

/**
 * An id outranks a bill: given both, the note is opened and no form is shown. With neither, the
 * screen begins at the list.
 */
function firstMode({ openId, openEdit = false, fromInvoice }: CreditNotesScreenProps): Mode {
  if (openId) return { show: 'open', id: openId, edit: openEdit }
  return fromInvoice ? { show: 'new' } : LIST
}

/** What customers bring back, each time against the bill that it was sold on. */
export function CreditNotesScreen(props: CreditNotesScreenProps) {
  const { onBack, fromInvoice, returnStart, onExchange } = props
  const { words } = useTemplate()
  const [mode, setMode] = useState(() => firstMode(props))
  // What the route brought counts for the first form alone.
  const [isFirst, setFirst] = useState(true)
  const [shown, setShown] = useState<Shown>('ALL')
  // Each change of `shown` loads anew. 'ALL' is no status of a note, so it is sent as undefined,
  // which means no filter.
  const notes = useLoadOnline<readonly CreditNote[]>(
    async () => (await listCreditNotesFull(shown === 'ALL' ? undefined : shown)).items,
    [shown],
  )
  const { online, reload } = notes
  // Any move ends the first form for good. A form opened later starts empty and is not filled once
  // more from the bill on the route.
  const open = (next: Mode) => {
    setFirst(false)
    setMode(next)
  }
  const close = () => {
    open(LIST)
    void reload()
  }
  const record =
    mode.show === 'new' ? (
      <CreditForm
        fromInvoice={isFirst ? fromInvoice : undefined}
        returnStart={isFirst ? returnStart : undefined}
        onBack={close}
        onSaved={(note, bill) => {
          // The guards are not asked here: what was typed has just been saved.
          open({ show: 'open', id: note.id, edit: false, written: { note, bill } })
          void reload()
        }}
        onExchange={onExchange}
      />
    ) : (
      mode.show === 'open' && (
        <CreditDetail
          key={mode.id}
          id={mode.id}
          startEditing={mode.edit}
          written={mode.written}
          onBack={close}
          onChanged={(written) => {
            // A tablet that is turned draws the note anew: it is no draft any more. By now another may be open.
            setMode((now) =>
              now.show === 'open' && now.written?.note.id === written.note.id
                ? { ...now, written }
                : now,
            )
            // The list shows the same note and would otherwise keep its earlier state.
            void reload()
          }}
        />
      )
    )
  // What is typed on the note beside the list does not go without a question.
  const choose = (next: Mode) => {
    // A truthy answer means that a guard has held the move back, and `mode` then stays as it is.
    if (!runRecordGuards()) open(next)
  }
  const startNew = () => choose({ show: 'new' })
  return (
    <ListAndRecord
      list={
        <DocFrame
          title={tr(words.creditNote)}
          sub={tr(words.returnsAbout)}
          onBack={onBack}
          online={online}
          action={{ label: tr('New'), onPress: startNew }}
        >
          {!online && !notes.data && <OfflineWords />}
          {(online || notes.data) && (
            <CreditList
              notes={notes}
              shown={shown}
              onShow={setShown}
              onOpen={(id, edit) => choose({ show: 'open', id, edit })}
              onNew={startNew}
            />
          )}
        </DocFrame>
      }
      record={record}
      onClose={close}
    />
  )
}
