import { useCallback, useEffect, useRef, useState } from 'react'
import { tellSavedElsewhere } from '#/documents/sales/parts/savedElsewhere'
import { tr } from '#/i18n/tr'
import { isRecord } from '#/net/isRecord'
import { beganWith, type Keyed } from '#/net/requestHeaders'
import { unanswered } from '#/net/unanswered'
import { useHeld } from '#/ui/page/leaving'
import { tellFirst, tellRecord } from '#/ui/page/useBooking'
import { boxOf, type BoxSource } from './boxOf'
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
  /** What else stops the save, as a whole sentence: it is said as soon as every box can be read. */
  check?: (values: Values<Of>) => string | null
  /** Of a `PATCH` that sends the whole record, as a `PUT` does: what it leaves out is emptied. */
  sendsAll?: boolean
  /** Each save is an entry of its own, after which the boxes are empty again; so after every `POST`. */
  isEntry?: boolean
  /** What the next entry begins with, too. */
  keeps?: readonly (keyof Of & string)[]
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
  /** A record that stays on the screen as it was saved, with nothing typed since. */
  isSaved: boolean
  sends: Write
}

/** Where the boxes stand, and what was there when the form began. */
interface Held {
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
  isEntry = false,
  check = () => null,
  ...words
}: DeskFormWords<Of, Sends, Saved> & RecordOf<Sends>): DeskForm<Of> {
  const { sends, record } = words
  const refused = useAgain(sends, record)
  const isNew = isEntry || sends.startsWith('POST') || record === 'new'
  const known = rawOf(fields, start)
  const [seen, setSeen] = useState({ known, began })
  const [held, setHeld] = useState<Held>(() => {
    const first = known
    const lost = unanswered(formName(sends, record))?.typed
    if (isRecord(lost)) return lost as unknown as Held
    const sent = Object.fromEntries(
      Object.entries(fields).filter(
        ([name]) => refused && (sendsAll || Object.hasOwn(refused.body, name)),
      ),
    )
    return { raw: { ...first, ...rawOf(sent, refused?.body ?? {}) }, first, began }
  })
  const [isTried, setTried] = useState(false)
  const [late, setLate] = useState('')
  const [isSaved, setSaved] = useState(false)
  const latest = useRef(held)
  useEffect(() => {
    latest.current = held
  })
  const { raw, first } = held
  const { drawn, awayNow, hiddenNow } = useAway(fields, raw)

  const deed = useAnyDeed<Saved>({ ...words, settle })
  const { busy, isKept, isLost } = deed
  const isTyped = isChanged(fields, raw, first)
  // What was sent stays as it is until it is booked.
  if (!busy && !isLost && !isTried && !same(seen, { known, began })) {
    setSeen({ known, began })
    setHeld((now) => followed(now, seen.known, { known, began }))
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
  const asked = isLost ? unanswered(formName(sends, record))?.typed : undefined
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
      const headers = { ...keyed.headers, ...beganWith(version).headers }
      try {
        return await send(body, { headers }, values, as)
      } catch (error) {
        tellSavedElsewhere(error, () => void save(as, true))
        throw error
      }
    }
    await deed.run((keyed) => call(keyed, isOver ? undefined : held.began), {
      step: as,
      typed: held,
      ...(!isNew && { change: (booked, keyed) => call(keyed, updatedAtOf(booked)) }),
    })
  }

  /** What was typed while the answer was on its way is not in what was saved, and stays. */
  function settle(saved: Saved): boolean {
    setTried(false)
    const isWhole = latest.current.raw === raw
    if (isWhole) letGo()
    if (!isNew) {
      // Whoever leads on from here says so there.
      setSaved(isWhole && !words.onSaved)
      setHeld((now) => ({ raw: now.raw, first: raw, began: updatedAtOf(saved) ?? now.began }))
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
        ? `${tr(stopper.label)}: ${tr(stopper.ask)}`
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

/** Boxes that nobody has typed into go with the record, as after another device has changed it. */
function followed(
  { raw, first, began }: Held,
  before: Raw,
  now: { known: Raw; began: string | undefined },
): Held {
  const isFree = (name: string) => same(raw[name], first[name])
  const news = Object.fromEntries(
    Object.entries(now.known).filter(([name, value]) => !same(value, before[name]) && isFree(name)),
  )
  const isWhole = Object.keys(raw).every(isFree)
  return {
    raw: { ...raw, ...news },
    first: { ...first, ...news },
    began: isWhole ? now.began : began,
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
