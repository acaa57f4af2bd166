import type { FieldBody } from './fieldBody'

/** Kept with a member, student or subscriber. */
export const ENROLMENT_FIELDS = {
  packageName: { type: 'text', label: ['Package', 'पैकेज', 'પેકેજ'], max: 60 },
  memberNo: { type: 'upper', label: ['Member no.', 'मेंबर नं.', 'મેમ્બર નં.'], max: 30 },
  accessCardNo: {
    type: 'upper',
    label: ['Access card no.', 'एक्सेस कार्ड नं.', 'એક્સેસ કાર્ડ નં.'],
    max: 40,
  },
  trainerName: { type: 'text', label: ['Trainer', 'ट्रेनर', 'ટ્રેનર'], max: 60 },
  lockerNo: { type: 'upper', label: ['Locker no.', 'लॉकर नं.', 'લોકર નં.'], max: 20 },
  familyMembers: {
    type: 'text',
    label: [
      'Others on this plan, with commas',
      'इस प्लान पर और लोग, कॉमा लगाकर',
      'આ પ્લાન પર બીજા લોકો, અલ્પવિરામ સાથે',
    ],
    max: 300,
  },
  studentName: { type: 'text', label: ['Student', 'विद्यार्थी', 'વિદ્યાર્થી'], max: 80 },
  guardianPhone: {
    type: 'text',
    label: ['Guardian’s phone', 'अभिभावक का फ़ोन', 'વાલીનો ફોન'],
    max: 17,
    strict: true,
    pattern: '^\\+?(?:[\\s-]*\\d){10,13}$',
    hint: [
      'Reminders go there, not to who pays',
      'रिमाइंडर यहाँ जाते हैं, पैसे देने वाले को नहीं',
      'રિમાઇન્ડર અહીં જાય છે, પૈસા આપનારને નહીં',
    ],
  },
  classBatch: { type: 'text', label: ['Class / batch', 'क्लास / बैच', 'ક્લાસ / બેચ'], max: 60 },
  accountNo: { type: 'upper', label: ['Account no.', 'खाता नं.', 'ખાતા નં.'], max: 40 },
  deviceSerial: {
    type: 'upper',
    label: ['Box / router serial no.', 'बॉक्स / राउटर सीरियल नं.', 'બોક્સ / રાઉટર સીરિયલ નં.'],
    max: 60,
  },
  area: { type: 'text', label: ['Area', 'इलाका', 'વિસ્તાર'], max: 60 },
} as const satisfies Record<string, FieldBody>
