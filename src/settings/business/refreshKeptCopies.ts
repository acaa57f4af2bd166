import { refreshSeller } from '#/billing/seller'
import { rereadBusiness } from '#/store/sync/business'
import { loadIndustry } from '#/trade/loadIndustry'
import { refreshRuleFacts } from './useRuleFacts'

/**
 * After a change of the business: this phone's next bill prints and checks what was just saved. A phone
 * that cannot keep its copies now reads them again with the next sync pass.
 */
export async function refreshKeptCopies(): Promise<void> {
  void refreshRuleFacts()
  try {
    await rereadBusiness()
    await refreshSeller()
    await loadIndustry()
  } catch {
    // The change itself is saved.
  }
}
