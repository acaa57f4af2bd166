/*
 * Holds only types, for the reports and registers of the desk and for the statements of a farmer
 * or a buyer. A period or a set of filters describes what is asked for, and the report shapes
 * mostly repeat from and to beside their rows and totals. Small shared shapes, such as the weights
 * and the split between farmers and buyers, keep the same figures alike across reports. Quantities
 * and weights are text, money is a number of paise.
 */
import type { LotState } from '../rules/lotRules'
import type { RateUnit } from '../rules/rateUnits'
import type { FarmerKhataEntry, PattiAmounts } from './pattis'

/**
 * Both ends may be left out. Undefined is also spelled out, so that a caller may pass an empty
 * filter on as it is, even where the compiler tells a missing key from an undefined one.
 */
export interface MandiPeriod {
  from?: string | undefined
  to?: string | undefined
}

export interface MandiReportFilters extends MandiPeriod {
  farmerId?: string | undefined
  productId?: string | undefined
  buyerId?: string | undefined
}

/**
 * Both keys must be present, even when null, so a missing weight is stated and not just forgotten.
 */
interface Weights {
  /** Null when nothing in it is weighed. */
  weightKg: string | null
  weightQtl: string | null
}

export interface WeightTotals extends Weights {
  /** What is counted in units that are no weight. */
  otherUnits?: readonly { quantity: string; unit: string }[]
}

interface FromBoth {
  fromFarmersPaise: number
  fromBuyersPaise: number
  totalPaise: number
}

export interface MandiReportFigures {
  from: string
  to: string
  /** Which sides the figures include. */
  scope?: { buyerSide: boolean; farmerSide: boolean }
  totals: {
    lots: number
    saleValuePaise: number
    pattiNetPaise: number
    pattiDuePaise: number
    buyerDuePaise: number
  }
  commission: FromBoth
  /**
   * The three sale values may be absent, which is not the same as zero.
   */
  marketFee: FromBoth & {
    billedSaleValuePaise?: number
    settledSaleValuePaise?: number
    unbilledSaleValuePaise?: number
  }
  hamali: FromBoth
  /**
   * A row has room for one unit only, so the day alone is not a reliable key: goods in two units
   * on one day need two rows.
   */
  arrivals: readonly { day: string; unit: string; lots: number; bags: number; netQty: string }[]
  arrivalTotals?: WeightTotals & { lots: number; bags: number }
  salesByBuyer: readonly {
    contactId: string
    buyerName: string | null
    sales: number
    valuePaise: number
    unbilledPaise: number
  }[]
  salesByProduce: readonly {
    productId: string
    produce: string | null
    unit: string
    quantity: string
    valuePaise: number
  }[]
  produceTotals?: WeightTotals & { valuePaise: number }
  pattisByFarmer: readonly {
    contactId: string
    farmerName: string | null
    pattis: number
    grossPaise: number
    netPaise: number
    duePaise: number
  }[]
  /** As of today. */
  buyerDues: readonly {
    contactId: string
    buyerName: string | null
    bills: number
    limitPaise?: number | null
    oldestDays: number
    duePaise: number
    /**
     * Comes ready-made because limitPaise may be null or absent, and then there is nothing to
     * compare duePaise with.
     */
    overLimit: boolean
  }[]
}

export interface SaleRegisterRow {
  saleDate: string
  lotLabel: string
  produce: string
  farmerName: string | null
  buyerName: string | null
  quantity: string
  unit: string
  bags: number
  ratePaise: number
  /**
   * Optional here, though MandiSale requires it, so a reader must manage with ratePaise alone.
   */
  rateUnit?: RateUnit
  rateTypedPaise?: number | null
  amountPaise: number
  billNumber?: string | null
  /** It is on a bill that has no number yet. */
  isOnDraft?: boolean
}

export interface SaleRegister {
  from: string
  to: string
  truncated: boolean
  rows: readonly SaleRegisterRow[]
  /**
   * Built on Weights and not on WeightTotals, so there is no place here for quantities in units
   * that are no weight; ArrivalRegister has one.
   */
  totals: Weights & { bags: number; valuePaise: number }
}

