import type { VoiceHandoff } from '#/sell/bill/rules/handOver'
import type { PreparedOf } from '../rules/preparedAction'

type SaidBill = PreparedOf<'sale'>['draft']

/** The bill as the editor takes it. Until items are looked up here, the editor asks for each by its name. */
export const toVoiceHandoff = async (
  { customer, lines, tradeFields }: SaidBill,
  _prices: readonly (string | null)[] = [],
): Promise<VoiceHandoff> => ({
  customerId: null,
  spokenCustomerName: customer.match?.displayName ?? customer.spokenName ?? '',
  ...(tradeFields && Object.keys(tradeFields).length > 0 && { tradeFields }),
  lines: [],
  unmatched: lines.map(({ match, spokenItemName, quantity, spokenUnit }) => ({
    name: match?.name ?? spokenItemName,
    qty: quantity,
    unit: spokenUnit ?? null,
  })),
})
