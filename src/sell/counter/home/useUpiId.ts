import { useEffect } from 'react'
import { getPrintSettings } from '#/settings/business/client'
import { keptCopy } from '#/store/keptCopy'
import { onBusinessChange } from '#/store/sync/business'

const upiId = keptCopy<string>({
  key: 'ql.pos.upi',
  ask: async () => (await getPrintSettings()).bankUpiId?.trim() ?? '',
  clean: (value) => (typeof value === 'string' ? value : null),
})

/** Where the shop's customers pay to, as last known while the server cannot be asked. */
export function useUpiId(): string | null {
  // A till is never closed: the owner's new account has to reach it all the same.
  useEffect(() => onBusinessChange(() => void upiId.refresh()), [])
  return upiId.useCopy() || null
}
