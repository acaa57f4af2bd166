export const hi: Readonly<Record<string, string>> = {
  '{0}: enter the extra per unit, or clear the quantity.':
    '{0}: हर यूनिट पर कितना ज़्यादा, यह लिखें, या मात्रा खाली करें।',
  '{0}: the extra per unit must be more than ₹0.': '{0}: हर यूनिट पर रकम ₹0 से ज़्यादा होनी चाहिए।',
  '{0}: the quantity must be more than 0.': '{0}: मात्रा 0 से ज़्यादा होनी चाहिए।',
  'Enter an extra amount on at least one item.': 'कम से कम एक आइटम पर ज़्यादा रकम लिखें।',
  'Enter how many went back — more than 0.': 'कितने वापस गए, लिखें: 0 से ज़्यादा।',
  'Only {0} came in on this bill.': 'इस बिल में सिर्फ़ {0} आए थे।',
  'Say why it went back (at least 3 letters).': 'वापस क्यों गया, लिखें (कम से कम 3 अक्षर)।',
  'Type the amount as a number, like 5460 or 5460.50': 'रकम अंकों में लिखें, जैसे 5460 या 5460.50',
  'The amount must be more than zero': 'रकम शून्य से ज़्यादा होनी चाहिए',
  'You cannot credit more than the line holds': 'लाइन की रकम से ज़्यादा का क्रेडिट नहीं दे सकते',
  'Adjust on next bill': 'अगले बिल से घटाएँ',
}
