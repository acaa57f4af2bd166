import { getToken } from '#/net/session'
import { ownerOf } from '#/store/ownerOf'
import { useLoad } from '#/ui/page/useLoad'
import { getBusinessProfile } from '#/settings/business/client'
import { myBusinesses } from '#/auth/session/myBusinesses'
import type { BusinessProfile } from '#/settings/business/rules/businessProfile'
import { refreshKeptCopies } from '#/settings/business/refreshKeptCopies'
import { useRuleFacts } from '#/settings/business/useRuleFacts'

async function signedInProfile(): Promise<BusinessProfile> {
  const { businessId } = ownerOf(await getToken())
  // An older session does not name its business: it then has only one.
  return getBusinessProfile(businessId ?? (await myBusinesses())[0]?.id ?? '')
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
      await refreshKeptCopies()
      await reload()
    },
  }
}
