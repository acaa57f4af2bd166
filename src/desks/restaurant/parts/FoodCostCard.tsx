/*
 * Lists dishes that have a recipe with their ingredient cost, menu price and the share between
 * them, once the phone is online. Dishes with missing purchase prices name those ingredients
 * underneath.
 */
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Lines } from '#/desks/kit/Lines'
import { tr, trf } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Section } from '#/ui/doc/Section'
import { Body } from '#/ui/page/Body'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { restaurantFoodCost } from '../client'
import type { FoodCostRow } from '../types/reports'
import { oneDecimal } from './DishCostLine'

/**
 * Each null becomes false and is filtered out before joining, so no stray slash remains. A share
 * of 3250 reads "32.5%"; without a price, the cost stands alone.
 */
const figures = ({ costPaise, pricePaise, foodCostBps }: FoodCostRow): string =>
  [
    costPaise !== null && formatPaise(costPaise),
    pricePaise !== null && formatPaise(pricePaise),
    foodCostBps !== null && `${oneDecimal(foodCostBps)}%`,
  ]
    .filter(Boolean)
    .join(' / ')

/** What the ingredients of each dish cost. */
export function FoodCostCard() {
  const { online } = useConnection()
  const load = useLoadOnline(restaurantFoodCost, [])
  // Comes after the hooks, which must run on every render. Offline, even figures already loaded
  // give way to this message.
  if (!online) return <Body>{tr('Needs the internet.')}</Body>
  return (
    <>
      <Section>{tr('Food cost of each dish')}</Section>
      <Body>
        {tr(
          'Ingredient cost at your purchase prices, against the menu price. Dishes with a recipe only.',
        )}
      </Body>
      <Answer costs load={load} rows={3}>
        {({ items }) => (
          <Lines
            items={items}
            none={tr('No dish has a recipe yet.')}
            lineOf={(row) => ({
              title: row.name,
              sub: row.complete ? undefined : trf('no price for {0}', row.missing.join(', ')),
              right: figures(row),
            })}
          />
        )}
      </Answer>
    </>
  )
}
