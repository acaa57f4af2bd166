/*
 * Keeps the ids of items that still need a GST answer, groups those items by HSN code with the
 * question for each, and saves an answer for a whole group. The ids are looked up on mount and
 * whenever the sync changes between busy and idle. After a saved answer they are taken out here at
 * once and a sync is started.
 */
import { useCallback, useEffect, useMemo, useState } from 'react'
import { itemsNeedingGstAnswer } from '#/billing/gstAnswers'
import { kindOf, questionFor } from '#/billing/gstQuestions'
import { groupByHsn } from '#/billing/legalRate'
import type { GstAnswerOption } from '#/billing/rateBook'
import { saveGstAnswer } from '#/billing/saveGstAnswer'
import { useGstQuestions } from '#/billing/useGstQuestions'
import { tr } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'
import { onSyncBusyChange } from '#/store/sync/busy'
import { syncNow } from '#/store/sync/syncNow'
import { useConnection } from '#/store/useConnection'
import { errorText } from '#/ui/form/failures'
import { useBooking } from '#/ui/page/useBooking'

/** The items whose rate hangs on how they are sold, which nobody has said yet. */
export function useOwedAnswers(items: readonly Product[] | undefined) {
  const { online } = useConnection()
  const questions = useGstQuestions(online)
  const [owing, setOwing] = useState<ReadonlySet<string>>(new Set())
  const { busy: isBusy, book } = useBooking({
    why: (error) => errorText(error, tr('Something went wrong')),
    failed: tr('Could not save item'),
  })

  // A sync pass finds out which items have a question.
  const look = useCallback(() => void itemsNeedingGstAnswer().then(setOwing), [])
  // The returned function ends the listening when the list goes away.
  useEffect(() => {
    look()
    return onSyncBusyChange(look)
  }, [look])

  // A code without a question gives no group, though its items stay in "owing" and their rows stay
  // marked.
  const groups = useMemo(() => {
    const rows = owing.size === 0 ? [] : (items ?? []).filter(({ id }) => owing.has(id))
    return groupByHsn(rows.map((p) => ({ p }))).flatMap(({ hsn, rows: inGroup }) => {
      const question = questionFor(questions ?? [], hsn, kindOf(hsn))
      return question ? [{ hsn, question, items: inGroup.map(({ p }) => p) }] : []
    })
  }, [items, owing, questions])

  // Items are saved one after another, and a failure stops the loop. If the third of five fails,
  // two are saved but all five stay in "owing" until the next look.
  async function answerAll(group: readonly Product[], option: GstAnswerOption): Promise<void> {
    const isDone = await book(async () => {
      for (const item of group) await saveGstAnswer(item, option)
    })
    if (!isDone) return
    const answered = new Set(group.map(({ id }) => id))
    // Works on the newest set, as a sync may have replaced it during the saving.
    setOwing((before) => new Set([...before].filter((id) => !answered.has(id))))
    void syncNow()
  }
  return {
    owing,
    groups,
    isBusy,
    answer: (group: readonly Product[], option: GstAnswerOption) => void answerAll(group, option),
  }
}
