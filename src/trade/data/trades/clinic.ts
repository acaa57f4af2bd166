/*
 * Describes a practice that bills fees and medicines together, to patients rather than customers.
 * The profile says what its records hold, and the screens say little, because most rows are worked
 * out from the documents and item blocks in the profile. Four sections add to this base: each
 * needs its part in `profile.sections`, and its own row comes from the same code in
 * `screens.sections`. The words replace those of the general shop one by one, so a key left out
 * here, such as `salesOrders` or `suppliers`, keeps the general text.
 */
import { EXPENSE, GENERAL_EXPENSE_CATEGORIES, PAY_MODE_PREFS, STANDARD_TERMS } from '../common'
import { RETURN_REASON } from '../reasons'
import type { Trade } from '../trade'

/**
 * Rates are in basis points, so `compositionRateBps` 600 is 6%, and `defaultGstBps` must be one of
 * the slabs. The documents give the rows `estimateDocs`, `creditNotes` and `purchases`; `invoice`
 * and `receipt` have no row of their own. The `batch` block turns on the `expiry` feature even
 * though the pref `item.batch` is false, since only the block is looked at. `PAY_MODE_PREFS` is
 * spread last, so a key it shared with the prefs above would win. `toothNo` and `petName` belong
 * to one section each, and a patient's bill elsewhere does without them. Hidden modules are set
 * for the trade alone and hold in its sections too.
 */
export const clinic = {
  profile: {
    units: ['NOS', 'PCS', 'STRIP', 'BTL', 'VIAL'],
    gstSlabsBps: [0, 500, 1800],
    defaultGstBps: 0,
    header: ['patientName', 'patientAge', 'doctorName', 'doctorRegNo', 'uhid', 'patientAddress'],
    item: ['saltComposition', 'drugSchedule', 'manufacturer'],
    itemBlocks: ['barcode', 'mrp', 'description', 'batch', 'stockRule'],
    party: ['patientAge', 'uhid', 'regularDoctor', 'allergy', 'birthday'],
    docs: ['invoice', 'estimate', 'creditNote', 'receipt', 'purchaseBill'],
    templates: { allowed: ['SERVICES', 'PHARMACY'], defaults: { '*': 'MINIMAL' } },
    reports: ['clinicFollowUps', 'doctorSales', 'stockExpiry'],
    settings: ['serviceItems', 'drugLicence'],
    prefs: {
      'bill.lineHsn': false,
      'print.balance': false,
      'item.batch': false,
      'party.birthday': false,
      ...PAY_MODE_PREFS,
    },
    returnReasons: [
      ['Visit cancelled', 'विज़िट रद्द', 'મુલાકાત રદ'],
      ['Procedure not done', 'प्रोसीजर नहीं हुआ', 'પ્રોસિજર થયું નહીં'],
      RETURN_REASON.rate,
    ],
    expenseCategories: [
      ...GENERAL_EXPENSE_CATEGORIES,
      ['Medicines & supplies', 'दवा और सामान', 'દવા અને સામાન'],
      ['Bio-medical waste', 'बायो-मेडिकल कचरा', 'બાયો-મેડિકલ કચરો'],
      EXPENSE.licences,
    ],
    terms: { estimate: STANDARD_TERMS.estimate },
    rolePresets: ['cashier'],
    compositionRateBps: 600,
    sections: {
      general: {},
      lab: {
        expenseCategories: [['Reagents & kits', 'रीएजेंट और किट', 'રીએજન્ટ અને કિટ']],
        chargePresets: [{ label: ['Home collection', 'घर से सैंपल', 'ઘરેથી સેમ્પલ'], sac: '999316' }],
      },
      dental: {
        line: ['toothNo'],
        expenseCategories: [['Dental lab', 'डेंटल लैब', 'ડેન્ટલ લેબ']],
      },
      physio: { expenseCategories: [EXPENSE.machine] },
      vet: { header: ['petName'], party: ['petName'] },
    },
  },
  screens: {
    label: 'Clinic',
    hiddenModules: ['loyalty'],
    sections: {
      general: {},
      lab: { rows: ['lab'] },
      dental: { rows: ['dental'] },
      physio: { rows: ['physio'] },
      vet: { rows: ['vet'] },
    },
  },
  words: {
    items: 'Rate list',
    stock: 'Medicines & Stock',
    item: 'Fee or medicine',
    addItem: 'Add fee or medicine',
    editItem: 'Edit fee or medicine',
    saveItem: 'Save fee or medicine',
    importItems: 'Import fees and medicines',
    searchItems: 'Search fees and medicines',
    totalItems: 'Fees and medicines',
    emptyItems: 'No fees or medicines yet',
    emptyItemsBody: 'Add your consultation fee, your procedures and the medicines you give.',
    addFirstItem: 'Add a fee or medicine',
    itemsSubtitle: 'Consultation, procedures and the medicines you give, with their rates.',
    itemExample: 'e.g. Consultation · SAC 999312 · ₹400',
    aliasExample: 'checkup, OPD',
    aliasHelp:
      'What patients also call it — "checkup" for a consultation. Search and voice find it by these too.',
    creditNote: 'Refunds (Credit Notes)',
    returnForm: 'Refund note',
    returnTile: 'Refund',
    returnsAbout: 'Money owed back to a patient for a visit, a test or a procedure.',
    noReturns: 'No refunds yet',
    noReturnsBody:
      'When a paid visit or test does not take place, raise a refund note against its bill.',
    newReturn: '+ New refund note',
    salesOrderExample: 'e.g. Full body check-up for 20 staff · on Monday',
    estimateAbout:
      'The cost of a treatment, before it starts. An accepted one becomes a bill without being retyped.',
    estimateExample: 'e.g. Estimate for a root canal and crown · valid 30 days',
    quotationExample: 'e.g. Quotation for yearly check-ups of 50 staff · valid 30 days',
    serviceItemsEmpty:
      'Add what you charge for — a consultation, a dressing, an ECG. Each needs a SAC code (4 or 6 digits) for the GST return.',
    customers: 'Patients',
    partyAdd: 'Add patient',
    partyNone: 'No patients yet',
    partyFirst: 'Add a patient to keep their visits, their bills and when to call them again.',
    partyOne: 'Patient',
    partyNameLabel: 'Patient name',
  },
} as const satisfies Trade
