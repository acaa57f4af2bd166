import { getPrintSettings } from '../../../settings/business/client'
import { keptCopy } from '../../../store/keptCopy'

const upiId = keptCopy<string>({
  key: 'ql.pos.upi',
  ask: async () => (await getPrintSettings()).bankUpiId?.trim() ?? '',
  clean: (value) => (typeof value === 'string' ? value : null),
})

/** Where the shop's customers pay to, as last known while the server cannot be asked. */
export const useUpiId = (): string | null => upiId.useCopy() || null
