import { createContext, useContext, useState } from 'react'
import type { Again } from '#/net/keep/again'
import { isQueued } from '#/net/keep/model'
import { isFinalRefusal } from '#/net/refusals'
import { mayAtTheTill } from '#/sell/till/staff/atTheTill'
import { syncNow } from '#/store/sync/syncNow'
import { dotted } from '#/ui/dotted'
import { type Book, type Booking, useBooking } from '#/ui/page/useBooking'
import { AnewForm } from './anew'
import { askedAtTill } from './askedAtTill'
import { useDesk } from './Desk'
import { tellNews } from './news'
import type { RecordOf, Write } from './rules/form'
import { useMayDo } from './useMaySend'

/** Closes the form that the caller stands in, where something can. */
export const CloseForm = createContext<(() => void) | null>(null)

export type AnyWrite = Write | `DELETE /${string}`

export interface DeedWords<Saved> {
  /** What is sent, with the id of its record: `POST /mandi/lots`, `PATCH /rentals/${id}`. */
  sends: AnyWrite
  /** The record, where the path names none: its id, or "new". */
  record?: string | undefined
  /** What the person tries, as a translated verb phrase: "take bookings". */
  doing: string
  /** Money that is no longer owed or received after it, such as "₹500.00": a till asks a manager as for a refund. */
  lowers?: string | undefined
  /** What was booked, translated, with its amount; without it, the name in the record. */
  tell?: ((booked: Saved) => string) | undefined
  /**
   * Where to go from here. Without it the form closes, as it does when the record still waits on this phone
   * and has nothing to show yet.
   */
  onSaved?: ((saved: Saved, close: () => void) => void) | undefined
  /** Before the form closes. False where there is more in it by now than what was saved. */
  settle?: ((saved: Saved) => boolean) | undefined
}

export interface Deed<Saved> extends Pick<
  Booking<Saved>,
  'busy' | 'running' | 'problem' | 'isLost' | 'own' | 'clear'
> {
  /** Whether the server takes it from this member: a button that would only be refused is not offered. */
  mayDo: boolean
  /** It was kept on this phone, and is sent when the signal returns. */
  isKept: boolean
  /**
   * Whether it was done. A till may ask a manager first, who does not see the form: `about` tells what is typed.
   */
  run: (...press: [...Parameters<Book<Saved>>, about?: string]) => Promise<boolean>
}

/** By this the form is known that is opened again. */
export const formName = (sends: string, record = ''): string => `${sends} ${record}`.trim()

/** What was refused and is booked by now: the next form does not begin with it. */
const entered = new WeakSet<Again>()

/** What the server refused of this very form. */
export function useAgain(sends: string, record = 'new'): Again | undefined {
  const { again } = useDesk()
  const { again: anew } = useContext(AnewForm)
  if (anew && !entered.has(anew) && sends.startsWith('POST') && record === 'new') return anew
  const isMine =
    again && !entered.has(again) && `${again.write.method} ${again.write.path}` === sends
  const isOfRecord = record === 'new' || Object.values(again?.body ?? {}).includes(record)
  return isMine && isOfRecord ? again : undefined
}

/** One press of a desk that saves something, and all that follows from it. */
export const useDeed = <Saved, Sends extends AnyWrite>(
  words: Omit<DeedWords<Saved>, 'sends'> & { sends: Sends } & RecordOf<Sends>,
): Deed<Saved> => useAnyDeed(words)

/** The same for the pieces of the kit, which ask for the record themselves. */
export function useAnyDeed<Saved>({
  sends,
  record,
  doing,
  lowers,
  tell,
  onSaved,
  settle = () => true,
}: DeedWords<Saved>): Deed<Saved> {
  const mayDo = useMayDo(sends)
  const again = useAgain(sends, record)
  const close = useContext(CloseForm)
  const [isKept, setKept] = useState(false)
  const { book, ...booking } = useBooking<Saved>({
    form: formName(sends, record),
    doing,
    tell,
    onFound: tellNews,
    again,
  })
  const run: Deed<Saved>['run'] = async (send, press, about) => {
    const asked = lowers ? 'refund' : askedAtTill(sends)
    if (asked && !(await mayAtTheTill(asked, dotted([doing, lowers, about])))) return false
    const saved = await (book as Book<Saved>)(
      async (keyed) =>
        send(keyed).catch((error: unknown) => {
          // Another phone has been at work: what is on the screen is older than the refusal.
          if (isFinalRefusal(error)) tellNews()
          throw error
        }),
      press,
    )
    if (saved === null) return false
    if (again) entered.add(again)
    const isWaiting = isQueued(saved)
    setKept(isWaiting)
    tellNews()
    // Money and stock that were booked there are counted on this phone, too.
    if (!isWaiting) void syncNow()
    if (!settle(saved)) return true
    const closes = () => close?.()
    if (onSaved && !isWaiting) onSaved(saved, closes)
    else closes()
    return true
  }
  return { ...booking, mayDo, isKept, run }
}
