/*
 * Lists how much of each ingredient the billed dishes of a period used up, with a mark on those
 * running low. Stock is shown only where it is known: null leaves that line out, while zero would
 * be shown.
 */
import { Answer } from '#/desks/kit/Answer'
import { Lines } from '#/desks/kit/Lines'
import { tr, trf } from '#/i18n/tr'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { ingredientsUsedReport } from '../client'

export interface IngredientsUsedCardProps {
  /** Days, "YYYY-MM-DD". */
  from: string
  /**
   * Written like from; both go to the report unchanged.
   */
  to: string
}

/** The ingredients of what was billed in a period. */
export function IngredientsUsedCard({ from, to }: IngredientsUsedCardProps) {
  // The loader is a new function on each render, so the two days are named as what calls for a new
  // load.
  const load = useLoad(() => ingredientsUsedReport(from, to), [from, to])
  return (
    <>
      <Section>{tr('Ingredients used')}</Section>
      <Body>{tr('By the recipes of dishes on issued bills, less what returns put back.')}</Body>
      <Answer load={load} rows={3}>
        {({ items }) => (
          <Lines
            items={items}
            none={tr('No recipe dishes billed in this period.')}
            lineOf={({ name, low, usedQuantity, unit, onHandQuantity }) => ({
              title: dotted([name, low && tr('Low')]),
              right: trf('Used {0}', [usedQuantity, unit].filter(Boolean).join(' ')),
              sub: onHandQuantity === null ? undefined : trf('In stock {0}', onHandQuantity),
            })}
          />
        )}
      </Answer>
    </>
  )
}
