import type { Database } from '../../frame/database'
import { joinOlderAllergies } from './allergies'
import { recodeBread } from './breadCodes'
import { redraftOlder } from './lockedDrafts'
import { costOlderGoods } from './madeGoods'
import { moveLandedOnMerged } from './landedOnMerged'
import { keepMeasuredUnits } from './measuredUnits'
import { keepMemberBoxes } from './memberBoxes'
import { unsayImportedPrices } from './importedPrices'
import { evenOlderAdvances } from './oddPaisa'
import { tellOlderPaidBefore } from './paidBefore'
import { tagOlderDevicesApart } from './deviceTags'
import { forgetDriversParts, settleByRecordedCosts } from './driversDrawers'
import { keepFreightForItsBill } from './freightPaid'
import { keepVouchersByPayment } from './paymentVouchers'
import { roundPortalQuantities } from './portalQuantities'
import { forgetPreparedReturns } from './preparedReturns'
import { keepNumbersGiven } from './numbersGiven'
import { leavePricesToItems } from './ownPrices'
import { markOwnSweets } from './ownSweets'
import { keepPacksOfPrices } from './packPrices'
import { tellOlderTerms } from './billTerms'
import { keepOlderRates } from './rates'
import { splitRechargeLines } from './rechargeLines'
import { takeRoundingBack } from './returnRounding'
import { splitReverseCharge } from './reverseHeads'
import { keepOlderSchemes } from './schemes'
import { sealOlder } from './seal'
import { keepStaffAlerts } from './staffAlerts'
import { keepSupplierTerms } from './supplierTerms'
import { keepToldAdvances } from './toldAdvances'
import { forgetToldNames } from './toldNames'

/**
 * What an earlier version kept in another way, each step once, in the order in which they came. A new one is added
 * at the end, in a file of its own: the version of a data folder counts the steps that it has taken, so none may
 * ever move or go. The shape of tables is put right before, by itself (`tables.ts`).
 */
export const STEPS: readonly ((db: Database) => void)[] = [
  sealOlder,
  keepOlderSchemes,
  keepOlderRates,
  joinOlderAllergies,
  keepStaffAlerts,
  keepMemberBoxes,
  keepMeasuredUnits,
  costOlderGoods,
  unsayImportedPrices,
  forgetPreparedReturns,
  evenOlderAdvances,
  keepPacksOfPrices,
  moveLandedOnMerged,
  takeRoundingBack,
  redraftOlder,
  splitReverseCharge,
  forgetToldNames,
  recodeBread,
  keepToldAdvances,
  keepSupplierTerms,
  keepNumbersGiven,
  tellOlderPaidBefore,
  leavePricesToItems,
  splitRechargeLines,
  // Of an old balance that was paid in parts, phones had been told one of them.
  tellOlderPaidBefore,
  // Phones went on saying it of what they brought in.
  unsayImportedPrices,
  keepFreightForItsBill,
  tagOlderDevicesApart,
  keepVouchersByPayment,
  tellOlderTerms,
  forgetDriversParts,
  settleByRecordedCosts,
  roundPortalQuantities,
  // They asked the buyers for what a finance company pays.
  tellOlderTerms,
  markOwnSweets,
]

/** Brings the data of an older folder up to date. All tables have to be there already. */
export function renewData(db: Database): void {
  const taken = db.row<{ user_version: number }>('PRAGMA user_version')?.user_version ?? 0
  for (const [index, step] of STEPS.entries()) {
    if (index < taken) continue
    db.transaction(() => {
      step(db)
      db.script(`PRAGMA user_version = ${index + 1}`)
    })
  }
}
