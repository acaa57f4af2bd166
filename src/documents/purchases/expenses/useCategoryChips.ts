import { useMemo, useState } from 'react'
import { getLang, tr, trk } from '#/i18n/tr'
import { GENERAL_EXPENSE_CATEGORIES } from '#/trade/data/common'
import { labelOf } from '#/trade/rules/triLabel'
import { useTradeView } from '#/trade/useTradeView'
import { COMMON_EXPENSE_CATEGORIES, COMMON_INCOME_CATEGORIES } from './client'
import { mergeCategories } from './rules/categories'
import type { Side } from './rules/sideTexts'

const INCOME: readonly string[] = COMMON_INCOME_CATEGORIES
/** What the desk of a commission agent enters by itself. */
const MANDI: readonly string[] = [
  trk('Farmer payment (patti)'),
  trk('Farmer payment (earlier balance)'),
  trk('Farmer advance'),
  trk('Market fee paid to APMC'),
]
/** What the words of a bank's statement tell. */
const BANK: readonly string[] = [
  trk('Bank charges'),
  trk('Cash withdrawn'),
  trk('GST payment'),
  trk('TDS payment'),
  trk('Own money'),
]
const OTHER = 'Other'

/** Categories are kept in English; those that the application offers are shown in the user's language. */
export function useCategoryName(): (category: string) => string {
  const { expenseCategories } = useTradeView().profile
  return useMemo(() => {
    const offered = [...GENERAL_EXPENSE_CATEGORIES, ...expenseCategories]
    const labels = new Map(offered.map((label) => [label[0], label]))
    return (category) => {
      const label = labels.get(category)
      if (label) return labelOf(label, getLang())
      return [...INCOME, ...MANDI, ...BANK].includes(category) ? tr(category) : category
    }
  }, [expenseCategories])
}

/**
 * A field for a category: what the application offers is typed and read in the user's language, and kept in English.
 * While somebody types, their own letters stay.
 */
export function useCategoryText(category: string, onChange: (category: string) => void) {
  const nameOf = useCategoryName()
  const { expenseCategories } = useTradeView().profile
  const [typed, setTyped] = useState('')
  const known = [...GENERAL_EXPENSE_CATEGORIES, ...expenseCategories].map(([english]) => english)
  const keptAs = (text: string): string =>
    [...known, ...INCOME, ...MANDI, ...BANK].find((one) => nameOf(one) === text.trim()) ?? text
  return {
    value: keptAs(typed) === category ? typed : nameOf(category),
    onChangeText: (text: string) => {
      setTyped(text)
      onChange(keptAs(text))
    },
  }
}

/** What an entry may be for: what the shop has used already goes first. */
export function useCategoryChips(side: Side, used: readonly string[]): readonly string[] {
  const { expenseCategories } = useTradeView().profile
  return useMemo(() => {
    if (side === 'in') return mergeCategories(used, COMMON_INCOME_CATEGORIES)
    const own = expenseCategories.map(([english]) => english).filter((name) => name !== OTHER)
    // Entered here, it would be in no account of a farmer or of the committee.
    const ownUsed = used.filter((category) => !MANDI.includes(category))
    return mergeCategories(ownUsed, own.length > 0 ? [...own, OTHER] : COMMON_EXPENSE_CATEGORIES)
  }, [side, used, expenseCategories])
}
