/*
 * Declares what a trade's profile is made of: its fields, documents, reports, switches, reasons,
 * units and tax rates. The unions of codes close the lists in TradeProfile, so a misspelt code in
 * a typed table does not compile. Field keys are plain strings instead and are checked at run
 * time, when a record's values are compared with the list of their place. A section adds its share
 * as a ProfilePart, and BLANK_PROFILE is the complete profile with nothing in it.
 */
import type { FieldRef } from './tradeField'
import type { TriLabel } from './triLabel'

/**
 * Also the keys of a profile's templates and terms, and what a field's docs list is made of. The
 * code "mandi" is a trade key as well; the two unions are separate.
 */
export type DocKind =
  | 'invoice'
  | 'quotation'
  | 'estimate'
  | 'proforma'
  | 'salesOrder'
  | 'challan'
  | 'creditNote'
  | 'salesDebitNote'
  | 'receipt'
  | 'purchaseBill'
  | 'purchaseOrder'
  | 'supplierDebitNote'
  | 'jobOrder'
  | 'consignmentNote'
  | 'contractProject'
  | 'rental'
  | 'roomStay'
  | 'mandi'
  | 'textileTerms'

/** Optional blocks of the item form. */
export type ItemBlock =
  | 'barcode'
  | 'mrp'
  | 'otherUnits'
  | 'stockRule'
  | 'description'
  | 'batch'
  | 'serial'
  | 'variants'
  | 'cess'

/**
 * "stockRule" is an ItemBlock too: putting it in one list of a profile does not put it in the
 * other.
 */
export type SettingKey =
  | 'fssai'
  | 'udyam'
  | 'drugLicence'
  | 'bisLicence'
  | 'dealerLicence'
  | 'garageLicence'
  | 'contractorLicence'
  | 'apmcLicence'
  | 'vehicleDocs'
  | 'mrpColumn'
  | 'salespersonPrint'
  | 'stockRule'
  | 'serviceItems'
  | 'tcsPanel'
  | 'schoolKits'

/** All reports that only some trades have, in the order in which they are listed. */
export const REPORT_KEYS = [
  'scheduleRegister',
  'refills',
  'expiryReturns',
  'dailyKhata',
  'doctorSales',
  'clinicFollowUps',
  'waiterSales',
  'variantSales',
  'warrantyRegister',
  'vehicleSales',
  'vehicleStock',
  'dealerStock',
  'vehicleBookings',
  'financePending',
  'insuranceRtoDue',
  'chassisMargin',
  'hypothecationRegister',
  'usedVehicles',
  'bookingBoard',
  'vehicleEnquiries',
  'brandSchemes',
  'batchStock',
  'oldItems',
  'emiOwed',
  'instalmentsDue',
  'stockByPlace',
  'pesticideRegister',
  'fertiliserRegister',
  'seedRegister',
  'readyList',
  'lensStock',
  'lensDue',
  'roomOccupancy',
  'roomRevenue',
  'roomMovements',
  'roomInHouse',
  'masonCommission',
  'garSalesman',
  'garStockAge',
  'garSellThrough',
  'garArticleProfit',
  'garSupplierMargin',
  'garB2cLarge',
  'jewSoldByMetal',
  'jewBoughtByMetal',
  'jewMakingIncome',
  'jewOldGold',
  'jewFineMetal',
  'jewKarigarLoss',
  'jewHuid',
  'lrRegister',
  'lrPending',
  'lrTransit',
  'lrUnbilled',
  'lrStatement',
  'lrMonthly',
  'lrOutstanding',
  'gtaInward',
  'tdsCerts',
  'othSalesman',
  'othRoute',
  'othSlab',
  'whDuesRoute',
  'whDuesSalesman',
  // Reports with a screen or a desk of their own.
  'staffSheet',
  'staffSheetAuto',
  'jobWorkGarments',
  'jobWorkContractor',
  'stockExpiry',
  'restaurantReports',
  'garmentsAttributes',
  'garmentsCommission',
] as const

/**
 * Derived from the list, so a new report is added there and nowhere else.
 */
export type ReportKey = (typeof REPORT_KEYS)[number]

