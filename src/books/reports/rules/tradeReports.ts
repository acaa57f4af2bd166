import { trk } from '#/i18n/tr'

export type ReportInput = 'period' | 'periodSearch' | 'party' | 'day' | 'search' | 'none'

/** The desk whose work a report tells of. */
type Desk = 'courier' | 'dental' | 'diamonds' | 'jobOrders' | 'lorryReceipts' | 'rooms' | 'tables'

interface TradeReport {
  title: string
  /** What is asked for on its screen: a period, where nothing else is said. */
  input?: ReportInput
  /** Until this desk is built, the report has nothing to tell. */
  desk?: Desk
  /** It is a register with a screen of its own, and no table. */
  isRegister?: true
}

/** The reports of single trades, in the order in which they are listed. */
export const TRADE_REPORTS = {
  dailyKhata: { title: trk('Daily khata'), input: 'day' },
  doctorSales: { title: trk('Doctor-wise sales') },
  clinicFollowUps: { title: trk('Follow-ups due'), input: 'none', desk: 'dental' },
  waiterSales: { title: trk('Waiter-wise sales'), desk: 'tables' },
  variantSales: { title: trk('Size and colour sales') },
  warrantyRegister: { title: trk('Warranty register'), input: 'search' },
  vehicleSales: { title: trk('Vehicle-wise sales') },
  vehicleStock: { title: trk('Vehicle stock by colour') },
  dealerStock: { title: trk('Dealer stock (chassis list)'), input: 'none' },
  vehicleBookings: { title: trk('Booking list') },
  financePending: { title: trk('Finance pending') },
  insuranceRtoDue: { title: trk('Insurance and RTO due') },
  chassisMargin: { title: trk('Margin per chassis') },
  hypothecationRegister: { title: trk('Hypothecation register') },
  usedVehicles: { title: trk('Used vehicles register'), isRegister: true },
  bookingBoard: { title: trk('Booking board'), isRegister: true },
  vehicleEnquiries: { title: trk('Enquiries and test drives'), isRegister: true },
  brandSchemes: { title: trk('Brand schemes and cashback'), isRegister: true },
  batchStock: { title: trk('Batch stock'), input: 'none' },
  oldItems: { title: trk('Old items register'), isRegister: true },
  emiOwed: { title: trk('Money owed by financers'), input: 'none' },
  instalmentsDue: { title: trk('Instalments due'), input: 'none' },
  stockByPlace: { title: trk('Stock by showroom and godown'), input: 'none' },
  pesticideRegister: { title: trk('Pesticide sale register') },
  fertiliserRegister: { title: trk('Fertiliser sale register') },
  seedRegister: { title: trk('Seed sale register') },
  readyList: { title: trk('Glasses due and ready'), input: 'none', desk: 'jobOrders' },
  lensStock: { title: trk('Lens stock by power, index and coating'), input: 'none' },
  lensDue: { title: trk('Contact lenses due for replacement'), input: 'none' },
  roomOccupancy: { title: trk('Room occupancy'), desk: 'rooms' },
  roomRevenue: { title: trk('Room revenue'), desk: 'rooms' },
  roomMovements: { title: trk('Arrivals and departures'), desk: 'rooms' },
  roomInHouse: { title: trk('Who is in'), input: 'none', desk: 'rooms' },
  masonCommission: { title: trk('Mason commission'), isRegister: true },
  garSalesman: { title: trk('Salesman-wise sales and returns') },
  garStockAge: { title: trk('Stock and age by season and brand'), input: 'none' },
  garSellThrough: { title: trk('Sell-through by season and brand') },
  garArticleProfit: { title: trk('Profit by article') },
  garSupplierMargin: { title: trk('Margin by supplier') },
  garB2cLarge: { title: trk('Large bills to consumers') },
  jewSoldByMetal: { title: trk('Grams sold by metal') },
  jewBoughtByMetal: { title: trk('Grams bought by metal') },
  jewMakingIncome: { title: trk('Making-charge income') },
  jewOldGold: { title: trk('Old gold taken') },
  jewFineMetal: { title: trk('Fine metal balance'), input: 'none', desk: 'diamonds' },
  jewKarigarLoss: { title: trk('Loss per karigar'), desk: 'diamonds' },
  jewHuid: { title: trk('HUID register'), input: 'none' },
  lrRegister: { title: trk('LR register'), input: 'periodSearch', desk: 'lorryReceipts' },
  lrPending: { title: trk('Pending deliveries'), input: 'none', desk: 'lorryReceipts' },
  lrTransit: { title: trk('Goods in transit'), input: 'none', desk: 'lorryReceipts' },
  lrUnbilled: { title: trk('Unbilled freight'), input: 'none', desk: 'lorryReceipts' },
  lrStatement: { title: trk('LR-wise statement'), input: 'party', desk: 'lorryReceipts' },
  lrMonthly: { title: trk('Monthly statement'), input: 'party', desk: 'lorryReceipts' },
  lrOutstanding: {
    title: trk('Outstanding freight by party'),
    input: 'none',
    desk: 'lorryReceipts',
  },
  gtaInward: { title: trk('Freight under reverse charge'), desk: 'lorryReceipts' },
  tdsCerts: { title: trk('TDS certificates and 26AS') },
  othSalesman: { title: trk('Sales by salesman') },
  othRoute: { title: trk('Sales by route') },
  othSlab: { title: trk('Scheme and slab pricing') },
  whDuesRoute: { title: trk('Dues by route'), input: 'none' },
  whDuesSalesman: { title: trk('Dues by salesman'), input: 'none' },
} as const satisfies Record<string, TradeReport>

export type TradeReportKey = keyof typeof TRADE_REPORTS

export const TRADE_REPORT_KEYS = Object.keys(TRADE_REPORTS) as TradeReportKey[]

/** Of the reports that a trade has, those that open here, in the order of the catalogue. */
export const tradeReportsFor = (reports: readonly string[]): TradeReportKey[] =>
  TRADE_REPORT_KEYS.filter((key) => reports.includes(key))

export const deskOf = (key: TradeReportKey): Desk | undefined => {
  const report: TradeReport = TRADE_REPORTS[key]
  return report.desk
}

export const isRegister = (key: TradeReportKey): boolean => {
  const report: TradeReport = TRADE_REPORTS[key]
  return report.isRegister === true
}

export function reportInput(key: TradeReportKey): ReportInput {
  const report: TradeReport = TRADE_REPORTS[key]
  return report.input ?? 'period'
}
