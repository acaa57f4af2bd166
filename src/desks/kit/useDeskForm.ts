import { useCallback, useContext, useEffect, useRef, useState } from 'react'
import { tellSavedElsewhere } from '#/documents/sales/parts/savedElsewhere'
import { tr } from '#/i18n/tr'
import { isRecord } from '#/net/isRecord'
import { isNotFound } from '#/net/refusals'
import { beganWith, type Keyed } from '#/net/requestHeaders'
import { unanswered } from '#/net/unanswered'
import { dotted } from '#/ui/dotted'
import { useHeld } from '#/ui/page/leaving'
import { tellFirst, tellRecord } from '#/ui/page/useBooking'
import { AnewForm, enterAnew } from './anew'
import { boxOf, type BoxSource, labelOf } from './boxOf'
import {
  type Body,
  bodyOf,
  type Fields,
  isChanged,
  type Raw,
  rawOf,
  type RecordOf,
  same,
  type Start,
  stopperOf,
  type Values,
  valuesOf,
  type Write,
} from './rules/form'
import { savedNow } from './savedNow'
import { useDrawn } from './useDrawn'
import { type DeedWords, formName, useAgain, useAnyDeed } from './useDeed'

interface DeskFormWords<Of extends Fields, Sends extends Write, Saved> extends Omit<
  DeedWords<Saved>,
  'settle'
> {
  sends: Sends
  fields: Of
  /** The record as it is, or what is known of a new one. */
  start?: Start<Of>
  /** The `updatedAt` of the record: what another device saves meanwhile is not undone unseen. */
  began?: string | undefined
  /**
   * Hands on what it is given: `(body, keyed) => updateRental(id, body, keyed)`. Of a form with several
   * buttons, `as` is what the pressed one gave to `save`.
   */
  send: (body: Body<Of, Sends>, keyed: Keyed, values: Values<Of>, as: string) => Promise<Saved>
  /** For the manager whom a till asks, and who does not see the form: the sum that an empty box stands for. */
  empty?: (values: Values<Of>) => string | false
  /** What else stops the save, as a whole sentence: it is said as soon as every box can be read. */
  check?: (values: Values<Of>) => string | null
  /** Of a `PATCH` that sends the whole record, as a `PUT` does: what it leaves out is emptied. */
  sendsAll?: boolean
  /** Each save is an entry of its own, after which the boxes are empty again; so after every `POST`. */
  isEntry?: boolean
  /** What the next entry begins with, too. */
  keeps?: readonly (keyof Of & string)[]
  /**
   * For a form under which another record is chosen: it begins anew, but for these boxes. Without it what was
   * typed stays, since a record that was entered without a signal gets another id when it is sent.
   */
  stays?: readonly (keyof Of & string)[]
}

export interface DeskForm<Of extends Fields = Fields> extends BoxSource<Of> {
  /** Fills boxes in, as after a scan. */
  put: (values: Start<Of>) => void
  save: (as?: string) => void
  busy: boolean
  /** The answer to the last press got lost: the next one tells what became of it, and must be possible. */
  isLost: boolean
  /** Why nothing was saved; empty while there is nothing to say. */
  problem: string
  isKept: boolean
  /** What the record says by now, where the refused change that the form began with says something else. */
  savedNow: string
  /** The form stays on the screen as it was saved, with nothing typed since. */
  isSaved: boolean
  sends: Write
}

/** Where the boxes stand, and what was there when the form began. */
interface Held {
  /** By its name; another record has a form of its own. */
  form: string
  raw: Raw
  first: Raw
  began: string | undefined
}

const updatedAtOf = (saved: unknown): string | undefined =>
  isRecord(saved) && typeof saved['updatedAt'] === 'string' ? saved['updatedAt'] : undefined

/**
 * A form of a desk. It has one key until its answer is known, asks before it is left, stops at what it cannot
 * read, begins with what the server refused, and says what became of a press.
 */
