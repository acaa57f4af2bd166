import type { FieldBody } from './fieldBody'
import { FOOD_MARKS, prescriptionFields } from './shared'

/** Kept with a customer or supplier. */
export const PARTY_FIELDS = {
  birthday: { type: 'date', label: ['Birthday', 'जन्मदिन', 'જન્મદિવસ'], party: 'customer' },
  anniversary: { type: 'date', label: ['Anniversary', 'सालगिरह', 'વર્ષગાંઠ'], party: 'customer' },
  foodPref: {
    type: 'select',
    label: ['Eats', 'खाने में', 'જમવામાં'],
    options: [...FOOD_MARKS, ['jain', ['Jain', 'जैन', 'જૈન']]],
    party: 'customer',
  },
  allergy: { type: 'text', label: ['Allergy', 'एलर्जी', 'એલર્જી'], max: 120, party: 'customer' },
  chronicMeds: {
    type: 'text',
    label: ['Regular medicines', 'रोज़ की दवाएँ', 'રોજની દવાઓ'],
    max: 200,
    party: 'customer',
  },
  sizeNotes: {
    type: 'text',
    label: ['Size notes', 'साइज़ के नोट', 'સાઇઝની નોંધ'],
    max: 200,
    party: 'customer',
  },
  agentName: { type: 'text', label: ['Agent', 'एजेंट', 'એજન્ટ'], max: 60 },
  priceListId: {
    type: 'text',
    label: ['Price level', 'रेट लेवल', 'ભાવ લેવલ'],
    store: 'column:priceListId',
    party: 'customer',
  },
  route: {
    type: 'text',
    label: ['Route / area', 'रूट / इलाका', 'રૂટ / વિસ્તાર'],
    max: 60,
    party: 'customer',
  },
  isMechanic: {
    type: 'bool',
    label: ['Mechanic - earns commission', 'मैकेनिक - कमीशन मिलता है', 'મિકેનિક - કમિશન મળે છે'],
    party: 'customer',
  },
  isMason: {
    type: 'bool',
    label: [
      'Mason / contractor - earns commission',
      'मिस्त्री / ठेकेदार - कमीशन मिलता है',
      'કડિયા / કોન્ટ્રાક્ટર - કમિશન મળે છે',
    ],
    party: 'customer',
  },
  mrpDiscountPct: {
    type: 'int',
    label: ['Off MRP on medicines (%)', 'दवाओं के MRP पर छूट (%)', 'દવાઓની MRP પર છૂટ (%)'],
    min: 1,
    max: 50,
    party: 'customer',
  },
  uhid: { type: 'upper', label: ['UHID', 'UHID', 'UHID'], max: 20, party: 'customer' },
  patientAge: {
    type: 'int',
    label: ['Age (years)', 'उम्र (साल)', 'ઉંમર (વર્ષ)'],
    min: 0,
    max: 130,
    party: 'customer',
  },
  regularDoctor: {
    type: 'text',
    label: ['Regular doctor', 'रोज़ के डॉक्टर', 'કાયમી ડૉક્ટર'],
    max: 80,
    party: 'customer',
  },
  petName: { type: 'text', label: ['Animal', 'पशु', 'પશુ'], max: 60, party: 'customer' },
  vehicleNos: {
    type: 'text',
    label: ['Vehicle nos., with commas', 'गाड़ी नं., कॉमा लगाकर', 'વાહન નં., અલ્પવિરામ સાથે'],
    max: 200,
    party: 'customer',
  },
  drugLicenceNo: {
    type: 'upper',
    label: ['Drug licence no.', 'ड्रग लाइसेंस नं.', 'ડ્રગ લાઇસન્સ નં.'],
    max: 60,
  },
  dlValidTill: {
    type: 'date',
    label: ['Drug licence valid till', 'ड्रग लाइसेंस कब तक', 'ડ્રગ લાઇસન્સ ક્યાં સુધી'],
  },
  ...prescriptionFields({ party: 'customer', more: true }),
  rxHistory: {
    type: 'text',
    label: ['Earlier prescriptions', 'पुराने पर्चे', 'જૂનાં પ્રિસ્ક્રિપ્શન'],
    max: 4000,
    party: 'customer',
    hidden: true,
  },
} as const satisfies Record<string, FieldBody>
