import type { GstinRegistration } from '#/masters/parties/gstinClient'
import type { BusinessDetails } from './businessDetails'

/** What the GST network told of the shop itself. The name that its customers know stays. */
export function registeredDetails(
  { tradeName }: BusinessDetails,
  found: GstinRegistration,
): Partial<BusinessDetails> {
  const { line1 = '', line2 = '', city = '', state = '', pincode = '' } = found.address ?? {}
  return {
    ...(!tradeName.trim() && { tradeName: found.tradeName || found.legalName }),
    ...((line1 || city) && { line1, line2, city, state, pincode }),
    ...(found.registeredOn && { gstRegisteredOn: found.registeredOn.slice(0, 10) }),
  }
}
