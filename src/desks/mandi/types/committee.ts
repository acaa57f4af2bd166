/*
 * Holds only types, for the lists and forms of the shop's dealings with the committee, its buyers
 * and the tax on purchases. Most shapes pair rows with totals that arrive ready-made. Money is a
 * number of paise, rates are in hundredths of a percent, and quantities are text beside their
 * unit. Four of the shapes begin with the same FormHeader.
 */
import type { PaySource } from '../rules/paySources'
import type { RateUnit } from '../rules/rateUnits'
import type { CommissionPart } from './pattis'

/** What the market committee asks for. */

export interface FormHeader {
  /**
   * The name is always a string, but the licence and the GSTIN may be null, so whoever draws a
   * header must cope with a shop that has neither.
   */
  shopName: string
  /** Of the APMC. */
  licence: string | null
  gstin: string | null
}

export interface CollectionList {
  asOf: string
  /** The shop's interest a year. */
  defaultRateBps: number
  totals: { overduePaise: number; dueTodayPaise: number; interestPaise: number; duePaise: number }
  parties: readonly {
    buyerName: string | null
    phone: string | null
    collectToday: boolean
    overduePaise: number
    dueTodayPaise: number
    interestPaise: number
    oldestDays: number
    creditLimitPaise: number | null
    duePaise: number
    /**
     * The rate that goes with this buyer, whichever source it has; defaultRateBps need not be
     * consulted again for him.
     */
    rateBps: number
    /** "party" for a buyer with a rate of his own. */
    rateSource: 'party' | 'shop'
    bills: readonly {
      number: string | null
      dueDate: string
      daysOverdue: number
      balanceDuePaise: number
      interestPaise: number
    }[]
  }[]
}

export interface AamadForm {
  header: FormHeader
  from: string
  to: string
  /**
   * Whoever shows the rows has to look at this flag too, since the list itself does not tell that
   * it was cut.
   */
  truncated: boolean
  rows: readonly {
    sr: number
    day: string
    lot: string
    carried: boolean
    farmerName: string | null
    village: string | null
    vehicleNo: string | null
    produce: string
    bags: number
    grossQty: string | null
    netQty: string
    soldQty: string
    balanceQty: string
    unit: string
  }[]
  /**
   * Each row has a unit of its own, so quantities cannot simply be added down the list; the totals
   * give weight instead, in quintals and in kilograms.
   */
  totals: { lots: number; bags: number; weightQtl: string; weightKg: string; valuePaise: number }
  jins: readonly {
    produce: string
    lots: number
    bags: number
    arrivedQty: string
    soldQty: string
    valuePaise: number
    /** Arrived less sold. */
    differenceQty: string
    unit: string
  }[]
}

export interface KharidBills {
  header: FormHeader
  bills: readonly {
    id: string
    number: string
    day: string
    farmerName: string | null
    village: string | null
    lines: readonly {
      lot: string
      produce: string
      bags: number
      quantity: string
      unit: string
      rateUnit: RateUnit
      /**
       * Null is possible here, while ratePaise is always there. In MandiSale the typed rate is the
       * one called for another unit, and ratePaise is for the lot's own unit.
       */
      rateTypedPaise: number | null
      ratePaise: number
      amountPaise: number
    }[]
    grossPaise: number
    deductions: {
      commissionBps: number
      commissionPaise: number
      /** Where a produce has a rate of its own, or the rate depends on the value. */
      commissionLines?: readonly CommissionPart[]
      hamaliPaise: number
      marketFeeBps: number
      marketFeePaise: number
      /**
       * Heads are free text here, so this list can grow without a change to the type.
       */
      other: readonly { head: string; paise: number }[]
      advanceRecoveredPaise: number
    }
    bags: number
    netPaise: number
  }[]
}

/**
 * Shared by the day rows and the totals of HisabPatrak: a figure added here becomes required in
 * both, which keeps their columns alike.
 */
interface HisabSums {
  salesPaise: number
  commissionPaise: number
  marketFeePaise: number
  hamaliPaise: number
  pattiNetPaise: number
  paidFarmersPaise: number
  advancesPaise: number
  feePaidPaise: number
}

export interface HisabPatrak {
  header: FormHeader
  from: string
  to: string
  rows: readonly (HisabSums & { day: string })[]
  totals: HisabSums
}

export interface FeeReturn {
  header: FormHeader
  /** "YYYY-MM" */
  month: string
  /**
   * May be null, so a reader cannot count on one rate to explain the fee in every row.
   */
  feeBps: number | null
  rows: readonly {
    produce: string
    quantity: string
    unit: string
    valuePaise: number
    feePaise: number
  }[]
  totals: {
    weightQtl: string
    valuePaise: number
    chargedPaise: number
    feeFromBuyersPaise: number
    feeFromFarmersPaise: number
  }
  account: { openingOwedPaise: number; paidInMonthPaise: number; owedAtMonthEndPaise: number }
}

export interface Tds194qYear {
  /** The name of the financial year. */
  label: string
  thresholdPaise: number
  rateBps: number
  tcs: { applies: boolean }
  rows: readonly {
    buyerName: string | null
    bills: number
    purchasesPaise: number
    aboveThresholdPaise: number
    expectedTdsPaise: number
    recordedTdsPaise: number
    differencePaise: number
    /**
     * Typed as plain string, so a choice made on it needs a fallback for values it does not know.
     */
    state: string
  }[]
  totals: { purchasesPaise: number; expectedTdsPaise: number; recordedTdsPaise: number }
}

export interface MarketFeeAccount {
  from: string
  to: string
  chargedPaise: number
  paidPaise: number
  owedPaise: number
  openingPaise: number
  fromBuyersPaise: number
  fromFarmersPaise: number
  rows: readonly {
    /** "YYYY-MM" */
    month: string
    fromBuyersPaise: number
    fromFarmersPaise: number
    chargedPaise: number
    paidPaise: number
    balancePaise: number
  }[]
  payments: readonly {
    id: string
    amountPaise: number
    paidOn: string
    source: PaySource
    notes: string | null
  }[]
}
