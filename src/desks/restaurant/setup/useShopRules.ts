import { refreshSeller } from '#/billing/seller'
import { tr } from '#/i18n/tr'
import { getToken } from '#/net/session'
import { getBusinessProfile, updateBusiness } from '#/settings/business/client'
import type { BusinessChange, BusinessProfile } from '#/settings/business/rules/businessProfile'
import { ownerOf } from '#/store/ownerOf'
import { problemText } from '#/ui/page/failures'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'

async function ownBusiness(): Promise<BusinessProfile | null> {
  const { businessId } = ownerOf(await getToken())
  return businessId ? getBusinessProfile(businessId) : null
}

/** The shop's own record, and a way to change by which rules it bills. */
export function useShopRules() {
  const { data: business, reload } = useLoad(ownBusiness)
  const { busy, book } = useBooking({
    why: (error) => problemText(error, tr('the business settings')),
    failed: tr('Could not save'),
  })

  /** True when the server took it. */
  async function save(change: BusinessChange): Promise<boolean> {
    if (!business) return false
    if (!(await book(() => updateBusiness(business.id, change)))) return false
    // The tills price by what this phone keeps of the shop.
    await refreshSeller()
    await reload()
    return true
  }
  return {
    business,
    mayChange: business?.role === 'owner' || business?.role === 'admin',
    busy,
    save,
  }
}
