/*
 * Looks up a GSTIN in a fixed list and answers with its registration or with how promptly it files
 * returns. Both routes call `needsRegistration` first, then search through `knownBy`, and refuse
 * with 404 what is not listed. What a list entry does not say is filled with standard values, and
 * the filing dates are counted back from the shop's own clock.
 */
import { STATES } from '#/masters/parties/rules/states'
import type { GstinRegistration } from '#/masters/parties/gstinClient'
import { indiaDay } from '#/billing/indiaDay'
import type { PartyFiling } from '#/tax/compliance/client'
import { contacts } from '../../core/parties/parties'
import { needsRegistration, setRegistered } from '../../core/business/registrations'
import { PARTIES } from '../../demo/people'
import { area } from '../../frame/area'
import { refuse } from '../../frame/refusal'
import { may } from '../../frame/rights'

/**
 * Only the number and the name are needed. A missing city or pincode gets a standard one, and a
 * missing `monthsLate` counts as on time.
 */
interface Known {
  gstin: string
  name: string
  city?: string
  pincode?: string
  isCancelled?: boolean
  /** How many months behind the last one its returns are. */
  monthsLate?: number
}

/** The GST network is not asked from here: these stand in for all that it knows. */
const KNOWN: readonly Known[] = [
  ...PARTIES.flatMap(([name, , , , gstin]) => (gstin ? { gstin, name } : [])),
  {
    gstin: '24AAGFK2207L1ZI',
    name: 'Kaveri Hardware Stores',
    city: 'Nadiad',
    pincode: '387001',
    monthsLate: 1,
  },
  { gstin: '27AADCM8810P1ZY', name: 'Meher Foods', city: 'Pune', pincode: '411001' },
  { gstin: '24AAMFB3390D1ZO', name: 'Bright Light House', isCancelled: true, monthsLate: 6 },
]

/** Returns are filed by the 20th; one that is a month behind is late, and later ones are not coming. */
function filingOf({ monthsLate = 0 }: Known, now: number): PartyFiling {
  const [year, month, dayOfMonth] = indiaDay(now).split('-').map(Number) as [number, number, number]
  // For somebody on time, 22 December gives 1: the period is November, filed on 18 December. 10
  // December gives 2: October, filed on 18 November. The 20th itself still counts as before the
  // date.
  const months = monthsLate + (dayOfMonth > 20 ? 1 : 2)
  // `month` counts from 1 and `Date.UTC` from 0, hence the extra 1. A month below zero rolls into
  // the year before: on 10 January the period is November.
  const last = new Date(Date.UTC(year, month - 1 - months, 1)).toISOString()
  const filed = new Date(Date.UTC(year, month - months, 18)).toISOString()
  // No months behind is REGULAR, one or two are LATE, and three or more are NOT_FILING.
  return {
    connected: true,
    message: null,
    badge: monthsLate === 0 ? 'REGULAR' : monthsLate < 3 ? 'LATE' : 'NOT_FILING',
    lastFiled: {
      returnType: 'GSTR3B',
      period: `${last.slice(5, 7)}${last.slice(0, 4)}`,
      filedOn: filed.slice(0, 10),
    },
  }
}

/**
 * Blanks around the number and small letters do not matter. A missing number matches nothing.
 */
const knownBy = (gstin: string | null | undefined): Known | undefined =>
  KNOWN.find((known) => known.gstin === gstin?.trim().toUpperCase())

function registrationOf({ gstin, name, isCancelled = false, ...place }: Known): GstinRegistration {
  // The first two characters of a GSTIN are its state code; a code that is not in the list gives a
  // blank state name.
  const stateCode = gstin.slice(0, 2)
  const { city = 'Anand', pincode = '388001' } = place
  const state = STATES.find(([code]) => code === stateCode)?.[1] ?? ''
  return {
    legalName: name.toUpperCase(),
    tradeName: name,
    stateCode,
    active: !isCancelled,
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
      const known = knownBy(params.gstin)
      return known
        ? registrationOf(known)
        : refuse(404, 'UNKNOWN_GSTIN', 'No business is registered with this GSTIN.')
    }),
    'GET /gst-compliance/filing-status/{partyId}': may('contacts.read', ({ shop, params }) => {
      needsRegistration(shop, 'gstin')
      // A party without a GSTIN gets the same 404 as one whose number is not listed.
      const known = knownBy(contacts(shop).get(params.partyId).gstin)
      return known
        ? filingOf(known, shop.db.now())
        : refuse(404, 'UNKNOWN_GSTIN', 'No business is registered with this GSTIN.')
    }),
  },
  // Seeded shops are registered from the start, so both routes can be used at once.
  seed: (shop) => setRegistered(shop, 'gstin'),
})