export type UnitCode =
  | 'PCS'
  | 'NOS'
  | 'PAIR'
  | 'SET'
  | 'DOZ'
  | 'KGS'
  | 'GMS'
  | 'QTL'
  | 'TON'
  | 'LTR'
  | 'MLT'
  | 'MTR'
  | 'CMS'
  | 'FEET'
  | 'INCH'
  | 'SQF'
  | 'SQM'
  | 'CUM'
  | 'RMT'
  | 'PKT'
  | 'BOX'
  | 'BDL'
  | 'ROLL'
  | 'BAG'
  | 'TIN'
  | 'STRIP'
  | 'BTL'
  | 'VIAL'
  | 'TUBE'
  | 'PLT'

/** What an item label prints. */
export type LabelField =
  | 'mrp'
  | 'batch'
  | 'expiry'
  | 'packed'
  | 'size'
  | 'colour'
  | 'articleNo'
  | 'partNo'
  | 'rack'
  | 'modelNo'
  | 'huid'
  | 'netWt'
  | 'purity'
  | 'brand'
  | 'packSize'

export type RolePreset =
  | 'cashier'
  | 'salesman'
  | 'pharmacist'
  | 'parts_counter'
  | 'captain'
  | 'cook'
  | 'booking_clerk'
  | 'yard_clerk'
  | 'patti_clerk'
  | 'payout_cashier'
  | 'site_engineer'
  | 'sales_executive'
  | 'service_advisor'
  | 'technician'

/** Print templates. */
export type TemplateKey =
  | 'MINIMAL'
  | 'CLASSICAL'
  | 'BRAND_FORWARD'
  | 'MODERN'
  | 'BOLD_HEADER'
  | 'ELEGANT_SERIF'
  | 'COMPACT'
  | 'RETAIL'
  | 'WHOLESALE'
  | 'PHARMACY'
  | 'RESTAURANT'
  | 'GARMENTS'
  | 'SERVICES'
  | 'TRANSPORT'
  | 'EXPORT'
  | 'COLOURFUL'
  | 'MONOCHROME'
  | 'KIRANA'
  | 'AUTO_PARTS'
  | 'AUTO_WORKSHOP'
  | 'ELECTRONICS'

/**
 * Some of these, such as "line.warranty", have the shape of a FieldRef, and the compiler would
 * accept them as one. They name switches and not fields, so keep the two apart.
 */
export type PrefKey =
  | 'bill.transport'
  | 'bill.shipTo'
  | 'bill.export'
  | 'bill.rcm'
  | 'bill.tcs'
  | 'bill.priceList'
  | 'bill.freeQty'
  | 'bill.lineHsn'
  | 'bill.agent'
  | 'bill.serviceCharge'
  | 'bill.byAmount'
  | 'bill.hold'
  | 'bill.vehicleMore'
  | 'bill.scheduleHRx'
  | 'print.balance'
  | 'quote.extra'
  | 'buy.transport'
  | 'line.warranty'
  | 'line.shade'
  | 'item.batch'
  | 'item.serial'
  | 'item.variants'
  | 'item.cess'
  | 'item.units'
  | 'party.birthday'
  | 'job.lateUntilDelivered'
  | 'order.aggregators'
  | 'order.separateTokens'
  | 'stock.recipes'
  | 'room.inclusive'
  | 'shop.sellsFood'
  | 'staff.lockWeight'
  | 'staff.lockMaking'
  | 'pay.CHEQUE'
  | 'pay.CARD'
  | 'pay.BANK'

/** A switch that a shop may turn, with the trade fields that it shows. */
export interface PrefDef {
  readonly key: PrefKey
  readonly label: TriLabel
  readonly about: TriLabel
  /**
   * Full references with their place, since one switch may show fields of several places. The
   * lists in a profile hold bare keys.
   */
  readonly fields?: readonly FieldRef[]
}

/** The shop's saved switches by key. */
export type TradePrefs = Readonly<Record<string, boolean>>

/** The code is what records keep. */
export type CodedReason = readonly [code: string, label: TriLabel]

