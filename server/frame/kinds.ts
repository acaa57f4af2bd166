type Whose = 'own' | 'shop'

/**
 * Every kind of record, and whose it is. A new kind takes one line here; `shop.records('…')` knows no other.
 *
 * - `'own'`: somebody's own. Say this of whatever names a customer: bills, bookings, enquiries, job cards,
 *   orders, payments. A member who "sees only their own" finds those that they made, or that name them in
 *   `salespersonUserId`; all others are not there for them, neither in lists and sums nor by their id.
 * - `'shop'`: the whole shop's, for whoever may open its screen: items, settings, lorries, expenses.
 *
 * An `'own'` kind also takes a line in `areas/ownKinds.test.ts`, which says how one is made. Where an answer
 * must look at all records whoever asks (whether a room is free, the next number), it reads them from
 * `shop.whole`, and tells of them no more than that.
 */
export const KINDS = {
  // Customers, and what is sold to them.
  contact: 'own',
  invoice: 'own',
  estimate: 'own',
  salesOrder: 'own',
  deliveryChallan: 'own',
  recurringPlan: 'own',
  creditNote: 'own',
  salesDebitNote: 'own',
  payment: 'own',
  oldPayment: 'own',
  // What hangs on a bill, a party or a payment is found by their ids alone.
  invoiceInput: 'shop',
  billMaking: 'shop',
  documentVersion: 'shop',
  editTrail: 'shop',
  conflict: 'shop',
  merged: 'shop',
  delivery: 'shop',
  receipt: 'shop',
  advance: 'shop',
  advanceRun: 'shop',
  bulkPdf: 'shop',
  paymentLink: 'shop',
  balanceLink: 'shop',
  balanceGone: 'shop',
  interestTerms: 'shop',
  contactConsent: 'shop',
  optOutLink: 'shop',
  payoutAccount: 'shop',
  irn: 'shop',
  ewayBill: 'shop',
  tripSheet: 'shop',

  // Items and stock.
  product: 'shop',
  productImage: 'shop',
  serviceItem: 'shop',
  itemCategory: 'shop',
  contactGroup: 'shop',
  priceList: 'shop',
  priceListItem: 'shop',
  stockLevels: 'shop',
  stockEntry: 'shop',
  stockCount: 'shop',
  stockGone: 'shop',
  godown: 'shop',
  stockTransfer: 'shop',
  serialPiece: 'shop',
  metalRate: 'shop',
  coupon: 'shop',
  deletedCoupon: 'shop',
  scheme: 'shop',
  loyaltySettings: 'shop',
  schoolKit: 'shop',
  binSweep: 'shop',

  // What the shop buys and spends.
  purchaseBill: 'shop',
  purchaseOrder: 'shop',
  purchaseDebitNote: 'shop',
  supplierPayment: 'shop',
  supplierCreditReceipt: 'shop',
  docScan: 'shop',
  expense: 'shop',
  otherIncome: 'shop',
  setOff: 'shop',

  // Its books, bank and taxes.
  journal: 'shop',
  financialYear: 'shop',
  cashOpening: 'shop',
  bankAccount: 'shop',
  bankStatementLine: 'shop',
  cheque: 'shop',
  moneyTransfer: 'shop',
  loan: 'shop',
  loanRepayment: 'shop',
  gstCreditLost: 'shop',
  gstFiling: 'shop',
  gstFilingAdvances: 'shop',
  gstFilingEntries: 'shop',
  gstFilingSales: 'shop',
  tallyFile: 'shop',
  tallyNames: 'shop',
  portalFiling: 'shop',
  imsChoices: 'shop',
  gstr2b: 'shop',
  creditReversal: 'shop',
  reverseChargePapers: 'shop',
  rateAnswer: 'shop',
  rateNotice: 'shop',
  rateQuestion: 'shop',
  ruleSetAside: 'shop',
  rateProposal: 'shop',
  gspLogin: 'shop',

  // The online store. Strangers write the orders: whoever sees only their own sees none of them.
  onlineStore: 'shop',
  storeEntry: 'shop',
  storeOrder: 'own',

  // Greetings to customers.
  campaignTemplate: 'shop',
  campaignSend: 'shop',
  integrationTest: 'shop',

  // The counter.
  device: 'shop',
  counterShift: 'shop',
  floorBasket: 'shop',
  shelfLabel: 'shop',
  posConfig: 'shop',
  posConfigCount: 'shop',
  posStaff: 'shop',
  pinTries: 'shop',

  // How the shop is run, and by whom.
  business: 'shop',
  registration: 'shop',
  preferences: 'shop',
  trust: 'shop',
  toldChange: 'shop',
  alertsRead: 'shop',
  alertsTold: 'shop',
  store: 'shop',
  unit: 'shop',
  unitConversion: 'shop',
  taxRate: 'shop',
  taxGroup: 'shop',
  customField: 'shop',
  numberSeries: 'shop',
  printSettings: 'shop',
  printImage: 'shop',
  ownSignature: 'shop',
  billLook: 'shop',
  dsc: 'shop',
  businessDocument: 'shop',
  businessDocumentLink: 'shop',
  businessDocumentScan: 'shop',
  renewalSeen: 'shop',
  memberAccess: 'shop',
  pastMember: 'shop',
  roleTemplate: 'shop',
  teamInvitation: 'shop',
  activityExport: 'shop',
  caGrant: 'shop',
  caMessage: 'shop',
  supportTicket: 'shop',
  privacyRequest: 'shop',
  consent: 'shop',
  dataImport: 'shop',
  dataImportRows: 'shop',
  driveBackup: 'shop',
  backupSchedule: 'shop',
  restoreJob: 'shop',
  discardedWork: 'shop',

  // The assistant: what it could not answer, and what it has drafted.
  guideUnmet: 'shop',
  guideFeedback: 'shop',
  // They name any customer, and nobody's in particular: whoever sees only their own sees none.
  agentProposal: 'own',
  agentGuardrails: 'shop',
  agentRun: 'shop',

  // Messages and reports.
  paymentGateway: 'shop',
  message: 'shop',
  heldBackMessage: 'shop',
  messageSender: 'shop',
  messageWording: 'shop',
  messagingSettings: 'shop',
  notificationPreferences: 'shop',
  partyAlerts: 'shop',
  dueReminder: 'shop',
  reminderRules: 'shop',
  dailyReport: 'shop',

  // Jobs.
  jobOrder: 'own',
  // Found by the id of their job alone.
  jobPhoto: 'shop',
  jobArtwork: 'shop',
  servicePackage: 'shop',
  jobWork: 'shop',
  staffMember: 'shop',
  staffRate: 'shop',
  staffPayout: 'shop',
  // Of a customer, who has to be the member's own to be asked for.
  measurements: 'shop',

  // Clothes.
  salesmanRate: 'shop',
  salesmanPayout: 'shop',
  formerCategory: 'shop',
  formerShare: 'shop',
  formerTerms: 'shop',
  termPlan: 'shop',
  // Found by the id of its bill alone.
  billTerms: 'shop',
  wholesaleSettings: 'shop',
  garmentBundle: 'shop',
  clothRoll: 'shop',
  garmentAgent: 'shop',
  garmentAgentRate: 'shop',
  garmentAgentPayout: 'shop',
  bale: 'own',
  // A factory: what it makes, of what and for whom, and what is with others meanwhile.
  bom: 'shop',
  production: 'shop',
  workOrder: 'own',
  jobWorkChallan: 'shop',
  // Found by the id of its entry alone.
  jobWorkSale: 'shop',
  goodsLoad: 'own',
  weighbridgeSlip: 'shop',
  grinding: 'shop',

  // Vehicles, their parts and old items.
  vehicleDeal: 'own',
  vehicleEnquiry: 'own',
  vehicleEntry: 'shop',
  usedVehicle: 'shop',
  serviceFollowUp: 'shop',
  warrantyClaim: 'own',
  commissionPayout: 'shop',
  commissionRate: 'shop',
  commissionBefore: 'shop',
  scrapEntry: 'shop',
  brandDiscount: 'shop',
  brandScheme: 'shop',
  oldItem: 'shop',
  oldItemStart: 'shop',
  oldItemCounter: 'shop',
  ornamentTag: 'shop',
  ornamentStart: 'shop',
  ornamentCounter: 'shop',
  approvalMemo: 'own',
  hallmarkBatch: 'shop',
  looseStone: 'shop',
  stockTake: 'shop',
  karigarJob: 'shop',
  jewelRepair: 'own',
  goldScheme: 'own',
  girviLoan: 'own',
  diamondParcel: 'shop',
  diamondSale: 'own',
  diamondJob: 'own',
  // Who holds a rate counts at every till, whoever sells.
  rateLock: 'shop',

  // Lorries.
  consignmentNote: 'own',
  pickup: 'own',
  lrBranch: 'shop',
  lrClaim: 'own',
  lrLink: 'shop',
  lrProof: 'shop',
  freightService: 'shop',
  toPayCollection: 'shop',
  fleetVehicle: 'shop',
  fleetDriver: 'shop',
  fleetTrip: 'shop',
  fleetTripLr: 'shop',
  fleetAdvance: 'shop',
  fleetHire: 'shop',
  fleetUpkeep: 'shop',

  // Parcels: whoever stands at the counter hands them out.
  courierParcel: 'shop',
  courierRemittance: 'shop',
  courierSettings: 'shop',

  // Mandi.
  mandiLot: 'shop',
  mandiLotPhoto: 'shop',
  mandiSale: 'shop',
  mandiPatti: 'shop',
  mandiCreditPass: 'shop',
  mandiVehicle: 'shop',
  mandiSettings: 'shop',

  // A cold store and a milk collection: whoever is there writes down what comes.
  storageLot: 'shop',
  storageEntry: 'shop',
  storageRent: 'shop',
  dairySettings: 'shop',
  dairyMilk: 'shop',
  dairyDue: 'shop',
  dairyCycle: 'shop',

  // Medicines and glasses.
  doctor: 'shop',
  prescription: 'shop',
  refillMark: 'shop',
  fridgeReading: 'shop',
  eyeVisit: 'shop',

  // The restaurant.
  restaurantArea: 'shop',
  restaurantTable: 'shop',
  restaurantStation: 'shop',
  restaurantOrder: 'shop',

  // What is hired out.
  rental: 'own',
  rentalPhoto: 'shop',
  rentalStock: 'shop',

  // A morning round. Whoever walks a route marks the doors there, also of customers who are not his own:
  // `core/delivery/subscriptions.ts` sees to what he is shown of others.
  deliverySubscription: 'shop',
  deliveryMark: 'shop',
  deliveryMonth: 'shop',
  deliveryRate: 'shop',
  deliveryRound: 'shop',

  // A lodge.
  room: 'shop',
  roomStay: 'own',
  roomGroup: 'own',
  restaurantDish: 'shop',
  restaurantTicket: 'shop',
  restaurantApp: 'shop',
  restaurantTableCode: 'shop',
  restaurantFloor: 'shop',
  // Whoever stands at the door looks for every guest, whoever wrote the name down.
  tableBooking: 'shop',
  waitingParty: 'shop',
  billCall: 'shop',
  recipe: 'shop',
  combo: 'shop',
  recipeUse: 'shop',
  supplierChallan: 'shop',

  // Sites. What hangs on a project is found through it.
  contractProject: 'own',
  contractBoq: 'shop',
  contractSettings: 'shop',
  raBill: 'shop',
  retentionRelease: 'shop',
  measurementSheet: 'shop',
  variationOrder: 'shop',
  siteWorker: 'shop',
  musterMark: 'shop',
  wageSheet: 'shop',
  siteWastage: 'shop',
  sitePhoto: 'shop',
  sitePicture: 'shop',
  // Of a project, which has to be the member's own to be asked for, or of a tender, which names no customer.
  contractSecurity: 'shop',
  tender: 'shop',
  contractRateBook: 'shop',
  contractRates: 'shop',

  // Flats are sold by whoever has a buyer. Whose they are is told to whoever sees that customer.
  realtyUnit: 'shop',
  realtyStage: 'shop',

  // Containers that go out on a deposit.
  emptiesMove: 'own',
  travelBooking: 'own',

  // Members, students and subscribers.
  enrolment: 'own',
  // Found by the id of their enrolment alone.
  enrolmentFee: 'shop',
  enrolmentPhoto: 'shop',
  feePlan: 'shop',
  enrolmentClass: 'shop',
  attendanceMark: 'shop',
  classPeriod: 'shop',
  classTest: 'shop',
  trainer: 'shop',
  cableUnit: 'shop',
  cableComplaint: 'shop',
  receiptBook: 'shop',
  doorReceipt: 'shop',
  cashHandover: 'shop',
  upstreamBill: 'shop',
  // Recharges: whoever counts the till needs all of them.
  rechargeJob: 'shop',
  rechargeMove: 'shop',
  rechargeClose: 'shop',

  // A bag is handed out by whoever stands there.
  laundryBag: 'shop',
  laundrySettings: 'shop',

  // Yearly contracts for appliances.
  amcContract: 'own',
  amcVisit: 'shop',

  // Guards and helpers at clients' sites.
  manpowerContract: 'shop',
  manpowerMonth: 'shop',

  // Whoever hands out reports looks for every patient's.
  labOrder: 'shop',
  labSettings: 'shop',

  // Clinics: any of the doctors may see a patient.
  carePlan: 'shop',
  careVisit: 'shop',
  careSettings: 'shop',

  // A salon: whoever stands at the desk looks after every client.
  salonAppointment: 'shop',
  salonSitting: 'shop',
  salonClient: 'shop',
  salonTier: 'shop',
  salonService: 'shop',
  salonPass: 'shop',
} as const satisfies Record<string, Whose>

export type Kind = keyof typeof KINDS

export type OwnKind = {
  [Each in Kind]: (typeof KINDS)[Each] extends 'own' ? Each : never
}[Kind]

/** Those that a member who sees only their own does not find when somebody else made them. */
export const OWN_KINDS: readonly string[] = Object.entries(KINDS).flatMap(([kind, whose]) =>
  whose === 'own' ? kind : [],
)
