import { sellFamilies } from '#/sell/till/rules/counterOffer'
import type { Shell } from '#/shell/areaRoutes'
import type { Route } from '#/shell/areas'
import { useCounterSignOut } from '#/sell/till/seat/useCounterSignOut'
import { COUNTER_ROUTES } from '#/shell/counterRoutes'
import { currentTradeState } from '#/trade/currentTrade'
import { CounterScreen } from './CounterScreen'
import type { DeskTarget } from '../desks/deskScreen'
import type { PaidSale } from '../pay/PaidSale'

/** Where goods are sold the drawer is counted: money that nobody says more of lies in there. */
function usualWay() {
  const { trade, sections } = currentTradeState()
  return sellFamilies(trade, sections).length > 0 ? { mode: 'CASH' } : {}
}

/** A desk's route opens by its name, some on one of their tabs. */
function deskRoute({ row, tab }: DeskTarget): Route | null {
  const name = COUNTER_ROUTES.find((one) => one === row)
  if (name === 'recordPayment') return { name, prefill: usualWay() }
  return name ? ({ name, ...(tab ? { tab } : {}) } as Route) : null
}

const owedRoute = ({ invoiceId, duePaise }: PaidSale): Route => ({
  name: 'recordPayment',
  direction: 'in',
  prefill: { invoiceId, amountPaise: duePaise, ...usualWay() },
})

/** The counter's home in the shell. */
export function CounterRoute({ shell }: { shell: Shell }) {
  const onSignOut = useCounterSignOut()
  return (
    <CounterScreen
      onSignOut={onSignOut}
      isDeskBuilt={(target) => {
        const route = deskRoute(target)
        return route !== null && shell.mayShow(route)
      }}
      onOpenDesk={(target) => {
        const route = deskRoute(target)
        if (route) shell.open(route)
      }}
      onOpenBill={(id) => shell.open({ name: 'invoicePreview', id })}
      onRecord={(sale) => shell.open(owedRoute(sale))}
    />
  )
}
