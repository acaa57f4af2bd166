/*
 * Ties the restaurant's screens to the shell: each route turns the shell's open and back into the
 * callbacks that its screen takes. Importing the module also registers the two sync steps, before
 * any screen is drawn. Billing an order leaves the order first and then opens its bills, so that
 * going back from them leads to the tables.
 */
import { Desk, deskOf } from '#/desks/kit/Desk'
import { recordOf, type AreaRoutes, type NoInputs, type Shell } from '#/shell/areaRoutes'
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

/**
 * A dish handed to the running order when it is opened; the quantity is text.
 */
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

/** Each guest pays his own: back from one bill lies the next. */
function showBills(shell: Pick<Shell, 'open'>, ids: readonly string[]): void {
  // Opened last to first, so the first bill ends on top. For a, b, c the calls are c with 0 behind
  // it, b with 1 and a with 2. The list is copied because reverse works in place and ids is the
  // caller's.
  for (const [behind, id] of [...ids].reverse().entries()) {
    shell.open({ name: 'invoice', id, behind })
  }
}

export const restaurantRoutes: AreaRoutes<RestaurantInputs> = {
  tables: ({ shell }) => {
    // Gives no callback at all where the shell may not show the screen, so TablesScreen gets
    // undefined for that way.
    const way = (name: 'restaurantSetup' | 'restaurantReports') =>
      shell.mayShow({ name }) ? () => shell.open({ name }) : undefined
    return (
      <TablesScreen
        onBack={shell.back}
        onOpenOrder={(orderId) => shell.open({ name: 'runningOrder', orderId })}
        onKitchen={() => shell.open({ name: 'kitchen' })}
        onBills={(ids) => showBills(shell, ids)}
        onSetup={way('restaurantSetup')}
        onReports={way('restaurantReports')}
      />
    )
  },
  kitchen: ({ shell }) => <KitchenScreen onBack={shell.back} />,
  runningOrder: recordOf('tables', ({ inputs, shell }) => (
    <Desk inputs={inputs} shell={shell}>
      <RunningOrderScreen
        orderId={inputs.orderId ?? ''}
        queued={inputs.queued}
        onBack={shell.back}
        onBilled={(ids) => {
          // Behind the bills lie the tables, and not an order that is closed.
          shell.back()
          showBills(shell, ids)
        }}
      />
    </Desk>
  )),
  restaurantSetup: deskOf([], () => <RestaurantSetupScreen />),
  restaurantReports: deskOf([], () => <RestaurantReportsScreen />),
}
