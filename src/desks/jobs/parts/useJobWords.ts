import { tr } from '#/i18n/tr'
import { useTrade } from '#/trade/useTrade'
import { itemHintOf, type JobWords, wordsOf } from '../rules/jobWords'
import type { JobKind } from '../rules/kindsFor'

/** What the boxes of a job are called in this shop. */
export function useJobWords(
  kind: JobKind | null | undefined,
): JobWords & { /** What an empty item box says. */ itemHint: string } {
  const trade = useTrade()
  const { item, serial, problem, accessories, technician } = wordsOf(trade, kind)
  return {
    item: tr(item),
    itemHint: tr(itemHintOf(trade, kind)),
    serial: tr(serial),
    problem: tr(problem),
    accessories: tr(accessories),
    technician: tr(technician),
  }
}
