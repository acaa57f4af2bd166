/**
 * Gives the Hindi wording for the messages of the app, with the English sentence as the key and
 * `fromServer` kept apart for what the server says. The keys are the same English texts that the
 * Gujarati tables use, so a change to an English sentence has to be made in both languages and
 * wherever that sentence is produced. The type accepts any string as a key: the compiler does not
 * notice an entry that one language lacks, and looking up an absent key gives undefined although
 * the type promises a string. `Readonly` stops assignments at compile time only; it does not
 * freeze the object.
 */
export const hi: Readonly<Record<string, string>> = {
  'This bill number uses a character Rule 46(b) does not allow.':
    'इस बिल नंबर में ऐसा अक्षर है जिसकी Rule 46(b) में इजाज़त नहीं है।',
  'This phone has used up its offline bill numbers for the year. Connect to the internet to bill.':
    'इस फ़ोन के इस साल के ऑफ़लाइन बिल नंबर खत्म हो गए हैं। बिल बनाने के लिए इंटरनेट से जुड़ें।',
  'This bill has an earlier date. It gets its number when you are online.':
    'इस बिल की तारीख पहले की है। इसका नंबर ऑनलाइन होने पर मिलेगा।',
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
  'Number follows': 'नंबर आ रहा है',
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
  'No GST rate — set it on the item': 'GST रेट नहीं है — आइटम में भरें',

  'A bill line is one item or one service.': 'बिल की एक लाइन में एक आइटम या एक सेवा होती है।',
  '{0} is missing a SAC code': '{0} का SAC कोड नहीं है',
  '{0} is missing an HSN code': '{0} का HSN कोड नहीं है',
  'Invalid quantity for {0}': '{0} की मात्रा सही नहीं है',
  'Type a price for {0}': '{0} का दाम लिखें',
  "{0}: connect once to read this item's GST rate.": '{0}: इसके GST रेट के लिए एक बार इंटरनेट चालू करें।',
  'A size or a colour is needed to tell this apart from the main item':
    'मुख्य आइटम से अलग पहचानने के लिए साइज़ या रंग चाहिए',
  'Choose which item this is a size or colour of': 'चुनें कि यह किस आइटम का साइज़ या रंग है',
  ' and ': ' और ',
  "This device has {0} {1} that haven't synced. Sign in to that account to sync them.":
    'इस डिवाइस पर {1} {0} सिंक नहीं हुए हैं। इन्हें सिंक करने के लिए उसी अकाउंट से साइन इन करें।',
  'from another account': 'किसी और अकाउंट के',
  'from {0}': '{0} के',
  '{0} bill': '{0} बिल',
  '{0} bills': '{0} बिल',
  '{0} other record': '{0} दूसरा रिकॉर्ड',
  '{0} other records': '{0} दूसरे रिकॉर्ड',
  unknown: 'अनजान',
  'record missing': 'रिकॉर्ड नहीं मिला',
  'Customer {0} could not sync: {1}': 'ग्राहक {0} सिंक नहीं हो सका: {1}',
  'Item {0} could not sync: {1}': 'आइटम {0} सिंक नहीं हो सका: {1}',
  'This phone may no longer use its own bill numbers — it may have been removed from the shop. The bill keeps its number; ask the owner or support.':
    'यह फ़ोन अब अपने बिल नंबर इस्तेमाल नहीं कर सकता — शायद इसे दुकान से हटा दिया गया है। बिल का नंबर वही रहेगा; मालिक या सपोर्ट से पूछें।',
  'Your books already have another bill numbered {0}. This bill keeps its number; ask support to check it.':
    'आपके खाते में {0} नंबर का दूसरा बिल पहले से है। इस बिल का नंबर वही रहेगा; सपोर्ट से जाँच करवाएँ।',
  'Your books do not agree with the number {0} on this bill. This bill keeps its number; ask support to check it.':
    'इस बिल का नंबर {0} आपके अकाउंट से मेल नहीं खाता। इस बिल का नंबर वही रहेगा; सपोर्ट से जाँच करवाएँ।',
  'Bill {0} has to reach your books first — open it to see why it is stuck. This bill keeps its number.':
    'पहले बिल {0} आपके खाते में पहुँचना चाहिए — वह क्यों अटका है, यह देखने के लिए उसे खोलें। इस बिल का नंबर वही रहेगा।',
  'An earlier bill number from this phone never reached your books. This bill keeps its number; ask support to check it.':
    'इस फ़ोन का एक पहले का बिल नंबर आपके खाते में कभी नहीं पहुँचा। इस बिल का नंबर वही रहेगा; सपोर्ट से जाँच करवाएँ।',
  'This customer is no longer on this phone. Choose the customer again.':
    'यह ग्राहक अब इस फ़ोन पर नहीं है। ग्राहक फिर से चुनें।',
  'The bill this payment was taken for is no longer on this device.':
    'जिस बिल का यह भुगतान था, वह अब इस डिवाइस पर नहीं है।',
  'reason unknown': 'कारण पता नहीं',
  'Item saved, but its low stock level was not: {0}':
    'आइटम सेव हो गया, पर उसकी कम स्टॉक की सीमा सेव नहीं हुई: {0}',
  'This phone says that it is {0} in India, but it is {1}. Set its date, time and time zone, then go on.':
    'इस फ़ोन के हिसाब से भारत में आज {0} है, पर असल में आज {1} है। फ़ोन की तारीख, समय और टाइम ज़ोन ठीक करें, फिर आगे बढ़ें।',
  'This phone says that today is {0}, but its last bill is of {1}. Set its date and time, or connect to the internet once, then go on.':
    'इस फ़ोन में आज की तारीख {0} है, पर इसका पिछला बिल {1} का है। फ़ोन की तारीख और समय ठीक करें या एक बार इंटरनेट चालू करें, फिर आगे बढ़ें।',
  'Item saved, but its opening stock was not recorded: {0}':
    'आइटम सेव हो गया, पर उसका शुरुआती स्टॉक दर्ज नहीं हुआ: {0}',
  'This medicine was marked as stocked by batch, but batch tracking is not switched on for your business yet. It cannot be saved that way. Ask for the Pharmacy plugin to be turned on, then add the medicine again — batch tracking cannot be added to an item afterwards.':
    'इस दवा को बैच से स्टॉक होने वाली चुना गया था, पर आपके बिज़नेस के लिए बैच ट्रैकिंग अभी चालू नहीं है। यह ऐसे सेव नहीं हो सकती। फ़ार्मेसी प्लगइन चालू करवाएँ, फिर दवा दोबारा जोड़ें — बैच ट्रैकिंग बाद में नहीं जोड़ी जा सकती।',
  'A return has already been raised against this bill, and its amounts were worked out from this bill. Withdraw that return first, under Return to supplier; then this bill can be changed or withdrawn.':
    'इस बिल का माल सप्लायर को वापस जा चुका है, और उसका हिसाब इसी बिल से बना है। पहले "सप्लायर को माल वापस" में वह वापसी रद्द करें; फिर यह बिल बदला या वापस लिया जा सकता है।',
  'Some of these goods have already been sold, so taking the bill back would leave your stock counts wrong. Send back what is left instead, under Return to supplier.':
    'इनमें से कुछ माल बिक चुका है, इसलिए बिल वापस लेने से स्टॉक की गिनती गलत हो जाएगी। जो बचा है उसे "सप्लायर को माल वापस" से लौटाएँ।',
  'This bill uses stock that has passed its expiry date — {0}. It has not been billed. Sell from newer stock, or write the expired batch off under Menu › Stock tools.':
    'इस बिल में ऐसा स्टॉक है जिसकी एक्सपायरी निकल चुकी है — {0}। बिल नहीं बना है। नए स्टॉक से बेचें, या एक्सपायर बैच को मेनू › स्टॉक टूल में हटाएँ।',
  'This bill uses stock that has passed its expiry date. It has not been billed. Sell from newer stock, or write the expired batch off under Menu › Stock tools.':
    'इस बिल में ऐसा स्टॉक है जिसकी एक्सपायरी निकल चुकी है। बिल नहीं बना है। नए स्टॉक से बेचें, या एक्सपायर बैच को मेनू › स्टॉक टूल में हटाएँ।',
  '{0} is tracked by batch and no stock has been taken in for it, so there is nothing to sell from. Enter the supplier bill for it under Purchases, with its batch and expiry, and take the delivery in — then it can be billed.':
    '{0} का हिसाब बैच से रखा जाता है और इसका कोई स्टॉक अभी आया नहीं है, इसलिए बेचने को कुछ नहीं है। खरीद में इसका सप्लायर बिल बैच और एक्सपायरी के साथ डालें और माल अंदर लें — फिर इसका बिल बन सकेगा।',
  'Some of this batch has already been sold — {0} has {1} left of what came in on this bill, so taking the bill back would leave your stock counts wrong. Nothing has been changed. Send back what is left instead, under Return to supplier.':
    'इस बैच का कुछ माल बिक चुका है — इस बिल से आए माल में से {0} का {1} बचा है, इसलिए बिल वापस लेने से आपके स्टॉक की गिनती गलत हो जाएगी। कुछ भी बदला नहीं गया है। जो बचा है उसे "सप्लायर को माल वापस" से लौटाएँ।',
  'The storage of this device is full, so nothing was saved. Free some space and try again.':
    'इस डिवाइस का स्टोरेज भर गया है, इसलिए कुछ भी सेव नहीं हुआ। थोड़ी जगह खाली करके फिर से कोशिश करें।',
  'The records on this device cannot be opened, so nothing can be saved. Close the app and open it again. If that does not help, do not delete the app: the records are still there.':
    'इस डिवाइस के रिकॉर्ड नहीं खुल रहे, इसलिए कुछ भी सेव नहीं हो सकता। ऐप बंद करके फिर से खोलें। इससे भी न खुले तो ऐप न हटाएँ: रिकॉर्ड इसी डिवाइस में हैं।',
  'The storage of this device has a fault. Nothing was changed: try again.':
    'इस डिवाइस के स्टोरेज में खराबी है। कुछ भी बदला नहीं है: फिर से कोशिश करें।',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  '{0}: no GST rate on the item. Set it under Inventory, then bill it.':
    '{0}: आइटम पर GST रेट नहीं है। “स्टॉक का हिसाब” में भरें, फिर बिल बनाएँ।',
  'What was changed here has been undone.': 'यहाँ जो बदला था, वह वापस पहले जैसा कर दिया गया है।',
  'You may no longer see this bill, so its money is not in the books yet. Ask the owner to let you see all bills, then try again.':
    'यह बिल अब आपको नहीं दिखता, इसलिए इसका पैसा अभी हिसाब में नहीं आया। मालिक से कहें कि आपको सारे बिल दिखने दें, फिर कोशिश करें।',
  'You may no longer see this customer, so this bill is not in the books yet. Ask the owner to let you see all customers: it is sent then.':
    'यह ग्राहक अब आपको नहीं दिखता, इसलिए यह बिल अभी हिसाब में नहीं आया। मालिक से कहें कि आपको सारे ग्राहक दिखने दें: फिर बिल अपने-आप चला जाएगा।',
}
