import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'

interface ComingItem {
  name: string
  pricePaise: number
  /** Null where no GST is charged. */
  isWithTax: boolean | null
  /** With its unit; null for none. */
  stock: string | null
}

/** What the good rows of a file would put into the books. */
export interface ComingIn {
  /** The first few. */
  items: readonly ComingItem[]
  /** What the parties owe the shop, and it owes them. */
  receivePaise: number
  payPaise: number
}

/** So that a cost taken for a price, or a supplier for a customer, is seen before it is in the books. */
export function comingInText({ items, receivePaise, payPaise }: ComingIn): string[] {
  const lines = items.map(({ name, pricePaise, isWithTax, stock }) =>
    [
      name,
      [formatPaise(pricePaise), isWithTax === null ? '' : isWithTax ? tr('incl. GST') : tr('+ GST')]
        .filter(Boolean)
        .join(' '),
      stock && trf('{0} in stock', stock),
    ]
      .filter(Boolean)
      .join(' · '),
  )
  return receivePaise || payPaise
    ? [
        ...lines,
        trf(
          'All together they owe you {0}, and you owe {1}.',
          formatPaise(receivePaise),
          formatPaise(payPaise),
        ),
      ]
    : lines
}
