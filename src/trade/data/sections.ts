/*
 * Lists the sections, or lines of business, that a shop can pick within its trade, with the words
 * shown for each and the marks that say how it starts out. The rows are written in a private table
 * by trade, and one pass at load time copies them into the exported lists, marking each row as
 * offered. Both the trades and the rows keep the order they are written in, so moving a row here
 * moves it wherever the lists are shown in their own order. A trade with no sections has no list
 * at all, so a reader must handle undefined as well as a list.
 */
import type { TradeKey } from '../rules/tradeKeys'
import type { SectionChoice } from '../rules/tradeWords'

/**
 * A row as it is written in the table, without the offered mark. SECTION_WORDS sets that mark to
 * true on each row, so a row that tried to set it here would be refused by the compiler. In the
 * copy the mark also comes after the spread, so it would win over a value from the row. The result
 * is that being in the table is what makes a section offered: { code: 'rooms', label, sub } under
 * restaurant comes out with the same three values and offered: true. The copies are new objects,
 * so the rows themselves are left unchanged.
 */
type Choice = Omit<SectionChoice, 'offered'>

/**
 * A code is unique only within its trade: 'wholesale' stands under kirana, retail, pharmacy and
 * garments, so read it together with the trade. Do not count on 'general' either, since automobile
 * starts with 'parts' and manufacturing with 'factory'. The first row of each trade is marked
 * either always, or both byDefault and preTicked; no row mixes always with the other two. The two
 * default marks are separate: electronics under retail has byDefault without preTicked. An unset
 * mark is absent, not false. Contractor, realty and other have no rows, which Partial allows, so
 * the compiler will not report a trade that was forgotten.
 */
