import { formatPaise } from '#/billing/units'
import { trf } from '#/i18n/tr'

/** What was counted beside what should be there. */
export function drawerDifference(paise: number): string {
  if (paise === 0) return trf('Difference: {0}', formatPaise(0))
  return paise > 0
    ? trf('Difference: {0} too much', formatPaise(paise))
    : trf('Difference: {0} too little', formatPaise(-paise))
}
