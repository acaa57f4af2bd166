export const hi: Readonly<Record<string, string>> = {
  'This bill number uses a character Rule 46(b) does not allow.':
    'इस बिल नंबर में ऐसा अक्षर है जिसकी Rule 46(b) में इजाज़त नहीं है।',
  'This phone has used up its offline bill numbers for the year. Connect to the internet to bill.':
    'इस फ़ोन के इस साल के ऑफ़लाइन बिल नंबर खत्म हो गए हैं। बिल बनाने के लिए इंटरनेट से जुड़ें।',
  'This bill is dated in an earlier year. It gets its number when you are online.':
    'यह बिल पिछले साल की तारीख का है। इसका नंबर ऑनलाइन होने पर मिलेगा।',
  'This phone has no offline bill numbers yet. Connect to the internet once and it gets its own.':
    'इस फ़ोन के पास अभी ऑफ़लाइन बिल नंबर नहीं हैं। एक बार इंटरनेट से जुड़ें, इसे अपने नंबर मिल जाएँगे।',
  'Your shop’s GST registration has not been read on this phone yet. Connect to the internet once.':
    'आपकी दुकान का GST रजिस्ट्रेशन अभी इस फ़ोन पर नहीं आया है। एक बार इंटरनेट से जुड़ें।',
  'Your shop’s GSTIN and state are not on this phone yet. Connect to the internet once.':
    'आपकी दुकान का GSTIN और राज्य अभी इस फ़ोन पर नहीं हैं। एक बार इंटरनेट से जुड़ें।',
  'This bill was priced with GST, but your shop issues a bill of supply. It gets its number when you are online.':
    'इस बिल में GST लगा है, पर आपकी दुकान बिल ऑफ़ सप्लाई बनाती है। इसका नंबर ऑनलाइन होने पर मिलेगा।',
  'Every item needs its HSN or SAC code for a tax invoice.':
    'टैक्स इनवॉइस के लिए हर आइटम का HSN या SAC कोड चाहिए।',
  'The place of supply is not known for this bill.':
    'इस बिल में माल किस राज्य जा रहा है, यह पता नहीं है।',
  'A bill of ₹50,000 or more to a customer without a GSTIN needs the customer’s address.':
    'बिना GSTIN वाले ग्राहक के ₹50,000 या ज़्यादा के बिल में ग्राहक का पता चाहिए।',
  'A newer version of this app saved the records on this device. Update the app to open them. Nothing was changed.':
    'इस डिवाइस के रिकॉर्ड ऐप के नए वर्शन में सेव हुए हैं। उन्हें खोलने के लिए ऐप अपडेट करें। कुछ भी बदला नहीं गया है।',
  'Could not make a new barcode — try again.': 'नया बारकोड नहीं बन सका — फिर से कोशिश करें।',
  'No number yet': 'अभी नंबर नहीं मिला',
  'Saving…': 'सेव हो रहा है…',
  'The app is open in another tab. Go on there, or close that tab and reload this page.':
    'ऐप दूसरे टैब में खुला है। वहीं काम जारी रखें, या वह टैब बंद करके इस पेज को फिर से लोड करें।',
  'Invoice needs at least one item': 'बिल में कम से कम एक आइटम चाहिए',
  'This bill has already been sent and issued. Raise a credit note to change it.':
    'यह बिल भेजा और जारी किया जा चुका है। बदलने के लिए क्रेडिट नोट बनाएँ।',
  'This bill already has its final number. Make a credit note after it syncs to change it.':
    'इस बिल को पक्का नंबर मिल चुका है। बदलने के लिए सिंक होने के बाद क्रेडिट नोट बनाएँ।',
  'This bill is on its way to your books. Wait until it has synced, then change it.':
    'यह बिल आपके खाते में जा रहा है। सिंक होने तक रुकें, फिर बदलें।',
  'This bill is already with the server, which gives it its number.':
    'यह बिल सर्वर पर पहुँच चुका है, नंबर वहीं से मिलेगा।',
  'HSN code must be 4, 6 or 8 digits': 'HSN कोड 4, 6 या 8 अंकों का होना चाहिए',
  'Price must be a positive amount': 'दाम शून्य से ज़्यादा होना चाहिए',
  'An item needs a name': 'आइटम का नाम ज़रूरी है',
  'Save this item to the server first - connect to the internet and try again':
    'पहले यह आइटम सर्वर पर सेव करें - इंटरनेट से जुड़कर फिर कोशिश करें',
  'PAN must be 10 characters, like AAAAA0000A': 'PAN 10 अक्षरों का होना चाहिए, जैसे AAAAA0000A',
  'Credit limit': 'उधार सीमा',
  'Payment terms': 'भुगतान की मियाद',
  '{0} must be a whole, positive figure': '{0} पूरी और धनात्मक संख्या होनी चाहिए',
  'Opening balance must be a whole amount in paise': 'शुरुआती बकाया पूरे पैसों में होना चाहिए',
  'Udyam number looks like UDYAM-GJ-01-0012345': 'उद्यम नंबर UDYAM-GJ-01-0012345 जैसा होता है',
  'A party needs a name': 'पार्टी का नाम ज़रूरी है',
  'A payment needs a whole amount in paise': 'भुगतान की रकम पूरे पैसों में होनी चाहिए',
  'No GST rate — set it on the item': 'GST दर नहीं है — आइटम में भरें',
  '{0}: no GST rate on the item. Set it under Inventory, then bill it.':
    '{0}: आइटम पर GST दर नहीं है। स्टॉक में भरें, फिर बिल बनाएँ।',
  'A bill line is one item or one service.': 'बिल की एक लाइन में एक आइटम या एक सेवा होती है।',
  '{0} is missing a SAC code': '{0} का SAC कोड नहीं है',
  '{0} is missing an HSN code': '{0} का HSN कोड नहीं है',
  'Invalid quantity for {0}': '{0} की मात्रा सही नहीं है',
  'Type a price for {0}': '{0} का दाम लिखें',
  "{0}: connect once to read this item's GST rate.":
    '{0}: इसकी GST दर पढ़ने के लिए एक बार इंटरनेट से जुड़ें।',
  'A size or a colour is needed to tell this apart from the main item':
    'मुख्य आइटम से अलग पहचानने के लिए साइज़ या रंग चाहिए',
  'Choose which item this is a size or colour of': 'चुनें कि यह किस आइटम का साइज़ या रंग है',
}
