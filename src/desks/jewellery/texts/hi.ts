/**
 * Hindi wording for the jewellery desk, keyed by the same English texts as the Gujarati table, so
 * a reworded key has to change in both. Each placeholder of a key must survive in its translation,
 * or the number or name it carries is lost from the sentence; '{0} pieces in stock · {1} g' keeps
 * both. Short keys such as 'keep the tags' are phrases put into other sentences, not sentences
 * themselves. In fromServer, the log phrases begin with the particle ने, which marks who did
 * something, so they read properly only straight after a name.
 */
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
  Buying: 'खरीदने का',
  Bullion: 'बुलियन',
  'First rate': 'पहला भाव',
  'Every metal': 'सभी धातु',
  'The rate history needs the internet.': 'भाव का इतिहास देखने के लिए इंटरनेट चाहिए।',
  'No rate set yet': 'अभी कोई भाव नहीं डाला',
  "Set today's rates on the first tab; every change shows here.":
    'पहले टैब पर आज के भाव डालें; हर बदलाव यहाँ दिखेगा।',
  Was: 'पहले था',
  'For the day': 'किस दिन का',
  'Set by': 'किसने डाला',
  'Set at': 'कब डाला',
  "Today's rate card": 'आज के भाव',
  'Selling rate': 'बिक्री भाव',
  'a gram': 'एक ग्राम का',
  'Rates change through the day. A bill is priced at the rate on the board when it is made.':
    'भाव दिन में बदलते रहते हैं। बिल उसी भाव पर बनता है जो उस समय बोर्ड पर हो।',
  'The rate card needs the rates. Connect once to read them.':
    'भाव कार्ड के लिए भाव चाहिए। उन्हें पढ़ने के लिए एक बार इंटरनेट चालू करें।',
  'Could not print. Share it instead.': 'प्रिंट नहीं हुआ। इसे शेयर करें।',
  'Could not share. Print it instead.': 'शेयर नहीं हुआ। इसे प्रिंट करें।',
  'Print rate card': 'भाव कार्ड प्रिंट करें',
  'Share rate card': 'भाव कार्ड शेयर करें',
  Held: 'होल्ड है',
  'Let go': 'होल्ड हटाएँ',
  'Ran out': 'तारीख निकल गई',
  'Held rates need the internet.': 'होल्ड भाव के लिए इंटरनेट चाहिए।',
  "Hold today's board rate for a customer who pays an advance. Until the last day, their bill for that metal and purity is priced at the lower of the held rate and the day's rate.":
    'एडवांस देने वाले ग्राहक के लिए आज का बोर्ड भाव होल्ड करें। आखिरी दिन तक उस धातु और शुद्धता का उनका बिल होल्ड भाव और उस दिन के भाव में से कम वाले पर बनेगा।',
  'Only the owner or an admin can hold a rate.': 'भाव सिर्फ़ मालिक या एडमिन होल्ड कर सकता है।',
  'Hold a rate': 'भाव होल्ड करें',
  'No held rates': 'कोई होल्ड भाव नहीं',
  'Hold the rate when a customer books a piece and pays an advance.':
    'ग्राहक गहना बुक करे और एडवांस दे, तब भाव होल्ड करें।',
  'Rate a gram': 'प्रति ग्राम भाव',
  'Held till': 'कब तक होल्ड',
  '{0} is no longer held for {1}. To hold a rate again takes that of the day.':
    '{1} के लिए {0} का भाव होल्ड नहीं रहेगा। दोबारा होल्ड करने पर उस दिन का भाव लगेगा।',
  'hold rates': 'भाव होल्ड करना',
  "Hold today's rate": 'आज का भाव होल्ड करें',
  'Stock by metal needs the internet.': 'धातु के हिसाब से स्टॉक देखने के लिए इंटरनेट चाहिए।',
  'No ornament has a metal yet': 'अभी किसी गहने की धातु नहीं लिखी',
  'Give each ornament its metal, purity and net weight; its stock shows here in grams.':
    'हर गहने की धातु, शुद्धता और नेट वज़न लिखें; उसका स्टॉक यहाँ ग्राम में दिखेगा।',
  'Stock is below zero for: {0}. It is counted as none here. Enter the purchase or fix the count.':
    'इनका स्टॉक शून्य से कम है: {0}। यहाँ इन्हें शून्य गिना है। खरीद दर्ज करें या गिनती ठीक करें।',
  "Stock worth at today's rates: {0}": 'आज के भाव से स्टॉक की कीमत: {0}',
  'Left out, no rate on the board: {0}': 'बोर्ड पर भाव नहीं, इसलिए छोड़े: {0}',
  'Net grams are the metal in the pieces and bars on hand. Fine grams are the pure metal in them. Worth is the net grams at the rate on the board today.':
    'नेट ग्राम यानी दुकान के गहनों और बिस्कुट में धातु का वज़न। शुद्ध ग्राम यानी उसमें खरी धातु। कीमत यानी नेट ग्राम, आज के बोर्ड भाव से।',
  "Grams on hand, never a value: the value of stock moves with the day's rate.":
    'यहाँ सिर्फ़ ग्राम हैं, कीमत नहीं: स्टॉक की कीमत रोज़ के भाव से बदलती है।',
  'Net grams': 'नेट ग्राम',
  '{0} g in pieces · {1} g by the gram': 'गहनों में {0} ग्राम · खुला {1} ग्राम',
  '{0} without a net weight': '{0} का नेट वज़न नहीं',
  'Fine grams': 'शुद्ध ग्राम',
  Worth: 'कीमत',
  'No rate on the board': 'बोर्ड पर भाव नहीं',
  'Rate history': 'भाव का इतिहास',
  'Stock by metal': 'धातु के हिसाब से स्टॉक',
  Tags: 'टैग',
  'Rate card': 'भाव कार्ड',
  'Held rates': 'होल्ड भाव',
  'Karigar jobs': 'कारीगर के काम',
  'Karigar ledger': 'कारीगर का खाता',
  Hallmarking: 'हॉलमार्किंग',
  Repairs: 'मरम्मत',
  'Savings schemes': 'बचत स्कीम',
  Girvi: 'गिरवी',
  'On approval': 'जांगड़',
  'Diamonds & stones': 'हीरे और स्टोन',
  'Stock taking': 'तौलकर गिनती',
  'keep the tags': 'टैग संभालना',
  '{0} pieces added to the register.': '{0} पीस रजिस्टर में जुड़े।',
  'Type at least one tag number.': 'कम से कम एक टैग नंबर लिखें।',
  'Pick the ornament these pieces belong to.': 'चुनें कि ये पीस किस गहने के हैं।',
  'Each piece keeps its own weight and HUID. Adding pieces does not change the stock quantity of the item.':
    'हर पीस का अपना वज़न और HUID रहता है। पीस जोड़ने से आइटम का स्टॉक नहीं बदलता।',
  '+ Another piece': '+ एक और पीस',
  'Type the gross and stone weights and the net follows, or type the net alone. Grams with up to 3 decimals, like 10.250.':
    'कुल और स्टोन का वज़न लिखें तो नेट अपने आप निकलेगा, या सिर्फ़ नेट लिखें। ग्राम में, दशमलव के बाद 3 अंक तक, जैसे 10.250।',
  'Add to the register': 'रजिस्टर में जोड़ें',
  'Net g: {0}': 'नेट ग्राम: {0}',
  'No ornament has a metal yet. Give each ornament its metal, purity and weight first.':
    'अभी किसी गहने की धातु नहीं लिखी। पहले हर गहने की धातु, शुद्धता और वज़न लिखें।',
  'Find an ornament': 'गहना ढूँढें',
  'No tray': 'ट्रे नहीं',
  'Tag no., HUID or item': 'टैग नंबर, HUID या आइटम',
  'The tag register needs the internet. A bill can still name a tag: its weights are filled in when the bill is saved.':
    'टैग रजिस्टर के लिए इंटरनेट चाहिए। बिल में टैग फिर भी लिख सकते हैं: बिल सेव होने पर उसका वज़न भर जाता है।',
  'All trays': 'सभी ट्रे',
  'Add pieces': 'पीस जोड़ें',
  'No tagged pieces here': 'यहाँ कोई टैग वाला पीस नहीं',
  'Add each piece with its tag number, its own weight, HUID and tray. Stock by metal then counts these pieces at their own weights.':
    'हर पीस को उसके टैग नंबर, वज़न, HUID और ट्रे के साथ जोड़ें। फिर धातु के स्टॉक में ये अपने असली वज़न से गिने जाते हैं।',
  '{0} pieces in stock · {1} g': 'स्टॉक में {0} पीस · {1} ग्राम',
  'Sold · {0}': 'बिक गया · {0}',
  'At the hallmarking centre': 'हॉलमार्किंग सेंटर पर',
  Move: 'जगह बदलें',
  'Net g': 'नेट (ग्राम)',
  'Gross g': 'कुल ग्राम',
  'Stones g': 'स्टोन ग्राम',
  'Tray or counter': 'ट्रे या काउंटर',
  'Remove tag {0}?': 'टैग {0} हटाएँ?',
  'It leaves the register with its weights and HUID. Do this for a wrong entry.':
    'यह अपने वज़न और HUID के साथ रजिस्टर से हट जाएगा। ऐसा सिर्फ़ गलत एंट्री के लिए करें।',
  '(rate held for this customer)': '(इस ग्राहक के लिए होल्ड भाव)',
  'Looking for a held metal rate…': 'होल्ड भाव देख रहे हैं…',
  'A rate held for this customer cannot be checked now. The day’s rate counts.':
    'इस ग्राहक का होल्ड भाव अभी देखा नहीं जा सकता। आज का भाव लगेगा।',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'changed the metal rates': 'ने सोने-चाँदी का भाव बदला',
  '{0} {1} was {2} a gram. Check the new rate.': '{0} {1} का भाव {2} प्रति ग्राम था। नया भाव जाँचें।',
  'Tag not found': 'टैग नहीं मिला',
  'The last day is over already. Pick today or a later day.':
    'आखिरी दिन निकल चुका है। आज या बाद का दिन चुनें।',
  "There is no {0} {1} rate on the board. Set today's rate first.":
    'बोर्ड पर {0} {1} का भाव नहीं है। पहले आज का भाव डालें।',
  'This rate was used on a bill already.': 'यह भाव बिल पर लग चुका है।',
  'Held rate not found': 'होल्ड भाव नहीं मिला',
  'Tag {0} is sold already, on bill {1}.': 'टैग {0} बिल {1} पर बिक चुका है।',
  'Tag {0} is out on approval, with memo {1}.': 'टैग {0} मेमो {1} के साथ जांगड़ पर गया है।',
  'Tag {0} is at the hallmarking centre, with batch {1}.':
    'टैग {0} बैच {1} के साथ हॉलमार्किंग सेंटर पर है।',
  'HUID {0} is in stock already, as tag {1}.': 'HUID {0} टैग {1} के नाम से पहले ही स्टॉक में है।',
  'Tag {0} is on this bill twice.': 'टैग {0} इस बिल में दो बार है।',
  'Tag {0}: a weight is grams, like 10.250.': 'टैग {0}: वज़न ग्राम में लिखें, जैसे 10.250।',
  'Tag {0}: type its gross weight, or its net weight.': 'टैग {0}: कुल वज़न या नेट वज़न लिखें।',
  'Tag {0}: the net weight must be more than zero.': 'टैग {0}: नेट वज़न शून्य से ज़्यादा होना चाहिए।',
  'Tag {0}: the net weight must be the gross weight less the stones.':
    'टैग {0}: नेट वज़न यानी कुल वज़न में से स्टोन घटाकर।',
  '{0} is not sold by the piece: it needs no tags.':
    '{0} पीस के हिसाब से नहीं बिकता: इसे टैग नहीं चाहिए।',
  'Tag {0} is in the register already.': 'टैग {0} रजिस्टर में पहले से है।',
  'Tag {0}: a HUID is 6 letters or digits.': 'टैग {0}: HUID 6 अक्षर या अंक का होता है।',
  'added ornament tags': 'ने गहनों के टैग जोड़े',
  'held a metal rate': 'ने भाव होल्ड किया',
  'let a held rate go': 'ने होल्ड भाव हटाया',
}