const CHOICES = {
  automobile: [
    {
      code: 'parts',
      label: 'Parts',
      sub: 'Sell parts, tyres, batteries and oil',
      byDefault: true,
      preTicked: true,
    },
    {
      code: 'workshop',
      label: 'Workshop',
      sub: 'Repair and service: job cards, vehicle history, service reminders',
    },
    {
      code: 'vehicles',
      label: 'Vehicles',
      sub: 'Sell new vehicles: chassis and engine no., booking, finance',
    },
  ],
  kirana: [
    {
      code: 'general',
      label: 'Everyday kirana',
      sub: 'Groceries, loose goods and the credit book',
      always: true,
    },
    {
      code: 'sweets',
      label: 'Sweets & bakery',
      sub: 'Cake and festive advance orders, with an advance taken',
    },
    {
      code: 'delivery',
      label: 'Daily delivery',
      sub: 'Milk, water cans, newspapers: a round each morning, one bill a month',
    },
    {
      code: 'wholesale',
      label: 'Wholesale',
      sub: 'Sell to shops: a price level for each customer, schemes and free goods, dues by route and salesman',
    },
  ],
  retail: [
    {
      code: 'general',
      label: 'Everyday retail',
      sub: 'Packaged goods, gifts and daily items',
      always: true,
    },
    {
      code: 'electronics',
      label: 'Electronics & mobiles',
      sub: 'IMEI, warranty, EMI and old-phone exchange',
      byDefault: true,
    },
    {
      code: 'building',
      label: 'Hardware, paints & tiles',
      sub: 'Sq ft, metre, roll and bag; boxes from sq ft; shade code',
    },
    { code: 'stationery', label: 'Stationery & books', sub: 'Packs and rack numbers' },
    {
      code: 'furniture',
      label: 'Furniture',
      sub: 'Model, finish, warranty; delivery and fitting charges',
    },
    { code: 'electricals', label: 'Electricals', sub: 'Wire by metre or roll, model and warranty' },
    {
      code: 'agri',
      label: 'Agri inputs',
      sub: 'Fertiliser, seed, pesticide — bags, batch, expiry and licence numbers',
    },
    {
      code: 'optical',
      label: 'Optical',
      sub: 'Frames, lenses, sunglasses — eye prescription and ready-on date',
    },
    {
      code: 'wholesale',
      label: 'Wholesale',
      sub: 'Sell to shops: a price level for each customer, schemes and free goods, dues by route and salesman',
    },
    {
      code: 'scrap',
      label: 'Scrap / kabadi dealer',
      sub: "Old metal, paper and plastic bought by weight at the day's rate, reverse-charge self-invoice, sold to recyclers by weight",
    },
    {
      code: 'empties',
      label: 'Cylinders, cans and crates',
      sub: 'LPG agency or can supplier: containers out on a deposit, exchanged empty for full, taken back with the refund',
    },
  ],
  services: [
    {
      code: 'general',
      label: 'Walk-in services',
      sub: 'Salon, beauty, tailoring: services and products on one bill',
      always: true,
    },
    {
      code: 'salon',
      label: 'Salon & beauty',
      sub: 'Appointments and a walk-in queue, packages and wallet, rate card, client history',
    },
    {
      code: 'gym',
      label: 'Gym & fitness',
      sub: 'Members on packs: renewals due, pause and resume',
    },
    {
      code: 'coaching',
      label: 'Coaching & tuition',
      sub: "Students, class or batch, the guardian's phone and fees",
    },
    {
      code: 'subscription',
      label: 'Cable TV & internet',
      sub: 'Subscribers on monthly plans, collection by area',
    },
    {
      code: 'rental',
      label: 'Rentals',
      sub: 'Tent house, equipment, costumes, cameras: out and back, deposit, rent by day or hour',
    },
    {
      code: 'tailoring',
      label: 'Tailoring & boutique',
      sub: 'Tailoring orders: measurements, cloth received, trial and delivery day, karigar pay',
    },
    {
      code: 'events',
      label: 'Weddings & events',
      sub: 'Event bookings: day, venue, guests, per-plate or per-day rate, advance in instalments, vendors; halls too',
    },
    {
      code: 'laundry',
      label: 'Laundry & dry cleaning',
      sub: 'Bags with a tag number, a rate list, express surcharge, pickup and delivery, a ready message and a monthly account',
    },
    {
      code: 'manpower',
      label: 'Manpower, security & housekeeping agency',
      sub: 'Contracts by post and shift, attendance, and a monthly bill with PF, ESI, bonus and service charge as separate lines',
    },
    {
      code: 'amc',
      label: 'Appliance service (AMC)',
      sub: 'Yearly service contracts: visit schedule, visit tickets with parts used, site addresses and renewal',
    },
    {
      code: 'agent',
      label: 'Travel agent & ticket booking',
      sub: 'Bookings for air, bus, train, hotel, visa and passport: the fare goes to the supplier, your service fee is billed, and the commission from the supplier is billed to the supplier',
    },
    {
      code: 'recharge',
      label: 'Recharge, DTH & CSC centre',
      sub: 'Mobile and DTH recharge, bill payment, CSC and cyber cafe work: a prepaid wallet, your fee and commission, and a day-end cash count',
    },
    {
      code: 'printing',
      label: 'Printing press & packaging',
      sub: 'Print jobs: size, paper weight, colours, quantity, plates and setup charge, proofs, paper and ink used, job costing and a delivery challan',
    },
  ],
  pharmacy: [
    {
      code: 'general',
      label: 'Everyday pharmacy',
      sub: 'Medicines over the counter',
      always: true,
    },
    {
      code: 'wholesale',
      label: 'Wholesale distributor',
      sub: 'Sell to chemists and clinics: a price level for each customer, schemes and free goods, dues by route and salesman',
    },
  ],
  garments: [
    {
      code: 'general',
      label: 'Everyday garments',
      sub: 'Clothes by size and colour, over the counter',
      always: true,
    },
    {
      code: 'wholesale',
      label: 'Wholesale',
      sub: 'Sell to shops: a price level for each customer, schemes and free goods, dues by route and salesman',
    },
    {
      code: 'textile',
      label: 'Cloth trader (textile)',
      sub: 'Design number and quality, payment terms of 30, 45 or 60 days with a discount for paying early; cloth rolls, agents and job work',
    },
  ],
  jewellery: [
    {
      code: 'general',
      label: 'Jewellery shop',
      sub: 'Gold, silver and platinum ornaments from the daily metal rate',
      always: true,
    },
    {
      code: 'diamonds',
      label: 'Diamonds & gems',
      sub: 'Parcels by carat with size, clarity, colour and certificate; sales and job work billed per carat; broker commission',
    },
  ],
  restaurant: [
    {
      code: 'general',
      label: 'Restaurant',
      sub: 'Tables, kitchen tickets and the menu',
      byDefault: true,
      preTicked: true,
    },
    {
      code: 'rooms',
      label: 'Rooms',
      sub: 'Lodge or guest house: room board, check-in and check-out, one bill a stay',
    },
  ],
  transport: [
    {
      code: 'general',
      label: 'Goods transport',
      sub: 'Lorry receipts, freight bills and the fleet',
      byDefault: true,
      preTicked: true,
    },
    {
      code: 'courier',
      label: 'Courier & cargo',
      sub: 'Parcels with a weight-slab rate chart, cash on delivery and its remittance, franchise commission',
    },
  ],
  mandi: [
    {
      code: 'general',
      label: 'Mandi commission agent',
      sub: 'Arrivals, auction sales, buyer bills and pattis for the farmers',
      byDefault: true,
      preTicked: true,
    },
    {
      code: 'warehouse',
      label: 'Cold store / warehouse',
      sub: 'Goods of depositors by lot and bag count, rent per bag per season, loans against the stock',
    },
    {
      code: 'dairy',
      label: 'Dairy collection centre',
      sub: 'Milk from farmers by litre with fat and SNF, a 10-day payment cycle, cattle feed on credit',
    },
  ],
  clinic: [
    {
      code: 'general',
      label: 'Doctor / OPD',
      sub: 'Patients, visits, consultation and procedure bills, follow-ups',
      byDefault: true,
      preTicked: true,
    },
    {
      code: 'lab',
      label: 'Pathology / diagnostic lab',
      sub: 'A test list with sample and report numbers, results and a report slip',
    },
    {
      code: 'dental',
      label: 'Dental clinic',
      sub: 'Treatment plans of visits with a procedure list, a tooth and a note for each visit',
    },
    {
      code: 'physio',
      label: 'Physiotherapy',
      sub: 'Therapy plans of sessions with a procedure list and a note for each session',
    },
    {
      code: 'vet',
      label: 'Vet / animal clinic',
      sub: 'The animal and its owner, treatment plans of visits with a procedure list and a note',
    },
  ],
  manufacturing: [
    {
      code: 'factory',
      label: 'Factory',
      sub: 'Make goods from raw material: recipe (bill of materials), production entries, wastage and scrap',
      byDefault: true,
      preTicked: true,
    },
    {
      code: 'jobwork',
      label: 'Job work',
      sub: 'Goods sent to a job worker or received to process: challan out and in, return tracking, due-back days and ITC-04 data',
    },
    {
      code: 'mill',
      label: 'Mill & processing',
      sub: 'Weighbridge slip, yield and recovery, by-products, grinding for the customer',
    },
    {
      code: 'tiles',
      label: 'Tiles & ceramics',
      sub: 'Shade, calibre and grade; cartons and pallets on each truck; the broker or agent commission; truck-wise loading',
    },
    {
      code: 'chemicals',
      label: 'Chemicals',
      sub: 'Batch, test certificate and safety sheet; drums, bags and boxes; a hazardous-goods note on the loading list and the challan',
    },
  ],
} as const satisfies Partial<Record<TradeKey, readonly Choice[]>>

/** The sections that a shop of a trade may choose, in the order of the lists that offer them. */
export const SECTION_WORDS: Readonly<Partial<Record<string, readonly SectionChoice[]>>> =
  Object.fromEntries(
    Object.entries<readonly Choice[]>(CHOICES).map(([trade, choices]) => [
      trade,
      choices.map((choice) => ({ ...choice, offered: true })),
    ]),
  )
