import { indiaDay } from '#/billing/indiaDay'
import { trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { ageMonths, tyreIsOld } from '#/documents/purchases/rules/tyreAge'

/** How old a tyre is by the day on which it was made. */
export function TyreAge({ madeOn }: { madeOn: string }) {
  const age = ageMonths(madeOn, indiaDay())
  if (age === null) return null
  const [years, months] = [Math.floor(age / 12), age % 12]
  const words =
    years > 0 ? trf('{0} years {1} months old', years, months) : trf('{0} months old', months)
  return tyreIsOld(age) ? (
    <Words tone="danger">{trf('{0} - an old tyre', words)}</Words>
  ) : (
    <Words>{words}</Words>
  )
}
