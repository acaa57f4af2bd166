import { knowsTradeFields } from '#/billing/invoiceBody'
import { keptCopy } from '#/store/keptCopy'
import { getBusiness } from '#/store/sync/business'

/** Only proof is kept: a server that takes the fields does not forget them again. */
const proof = keptCopy<true>({
  key: 'trade_fields_known_v1',
  ask: async () => knowsTradeFields(await getBusiness()),
  clean: (value) => (value === true ? value : null),
})

/** Whether the server takes the fields of a trade. Without proof it is sent the older bodies. */
export const serverKnowsTradeFields = async (): Promise<boolean> =>
  (await proof.kept()) ?? (await proof.refresh()) ?? false

export const useTradeFieldsKnown = (): boolean => proof.useCopy() ?? false
