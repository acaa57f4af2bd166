/*
 * Moves bills between the editor and the file of held ones. Holding writes the open draft there
 * before an empty one begins; bringing back swaps the chosen bill with the open one. After a
 * change the file is read again, so the list shows what was really kept. The three actions share
 * one busy flag, and a press during another action is dropped, not queued.
 */
import { useEffect, useRef, useState } from 'react'
import { useNoGst } from '#/billing/useSeller'
import { tr, trf } from '#/i18n/tr'
import { holdBillHere, readHeldCarts, swapHeldHere, takeHeldHere } from '#/sell/till/held/heldFile'
import { HELD_MAX, type HeldBill } from '#/sell/till/rules/heldBills'
import { type BillDraft, EMPTY_DRAFT } from '../draft/BillDraft'
import { draftOfHeld, heldBill } from '../draft/holdBill'
import { leftOffText } from '../draft/leftOffText'
import { settleTyping } from '#/ui/form/typing'
import { keepCopy } from './useDraftFile'

/** A bill that the counter has written already goes on there alone. */
const isFree = ({ form }: HeldBill): boolean => form.cart === undefined

const isHeld = (held: readonly HeldBill[], id: string): boolean =>
  held.some((bill) => bill.id === id)

const cannotKeep = () => tr('This phone cannot keep a held bill. Finish this bill first.')

/**
 * The bills that wait on this phone. `begin` starts the next one: the bill that was open has been
 * held by then.
 */
export function useHeldBills(latest: () => BillDraft, begin: (draft: BillDraft) => void) {
  const [held, setHeld] = useState<readonly HeldBill[]>([])
  const [isListOpen, setListOpen] = useState(false)
  const [message, setMessage] = useState<string | null>(null)
  const isBusy = useRef(false)
  const withoutGst = Boolean(useNoGst())

  async function read(): Promise<readonly HeldBill[]> {
    const free = (await readHeldCarts()).filter(isFree)
    setHeld(free)
    return free
  }
  useEffect(() => void read(), [])

  /** A second press would hold the same bill twice. */
  async function alone(work: () => Promise<void>): Promise<void> {
    if (isBusy.current) return
    isBusy.current = true
    await work().finally(() => (isBusy.current = false))
  }

  const hold = () =>
    alone(async () => {
      settleTyping()
      const kept = await holdBillHere(heldBill(latest(), withoutGst))
      // Nothing was kept in either case, so begin is not reached and the open bill stays on the
      // screen.
      if (kept === 'full' || kept === 'failed') {
        const full = trf('{0} bills are already on hold. Finish or discard one first.', HELD_MAX)
        setMessage(kept === 'full' ? full : cannotKeep())
        return
      }
      setMessage(null)
      await read()
      begin(EMPTY_DRAFT)
    })

  const bringBack = (id: string) =>
    alone(async () => {
      settleTyping()
      const open = latest()
      // An open bill without rows is not worth holding, so null goes in its place.
      const isSwapped = await swapHeldHere(
        id,
        open.rows.length > 0 ? heldBill(open, withoutGst) : null,
        async (bill) => {
          const { draft, leftOff, lostDiscount } = await draftOfHeld(bill)
          // Awaited before anything on the screen changes: if this copy fails, the callback
          // rejects, begin never runs and the bill stays held.
          await keepCopy(draft, withoutGst)
          const news = [
            leftOff > 0 && leftOffText(leftOff),
            lostDiscount && tr('The discount of this bill was not kept. Give it again.'),
          ]
          // With 2 items left off and the discount kept, just the first text remains; with
          // neither, '' becomes null and clears an older message.
          setMessage(news.filter(Boolean).join(' ') || null)
          setListOpen(false)
          begin(draft)
        },
      ).catch(() => null)
      const left = await read()
      // A swap that failed because the bill is no longer in the list needs no message, as the list
      // just read shows it gone.
      if (!isSwapped && isHeld(left, id)) setMessage(cannotKeep())
    })

  const discard = (id: string) =>
    alone(async () => {
      await takeHeldHere(id)
      setMessage(isHeld(await read(), id) ? cannotKeep() : null)
    })

  const toggleList = () => setListOpen(!isListOpen)
  return { held, isListOpen, toggleList, message, hold, bringBack, discard }
}
