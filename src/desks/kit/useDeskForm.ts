import { useEffect, useRef, useState } from 'react'
import { tellSavedElsewhere } from '#/documents/sales/parts/savedElsewhere'
import { tr, trf } from '#/i18n/tr'
import { isRecord } from '#/net/isRecord'
import { beganWith, type Keyed } from '#/net/requestHeaders'
import { unanswered } from '#/net/unanswered'
import { useHeld } from '#/ui/page/leaving'
import { tellNews } from './news'
import {
  type Body,
  bodyOf,
  type Fields,
  isChanged,
  problemOf,
  type Raw,
  rawOf,
  type RecordOf,
  type Start,
  stopperOf,
  type Values,
  valuesOf,
  type Write,
} from './rules/form'
import { type DeedWords, formName, useAgain, useAnyDeed } from './useDeed'

/** What a box of the kit is drawn from. */
export interface Box<Of extends Fields[string]> {
  field: Of
  label: string
  value: ReturnType<Of['write']>
  onChange: (value: ReturnType<Of['write']>) => void
  /** What is wrong with it. */
  problem: string | undefined
}

interface DeskFormWords<Of extends Fields, Sends extends Write, Saved> extends Omit<
  DeedWords<Saved>,
  'mayClose'
> {
  sends: Sends
  fields: Of
  /** The record as it is, or what is known of a new one. */
  start?: Start<Of>
  /** The `updatedAt` of the record: what another device saves meanwhile is not undone unseen. */
  began?: string | undefined
  /** Hands on what it is given: `(body, keyed) => updateRental(id, body, keyed)`. */
  send: (body: Body<Of, Sends>, keyed: Keyed, values: Values<Of>) => Promise<Saved>
  /** Of a form that stays open: what the next entry begins with, too. */
  keeps?: readonly (keyof Of & string)[]
}

export interface DeskForm<Of extends Fields = Fields> {
  /** For a box: `<TextBox {...form.of('name')} />`. What is not drawn for another choice counts as empty. */
  of: <Name extends keyof Of & string>(name: Name) => Box<Of[Name]>
  /** What the boxes say now. */
  values: Values<Of>
  /** Fills boxes in, as after a scan. */
  put: (values: Start<Of>) => void
  save: () => void
  busy: boolean
  /** Why nothing was saved; empty while there is nothing to say. */
  problem: string
  isKept: boolean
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
  ...words
}: DeskFormWords<Of, Sends, Saved> & RecordOf<Sends>): DeskForm<Of> {
  const { sends, record } = words
  const refused = useAgain(sends, record)
  const [held, setHeld] = useState<Held>(() => {
    const first = rawOf(fields, start)
    const lost = unanswered(formName(sends, record))?.typed
    if (isRecord(lost)) return lost as unknown as Held
    const sent = Object.fromEntries(
      Object.entries(fields).filter(([name]) => refused && Object.hasOwn(refused.body, name)),
    )
    return { raw: { ...first, ...rawOf(sent, refused?.body ?? {}) }, first, began }
  })
  const [isTried, setTried] = useState(false)
  const [late, setLate] = useState('')
  const latest = useRef(held)
  useEffect(() => {
    latest.current = held
  })
  const { raw, first } = held
  const { drawn, awayNow } = useAway(raw)

  const deed = useAnyDeed<Saved>({ ...words, mayClose: () => latest.current.raw === raw })
  const { busy, isKept } = deed
  useHeld(isChanged(fields, raw, first) ? 'typed' : null)

  const type = (changes: Raw) => {
    deed.clear()
    setLate('')
    setHeld((now) => ({ ...now, raw: { ...now.raw, ...changes } }))
  }

  async function save(isOver = false): Promise<void> {
    const away = awayNow()
    const filled = { raw, first, away }
    setTried(true)
    if (stopperOf(fields, filled) !== null) return
    const body = bodyOf(sends, fields, filled)
    const values = valuesOf(fields, withoutAway(fields, raw, away))
    const call = async (keyed: Keyed, version: string | undefined): Promise<Saved> => {
      const headers = { ...keyed.headers, ...beganWith(version).headers }
      try {
        return await send(body, { headers }, values)
      } catch (error) {
        if (tellSavedElsewhere(error, () => void save(true))) tellNews()
        throw error
      }
    }
    let saved: Saved | undefined
    const isDone = await deed.run(
      async (keyed) => (saved = await call(keyed, isOver ? undefined : held.began)),
      {
        typed: held,
        ...(!sends.startsWith('POST') && {
          change: (booked, keyed) => call(keyed, updatedAtOf(booked)),
        }),
      },
    )
    if (isDone) afterSave(saved)
  }

  /** The form may still be open, and may hold what was typed while the answer was on its way. */
  function afterSave(saved: Saved | undefined): void {
    setTried(false)
    const isNew = sends.startsWith('POST')
    const isLate = latest.current.raw !== raw
    if (isNew && isLate) {
      setLate(
        trf(
          'Your first press was booked: {0}. What you changed after it is not in there. Press again only to book this as well.',
          saved === undefined ? '' : (words.tell?.(saved) ?? ''),
        ),
      )
      return
    }
    const kept = Object.fromEntries(keeps.map((name) => [name, raw[name]]))
    setHeld((now) =>
      isNew
        ? { ...now, raw: { ...first, ...kept }, first: { ...first, ...kept } }
        : { raw: now.raw, first: raw, began: updatedAtOf(saved) ?? now.began },
    )
  }

  const stopper = isTried && !busy ? stopperOf(fields, { raw, first, away: awayNow() }) : null
  const stopped = stopper === null ? undefined : fields[stopper]
  return {
    of: (name) => {
      drawn.add(name)
      const field = fields[name]!
      const value = raw[name] as ReturnType<Of[typeof name]['write']>
      const wrong = problemOf(field, value)
      const isSaid = isTried || (wrong === field.ask && !isOnItsWay(value))
      return {
        field,
        label: tr(field.label),
        value,
        onChange: (next) => type({ [name]: next }),
        problem: wrong !== null && isSaid ? tr(wrong) : undefined,
      }
    },
    values: valuesOf(fields, raw),
    put: (values) => {
      const some = Object.fromEntries(Object.entries(fields).filter(([name]) => name in values))
      type(rawOf(some, values))
    },
    save: () => void save(),
    busy,
    problem: stopped
      ? `${tr(stopped.label)}: ${tr(problemOf(stopped, raw[stopper ?? '']) ?? '')}`
      : late || deed.problem,
    isKept,
    sends,
  }
}

/** "12." becomes "12.50". */
const isOnItsWay = (value: unknown): boolean => typeof value === 'string' && value.endsWith('.')

const withoutAway = (fields: Fields, raw: Raw, away: ReadonlySet<string>): Raw => ({
  ...raw,
  ...Object.fromEntries([...away].map((name) => [name, fields[name]?.empty])),
})

/**
 * The boxes that a choice has taken away: they were drawn until something else in the form was changed. One
 * that is only folded away, with nothing changed, keeps what it holds.
 */
function useAway(raw: Raw) {
  const drawn = new Set<string>()
  const last = useRef({ raw, drawn, away: new Set<string>() })
  useEffect(() => {
    const { raw: before, drawn: shown, away } = last.current
    for (const name of shown) {
      if (before !== raw && !drawn.has(name)) away.add(name)
      else away.delete(name)
    }
    last.current = { raw, drawn, away }
  })
  const awayNow = (): ReadonlySet<string> => {
    const { drawn: shown, away } = last.current
    return new Set([...away].filter((name) => !shown.has(name)))
  }
  return { drawn, awayNow }
}
