import { useState } from 'react'
import { Answer } from '#/desks/kit/Answer'
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { Body } from '#/ui/page/Body'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { dishRecipe } from '../client'
import { ComboEditor } from './ComboEditor'
import { DishCostLine } from './DishCostLine'
import { RecipeForm } from './RecipeForm'

export interface RecipeCardProps {
  dishServerId: string
}

/** What a dish is cooked of. Only what was read is changed: else twelve ingredients go with the first that is added. */
export function RecipeCard({ dishServerId }: RecipeCardProps) {
  const { online } = useConnection()
  const [combos, setCombos] = useState(0)
  const load = useLoadOnline(() => dishRecipe(dishServerId), [dishServerId])
  const readAgain = () => void load.reload().then(() => setCombos((count) => count + 1))
  return (
    <>
      <Section>{tr('Recipe')}</Section>
      <Card gap={6}>
        <Body>
          {tr(
            'When a bill with this dish is issued, these ingredients leave stock instead of the dish. Quantities are for ONE dish, in each ingredient’s own unit.',
          )}
        </Body>
        {!online && <Body>{tr('Needs the internet.')}</Body>}
        {(online || load.data) && (
          <Answer load={load} rows={2}>
            {(recipe) => (
              <RecipeForm
                // A combo that was saved has another recipe. A signal that comes back leaves what was typed.
                key={`${dishServerId} ${combos}`}
                dishId={dishServerId}
                recipe={recipe}
                onSaved={load.setData}
              />
            )}
          </Answer>
        )}
        <DishCostLine dishId={dishServerId} />
      </Card>
      <ComboEditor dishId={dishServerId} online={online} onSaved={readAgain} />
    </>
  )
}
