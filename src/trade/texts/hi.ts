/**
 * Maps English interface sentences to their Hindi wording, using the whole English sentence as the
 * key. A lookup must match exactly, down to case and punctuation: 'Delivery notes' and 'Delivery
 * Notes' are separate entries, so rewording the English at a call site means changing its key here
 * too. Markers such as {0} and {1} stand for values put in later, so a translation may move them
 * but must keep the same numbers. Different keys can share one Hindi text, as 'Add item' and 'Add
 * an item' do, so the table cannot be reversed. An absent key yields undefined, although the type
 * says string.
 */
export const hi: Readonly<Record<string, string>> = {
  "Check the doctor's registration number - it has digits, like MMC-123456":
    'डॉक्टर का रजिस्ट्रेशन नंबर जाँचें - उसमें अंक होते हैं, जैसे MMC-123456',
  '{0}: must be text': '{0}: अक्षर लिखें',
  '{0}: too long (max {1})': '{0}: बहुत लंबा है (ज़्यादा से ज़्यादा {1})',
  '{0}: not in the right form': '{0}: सही रूप में नहीं है',
  '{0}: not in the right form ({1})': '{0}: सही रूप में नहीं है ({1})',
  '{0}: not a valid number - check the last digit': '{0}: नंबर सही नहीं है - आखिरी अंक जाँचें',
  '{0}: must be a whole number': '{0}: पूरी संख्या लिखें',
  '{0}: must be at least {1}': '{0}: कम से कम {1} होना चाहिए',
  '{0}: must be at most {1}': '{0}: ज़्यादा से ज़्यादा {1} हो सकता है',
  '{0}: must be a list': '{0}: सूची होनी चाहिए',
  '{0}: too many (max {1})': '{0}: बहुत ज़्यादा हैं (ज़्यादा से ज़्यादा {1})',
  '{0}: an entry is too long (max 30)': '{0}: एक नोट बहुत लंबा है (ज़्यादा से ज़्यादा 30)',
  '{0}: not a valid date': '{0}: तारीख सही नहीं है',
  '{0}: must be yes or no': '{0}: हाँ या नहीं होना चाहिए',
  '{0}: not one of the options': '{0}: दिए गए विकल्पों में से नहीं है',
  'Unknown field {0}': 'अनजान जानकारी {0}',
  '{0} is not used by your trade': '{0} आपके धंधे में नहीं लगता',
  '{0} is not used on this document': '{0} इस दस्तावेज़ पर नहीं लगता',
  'An IMEI is 15 digits - dial *#06# on the phone to see it':
    'IMEI 15 अंकों का होता है - देखने के लिए फ़ोन पर *#06# डायल करें',
  'This IMEI is not valid - check the last digit': 'यह IMEI सही नहीं है - आखिरी अंक जाँचें',
  'A HUID is exactly 6 letters or digits': 'HUID ठीक 6 अक्षर या अंकों का होता है',
  'A vehicle number looks like GJ01AB1234 - check what you typed':
    'गाड़ी का नंबर GJ01AB1234 जैसा होता है - अपना लिखा जाँचें',
  'This e-way bill number cannot be real - check it': 'यह ई-वे बिल नंबर असली नहीं हो सकता - जाँचें',
  'An e-way bill number is exactly 12 digits': 'ई-वे बिल नंबर ठीक 12 अंकों का होता है',
  '{0} is not a real date': '{0} असली तारीख नहीं है',
  '{0} ({1}) is more than a year from today - check the year':
    '{0} ({1}) आज से एक साल से ज़्यादा दूर है - साल जाँचें',
  '{0} cannot be after today': '{0} आज के बाद नहीं हो सकता',
  metre: 'मीटर',
  kg: 'किलो',
  gram: 'ग्राम',
  litre: 'लीटर',
  'sq ft': 'sq ft',
  'sq m': 'sq m',
  Estimate: 'एस्टिमेट',
  Quotation: 'कोटेशन',
  'Proforma invoice': 'प्रोफ़ॉर्मा बिल',
  'Trade fields must be an object': 'धंधे की जानकारी सही रूप में नहीं है',
  'Every zone needs a name': 'हर ज़ोन का नाम चाहिए',
  'The zone {0} needs at least one weight slab': 'ज़ोन {0} में कम से कम एक वज़न स्लैब चाहिए',
  "Zone {0}: type each slab's weight in kg, like 0.5": 'ज़ोन {0}: हर स्लैब का वज़न किलो में लिखें, जैसे 0.5',
  "Zone {0}: type each slab's price in rupees": 'ज़ोन {0}: हर स्लैब का रेट रुपये में लिखें',
  'Zone {0}: give both the extra weight step and its price, or neither':
    'ज़ोन {0}: अतिरिक्त वज़न और उसका रेट दोनों दें, या कोई नहीं',
  'Zone {0}: check the extra weight step and its price': 'ज़ोन {0}: अतिरिक्त वज़न और उसका रेट जाँचें',
  'The zone {0} is listed twice': 'ज़ोन {0} दो बार है',
  'Pick a date': 'तारीख चुनें',
  'More details': 'और जानकारी',
  'Type a note, then press Enter or a comma. Each note becomes its own button on the order screen.':
    'नोट लिखें, फिर Enter या कॉमा दबाएँ। हर नोट ऑर्डर स्क्रीन पर अपना बटन बनता है।',
  'Only the owner, an admin or an accountant can change the greyed boxes on a bill.':
    'बिल के धुंधले बॉक्स सिर्फ़ मालिक, एडमिन या अकाउंटेंट बदल सकते हैं।',
  Done: 'हो गया',
  Yes: 'हाँ',
  No: 'नहीं',
  OK: 'ठीक है',
  Remove: 'हटाएँ',
  Search: 'खोजें',
  'You are offline. {0} show what this phone saved the last time they were open. Making one needs the signal: the server works out the amounts and gives the number.':
    'आप ऑफ़लाइन हैं। {0}: वही दिखता है जो इस फ़ोन ने पिछली बार सेव किया था। नया बनाने के लिए सिग्नल चाहिए: रकम और नंबर सर्वर देता है।',
  'You are offline. {0} show what this phone saved the last time they were open. A change you make is saved here, gets its number and price when it reaches the server, and is sent when the signal returns.':
    'आप ऑफ़लाइन हैं। {0}: वही दिखता है जो इस फ़ोन ने पिछली बार सेव किया था। आपका बदलाव यहाँ सेव होता है, सिग्नल आने पर भेजा जाता है, और सर्वर पर पहुँचकर नंबर और रेट पाता है।',
  '{0} saved on this phone, waiting to be sent: {1}': 'इस फ़ोन पर सेव {0}, भेजना बाकी: {1}',
  'Nothing to pick yet': 'अभी चुनने को कुछ नहीं',
  'Add item': 'आइटम जोड़ें',
  'Add an item': 'आइटम जोड़ें',
  'Edit item': 'आइटम बदलें',
  'Save item': 'आइटम सेव करें',
  'Import items': 'आइटम इम्पोर्ट करें',
  'Search items': 'आइटम खोजें',
  'Total items': 'कुल आइटम',
  Product: 'प्रोडक्ट',
  Products: 'प्रोडक्ट',
  'Add product': 'प्रोडक्ट जोड़ें',
  'Add a product': 'प्रोडक्ट जोड़ें',
  'Edit product': 'प्रोडक्ट बदलें',
  'Save product': 'प्रोडक्ट सेव करें',
  'Import products': 'प्रोडक्ट इम्पोर्ट करें',
  'Total products': 'कुल प्रोडक्ट',
  'Products & Stock': 'प्रोडक्ट और स्टॉक',
  Medicine: 'दवा',
  Medicines: 'दवाएँ',
  'Add medicine': 'दवा जोड़ें',
  'Add a medicine': 'दवा जोड़ें',
  'Edit medicine': 'दवा बदलें',
  'Save medicine': 'दवा सेव करें',
  'Import medicines': 'दवाएँ इम्पोर्ट करें',
  'Total medicines': 'कुल दवाएँ',
  'Medicines & Stock': 'दवाएँ और स्टॉक',
  Dish: 'डिश',
  'Add dish': 'डिश जोड़ें',
  'Add a dish': 'डिश जोड़ें',
  'Edit dish': 'डिश बदलें',
  'Save dish': 'डिश सेव करें',
  'Total dishes': 'कुल डिश',
  Garment: 'कपड़ा',
  Garments: 'कपड़े',
  'Add garment': 'कपड़ा जोड़ें',
  'Add a garment': 'कपड़ा जोड़ें',
  'Edit garment': 'कपड़ा बदलें',
  'Save garment': 'कपड़ा सेव करें',
  'Import garments': 'कपड़े इम्पोर्ट करें',
  'Total garments': 'कुल कपड़े',
  'No garments yet': 'अभी कोई कपड़ा नहीं',
  'Garments & Stock': 'कपड़े और स्टॉक',
  Part: 'पार्ट',
  Parts: 'पार्ट्स',
  'Add part': 'पार्ट जोड़ें',
  'Add a part': 'पार्ट जोड़ें',
  'Edit part': 'पार्ट बदलें',
  'Save part': 'पार्ट सेव करें',
  'Import parts': 'पार्ट्स इम्पोर्ट करें',
  'Total parts': 'कुल पार्ट्स',
  'Parts & Stock': 'पार्ट्स और स्टॉक',
  Charge: 'चार्ज',
  'Add charge': 'चार्ज जोड़ें',
  'Add a charge': 'चार्ज जोड़ें',
  'Edit charge': 'चार्ज बदलें',
  'Save charge': 'चार्ज सेव करें',
  'Import charges': 'चार्ज इम्पोर्ट करें',
  'Search charges': 'चार्ज खोजें',
  'Total charges': 'कुल चार्ज',
  Ornament: 'गहना',
  Ornaments: 'गहने',
  'Add ornament': 'गहना जोड़ें',
  'Add an ornament': 'गहना जोड़ें',
  'Edit ornament': 'गहना बदलें',
  'Save ornament': 'गहना सेव करें',
  'Import ornaments': 'गहने इम्पोर्ट करें',
  'Total ornaments': 'कुल गहने',
  'No ornaments yet': 'अभी कोई गहना नहीं',
  'Ornaments & Stock': 'गहने और स्टॉक',
  Crop: 'फ़सल',
  Crops: 'फ़सलें',
  'Add crop': 'फ़सल जोड़ें',
  'Add a crop': 'फ़सल जोड़ें',
  'Edit crop': 'फ़सल बदलें',
  'Save crop': 'फ़सल सेव करें',
  'Import crops': 'फ़सलें इम्पोर्ट करें',
  'Search crops': 'फ़सलें खोजें',
  'Total crops': 'कुल फ़सलें',
  'No crops yet': 'अभी कोई फ़सल नहीं',
  Vehicle: 'गाड़ी',
  Vehicles: 'गाड़ियाँ',
  'Add vehicle': 'गाड़ी जोड़ें',
  'Add a vehicle': 'गाड़ी जोड़ें',
  'Edit vehicle': 'गाड़ी बदलें',
  'Save vehicle': 'गाड़ी सेव करें',
  'Import vehicles': 'गाड़ियाँ इम्पोर्ट करें',
  'Search vehicles': 'गाड़ियाँ खोजें',
  'Total vehicles': 'कुल गाड़ियाँ',
  'Vehicles & Stock': 'गाड़ियाँ और स्टॉक',
  'Material or work': 'सामान या काम',
  'Material and work': 'सामान और काम',
  'Add material or work': 'सामान या काम जोड़ें',
  'Edit material or work': 'सामान या काम बदलें',
  'Save material or work': 'सामान या काम सेव करें',
  'Search material and work': 'सामान और काम खोजें',
  'Goods or material': 'माल या कच्चा माल',
  'Goods and material': 'माल और सामान',
  'Add goods or material': 'माल या सामान जोड़ें',
  'Edit goods or material': 'माल या सामान बदलें',
  'Save goods or material': 'माल या सामान सेव करें',
  'Import goods and material': 'माल और सामान इम्पोर्ट करें',
  'Search goods and material': 'माल और सामान खोजें',
  'Fee or medicine': 'फ़ीस या दवा',
  'Fees and medicines': 'फ़ीस और दवाएँ',
  'Add fee or medicine': 'फ़ीस या दवा जोड़ें',
  'Add a fee or medicine': 'फ़ीस या दवा जोड़ें',
  'Edit fee or medicine': 'फ़ीस या दवा बदलें',
  'Save fee or medicine': 'फ़ीस या दवा सेव करें',
  'Import fees and medicines': 'फ़ीस और दवाएँ इम्पोर्ट करें',
  'Search fees and medicines': 'फ़ीस और दवाएँ खोजें',
  'Unit or charge': 'यूनिट या चार्ज',
  'Units and charges': 'यूनिट और चार्ज',
  'Add unit or charge': 'यूनिट या चार्ज जोड़ें',
  'Add a unit or charge': 'यूनिट या चार्ज जोड़ें',
  'Edit unit or charge': 'यूनिट या चार्ज बदलें',
  'Save unit or charge': 'यूनिट या चार्ज सेव करें',
  'Import units and charges': 'यूनिट और चार्ज इम्पोर्ट करें',
  'Search units and charges': 'यूनिट और चार्ज खोजें',
  'Add customer': 'ग्राहक जोड़ें',
  'No customers yet': 'अभी कोई ग्राहक नहीं',
  'Customer name': 'ग्राहक का नाम',
  Guest: 'मेहमान',
  Guests: 'मेहमान',
  'Add guest': 'मेहमान जोड़ें',
  'No guests yet': 'अभी कोई मेहमान नहीं',
  'Guest name': 'मेहमान का नाम',
  Client: 'क्लाइंट',
  Clients: 'क्लाइंट',
  'Add client': 'क्लाइंट जोड़ें',
  'No clients yet': 'अभी कोई क्लाइंट नहीं',
  'Client name': 'क्लाइंट का नाम',
  Party: 'पार्टी',
  Parties: 'पार्टियाँ',
  'Add party': 'पार्टी जोड़ें',
  'No parties yet': 'अभी कोई पार्टी नहीं',
  'Party name': 'पार्टी का नाम',
  Buyer: 'खरीदार',
  Buyers: 'खरीदार',
  'Add buyer': 'खरीदार जोड़ें',
  'No buyers yet': 'अभी कोई खरीदार नहीं',
  'Buyer name': 'खरीदार का नाम',
  Patient: 'मरीज़',
  Patients: 'मरीज़',
  'Add patient': 'मरीज़ जोड़ें',
  'No patients yet': 'अभी कोई मरीज़ नहीं',
  'Patient name': 'मरीज़ का नाम',
  Dishes: 'डिश',
  'Your item list is empty': 'आपकी आइटम सूची खाली है',
  'Add each item once, with its price and HSN, and it is ready every time you bill.':
    'हर आइटम एक बार रेट और HSN के साथ जोड़ें, फिर हर बिल में तैयार मिलेगा।',
  'Everything you sell, with live stock, GST rate and HSN.':
    'जो भी आप बेचते हैं, ताज़ा स्टॉक, GST रेट और HSN के साथ।',
  'e.g. Steel bottle, 1 litre · HSN 7323 · ₹350': 'जैसे स्टील की बोतल, 1 लीटर · HSN 7323 · ₹350',
  'bottle, thermos': 'बोतल, थर्मस',
  'What customers also call it — "thermos" for a steel bottle. Search and voice find it by these too.':
    'ग्राहक इसे और क्या कहते हैं — स्टील की बोतल के लिए "थर्मस"। खोज और आवाज़ इन नामों से भी ढूँढती है।',
  'Returns (Credit Notes)': 'वापसी (क्रेडिट नोट)',
  'Sales return': 'बिक्री वापसी',
  Return: 'वापसी',
  'Goods back from a customer, money owed to them.': 'ग्राहक से लौटा माल, उन्हें देने का पैसा।',
  'No returns yet': 'अभी कोई माल वापसी नहीं',
  'When a customer brings something back, raise a return against its bill.':
    'ग्राहक कुछ लौटाए तो उसके बिल पर वापसी बनाएँ।',
  '+ New return': '+ नई वापसी',
  'Sales orders': 'सेल्स ऑर्डर',
  '+ New sales order': '+ नया सेल्स ऑर्डर',
  'No sales orders yet': 'अभी कोई सेल्स ऑर्डर नहीं',
  'Sales order {0}': 'सेल्स ऑर्डर {0}',
  'e.g. 20 chairs for Ramesh Patel · deliver by Monday':
    'जैसे रमेश पटेल के लिए 20 कुर्सियाँ · सोमवार तक डिलीवरी',
  'Delivery challans': 'डिलीवरी चालान',
  'New challan': 'नया चालान',
  'A price for the customer, before the bill. Not a bill. An accepted one becomes an invoice without being retyped.':
    'बिल से पहले ग्राहक के लिए कीमत। यह बिल नहीं है। मंज़ूर होने पर दोबारा लिखे बिना बिल बन जाता है।',
  'e.g. Estimate for a steel rack with fitting · valid 7 days':
    'जैसे फ़िटिंग के साथ स्टील रैक का एस्टिमेट · 7 दिन मान्य',
  'e.g. Quotation for 50 bottles with your logo · valid 15 days':
    'जैसे आपके लोगो वाली 50 बोतलों का कोटेशन · 15 दिन मान्य',
  'Add what you charge for beside your goods — delivery, fitting, repair.':
    'माल के अलावा जिसके पैसे लेते हैं वह जोड़ें — डिलीवरी, फ़िटिंग, मरम्मत।',
  'Payment Collection': 'पेमेंट वसूली',
  'Add a customer to keep their bills, their payments and what they still owe.':
    'ग्राहक जोड़ें, ताकि उनके बिल, भुगतान और बकाया एक जगह रहें।',
  'Add what sells most first: scan a packet, or type the name and price of loose goods.':
    'पहले सबसे ज़्यादा बिकने वाला जोड़ें: पैकेट स्कैन करें, या खुले सामान का नाम और रेट लिखें।',
  'Groceries, loose goods and packets, with live stock, MRP and GST rate.':
    'किराना, खुला सामान और पैकेट, ताज़ा स्टॉक, MRP और GST रेट के साथ।',
  'e.g. Sugar, loose · HSN 1701 · ₹44 a kg': 'जैसे चीनी, खुली · HSN 1701 · ₹44 किलो',
  'chini, shakkar': 'चीनी, शक्कर',
  'What customers also call it — "chini" for sugar. Search and voice find it by these too.':
    'ग्राहक इसे और क्या कहते हैं — चीनी के लिए "शक्कर"। खोज और आवाज़ इन नामों से भी ढूँढती है।',
  'When a packet comes back, open its bill and take the return: stock and khata are set right.':
    'पैकेट लौटे तो उसका बिल खोलकर वापसी लें: स्टॉक और खाता अपने आप सही हो जाते हैं।',
  'Advance orders': 'एडवांस ऑर्डर',
  '+ New advance order': '+ नया एडवांस ऑर्डर',
  'No advance orders yet': 'अभी कोई एडवांस ऑर्डर नहीं',
  'Advance order {0}': 'एडवांस ऑर्डर {0}',
  'e.g. 5 kg kaju katli for the Shah family · deliver by Monday':
    'जैसे शाह परिवार के लिए 5 किलो काजू कतली · सोमवार तक डिलीवरी',
  "e.g. Estimate for a month's ration · valid 7 days": 'जैसे महीने के राशन का एस्टिमेट · 7 दिन मान्य',
  'e.g. Quotation for 40 Diwali gift boxes · valid 7 days':
    'जैसे दिवाली के 40 गिफ़्ट बॉक्स का कोटेशन · 7 दिन मान्य',
  'Add what you charge for beside the goods — home delivery, grinding, gift packing.':
    'माल के अलावा जिसके पैसे लेते हैं वह जोड़ें — होम डिलीवरी, पिसाई, गिफ़्ट पैकिंग।',
  'Add a customer to keep their khata: what they took, what they paid, what is left.':
    'ग्राहक जोड़ें और उनका खाता रखें: क्या लिया, क्या दिया, क्या बाकी है।',
  'Search name, model or barcode': 'नाम, मॉडल या बारकोड से खोजें',
  'Your product list is empty': 'आपकी प्रोडक्ट सूची खाली है',
  'Add each product once, with its MRP and barcode, and it is ready every time you bill.':
    'हर प्रोडक्ट एक बार MRP और बारकोड के साथ जोड़ें, फिर हर बिल में तैयार मिलेगा।',
  'Products with live stock, MRP, GST rate and warranty.':
    'प्रोडक्ट, ताज़ा स्टॉक, MRP, GST रेट और वारंटी के साथ।',
  'e.g. Mixer grinder 750 W · HSN 8509 · ₹3,499': 'जैसे मिक्सर ग्राइंडर 750 W · HSN 8509 · ₹3,499',
  'mixer, mixie': 'मिक्सर, मिक्सी',
  'What customers also call it — "mixie" for a mixer grinder. Search and voice find it by these too.':
    'ग्राहक इसे और क्या कहते हैं — मिक्सर ग्राइंडर के लिए "मिक्सी"। खोज और आवाज़ इन नामों से भी ढूँढती है।',
  'Products back from a customer: another piece given, or money owed to them.':
    'ग्राहक से लौटे प्रोडक्ट: बदले में दूसरा पीस, या उन्हें देने का पैसा।',
  'When a product comes back, open its bill and take the return: stock is set right by itself.':
    'प्रोडक्ट लौटे तो उसका बिल खोलकर वापसी लें: स्टॉक अपने आप सही हो जाता है।',
  'e.g. 2 ceiling fans for Ramesh Patel · deliver by Monday':
    'जैसे रमेश पटेल के लिए 2 छत के पंखे · सोमवार तक डिलीवरी',
  'A price for the products and their fitting, before the bill. An accepted one becomes an invoice without being retyped.':
    'बिल से पहले प्रोडक्ट और फ़िटिंग की कीमत। मंज़ूर होने पर दोबारा लिखे बिना बिल बन जाता है।',
  'e.g. Estimate for a 43-inch TV with wall fitting · valid 7 days':
    'जैसे दीवार फ़िटिंग के साथ 43 इंच TV का एस्टिमेट · 7 दिन मान्य',
  'e.g. Quotation for 10 fans for an office · valid 15 days':
    'जैसे ऑफ़िस के 10 पंखों का कोटेशन · 15 दिन मान्य',
  'Add what you charge for beside the products — delivery, fitting, repair.':
    'प्रोडक्ट के अलावा जिसके पैसे लेते हैं वह जोड़ें — डिलीवरी, फ़िटिंग, मरम्मत।',
  'Search name, salt or barcode': 'नाम, सॉल्ट या बारकोड से खोजें',
  'Your medicine list is empty': 'आपकी दवा सूची खाली है',
  'Add each medicine with its salt, schedule and batch, or scan a supplier bill to add many at once.':
    'हर दवा सॉल्ट, शेड्यूल और बैच के साथ जोड़ें, या सप्लायर का बिल स्कैन करके कई एक साथ।',
  'Medicines by salt and schedule, with live stock by batch and expiry.':
    'सॉल्ट और शेड्यूल से दवाएँ, बैच और एक्सपायरी से ताज़ा स्टॉक।',
  'e.g. Paracetamol 500 mg, strip of 10 · HSN 3004 · ₹18':
    'जैसे Paracetamol 500 mg, 10 की स्ट्रिप · HSN 3004 · ₹18',
  'PCM, fever tablet': 'PCM, बुखार की गोली',
  'What customers also call it — "PCM" for paracetamol. Search and voice find it by these too.':
    'ग्राहक इसे और क्या कहते हैं — Paracetamol के लिए "PCM"। खोज और आवाज़ इन नामों से भी ढूँढती है।',
  'Medicine returns': 'दवा वापसी',
  'Medicine return': 'दवा वापसी',
  'Strips back from a customer, into the batch they came from.':
    'ग्राहक से लौटी स्ट्रिप, उसी बैच में जिससे गई थी।',
  'When a strip comes back, open its bill and take the return: it goes back into its own batch.':
    'स्ट्रिप लौटे तो उसका बिल खोलकर वापसी लें: वह अपने ही बैच में लौटती है।',
  'e.g. 100 strips for City Clinic · deliver by Monday':
    'जैसे सिटी क्लिनिक के लिए 100 स्ट्रिप · सोमवार तक डिलीवरी',
  "e.g. Estimate for a month's medicines · valid 7 days": 'जैसे महीने की दवाओं का एस्टिमेट · 7 दिन मान्य',
  'e.g. Quotation for a first-aid kit for 5 offices · valid 15 days':
    'जैसे 5 ऑफ़िस की फ़र्स्ट-एड किट का कोटेशन · 15 दिन मान्य',
  'Add what you charge for beside the medicines — an injection, a BP check, home delivery.':
    'दवा के अलावा जिसके पैसे लेते हैं वह जोड़ें — इंजेक्शन, BP जाँच, होम डिलीवरी।',
  'Add a customer to keep their doctor, their medicines and when they run out.':
    'ग्राहक जोड़ें, ताकि उनके डॉक्टर, दवाएँ और दवा कब खत्म होगी याद रहे।',
  'Menu & Stock': 'मेनू और स्टॉक',
  'Import menu': 'मेनू इम्पोर्ट करें',
  'Search the menu': 'मेनू में खोजें',
  'Your menu is empty': 'आपका मेनू खाली है',
  'Add each dish once, with its price and veg mark, and it is ready for every order.':
    'हर डिश एक बार रेट और वेज निशान के साथ जोड़ें, फिर हर ऑर्डर में तैयार मिलेगी।',
  'Dishes with their portions, add-ons and GST rate.': 'डिश, उनके पोर्शन, ऐड-ऑन और GST रेट।',
  'e.g. Paneer butter masala · ₹240 a plate': 'जैसे पनीर बटर मसाला · ₹240 प्लेट',
  'PBM, paneer makhani': 'PBM, पनीर मखनी',
  'What guests and waiters also call it — "PBM" for paneer butter masala. Search and voice find it by these too.':
    'मेहमान और वेटर इसे और क्या कहते हैं — पनीर बटर मसाला के लिए "PBM"। खोज और आवाज़ इन नामों से भी ढूँढती है।',
  Refunds: 'रिफ़ंड',
  Refund: 'रिफ़ंड',
  'Money given back to a guest for a dish or a whole bill.':
    'किसी डिश या पूरे बिल का पैसा मेहमान को वापस।',
  'No refunds yet': 'अभी कोई रिफ़ंड नहीं',
  'When a dish goes back after the bill was paid, raise a refund against that bill.':
    'बिल चुकाने के बाद डिश लौटे तो उस बिल पर रिफ़ंड बनाएँ।',
  '+ New refund': '+ नया रिफ़ंड',
  'e.g. 60 plates for the Patel family · deliver by Monday':
    'जैसे पटेल परिवार के लिए 60 प्लेट · सोमवार तक डिलीवरी',
  'e.g. Estimate for a birthday dinner, 30 guests · valid 7 days':
    'जैसे जन्मदिन के खाने का एस्टिमेट, 30 मेहमान · 7 दिन मान्य',
  'e.g. Quotation for office lunch, 50 plates a day · valid 15 days':
    'जैसे ऑफ़िस लंच का कोटेशन, रोज़ 50 प्लेट · 15 दिन मान्य',
  'Add what you charge for beside the food — a hall, decoration, a DJ.':
    'खाने के अलावा जिसके पैसे लेते हैं वह जोड़ें — हॉल, सजावट, DJ।',
  'Add a guest to keep their dues, birthday and what they like to eat.':
    'मेहमान जोड़ें, ताकि उनका बकाया, जन्मदिन और पसंद का खाना याद रहे।',
  'Search name, article or barcode': 'नाम, आर्टिकल या बारकोड से खोजें',
  'Add each article once, with its sizes and colours, and every piece is ready to scan and bill.':
    'हर आर्टिकल एक बार साइज़ और रंग के साथ जोड़ें, फिर हर पीस स्कैन करके बिल बनेगा।',
  'Articles with their sizes and colours, live stock, GST rate and MRP.':
    'आर्टिकल, उनके साइज़ और रंग, ताज़ा स्टॉक, GST रेट और MRP।',
  'e.g. Cotton kurti, M, blue · HSN 6204 · ₹799': 'जैसे कॉटन कुर्ती, M, नीली · HSN 6204 · ₹799',
  'kurti, kurta': 'कुर्ती, कुर्ता',
  'What customers also call it — "kurta" for a kurti. Search and voice find it by these too.':
    'ग्राहक इसे और क्या कहते हैं — कुर्ती के लिए "कुर्ता"। खोज और आवाज़ इन नामों से भी ढूँढती है।',
  'Returns & exchanges': 'वापसी और एक्सचेंज',
  'Return or exchange': 'वापसी या एक्सचेंज',
  'Clothes back from a customer: another size, another colour, or money owed.':
    'ग्राहक से लौटे कपड़े: दूसरा साइज़, दूसरा रंग, या देने का पैसा।',
  'No returns or exchanges yet': 'अभी कोई वापसी या एक्सचेंज नहीं',
  'When a size does not fit, raise a return against the bill and give another piece.':
    'साइज़ न आए तो बिल पर वापसी बनाकर दूसरा पीस दें।',
  'e.g. 12 dozen kurtis for Shree Fashion · deliver by Monday':
    'जैसे श्री फ़ैशन के लिए 12 दर्जन कुर्ती · सोमवार तक डिलीवरी',
  'e.g. Estimate for school uniforms, 80 sets · valid 7 days':
    'जैसे स्कूल यूनिफ़ॉर्म का एस्टिमेट, 80 सेट · 7 दिन मान्य',
  'e.g. Quotation for 200 T-shirts with your logo · valid 15 days':
    'जैसे आपके लोगो वाली 200 टी-शर्ट का कोटेशन · 15 दिन मान्य',
  'Add what you charge for beside the clothes — alteration, fall and beading, dyeing.':
    'कपड़ों के अलावा जिसके पैसे लेते हैं वह जोड़ें — ऑल्टरेशन, फ़ॉल-पीको, रंगाई।',
  'Search name, part no. or vehicle': 'नाम, पार्ट नं. या गाड़ी से खोजें',
  'Your parts list is empty': 'आपकी पार्ट्स सूची खाली है',
  'Add each part with its number and the vehicles it fits, and the counter finds it by either.':
    'हर पार्ट उसके नंबर और जिन गाड़ियों में लगता है उनके साथ जोड़ें, काउंटर दोनों से ढूँढ लेगा।',
  'Parts by number, rack and the vehicles they fit, with live stock.':
    'नंबर, रैक और गाड़ी से पार्ट्स, ताज़ा स्टॉक के साथ।',
  'e.g. Brake shoe, Splendor · HSN 8714 · ₹280': 'जैसे ब्रेक शू, Splendor · HSN 8714 · ₹280',
  'brake patti, liner': 'ब्रेक पट्टी, लाइनर',
  'What mechanics also call it — "brake patti" for a brake shoe. Search and voice find it by these too.':
    'मैकेनिक इसे और क्या कहते हैं — ब्रेक शू के लिए "ब्रेक पट्टी"। खोज और आवाज़ इन नामों से भी ढूँढती है।',
  'Part returns': 'पार्ट वापसी',
  'Part return': 'पार्ट वापसी',
  'Parts back from a customer or mechanic: another part given, or money owed to them.':
    'ग्राहक या मैकेनिक से लौटे पार्ट्स: बदले में दूसरा पार्ट, या उन्हें देने का पैसा।',
  'When a part does not fit, open its bill and take the return.':
    'पार्ट न लगे तो उसका बिल खोलकर वापसी लें।',
  'e.g. 4 tyres for Patel Travels · deliver by Monday':
    'जैसे पटेल ट्रैवल्स के लिए 4 टायर · सोमवार तक डिलीवरी',
  'Delivery notes': 'डिलीवरी नोट',
  'New delivery note': 'नया डिलीवरी नोट',
  'The price of parts and labour, before the work starts. An accepted one becomes an invoice without being retyped.':
    'काम शुरू होने से पहले पार्ट्स और मज़दूरी की कीमत। मंज़ूर होने पर दोबारा लिखे बिना बिल बन जाता है।',
  'e.g. Estimate for a full service and brake shoes · valid 7 days':
    'जैसे फ़ुल सर्विस और ब्रेक शू का एस्टिमेट · 7 दिन मान्य',
  'e.g. Quotation for 20 truck tyres · valid 15 days': 'जैसे ट्रक के 20 टायर का कोटेशन · 15 दिन मान्य',
  'Add the labour you charge for — a full service, wheel alignment, a wash.':
    'जिस काम की मज़दूरी लेते हैं वह जोड़ें — फ़ुल सर्विस, व्हील अलाइनमेंट, धुलाई।',
  'Add a customer with their vehicle numbers, and the next bill starts from them.':
    'ग्राहक को गाड़ी नंबर के साथ जोड़ें, अगला बिल वहीं से शुरू होगा।',
  'Service or product': 'सर्विस या प्रोडक्ट',
  'Services and products': 'सर्विस और प्रोडक्ट',
  'Add to the list': 'सूची में जोड़ें',
  'Edit the entry': 'जानकारी बदलें',
  'Import the rate list': 'रेट लिस्ट इम्पोर्ट करें',
  'Search the rate list': 'रेट लिस्ट में खोजें',
  'Your rate list is empty': 'आपकी रेट लिस्ट खाली है',
  'Add each service and product once, with its rate, and every bill is two taps.':
    'हर सर्विस और प्रोडक्ट एक बार रेट के साथ जोड़ें, फिर हर बिल दो टैप में।',
  'Add the first one': 'पहला जोड़ें',
  'What you do and what you sell, with rates and SAC or HSN.':
    'आप जो करते और बेचते हैं, रेट और SAC या HSN के साथ।',
  'e.g. Haircut · SAC 999721 · ₹250': 'जैसे हेयरकट · SAC 999721 · ₹250',
  'hair cutting, katai': 'हेयर कटिंग, बाल कटाई',
  'What clients also call it — "hair cutting" for a haircut. Search and voice find it by these too.':
    'क्लाइंट इसे और क्या कहते हैं — हेयरकट के लिए "हेयर कटिंग"। खोज और आवाज़ इन नामों से भी ढूँढती है।',
  'Refunds (Credit Notes)': 'रिफ़ंड (क्रेडिट नोट)',
  'Refund note': 'रिफ़ंड नोट',
  'Money owed back to a client for a service or a product.':
    'किसी सर्विस या प्रोडक्ट के लिए क्लाइंट को लौटाने का पैसा।',
  'When a client is owed money back, raise a refund note against the bill.':
    'क्लाइंट को पैसा लौटाना हो तो बिल पर रिफ़ंड नोट बनाएँ।',
  '+ New refund note': '+ नया रिफ़ंड नोट',
  'e.g. Bridal make-up for Neha Shah · on 12 February': 'जैसे नेहा शाह का ब्राइडल मेकअप · 12 फ़रवरी को',
  'A price for the work, before it starts. An accepted one becomes an invoice without being retyped.':
    'काम शुरू होने से पहले उसकी कीमत। मंज़ूर होने पर दोबारा लिखे बिना बिल बन जाता है।',
  'e.g. Estimate for a bridal package · valid 7 days': 'जैसे ब्राइडल पैकेज का एस्टिमेट · 7 दिन मान्य',
  'e.g. Quotation for grooming 20 hotel staff a month · valid 15 days':
    'जैसे होटल के 20 कर्मचारियों की हर महीने ग्रूमिंग का कोटेशन · 15 दिन मान्य',
  'Add what you charge for — a haircut, a facial, a fitting.':
    'जिसके पैसे लेते हैं वह जोड़ें — हेयरकट, फ़ेशियल, फ़िटिंग।',
  'Add a client to keep their visits, their dues and what they like.':
    'क्लाइंट जोड़ें, ताकि उनकी विज़िट, बकाया और पसंद याद रहे।',
  'Freight & Charges': 'भाड़ा और चार्ज',
  'No freight or charges yet': 'अभी कोई भाड़ा या चार्ज नहीं',
  'Add what you bill for once — freight, hamali, detention.':
    'जिसका बिल बनाते हैं वह एक बार जोड़ें — भाड़ा, हमाली, डिटेंशन।',
  'What you bill for, with its rate, SAC and GST.': 'जिसका बिल बनाते हैं, रेट, SAC और GST के साथ।',
  'e.g. Freight, Ahmedabad to Mumbai · SAC 996511 · ₹18,000':
    'जैसे भाड़ा, अहमदाबाद से मुंबई · SAC 996511 · ₹18,000',
  'bhada, kiraya': 'भाड़ा, किराया',
  'What parties also call it — "bhada" for freight. Search and voice find it by these too.':
    'पार्टी इसे और क्या कहती है — भाड़े के लिए "किराया"। खोज और आवाज़ इन नामों से भी ढूँढती है।',
  'Credit notes': 'क्रेडिट नोट',
  'Credit note': 'क्रेडिट नोट',
  'Freight taken back: short, damaged or late delivery.':
    'घटाया गया भाड़ा: माल कम, खराब या देर से पहुँचा।',
  'No credit notes yet': 'अभी कोई क्रेडिट नोट नहीं',
  'When goods arrive short or damaged, take the amount off the freight bill here.':
    'माल कम या खराब पहुँचे तो भाड़े के बिल से रकम यहाँ घटाएँ।',
  '+ New credit note': '+ नया क्रेडिट नोट',
  'e.g. 2 trucks for Shree Cement · on Monday': 'जैसे श्री सीमेंट के लिए 2 ट्रक · सोमवार को',
  'e.g. Estimate for a 9-ton load to Pune · valid 7 days':
    'जैसे पुणे तक 9 टन माल का एस्टिमेट · 7 दिन मान्य',
  'e.g. Quotation for 20 trips a month to Mumbai · valid 30 days':
    'जैसे मुंबई की महीने में 20 ट्रिप का कोटेशन · 30 दिन मान्य',
  'Add what you charge for beside the freight — packing, loading, warehousing.':
    'भाड़े के अलावा जिसके पैसे लेते हैं वह जोड़ें — पैकिंग, लोडिंग, गोदाम।',
  'Truck owners & suppliers': 'ट्रक मालिक और सप्लायर',
  'Add a consignor or consignee once, and every lorry receipt fills in by itself.':
    'भेजने या पाने वाले को एक बार जोड़ें, फिर हर बिल्टी अपने आप भर जाती है।',
  'Search name, tag or HUID': 'नाम, टैग या HUID से खोजें',
  "Add each ornament with its purity and net weight, and it is priced from the day's rate.":
    'हर गहना शुद्धता और नेट वज़न के साथ जोड़ें, कीमत दिन के भाव से निकलेगी।',
  "Ornaments by metal, purity and weight, priced from the day's rate.":
    'धातु, शुद्धता और वज़न से गहने, दिन के भाव पर कीमत।',
  'e.g. Gold ring 22K, 4.250 g · HSN 7113': 'जैसे सोने की अंगूठी 22K, 4.250 g · HSN 7113',
  'anguthi, vinti': 'अंगूठी, मुंदरी',
  'What customers also call it — "anguthi" for a ring. Search and voice find it by these too.':
    'ग्राहक इसे और क्या कहते हैं — अंगूठी के लिए "मुंदरी"। खोज और आवाज़ इन नामों से भी ढूँढती है।',
  'Ornaments back from a customer, against another piece or money owed to them.':
    'ग्राहक से लौटे गहने, दूसरे गहने के बदले या उन्हें देने का पैसा।',
  'When an ornament comes back, open its bill: its weight and rate are taken from there.':
    'गहना लौटे तो उसका बिल खोलें: वज़न और भाव वहीं से आते हैं।',
  'Ornament orders': 'गहनों के ऑर्डर',
  '+ New ornament order': '+ गहने का नया ऑर्डर',
  'No ornament orders yet': 'अभी गहनों का कोई ऑर्डर नहीं',
  'Ornament order {0}': 'गहने का ऑर्डर {0}',
  'e.g. Gold bangles 22K, 40 g, for Neha Shah · ready by Monday':
    'जैसे नेहा शाह के लिए सोने की चूड़ियाँ 22K, 40 g · सोमवार तक तैयार',
  'Approval & job challans': 'जांगड़ और जॉब के चालान',
  'New approval or job challan': 'नया जांगड़ या जॉब चालान',
  "A price at today's metal rate, before the bill. An accepted one becomes an invoice without being retyped.":
    'बिल से पहले, धातु के आज के भाव पर कीमत। मंज़ूर होने पर दोबारा लिखे बिना बिल बन जाता है।',
  'e.g. Estimate for a 20 g gold chain · valid today': 'जैसे 20 g सोने की चेन का एस्टिमेट · आज मान्य',
  'e.g. Quotation for 50 silver coins with your logo · valid 3 days':
    'जैसे आपके लोगो वाले चाँदी के 50 सिक्कों का कोटेशन · 3 दिन मान्य',
  'Add what you charge for beside the ornaments — polishing, resizing, stone setting.':
    'गहनों के अलावा जिसके पैसे लेते हैं वह जोड़ें — पॉलिश, नाप बदलना, स्टोन जड़ाई।',
  'Add a customer to keep their orders, their old gold and their anniversaries.':
    'ग्राहक जोड़ें, ताकि उनके ऑर्डर, पुराना सोना और सालगिरह याद रहे।',
  'Material & Stock': 'सामान और स्टॉक',
  'No material or work yet': 'अभी कोई सामान या काम नहीं',
  'Add the work you bill and the material you use, each with its unit and rate.':
    'जिस काम का बिल बनाते हैं और जो सामान लगता है वह जोड़ें, यूनिट और रेट के साथ।',
  'Work by sq ft, metre or lump sum, and the material on your sites.':
    'Sq ft, मीटर या एकमुश्त काम, और आपकी साइटों का सामान।',
  'e.g. Wall putty and paint · SAC 995473 · ₹22 a sq ft':
    'जैसे दीवार की पुट्टी और पेंट · SAC 995473 · ₹22 प्रति sq ft',
  'rang kaam, painting': 'रंग का काम, पुताई',
  'What clients also call it — "painting" for wall putty and paint. Search and voice find it by these too.':
    'क्लाइंट इसे और क्या कहते हैं — पुट्टी और पेंट के लिए "पुताई"। खोज और आवाज़ इन नामों से भी ढूँढती है।',
  'Bill reductions': 'बिल में कटौती',
  'Bill reduction': 'बिल में कटौती',
  Reduction: 'कटौती',
  'Work or material taken off a bill after it was measured again.':
    'दोबारा नाप के बाद बिल से घटाया काम या सामान।',
  'No reductions yet': 'अभी कोई कटौती नहीं',
  'When the measured work is less than billed, take the difference off here.':
    'नापा हुआ काम बिल से कम हो तो फ़र्क यहाँ घटाएँ।',
  '+ New reduction': '+ नई कटौती',
  'e.g. Compound wall, 60 metres, for Sunrise Society · start on Monday':
    'जैसे सनराइज़ सोसायटी की 60 मीटर चारदीवारी · सोमवार से शुरू',
  'Site challans': 'साइट चालान',
  'New site challan': 'नया साइट चालान',
  'The price of the job, before you start it. An accepted one becomes a project.':
    'शुरू करने से पहले काम की कीमत। मंज़ूर होने पर प्रोजेक्ट बन जाता है।',
  'e.g. Estimate for painting a 2 BHK flat · valid 15 days':
    'जैसे 2 BHK फ़्लैट की पुताई का एस्टिमेट · 15 दिन मान्य',
  'e.g. Quotation for a 300 sq ft shop interior · valid 30 days':
    'जैसे 300 sq ft दुकान के इंटीरियर का कोटेशन · 30 दिन मान्य',
  'Add the work you bill — plaster, wiring, waterproofing.':
    'जिस काम का बिल बनाते हैं वह जोड़ें — प्लास्टर, वायरिंग, वॉटरप्रूफ़िंग।',
  'Suppliers & sub-contractors': 'सप्लायर और सब-कॉन्ट्रैक्टर',
  'Add a client to keep their sites, bills and what is still due.':
    'क्लाइंट जोड़ें, ताकि उनकी साइट, बिल और बकाया एक जगह रहें।',
  'Add each crop you sell once, with its unit, and every lot picks it from the list.':
    'जो फ़सल बेचते हैं उसे एक बार यूनिट के साथ जोड़ें, हर लॉट उसे सूची से लेगा।',
  'The crops that come to your yard, with their unit and GST.':
    'आपके यार्ड में आने वाली फ़सलें, यूनिट और GST के साथ।',
  'e.g. Wheat, Lok-1 · HSN 1001 · ₹2,600 a quintal': 'जैसे गेहूँ, लोक-1 · HSN 1001 · ₹2,600 क्विंटल',
  'gehu, ghau': 'गेहूँ, कनक',
  'What farmers and buyers also call it — "gehu" for wheat. Search and voice find it by these too.':
    'किसान और खरीदार इसे और क्या कहते हैं — गेहूँ के लिए "कनक"। खोज और आवाज़ इन नामों से भी ढूँढती है।',
  'Buyer claims': 'खरीदार के क्लेम',
  'Buyer claim': 'खरीदार का क्लेम',
  Claim: 'क्लेम',
  'Money taken off a buyer bill: short weight, or a lot that was not as sold.':
    'खरीदार के बिल से घटाया पैसा: कम वज़न, या लॉट वैसा नहीं जैसा बेचा था।',
  'No buyer claims yet': 'अभी खरीदार का कोई क्लेम नहीं',
  'When a buyer finds a lot short or spoiled, take the amount off his bill here.':
    'खरीदार को लॉट कम या खराब मिले तो उसके बिल से रकम यहाँ घटाएँ।',
  '+ New buyer claim': '+ खरीदार का नया क्लेम',
  'e.g. 50 bags of wheat for Patel Flour Mill · by Monday':
    'जैसे पटेल फ़्लोर मिल के लिए 50 बोरी गेहूँ · सोमवार तक',
  'e.g. Estimate for 100 quintals of cumin · valid today': 'जैसे 100 क्विंटल जीरे का एस्टिमेट · आज मान्य',
  'e.g. Quotation for a truck of onions · valid 2 days': 'जैसे एक ट्रक प्याज़ का कोटेशन · 2 दिन मान्य',
  'Add what you charge for beside your commission — storage, grading, packing.':
    'कमीशन के अलावा जिसके पैसे लेते हैं वह जोड़ें — भंडारण, ग्रेडिंग, पैकिंग।',
  'Farmers & suppliers': 'किसान और सप्लायर',
  'Collection from buyers': 'खरीदारों से वसूली',
  'Add a buyer to keep what he took at the auction and what he still owes.':
    'खरीदार जोड़ें, ताकि नीलामी में क्या लिया और क्या बाकी है याद रहे।',
  'Goods & Stock': 'माल और स्टॉक',
  'No goods or material yet': 'अभी कोई माल या सामान नहीं',
  'Add what you make and what goes into it; a recipe then ties the two together.':
    'जो बनाते हैं और जो उसमें लगता है वह जोड़ें; रेसिपी दोनों को जोड़ देती है।',
  'What you make and what you make it from, with live stock.':
    'आप जो बनाते हैं और जिससे बनाते हैं, ताज़ा स्टॉक के साथ।',
  'e.g. HDPE granules · HSN 3901 · ₹110 a kg': 'जैसे HDPE दाना · HSN 3901 · ₹110 किलो',
  'dana, plastic dana': 'दाना, प्लास्टिक दाना',
  'What your people also call it — "dana" for HDPE granules. Search and voice find it by these too.':
    'आपके लोग इसे और क्या कहते हैं — HDPE ग्रैन्यूल के लिए "दाना"। खोज और आवाज़ इन नामों से भी ढूँढती है।',
  'Goods back from a buyer, money owed to them.': 'खरीदार से लौटा माल, उन्हें देने का पैसा।',
  'When a buyer rejects goods, raise a return against the bill they came with.':
    'खरीदार माल रिजेक्ट करे तो उसी बिल पर वापसी बनाएँ।',
  'Buyer orders': 'खरीदार के ऑर्डर',
  '+ New buyer order': '+ खरीदार का नया ऑर्डर',
  'No buyer orders yet': 'अभी खरीदार का कोई ऑर्डर नहीं',
  'Buyer order {0}': 'खरीदार का ऑर्डर {0}',
  'e.g. 5 tons of granules for Om Plastics · dispatch by Monday':
    'जैसे ओम प्लास्टिक्स के लिए 5 टन दाना · सोमवार तक रवाना',
  'e.g. Estimate for 1,000 moulded caps · valid 15 days':
    'जैसे 1,000 मोल्डेड ढक्कन का एस्टिमेट · 15 दिन मान्य',
  'e.g. Quotation for 10 tons a month · valid 30 days': 'जैसे महीने के 10 टन का कोटेशन · 30 दिन मान्य',
  'Add what you charge for beside the goods — job work, testing, a mould.':
    'माल के अलावा जिसके पैसे लेते हैं वह जोड़ें — जॉब वर्क, टेस्टिंग, मोल्ड।',
  'Add a buyer to keep their price list, their orders and what is due.':
    'खरीदार जोड़ें, ताकि उनकी रेट लिस्ट, ऑर्डर और बकाया एक जगह रहें।',
  'No fees or medicines yet': 'अभी कोई फ़ीस या दवा नहीं',
  'Add your consultation fee, your procedures and the medicines you give.':
    'अपनी कंसल्टेशन फ़ीस, प्रोसीजर और जो दवाएँ देते हैं वह जोड़ें।',
  'Consultation, procedures and the medicines you give, with their rates.':
    'कंसल्टेशन, प्रोसीजर और दी जाने वाली दवाएँ, रेट के साथ।',
  'e.g. Consultation · SAC 999312 · ₹400': 'जैसे कंसल्टेशन · SAC 999312 · ₹400',
  'checkup, OPD': 'चेकअप, OPD',
  'What patients also call it — "checkup" for a consultation. Search and voice find it by these too.':
    'मरीज़ इसे और क्या कहते हैं — कंसल्टेशन के लिए "चेकअप"। खोज और आवाज़ इन नामों से भी ढूँढती है।',
  'Money owed back to a patient for a visit, a test or a procedure.':
    'किसी विज़िट, टेस्ट या प्रोसीजर के लिए मरीज़ को लौटाने का पैसा।',
  'When a paid visit or test does not take place, raise a refund note against its bill.':
    'पैसे देने के बाद विज़िट या टेस्ट न हो तो उसके बिल पर रिफ़ंड नोट बनाएँ।',
  'e.g. Full body check-up for 20 staff · on Monday': 'जैसे 20 कर्मचारियों का फ़ुल बॉडी चेकअप · सोमवार को',
  'The cost of a treatment, before it starts. An accepted one becomes a bill without being retyped.':
    'इलाज शुरू होने से पहले उसका खर्च। मंज़ूर होने पर दोबारा लिखे बिना बिल बन जाता है।',
  'e.g. Estimate for a root canal and crown · valid 30 days':
    'जैसे रूट कैनाल और क्राउन का एस्टिमेट · 30 दिन मान्य',
  'e.g. Quotation for yearly check-ups of 50 staff · valid 30 days':
    'जैसे 50 कर्मचारियों के सालाना चेकअप का कोटेशन · 30 दिन मान्य',
  'Add what you charge for — a consultation, a dressing, an ECG.':
    'जिसके पैसे लेते हैं वह जोड़ें — कंसल्टेशन, ड्रेसिंग, ECG।',
  'Add a patient to keep their visits, their bills and when to call them again.':
    'मरीज़ जोड़ें, ताकि उनकी विज़िट, बिल और अगली बार कब बुलाना है याद रहे।',
  'No units or charges yet': 'अभी कोई यूनिट या चार्ज नहीं',
  'Add what you bill buyers for: the stage payment, parking, maintenance.':
    'खरीदार से जिसका बिल लेते हैं वह जोड़ें: स्टेज का भुगतान, पार्किंग, मेंटेनेंस।',
  'What buyers are billed for, with SAC and GST rate.':
    'खरीदारों से जिसका बिल लिया जाता है, SAC और GST रेट के साथ।',
  'e.g. Stage payment, 2 BHK flat · SAC 995411 · ₹4,50,000':
    'जैसे स्टेज का भुगतान, 2 BHK फ़्लैट · SAC 995411 · ₹4,50,000',
  'flat, demand': 'फ़्लैट, डिमांड',
  'What buyers also call it — "demand" for a stage payment. Search and voice find it by these too.':
    'खरीदार इसे और क्या कहते हैं — स्टेज के भुगतान के लिए "डिमांड"। खोज और आवाज़ इन नामों से भी ढूँढती है।',
  'Booking refunds': 'बुकिंग रिफ़ंड',
  'Booking refund': 'बुकिंग रिफ़ंड',
  'Money owed back to a buyer: a booking cancelled or a loan refused.':
    'खरीदार को लौटाने का पैसा: बुकिंग रद्द या लोन नामंज़ूर।',
  'No booking refunds yet': 'अभी कोई बुकिंग रिफ़ंड नहीं',
  'When a booking is cancelled, raise the refund against its demand bill.':
    'बुकिंग रद्द हो तो उसके डिमांड बिल पर रिफ़ंड बनाएँ।',
  '+ New booking refund': '+ नया बुकिंग रिफ़ंड',
  'e.g. Flat B-402 for Ramesh Patel · agreement by Monday':
    'जैसे रमेश पटेल के लिए फ़्लैट B-402 · सोमवार तक एग्रीमेंट',
  'e.g. Cost sheet for a 2 BHK flat · valid 7 days': 'जैसे 2 BHK फ़्लैट की कॉस्ट शीट · 7 दिन मान्य',
  'e.g. Quotation for shop G-12 with parking · valid 7 days':
    'जैसे पार्किंग के साथ दुकान G-12 का कोटेशन · 7 दिन मान्य',
  'Add what you charge for beside the flat — legal work, maintenance, a club.':
    'फ़्लैट के अलावा जिसके पैसे लेते हैं वह जोड़ें — कानूनी काम, मेंटेनेंस, क्लब।',
  'Suppliers & contractors': 'सप्लायर और ठेकेदार',
  'Add a buyer to keep their unit, their stages and what is due next.':
    'खरीदार जोड़ें, ताकि उनकी यूनिट, स्टेज और अगला बकाया याद रहे।',
  'Your vehicle list is empty': 'आपकी गाड़ियों की सूची खाली है',
  'Add each vehicle model once, with its HSN and warranty, and it is ready every time you book or bill.':
    'हर मॉडल एक बार HSN और वारंटी के साथ जोड़ें, फिर हर बुकिंग और बिल में तैयार मिलेगा।',
  'Vehicle models and accessories, with live stock by chassis, GST rate, HSN and warranty.':
    'गाड़ियों के मॉडल और एक्सेसरी, चेसिस से ताज़ा स्टॉक, GST रेट, HSN और वारंटी के साथ।',
  'e.g. Honda Activa 6G · HSN 8711 · ₹82,000': 'जैसे Honda Activa 6G · HSN 8711 · ₹82,000',
  'Activa, scooter': 'Activa, स्कूटर',
  'What customers also call it — "Activa" for the Honda Activa 6G. Search and voice find it by these too.':
    'ग्राहक इसे और क्या कहते हैं — Honda Activa 6G के लिए "Activa"। खोज और आवाज़ इन नामों से भी ढूँढती है।',
  'Returns & cancellations': 'वापसी और रद्द बुकिंग',
  'Vehicle return': 'गाड़ी वापसी',
  'Vehicles back from a customer (booking cancelled or loan rejected), money owed to them.':
    'ग्राहक से लौटी गाड़ियाँ (बुकिंग रद्द या लोन नामंज़ूर), उन्हें देने का पैसा।',
  'No vehicle returns yet': 'अभी कोई गाड़ी वापसी नहीं',
  'When a booking is cancelled or a vehicle comes back, raise a return against its bill.':
    'बुकिंग रद्द हो या गाड़ी लौटे तो उसके बिल पर वापसी बनाएँ।',
  '+ New vehicle return': '+ नई गाड़ी वापसी',
  Bookings: 'बुकिंग',
  '+ New Booking': '+ नई बुकिंग',
  'No bookings yet': 'अभी कोई बुकिंग नहीं',
  'Booking {0}': 'बुकिंग {0}',
  'e.g. Activa 6G, black, booked by Ramesh Patel · deliver by Monday':
    'जैसे Activa 6G, काली, रमेश पटेल की बुकिंग · सोमवार तक डिलीवरी',
  'Delivery Notes': 'डिलीवरी नोट',
  'New Delivery Note': 'नया डिलीवरी नोट',
  'A price for the vehicle, before the booking. Not a bill. An accepted one becomes an invoice without being retyped.':
    'बुकिंग से पहले गाड़ी की कीमत। यह बिल नहीं है। मंज़ूर होने पर दोबारा लिखे बिना बिल बन जाता है।',
  'e.g. Estimate for the on-road price of an Activa 6G · valid 7 days':
    'जैसे Activa 6G की ऑन-रोड कीमत का एस्टिमेट · 7 दिन मान्य',
  'e.g. Quotation for an Activa 6G with a helmet and insurance · valid 7 days':
    'जैसे हेलमेट और बीमे के साथ Activa 6G का कोटेशन · 7 दिन मान्य',
  'e.g. Estimate for a 3-month membership with a trainer · valid 7 days':
    'जैसे ट्रेनर के साथ 3 महीने की मेंबरशिप का एस्टिमेट · 7 दिन मान्य',
  'e.g. Quotation for a corporate gym tie-up · valid 15 days':
    'जैसे कंपनी के साथ जिम टाई-अप का कोटेशन · 15 दिन मान्य',
  'Add what you charge for beside the membership plans — a day pass, a trainer session, a locker.':
    'मेंबरशिप प्लान के अलावा जिसके पैसे लेते हैं वह जोड़ें — डे पास, ट्रेनर सेशन, लॉकर।',
  'A price for the membership or service, before the member joins. Not a bill. An accepted one becomes an invoice without being retyped.':
    'मेंबर बनने से पहले मेंबरशिप या सर्विस की कीमत। यह बिल नहीं है। मंज़ूर होने पर दोबारा लिखे बिना बिल बन जाता है।',
  'e.g. Estimate for a one-year JEE course · valid 7 days':
    'जैसे एक साल के JEE कोर्स का एस्टिमेट · 7 दिन मान्य',
  'e.g. Quotation for a school tie-up, 40 students · valid 15 days':
    'जैसे स्कूल टाई-अप का कोटेशन, 40 विद्यार्थी · 15 दिन मान्य',
  'Add what you charge for beside the fee plans — a test series, study material, an exam fee.':
    'फ़ीस प्लान के अलावा जिसके पैसे लेते हैं वह जोड़ें — टेस्ट सीरीज़, स्टडी मटीरियल, परीक्षा फ़ीस।',
  'A price for the course or service, before the student joins. Not a bill. An accepted one becomes an invoice without being retyped.':
    'विद्यार्थी के जुड़ने से पहले कोर्स या सर्विस की कीमत। यह बिल नहीं है। मंज़ूर होने पर दोबारा लिखे बिना बिल बन जाता है।',
  'e.g. Estimate for a new 100 Mbps connection · valid 7 days':
    'जैसे नए 100 Mbps कनेक्शन का एस्टिमेट · 7 दिन मान्य',
  'e.g. Quotation for broadband for 20 flats · valid 15 days':
    'जैसे 20 फ़्लैट के ब्रॉडबैंड का कोटेशन · 15 दिन मान्य',
  'Add what you charge for beside the monthly plans — installation, a set-top box, a reconnection.':
    'महीने के प्लान के अलावा जिसके पैसे लेते हैं वह जोड़ें — इंस्टॉलेशन, सेट-टॉप बॉक्स, दोबारा कनेक्शन।',
  'A price for the connection or service, before the work. Not a bill. An accepted one becomes an invoice without being retyped.':
    'काम से पहले कनेक्शन या सर्विस की कीमत। यह बिल नहीं है। मंज़ूर होने पर दोबारा लिखे बिना बिल बन जाता है।',
  'e.g. Estimate for a 20 x 20 tent for 2 days · valid 7 days':
    'जैसे 2 दिन के लिए 20 x 20 टेंट का एस्टिमेट · 7 दिन मान्य',
  'e.g. Quotation for 200 chairs for a wedding · valid 15 days':
    'जैसे शादी की 200 कुर्सियों का कोटेशन · 15 दिन मान्य',
  'Add the things you rent out and what you charge for — a tent, a chair, transport.':
    'जो किराये पर देते हैं और जिसके पैसे लेते हैं वह जोड़ें — टेंट, कुर्सी, ट्रांसपोर्ट।',
  'A price for the hire, before it goes out. Not a bill. An accepted one becomes an invoice without being retyped.':
    'सामान जाने से पहले किराये की कीमत। यह बिल नहीं है। मंज़ूर होने पर दोबारा लिखे बिना बिल बन जाता है।',
  'Rate list': 'रेट लिस्ट',
  Charges: 'चार्ज',
  Material: 'सामान',
  Goods: 'माल',
  'Kirana store': 'किराना दुकान',
  'Retail shop': 'रिटेल दुकान',
  'Healthcare / Pharmacy': 'मेडिकल स्टोर',
  'Restaurant / F&B': 'रेस्टोरेंट / खानपान',
  'Garments / Cloth': 'कपड़े / गारमेंट',
  Automobile: 'ऑटोमोबाइल',
  'Salon & services': 'सैलून और सर्विस',
  'Transport / logistics': 'ट्रांसपोर्ट / लॉजिस्टिक्स',
  Jewellery: 'ज्वेलरी',
  'Contractor / builder': 'ठेकेदार / बिल्डर',
  'Mandi commission agent': 'मंडी आढ़तिया',
  'Clinic / doctor': 'क्लिनिक / डॉक्टर',
  'Manufacturer / factory': 'निर्माता / फ़ैक्टरी',
  'Builder / real estate developer': 'बिल्डर / रियल एस्टेट डेवलपर',
  'Other — general shop': 'दूसरा — जनरल दुकान',
  Kirana: 'किराना',
  Retail: 'रिटेल',
  Pharmacy: 'मेडिकल स्टोर',
  Restaurant: 'रेस्टोरेंट',
  Services: 'सर्विस',
  Transport: 'ट्रांसपोर्ट',
  Contractor: 'ठेकेदार',
  Mandi: 'मंडी',
  Factory: 'फ़ैक्टरी',
  Clinic: 'क्लिनिक',
  'Real estate': 'रियल एस्टेट',
  'General shop': 'जनरल दुकान',
  'Sell parts, tyres, batteries and oil': 'पार्ट्स, टायर, बैटरी और ऑयल बेचें',
  Workshop: 'वर्कशॉप',
  'Repair and service: job cards, vehicle history, service reminders':
    'मरम्मत और सर्विस: जॉब कार्ड, गाड़ी का इतिहास, सर्विस के रिमाइंडर',
  'Sell new vehicles: chassis and engine no., booking, finance':
    'नई गाड़ियाँ बेचें: चेसिस और इंजन नं., बुकिंग, फ़ाइनेंस',
  'Everyday kirana': 'रोज़ का किराना',
  'Groceries, loose goods and the credit book': 'किराना, खुला सामान और उधार खाता',
  'Sweets & bakery': 'मिठाई और बेकरी',
  'Cake and festive advance orders, with an advance taken': 'केक और त्योहार के एडवांस ऑर्डर, एडवांस लेकर',
  'Daily delivery': 'रोज़ की डिलीवरी',
  'Milk, water cans, newspapers: a round each morning, one bill a month':
    'दूध, पानी के कैन, अखबार: हर सुबह का फेरा, महीने का एक बिल',
  Wholesale: 'होलसेल',
  'Sell to shops: a price level for each customer, schemes and free goods, dues by route and salesman':
    'दुकानों को बेचें: हर ग्राहक का रेट लेवल, स्कीम और मुफ़्त माल, रूट और सेल्समैन से बकाया',
  'Everyday retail': 'रोज़ का रिटेल',
  'Packaged goods, gifts and daily items': 'पैक सामान, गिफ़्ट और रोज़ की चीज़ें',
  'Electronics & mobiles': 'इलेक्ट्रॉनिक्स और मोबाइल',
  'IMEI, warranty, EMI and old-phone exchange': 'IMEI, वारंटी, EMI और पुराने फ़ोन का एक्सचेंज',
  'Hardware, paints & tiles': 'हार्डवेयर, पेंट और टाइल',
  'Sq ft, metre, roll and bag; boxes from sq ft; shade code':
    'Sq ft, मीटर, रोल और बोरी; sq ft से बॉक्स; शेड कोड',
  'Stationery & books': 'स्टेशनरी और किताबें',
  'Packs and rack numbers': 'पैक और रैक नंबर',
  Furniture: 'फ़र्नीचर',
  'Model, finish, warranty; delivery and fitting charges':
    'मॉडल, फ़िनिश, वारंटी; डिलीवरी और फ़िटिंग चार्ज',
  Electricals: 'बिजली का सामान',
  'Wire by metre or roll, model and warranty': 'तार मीटर या रोल से, मॉडल और वारंटी',
  'Agri inputs': 'खाद, बीज और दवा',
  'Fertiliser, seed, pesticide — bags, batch, expiry and licence numbers':
    'खाद, बीज, कीटनाशक — बोरी, बैच, एक्सपायरी और लाइसेंस नंबर',
  Optical: 'चश्मे की दुकान',
  'Frames, lenses, sunglasses — eye prescription and ready-on date':
    'फ़्रेम, लेंस, धूप के चश्मे — आँख का नंबर और तैयार होने की तारीख',
  'Scrap / kabadi dealer': 'स्क्रैप / कबाड़ी',
  "Old metal, paper and plastic bought by weight at the day's rate, reverse-charge self-invoice, sold to recyclers by weight":
    'पुरानी धातु, कागज़ और प्लास्टिक दिन के रेट पर तौल से खरीद, रिवर्स चार्ज का सेल्फ़ बिल, रीसाइकलर को तौल से बिक्री',
  'Cylinders, cans and crates': 'सिलिंडर, कैन और क्रेट',
  'LPG agency or can supplier: containers out on a deposit, exchanged empty for full, taken back with the refund':
    'LPG एजेंसी या कैन सप्लायर: डिपॉज़िट पर डिब्बे, खाली के बदले भरा, वापसी पर डिपॉज़िट वापस',
  'Walk-in services': 'सीधे आने वाले ग्राहक',
  'Salon, beauty, tailoring: services and products on one bill':
    'सैलून, ब्यूटी, सिलाई: सर्विस और सामान एक ही बिल पर',
  'Salon & beauty': 'सैलून और ब्यूटी',
  'Appointments and a walk-in queue, packages and wallet, rate card, client history':
    'अपॉइंटमेंट और कतार, पैकेज और वॉलेट, रेट कार्ड, ग्राहक का इतिहास',
  'Gym & fitness': 'जिम और फ़िटनेस',
  'Members on packs: renewals due, pause and resume': 'पैक पर मेंबर: रिन्यूअल, रोकना और फिर शुरू करना',
  'Coaching & tuition': 'कोचिंग और ट्यूशन',
  "Students, class or batch, the guardian's phone and fees":
    'विद्यार्थी, क्लास या बैच, अभिभावक का फ़ोन और फ़ीस',
  'Cable TV & internet': 'केबल TV और इंटरनेट',
  'Subscribers on monthly plans, collection by area': 'महीने के प्लान पर ग्राहक, इलाके से वसूली',
  Rentals: 'किराये का काम',
  'Tent house, equipment, costumes, cameras: out and back, deposit, rent by day or hour':
    'टेंट हाउस, उपकरण, कॉस्ट्यूम, कैमरे: जाना और लौटना, डिपॉज़िट, दिन या घंटे का किराया',
  'Tailoring & boutique': 'सिलाई और बुटीक',
  'Tailoring orders: measurements, cloth received, trial and delivery day, karigar pay':
    'सिलाई के ऑर्डर: नाप, मिला कपड़ा, ट्रायल और डिलीवरी का दिन, कारीगर की मज़दूरी',
  'Weddings & events': 'शादी और इवेंट',
  'Event bookings: day, venue, guests, per-plate or per-day rate, advance in instalments, vendors; halls too':
    'इवेंट की बुकिंग: दिन, जगह, मेहमान, प्रति प्लेट या प्रति दिन रेट, किस्तों में एडवांस, वेंडर; हॉल भी',
  'Laundry & dry cleaning': 'लॉन्ड्री और ड्राई क्लीनिंग',
  'Bags with a tag number, a rate list, express surcharge, pickup and delivery, a ready message and a monthly account':
    'टैग नंबर वाले बैग, रेट लिस्ट, एक्सप्रेस चार्ज, ले जाना और पहुँचाना, तैयार होने का संदेश और महीने का हिसाब',
  'Manpower, security & housekeeping agency': 'मैनपावर, सिक्योरिटी और हाउसकीपिंग एजेंसी',
  'Contracts by post and shift, attendance, and a monthly bill with PF, ESI, bonus and service charge as separate lines':
    'पोस्ट और शिफ़्ट के कॉन्ट्रैक्ट, हाज़िरी, और महीने का बिल जिसमें PF, ESI, बोनस और सर्विस चार्ज अलग लाइनों में',
  'Appliance service (AMC)': 'उपकरण की सर्विस (AMC)',
  'Yearly service contracts: visit schedule, visit tickets with parts used, site addresses and renewal':
    'साल के सर्विस कॉन्ट्रैक्ट: विज़िट का समय, लगे पार्ट्स के साथ विज़िट टिकट, साइट के पते और रिन्यूअल',
  'Travel agent & ticket booking': 'ट्रैवल एजेंट और टिकट बुकिंग',
  'Bookings for air, bus, train, hotel, visa and passport: the fare goes to the supplier, your service fee is billed, and the commission from the supplier is billed to the supplier':
    'हवाई, बस, ट्रेन, होटल, वीज़ा और पासपोर्ट की बुकिंग: किराया सप्लायर को जाता है, आपकी सर्विस फ़ीस का बिल बनता है, और सप्लायर से मिलने वाले कमीशन का बिल सप्लायर को',
  'Recharge, DTH & CSC centre': 'रिचार्ज, DTH और CSC सेंटर',
  'Mobile and DTH recharge, bill payment, CSC and cyber cafe work: a prepaid wallet, your fee and commission, and a day-end cash count':
    'मोबाइल और DTH रिचार्ज, बिल भुगतान, CSC और साइबर कैफ़े का काम: प्रीपेड वॉलेट, आपकी फ़ीस और कमीशन, और दिन के अंत में नकद की गिनती',
  'Printing press & packaging': 'प्रिंटिंग प्रेस और पैकेजिंग',
  'Print jobs: size, paper weight, colours, quantity, plates and setup charge, proofs, paper and ink used, job costing and a delivery challan':
    'छपाई के काम: साइज़, कागज़ का वज़न, रंग, मात्रा, प्लेट और सेटअप चार्ज, प्रूफ़, लगा कागज़ और स्याही, काम की लागत और डिलीवरी चालान',
  'Everyday pharmacy': 'रोज़ का मेडिकल',
  'Medicines over the counter': 'काउंटर से दवा',
  'Wholesale distributor': 'होलसेल डिस्ट्रीब्यूटर',
  'Sell to chemists and clinics: a price level for each customer, schemes and free goods, dues by route and salesman':
    'मेडिकल स्टोर और क्लिनिक को बेचें: हर ग्राहक का रेट लेवल, स्कीम और मुफ़्त माल, रूट और सेल्समैन से बकाया',
  'Everyday garments': 'रोज़ के कपड़े',
  'Clothes by size and colour, over the counter': 'साइज़ और रंग से कपड़े, काउंटर पर',
  'Cloth trader (textile)': 'कपड़ा व्यापारी (टेक्सटाइल)',
  'Design number and quality, payment terms of 30, 45 or 60 days with a discount for paying early; cloth rolls, agents and job work':
    'डिज़ाइन नंबर और क्वालिटी, 30, 45 या 60 दिन का भुगतान और जल्दी देने पर छूट; थान, एजेंट और जॉब वर्क',
  'Jewellery shop': 'ज्वेलरी की दुकान',
  'Gold, silver and platinum ornaments from the daily metal rate':
    'रोज़ के भाव से सोने, चाँदी और प्लैटिनम के गहने',
  'Diamonds & gems': 'हीरे और रत्न',
  'Parcels by carat with size, clarity, colour and certificate; sales and job work billed per carat; broker commission':
    'कैरेट से पार्सल, साइज़, क्लैरिटी, रंग और सर्टिफ़िकेट के साथ; बिक्री और जॉब वर्क प्रति कैरेट; दलाल का कमीशन',
  'Tables, kitchen tickets and the menu': 'टेबल, रसोई के टिकट और मेनू',
  Rooms: 'कमरे',
  'Lodge or guest house: room board, check-in and check-out, one bill a stay':
    'लॉज या गेस्ट हाउस: कमरों का बोर्ड, चेक-इन और चेक-आउट, एक ठहराव का एक बिल',
  'Goods transport': 'माल ढुलाई',
  'Lorry receipts, freight bills and the fleet': 'बिल्टी (LR), भाड़े के बिल और गाड़ियाँ',
  'Courier & cargo': 'कूरियर और कार्गो',
  'Parcels with a weight-slab rate chart, cash on delivery and its remittance, franchise commission':
    'वज़न के स्लैब से रेट वाले पार्सल, कैश ऑन डिलीवरी और उसकी रकम, फ़्रैंचाइज़ी कमीशन',
  'Arrivals, auction sales, buyer bills and pattis for the farmers':
    'आवक, नीलामी, खरीदारों के बिल और किसानों की पट्टी',
  'Cold store / warehouse': 'कोल्ड स्टोर / गोदाम',
  'Goods of depositors by lot and bag count, rent per bag per season, loans against the stock':
    'जमाकर्ताओं का माल लॉट और बोरी से, सीज़न का प्रति बोरी किराया, माल पर लोन',
  'Dairy collection centre': 'दूध कलेक्शन सेंटर',
  'Milk from farmers by litre with fat and SNF, a 10-day payment cycle, cattle feed on credit':
    'किसानों का दूध लीटर से, फ़ैट और SNF के साथ, 10 दिन का भुगतान, उधार पर पशु आहार',
  'Doctor / OPD': 'डॉक्टर / OPD',
  'Patients, visits, consultation and procedure bills, follow-ups':
    'मरीज़, विज़िट, कंसल्टेशन और प्रोसीजर के बिल, फ़ॉलो-अप',
  'Pathology / diagnostic lab': 'पैथोलॉजी / डायग्नोस्टिक लैब',
  'A test list with sample and report numbers, results and a report slip':
    'टेस्ट की सूची, सैंपल और रिपोर्ट नंबर, नतीजे और रिपोर्ट की पर्ची',
  'Dental clinic': 'डेंटल क्लिनिक',
  'Treatment plans of visits with a procedure list, a tooth and a note for each visit':
    'विज़िट के साथ इलाज की योजना, प्रोसीजर की सूची, हर विज़िट का दाँत और नोट',
  Physiotherapy: 'फ़िज़ियोथेरेपी',
  'Therapy plans of sessions with a procedure list and a note for each session':
    'सेशन के साथ थेरेपी की योजना, प्रोसीजर की सूची और हर सेशन का नोट',
  'Vet / animal clinic': 'पशु चिकित्सालय',
  'The animal and its owner, treatment plans of visits with a procedure list and a note':
    'पशु और उसका मालिक, विज़िट के साथ इलाज की योजना, प्रोसीजर की सूची और नोट',
  'Make goods from raw material: recipe (bill of materials), production entries, wastage and scrap':
    'कच्चे माल से माल बनाएँ: रेसिपी (BOM), उत्पादन की एंट्री, बर्बादी और स्क्रैप',
  'Job work': 'जॉब वर्क',
  'Goods sent to a job worker or received to process: challan out and in, return tracking, due-back days and ITC-04 data':
    'जॉब वर्कर को भेजा या काम के लिए आया माल: जाने और आने का चालान, वापसी पर नज़र, लौटने के दिन और ITC-04 का डेटा',
  'Mill & processing': 'मिल और प्रोसेसिंग',
  'Weighbridge slip, yield and recovery, by-products, grinding for the customer':
    'काँटे की पर्ची, उपज और रिकवरी, बाय-प्रोडक्ट, ग्राहक के लिए पिसाई',
  'Tiles & ceramics': 'टाइल और सिरेमिक',
  'Shade, calibre and grade; cartons and pallets on each truck; the broker or agent commission; truck-wise loading':
    'शेड, कैलिबर और ग्रेड; हर ट्रक पर कार्टन और पैलेट; दलाल या एजेंट का कमीशन; ट्रक से लोडिंग',
  Chemicals: 'केमिकल',
  'Batch, test certificate and safety sheet; drums, bags and boxes; a hazardous-goods note on the loading list and the challan':
    'बैच, टेस्ट सर्टिफ़िकेट और सेफ़्टी शीट; ड्रम, बोरी और बॉक्स; लोडिंग सूची और चालान पर खतरनाक माल का नोट',
  Members: 'मेंबर',
  Member: 'मेंबर',
  '+ Add member': '+ मेंबर जोड़ें',
  'Membership plans': 'मेंबरशिप प्लान',
  '+ New membership plan': '+ नया मेंबरशिप प्लान',
  'No members yet': 'अभी कोई मेंबर नहीं',
  'Add a member on a plan: the first bill is made for you to check and issue.':
    'प्लान पर मेंबर जोड़ें: पहला बिल आपके जाँचने और देने के लिए बन जाता है।',
  'Search members': 'मेंबर खोजें',
  Students: 'विद्यार्थी',
  Student: 'विद्यार्थी',
  '+ Admit student': '+ विद्यार्थी का दाखिला',
  'Fee plans': 'फ़ीस प्लान',
  '+ New fee plan': '+ नया फ़ीस प्लान',
  'No students yet': 'अभी कोई विद्यार्थी नहीं',
  'Admit a student on a fee plan: the first fee bill is made for you to check and issue.':
    'फ़ीस प्लान पर विद्यार्थी का दाखिला करें: पहला फ़ीस बिल आपके जाँचने और देने के लिए बन जाता है।',
  'Search students': 'विद्यार्थी खोजें',
  Subscribers: 'सब्सक्राइबर',
  Subscriber: 'सब्सक्राइबर',
  '+ Add subscriber': '+ सब्सक्राइबर जोड़ें',
  Packages: 'पैकेज',
  '+ New package': '+ नया पैकेज',
  'No subscribers yet': 'अभी कोई सब्सक्राइबर नहीं',
  "Add a subscriber on a package: each month's bill is made for you to check and issue.":
    'पैकेज पर सब्सक्राइबर जोड़ें: हर महीने का बिल आपके जाँचने और देने के लिए बन जाता है।',
  'Search subscribers': 'सब्सक्राइबर खोजें',
  'Forget this for good?': 'इसे हमेशा के लिए हटाएँ?',
  'This is forgotten with it, and stands in no book: {0}. If you enter the first one again, all of it goes along.':
    'साथ में यह भी हट जाएगा, और किसी खाते में नहीं रहेगा: {0}। पहली एंट्री फिर से डालें, तो यह सब साथ चला जाएगा।',
}
