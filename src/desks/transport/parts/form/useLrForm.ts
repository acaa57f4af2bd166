import { useEffect, useState } from 'react'
import { indiaDay } from '#/billing/indiaDay'
import { tr } from '#/i18n/tr'
import type { Again } from '#/net/keep/again'
import { alert } from '#/platform/alert'
import { findLocalCustomer } from '#/sell/bill/localFinders'
import { tellSavedElsewhere } from '#/documents/sales/parts/savedElsewhere'
import { useLoad } from '#/ui/page/useLoad'
import { useToday } from '#/ui/useToday'
import {
  createLorryReceipt,
  listLorryReceipts,
  listLrBranches,
  updateLorryReceipt,
} from '#/desks/transport/client'
import type { GstPaidBy, LorryReceipt } from '#/desks/transport/rules/lorryReceipt'
import { lrBody } from '#/desks/transport/rules/lrBody'
import {
  draftOfReceipt,
  type LrDraft,
  type LrStart,
  newDraft,
} from '#/desks/transport/rules/lrDraft'
import { lrProblem } from '#/desks/transport/rules/lrProblem'
import { useShopFacts } from '#/desks/transport/useShopFacts'
import { isRecord } from '#/net/isRecord'
import { unanswered } from '#/net/unanswered'
import { errText } from '#/ui/doc/errText'
import { useBooking } from '#/ui/page/useBooking'

export interface LrFormProps {
  /** The receipt to change. */
  existing?: LorryReceipt | undefined
  start?: LrStart | undefined
  /** One that the server has refused, to be put right. */
  again?: Again | undefined
  /** Told once something is typed, for the way back to ask. */
  onTyped?: (() => void) | undefined
  onSaved: (saved: LorryReceipt) => void
}

function firstDraft({ existing, start = {}, again }: LrFormProps, today: string): LrDraft {
  const names = { consignor: tr('Consignor'), consignee: tr('Consignee') }
  const sent: Partial<LorryReceipt> | undefined = again?.body
  return existing || sent
    ? // What was emptied in a refused change is missing in it, and stays empty.
      draftOfReceipt(sent ?? existing ?? {}, names, today)
    : newDraft(start, today)
}

/** A refused receipt names its parties by their ids alone. */
function usePartyNames(
  isWanted: boolean,
  { consignor, consignee }: LrDraft,
  take: (names: Partial<LrDraft>) => void,
): void {
  useEffect(() => {
    if (!isWanted) return
    for (const [field, party] of Object.entries({ consignor, consignee })) {
      if (!party) continue
      void findLocalCustomer(party.serverId).then((found) => {
        if (found) take({ [field]: { ...party, name: found.name } })
      })
    }
    // Once, for what the form began with.
    // eslint-disable-next-line react/exhaustive-deps
  }, [])
}

/** Other receipts with the same e-way bill number. */
function useSameEway(number: string, own: string | undefined): string[] {
  const isWhole = number.length === 12
  const { data } = useLoad(
    isWhole ? () => listLorryReceipts({ search: number, page: 1, limit: 10 }) : null,
    [number],
  )
  return (data?.items ?? []).flatMap((lr) =>
    lr.ewayBillNo === number && lr.id !== own && lr.status !== 'CANCELLED' ? lr.number : [],
  )
}

export type LrFormState = ReturnType<typeof useLrForm>

export function useLrForm(props: LrFormProps) {
  const { existing, again, onTyped, onSaved } = props
  const today = indiaDay(useToday())
  const form = `lorry receipt ${existing?.id ?? 'new'}`
  // A new one that was left before its answer came begins with what it held, unless it was opened for another.
  const [left] = useState(() => (existing || again ? undefined : unanswered(form)))
  const [draft, setDraft] = useState((): LrDraft => {
    const first = firstDraft(props, today)
    return !props.start && isRecord(left?.typed) ? { ...first, ...left.typed } : first
  })
  const [began] = useState(existing?.updatedAt)
  const change = (changes: Partial<LrDraft>) => {
    setDraft((now) => ({ ...now, ...changes }))
    onTyped?.()
  }
  usePartyNames(again !== undefined, draft, (names) => setDraft((now) => ({ ...now, ...names })))
  const facts = useShopFacts()
  const usualPayer: GstPaidBy = facts?.gtaForwardCharge ? 'TRANSPORTER' : 'CONSIGNOR'
  const gstPaidBy = draft.gstPaidBy || usualPayer
  const { data: branches } = useLoad(listLrBranches)
  const sameEway = useSameEway(draft.ewayBillNo, existing?.id)
  const { busy, problem, book } = useBooking<LorryReceipt>({ form, again, why: errText })

  async function save(isOver = false): Promise<void> {
    const problem = lrProblem(draft, today)
    if (problem) return alert(problem.title, problem.text)
    const body = lrBody(draft, gstPaidBy)
    const saved = await book(
      (keyed) =>
        existing
          ? updateLorryReceipt(existing.id, body, keyed, isOver ? undefined : began)
          : createLorryReceipt(body, keyed),
      {
        typed: draft,
        // What was made on an earlier visit may be another customer's: it is told of, and stays as it is.
        change: left
          ? undefined
          : ({ id, updatedAt }, keyed) => updateLorryReceipt(id, body, keyed, updatedAt),
        failed: (sentence, error) =>
          tellSavedElsewhere(error, () => void save(true)) ||
          alert(tr('Could not save it'), sentence),
      },
    )
    if (saved) onSaved(saved)
  }

  return {
    draft,
    change,
    gstPaidBy,
    sameEway,
    save,
    today,
    branches: branches?.items ?? [],
    isBusy: busy,
    problem,
  }
}
