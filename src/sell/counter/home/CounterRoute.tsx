import type { Shell } from '#/shell/areaRoutes'
import type { Route } from '#/shell/areas'
import { useCounterSignOut } from '#/sell/till/seat/useCounterSignOut'
import { COUNTER_ROUTES } from '#/shell/counterRoutes'
import { CounterScreen } from './CounterScreen'
import type { DeskTarget } from '../desks/deskScreen'
import type { PaidSale } from '../pay/PaidSale'

/** A desk's route opens by its name, some on one of their tabs. */
function deskRoute({ row, tab }: DeskTarget): Route | null {
  const name = COUNTER_ROUTES.find((one) => one === row)
  return name ? ({ name, ...(tab ? { tab } : {}) } as Route) : null
}

const owedRoute = ({ invoiceId, duePaise }: PaidSale): Route => ({
  name: 'recordPayment',
  direction: 'in',
  prefill: { invoiceId, amountPaise: duePaise },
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