export function useDeskForm<const Of extends Fields, Sends extends Write, Saved>({
  fields,
  start = {},
  began,
  send,
  keeps = [],
  sendsAll = false,
  stays,
  isEntry = false,
  empty = () => false,
  check = () => null,
  ...words
}: DeskFormWords<Of, Sends, Saved> & RecordOf<Sends>): DeskForm<Of> {
  const { sends, record } = words
  const refused = useAgain(sends, record)
  const isNew = isEntry || sends.startsWith('POST') || record === 'new'
  const known = rawOf(fields, start)
  const [seen, setSeen] = useState({ known, began })
  const form = formName(sends, record)
  const begin = (before?: Held): Held => {
    const lost = unanswered(form)?.typed
    if (isRecord(lost)) return { ...(lost as unknown as Held), form }
    const sent = Object.fromEntries(
      Object.entries(fields).filter(
        ([name]) => refused && (sendsAll || Object.hasOwn(refused.body, name)),
      ),
    )
    const going = (boxes: Raw) =>
      Object.fromEntries((stays ?? []).map((name) => [name, boxes[name]]))
    const first = { ...known, ...(before && going(before.first)) }
    const raw = { ...first, ...(before && going(before.raw)), ...rawOf(sent, refused?.body ?? {}) }
    return { form, raw, first, began }
  }
  const [held, setHeld] = useState(() => begin())
  const [isTried, setTried] = useState(false)
  const [isSent, setSent] = useState(false)
  const [late, setLate] = useState('')
  const [isSaved, setSaved] = useState(false)
  const { enter } = useContext(AnewForm)
  const latest = useRef(held)
  useEffect(() => {
    latest.current = held
  })
  const { raw, first } = held
  const { drawn, awayNow, hiddenNow } = useAway(fields, raw)

  const deed = useAnyDeed<Saved>({ ...words, settle })
  const { busy, isKept, isLost } = deed
  const isTyped = isChanged(fields, raw, first)
  if (stays && held.form !== form) {
    setSeen({ known, began })
    setHeld(begin(held))
    setTried(false)
    setSent(false)
    setLate('')
    setSaved(false)
  } else if (!busy && !isLost && !(isSent && isNew) && !same(seen, { known, began })) {
    // An entry that was sent stays as it is until it is booked.
    setSeen({ known, began })
    setHeld((now) => followed(now, seen, { known, began }))
  }
  const letGo = useHeld(isTyped ? 'typed' : null)

  const clear = useRef(deed.clear)
  useEffect(() => {
    clear.current = deed.clear
  })
  const type = useCallback((changes: Raw) => {
    clear.current()
    setLate('')
    setSaved(false)
    setHeld((now) => ({ ...now, raw: { ...now.raw, ...changes } }))
  }, [])

  // What is due by now may have been paid by that very press: it is asked again, not checked again.
  const asked = isLost ? unanswered(form)?.typed : undefined
  const isAskedAgain = isRecord(asked) && same(asked['raw'], raw)

  async function save(as = '', isOver = false): Promise<void> {
    const away = awayNow()
    const filled = { raw, first, away }
    setTried(true)
    const values = valuesOf(fields, withoutAway(fields, raw, away))
    const isStopped = stopperOf(fields, { raw, away: hiddenNow() }) !== null
    if (!isAskedAgain && (isStopped || check(values) !== null)) {
      // What the last press came to has been read.
      clear.current()
      setLate('')
      return
    }
    const body = bodyOf(sends, fields, filled)
    const call = async (keyed: Keyed, version: string | undefined): Promise<Saved> => {
      try {
        return await send(body, beganWith(version, keyed), values, as)
      } catch (error) {
        // By the time of the answer the boxes that nobody has typed into are as they were saved there.
        tellSavedElsewhere(error, () => void saveNow.current(as, true))
        if (enter && !isNew && isNotFound(error)) {
          await enterAnew(enter, sends.replace(/^\S+ /, ''), bodyOf('POST /', fields, filled))
        }
        throw error
      }
    }
    setSent(true)
    const sums = Object.entries(fields).map(([name, { kind, label }]) => {
      const typed = raw[name]
      return kind === 'decimal' && typeof typed === 'string' && typed && `${tr(label)}: ${typed}`
    })
    const press = {
      step: as,
      typed: held,
      ...(!isNew && {
        change: (booked: Saved, keyed: Keyed) => call(keyed, updatedAtOf(booked)),
      }),
    }
    const began = isOver ? undefined : held.began
    await deed.run((keyed) => call(keyed, began), press, dotted([...sums, empty(values)]))
  }

  const saveNow = useRef(save)
  useEffect(() => {
    saveNow.current = save
  })

  /** What was typed while the answer was on its way is not in what was saved, and stays. */
  function settle(saved: Saved): boolean {
    if (stays && latest.current.form !== form) {
      // The next record was chosen before the answer came, and what this one was saved with is still there.
      const isLeft = (now: Held, name: string) => same(now.raw[name], raw[name])
      const gone = stays.filter((name) => !keeps.includes(name))
      setHeld((now) => {
        const left = gone.filter((name) => isLeft(now, name)).map((name) => [name, now.first[name]])
        return { ...now, raw: { ...now.raw, ...Object.fromEntries(left) } }
      })
      return false
    }
    setTried(false)
    setSent(false)
    const isWhole = latest.current.raw === raw
    if (isWhole) letGo()
    // Of a form that closes, or leads on, nobody sees it.
    setSaved(isWhole)
    if (!isNew) {
      setHeld((now) => ({ ...now, first: raw, began: updatedAtOf(saved) ?? now.began }))
    } else if (isWhole) {
      const next = { ...known, ...Object.fromEntries(keeps.map((name) => [name, raw[name]])) }
      setHeld((now) => ({ ...now, raw: next, first: next }))
    } else setLate(tellFirst((words.tell ?? tellRecord)(saved)))
    return isWhole
  }

  const stopper = stopperOf(fields, { raw, away: hiddenNow() })
  const stopped =
    stopper === null
      ? // A form that was only opened has done nothing wrong.
        isTyped || isTried
        ? check(valuesOf(fields, withoutAway(fields, raw, awayNow())))
        : null
      : isTried
        ? `${labelOf(stopper)}: ${tr(stopper.ask)}`
        : null
  return {
    fields,
    of: (name) => {
      drawn.add(name)
      return boxOf(fields, name, { raw, isTried, type })
    },
    values: valuesOf(fields, raw),
    put: (values) => {
      const some = Object.fromEntries(Object.entries(fields).filter(([name]) => name in values))
      type(rawOf(some, values))
    },
    save: (as) => void save(as),
    busy,
    isLost,
    // Until something is typed: what is due by now may be less than what was just booked.
    problem: late || deed.problem || (!busy && !isAskedAgain && stopped) || '',
    isKept,
    savedNow: refused && !isNew ? savedNow(fields, raw, known) : '',
    isSaved,
    sends,
  }
}

