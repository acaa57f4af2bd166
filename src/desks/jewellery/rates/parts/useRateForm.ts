/*
 * Runs the rate form of one day: it reads the board, keeps what is typed apart from it and sends
 * the difference. Until something is typed the rows come straight from the board, so a newer
 * reading shows through. The first edit stores the rows together with those shown at that moment,
 * and a save uses this pair to lay the edits over a freshly read board. A RATE_JUMP refusal waits
 * in bigChange and blocks canSave until it is confirmed or dropped.
 */
import { useEffect, useRef, useState } from 'react'
import { tr } from '#/i18n/tr'
import { ApiError, codeOf } from '#/net/errors'
import { getBoardOn, setMetalRates } from '#/desks/jewellery/rates/client'
import { unanswered } from '#/net/unanswered'
import { getRateBoard } from '#/trade/jewels/client'
import { useHeld } from '#/ui/page/leaving'
import { type KeptBoard, keptBoard, refreshBoard, takeBoard } from '#/trade/jewels/rateBoard'
import { rateChanges, type RateRow, rowsOfBoard, typedOver } from '#/desks/jewellery/rules/rateRows'
import { useBooking } from '#/ui/page/useBooking'

const wordsOf = (error: unknown, otherwise: string): string =>
  error instanceof Error && error.message ? error.message : otherwise

const boardOn = async (day: string): Promise<KeptBoard> => ({
  board: await getBoardOn(day),
  at: Date.now(),
})

/** The rows as they are typed, and as they were shown before. */
type Typed = Record<'rows' | 'shown', readonly RateRow[]>

/** The rates of one day: as they stand, as they are typed, and their way to the server. */
export function useRateForm(day: string, isToday: boolean, online: boolean) {
  // It is undefined until a first reading settles, and null when there turned out to be no board
  // to show.
  const [board, setBoard] = useState<KeptBoard | null>()
  const name = `metal rates ${day}`
  // Rows left by an unanswered booking of the same form name come back here, which is why save
  // passes the same Typed shape to book.
  const [typed, setTyped] = useState(() => (unanswered(name)?.typed as Typed | undefined) ?? null)
  const latest = useRef(typed)
  // Without a dependency list this runs after each render, so a save that is still waiting can see
  // typing newer than its own closure.
  useEffect(() => {
    latest.current = typed
  })
  const [isSaved, setSaved] = useState(false)
  const [error, setError] = useState<string | null>(null)
  const [unread, setUnread] = useState<string | null>(null)
  const { busy: isSaving, book } = useBooking({
    form: name,
    why: (failure) => wordsOf(failure, tr('Could not save the rates. Try again.')),
  })
  /** The server's question about a rate that moved far. */
  const [bigChange, setBigChange] = useState<string | null>(null)

  useEffect(() => {
    // The cleanup clears this flag, so a late answer for an earlier day cannot replace the board
    // of the current one.
    let isShown = true
    const read = async () => {
      const kept = isToday ? await keptBoard() : null
      // A kept board fills only an empty place. Online with nothing kept, the state stays
      // undefined while the server is asked; offline it becomes null.
      if (isShown && (kept || !online)) setBoard((now) => now ?? kept)
      if (!online) return
      const found = await (isToday ? refreshBoard() : boardOn(day))
      if (!isShown) return
      setBoard(found)
      setUnread(null)
    }
    read().catch((failure: unknown) => {
      if (!isShown) return
      // A failed reading leaves a board that is already shown in place and reports the failure
      // beside it.
      setBoard((now) => now ?? null)
      setUnread(wordsOf(failure, tr('Could not read the rates. Try again.')))
    })
    return () => {
      isShown = false
    }
  }, [day, isToday, online])

  const shown = typed?.shown ?? rowsOfBoard(board?.board ?? null)
  const rows = typed?.rows ?? shown
  const changes = rateChanges(rows)

  function change(next: readonly RateRow[]): void {
    // The shown rows are carried along unchanged from edit to edit, so the comparison still starts
    // from what the user first saw.
    setTyped({ rows: next, shown })
    setSaved(false)
  }

  const letGo = useHeld(typed ? 'typed' : null)

  async function save(confirmBigChange = false): Promise<void> {
    if (!changes) return
    setError(null)
    setBigChange(null)
    const taken = await book(
      async (keyed) => {
        const fresh = isToday ? await getRateBoard() : await getBoardOn(day)
        // The edits are compared with the board just read; if that gives null, the changes worked
        // out at render are sent. The day goes along only when it is not today.
        const sent = {
          rates: rateChanges(typedOver(fresh, rows, shown)) ?? changes,
          ...(isToday ? {} : { day }),
          ...(confirmBigChange ? { confirmBigChange } : {}),
        }
        const put = () => setMetalRates(sent, keyed)
        return isToday ? takeBoard(put) : { board: await put(), at: Date.now() }
      },
      {
        typed: { rows, shown } satisfies Typed,
        replaces: true,
        failed: (words, failure) => {
          // Only this code becomes a question that save(true) can answer; any other failure is
          // shown as an error.
          const isJump = failure instanceof ApiError && codeOf(failure.details) === 'RATE_JUMP'
          if (isJump) setBigChange(words)
          else setError(words)
        },
      },
    )
    if (!taken) return
    setBoard(taken)
    // Each edit makes a new object, so a different reference means that someone typed during the
    // save. The rows just sent then become the shown ones, and the form stays held and unsaved.
    if (latest.current !== typed) {
      // What was typed while the rates were on their way is not among the saved ones.
      setTyped((now) => now && { ...now, shown: rows })
      return
    }
    letGo()
    setTyped(null)
    setSaved(true)
  }

  return {
    board,
    rows,
    change,
    save,
    canSave: online && !isSaving && changes !== null && bigChange === null,
    isSaving,
    isSaved,
    error: error ?? unread,
    bigChange,
    // Dropping the question leaves the typed rows alone and lets them be saved again.
    dropBigChange: () => setBigChange(null),
  }
}
