/*
 * Ties the stock area's route names to their screens and turns the screens' callbacks into moves
 * of the `shell`. `StockInputs` says what each route may be opened with, and `stockRoutes` is
 * typed by it.
 */
import type { Again } from '#/net/keep/again'
import { formOf, type AreaRoutes, type FirstValues, type NoInputs } from '#/shell/areaRoutes'
import { BatchesAhead } from './BatchesAhead'
import { StockProScreen } from './desk/StockProScreen'
import { GodownsScreen } from './godowns/screens/GodownsScreen'
import { InventoryScreen } from './inventory/screens/InventoryScreen'

export interface StockInputs {
  inventory: NoInputs
  /** `start` is an entry, as it would be sent. */
  stockPro: { tab?: string; start?: FirstValues; again?: Again }
  godowns: NoInputs
}

/** What works on whatever screen is open. */
export const stockOverlays = { BatchesAhead }

/**
 * In `stockPro` the React key is the write key of `again`, or else the tab, so opening it with
 * another of either mounts a fresh screen instead of handing new starting values to the old one.
 */
export const stockRoutes: AreaRoutes<StockInputs> = {
  inventory: ({ shell }) => (
    <InventoryScreen
      onBack={shell.back}
      onStockTools={() => shell.open({ name: 'stockPro' })}
      onOpenBill={(openBillId) => shell.open({ name: 'purchases', openBillId })}
    />
  ),
  stockPro: formOf(['POST /inventory/stock-entries'], ({ inputs, shell }) => (
    <StockProScreen
      key={inputs.again?.write.key ?? inputs.tab}
      initialTab={inputs.tab}
      start={inputs.start}
      again={inputs.again}
      onBack={shell.back}
      onOpenBill={(openBillId) => shell.open({ name: 'purchases', openBillId })}
      onReturns={() => shell.open({ name: 'notes', initialTab: 'debit' })}
    />
  )),
  godowns: ({ shell }) => <GodownsScreen onBack={shell.back} />,
}
