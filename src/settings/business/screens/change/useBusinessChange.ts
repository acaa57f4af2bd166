import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { problemText } from '#/ui/page/failures'
import { useBooking } from '#/ui/page/useBooking'
import { getBusinessProfile, updateBusiness } from '#/settings/business/client'
import type { BusinessChange, BusinessProfile } from '#/settings/business/rules/businessProfile'

/**
 * What is sent as a whole, such as an address, is made from the record as it is now: taken from the one
 * that was opened, it would undo what another device has changed since.
 */
export type ChangeOf = (now: BusinessProfile) => BusinessChange

/** Changes the business, and says when that fails; true when the server took the change. */
export function useBusinessChange(
  businessId: string,
  onSaved: () => Promise<void>,
  tell: (why: string, error: unknown) => void = (why) => alert(tr('Could not save'), why),
) {
  const { busy, book } = useBooking({
    why: (error) => problemText(error, tr('the business settings')),
  })
  const send = async (
    change: BusinessChange | ChangeOf,
    /** Takes a refusal that is a question; false leaves it to be told. */
    onRefused?: (error: unknown) => boolean,
  ): Promise<boolean> => {
    const isSaved = await book(
      async () =>
        updateBusiness(
          businessId,
          typeof change === 'function' ? change(await getBusinessProfile(businessId)) : change,
        ),
      { failed: (why, error) => onRefused?.(error) || tell(why, error) },
    )
    if (isSaved) await onSaved()
    return isSaved !== null
  }
  return { busy, send }
}
