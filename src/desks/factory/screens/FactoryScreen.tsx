/*
 * Shows the factory's four panels as tabs under one title. The panel list is exported because the
 * routes file draws the desk's writes from it, so a write added to a panel reaches the route as
 * well.
 */
import { useInputs } from '#/desks/kit/Desk'
import { type Panel, Panels } from '#/desks/kit/Panels'
import type { FactoryInputs } from '#/desks/factory/routes'
import { tr, trk } from '#/i18n/tr'
import { WorkOrders } from '../parts/orders/WorkOrders'
import { Production } from '../parts/production/Production'
import { Recipes } from '../parts/recipes/Recipes'
import { Report } from '../parts/reports/Report'

export const FACTORY_PANELS: readonly Panel[] = [
  {
    key: 'production',
    label: trk('Production'),
    Body: Production,
    writes: ['POST /manufacturing/production'],
  },
  {
    key: 'recipes',
    label: trk('Recipes (BOM)'),
    Body: Recipes,
    writes: ['PUT /manufacturing/boms'],
  },
  { key: 'orders', label: trk('Work orders'), Body: WorkOrders },
  { key: 'report', label: trk('Factory report'), Body: Report },
]

export function FactoryScreen() {
  // A named tab wins. With only an orderId the orders tab opens, and with neither no tab is asked
  // for.
  const { initial, orderId } = useInputs<FactoryInputs['factory']>()
  return (
    <Panels
      title={tr('Factory')}
      sub={tr('Recipes, production and wastage')}
      what={tr('Recipes and production')}
      panels={FACTORY_PANELS}
      tab={initial ?? (orderId && 'orders')}
    />
  )
}
