export const hi: Readonly<Record<string, string>> = {
  Units: 'यूनिट',
  'Units are kept on the server so every counter uses the same ones. Adding or changing them needs a connection. The item form still offers the units this phone saw last time.':
    'यूनिट सर्वर पर रहती हैं, ताकि हर काउंटर पर एक जैसी हों। इन्हें जोड़ने या बदलने के लिए इंटरनेट चाहिए। आइटम भरते समय वे यूनिट फिर भी मिलेंगी जो इस फ़ोन ने पिछली बार देखी थीं।',
  "Your account may not see the shop's units. Ask the owner for access.":
    'आपका खाता दुकान की यूनिट नहीं देख सकता। मालिक से अनुमति माँगें।',
  '+ Add unit': '+ यूनिट जोड़ें',
  '+ Conversion': '+ बदलने का हिसाब',
  "A conversion is an exact whole-number ratio — 1 box is 12 pieces, never 11.99. GSTR-1 wants a UQC code for each unit; Orvanta does not map yours yet, so use the portal's own codes (PCS, KGS, MTR, LTR) as your symbols if you file from here.":
    'हिसाब हमेशा पूरे अंकों में होता है — 1 डिब्बे में 12 पीस, कभी 11.99 नहीं। GSTR-1 में हर यूनिट का UQC कोड चाहिए; Orvanta आपकी यूनिट को अभी उससे नहीं जोड़ता, इसलिए यहीं से रिटर्न भरते हों तो छोटे नाम में पोर्टल के ही कोड (PCS, KGS, MTR, LTR) रखें।',
  'YOUR UNITS': 'आपकी यूनिट',
  'No units yet': 'अभी कोई यूनिट नहीं',
  'Pieces, kilograms, metres, boxes. Add the ones your trade uses and Orvanta can convert between them.':
    'पीस, किलो, मीटर, डिब्बे। आपके काम में जो चलती हैं वे जोड़ें, फिर Orvanta एक से दूसरी का हिसाब कर लेगा।',
  'Add a unit': 'यूनिट जोड़ें',
  CONVERSIONS: 'एक से दूसरी यूनिट',
  'whole numbers': 'पूरे अंक',
  '1 decimal': '1 दशमलव',
  '{0} decimals': '{0} दशमलव',
  'Units your trade uses': 'आपके काम की यूनिट',
  'These are offered on every item already. Add a unit here only to convert between two of them, like boxes into pieces.':
    'ये हर आइटम में पहले से मिलती हैं। यहाँ यूनिट तभी जोड़ें जब दो के बीच हिसाब करना हो, जैसे डिब्बों से पीस।',
  Name: 'नाम',
  Piece: 'पीस',
  'Short form': 'छोटा नाम',
  'Decimal places': 'दशमलव के कितने अंक',
  '0 · whole': '0 · पूरा',
  '3 · grams': '3 · ग्राम',
  'Add unit': 'यूनिट जोड़ें',
  'add units': 'यूनिट जोड़ना',
  From: 'से',
  To: 'तक',
  from: 'इस यूनिट',
  to: 'उस यूनिट',
  'This many {0}': 'इतने {0}',
  'Equal this many {0}': 'बराबर इतने {0}',
  'Whole numbers only, and two different units — a conversion is an exact ratio.':
    'सिर्फ़ पूरे अंक, और दो अलग यूनिट — हिसाब बिल्कुल पक्का होना चाहिए।',
  'Save conversion': 'हिसाब सेव करें',
  'add conversions': 'यूनिट का हिसाब जोड़ना',
  'The shop has a unit with this short form already.': 'इस छोटे नाम की यूनिट दुकान में पहले से है।',
  'These two units have a conversion already.': 'इन दो यूनिट का हिसाब पहले से है।',
}
