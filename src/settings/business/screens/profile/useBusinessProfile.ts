import { refreshSeller } from '../../../../billing/seller'
import { getToken } from '../../../../net/session'
import { ownerOf } from '../../../../store/ownerOf'
import { rereadBusiness } from '../../../../store/sync/business'
import { loadIndustry } from '../../../../trade/loadIndustry'
import { useLoad } from '../../../../ui/page/useLoad'
import { getBusinessProfile, myBusinesses } from '../../client'
import type { BusinessProfile } from '../../rules/businessProfile'
import { refreshRuleFacts, useRuleFacts } from '../../useRuleFacts'

async function signedInProfile(): Promise<BusinessProfile> {
  const { businessId } = ownerOf(await getToken())
  // An older session does not name its business: it then has only one.
  return getBusinessProfile(businessId ?? (await myBusinesses())[0]?.id ?? '')
}

/** What this phone keeps of the business: its next bill prints and checks what was just saved. */
async function refreshKeptCopies(): Promise<void> {
  await rereadBusiness()
  await refreshSeller()
  await loadIndustry()
}

/** The business as the server has it, and its rule facts. */
export function useBusinessProfile() {
  const { data: profile, error, loading, reload } = useLoad(signedInProfile)
  const facts = useRuleFacts() ?? null
  return {
    profile,
    facts,
    error,
    loading,
    reload,
    /** After every change that the server took. */
    onSaved: async () => {
      // The change is saved: a phone that cannot keep its copy now reads it again at the next start.
      await refreshKeptCopies().catch(() => undefined)
      void refreshRuleFacts()
      await reload()
    },
  }
}
