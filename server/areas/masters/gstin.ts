import { STATES } from '../../../src/masters/parties/rules/states'
import type { GstinRegistration } from '../../../src/masters/parties/gstinClient'
import { needsRegistration, setRegistered } from '../../core/registrations'
import { PARTIES } from '../../demo/people'
import { area } from '../../frame/area'
import { refuse } from '../../frame/refusal'
import { may } from '../../frame/rights'

interface Known {
  gstin: string
  name: string
  city?: string
  pincode?: string
  isCancelled?: boolean
}

/** The GST network is not asked from here: these stand in for all that it knows. */
const KNOWN: readonly Known[] = [
  ...PARTIES.flatMap(([name, , , , gstin]) => (gstin ? { gstin, name } : [])),
  { gstin: '24AAGFK2207L1ZI', name: 'Kaveri Hardware Stores', city: 'Nadiad', pincode: '387001' },
  { gstin: '27AADCM8810P1ZY', name: 'Meher Foods', city: 'Pune', pincode: '411001' },
  { gstin: '24AAMFB3390D1ZO', name: 'Bright Light House', isCancelled: true },
]

function registrationOf({ gstin, name, isCancelled = false, ...place }: Known): GstinRegistration {
  const stateCode = gstin.slice(0, 2)
  const { city = 'Anand', pincode = '388001' } = place
  const state = STATES.find(([code]) => code === stateCode)?.[1] ?? ''
  return {
    ...{ legalName: name.toUpperCase(), tradeName: name, stateCode, active: !isCancelled },
    address: { line1: 'Station Road', line2: '', city, state, pincode },
    status: isCancelled ? 'Cancelled' : 'Active',
    registrationType: 'Regular',
    registeredOn: '2018-07-01',
  }
}

export const answers = area({
  answers: {
    'GET /gstin/{gstin}': may(['contacts.read', 'settings.read'], ({ shop, params }) => {
      needsRegistration(shop, 'gstin')
      const known = KNOWN.find(({ gstin }) => gstin === params.gstin.trim().toUpperCase())
      return known
        ? registrationOf(known)
        : refuse(404, 'UNKNOWN_GSTIN', 'No business is registered with this GSTIN.')
    }),
  },
  seed: (shop) => setRegistered(shop, 'gstin'),
})
