import { tr, trk } from '#/i18n/tr'

/** A service that a cloth shop is offered. */
export interface GarmentService {
  /** To be translated. */
  name: string
  sac: string
  rateBps: number
  /** Recognises the same service under a name of the shop's own. */
  has: RegExp
}

export const GARMENT_SERVICES: readonly GarmentService[] = [
  {
    name: trk("Stitching to measure (customer's cloth)"),
    sac: '998822',
    rateBps: 500,
    has: /stitch|tailoring|स्टिचिंग|सिलाई|સ્ટિચિંગ|સિલાઈ/i,
  },
  {
    name: trk('Alteration / repair of a garment'),
    sac: '998723',
    rateBps: 1800,
    has: /alteration|repair|ऑल्टरेशन|मरम्मत|ઑલ્ટરેશન|ઓલ્ટરેશન|સમારકામ/i,
  },
]

/** The shop's own services of this kind, and those that it may want. */
export function alterationChoices<Service extends { name: string }>(
  services: readonly Service[] | null | undefined,
): { saved: Service[]; offer: GarmentService[] } {
  const known = services ?? []
  return {
    saved: known.filter(({ name }) => GARMENT_SERVICES.some(({ has }) => has.test(name))),
    offer: GARMENT_SERVICES.filter(({ has }) => !known.some(({ name }) => has.test(name))),
  }
}

/** The code of a suggestion, by its name in the user's language. */
export const garmentSacFor = (name: string): string =>
  GARMENT_SERVICES.find((service) => tr(service.name) === name)?.sac ?? ''

const FOR_THE_CA =
  'Suggested for a cloth shop when "+ Alteration" was pressed on a bill: stitching from the cloth the customer brings is 5 percent, altering or repairing a garment is 18 percent. Please confirm the SAC and the rate.'

/** Without a rate: the accountant is asked, and the law's own holds until then. */
export const garmentServiceBody = ({ name, sac }: GarmentService) => ({
  name: tr(name),
  sacCode: sac,
  askCa: { reason: FOR_THE_CA },
})
