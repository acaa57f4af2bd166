import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { problemText } from '#/ui/page/failures'
import { getBusinessProfile, updateBusiness } from '#/settings/business/client'
import type { BusinessChange, BusinessProfile } from '#/settings/business/rules/businessProfile'

/**
 * What is sent as a whole, such as an address, is made from the record as it is now: taken from the one
 * that was opened, it would undo what another device has changed since.
 */
export type ChangeOf = (now: BusinessProfile) => BusinessChange

const tellFailure = (error: unknown): void =>
  alert(tr('Could not save'), problemText(error, tr('the business settings')))

/** Changes the business, and says when that fails; true when the server took the change. */
export function useBusinessChange(
  businessId: string,
  onSaved: () => Promise<void>,
  tell: (error: unknown) => void = tellFailure,
) {
  const [busy, setBusy] = useState(false)
  const send = async (
    change: BusinessChange | ChangeOf,
    /** Takes a refusal that is a question; false leaves it to be told. */
    onRefused?: (error: unknown) => boolean,
  ): Promise<boolean> => {
    setBusy(true)
    try {
      const sent =
        typeof change === 'function' ? change(await getBusinessProfile(businessId)) : change
      await updateBusiness(businessId, sent)
      await onSaved()
      return true
    } catch (error) {
      if (!onRefused?.(error)) tell(error)
      return false
    } finally {
      setBusy(false)
    }
  }
  return { busy, send }
}
