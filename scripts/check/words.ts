/** Words that read wrong at a counter, each with the one that the whole application uses. */
export const WRONG_WORDS = {
  hi: [
    // But for the date range “Custom”, whose words were given to us.
    [/(?<!^अपनी तारी)([कखग]\u093c|[\u0958-\u095a])/, 'क ख ग without a dot'],
    [/उप-योग/, 'सब-टोटल'],
    [/चलता ग्राहक|सामान्य ग्राहक/, 'बिना नाम'],
    [/रोके हुए|रोका हुआ/, 'होल्ड'],
    [/वैकल्पिक/, 'ज़रूरी नहीं'],
    [/अतिरिक्त खर्च/, 'दूसरे चार्ज'],
    [/देय /, 'बाकी, आखिरी तारीख'],
    [/कर योग्य/, 'टैक्सेबल'],
    [/मजूरी/, 'मेकिंग चार्ज'],
    [/अभ्यास/, 'प्रैक्टिस'],
    [/दो-चरण/, 'टू-स्टेप'],
    [/कुंजी/, 'कोड'],
    [/इकाई|इकाइ/, 'यूनिट'],
    [/अपेक्षित/, 'हिसाब का'],
    [/GST दर(?!-)/, 'GST रेट'],
    [/GST इंजन/, 'GST का हिसाब'],
    [/शेयर शीट/, 'शेयर'],
    [/नामांकन/, 'मेम्बरशिप'],
    [/निर्यात/, 'एक्सपोर्ट'],
  ],
  gu: [
    [/[A-Za-z][\u0a80-\u0aff]/, 'a space after Latin letters'],
    [/પેટા સરવાળો/, 'સબ-ટોટલ'],
    [/છૂટક ગ્રાહક|સામાન્ય ગ્રાહક/, 'નામ વગર'],
    [/રોકેલ/, 'હોલ્ડ'],
    [/વૈકલ્પિક/, 'જરૂરી નથી'],
    [/ચૂકવણી/, 'ચુકવણી'],
    [/કરપાત્ર/, 'ટેક્સેબલ'],
    [/બે-પગલાં/, 'ટુ-સ્ટેપ'],
    [/અપેક્ષિત/, 'હિસાબની'],
    [/GST રેટ/, 'GST દર'],
    [/GST એન્જિન/, 'GST નો હિસાબ'],
    [/શેર શીટ/, 'શેર'],
    [/નામાંકન/, 'મેમ્બરશિપ'],
    [/નિકાસ/, 'એક્સપોર્ટ'],
    [/(^| )એપ( |\.|$)/, 'ઍપ'],
    [/ઓફલાઇન|ઓનલાઇન/, 'ઑફલાઇન, ઑનલાઇન'],
    [/સ્ટૉક|સ્કૅન|બૅંક|બૅન્ક/, 'સ્ટોક, સ્કેન, બેંક'],
  ],
} as const satisfies Record<string, readonly (readonly [RegExp, string])[]>

/** Latin words that people here read as such, besides single letters and short forms like GST. */
export const LATIN_WORDS = new Set(
  `Orvanta Pellmark Razorpay Cashfree Webhooks Developers Google Microsoft Authenticator WhatsApp Gmail Drive Files Vyapar Tally Excel Honda
  Activa Splendor Sunrise Paracetamol Udyam Enter useAppLock AppLockProvider
  Act Rule Rules Schedule Sch Annexure Income tax Form Notification Rate Legal Metrology section para ix
  Invoice Bill Way way Rs ft sq Sq mg Mbps valid from name bank`.split(/\s+/),
)

/** Short English texts that mean the same, so that one translation is right for them. */
export const SAME_WORDS: readonly (readonly string[])[] = [
  ['OK', 'Looks good'],
  ['Sign in', 'Sign-in'],
  ['Change', 'Change it', 'Edit'],
  ['Salesman', 'Salesperson'],
  ['Not saved', 'Could not save'],
  ['Off', 'Closed'],
  ['Medical store', 'Pharmacy'],
  ['Exempt', 'Exempt from GST'],
  ['Unpaid', 'Due', 'Outstanding', 'PENDING'],
  ['Forget', 'Remove', 'Clear', 'Delete', 'Discard'],
  ['Invoice', 'Bill'],
  ['Item', 'Material', 'Goods'],
  ['Good afternoon', 'Good evening'],
  ['Reading…', 'Loading…'],
  ['New Invoice', 'New bill'],
  ['Until {0}', 'valid till {0}'],
  ['Edit details', 'Edit the entry'],
  ['is', 'are', 's'],
  ['this', 'this, and it is'],
  ['Walk-in', 'Walk-in customer'],
  ['Price list', 'Rate list'],
  ['Not yet', 'Not now'],
  ['Compact', 'Small'],
  ['Selling', 'Sales'],
  ['Realty', 'Real estate'],
  ['Close', 'Back'],
  ['Resend', 'Retry sync'],
  ['Your business', 'Your trade'],
  ['Near expiry', 'Short expiry'],
  ['exp {0}', 'Expires {0}'],
  ['Add this', 'Add these'],
  ['Loading…', 'Reading…'],
  ['Remind', 'Send reminder'],
  // One word in Hindi: the time beside it tells which.
  ['Yesterday', 'Tomorrow'],
]
