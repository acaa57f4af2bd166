import { useState } from 'react'
import { refreshSeller } from '#/billing/seller'
import { tr } from '#/i18n/tr'
import { getToken } from '#/net/session'
import { alert } from '#/platform/alert'
import { getBusinessProfile, updateBusiness } from '#/settings/business/client'
import type { BusinessChange, BusinessProfile } from '#/settings/business/rules/businessProfile'
import { ownerOf } from '#/store/ownerOf'
import { problemText } from '#/ui/page/failures'
import { useLoad } from '#/ui/page/useLoad'

async function ownBusiness(): Promise<BusinessProfile | null> {
  const { businessId } = ownerOf(await getToken())
  return businessId ? getBusinessProfile(businessId) : null
}

/** The shop's own record, and a way to change by which rules it bills. */
export function useShopRules() {
  const { data: business, reload } = useLoad(ownBusiness)
  const [busy, setBusy] = useState(false)

  /** True when the server took it. */
  async function save(change: BusinessChange): Promise<boolean> {
    if (!business) return false
    setBusy(true)
    try {
      await updateBusiness(business.id, change)
      // The tills price by what this phone keeps of the shop.
      await refreshSeller()
      await reload()
      return true
    } catch (error) {
      alert(tr('Could not save'), problemText(error, tr('the business settings')))
      return false
    } finally {
      setBusy(false)
    }
  }
  return {
    business,
    mayChange: business?.role === 'owner' || business?.role === 'admin',
    busy,
    save,
  }
}
