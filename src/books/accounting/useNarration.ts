import { useCategoryName } from '#/documents/purchases/expenses/useCategoryChips'
import { said } from '#/net/said'

/** Typed by somebody, and so in their own words. */
const TYPED = new Set(['journal', 'expense', 'other-income', 'transfer'])

/** What a voucher is for, where it names nobody: the server says it of those that it makes by itself. */
export function useNarration() {
  const nameOf = useCategoryName()
  return ({
    voucherType,
    narration,
  }: {
    voucherType: string
    narration?: string | null
  }): string => {
    const named = nameOf(narration ?? '')
    return TYPED.has(voucherType) || named !== narration ? named : said(named)
  }
}
