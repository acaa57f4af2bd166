/*
 * Gives a counter job its translated name. Most names are fixed by the key; a few depend on the
 * shop's sections, so the same job can read differently in two shops. A key that is not a known
 * job comes back as it is, untranslated.
 */
import { tr } from '#/i18n/tr'
import { enrolWordsFor } from '#/trade/rules/tradeWordsFor'
import { type DeskKey, isDeskKey } from './deskTables'
import type { Sections } from '#/sell/till/rules/counterOffer'

/**
 * The first match wins, in the same order as `deskScreen` looks for the clinic's screen, and the
 * two must stay in step: sections of 'vet' and 'dental' give dental plans and the dental screen.
 * With none of the three, or no sections, it is patients, and the screen is customers.
 */
function careWord(sections: Sections): string {
  if (sections?.includes('dental')) return tr('Dental plans')
  if (sections?.includes('physio')) return tr('Therapy plans')
  return sections?.includes('vet') ? tr('Animal plans') : tr('Patients')
}

/**
 * There is no default on purpose of the types: with strict checks, a new `DeskKey` without a case
 * here fails to compile.
 */
function wordOf(key: DeskKey, sections: Sections): string {
  switch (key) {
    case 'deliverySheet':
      return tr("Today's delivery")
    case 'orders':
      return tr('Sale orders')
    case 'jobCards':
      return tr('Job orders')
    case 'tables':
      return tr('Tables')
    case 'rooms':
      return tr('Rooms')
    case 'serviceDue':
      return tr('Service due')
    case 'bookings':
      return tr('Vehicle bookings')
    case 'members':
      // The list word belongs to the shop's sections, and is translated after it is picked.
      return tr(enrolWordsFor(sections).list)
    case 'renewalsDue':
      return tr('Renewals due')
    case 'feesDue':
      return tr('Fees due')
    case 'rentals':
      return tr('Rentals')
    case 'rentalsDue':
      return tr('Due back')
    case 'rateBoard':
      return tr('Rate board')
    case 'lorryReceipts':
      return tr('Lorry receipts')
    case 'courier':
      return tr('Courier parcels')
    case 'projects':
      return tr('Projects')
    case 'raBills':
      return tr('RA bills')
    case 'mandi':
      return tr('Mandi')
    case 'warehouse':
      return tr('Storage lots')
    case 'dairy':
      return tr('Milk collection')
    case 'factory':
      return tr('Factory')
    case 'loads':
      // One job covers two kinds of load. Without 'tiles', or with no sections at all, the
      // chemical words are used.
      return sections?.includes('tiles')
        ? tr('Tile loads and broker commission')
        : tr('Chemical loads and hazard register')
    case 'jobwork':
      return tr('Job work')
    case 'realty':
      return tr('Units')
    case 'lab':
      return tr('Lab samples')
    case 'newBill':
      return tr('New bill')
    case 'bills':
      return tr('All bills')
    case 'payment':
      return tr('Record payment')
    case 'care':
      return careWord(sections)
  }
}

/** What a counter job is called in this shop. */
export const deskWord = (key: string, sections: Sections): string =>
  isDeskKey(key) ? wordOf(key, sections) : key
