/**
 * Maps English wording to Hindi, with the English sentence itself serving as the key, so a lookup
 * succeeds only when the text matches exactly, including case, punctuation, dashes and outer
 * spaces. The first table covers screens for returns, credit and debit notes, quotations and
 * challans; the second adds refusals and activity-log phrases. Both are plain data with no logic
 * or shared state, and numbered slots such as {0} are left for the code that reads them to fill.
 * Log phrases in the second table open with the Hindi particle "ने", so they read correctly only
 * straight after the name of whoever acted.
 */
export const hi: Readonly<Record<string, string>> = {
  'document|Cancel it': 'हाँ, रद्द करें',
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
  'Could not issue it': 'जारी नहीं हुआ',
  'Credit note issued': 'क्रेडिट नोट जारी हो गया',
  Numbered: 'नंबर मिल गया',
  'Only the owner, or somebody who may give refunds, can pay the money back.':
    'पैसे सिर्फ़ मालिक या वह लौटा सकता है जिसे रिफ़ंड देने की इजाज़त है।',
  '{0} goes back to {1}': '{1} को {0} वापस मिलेंगे',
  'The goods go back on your shelf, and {0} goes back to {1}':
    'माल वापस स्टॉक में जाएगा, और {1} को {0} वापस मिलेंगे',
  '{0} or {1}': '{0} या {1}',
  '{0} owes {1} less': '{0} का बाकी {1} कम हो जाएगा',
  'The goods go back on your shelf and {0} owes {1} less':
    'माल वापस स्टॉक में जाएगा और {0} का बाकी {1} कम हो जाएगा',
  ' on {0}': ' (बिल {0})',
  'Issue this credit note?': 'यह क्रेडिट नोट जारी करें?',
  '{0}. It gets its number now and cannot be cancelled after.':
    '{0}। इसे अभी नंबर मिलेगा, फिर यह रद्द नहीं हो सकता।',
  Issue: 'जारी करें',
  'Cancel this draft?': 'यह ड्राफ़्ट रद्द करें?',
  'Nothing has moved yet. It stays on record as cancelled.':
    'अभी स्टॉक या पैसे में कुछ नहीं बदला। यह रद्द के रूप में रिकॉर्ड में रहेगा।',
  'Cancel draft': 'ड्राफ़्ट रद्द करें',
  ' · against {0}': ' · बिल {0} पर',
  'Not numbered yet': 'अभी नंबर नहीं',
  RETURNED: 'वापस आया',
  'Batch {0}': 'बैच {0}',
  'Issue credit note': 'क्रेडिट नोट जारी करें',
  "Issued. The customer's bill is reduced. A credit note cannot be cancelled once issued — while the law allows, it can be edited.":
    'जारी हो गया। ग्राहक का बिल कम हो गया है। जारी होने के बाद क्रेडिट नोट रद्द नहीं हो सकता; जब तक कानून में छूट है, इसे बदल सकते हैं।',
  "Issued. The goods are back in stock and the customer's bill is reduced. A credit note cannot be cancelled once issued — while the law allows, it can be edited.":
    'जारी हो गया। माल वापस स्टॉक में है और ग्राहक का बिल कम हो गया है। जारी होने के बाद क्रेडिट नोट रद्द नहीं हो सकता; जब तक कानून में छूट है, इसे बदल सकते हैं।',
  'WHAT THE BUYER IS CREDITED FOR': 'खरीदार को किसका क्रेडिट',
  'Enter the quantity to credit. The commission and market fee follow the produce you credit; you can change them.':
    'जितने का क्रेडिट देना है वह मात्रा लिखें। कमीशन और मंडी शुल्क उपज के हिसाब से भर जाएँगे; आप उन्हें बदल सकते हैं।',
  'Qty credited': 'क्रेडिट की मात्रा',
  'WHAT IS BEING REFUNDED': 'किसके पैसे वापस',
  'Enter how many of each dish are refunded. The service charge cannot be refunded on its own.':
    'हर डिश के कितने पैसे वापस देने हैं, मात्रा लिखें। सर्विस चार्ज अकेले वापस नहीं हो सकता।',
  'Qty refunded': 'वापसी की मात्रा',
  'WHAT CAME BACK': 'क्या वापस आया',
  'Enter how many came back. Leave an item blank if none did.':
    'कितने वापस आए, लिखें। जो वापस नहीं आया उसे खाली छोड़ें।',
  'Qty returned': 'कितने वापस आए',
  'save this return': 'यह वापसी सेव करना',
  'Only an issued bill can take a return. This one is {0}.':
    'सिर्फ़ जारी बिल पर माल वापस हो सकता है। यह बिल {0} है।',
  'Check the return': 'माल वापसी जाँचें',
  'Add a reason': 'कारण लिखें',
  'Say why the goods came back — it prints on the note.':
    'माल क्यों वापस आया, लिखें: यह नोट पर छपता है।',
  "The number and date of issue stay, and the change is kept in the note's history.":
    'नंबर और जारी होने की तारीख वही रहेगी, और बदलाव नोट के इतिहास में रहेगा।',
  "The number and date of issue stay. You will be asked why, and the change is kept in the note's history.":
    'नंबर और जारी होने की तारीख वही रहेगी। आपसे कारण पूछा जाएगा, और बदलाव नोट के इतिहास में रहेगा।',
  'Create draft': 'ड्राफ़्ट बनाएँ',
  "The value and GST of the return come from the bill's own lines, worked out by the server and shown on the draft before you issue it.":
    'वापसी की रकम और GST बिल की अपनी लाइनों से निकलते हैं। जारी करने से पहले वे ड्राफ़्ट पर दिखेंगे।',
  BILL: 'बिल',
  'Loading the bill…': 'बिल लोड हो रहा है…',
  'Billed {0}{1} × {2}': 'बिल में {0}{1} × {2}',
  'Billed {0}{1} × {2} · GST {3}%': 'बिल में {0}{1} × {2} · GST {3}%',
  'Or money off, nothing comes back (GST included)': 'या सिर्फ़ दाम में छूट, कुछ वापस नहीं (GST के साथ)',
  'Or credit an amount (GST included)': 'या रकम का क्रेडिट दें (GST के साथ)',
  'Which pieces are coming back? {0} of {1}': 'कौन-से पीस वापस आ रहे हैं? {1} में से {0}',
  'Credit notes for this bill can reduce its tax only up to {0}. After that the tax stays and the amount is only a refund to your customer. Ask your CA.':
    'इस बिल का टैक्स क्रेडिट नोट से सिर्फ़ {0} तक घट सकता था। उसके बाद टैक्स वही रहता है और रकम सिर्फ़ ग्राहक को वापसी है। अपने CA से पूछें।',
  'HOW IS THE RETURN VALUED?': 'वापसी का दाम कैसे लगेगा?',
  'At the price it was sold': 'जिस दाम पर बिका था',
  "As old gold at today's rate": 'आज के भाव पर पुराना सोना',
  "A credit note for the bill's own value and GST. Stock goes back on the shelf.":
    'बिल की अपनी रकम और GST का क्रेडिट नोट। माल वापस स्टॉक में जाएगा।',
  'An exchange: no credit note, and the new bill opens with this old gold already filled in.':
    'एक्सचेंज: क्रेडिट नोट नहीं बनेगा, और नए बिल में यह पुराना सोना पहले से भरा होगा।',
  'Type how many of each ornament are coming back.': 'हर गहने के कितने पीस वापस आ रहे हैं, लिखें।',
  'Gold of different purities, or different metals, cannot go in one old-gold entry. Take them back one purity at a time.':
    'अलग शुद्धता का सोना, या अलग धातु, पुराने सोने की एक एंट्री में नहीं आ सकते। एक बार में एक ही शुद्धता लें।',
  'An ornament with no metal, purity and net weight cannot be taken back as old gold. Use a credit note for it.':
    'जिस गहने पर धातु, शुद्धता और नेट वज़न नहीं है, वह पुराने सोने में नहीं लिया जा सकता। उसका क्रेडिट नोट बनाएँ।',
  "Taken back as old gold: {0} {1}, {2} g. Its value is the rate board's, less the melting deduction you type on the new bill.":
    'पुराने सोने में लिया: {0} {1}, {2} g। दाम रेट बोर्ड से लगेगा, नए बिल में लिखी गलाई की कटौती घटाकर।',
  'Make the new bill': 'नया बिल बनाएँ',
  'Recovered in {0}': '{0} में वसूल हुआ',
  'Passed on: comes off his next patti': 'आगे दे दिया: उनकी अगली पट्टी से कटेगा',
  'His lot is already in a patti, so this waits for his next patti':
    'उनका लॉट पहले ही पट्टी में है, इसलिए यह अगली पट्टी तक रुकेगा',
  'pass this credit on': 'यह क्रेडिट आगे देने',
  'Pass the credit to the farmers': 'क्रेडिट किसानों को दें',
  "The buyer's credit also falls on the farmer: his sale value, his commission and his market fee come down. Pass it on and it comes off his next patti as an other deduction. A patti already made is not changed.":
    'खरीदार का क्रेडिट किसान पर भी आता है: उनकी बिक्री, कमीशन और मंडी शुल्क कम होते हैं। आगे देने पर यह उनकी अगली पट्टी से दूसरी कटौती में कटेगा। बन चुकी पट्टी नहीं बदलेगी।',
  'Produce credited {0} · commission {1} · market fee {2}':
    'उपज का क्रेडिट {0} · कमीशन {1} · मंडी शुल्क {2}',
  'Farmer bears {0}': 'किसान पर {0}',
  'Passing on…': 'आगे दे रहे हैं…',
  'Pass to the patti': 'पट्टी में डालें',
  "A credit note gets its number from the server when it is issued, and issuing moves stock and the customer's balance together — so it can only be made online. Reconnect to take a return.":
    'क्रेडिट नोट को नंबर सर्वर से मिलता है, और जारी होते ही स्टॉक और ग्राहक का बाकी साथ बदलते हैं, इसलिए यह ऑनलाइन ही बनता है। माल वापस लेने के लिए इंटरनेट चालू करें।',
  '{0} paid back to {1}.': '{1} को {0} वापस दिए।',
  'pay this back': 'यह पैसा वापस देना',
  'Your first press was booked: {0}. What you changed after it is not in there.':
    'पहली बार दबाने पर यह दर्ज हो गया था: {0}। उसके बाद का बदलाव उसमें नहीं है।',
  'Pay it back': 'पैसे वापस दें',
  '{0} had paid this bill, so {1} is owed back.': '{0} ने यह बिल चुका दिया था, इसलिए {1} वापस देने हैं।',
  '{0} already paid back.': '{0} पहले ही वापस दिए।',
  '{0} of it was paid with old goods. If they go home as well, first record a refund of that payment.':
    'इसमें से {0} पुराने सामान से चुकाए गए थे। वह सामान भी वापस जा रहा हो, तो पहले उस भुगतान की लौटाई रकम दर्ज करें।',
  'Pay from': 'किस अकाउंट से',
  'There is less cash in hand than this. You can still record it — check the cash box first.':
    'गल्ले में इससे कम नकद है। फिर भी लिख सकते हैं; पहले गल्ला देख लें।',
  "The {0} is kept as {1}'s store credit. Nothing is paid out now; use it on their next bill with Use store credit.":
    '{0} {1} के स्टोर क्रेडिट में रहेंगे। अभी कुछ नहीं देना है; अगले बिल पर "स्टोर क्रेडिट लगाएँ" से काम में लें।',
  'Pay {0} back…': '{0} वापस दें…',
  'Keep {0} as store credit…': '{0} स्टोर क्रेडिट में रखें…',
  '{0} is owed back. What {1} has paid of it is theirs: give each their own part, one after the other.':
    '{0} वापस देने हैं। इसमें से जो {1} ने दिया है, वह उनका है: हर एक को उनका हिस्सा दें, एक के बाद एक।',
  'Only {0} is owed back.': 'सिर्फ़ {0} वापस देने हैं।',
  'Record {0} paid back by {1}? It goes in the cash book as money paid out and cannot be deleted, only voided.':
    '{0} वापस दिए ({1}), यह लिखें? यह कैश बुक में दिया हुआ पैसा दिखेगा; इसे हटा नहीं सकते, सिर्फ़ रद्द कर सकते हैं।',
  "Can't be sold again? Take it out of stock": 'दोबारा नहीं बिक सकता? स्टॉक से निकालें',
  'Record {0} handed back to {1} by {2}? It goes in the cash book as money paid out and cannot be deleted, only voided.':
    '{1} को {0} वापस दिए ({2}), यह लिखें? यह कैश बुक में दिया हुआ पैसा दिखेगा; इसे हटा नहीं सकते, सिर्फ़ रद्द कर सकते हैं।',
  'Yes, record it': 'हाँ, लिखें',
  'Keep as store credit': 'स्टोर क्रेडिट में रखें',
  'Keep {0} as store credit for {1}? No cash moves. They can spend it on a later bill.':
    '{0} {1} के स्टोर क्रेडिट में रखें? नकद कुछ नहीं देना है। वे इसे अगले किसी बिल पर लगा सकते हैं।',
  'Yes, keep it': 'हाँ, रखें',
  'Other — type your own': 'दूसरा: खुद लिखें',
  'Type the reason': 'कारण लिखें',
  'Issue the credit note first — it gets its number, then the link and PDF.':
    'पहले क्रेडिट नोट जारी करें: उसे नंबर मिलेगा, फिर लिंक और PDF।',
  '+ New Estimate': '+ नया एस्टिमेट',
  '+ New Proforma': '+ नया प्रोफ़ॉर्मा',
  '+ New quotation': '+ नया कोटेशन',
  'A DRAFT invoice for {0} is made with these items. ': 'इन आइटम का {0} का ड्राफ़्ट बिल बनेगा। ',
  "A DRAFT invoice is made with these items, priced by today's metal rate. ":
    'इन आइटम का ड्राफ़्ट बिल धातु के आज के भाव पर बनेगा। ',
  'A commitment raised to collect an advance. Not a tax invoice. An accepted one becomes an invoice without being retyped.':
    'एडवांस लेने के लिए दिया गया वादा। यह टैक्स इनवॉइस नहीं है। ग्राहक की हाँ के बाद बिना दोबारा लिखे बिल बन जाता है।',
  'A quotation is an offer — it posts nothing until it becomes a bill.':
    'कोटेशन सिर्फ़ ऑफ़र है — बिल बनने तक हिसाब में कुछ नहीं चढ़ता।',
  'A quotation is made out to a customer.': 'कोटेशन किसी ग्राहक के नाम बनता है।',
  Accepted: 'ग्राहक की हाँ',
  'Cancel this {0}?': 'यह {0} रद्द करें?',
  'Cancel {0}': '{0} रद्द करें',
  'Check the details': 'जानकारी देख लें',
  'Choose a customer': 'ग्राहक चुनें',
  'Could not make the bill': 'बिल नहीं बना',
  'Could not make the project': 'प्रोजेक्ट नहीं बना',
  'Could not repeat it': 'दोबारा नहीं बना',
  'Customer accepted': 'ग्राहक ने हाँ की',
  DETAILS: 'जानकारी',
  Declined: 'ग्राहक की ना',
  'Filled in on the screen. Check it, then press Save there yourself.':
    'फ़ॉर्म भर दिया है। देख लें, फिर खुद सेव करें।',
  'For job {0}': 'जॉब {0} के लिए',
  'It gets its number now. You can still change it later — every change is kept in its history.':
    'इसे नंबर अभी मिलेगा। बाद में भी बदल सकते हैं — हर बदलाव इतिहास में रहता है।',
  'It stays on record as cancelled and cannot be sent or billed.':
    'यह रिकॉर्ड में रद्द दिखेगा। इसे भेजा या बिल नहीं किया जा सकेगा।',
  "Leave the rate blank to use the item's price. The total is worked out by the server and shown after you save.":
    'आइटम का अपना दाम लेना हो तो रेट खाली छोड़ें। कुल सर्वर निकालता है और सेव करने पर दिखता है।',
  "Leave the rate blank to use the item's price. GST and the total are worked out by the server and shown after you save.":
    'आइटम का अपना दाम लेना हो तो रेट खाली छोड़ें। GST और कुल सर्वर निकालता है और सेव करने पर दिखते हैं।',
  'Make a bill from this?': 'इससे बिल बनाएँ?',
  'Make a bill from this': 'इससे बिल बनाएँ',
  'Print 3 copies': '3 कॉपी प्रिंट करें',
  'Make a project from this?': 'इससे प्रोजेक्ट बनाएँ?',
  'Make a project': 'प्रोजेक्ट बनाएँ',
  'Make draft bill': 'ड्राफ़्ट बिल बनाएँ',
  'Mark as accepted?': 'ग्राहक की हाँ लिखें?',
  'Mark as declined?': 'ग्राहक की ना लिखें?',
  'New Estimate': 'नया एस्टिमेट',
  'New Proforma': 'नया प्रोफ़ॉर्मा',
  'New quotation': 'नया कोटेशन',
  'No estimates yet': 'अभी कोई एस्टिमेट नहीं',
  'No proforma invoices yet': 'अभी कोई प्रोफ़ॉर्मा नहीं',
  'No quotations here': 'यहाँ कोई कोटेशन नहीं',
  'Note to the customer (optional)': 'ग्राहक के लिए नोट (ज़रूरी नहीं)',
  'Open the bill': 'बिल खोलें',
  'Repeat for the next order': 'अगले ऑर्डर के लिए दोबारा बनाएँ',
  'Repeat it': 'दोबारा बनाएँ',
  'Repeat this for the next order?': 'अगले ऑर्डर के लिए दोबारा बनाएँ?',
  'Save draft': 'ड्राफ़्ट सेव करें',
  'Send the {0} first — it gets its number, then the link and PDF.':
    'पहले {0} भेजें — तब नंबर मिलेगा, फिर लिंक और PDF।',
  'Send this {0}?': 'यह {0} भेजें?',
  'Send {0}': '{0} भेजें',
  'Terms (optional)': 'शर्तें (ज़रूरी नहीं)',
  'The customer said no. It cannot be billed after this.':
    'ग्राहक ने मना किया। इसके बाद इसका बिल नहीं बन सकता।',
  'This is not a tax invoice.': 'यह टैक्स इनवॉइस नहीं है।',
  'This makes a new DRAFT with the same customer, project and lines at the rates quoted before. The old one is not changed. You check the draft and send it yourself.':
    'उसी ग्राहक, प्रोजेक्ट और लाइनों का नया ड्राफ़्ट पहले दिए गए रेट पर बनेगा। पुराना नहीं बदलेगा। ड्राफ़्ट देखकर आप खुद भेजेंगे।',
  'This makes a project for this client with a bill of quantities from the lines of this quotation (the same quantities and rates). Nothing is billed now. You check the project, then measure and bill it.':
    'इस ग्राहक का प्रोजेक्ट बनेगा, जिसमें इस कोटेशन की लाइनें उसी मात्रा और रेट पर होंगी। अभी कोई बिल नहीं बनेगा। प्रोजेक्ट देख लें, फिर नाप लेकर बिल करें।',
  'This {0} became a bill — change the bill instead.': 'इस {0} का बिल बन चुका है — बदलाव बिल में करें।',
  'Valid until (YYYY-MM-DD, optional)': 'कब तक मान्य (YYYY-MM-DD, ज़रूरी नहीं)',
  'Valid until must be a date like 2026-10-31.': 'आखिरी दिन ऐसे लिखें: 2026-10-31।',
  'You can then turn it into a bill.': 'फिर आप इससे बिल बना सकते हैं।',
  'You then check it and issue it — nothing is billed until you do.':
    'फिर आप देखकर जारी करेंगे — तब तक कोई बिल नहीं बनता।',
  estimate: 'एस्टिमेट',
  proforma: 'प्रोफ़ॉर्मा',
  quotation: 'कोटेशन',
  'this job': 'यह जॉब',
  '{0} are kept and priced on the server, so they can only be made and read online. Reconnect to see them. Bills made here offline are unaffected.':
    '{0} सर्वर पर रखे जाते हैं और दाम वहीं लगते हैं, इसलिए इन्हें सिर्फ़ इंटरनेट से बना और देख सकते हैं। देखने के लिए इंटरनेट चालू करें। बिना इंटरनेट के बने बिल पर कोई असर नहीं।',
  '+ New challan': '+ नया चालान',
  "A DRAFT invoice is made for the challan's goods. The stock has already gone, so issuing it will ":
    'चालान के माल का ड्राफ़्ट बिल बनेगा। माल स्टॉक से पहले ही निकल चुका है, इसलिए जारी करने पर ',
  'not take it out again. You check it and issue it.': 'दोबारा नहीं निकलेगा। आप देखकर जारी करेंगे।',
  'A challan moves stock on the server, so it can only be made and read online. Reconnect to see your challans.':
    'चालान से स्टॉक सर्वर पर बदलता है, इसलिए इसे सिर्फ़ इंटरनेट से बना और देख सकते हैं। देखने के लिए इंटरनेट चालू करें।',
  'A challan sends goods out without billing them — for approval, job work or a line sale.':
    'चालान से माल बिना बिल के जाता है — जांगड़, जॉब वर्क या लाइन सेल के लिए।',
  'Bill it by {0}': '{0} तक बिल करें',
  'Bill it by': 'बिल की आखिरी तारीख',
  'Bill was due on {0}': 'बिल {0} तक बनना था',
  CANCEL: 'रद्द करें',
  'Cancel challan': 'चालान रद्द करें',
  'Cancel this challan?': 'यह चालान रद्द करें?',
  'Cancelled: {0}': 'रद्द: {0}',
  'Choose the serial numbers that go out — one for each piece.':
    'जो पीस जा रहे हैं उनके सीरियल नंबर चुनें — हर पीस का एक।',
  'Could not dispatch it': 'माल नहीं भेजा गया',
  'Could not do that': 'यह नहीं हुआ',
  'Dispatch goods': 'माल रवाना करें',
  'Dispatch these goods?': 'यह माल भेजें?',
  Dispatched: 'माल गया',
  Dispatch: 'माल भेज दें',
  'E-way bill no.': 'ई-वे बिल नंबर',
  GOODS: 'माल',
  'Goods received back on {0}': 'माल {0} को वापस आया',
  'Goods received back?': 'माल वापस आया?',
  'Goods received back': 'माल वापस आया',
  'LR no.': 'बिल्टी नंबर',
  'Make a bill for these goods?': 'इस माल का बिल बनाएँ?',
  'Material goes to project / site': 'माल किस प्रोजेक्ट / साइट पर जाएगा',
  'Needs an address line, a city and a state before it can go on the challan.':
    'चालान पर छापने के लिए पता, शहर और राज्य चाहिए।',
  'No bill is raised — make one from the challan later.': 'बिल नहीं बनेगा — बाद में चालान से बनाएँ।',
  'No challans here': 'यहाँ कोई चालान नहीं',
  'Nothing has moved yet. This cannot be undone.': 'अभी कोई माल नहीं निकला है। यह वापस नहीं हो सकता।',
  'PO no.': 'PO नं.',
  'Printed on the challan as the delivery address.': 'चालान पर डिलीवरी के पते में छपेगा।',
  'SHIP TO': 'कहाँ पहुँचाना है',
  'Saving moves no stock. The goods leave your stock when you dispatch the challan.':
    'सेव करने से स्टॉक नहीं बदलता। चालान भेजने पर माल स्टॉक से निकलता है।',
  'Say who the goods are going to.': 'बताएँ कि माल किसे जा रहा है।',
  'Ship to a different address': 'दूसरे पते पर भेजें',
  'Ship to — not filled yet': 'डिलीवरी का पता — अभी नहीं भरा',
  'Ship to: {0}': 'पहुँचाना है: {0}',
  'Ship to': 'कहाँ पहुँचाना है',
  'The goods come back into your stock. This cannot be undone.':
    'माल आपके स्टॉक में वापस आएगा। यह वापस नहीं हो सकता।',
  'The goods of this challan came home. They go back into stock, and the challan stays on record as sent and received back.':
    'इस चालान का माल वापस आ गया। वह स्टॉक में चढ़ेगा, और चालान रिकॉर्ड में भेजा और वापस आया दिखेगा।',
  'This challan is dispatched — the goods left under its number. Cancel it (the stock comes back) and make a new one.':
    'यह चालान भेजा जा चुका है — माल इसी नंबर से गया। बदलना हो तो इसे रद्द करें (माल स्टॉक में वापस आएगा) और नया बनाएँ।',
  'Vehicle number (optional)': 'गाड़ी नंबर (ज़रूरी नहीं)',
  'WHY THE GOODS ARE GOING': 'माल क्यों जा रहा है',
  'Why it is being cancelled': 'रद्द करने का कारण',
  'Yes, they are back': 'हाँ, वापस आ गया',
  '1 item leaves your stock now and the challan gets its number. ':
    '1 आइटम अभी स्टॉक से निकलेगा और चालान को नंबर मिलेगा। ',
  '{0} items leave your stock now and the challan gets its number. ':
    '{0} आइटम अभी स्टॉक से निकलेंगे और चालान को नंबर मिलेगा। ',
  'Issue it first — then the link and PDF.': 'पहले जारी करें, फिर लिंक और PDF मिलेंगे।',
  'Cancel this draft note?': 'यह ड्राफ़्ट नोट रद्द करें?',
  'Nothing has moved yet, so nothing changes in what the customer owes.':
    'अभी कुछ जुड़ा नहीं है, इसलिए ग्राहक के बाकी में कुछ नहीं बदलेगा।',
  'Credit note · money back to the customer': 'क्रेडिट नोट · ग्राहक को पैसे वापस',
  'Debit note · customer owes more': 'डेबिट नोट · ग्राहक का बाकी बढ़ा',
  'Debit note · goods returned to the supplier': 'डेबिट नोट · सप्लायर को माल वापस',
  'Final. A credit note cannot be cancelled once issued — a mistake is fixed by a fresh document.':
    'पक्का। जारी क्रेडिट नोट रद्द नहीं होता: गलती नए कागज़ से ठीक होती है।',
  'Final. Added to what the customer owes on the bill — it cannot be cancelled once issued.':
    'पक्का। बिल पर ग्राहक के बाकी में जुड़ गया: जारी होने के बाद यह रद्द नहीं होता।',
  'Stock and the amount you owe this supplier have both moved. Withdraw puts both back.':
    'स्टॉक और सप्लायर का बाकी, दोनों बदल चुके हैं। "वापस लें" से दोनों पहले जैसे हो जाते हैं।',
  'This note no longer counts for anything.': 'यह नोट अब किसी हिसाब में नहीं है।',
  'Not sent, no number yet, nothing has moved. It can still be cancelled.':
    'अभी भेजा नहीं, नंबर नहीं मिला, कुछ बदला नहीं। इसे अब भी रद्द किया जा सकता है।',
  'Cancel this draft return?': 'माल वापसी का यह ड्राफ़्ट रद्द करें?',
  'Nothing has moved yet, so nothing changes in your stock or in what you owe.':
    'अभी कुछ गया नहीं है, इसलिए आपके स्टॉक या बाकी में कुछ नहीं बदलेगा।',
  '1 draft return is waiting, shown first. Check it, then issue or cancel it here.':
    'माल वापसी का 1 ड्राफ़्ट बाकी है, सबसे ऊपर। उसे जाँचकर यहीं जारी या रद्द करें।',
  '{0} draft returns are waiting, shown first. Check each one, then issue or cancel it here.':
    'माल वापसी के {0} ड्राफ़्ट बाकी हैं, सबसे ऊपर। हर एक को जाँचकर यहीं जारी या रद्द करें।',
  'Return unsold books': 'बिना बिकी किताबें लौटाएँ',
  'The goods leave your stock, and what you owe {0} goes down by {1}. ':
    'माल आपके स्टॉक से निकलेगा, और {0} का बाकी {1} घटेगा। ',
  'It gets its number now.': 'इसे नंबर अभी मिलेगा।',
  'It adds {0} to what {1} owes. ': '{1} का बाकी {0} बढ़ेगा। ',
  'Credit & debit notes': 'क्रेडिट और डेबिट नोट',
  'To customers': 'ग्राहकों को',
  'From suppliers': 'सप्लायर के',
  'Returns are kept on the server, because each one moves stock and money against a bill. Reconnect to see them.':
    'ये नोट सर्वर पर रहते हैं, क्योंकि हर एक किसी बिल का स्टॉक और पैसा बदलता है। देखने के लिए इंटरनेट चालू करें।',
  'Customer debit notes could not be read just now, so they are not in this list.':
    'ग्राहकों के डेबिट नोट अभी नहीं मिल पाए, इसलिए वे इस सूची में नहीं हैं।',
  'Billing is not switched on for this business, so there are no credit notes to show.':
    'इस बिज़नेस में बिलिंग चालू नहीं है, इसलिए दिखाने को कोई क्रेडिट नोट नहीं है।',
  'Your account cannot see credit notes. Ask the owner for access.':
    'आप क्रेडिट नोट नहीं देख सकते। मालिक से कहें।',
  'Is the bill older than this app? Make the customer a supplier, too (“Both”), and enter his bill for the goods under Purchases, at their old price. Then record that sum as received from him and as paid to him, with the same account.':
    'बिल इस ऐप से पहले का है? ग्राहक को सप्लायर भी बनाएँ (“दोनों”), और माल का उनका बिल खरीद में पुराने दाम पर लिखें। फिर वही रकम एक ही खाते से लिखें: उनसे मिली, और उन्हें दी।',
  'Purchases is not switched on for this business, so there are no supplier returns to show.':
    'इस बिज़नेस में खरीद चालू नहीं है, इसलिए सप्लायर को माल वापसी दिखाने को नहीं है।',
  'Your account cannot see purchases. Ask the owner for access.': 'आप खरीद नहीं देख सकते। मालिक से कहें।',
  'No customer notes yet': 'अभी ग्राहकों के कोई नोट नहीं',
  'Nothing has been refunded to or charged extra to a customer. A credit note is raised under Menu › {0}; a debit note from the bill itself, under Charge more.':
    'किसी ग्राहक को न पैसे लौटे, न और रकम जुड़ी। क्रेडिट नोट मेनू › {0} में बनता है; डेबिट नोट बिल से ही, "और रकम जोड़ें" में।',
  'Nothing has been refunded to a customer. A credit note is raised under Menu › {0}.':
    'किसी ग्राहक को पैसे नहीं लौटे। क्रेडिट नोट मेनू › {0} में बनता है।',
  'No supplier returns yet': 'अभी सप्लायर को कोई माल वापसी नहीं',
  'Nothing has gone back to a supplier. Open a purchase bill under Purchases and use Return to supplier.':
    'किसी सप्लायर को माल वापस नहीं गया। खरीद में बिल खोलें और "सप्लायर को माल वापस" दबाएँ।',
  'To send goods back, open the purchase bill under Purchases and use Return to supplier. Issuing moves the stock and the money in one step, and it is refused once the returns add up to more than the bill — at that point it is a refund, a different decision.':
    'माल वापस भेजने के लिए खरीद में बिल खोलें और "सप्लायर को माल वापस" दबाएँ। जारी करते ही स्टॉक और पैसे दोनों का हिसाब बदलता है। बिल से ज़्यादा माल वापस नहीं हो सकता।',
  'A credit note is raised under Menu › {0}.': 'क्रेडिट नोट मेनू › {0} में बनता है।',
  'To charge a customer more, open the bill and use Charge more — the server works out the GST and numbers it when you issue it.':
    'ग्राहक से और लेने के लिए बिल खोलें और "और रकम जोड़ें" दबाएँ। GST सर्वर निकालता है, और नंबर जारी करने पर मिलता है।',
  'Changed on another device': 'दूसरे डिवाइस पर बदला गया',
  'Somebody saved this since you opened it. What you typed is still here. If you save it now, it replaces what was changed there.':
    'आपके खोलने के बाद किसी ने इसे सेव किया है। आपका लिखा हुआ यहीं है। अभी सेव करेंगे तो वहाँ का बदलाव हट जाएगा।',
  'Save mine': 'मेरा सेव करें',
  'Prices that you offer a customer. An accepted one becomes a bill.':
    'ग्राहक को बताए गए दाम। मंज़ूर होने पर बिल बनता है।',
  'The form for a new quotation.': 'नए कोटेशन का फ़ॉर्म।',
  'Keeps the quotation; you send it after that.': 'कोटेशन सेव करता है; उसके बाद आप भेजें।',
  'Rough prices, before a quotation or a bill.': 'कोटेशन या बिल से पहले के अंदाज़न दाम।',
  'A bill in advance, to ask for money before the goods go.': 'एडवांस माँगने का बिल, माल जाने से पहले।',
  'Goods that a customer brings back, against their bill.': 'ग्राहक जो माल वापस लाता है, उसके बिल पर।',
  'All notes that lower or raise a bill.': 'बिल घटाने या बढ़ाने वाले सब नोट।',
  'What you owe {0} goes down by {1}. No goods leave your stock. ':
    '{0} का बाकी {1} घट जाता है। स्टॉक से कोई माल नहीं निकलता। ',
  'You owe {0} {1} again.': '{0} को {1} फिर से देने होंगे।',
  'Debit note · money off, the goods stay': 'डेबिट नोट · पैसे कम हुए, माल यहीं है',
  'What you owe this supplier has gone down. Withdraw puts it back.':
    'इस सप्लायर का बाकी घट गया है। वापस लेने पर फिर उतना ही हो जाएगा।',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'started a credit note': 'ने क्रेडिट नोट शुरू किया',
  'changed a credit note': 'ने क्रेडिट नोट बदला',
  'cancelled a credit note': 'ने क्रेडिट नोट रद्द किया',
  'issued a credit note': 'ने क्रेडिट नोट बनाया',
  'kept money as store credit': 'ने पैसे स्टोर क्रेडिट में रखे',
  'used store credit on a bill': 'ने बिल पर स्टोर क्रेडिट लगाया',
  'started a debit note': 'ने डेबिट नोट शुरू किया',
  'changed a debit note': 'ने डेबिट नोट बदला',
  'cancelled a debit note': 'ने डेबिट नोट रद्द किया',
  'made an estimate': 'ने एस्टिमेट बनाया',
  'changed an estimate': 'ने एस्टिमेट बदला',
  'sent an estimate': 'ने एस्टिमेट भेजा',
  'cancelled an estimate': 'ने एस्टिमेट रद्द किया',
  'made a bill from an estimate': 'ने एस्टिमेट से बिल बनाया',
  'made a challan': 'ने चालान बनाया',
  'changed a challan': 'ने चालान बदला',
  'cancelled a challan': 'ने चालान रद्द किया',
  'sent goods on a challan': 'ने चालान पर माल भेजा',
  'took back goods of a challan': 'ने चालान का माल वापस लिया',
  'made a bill from a challan': 'ने चालान से बिल बनाया',
  'changed a repeating bill': 'ने दोहराने वाला बिल बदला',
  'A credit or debit note was issued on this bill, so its customer stays as it is.':
    'इस बिल पर क्रेडिट या डेबिट नोट बन चुका है, इसलिए ग्राहक नहीं बदल सकता।',
  'A note was issued on "{0}", so it stays on the bill as it was sold.':
    '"{0}" पर नोट बन चुका है, इसलिए बिल में वह जैसा बिका था वैसा ही रहेगा।',
  'This note is issued. It cannot be cancelled any more.':
    'यह नोट जारी हो चुका है। अब यह रद्द नहीं हो सकता।',
  'This note is cancelled.': 'यह नोट रद्द है।',
  'Credit note not found': 'क्रेडिट नोट नहीं मिला',
  'That line is not on this bill.': 'वह लाइन इस बिल में नहीं है।',
  'Nothing is owed back on this credit note any more.':
    'इस क्रेडिट नोट पर अब कुछ वापस देना बाकी नहीं है।',
  'Store credit is kept for a customer with a name. Pay this one back.':
    'स्टोर क्रेडिट सिर्फ़ नाम वाले ग्राहक का रखा जाता है। इन्हें पैसे वापस दें।',
  'There is less store credit than that, or less to pay.':
    'स्टोर क्रेडिट इतना नहीं है, या बिल पर इतना बाकी नहीं है।',
  '{0} is not on this line, or came back already.': '{0} इस लाइन में नहीं है, या पहले ही वापस आ चुका है।',
  '{0}: only {1} is left to credit on this bill.': '{0}: इस बिल पर सिर्फ़ {1} का क्रेडिट बाकी है।',
  '{0}: only {1} can still come back.': '{0}: अब सिर्फ़ {1} और वापस आ सकते हैं।',
  '{0}: all of it came back already.': '{0}: सब पहले ही वापस आ चुका है।',
  'The service charge cannot be refunded on its own.': 'सर्विस चार्ज अकेले वापस नहीं हो सकता।',
  'Choose which pieces are coming back — one serial for each.':
    'कौन-से पीस वापस आ रहे हैं, चुनें: हर एक का एक सीरियल।',
  'Delivery challan not found': 'डिलीवरी चालान नहीं मिला',
  'Only a draft can be changed. Cancel this challan and make a new one.':
    'सिर्फ़ ड्राफ़्ट बदला जा सकता है। यह चालान रद्द करके नया बनाएँ।',
  'This challan is cancelled.': 'यह चालान रद्द है।',
  'A bill was made from this challan. Cancel the bill first.':
    'इस चालान से बिल बन चुका है। पहले बिल रद्द करें।',
  'The goods of this challan are not out.': 'इस चालान का माल बाहर नहीं है।',
  'These goods were not sent to come back. Cancel the challan instead.':
    'यह माल वापस आने के लिए नहीं भेजा गया था। चालान रद्द करें।',
  'Quotation not found': 'कोटेशन नहीं मिला',
  'The customer has to accept it before it becomes a bill.': 'बिल बनने से पहले ग्राहक की हाँ ज़रूरी है।',
  'This became a bill. Change the bill instead.': 'इसका बिल बन चुका है। बिल में बदलाव करें।',
  'This is cancelled. Make a new one.': 'यह रद्द है। नया बनाएँ।',
  'Only a draft can be sent.': 'सिर्फ़ ड्राफ़्ट भेजा जा सकता है।',
  'Only what was sent, and has not run out, can be accepted or declined.':
    'सिर्फ़ भेजे गए और चालू कोटेशन पर ग्राहक की हाँ या ना लिखी जा सकती है।',
  'Only what the customer has not answered yet can be cancelled.':
    'सिर्फ़ वही रद्द हो सकता है जिस पर ग्राहक का जवाब बाकी है।',
  'Choose why the goods are going.': 'चुनें कि माल क्यों जा रहा है।',
  'Say why the challan is being cancelled (at least 3 letters).':
    'बताएँ कि चालान क्यों रद्द हो रहा है (कम से कम 3 अक्षर)।',
  'An e-way bill number has 12 digits.': 'ई-वे बिल नंबर में 12 अंक होते हैं।',
  'This note corrects a GST rate, so it stays as it is.':
    'यह नोट GST रेट सुधारता है, इसलिए जैसा है वैसा ही रहेगा।',
  'This has no number yet. Send it first.': 'इसे अभी नंबर नहीं मिला। पहले भेजें।',
  'This note has no number yet. Issue it first.': 'इस नोट का नंबर अभी नहीं बना। पहले इसे जारी करें।',
  'The GST rate of this item was corrected after this note, so the note stays as it is.':
    'इस नोट के बाद इस आइटम का GST रेट सुधारा गया, इसलिए यह नोट जैसा है वैसा ही रहेगा।',
  'This item was sold without GST, so it has no rate to correct.':
    'यह आइटम बिना GST के बिका था, इसलिए इसमें सुधारने को कोई रेट नहीं है।',
  '{0} is not on this bill any more. Change this draft first.':
    '{0} अब इस बिल में नहीं है। पहले यह ड्राफ़्ट बदलें।',
  'Withdraw this return?': 'यह माल वापसी रद्द करें?',
  'The goods come back into your stock, and you owe {0} {1} again. Credit that came for this return is taken off.':
    'माल आपके स्टॉक में वापस आ जाएगा और {0} को {1} फिर से देने होंगे। इस वापसी का जो क्रेडिट मिला था, वह हट जाएगा।',
  '{0} are on {1} already.': '{0} पहले से {1} पर हैं।',
  '{0} is on {1} already.': '{0} पहले से {1} पर है।',
  '{0} are on {1} bills already.': '{0} पहले से {1} बिलों पर हैं।',
  '{0}: out on {1} challans, which have no bill yet.':
    '{0}: {1} चालानों पर गया है, जिनके बिल अभी नहीं बने।',
  'On the challan, but not on this bill: {0}. They come back into your stock. If the customer keeps them, put them on this bill or on a new challan.':
    'चालान पर है, पर इस बिल में नहीं: {0}। यह माल आपके स्टॉक में वापस आ जाएगा। ग्राहक इसे रखने वाला हो, तो इस बिल में जोड़ें या नया चालान बनाएँ।',
  '{0}: out on challan {1}, which has no bill yet.':
    '{0}: चालान {1} पर गया है, जिसका बिल अभी नहीं बना।',
}
