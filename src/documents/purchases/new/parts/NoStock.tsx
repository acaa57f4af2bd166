import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'

/** Goods that are only words on the paper never reach the shelf: said before the bill is saved, and after. */
export function NoStock({ rows }: { rows: number }) {
  if (rows === 0) return null
  return (
    <Words tone="warning">
      {rows === 1
        ? tr('1 row has no item chosen, so it brings nothing into stock.')
        : trf('{0} rows have no item chosen, so they bring nothing into stock.', rows)}
    </Words>
  )
}