export interface ArrivalRegister {
  from: string
  to: string
  truncated: boolean
  rows: readonly {
    day: string
    label: string
    /** The unsold part of an earlier lot. */
    carried: boolean
    farmerName: string | null
    village: string | null
    produce: string
    vehicleNo: string | null
    bags: number
    grossQty?: string | null
    netQty: string
    unit: string
    status: LotState
  }[]
  totals: WeightTotals & {
    lots: number
    bags: number
    byProduce: readonly {
      produce: string
      unit: string
      lots: number
      bags: number
      quantity: string
    }[]
  }
}

export interface ProduceDailyRow {
  produce: string
  unit: string
  lots: number
  arrivedBags: number
  arrivedQty: string
  sales: number
  soldQty: string
  valuePaise: number
  /**
   * The three rates may be null, so produce that arrived but found no buyer need not appear as
   * sold at zero.
   */
  lowRatePaise: number | null
  highRatePaise: number | null
  avgRatePaise: number | null
}

export interface ProduceDaily {
  from: string
  to: string
  /**
   * The same row with a day added. In byProduce there is no day, so both tables can share their
   * columns.
   */
  rows: readonly (ProduceDailyRow & { day: string })[]
  byProduce: readonly ProduceDailyRow[]
}

export interface MandiAgeing {
  asOf: string
  truncated: boolean
  bands: readonly {
    label: string
    lots: number
    soldPaise: number
    sales: number
    unbilledPaise: number
  }[]
  /** In no patti yet. */
  lots: readonly {
    label: string
    arrivalDate: string
    ageDays: number
    farmerName: string | null
    produce: string
    bags: number
    netQty: string
    unit: string
    status: LotState
    soldValuePaise: number
  }[]
  unbilledByBuyer: readonly {
    buyerName: string | null
    sales: number
    valuePaise: number
    oldestDays: number
  }[]
  totals: {
    lots: number
    soldNotSettledPaise: number
    unbilledSales: number
    unbilledPaise: number
  }
}

export interface PattisDue {
  today: string
  /** The days that count as coming up. */
  ahead: number
  totals: {
    duePaise: number
    overduePaise: number
    todayPaise: number
    upcomingPaise: number
  }
  /** Without a day: all that is overdue. */
  days: readonly { day?: string | null; pattis: number; duePaise: number }[]
  rows: readonly {
    dueDay: string
    number: string
    farmerName: string | null
    pattiDate: string
    /**
     * LATER has no sum of its own in the totals, which name only overdue, today and upcoming
     * beside the whole.
     */
    state: 'OVERDUE' | 'TODAY' | 'UPCOMING' | 'LATER'
    overdueDays: number
    duePaise: number
  }[]
}

interface CommissionSums extends FromBoth {
  saleValuePaise: number
}

export interface CommissionByProduce {
  from: string
  to: string
  rows: readonly (CommissionSums & { produce: string })[]
  totals: CommissionSums
}

/**
 * Used for each patti of a farmer's statement and for its totals, so a new deduction in
 * PattiAmounts reaches both.
 */
interface PattiSums extends PattiAmounts {
  paidPaise: number
  duePaise: number
}

/** From the shop's side: above zero it owes the farmer. */
export interface FarmerStatement {
  name: string
  village: string | null
  from: string
  to: string
  openingPaise: number
  /**
   * Each entry carries the balance after it, with the same sign as the opening and closing
   * figures, so the order of the entries matters.
   */
  entries: readonly FarmerKhataEntry[]
  closingPaise: number
  pattis: readonly (PattiSums & { number: string; pattiDate: string })[]
  pattiTotals: PattiSums
  lots: readonly {
    arrivalDate: string
    lotNo: number
    produce: string
    bags: number
    netQty: string
    soldQty: string
    unit: string
    saleValuePaise: number
  }[]
}

export interface BuyerStatement {
  name: string
  from: string
  to: string
  /**
   * The whole statement is about one buyer, named above, so the register row is reused without his
   * name.
   */
  sales: readonly Omit<SaleRegisterRow, 'buyerName'>[]
  bills: readonly {
    /** None for a draft. */
    number?: string | null
    date: string
    status: string
    totalPaise: number
    balanceDuePaise: number
  }[]
  totals: {
    salePaise: number
    billedPaise: number
    billsDuePaise: number
    /** His whole account today. */
    dueNowPaise: number
  }
}