export interface ChargePreset {
  /** Its English text becomes the charge's name on the bill. */
  readonly label: TriLabel
  /**
   * Required even where the rate is left out, and kept as text because it is a code, not an
   * amount.
   */
  readonly sac: string
  /**
   * In basis points, hundredths of a percent: 1800 is 18%. A missing rate is undefined, which is
   * not the same as 0.
   */
  readonly rateBps?: number
  /** Money that the shop only passes on. */
  readonly pureAgent?: boolean
  /** Offered while the shop has this switched on. */
  readonly pref?: PrefKey
}

/** What one kind of shop gets. Shared with the constant tables: never change one in place. */
export interface TradeProfile {
  /**
   * Bare keys such as "agentName", in the order in which the trade lists them. A known field that
   * is missing here is refused as not used by the trade.
   */
  readonly header: readonly string[]
  /**
   * The seven lists from header to enrolment carry the names in FIELD_PLACES, because
   * tradeFieldsProblemIn reads profile[place]. A new place needs a list here under exactly its
   * name.
   */
  readonly line: readonly string[]
  /** May hold the marker "autoPart.*": the item carries an auto-part record. */
  readonly item: readonly string[]
  readonly party: readonly string[]
  readonly purchaseHeader: readonly string[]
  readonly purchaseLine: readonly string[]
  readonly enrolment: readonly string[]
  readonly itemBlocks: readonly ItemBlock[]
  readonly docs: readonly DocKind[]
  readonly templates: {
    readonly allowed: readonly TemplateKey[]
    /**
     * Partial, so looking up a kind may give undefined; "*" is a key of its own beside the kinds.
     */
    readonly defaults: Readonly<Partial<Record<DocKind | '*', TemplateKey>>>
  }
  readonly reports: readonly ReportKey[]
  readonly settings: readonly SettingKey[]
  /**
   * The trade's own defaults. The shop's saved switches are kept apart as TradePrefs, and
   * tradeView hands both to prefOn. A key left out is undefined, not false.
   */
  readonly prefs: Readonly<Partial<Record<PrefKey, boolean>>>
  readonly returnReasons: readonly TriLabel[]
  /**
   * Pairs of code and label, unlike returnReasons: records keep the code, so a label can be
   * reworded without touching them.
   */
  readonly stockOutReasons: readonly CodedReason[]
  readonly supplierReturnReasons: readonly TriLabel[]
  readonly challanReasons: readonly CodedReason[]
  readonly expenseCategories: readonly TriLabel[]
  readonly terms: Readonly<Partial<Record<DocKind, TriLabel>>>
  readonly labelFields: readonly LabelField[]
  readonly rolePresets: readonly RolePreset[]
  readonly chargePresets: readonly ChargePreset[]
  /**
   * Null where the trade has no variants; a second entry of null means a single axis. The first
   * label is required once there is a pair.
   */
  readonly variantAxes: readonly [first: TriLabel, second: TriLabel | null] | null
  readonly units: readonly UnitCode[]
  /**
   * Basis points, as are the two rates below: 500 is 5%.
   */
  readonly gstSlabsBps: readonly number[]
  readonly defaultGstBps: number
  readonly compositionRateBps: number
  readonly paper: 'A4' | 'THERMAL_80'
}

/** What a section of a trade adds to its profile. */
export type ProfilePart = Partial<TradeProfile>

/**
 * Every list is empty, so with this profile each known trade field is refused as not used by the
 * trade. The default GST is 0 and the composition rate of 100 basis points is 1%. A spread copies
 * only the top level: its inner lists and objects are still these ones, so build new ones instead
 * of pushing into them.
 */
export const BLANK_PROFILE: TradeProfile = {
  header: [],
  line: [],
  item: [],
  party: [],
  purchaseHeader: [],
  purchaseLine: [],
  enrolment: [],
  itemBlocks: [],
  docs: [],
  templates: { allowed: [], defaults: {} },
  reports: [],
  settings: [],
  prefs: {},
  returnReasons: [],
  stockOutReasons: [],
  supplierReturnReasons: [],
  challanReasons: [],
  expenseCategories: [],
  terms: {},
  labelFields: [],
  rolePresets: [],
  chargePresets: [],
  variantAxes: null,
  units: [],
  gstSlabsBps: [],
  defaultGstBps: 0,
  compositionRateBps: 100,
  paper: 'A4',
}
