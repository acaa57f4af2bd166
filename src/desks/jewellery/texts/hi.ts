export const hi: Readonly<Record<string, string>> = {
  'No ornament matches. Scan a tag or type a name or HUID.':
    'कोई गहना नहीं मिला। टैग स्कैन करें, या नाम या HUID लिखें।',
  'Making charge': 'मजूरी',
  'Wastage %': 'घट %',
  'Discount on making %': 'मजूरी पर छूट %',
  'Stone value': 'नग की कीमत',
  HUID: 'HUID',
  'Making charge is': 'मजूरी का हिसाब',
  Flat: 'एकमुश्त',
  'Per gram': 'प्रति ग्राम',
  Percent: 'प्रतिशत',
  Grams: 'ग्राम',
  '{0} {1} at {2}/g': '{0} {1}, {2}/ग्राम',
  'Today’s rate board': 'आज का रेट बोर्ड',
  'Rate as of {0}': '{0} का रेट',
  'Offline — rate as of {0}': 'ऑफ़लाइन — {0} का रेट',
  'Rate board not read yet — connect once to price an ornament.':
    'रेट बोर्ड अभी पढ़ा नहीं गया — गहने की कीमत के लिए एक बार इंटरनेट से जोड़ें।',
  'Reading the rate board…': 'रेट बोर्ड पढ़ा जा रहा है…',
  'Tag {0} is on this bill already.': 'टैग {0} इस बिल में पहले से है।',
  'Tag {0} is for an item that is not on this phone yet.':
    'टैग {0} जिस आइटम का है, वह अभी इस फ़ोन पर नहीं है।',
  'Tag lookup needs a connection. Pick the ornament and type its weights.':
    'टैग खोजने के लिए इंटरनेट चाहिए। गहना चुनें और उसका वज़न लिखें।',
  'This item is not an ornament.': 'यह आइटम गहना नहीं है।',
  'One HUID is one piece: it can be on only one line, with quantity 1.':
    'एक HUID यानी एक नग: वह सिर्फ़ एक लाइन पर, मात्रा 1 के साथ हो सकता है।',
  'No {0} {1} rate on the board. Set today’s rate on the Rate board first.':
    'बोर्ड पर {0} {1} का रेट नहीं है। पहले रेट बोर्ड पर आज का रेट डालें।',
  'This ornament has no purity set.': 'इस गहने की शुद्धता नहीं लिखी है।',
  'This ornament cannot be priced yet.': 'इस गहने की कीमत अभी नहीं निकल सकती।',
  'The gross weight must be grams with up to 3 decimals, like 10.250':
    'कुल वज़न ग्राम में हो, दशमलव के बाद 3 अंक तक, जैसे 10.250',
  'The stone weight must be grams with up to 3 decimals, like 10.250':
    'पत्थर का वज़न ग्राम में हो, दशमलव के बाद 3 अंक तक, जैसे 10.250',
  'The net weight must be grams with up to 3 decimals, like 10.250':
    'नेट वज़न ग्राम में हो, दशमलव के बाद 3 अंक तक, जैसे 10.250',
  'The net weight must be more than zero': 'नेट वज़न शून्य से ज़्यादा होना चाहिए',
  'The net weight cannot be more than the gross weight': 'नेट वज़न कुल वज़न से ज़्यादा नहीं हो सकता',
  'The net weight must be the gross weight less the stone weight':
    'नेट वज़न, कुल वज़न में से पत्थर का वज़न घटाकर होना चाहिए',
  'A HUID is 6 letters or digits.': 'HUID 6 अक्षरों या अंकों का होता है।',
}
