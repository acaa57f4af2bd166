/**
 * Gives the Hindi for texts of the transport desk, looked up by the English text itself. A key has
 * to match the source letter for letter, punctuation included: 'Say why the lorry receipt is
 * cancelled' is exactly what `lrStepProblem` returns. Rewording an English text in the rules
 * therefore means changing its key here too, or the two no longer meet. The lorry receipt is
 * called बिल्टी throughout, also where the English says LR, so new entries should keep to that
 * word. Amounts and units such as ₹50,000 or 100 kg are part of the text and have to agree on both
 * sides.
 */
export const hi: Readonly<Record<string, string>> = {
  'Jewellery and precious goods (chapter 71) need no e-way bill.':
    'गहनों और कीमती माल (चैप्टर 71) के लिए ई-वे बिल नहीं चाहिए।',
  'The e-way bill number is on this LR.': 'ई-वे बिल नंबर इस बिल्टी पर है।',
  'The goods are worth more than ₹50,000, so an e-way bill is needed before the truck moves.':
    'माल ₹50,000 से ज़्यादा का है, इसलिए ट्रक चलने से पहले ई-वे बिल चाहिए।',
  'The goods are worth ₹50,000 or less: an e-way bill is not needed (state rules may differ).':
    'माल ₹50,000 या उससे कम का है: ई-वे बिल नहीं चाहिए (राज्य के नियम अलग हो सकते हैं)।',
  "Type the value on the consignor's invoice to know whether an e-way bill is needed.":
    'ई-वे बिल चाहिए या नहीं, यह जानने के लिए भेजने वाले के इनवॉइस की रकम लिखें।',
  "Consignor's invoice no.": 'भेजने वाले का इनवॉइस नं.',
  "Value on the consignor's invoice": 'भेजने वाले के इनवॉइस की रकम',
  'HSN of the goods': 'माल का HSN',
  'Pin code, from': 'पिन कोड, कहाँ से',
  'Pin code, to': 'पिन कोड, कहाँ तक',
  'Vehicle no.': 'गाड़ी नं.',
  'The rate must be more than 0': 'रेट 0 से ज़्यादा होना चाहिए',
  'Type the number of packages to work out the freight from a rate per package':
    'हर पैकेज के रेट से भाड़ा निकालने के लिए पैकेजों की गिनती लिखें',
  'Type the weight to work out the freight from a rate': 'रेट से भाड़ा निकालने के लिए वज़न लिखें',
  'The freight is too large - check the rate and the weight':
    'भाड़ा बहुत ज़्यादा आ रहा है - रेट और वज़न जाँचें',
  'A charge must be an amount of 0 or more': 'चार्ज की रकम 0 या ज़्यादा होनी चाहिए',
  'The advance must be an amount of 0 or more': 'एडवांस की रकम 0 या ज़्यादा होनी चाहिए',
  'The freight and the charges together are too large': 'भाड़ा और चार्ज मिलाकर रकम बहुत ज़्यादा है',
  'The advance cannot be more than the freight and charges together':
    'एडवांस, भाड़े और चार्ज की कुल रकम से ज़्यादा नहीं हो सकता',
  'Say how the advance was paid': 'बताएँ कि एडवांस कैसे मिला',
  'This lorry receipt is in a freight bill. Cancel the bill first':
    'यह बिल्टी एक भाड़ा बिल में है। पहले वह बिल रद्द करें',
  'This lorry receipt is cancelled': 'यह बिल्टी रद्द है',
  'This lorry receipt is already delivered': 'इस बिल्टी का माल पहुँच चुका है',
  'The lorry receipt is already at this step': 'बिल्टी पहले से इसी कदम पर है',
  'A lorry receipt only moves forward': 'बिल्टी सिर्फ़ आगे बढ़ती है',
  'Say why the lorry receipt is cancelled': 'बिल्टी रद्द करने का कारण लिखें',
  'To pay': 'टू-पे',
  'To be billed': 'बिल बनेगा',
  Consignor: 'भेजने वाला',
  Consignee: 'पाने वाला',
  'per kg': 'हर किलो',
  'per quintal (100 kg)': 'हर क्विंटल (100 किलो)',
  'per ton (1000 kg)': 'हर टन (1000 किलो)',
  'per package': 'हर पैकेज',
  'per trip': 'हर फेरा',
  'Loading charges': 'लोडिंग चार्ज',
  'Unloading charges': 'अनलोडिंग चार्ज',
  'Detention charges': 'गाड़ी रोकने का चार्ज',
  'Door delivery charges': 'घर तक डिलीवरी का चार्ज',
  'Other charges': 'और चार्ज',
  "Owner's risk (usual)": 'मालिक के जोखिम पर (आम तौर पर)',
  "Owner's risk": 'मालिक के जोखिम पर',
  "Carrier's risk": 'ट्रांसपोर्टर के जोखिम पर',
  'The invoice cannot be dated after the LR': 'इनवॉइस की तारीख बिल्टी के बाद की नहीं हो सकती',
  'The booking branch is part of the LR number and cannot be changed.':
    'बुकिंग शाखा बिल्टी नंबर का हिस्सा है, इसलिए बदली नहीं जा सकती।',
  'Pick a day from the LR date up to today.': 'बिल्टी की तारीख से आज तक का कोई दिन चुनें।',
  'Say how the freight was paid at booking.': 'बताएँ कि बुकिंग के समय भाड़ा कैसे मिला।',
}
