/**
 * Pairs the English wording used for scanners, printers, labels and scales with its Hindi. The
 * English sentence itself is the key, so changing a letter, a dash or the single character `…`
 * there makes a different key. The type takes any string, so the compiler reports neither a
 * misspelled nor a missing key. A value carries the same `{0}`, `{1}` and `{2}` as its key, though
 * Hindi may move them: `{0} is now…` becomes `अब {0}…`. Singular and plural are separate keys even
 * where the Hindi is the same, as with `{0} sheet` and `{0} sheets`.
 */
export const hi: Readonly<Record<string, string>> = {
  'Scan barcode': 'बारकोड स्कैन करें',
  Scan: 'स्कैन',
  'No item with code {0}': 'कोड {0} का कोई आइटम नहीं',
  'Hold each packet up to the camera. Every new packet adds one.':
    'हर पैकेट कैमरे के सामने रखें। हर नया पैकेट एक जोड़ता है।',
  'Point the camera at the barcode.': 'कैमरा बारकोड की ओर करें।',
  '{0} scanned': '{0} स्कैन हुए',
  'Opening the camera…': 'कैमरा खुल रहा है…',
  'The camera is not allowed. Allow it for Orvanta in your phone settings, or type the code instead.':
    'कैमरे की अनुमति नहीं है। फ़ोन की सेटिंग में Orvanta के लिए अनुमति दें, या कोड लिखें।',
  'This app version cannot use the camera yet — install the latest app. You can type the code instead.':
    'ऐप का यह वर्शन अभी कैमरा इस्तेमाल नहीं कर सकता — नया ऐप इंस्टॉल करें। आप कोड लिख सकते हैं।',
  'Bluetooth is off. Turn it on and try again.': 'ब्लूटूथ बंद है। उसे चालू करके फिर कोशिश करें।',
  'Orvanta needs the Nearby devices permission to reach the printer.':
    'प्रिंटर तक पहुँचने के लिए Orvanta को आस-पास के डिवाइस की अनुमति चाहिए।',
  'This app build cannot use Bluetooth yet.': 'ऐप का यह वर्शन अभी ब्लूटूथ नहीं चला सकता।',
  'The printer did not answer. {0}': 'प्रिंटर ने जवाब नहीं दिया। {0}',
  "{0} is now this counter's printer.": 'अब {0} इस काउंटर का प्रिंटर है।',
  'Test slip sent. If nothing printed, try the other paper width.':
    'टेस्ट पर्ची भेज दी। कुछ न छपे तो कागज़ की दूसरी चौड़ाई चुनें।',
  'Paired Bluetooth printer': 'पेयर किया हुआ ब्लूटूथ प्रिंटर',
  'Bluetooth LE printer': 'ब्लूटूथ LE प्रिंटर',
  'Forget this printer?': 'यह प्रिंटर हटाएँ?',
  'Slips will go to the share sheet until you pick a printer again.':
    'जब तक आप फिर से प्रिंटर नहीं चुनते, पर्चियाँ शेयर होंगी।',
  Forget: 'हटाएँ',
  'Forget this printer': 'यह प्रिंटर हटाएँ',
  'Paper width': 'कागज़ की चौड़ाई',
  'Open cash drawer on cash sale': 'नकद बिक्री पर कैश ड्रॉअर खोलें',
  'For a drawer plugged into this printer. It opens when a slip prints for a bill paid (even partly) in cash.':
    'इस प्रिंटर से जुड़े ड्रॉअर के लिए। जिस बिल का पैसा (थोड़ा भी) नकद मिला हो, उसकी पर्ची छपते ही खुलता है।',
  'Print a test slip': 'टेस्ट पर्ची छापें',
  'Thermal printer': 'थर्मल प्रिंटर',
  'This app build cannot use Bluetooth yet. Slips go to your printer app through the share sheet; install the new app version to print directly.':
    'ऐप का यह वर्ज़न अभी ब्लूटूथ नहीं चला सकता। पर्चियाँ शेयर होकर आपके प्रिंटर ऐप में जाती हैं; सीधे प्रिंट करने के लिए ऐप का नया वर्ज़न इंस्टॉल करें।',
  'No printer picked. Slips go to your printer app through the share sheet.':
    'कोई प्रिंटर नहीं चुना। पर्चियाँ शेयर होकर आपके प्रिंटर ऐप में जाती हैं।',
  'Looking for printers…': 'प्रिंटर ढूँढ रहे हैं…',
  'Find printers': 'प्रिंटर ढूँढें',
  "Switch the printer on and keep it close. Most counter printers must first be paired in the phone's Bluetooth settings (PIN 0000 or 1234) — then they appear here.":
    'प्रिंटर चालू करके पास रखें। ज़्यादातर काउंटर प्रिंटर पहले फ़ोन की ब्लूटूथ सेटिंग में पेयर करने होते हैं (PIN 0000 या 1234) — फिर वे यहाँ दिखते हैं।',
  'Open Bluetooth settings': 'ब्लूटूथ सेटिंग खोलें',
  'ITEMS TO LABEL': 'लेबल वाले आइटम',
  'Search name, SKU or barcode': 'नाम, SKU या बारकोड खोजें',
  'Only items with no barcode ({0})': 'सिर्फ़ बिना बारकोड वाले आइटम ({0})',
  'One of each': 'हर एक का एक',
  'Nothing matched that name, SKU or barcode.': 'उस नाम, SKU या बारकोड से कुछ नहीं मिला।',
  'Nothing to label': 'लेबल के लिए कुछ नहीं',
  'Add an item with a barcode or a SKU under Items and it will show up here, ready to print.':
    '“सामान” में बारकोड या SKU वाला आइटम जोड़ें, वह यहाँ प्रिंट के लिए तैयार दिखेगा।',
  'no valid EAN-13': 'सही EAN-13 नहीं',
  'no barcode or SKU': 'बारकोड या SKU नहीं',
  'no barcode, prints the SKU': 'बारकोड नहीं, SKU छपेगा',
  'One label less of {0}': '{0} का एक लेबल कम',
  'One label more of {0}': '{0} का एक लेबल और',
  '{0} label': '{0} लेबल',
  '{0} sheet': '{0} शीट',
  '{0} sheets': '{0} शीट',
  'Business name': 'बिज़नेस का नाम',
  'Barcode number': 'बारकोड नंबर',
  'Prints any code, including your own SKU. Use this for items you label yourself.':
    'कोई भी कोड छापता है, आपका अपना SKU भी। जिन आइटम पर लेबल आप खुद लगाते हैं, उनके लिए।',
  "Thirteen digits with a check digit — the code already printed on a manufacturer's box.":
    'जाँच अंक के साथ तेरह अंक — कंपनी के डिब्बे पर पहले से छपा कोड।',
  'LABEL SIZE': 'लेबल का साइज़',
  'BARCODE TYPE': 'बारकोड का प्रकार',
  'PRINT ON THE LABEL': 'लेबल पर छापें',
  'Start from label (part-used sheet)': 'इस लेबल से शुरू करें (आधी इस्तेमाल शीट)',
  'The first {0} label is left blank.': 'पहला {0} लेबल खाली छोड़ा गया है।',
  'The first {0} labels are left blank.': 'पहले {0} लेबल खाली छोड़े गए हैं।',
  'Could not make the labels. {0}': 'लेबल नहीं बन पाए। {0}',
  'This phone has no app to share the PDF with.': 'इस फ़ोन में PDF शेयर करने का कोई ऐप नहीं है।',
  'Could not make the PDF. {0}': 'PDF नहीं बन पाया। {0}',
  'These have no batch in stock, so their labels tell none: {0}':
    'इनका कोई बैच स्टॉक में नहीं, इसलिए लेबल पर बैच नहीं है: {0}',
  'No Bluetooth printer is saved. Pick one under Devices & sync first.':
    'कोई ब्लूटूथ प्रिंटर सेव नहीं है। पहले डिवाइस और सिंक में एक चुनें।',
  'The label printer has no room for the code of {0}. Make the PDF for these.':
    'लेबल प्रिंटर पर {0} का कोड नहीं समाता। इनके लिए PDF बनाएँ।',
  'Sent to the label printer.': 'लेबल प्रिंटर को भेज दिया।',
  'The label printer did not answer. Switch it on and stay close to it.':
    'लेबल प्रिंटर ने जवाब नहीं दिया। उसे चालू करें और पास रहें।',
  'No barcode of their own': 'इनका अपना बारकोड नहीं',
  '{0} — these print the SKU as the code. Make a barcode on the item to scan it at the counter.':
    '{0} — इन पर कोड की जगह SKU छपेगा। काउंटर पर स्कैन करने के लिए आइटम में बारकोड बनाएँ।',
  '{0} item cannot be printed as {1}: {2}.': '{0} आइटम {1} में नहीं छप सकता: {2}।',
  '{0} items cannot be printed as {1}: {2}.': '{0} आइटम {1} में नहीं छप सकते: {2}।',
  'An EAN-13 is thirteen digits from the manufacturer — switch to Code 128 to print your own.':
    'EAN-13 कंपनी के तेरह अंक होते हैं — अपना कोड छापने के लिए कोड 128 चुनें।',
  'Give them a barcode or a SKU first.': 'पहले इन्हें बारकोड या SKU दें।',
  'Make PDF': 'PDF बनाएँ',
  'Make PDF · {0} label': 'PDF बनाएँ · {0} लेबल',
  'Make PDF · {0} labels': 'PDF बनाएँ · {0} लेबल',
  'Print on Bluetooth label printer': 'ब्लूटूथ लेबल प्रिंटर पर छापें',
  'Print the PDF at 100% (actual size) — "fit to page" shrinks every label off the die-cut edges. On a thermal printer each label is its own page.':
    'PDF को 100% (असली साइज़) पर छापें — "पेज में फ़िट करें" से हर लेबल अपनी जगह से खिसक जाता है। थर्मल प्रिंटर पर हर लेबल अपना पेज होता है।',
  'Purchase bills need the internet.': 'खरीद बिल के लिए इंटरनेट चाहिए।',
  'None of the items on that bill can be labelled.': 'उस बिल के किसी आइटम का लेबल नहीं बन सकता।',
  'Could not read that purchase bill.': 'वह खरीद बिल पढ़ नहीं पाए।',
  'Asked for on the shop floor': 'दुकान में से माँगे गए लेबल',
  'Nobody has asked for labels on the shop floor.': 'दुकान में से किसी ने लेबल नहीं माँगे।',
  'No label can be made for: {0}': 'इनके लेबल नहीं बन सकते: {0}',
  'The list of the shop floor needs the internet.': 'दुकान की लेबल सूची के लिए इंटरनेट चाहिए।',
  'Still on the list of the shop floor: {0}': 'दुकान की लेबल सूची में अब भी हैं: {0}',
  'Labels for a purchase bill': 'खरीद बिल के लेबल',
  'Thermal · 50 mm': 'थर्मल · 50 मिमी',
  '50 × 25 mm · one per label': '50 × 25 मिमी · एक-एक लेबल',
  'Thermal · 38 mm': 'थर्मल · 38 मिमी',
  '38 × 25 mm · one per label': '38 × 25 मिमी · एक-एक लेबल',
  Batch: 'बैच',
  Exp: 'एक्सपायरी',
  Article: 'आर्टिकल',
  Rack: 'रैक',
  Pack: 'पैक साइज़',
  MRP: 'MRP',
  'Net weight': 'नेट वज़न',
  'A customer display (a second screen facing the customer) is not available on the phone.':
    'ग्राहक की तरफ़ दूसरी स्क्रीन (कस्टमर डिस्प्ले) फ़ोन पर नहीं चलती।',
  'A scale that prints a barcode starting with 2 carries the item code and the weight or price. Scanning it on a bill fills the quantity or the price. The item needs that code as its barcode or SKU.':
    'जो तराज़ू 2 से शुरू होने वाला बारकोड छापता है, उसमें आइटम का कोड और वज़न या दाम होता है। बिल पर स्कैन करने से मात्रा या दाम भर जाता है। आइटम का बारकोड या SKU वही कोड होना चाहिए।',
  'Any of 20 to 29': '20 से 29 में कोई भी',
  'Barcode scanner': 'बारकोड स्कैनर',
  'Barcode sticker from a weighing scale': 'तराज़ू का बारकोड स्टिकर',
  'Bill printer': 'बिल प्रिंटर',
  'Card machines and PIN pads do not connect to Orvanta yet. Note card and UPI payments by hand.':
    'कार्ड मशीन और PIN पैड अभी Orvanta से नहीं जुड़ते। कार्ड और UPI के भुगतान खुद लिखें।',
  'Cash drawer': 'कैश ड्रॉअर',
  'Digits in the item code': 'आइटम कोड में अंक',
  'Fingerprint readers for staff sign-in are not supported.':
    'स्टाफ़ के साइन इन के लिए फ़िंगरप्रिंट मशीन नहीं चलती।',
  'Kitchen printer': 'किचन प्रिंटर',
  'Label printer': 'लेबल प्रिंटर',
  'No code arrived.': 'कोई कोड नहीं आया।',
  'No printer picked: slips go to your printer app through the share sheet.':
    'प्रिंटर नहीं चुना: पर्चियाँ शेयर से आपके प्रिंटर ऐप में जाती हैं।',
  'Not set up': 'सेट नहीं है',
  'Not supported': 'नहीं चलता',
  'Not tested on this phone yet': 'इस फ़ोन पर अभी जाँचा नहीं',
  'Only the devices your kind of shop uses are listed. Test shows what happened on this phone just now; it does not prove the device works for every bill.':
    'सिर्फ़ वही मशीनें दिखती हैं जो आप जैसी दुकान में लगती हैं। जाँच बताती है कि इस फ़ोन पर अभी क्या हुआ; हर बिल में मशीन चलेगी, यह इससे पक्का नहीं होता।',
  'Open signal sent. Check the drawer.': 'खोलने का सिग्नल भेजा। ड्रॉअर देखें।',
  'Plugged into the bill printer': 'बिल प्रिंटर से जुड़ा है',
  'Price in paise': 'दाम पैसे में',
  'Printers and counter devices on this phone': 'इस फ़ोन के प्रिंटर और काउंटर की मशीनें',
  'Read the code {0}': 'कोड {0} पढ़ा',
  'Scan any barcode now': 'अब कोई भी बारकोड स्कैन करें',
  'Starts with': 'शुरू के अंक',
  'Test label sent. Check the label.': 'जाँच का लेबल भेजा। लेबल देखें।',
  'Test slip sent. Check the paper.': 'जाँच की पर्ची भेजी। कागज़ देखें।',
  'Testing…': 'टेस्ट कर रहे हैं…',
  'The fingerprint unlock on this phone only unlocks the app. It does not sign staff in.':
    'इस फ़ोन का फ़िंगरप्रिंट सिर्फ़ ऐप खोलता है। उससे स्टाफ़ साइन इन नहीं होता।',
  'The phone camera, or a Bluetooth scanner in keyboard mode':
    'फ़ोन का कैमरा, या कीबोर्ड मोड में ब्लूटूथ स्कैनर',
  'The sticker carries': 'स्टिकर में है',
  'Use the usual layout': 'आम बनावट रखें',
  'Uses the bill printer': 'बिल प्रिंटर पर छपता है',
  'Uses the saved Bluetooth printer': 'सेव किए ब्लूटूथ प्रिंटर पर छपता है',
  'Weighing scales are not read on the phone yet.': 'तराज़ू अभी फ़ोन पर नहीं पढ़ा जाता।',
  'Weighing scale': 'तराज़ू',
  'Weight in grams': 'वज़न ग्राम में',
  'This label is too narrow for the code of {0}. Pick a wider one.':
    '{0} का कोड इस लेबल पर नहीं समाता। चौड़ा लेबल चुनें।',
  'Batch and dates could not be read. Try again, or switch them off on the label.':
    'बैच और तारीखें नहीं मिलीं। फिर कोशिश करें, या लेबल पर इन्हें बंद करें।',
  'Stickers with barcode and price, for a sheet or a label printer.':
    'बारकोड और दाम वाले स्टिकर, शीट या लेबल प्रिंटर के लिए।',
}
