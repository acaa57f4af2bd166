import { deskOf } from '#/desks/kit/Desk'
import { recordOf, type AreaRoutes, type NoInputs } from '#/shell/areaRoutes'
import { addSyncSteps } from '#/store/sync/deskSteps'
import { RestaurantReportsScreen } from './reports/RestaurantReportsScreen'
import { RestaurantSetupScreen } from './setup/RestaurantSetupScreen'
import { applyRestaurant } from './sync/applyRestaurant'
import { KitchenScreen } from './screens/KitchenScreen'
import { RunningOrderScreen } from './screens/RunningOrderScreen'
import { TablesScreen } from './screens/TablesScreen'
import { pushRestaurant } from './sync/pushRestaurant'

// The shell reads every area's routes when the application starts, so that no order waits for a screen.
addSyncSteps({ pushRestaurant, applyRestaurant })

export interface QueuedDish {
  productId: string
  name: string
  quantity: string
}

export interface RestaurantInputs {
  tables: NoInputs
  kitchen: NoInputs
  runningOrder: { orderId?: string; queued?: readonly QueuedDish[] }
  restaurantSetup: NoInputs
  restaurantReports: NoInputs
}

export const restaurantRoutes: AreaRoutes<RestaurantInputs> = {
  tables: ({ shell }) => {
    const way = (name: 'restaurantSetup' | 'restaurantReports') =>
      shell.isBuilt({ name }) ? () => shell.open({ name }) : undefined
    return (
      <TablesScreen
        onBack={shell.back}
        onOpenOrder={(orderId) => shell.open({ name: 'runningOrder', orderId })}
        onKitchen={() => shell.open({ name: 'kitchen' })}
        onBills={() => shell.open({ name: 'invoices' })}
        onSetup={way('restaurantSetup')}
        onReports={way('restaurantReports')}
      />
    )
  },
  kitchen: ({ shell }) => <KitchenScreen onBack={shell.back} />,
  runningOrder: recordOf('tables', ({ inputs: { orderId = '', queued }, shell }) => (
    <RunningOrderScreen
      orderId={orderId}
      queued={queued}
      onBack={shell.back}
      onBilled={(ids) => {
        // Back from the bill lie the tables, and not an order that is closed.
        shell.back()
        const [id] = ids
        if (id) shell.open(ids.length > 1 ? { name: 'invoices' } : { name: 'invoice', id })
      }}
    />
  )),
  restaurantSetup: deskOf([], () => <RestaurantSetupScreen />),
  restaurantReports: deskOf([], () => <RestaurantReportsScreen />),
}
