import { moneySymbol } from '#/billing/moneySymbol'
import { formatPaise } from '#/billing/units'

/** Money on paper: grouped the Indian way, two decimals, no currency sign. */
export const amount = (paise: number): string => formatPaise(paise).replace(moneySymbol(), '')
