import type { ReactNode } from 'react'
import { formatPaise } from '#/billing/units'
import { getPaidDebts } from '#/documents/orders/client'
import { trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { useLoad } from '#/ui/page/useLoad'
import { Answer } from './Answer'

interface PaidDebtsProps {
  /** The payment, or what its advances were taken for. */
  of: string
  /** The form that gives it back. */
  children: ReactNode
}

/** An advance that no bill waits for pays what else its customer owes: whoever gives it back is told first. */
export function PaidDebts({ of, children }: PaidDebtsProps) {
  const load = useLoad(() => getPaidDebts(of), [of])
  return (
    <Answer load={load}>
      {({ paidDebtsPaise }) => (
        <>
          {paidDebtsPaise > 0 && (
            <Words tone="warning">
              {trf(
                '{0} of it has paid what this customer owed. Given back, they owe that again.',
                formatPaise(paidDebtsPaise),
              )}
            </Words>
          )}
          {children}
        </>
      )}
    </Answer>
  )
}
