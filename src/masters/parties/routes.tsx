/*
 * Maps each party route to its screen and hands that screen the shell's way back. The customers
 * route also asks the shell whether the groups and payment routes may be shown, and passes an
 * opener only for those that may.
 */
import { type AreaRoutes, type FirstValues, type NoInputs } from '#/shell/areaRoutes'
import { CustomersScreen } from './customers/screens/CustomersScreen'
import { CustomerGroupsScreen } from './groups/screens/CustomerGroupsScreen'
import { SuppliersScreen } from './suppliers/screens/SuppliersScreen'

/**
 * One object serves both the question and the opening, so the two cannot name different routes.
 */
const GROUPS = { name: 'customerGroups' } as const

export interface PartiesInputs {
  customers: { startAdding?: true; partyStart?: FirstValues; openId?: string }
  suppliers: { startAdding?: true; partyStart?: FirstValues; openId?: string }
  customerGroups: NoInputs
}

/**
 * Equal inputs give an equal key and keep the mounted screen with its state; other inputs mount it
 * afresh.
 */
export const partiesRoutes: AreaRoutes<PartiesInputs> = {
  customers: ({ inputs, shell }) => (
    <CustomersScreen
      // What the route brings is a start of its own each time.
      key={JSON.stringify(inputs)}
      {...inputs}
      onBack={shell.back}
      onOpenGroups={shell.mayShow(GROUPS) ? () => shell.open(GROUPS) : undefined}
      onReceivePayment={
        shell.mayShow({ name: 'recordPayment' })
          ? (prefill) => shell.open({ name: 'recordPayment', direction: 'in', prefill })
          : undefined
      }
    />
  ),
  suppliers: ({ inputs, shell }) => (
    <SuppliersScreen key={JSON.stringify(inputs)} {...inputs} onBack={shell.back} />
  ),
  customerGroups: ({ shell }) => <CustomerGroupsScreen onBack={shell.back} />,
}