interface Known {
  known: Raw
  began: string | undefined
}

/** Boxes that nobody has typed into go with the record, as after another device has changed it. */
function followed(held: Held, before: Known, now: Known): Held {
  const { raw, first, began } = held
  const news = Object.entries(now.known).filter(([name, value]) => !same(value, before.known[name]))
  const free = news.filter(([name]) => same(raw[name], first[name]))
  const taken = Object.fromEntries(free)
  // What was typed over news would undo them: the server is told what it was changed from.
  const hasAll = free.length === news.length && began === before.began
  return {
    ...held,
    raw: { ...raw, ...taken },
    first: { ...first, ...taken },
    began: hasAll ? now.began : began,
  }
}

const withoutAway = (fields: Fields, raw: Raw, away: ReadonlySet<string>): Raw => ({
  ...raw,
  ...Object.fromEntries([...away].map((name) => [name, fields[name]?.empty])),
})

/** The boxes that are not there: taken away by a choice, or never drawn. */
function useAway(fields: Fields, raw: Raw) {
  const seen = useRef({ away: new Set<string>(), ever: new Set<string>() })
  const drawn = useDrawn(raw, (shown, gone) => {
    const { away, ever } = seen.current
    for (const name of shown) {
      ever.add(name)
      away.delete(name)
    }
    for (const name of gone) away.add(name)
  })
  const latest = useRef(drawn)
  useEffect(() => {
    latest.current = drawn
  })
  const isThere = (name: string) => latest.current.has(name)
  return {
    drawn,
    awayNow: (): ReadonlySet<string> =>
      new Set([...seen.current.away].filter((name) => !isThere(name))),
    /** Nobody can fill in what is not there. */
    hiddenNow: (): ReadonlySet<string> => {
      const { away, ever } = seen.current
      const isHidden = (name: string) => !isThere(name) && (away.has(name) || !ever.has(name))
      return new Set(Object.keys(fields).filter(isHidden))
    },
  }
}
