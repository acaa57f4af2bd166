/**
 * Holds the Hindi wording under the same English keys as the Gujarati map, again with a separate
 * map for the server's sentences. The type accepts any string as a key, so the compiler does not
 * report a missing or misspelt one; a new text has to be added to both languages by hand. Some
 * entries are pieces of a sentence and not whole ones: "scan bills" is handed to whyFailed as the
 * action refused, and the server's "read a supplier’s bill from a picture" opens with a particle
 * that needs a name before it.
 */
export const hi: Readonly<Record<string, string>> = {
  'That file is empty — pick the bill again.': 'यह फ़ाइल खाली है — बिल फिर से चुनें।',
  'That file is larger than 10MB. Take the photo again at a smaller size.':
    'यह फ़ाइल 10MB से बड़ी है। छोटी फ़ोटो फिर से लें।',
  'That is not a readable photo or PDF. Pick a JPG, PNG, WEBP or PDF of the bill.':
    'यह पढ़ने लायक फ़ोटो या PDF नहीं है। बिल की JPG, PNG, WEBP या PDF चुनें।',
  'Drag the dots to the corners of the paper.': 'बिंदुओं को कागज़ के कोनों तक खींचें।',
  'The four corners must make a page shape, with no crossed sides. Move a corner.':
    'चारों कोनों से पन्ने का आकार बने, किनारे एक-दूसरे को न काटें। कोई कोना हिलाएँ।',
  'Move this corner': 'यह कोना हिलाएँ',
  'Move this side': 'यह किनारा हिलाएँ',
  Retake: 'फिर से लें',
  'Whole photo': 'पूरी फ़ोटो',
  Reset: 'पहले जैसा',
  'Question {0} of {1}': 'सवाल {0} / {1}',
  'Skip the questions': 'सवाल छोड़ें',
  'What is this bill for?': 'यह बिल किस चीज़ का है?',
  'It does not look like an ordinary supplier bill, so we ask before filling anything in.':
    'यह सप्लायर के आम बिल जैसा नहीं लगता, इसलिए कुछ भरने से पहले पूछ रहे हैं।',
  'Goods for the shop': 'दुकान का माल',
  'Company expense': 'दुकान का खर्च',
  'Something else — don’t add it': 'कुछ और — न जोड़ें',
  'How many pieces are in one {0} of {1}?': '{1} के एक {0} में कितने पीस हैं?',
  'this item': 'इस आइटम',
  'Read from the bill. Change it if it is wrong.': 'बिल से पढ़ा है। गलत हो तो बदल दें।',
  'Type a number like 12 or 24.': '12 या 24 जैसा नंबर लिखें।',
  'Not sure — skip': 'पक्का नहीं — छोड़ें',
  'a supplier credit note': 'सप्लायर का क्रेडिट नोट',
  'a supplier debit note': 'सप्लायर का डेबिट नोट',
  'a delivery challan': 'डिलीवरी चालान',
  'an e-way bill': 'ई-वे बिल',
  'a supplier quotation': 'सप्लायर का कोटेशन',
  'a paper that is not a bill': 'ऐसा कागज़ जो बिल नहीं है',
  'You’ll type this in': 'यह आप लिखेंगे',
  'PLEASE CHECK BEFORE YOU SAVE': 'सेव करने से पहले देख लें',
  '1 row has something the reader was not sure of.': '1 लाइन में कुछ साफ़ नहीं पढ़ा गया।',
  '{0} rows have something the reader was not sure of.': '{0} लाइनों में कुछ साफ़ नहीं पढ़ा गया।',
  'This looks like {0}. Make a purchase bill from it?': 'यह {0} लगता है। इससे खरीद का बिल बनाएँ?',
  'Bill no.': 'बिल नं.',
  'Total printed on the bill': 'बिल पर छपा कुल',
  '{0} ROWS READ': '{0} लाइनें पढ़ीं',
  'Please check': 'देख लें',
  'Row {0}': 'लाइन {0}',
  'The seller on the bill looked like your own shop, so the other party was used as the supplier. Please check who sold you these goods.':
    'बिल पर बेचने वाले की जगह आपकी ही दुकान दिखी, इसलिए दूसरी पार्टी को सप्लायर माना है। देख लें कि माल किसने बेचा।',
  'The only business found on this bill is your own shop. Choose who sold you these goods.':
    'इस बिल पर सिर्फ़ आपकी ही दुकान का नाम मिला। माल किसने बेचा, यह चुनें।',
  'The rows do not add up to the total printed on the bill. A row may be missing or misread.':
    'लाइनों का जोड़ बिल पर छपे कुल से नहीं मिलता। कोई लाइन छूटी या गलत पढ़ी हो सकती है।',
  '{0}: the GST rate printed on the bill is not the rate the law gives this item, so the law’s rate is shown. Please check it.':
    '{0}: बिल पर छपा GST रेट इस आइटम का कानूनी रेट नहीं है, इसलिए कानूनी रेट दिखाया है। देख लें।',
  'On some rows the GST rate printed on the bill is not the rate the law gives, so the law’s rate is shown. Please check them.':
    'कुछ लाइनों पर छपा GST रेट कानूनी रेट नहीं है, इसलिए कानूनी रेट दिखाया है। देख लें।',
  '{0}: no HSN code could be read. A GST bill needs one — add it before saving.':
    '{0}: HSN कोड नहीं पढ़ा गया। GST बिल में यह ज़रूरी है — सेव करने से पहले लिखें।',
  'Some rows have no HSN code. A GST bill needs one — add it before saving.':
    'कुछ लाइनों में HSN कोड नहीं है। GST बिल में यह ज़रूरी है — सेव करने से पहले लिखें।',
  'The photo is small, unclear or cut off, so some numbers may be wrong. Check every row, or take the photo again, closer and in good light.':
    'फ़ोटो छोटी, धुंधली या कटी हुई है, इसलिए कुछ नंबर गलत हो सकते हैं। हर लाइन देख लें, या पास से, अच्छी रोशनी में फिर फ़ोटो लें।',
  box: 'डिब्बे',
  carton: 'कार्टन',
  case: 'पेटी',
  strip: 'पत्ते',
  dozen: 'दर्जन',
  pack: 'पैकेट',
  'Smart Doc Scan': 'बिल स्कैन',
  'Reads a supplier’s bill into a draft — you review and save it yourself':
    'सप्लायर का बिल पढ़कर फ़ॉर्म भरता है — देखकर सेव आप करते हैं',
  'Finding the page…': 'पन्ना ढूँढ रहे हैं…',
  'Reading the bill…': 'बिल पढ़ रहे हैं…',
  'Allow AI processing?': 'AI से पढ़ने दें?',
  'Orvanta will send a photo of this bill to an AI service to read its fields.':
    'बिल पढ़ने के लिए Orvanta इसकी फ़ोटो AI सर्विस को भेजेगा।',
  'Shared with: {0}': 'इनके साथ शेयर: {0}',
  'The bill itself is never stored — it is read once and dropped. You always review and edit the draft yourself; nothing is saved without you tapping Save.':
    'बिल की फ़ोटो कभी रखी नहीं जाती — एक बार पढ़कर हटा दी जाती है। सब कुछ आप देखते और बदलते हैं; सेव दबाए बिना कुछ सेव नहीं होता।',
  'Allow & Continue': 'हाँ, आगे बढ़ें',
  'Text found on this page': 'इस पन्ने पर मिला टेक्स्ट',
  'Lines: {0} · Read on this phone. Nothing has been sent or saved yet. Press and hold the text to copy it.':
    'लाइनें: {0} · इसी फ़ोन पर पढ़ा। अभी कुछ भेजा या सेव नहीं हुआ। कॉपी करने के लिए टेक्स्ट दबाकर रखें।',
  'No text was read inside the outline. Move the corners, or take the photo again.':
    'घेरे के अंदर कुछ नहीं पढ़ा गया। कोने हिलाएँ या फिर फ़ोटो लें।',
  'This phone cannot read the text of a photo by itself. The page is read when you continue.':
    'यह फ़ोन खुद फ़ोटो का टेक्स्ट नहीं पढ़ सकता। आगे बढ़ने पर पन्ना पढ़ा जाएगा।',
  'Read this into a bill': 'इससे बिल भरें',
  'Reading it into a bill needs internet. You can copy the text, or write the bill by hand.':
    'इससे बिल भरने के लिए इंटरनेट चाहिए। टेक्स्ट कॉपी कर सकते हैं, या बिल हाथ से लिखें।',
  'Open the purchase bill form': 'खरीद का बिल हाथ से लिखें',
  'Adjust again': 'कोने फिर ठीक करें',
  'DRAFT — NOTHING SAVED YET': 'अभी कुछ सेव नहीं हुआ',
  'Read from {0} by {1}. The document was not kept.': '{1} ने {0} से पढ़ा। कागज़ रखा नहीं गया।',
  'Read on this phone': 'इसी फ़ोन पर पढ़ा',
  'Read by the server': 'सर्वर ने पढ़ा',
  'Discard & scan another': 'हटाकर दूसरा स्कैन करें',
  'Okay — nothing was added.': 'ठीक है — कुछ नहीं जोड़ा।',
  'Nothing from this paper was saved.': 'इस कागज़ से कुछ सेव नहीं हुआ।',
  'Review & Edit →': 'देखें और बदलें →',
  'Open the expense form': 'खर्च का फ़ॉर्म खोलें',
  'Make a purchase bill instead': 'इसकी जगह खरीद का बिल बनाएँ',
  'Yes, make a purchase bill': 'हाँ, खरीद का बिल बनाएँ',
  'could not be read': 'पढ़ा नहीं गया',
  'draft only': 'सिर्फ़ ड्राफ़्ट',
  'Scan a supplier bill': 'सप्लायर का बिल स्कैन करें',
  'Photograph the bill, or pick one you already have. JPG, PNG, WEBP or PDF, up to 10MB.':
    'बिल की फ़ोटो लें, या पहले से रखी फ़ोटो चुनें। JPG, PNG, WEBP या PDF, 10MB तक।',
  'Take a photo': 'फ़ोटो लें',
  'Choose a photo or PDF': 'फ़ोटो या PDF चुनें',
  'No internet. You can still photograph a paper and check its text here. Reading it into a bill needs internet.':
    'इंटरनेट नहीं है। फिर भी कागज़ की फ़ोटो लेकर उसका टेक्स्ट यहाँ देख सकते हैं। बिल भरने के लिए इंटरनेट चाहिए।',
  'Scanning needs internet. You can still write the bill by hand from Purchases.':
    'स्कैन के लिए इंटरनेट चाहिए। बिल हाथ से “खरीद” में लिख सकते हैं।',
  'RECENTLY SCANNED': 'हाल में स्कैन किए',
  'Could not check your privacy settings.': 'आपकी प्राइवेसी सेटिंग नहीं देख पाए।',
  'That bill could not be read — try again.': 'वह बिल पढ़ा नहीं जा सका — फिर कोशिश करें।',
  'That scan could not be opened.': 'वह स्कैन नहीं खुला।',
  'No text could be read on this paper. Take the photo again, closer and in good light.':
    'इस कागज़ पर कुछ पढ़ा नहीं गया। पास से, अच्छी रोशनी में फिर फ़ोटो लें।',
  'No goods and no total were found on this paper. Write the bill by hand.':
    'इस कागज़ पर न माल मिला, न कुल रकम। बिल हाथ से लिखें।',
  'A quick question': 'एक छोटा सवाल',
  "That didn't work": 'यह नहीं हुआ',
  'Scan another': 'दूसरा कागज़ स्कैन करें',
  'GST RULE CHECK': 'GST नियम की जाँच',
  'The bill says {0}%': 'बिल पर {0}% है',
  'The bill says {0}% · the rule engine says {1}%': 'बिल पर {0}% है · नियम से {1}%',
  "YOU'LL NEED TO FILL IN": 'यह आपको भरना है',
  'CHANGED BY OUR RULES': 'हमारे नियमों से बदला',
  'Supplier GSTIN': 'सप्लायर का GSTIN',
  'Supplier name': 'सप्लायर का नाम',
  'This PDF is only a picture, or it is locked. Take a photo of the paper instead, or write the bill by hand.':
    'यह PDF सिर्फ़ एक फ़ोटो है, या लॉक है। उसकी जगह कागज़ की फ़ोटो लें, या बिल हाथ से लिखें।',
  'The camera is not allowed. Allow it for Orvanta in your phone settings, or choose a photo of the paper.':
    'कैमरे की अनुमति नहीं है। फ़ोन की सेटिंग में Orvanta के लिए अनुमति दें, या कागज़ की फ़ोटो चुनें।',
  'scan bills': 'बिल स्कैन करना',
  pieces: 'पीस',
  'A photo of a supplier’s bill becomes a purchase entry.':
    'सप्लायर के बिल की फ़ोटो से खरीद की एंट्री बनती है।',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'The corners are no page.': 'इन कोनों से पेज नहीं बनता।',
  'read a supplier’s bill from a picture': 'ने फ़ोटो से सप्लायर का बिल पढ़ा',
  'No file arrived. Choose it again.': 'कोई फ़ाइल नहीं पहुँची। फिर से चुनें।',
  'The server cannot read photos now. The paper is not to blame: try again, or write it by hand.':
    'सर्वर अभी फ़ोटो नहीं पढ़ पा रहा। कागज़ में कोई कमी नहीं: फिर कोशिश करें, या हाथ से लिखें।',
}
