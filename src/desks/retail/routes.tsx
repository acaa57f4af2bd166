/*
 * Ties the retail desks to their screens and states which inputs each accepts. Loading the module
 * also registers the step that sends prescription photos, so importing it has an effect beyond its
 * exports.
 */
import type { Again } from '#/net/keep/again'
import { deskOf } from '#/desks/kit/Desk'
import { writesOf } from '#/desks/kit/Panels'
import { type AreaRoutes, type NoInputs } from '#/shell/areaRoutes'
import { addSyncSteps } from '#/store/sync/deskSteps'
import { GarmentsScreen } from './garments/screens/GarmentsScreen'
import { ExchangeScreen } from './offers/exchange/ExchangeScreen'
import { LoyaltyScreen } from './offers/loyalty/LoyaltyScreen'
import { PANELS } from './pharmacy/screens/panels'
import { PharmacyScreen } from './pharmacy/screens/PharmacyScreen'
import { pushRxPhotos } from './rxPhotos'

// The shell reads every area's routes when the application starts, so that no photo waits for a screen.
addSyncSteps({ pushRxPhotos })

/**
 * Its keys are the route names, and AreaRoutes holds the table below to them.
 */
export interface RetailInputs {
  exchange: { serverInvoiceId: string }
  pharmacy: { tab?: string; again?: Again }
  garments: { tab?: string }
  loyalty: NoInputs
}

/**
 * The pharmacy screen is keyed by its tab, so opening it with another tab starts it afresh. The
 * garments screen has no key and receives the new tab as a changed prop.
 */
export const retailRoutes: AreaRoutes<RetailInputs> = {
  exchange: deskOf<RetailInputs['exchange']>([], ({ serverInvoiceId }) => (
    <ExchangeScreen serverInvoiceId={serverInvoiceId} />
  )),
  pharmacy: deskOf<RetailInputs['pharmacy']>(writesOf(PANELS), ({ tab }) => (
    <PharmacyScreen key={tab} tab={tab} />
  )),
  garments: deskOf<RetailInputs['garments']>([], ({ tab }) => <GarmentsScreen tab={tab} />),
  loyalty: deskOf<RetailInputs['loyalty']>([], () => <LoyaltyScreen />),
}
