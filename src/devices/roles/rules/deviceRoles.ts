import { trk } from '#/i18n/tr'

export type DeviceRole = 'bill' | 'kitchen' | 'label' | 'drawer' | 'scanner' | 'scale'

export const ROLE_ORDER: readonly DeviceRole[] = [
  ...(['bill', 'kitchen', 'label', 'drawer', 'scanner', 'scale'] as const),
]

export const ROLE_WORDS: Readonly<Record<DeviceRole, string>> = {
  bill: trk('Bill printer'),
  kitchen: trk('Kitchen printer'),
  label: trk('Label printer'),
  drawer: trk('Cash drawer'),
  scanner: trk('Barcode scanner'),
  scale: trk('Weighing scale'),
}

const SHOP: readonly DeviceRole[] = ['bill', 'drawer', 'scanner', 'label']

/** Any other trade has what a general shop has. */
const TRADE_ROLES: Readonly<Partial<Record<string, readonly DeviceRole[]>>> = {
  kirana: [...SHOP, 'scale'],
  jewellery: [...SHOP, 'scale'],
  restaurant: ['bill', 'kitchen', 'drawer'],
  services: ['bill', 'drawer'],
  realty: ['bill', 'drawer'],
  clinic: ['bill', 'drawer'],
  mandi: ['bill', 'drawer', 'scale'],
  transport: ['bill'],
  contractor: ['bill'],
}

/** A garage that neither sells parts nor vehicles has nothing to scan or to label. */
const KEEPS_STOCK = ['parts', 'vehicles']

/** The devices that a shop of this kind uses. */
export function rolesFor(
  trade: string | null,
  sections: readonly string[] | null | undefined,
): DeviceRole[] {
  const roles = new Set((trade && TRADE_ROLES[trade]) || SHOP)
  if (trade === 'retail' && sections?.includes('agri')) roles.add('scale')
  if (
    trade === 'automobile' &&
    sections?.length &&
    !sections.some((one) => KEEPS_STOCK.includes(one))
  ) {
    roles.delete('scanner')
    roles.delete('label')
  }
  return ROLE_ORDER.filter((role) => roles.has(role))
}

/** What a phone cannot do, said before somebody buys the device. */
export const NOT_SUPPORTED: readonly string[] = [
  trk('A customer display (a second screen facing the customer) is not available on the phone.'),
  trk('Fingerprint readers for staff sign-in are not supported.'),
  trk('The fingerprint unlock on this phone only unlocks the app. It does not sign staff in.'),
  trk(
    'Card machines and PIN pads do not connect to Orvanta yet. Note card and UPI payments by hand.',
  ),
]
