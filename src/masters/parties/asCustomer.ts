import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { customers } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import { updateCustomer } from '#/store/writes/parties'

/**
 * Who sold to the shop buys from it now: added anew, they would be there twice, with an account each. What the shop owed
 * them before is written the other way round from now on.
 */
export async function asCustomer({ id }: Customer): Promise<Customer> {
  const supplier = await customers.find(id)
  const { openingBalancePaise: owed } = supplier
  await updateCustomer(supplier, { type: 'BOTH', ...(owed && { openingBalancePaise: -owed }) })
  return supplier
}

/** Hands over a party that is being written, or says why it could not be. */
export async function pickMade(
  made: Promise<Customer>,
  onPick: (customer: Customer) => void,
): Promise<void> {
  try {
    onPick(await made)
  } catch (error) {
    alert(
      tr('Could not save'),
      error instanceof Error && error.message ? error.message : tr('Something went wrong'),
    )
  }
}
