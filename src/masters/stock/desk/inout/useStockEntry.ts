/*
 * Holds the state of one stock entry and books it. What is typed is kept apart from the draft that
 * is shown: the draft is the typed lines with their products replaced by the newest local records.
 * Posting sends the draft, then takes what was sent away from whatever has been typed by then, so
 * the form stays usable during the request. A refused entry or a given start fills the form once
 * it has been loaded.
 */
import { useEffect, useMemo, useRef, useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import type { Again } from '#/net/keep/again'
import { isQueued } from '#/net/keep/model'
import { oneOf } from '#/store/clauses'
import { products } from '#/store/database'
import { useQuery } from '#/store/useQuery'
import { useKeptWaiting } from '#/trade/parts/useKeptWaiting'
import { useBooking } from '#/ui/page/useBooking'
import { postStockEntry } from '#/masters/stock/inventory/client'
import { type GodownChoice, useGodownChoice } from '#/masters/stock/useGodownChoice'
import {
  EMPTY_ENTRY,
  type EntryDraft,
  entryProblem,
  nextEntry,
  type StockLine,
  stockEntryOf,
} from '../rules/stockEntry'
import { entryAgain } from './entryAgain'

type Answer = Awaited<ReturnType<typeof postStockEntry>>

/**
 * Used for the booking's own message and for the text on the form, so both say the same.
 */
const recorded = (answer: Answer): string => {
  const count = 'lines' in answer ? answer.lines : 0
  return count === 1
    ? trf('Done — {0} item recorded.', count)
    : trf('Done — {0} items recorded.', count)
}

/** Where the goods are. What was refused keeps its own place, whichever was chosen for another entry since. */
function useEntryGodown(again: Again | undefined): GodownChoice {
  const usual = useGodownChoice('stock')
  // The godown of the refused entry counts until the user picks another; without one, or if it is
  // no longer in the list, the usual choice applies.
  const [sentTo, setSentTo] = useState(again?.body['godownId'])
  const own = usual.godowns.find(({ id }) => id === sentTo)
  if (!own) return usual
  // Picking a place drops the refused entry's own one for good and sets the usual choice.
  const setChoice = (id: string) => {
    setSentTo(undefined)
    usual.setChoice(id)
  }
  // The id to send stays empty when the usual choice has none to send.
  return { ...usual, choice: own.id, godownId: usual.godownId && own.id, setChoice }
}

/** One entry of goods that come in or go out. It stays typed while the desk is open. */
export function useStockEntry(again: Again | undefined, start?: Readonly<Record<string, unknown>>) {
  const [typed, setDraft] = useState<EntryDraft>(EMPTY_ENTRY)
  const [done, setDone] = useState('')
  const godown = useEntryGodown(again)
  const { busy, problem, book } = useBooking<Answer>({
    form: 'stock entry',
    doing: tr('change stock'),
    tell: recorded,
    again,
  })
  // A refused entry wins over a start. Its reference must stay the same between renders: a new
  // object would load again and replace what has been typed since.
  const first = again?.body ?? start
  useEffect(() => {
    if (first) void entryAgain(first).then(setDraft)
  }, [first])

  // What was said of an entry that waited ends with its answer, which may be a refusal.
  const waiting = useKeptWaiting().kept?.waiting.length ?? 0
  // Remembers the last count of waiting entries. Going from 2 to 1 clears the message, while going
  // from 0 to 1 keeps the one that has just said it was saved.
  const waited = useRef(waiting)
  useEffect(() => {
    if (waiting < waited.current) setDone('')
    waited.current = waiting
  }, [waiting])

  // An item that was made a moment ago gets its id from the server while the entry is typed.
  const ids = typed.lines.map(({ product }) => product.id)
  // The joined ids make the query run anew when lines are added or removed, and the named columns
  // are those whose change matters to the form.
  const known = useQuery(
    () => products.query(oneOf('id', ids)),
    [ids.join(' ')],
    ['server_id', 'tracks_batches', 'tracks_serials'],
  )
  const draft = useMemo(
    () => ({
      ...typed,
      lines: typed.lines.map((line) => ({
        ...line,
        product: known?.find(({ id }) => id === line.product.id) ?? line.product,
      })),
    }),
    [typed, known],
  )

  const change = (changes: Partial<EntryDraft>) => {
    setDone('')
    setDraft((now) => ({ ...now, ...changes }))
  }
  const changeLine = (itemId: string, changes: Partial<StockLine> | null) =>
    setDraft(({ lines, ...now }) => ({
      ...now,
      lines: lines.flatMap((line) => {
        if (line.product.id !== itemId) return line
        // flatMap lets one step do both: an empty list removes the line, an object replaces it.
        return changes ? { ...line, ...changes } : []
      }),
    }))

  async function post(): Promise<void> {
    setDone('')
    const answer = await book((keyed) =>
      postStockEntry(stockEntryOf(draft, godown.godownId), keyed),
    )
    // Without an answer the draft is left whole, so it can be sent again.
    if (!answer) return
    // typed belongs to the same render as the draft that was sent, whereas now holds later scans
    // too. The difference between them is the next entry.
    setDraft((now) => nextEntry(now, typed))
    setDone(
      isQueued(answer)
        ? tr(
            'Saved on this phone. The stock changes when it reaches the server — it is sent when the signal returns.',
          )
        : recorded(answer),
    )
  }
  // isTyped looks at lines and note, so a direction or reason alone does not count as something to
  // lose.
  return {
    draft,
    change,
    changeLine,
    godown,
    post,
    busy,
    done,
    setDraft,
    missing: entryProblem(draft),
    failed: problem,
    isTyped: typed.lines.length > 0 || typed.note !== '',
  }
}

export type StockEntryForm = ReturnType<typeof useStockEntry>
