/*
 * Shows the shop's money on one side, spent or received without a sale, as a list beside a form
 * for one entry. `side` picks the list that is loaded, and `open` tells whether the form is away,
 * blank or holding a row. What the caller brought opens the form at once, unless `done` already
 * has that object. Saving closes the form, leaves a sentence in `notice` and loads the list again,
 * while a booking that keeps the form open only reloads.
 */
import { useRef, useState } from 'react'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { ScreenState } from '#/ui/compact/ScreenState'
import { Btn } from '#/ui/doc/Btn'
import { Chips } from '#/ui/doc/Chips'
import { DocFrame } from '#/ui/doc/DocFrame'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { DoneNote } from '#/ui/compact/DoneNote'
import { isForbidden } from '#/ui/page/failures'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { ListAndRecord } from '#/ui/panes/ListAndRecord'
import { runRecordGuards } from '#/shell/backGuards'
import { discardScan } from '#/documents/scan/client'
import type { PurchaseStart } from '#/documents/purchases/rules/purchaseStart'
import { loadSide } from '../loadSide'
import { EntryLine } from '../parts/EntryLine'
import { SummaryCard } from '../parts/SummaryCard'
import type { EntryStart } from '../rules/entryDraft'
import type { EntryListRow } from '../rules/entryRow'
import type { ExpensePrefill } from '../rules/expensePrefill'
import { type Side, SIDE_TEXTS } from '../rules/sideTexts'
import { useCategoryName } from '../useCategoryChips'
import { EntryForm } from './EntryForm'

interface ExpensesScreenProps {
  onBack: () => void
  onServiceBill?: ((start: PurchaseStart) => void) | undefined
  /** What the assistant prepared. */
  start?: EntryStart | undefined
  scan?: ExpensePrefill | undefined
  /** Once the expense is saved, its paper is not offered again. */
  scanId?: string | undefined
}

const NEW = 'new'
const A_PAGE = 50

/**
 * What was filled in and is done with. People come back to a screen that is built anew, and the same
 * receipt would stand there again.
 */
const done = new WeakSet<object>()

/** What the shop spends, and what comes in without a sale. */
export function ExpensesScreen(props: ExpensesScreenProps) {
  const { onBack, onServiceBill, start, scan, scanId } = props
  // A scan goes before a prepared start. `done` remembers the object itself, so the caller has to
  // hand in the same one on return: an equal copy would fill the form again.
  const brought = scan ?? start
  // Read on the first render alone; a scan that arrives in later props does not open the form.
  const [isFilled, setFilled] = useState(brought !== undefined && !done.has(brought))
  const [side, setSide] = useState<Side>('out')
  const [open, setOpen] = useState<EntryListRow | typeof NEW | null>(isFilled ? NEW : null)
  const [notice, setNotice] = useState('')
  // Kept in a ref, so changing it neither renders nor loads. Whoever raises it has to call
  // `reload` or switch the side.
  const limit = useRef(A_PAGE)
  const { data, error, loading, online, reload } = useLoadOnline(
    () => loadSide(side, limit.current),
    [side],
  )
  const categoryName = useCategoryName()
  const texts = SIDE_TEXTS[side]

  // Leaving without saving comes through here as well, so a receipt that was turned down is not
  // offered a second time either.
  const close = () => {
    if (brought) done.add(brought)
    setFilled(false)
    setOpen(null)
  }
  // Another row would replace the form that is open, so the guards are asked first; when they
  // answer true, everything stays as it is.
  const show = (next: EntryListRow | typeof NEW) => {
    if (runRecordGuards()) return
    setNotice('')
    setOpen(next)
  }
  // Undefined offline or when the server forbids this list, which takes away both the button in
  // the frame and the one in the empty list.
  const add =
    online && !isForbidden(error) ? { label: tr(texts.add), onPress: () => show(NEW) } : undefined
  const rows = data?.rows ?? []

  // Rows that were loaded before stay readable offline, but can't be opened. Once there is data, a
  // failed reload shows no error in place of the rows.
  const list = (
    <DocFrame title={tr(texts.title)} onBack={onBack} online={online} action={add}>
      <Chips<Side>
        options={[
          ['out', tr('Money out')],
          ['in', tr('Money in (not sales)')],
        ]}
        value={side}
        onChange={(next) => {
          // Tapping the chosen side again ends before the guards are run. The limit goes back to
          // 50 because the load for the new side reads it.
          if (next === side || runRecordGuards()) return
          limit.current = A_PAGE
          setNotice('')
          setSide(next)
          setOpen(null)
        }}
      />
      <DoneNote text={notice} onPress={() => setNotice('')} />
      {!online && (
        <Note>
          {tr(
            'These are kept in your books on the server, so recording one needs a connection. Billing keeps working offline as always.',
          )}
        </Note>
      )}
      {(online || data) && (
        <ScreenState
          loading={loading && !data}
          error={online && !data ? error : undefined}
          onRetry={() => void reload()}
          skeletonRows={4}
          isEmpty={rows.length === 0}
          empty={{
            title: tr(texts.empty),
            body: tr(texts.emptyBody),
            ...(add && { actionLabel: add.label, onAction: add.onPress }),
          }}
        >
          {data && <SummaryCard side={side} summary={data.summary} />}
          <Section>{tr('RECENT')}</Section>
          {rows.map((row) => (
            <EntryLine
              key={row.id}
              row={row}
              side={side}
              categoryName={categoryName}
              onOpen={online ? () => show(row) : undefined}
            />
          ))}
          {data && data.count > rows.length && online && (
            <Btn
              kind="ghost"
              label={tr('Show more')}
              disabled={loading}
              onPress={() => {
                // Asks for the whole list anew with a larger limit, 50, then 200, then 800, rather
                // than for the next page.
                limit.current *= 4
                void reload()
              }}
            />
          )}
          <Words tone="quiet">
            {tr(
              'Tap any row to correct it, or to cancel it. A cancelled entry is never deleted — it stays in your books marked as cancelled, with the reason.',
            )}
          </Words>
        </ScreenState>
      )}
    </DocFrame>
  )
  // The key holds side and entry because the form reads its first draft only once: without it,
  // going from one row to another would keep the earlier row's figures.
  return (
    <ListAndRecord
      list={list}
      onClose={close}
      record={
        open && (
          <EntryForm
            key={`${side} ${open === NEW ? NEW : open.id}`}
            side={side}
            used={data?.used ?? []}
            entry={open === NEW ? undefined : open}
            {...(isFilled && { start, scan })}
            online={online}
            onServiceBill={onServiceBill}
            onBack={close}
            onBooked={() => void reload()}
            onSaved={(message) => {
              setNotice(message)
              // Not awaited, and a failure is swallowed: the entry is already in the books, so a
              // paper that couldn't be discarded must not look like a failed save.
              if (isFilled && scanId) void discardScan(scanId).catch(() => undefined)
              close()
              void reload()
            }}
          />
        )
      }
    />
  )
}
