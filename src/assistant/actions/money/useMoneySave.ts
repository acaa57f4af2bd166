import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import type { SaveContext } from '#/trade/rules/guide/guideSave'
import { tr } from '#/i18n/tr'
import { isRecord } from '#/net/isRecord'
import type { Keyed } from '#/net/requestHeaders'
import { unanswered } from '#/net/unanswered'
import type { MadeDoc, MoneyCardProps } from '../parts/cardProps'
import { useCardSave } from '../parts/useCardSave'
import { useKept } from '../parts/useKept'

/** What the first save gave. */
export interface Done {
  /** What the guide calls it: the party, the bill, what was paid for. */
  name: string
  made?: MadeDoc
  /** Which version of it was shown, for whoever issues it. */
  version?: string | undefined
  /** A sentence of its own. */
  said?: string
  /** Only a part was booked: the rest is done elsewhere. */
  isPart?: boolean
}

const textIn = (value: unknown): string | null =>
  typeof value === 'string' && value ? value : null

/** "INV-7 · ₹273.00": by what somebody knows again what his first press has booked. */
function tellBooked(booked: unknown): string {
  const record = isRecord(booked) ? booked : {}
  const paise = record['totalPaise'] ?? record['amountPaise']
  const name =
    textIn(record['invoiceNumber']) ??
    textIn(record['billNumber']) ??
    textIn(record['payerName']) ??
    textIn(record['category'])
  const told = [name, typeof paise === 'number' ? formatPaise(paise) : null].filter(Boolean)
  return told.join(' · ') || tr('what you typed first')
}

type Card = Pick<MoneyCardProps, 'saved' | 'declined' | 'replaced' | 'onSaved'>

/**
 * The life of a card that books money: it is written on, saved once, and a draft is then issued.
 * @param work what is booked and for whom, so that it is known again on another card
 */
export function useMoneySave({ saved, declined, replaced, onSaved }: Card, work: string) {
  const { online, busy, isOpen, problem, setProblem, save } = useCardSave(tellBooked)
  const [done, setDone] = useKept<Done | null>('done', () => null)
  // The same milk for the same customer is another bill tomorrow.
  const [day] = useKept('day', () => indiaDay())
  const form = `${work} ${day}`
  const isNew = !declined && !saved && !done
  // The press of another card, or of one that was on show when the application ended.
  const before = isNew && !busy && !isOpen ? unanswered(form) : undefined

  const book = (send: (context: SaveContext) => Promise<Done>, typed?: unknown) =>
    save(
      // Nobody knows whether the last press was booked: "nothing was saved" would be a guess.
      (context) => send(isOpen ? { ...context, online: true } : context),
      (answer) => {
        setDone(answer)
        onSaved({ name: answer.name, queued: false })
      },
      'save',
      { form, typed },
    )
  const issue = (
    send: (id: string, version: string | undefined, keyed: Keyed) => Promise<Partial<MadeDoc>>,
  ) => {
    const made = done?.made
    if (!made) return
    void save(
      ({ keyed }) => send(made.id, done.version, keyed),
      (issued) => setDone({ ...done, made: { ...made, ...issued, draft: false } }),
      'issue',
    )
  }
  return {
    online,
    busy,
    /** Nobody knows yet what became of the last press. */
    isOpen: isOpen && isNew,
    problem,
    setProblem,
    done,
    isNew,
    /** It takes input. */
    live: isNew && !busy && !isOpen && !replaced,
    isReplaced: Boolean(replaced),
    before,
    book,
    issue,
  }
}

export type MoneySave = ReturnType<typeof useMoneySave>
