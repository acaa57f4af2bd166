/*
 * Holds the draft of one expense or other income and takes it to the server as a new entry, a
 * correction or a cancellation. The side and the presence of `entry` choose the call. Edits go
 * through `change` into the draft, the figures and the account are derived from it on each render,
 * and `save` builds the body from them. Tax kept back lives beside the draft in its own state. The
 * first draft is made once, so another entry needs a newly mounted form.
 */
import { useMemo, useState } from 'react'
import { formatPaise } from '#/billing/units'
import { listAccounts } from '#/books/banking/client'
import { tr, trf } from '#/i18n/tr'
import { useTradeView } from '#/trade/useTradeView'
import { indiaDayOf } from '#/ui/dates'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { useBooking } from '#/ui/page/useBooking'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { type Settled, voidExpense, voidOtherIncome } from './client'
import {
  type EntryDraft,
  entryDraft,
  entryFigures,
  type EntryStart,
  expenseBody,
  incomeBody,
} from './rules/entryDraft'
import type { EntryListRow } from './rules/entryRow'
import { defaultExpenseAccountId } from './rules/expenseAccount'
import type { ExpensePrefill } from './rules/expensePrefill'
import type { Side } from './rules/sideTexts'
import { correctEarned, correctSpent, earn, settledWords, spend } from './spend'
import { useCategoryName } from './useCategoryChips'
import { tdsBody, type TdsValue } from '../rules/tdsValue'

export interface EntryFormProps {
  side: Side
  /** Categories that the shop has used. */
  used: readonly string[]
  /** The entry to correct; without one the form records a new one. */
  entry?: EntryListRow | undefined
  scan?: ExpensePrefill | undefined
  start?: EntryStart | undefined
  online: boolean
  onBack: () => void
  /** What was done, in a sentence. */
  onSaved: (message: string) => void
  /** Something was booked, and the form stays. */
  onBooked: () => void
}

const amountOf = ({ totalPaise }: Settled): string => formatPaise(totalPaise)

/**
 * Expects the category in the user's language already. An empty one ends the sentence at the
 * amount, so that "under" is not left hanging.
 */
function savedWords(total: string, category: string, isCorrection: boolean): string {
  if (!category) return isCorrection ? trf('{0} corrected.', total) : trf('{0} recorded.', total)
  return isCorrection
    ? trf('{0} corrected under {1}.', total, category)
    : trf('{0} recorded under {1}.', total, category)
}

/** The one draft of an entry, what follows from it, and its way into the books. */
export function useEntryForm(props: EntryFormProps) {
  const { side, entry, scan, start, onBack, onSaved, onBooked } = props
  const isOut = side === 'out'
  const isCorrection = entry !== undefined
  const [draft, setDraft] = useState(() => entryDraft({ entry, scan, start }))
  const [isTyped, setTyped] = useState(false)
  // Merges into the latest draft, so two changes in one event both survive, and marks the form as
  // touched for the question on leaving.
  const change = (changes: Partial<EntryDraft>) => {
    setDraft((before) => ({ ...before, ...changes }))
    setTyped(true)
  }
  // Income has no account to pay from, so nothing is loaded and `accounts` stays empty.
  const { data } = useLoadOnline(isOut ? listAccounts : null, [isOut])
  const accounts = useMemo(() => data?.accounts.filter(({ isActive }) => isActive) ?? [], [data])
  // Until somebody picks an account, the default follows the draft's source and the active
  // accounts.
  const accountId = draft.accountId ?? defaultExpenseAccountId(draft.source, accounts)

  const { profile, ready } = useTradeView()
  const offersVehicle = isOut && ready && Boolean(profile.docs?.includes('consignmentNote'))

  const nameOf = useCategoryName()
  const figures = entryFigures(draft)
  const [tds, setTds] = useState<TdsValue>('off')
  /** The tax that was kept back on the entry is taken off it. */
  const [dropsTds, setDropsTds] = useState(false)
  // The tax choices stand outside the draft, so they have to count as changes here by themselves.
  const back = useAskedBack(isTyped || dropsTds || tds !== 'off', onBack)
  const saving = useBooking<Settled>({
    form: `money ${side} ${entry?.id ?? 'new'}`,
    doing: isOut ? tr('record expenses') : tr('record other income'),
    tell: amountOf,
    onFound: onBooked,
  })
  const hasAmount = (figures.taxablePaise ?? 0) > 0
  // While the tax choice is still 'waiting', saving is held back even with an amount.
  const canSave = hasAmount && tds !== 'waiting'

  async function save(): Promise<void> {
    const { taxablePaise } = figures
    if (!taxablePaise) return
    // An empty day means today in India, not in UTC: at 20:00 UTC it is already 01:30 of the next
    // day there. It goes with new entries alone.
    const day = `${draft.day || indiaDayOf(Date.now())}T00:00:00.000Z`
    const sent = { taxablePaise, isCorrection }
    const saved = await saving.book((keyed) => {
      if (!isOut) {
        const body = incomeBody(draft, sent)
        return entry
          ? correctEarned(entry.id)(body, keyed)
          : earn({ ...body, incomeDate: day }, keyed)
      }
      // The tax is spread last, so it wins over a field of the same name. Dropping it sends an
      // explicit 0, but only while no new tax is chosen: a new choice goes before the drop.
      const body = {
        ...expenseBody(draft, { ...sent, accountId, offersVehicle }),
        ...(tds === 'off' && dropsTds ? { tdsPaise: 0 } : tdsBody(tds)),
      }
      return entry
        ? correctSpent(entry.id)(body, keyed)
        : spend({ ...body, expenseDate: day }, keyed)
    })
    // Without a result nothing is told and the form stays open with its draft.
    if (!saved) return
    const category = nameOf(draft.category.trim())
    // Money that settled a debt names the person instead of the category, since it isn't found
    // under one.
    onSaved(settledWords(saved) ?? savedWords(amountOf(saved), category, isCorrection))
  }

  const cancelling = useBooking<true>({
    form: `cancel money ${side} ${entry?.id ?? ''}`,
    doing: isOut ? tr('cancel expenses') : tr('cancel other income'),
    tell: () => (entry ? amountOf(entry) : ''),
  })
  async function cancel(reason: string): Promise<void> {
    if (!entry) return
    // The result of the void call is not used; true merely marks that it went through.
    const done = await cancelling.book(async (keyed) => {
      await (isOut ? voidExpense : voidOtherIncome)(entry.id, reason, keyed)
      return true
    })
    if (done) onSaved(tr('Cancelled. It no longer counts in your totals.'))
  }

  return {
    draft,
    change,
    figures,
    accounts,
    accountId,
    offersVehicle,
    isCorrection,
    back,
    setTds,
    dropsTds,
    // Goes one way: only a newly mounted form starts with the tax kept again.
    dropTds: () => setDropsTds(true),
    save,
    canSave,
    hasAmount,
    isSaving: saving.busy,
    cancel,
    isCancelling: cancelling.busy,
    problem: saving.problem || cancelling.problem,
  }
}

export type EntryFormState = ReturnType<typeof useEntryForm>
