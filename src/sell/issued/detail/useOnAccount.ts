import { useMemo } from 'react'
import type { Customer } from '#/store/records/Customer'
import type { Invoice } from '#/store/records/Invoice'
import { usePaidOnAccount } from '../usePaidOnAccount'

/** What of a bill its customer has paid on account. Undefined until it is read. */
export function useOnAccount(
  bill: Invoice | undefined,
  buyer: Customer | null,
): number | undefined {
  const buyers = useMemo(() => (buyer ? [buyer] : []), [buyer])
  const onAccount = usePaidOnAccount(buyers)
  return bill && onAccount && (onAccount.get(bill.id) ?? 0)
}
