import { type ReactNode, useState } from 'react'
import { tr } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { alert } from '#/platform/alert'
import { useRecordFix } from '#/sell/issued/fix/useRecordFix'
import type { FieldValues } from '#/trade/rules/withField'
import { useTradeView } from '#/trade/useTradeView'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { useTradeFieldsKnown } from '#/documents/purchases/tradeFieldsKnown'
import { tellSavedElsewhere } from '#/documents/sales/parts/savedElsewhere'
import type { FormProblem } from '#/documents/sales/rules/formProblem'
import { isRecord } from '#/net/isRecord'
import { unanswered } from '#/net/unanswered'
import { Note } from '#/ui/doc/Note'
import { errText } from '#/ui/doc/errText'
import { useBooking } from '#/ui/page/useBooking'
import type { DocLineRow } from '../rules/docLine'
import type { PartyPick } from './partyPick'

interface DocDraft {
  party: PartyPick | null
  rows: readonly DocLineRow[]
  tradeFields: FieldValues
}

interface SavedDoc {
  id: string
  updatedAt?: string | undefined
}

interface DocFormProps<Draft, Saved> {
  /** What it writes: "estimate", "challan". */
  of: string
  /** The one to change. */
  existing: Saved | undefined
  first: () => Draft
  onBack: () => void
  onSaved: (saved: Saved) => void
}

interface Sending<Body, Saved> {
  /** What is sent, or why it cannot be. */
  body: Body | FormProblem
  create: (body: Body, keyed: Keyed) => Promise<Saved>
  /** @param began the version that the form began with, unless somebody chose to replace a newer one */
  update: (id: string, body: Body, began: string | undefined, keyed: Keyed) => Promise<Saved>
  /** What a second press sends for the draft that the first one has made, where that is not the same. */
  asChange?: (body: Body) => Body
  /** The rows that are shown, where they are not those of the draft. */
  rows?: readonly DocLineRow[]
}

export interface DocForm<Draft, Saved> {
  draft: Draft
  change: (changes: Partial<Draft>) => void
  /** For a change that depends on what is there. */
  setDraft: (next: (now: Draft) => Draft) => void
  /** What it began with. */
  first: Draft
  isBusy: boolean
  trade: ReturnType<typeof useTradeView>
  /** Whether this server keeps what a trade writes on its documents. */
  knowsTradeFields: boolean
  /** For `TradeHeader`. */
  header: {
    party: PartyPick | null
    value: FieldValues
    onChange: (change: (now: FieldValues) => FieldValues) => void
    isSaved: boolean
  }
  back: () => void
  save: <Body extends { contactId?: string | undefined }>(
    sending: Sending<Body, Saved>,
  ) => Promise<void>
  /** Belongs somewhere on the screen. */
  sheet: ReactNode
}

/** What every form has that writes a document of a customer, its lines and what the trade asks. */
export function useDocForm<Draft extends DocDraft, Saved extends SavedDoc>({
  of,
  existing,
  first: firstDraft,
  onBack,
  onSaved,
}: DocFormProps<Draft, Saved>): DocForm<Draft, Saved> {
  const trade = useTradeView()
  const knowsTradeFields = useTradeFieldsKnown()
  const [first] = useState(firstDraft)
  // Read again meanwhile, the record is newer than what was typed over.
  const [began] = useState(existing?.updatedAt)
  const form = `${of} ${existing?.id ?? 'new'}`
  // A new one that was left before its answer came begins with what it held, unless it was opened for another.
  const [left] = useState(() => (existing ? undefined : unanswered(form)))
  const [draft, setDraft] = useState(() =>
    first.party === null && first.rows.length === 0 && isRecord(left?.typed)
      ? { ...first, ...left.typed }
      : first,
  )
  const back = useAskedBack(draft !== first, onBack)
  const { busy, problem, book } = useBooking<Saved>({ form, why: errText })
  const fix = useRecordFix()

  async function save<Body extends { contactId?: string | undefined }>(
    sending: Sending<Body, Saved>,
    isOver = false,
  ): Promise<void> {
    const { body, create, update, asChange = (same) => same, rows = draft.rows } = sending
    if ('title' in body) return alert(body.title, body.text)
    const refs = { partyId: body.contactId, itemIds: rows.map(({ productId }) => productId) }
    const saved = await book(
      (keyed) =>
        existing
          ? update(existing.id, body, isOver ? undefined : began, keyed)
          : create(body, keyed),
      {
        typed: draft,
        // What was made on an earlier visit may be another customer's: it is told of, and stays as it is.
        change: left
          ? undefined
          : ({ id, updatedAt }, keyed) => update(id, asChange(body), updatedAt, keyed),
        failed: (sentence, error) =>
          tellSavedElsewhere(error, () => void save(sending, true)) ||
          fix.refuse(tr('Could not save it'), sentence, refs, () => void save(sending, isOver)),
      },
    )
    if (saved) onSaved(saved)
  }

  return {
    draft,
    change: (changes) => setDraft((now) => ({ ...now, ...changes })),
    setDraft,
    first,
    isBusy: busy,
    trade,
    knowsTradeFields,
    header: {
      party: draft.party,
      value: draft.tradeFields,
      onChange: (next) =>
        setDraft((now) => {
          const tradeFields = next(now.tradeFields)
          return tradeFields === now.tradeFields ? now : { ...now, tradeFields }
        }),
      isSaved: existing !== undefined,
    },
    back,
    save: (sending) => save(sending),
    sheet: (
      <>
        {problem !== '' && <Note whole>{problem}</Note>}
        {fix.sheet}
      </>
    ),
  }
}
