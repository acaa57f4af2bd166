export const hi: Readonly<Record<string, string>> = {
  'No ornament matches. Scan a tag or type a name or HUID.':
    'कोई गहना नहीं मिला। टैग स्कैन करें, या नाम या HUID लिखें।',
  'Making charge': 'मेकिंग चार्ज',
  'Wastage %': 'घट %',
  'Discount on making %': 'मेकिंग चार्ज पर छूट %',
  'Stone value': 'स्टोन का दाम',
  HUID: 'HUID',
  'Making charge is': 'मेकिंग चार्ज का हिसाब',
  Flat: 'एकमुश्त',
  'Per gram': 'प्रति ग्राम',
  Percent: 'प्रतिशत',
  Grams: 'ग्राम',
  '{0} {1} at {2}/g': '{0} {1}, {2}/ग्राम',
  'Today’s rate board': 'आज का रेट बोर्ड',
  'Rate as of {0}': '{0} बजे का भाव',
  'Offline — rate as of {0}': 'ऑफ़लाइन — {0} बजे का भाव',
  'Rate board not read yet — connect once to price an ornament.':
    'भाव बोर्ड अभी लोड नहीं हुआ — गहने के दाम के लिए एक बार इंटरनेट चालू करें।',
  'Reading the rate board…': 'भाव बोर्ड लोड हो रहा है…',
  'Tag {0} is on this bill already.': 'टैग {0} इस बिल में पहले से है।',
  'Tag {0} is for an item that is not on this phone yet.':
    'टैग {0} जिस आइटम का है, वह अभी इस फ़ोन पर नहीं है।',
  'Tag lookup needs a connection. Pick the ornament and type its weights.':
    'टैग खोजने के लिए इंटरनेट चाहिए। गहना चुनें और उसका वज़न लिखें।',
  'This item is not an ornament.': 'यह आइटम गहना नहीं है।',
  'One HUID is one piece: it can be on only one line, with quantity 1.':
    'एक HUID यानी एक पीस: वह सिर्फ़ एक लाइन पर, मात्रा 1 के साथ हो सकता है।',
  'No {0} {1} rate on the board. Set today’s rate on the Rate board first.':
    'बोर्ड पर {0} {1} का रेट नहीं है। पहले रेट बोर्ड पर आज का रेट डालें।',
  'This ornament has no purity set.': 'इस गहने की शुद्धता नहीं लिखी है।',
  'This ornament cannot be priced yet.': 'इस गहने का दाम अभी नहीं निकल सकता।',
  'The gross weight must be grams with up to 3 decimals, like 10.250':
    'कुल वज़न ग्राम में हो, दशमलव के बाद 3 अंक तक, जैसे 10.250',
  'The stone weight must be grams with up to 3 decimals, like 10.250':
    'स्टोन का वज़न ग्राम में हो, दशमलव के बाद 3 अंक तक, जैसे 10.250',
  'The net weight must be grams with up to 3 decimals, like 10.250':
    'नेट वज़न ग्राम में हो, दशमलव के बाद 3 अंक तक, जैसे 10.250',
  'The net weight must be more than zero': 'नेट वज़न शून्य से ज़्यादा होना चाहिए',
  'The net weight cannot be more than the gross weight': 'नेट वज़न कुल वज़न से ज़्यादा नहीं हो सकता',
  'The net weight must be the gross weight less the stone weight':
    'नेट वज़न, कुल वज़न में से स्टोन का वज़न घटाकर होना चाहिए',
  'A HUID is 6 letters or digits.': 'HUID 6 अक्षरों या अंकों का होता है।',
  Gold: 'सोना',
  Silver: 'चाँदी',
  Platinum: 'प्लैटिनम',
  "Today's rate a gram for each metal and purity. Every ornament on a bill is priced from it.":
    'हर धातु और शुद्धता का आज का प्रति ग्राम भाव। बिल पर हर गहने का दाम इसी से बनता है।',
  'Rates for the day': 'इस दिन के भाव',
  "Save today's rates": 'आज के भाव सेव करें',
  'Save the rates for this day': 'इस दिन के भाव सेव करें',
  'You are setting the rates for {0}. Only a bill dated that day (or later, with no newer rate) is priced from them.':
    'आप {0} के भाव डाल रहे हैं। सिर्फ़ उस दिन की तारीख वाले बिल (या बाद के, जब तक नया भाव न हो) इनसे बनते हैं।',
  'A rate cannot be set for a day that has not come yet. Pick today or an earlier day.':
    'जो दिन अभी आया नहीं, उसका भाव नहीं डाला जा सकता। आज या पहले का दिन चुनें।',
  'Rates for {0} · read {1}': '{0} के भाव · {1} को पढ़े',
  'offline: the rates kept on this computer': 'ऑफ़लाइन: इस डिवाइस पर रखे भाव',
  'Setting the rates needs the internet. Bills made offline use the rates kept here, and are priced again when they sync.':
    'भाव डालने के लिए इंटरनेट चाहिए। ऑफ़लाइन बने बिल यहाँ रखे भाव से बनते हैं, और सिंक होने पर उनका दाम फिर से निकलता है।',
  '+ Add a {0} purity': '+ {0}: और शुद्धता',
  'Yes, save these rates': 'हाँ, ये भाव सेव करें',
  'No, let me check': 'नहीं, मैं देख लूँ',
  "Today's rates are saved. New bills are priced from them.": 'आज के भाव सेव हो गए। नए बिल इनसे बनेंगे।',
  'The rates for {0} are saved.': '{0} के भाव सेव हो गए।',
  'Only the owner or an admin can set the rates. Every change is kept in the history.':
    'भाव सिर्फ़ मालिक या एडमिन डाल सकते हैं। हर बदलाव का रिकॉर्ड रहता है।',
  'How an ornament is priced': 'गहने का दाम कैसे बनता है',
  'Net weight × the rate a gram, plus making (₹ a gram, % of the metal, or ₹ for the piece), plus stones. GST is added by the GST engine.':
    'नेट वज़न × प्रति ग्राम भाव, साथ में मेकिंग (₹ प्रति ग्राम, धातु का %, या पूरे गहने का ₹), और स्टोन। GST अपने आप जुड़ता है।',
  '916, 750 and 585 are read as 22K, 18K and 14K: one rate serves both names.':
    '916, 750 और 585 को 22K, 18K और 14K माना जाता है: दोनों नामों का एक ही भाव।',
  'The buying rate is what you pay for old gold and buy-back; with none set, old gold is valued at the selling rate. The bullion rate is for bars and coins.':
    'खरीद भाव वह है जो आप पुराने सोने और वापसी पर देते हैं; वह न हो तो पुराना सोना बिक्री भाव से गिना जाता है। बुलियन भाव बिस्कुट और सिक्कों का है।',
  '{0} {1} {2} a gram in rupees': '{0} {1} {2}, रुपये प्रति ग्राम',
  'e.g. 20K': 'जैसे 20K',
  '{0} purity': '{0} की शुद्धता',
  'A purity is letters, digits or a dot, up to 10, like 20K or 925.':
    'शुद्धता में अक्षर, अंक या बिंदु, 10 तक, जैसे 20K या 925।',
  'Rate a gram (₹)': 'प्रति ग्राम भाव (₹)',
  '{0} {1} rate a gram in rupees': '{0} {1} का भाव, रुपये प्रति ग्राम',
  '{0} rate a gram in rupees (new purity)': '{0} का भाव, रुपये प्रति ग्राम (नई शुद्धता)',
  'Type the rate in rupees, like 12145 or 6850.50.': 'भाव रुपये में लिखें, जैसे 12145 या 6850.50।',
  'Buying rate': 'खरीद भाव',
  'Bullion rate': 'बुलियन भाव',
  'Could not read the rates. Try again.': 'भाव पढ़े नहीं जा सके। फिर कोशिश करें।',
  'Could not save the rates. Try again.': 'भाव सेव नहीं हुए। फिर कोशिश करें।',
  'To set the rates, lock the till and let the owner or an admin unlock it.':
    'भाव बदलने के लिए काउंटर लॉक करें और मालिक या एडमिन से खुलवाएँ।',
  "Today's rates": 'आज के भाव',
  'Old gold register': 'पुराने सोने का रजिस्टर',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'changed the metal rates': 'ने सोने-चाँदी का भाव बदला',
  '{0} {1} was {2} a gram. Check the new rate.': '{0} {1} का भाव {2} प्रति ग्राम था। नया भाव जाँचें।',
  'Tag not found': 'टैग नहीं मिला',
}
