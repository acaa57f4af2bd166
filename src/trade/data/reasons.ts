import type { CodedReason } from '../rules/tradeProfile'
import type { TriLabel } from '../rules/triLabel'

export const STOCK_OUT_REASON_TABLE = {
  damaged: ['DAMAGED', ['Damaged', 'खराब', 'ખરાબ']],
  expired: ['EXPIRED', ['Expired', 'एक्सपायर', 'એક્સપાયર']],
  theft: ['THEFT', ['Theft / missing', 'चोरी / गुम', 'ચોરી / ગુમ']],
  wastage: ['WASTAGE', ['Wastage', 'बर्बादी', 'બગાડ']],
  ownUse: ['OWN_USE', ['Own use', 'अपना इस्तेमाल', 'પોતાનો વપરાશ']],
  sample: ['SAMPLE', ['Sample', 'सैंपल', 'સેમ્પલ']],
  other: ['OTHER', ['Other', 'दूसरा', 'બીજું']],
  karigar: ['KARIGAR', ['Given to karigar', 'कारीगर को दिया', 'કારીગરને આપ્યું']],
  hallmark: ['HALLMARK', ['Sent for hallmarking', 'हॉलमार्किंग के लिए भेजा', 'હૉલમાર્કિંગ માટે મોકલ્યું']],
  melted: ['MELTED', ['Melted / remade', 'गलाया / दोबारा बनाया', 'ગાળ્યું / ફરી બનાવ્યું']],
  onApproval: ['ON_APPROVAL', ['Given on approval', 'जांगड़ पर दिया', 'જાંગડ પર આપ્યું']],
  job: ['USED_IN_JOB', ['Used in a job', 'जॉब में लगा', 'જોબમાં વપરાયું']],
  site: ['ISSUED_SITE', ['Issued to site', 'साइट को दिया', 'સાઇટને આપ્યું']],
  production: ['PRODUCTION', ['Used in production', 'माल बनाने में लगा', 'માલ બનાવવામાં વપરાયું']],
  jobWork: ['JOB_WORK', ['Sent for job work', 'जॉब वर्क के लिए भेजा', 'જોબ વર્ક માટે મોકલ્યું']],
} as const satisfies Record<string, CodedReason>

const stockOut = STOCK_OUT_REASON_TABLE

/** The list of a trade that names none of its own. */
export const STOCK_OUT_GENERAL: readonly CodedReason[] = [
  stockOut.damaged,
  stockOut.expired,
  stockOut.theft,
  stockOut.wastage,
  stockOut.ownUse,
  stockOut.sample,
  stockOut.other,
]

/** Who cooks or bakes takes out what was made into something. */
export const STOCK_OUT_KITCHEN: readonly CodedReason[] = [
  ...STOCK_OUT_GENERAL.filter((reason) => reason !== stockOut.other),
  stockOut.production,
  stockOut.other,
]

/** The goods are with someone else or being remade, not lost. */
export const STOCK_OUT_NOT_LOSS: readonly string[] = [
  'KARIGAR',
  'HALLMARK',
  'MELTED',
  'ON_APPROVAL',
  'ISSUED_SITE',
  'USED_IN_JOB',
  'PRODUCTION',
  'JOB_WORK',
]

export const CHALLAN_REASON_TABLE = {
  lineSale: ['LINE_SALE', ['Line sale', 'लाइन सेल', 'લાઇન સેલ']],
  approval: ['SUPPLY_ON_APPROVAL', ['On approval', 'जांगड़', 'જાંગડ']],
  karigarJob: ['JOB_WORK', ['Job work', 'जॉब वर्क', 'જોબ વર્ક']],
  exhibition: ['EXHIBITION', ['Exhibition', 'प्रदर्शनी', 'પ્રદર્શન']],
  ownUse: ['OWN_USE', ['Own use', 'अपना इस्तेमाल', 'પોતાનો વપરાશ']],
  other: ['OTHER', ['Other', 'दूसरा', 'બીજું']],
  vehicle: [
    'VEHICLE_DELIVERY',
    [
      'Vehicle delivery (sold vehicle)',
      'गाड़ी की डिलीवरी (बिकी हुई गाड़ी)',
      'વાહનની ડિલિવરી (વેચેલું વાહન)',
    ],
  ],
} as const satisfies Record<string, CodedReason>

const challan = CHALLAN_REASON_TABLE

/** The list of a trade that names none of its own; a new challan starts on its first entry. */
export const CHALLAN_GENERAL: readonly CodedReason[] = [
  challan.lineSale,
  challan.approval,
  challan.karigarJob,
  challan.exhibition,
  challan.ownUse,
  challan.other,
]

/** What left for these reasons may come back. */
export const CHALLAN_RETURNABLE: readonly string[] = [
  'SUPPLY_ON_APPROVAL',
  'JOB_WORK',
  'EXHIBITION',
]

/** Why goods come back, by name: one entry each, so that merged lists hold it once. */
export const RETURN_REASON = {
  transit: ['Damaged in transit', 'रास्ते में टूटा', 'રસ્તામાં તૂટ્યું'],
  wrongItem: ['Wrong item', 'गलत आइटम', 'ખોટી આઇટમ'],
  quality: ['Quality rejected', 'क्वालिटी रिजेक्ट', 'ક્વોલિટી રિજેક્ટ'],
  excess: ['Excess quantity', 'ज़्यादा मात्रा', 'વધારે જથ્થો'],
  rate: ['Rate difference', 'रेट का फ़र्क', 'ભાવ ફેર'],
  cancelled: ['Order cancelled', 'ऑर्डर रद्द', 'ઓર્ડર રદ'],
  exchange: ['Exchange', 'एक्सचेंज', 'એક્સચેન્જ'],
  defect: ['Defect', 'खराबी', 'ખામી'],
  damaged: ['Damaged', 'खराब', 'ખરાબ'],
  expired: ['Expired', 'एक्सपायर', 'એક્સપાયર'],
} as const satisfies Record<string, TriLabel>

export const GENERAL_RETURN_REASONS: readonly TriLabel[] = [
  RETURN_REASON.transit,
  RETURN_REASON.wrongItem,
  RETURN_REASON.quality,
  RETURN_REASON.excess,
  RETURN_REASON.rate,
  RETURN_REASON.cancelled,
]
