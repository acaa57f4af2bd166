import { useState } from 'react'
import { tr } from '../../../../i18n/tr'
import { alert } from '../../../../platform/alert'
import { problemText } from '../../../../ui/page/failures'
import { updateBusiness } from '../../client'
import type { BusinessChange } from '../../rules/businessProfile'

/** Changes the business, and says when that fails; true when the server took the change. */
export function useBusinessChange(businessId: string, onSaved: () => Promise<void>) {
  const [busy, setBusy] = useState(false)
  const send = async (
    change: BusinessChange,
    /** Takes a refusal that is a question; false leaves it to the alert. */
    onRefused?: (error: unknown) => boolean,
  ): Promise<boolean> => {
    setBusy(true)
    try {
      await updateBusiness(businessId, change)
      await onSaved()
      return true
    } catch (error) {
      if (!onRefused?.(error)) {
        alert(tr('Could not save'), problemText(error, tr('the business settings')))
      }
      return false
    } finally {
      setBusy(false)
    }
  }
  return { busy, send }
}
