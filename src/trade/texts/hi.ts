export const hi: Readonly<Record<string, string>> = {
  "Check the doctor's registration number - it has digits, like MMC-123456":
    'डॉक्टर का रजिस्ट्रेशन नंबर जाँचें - उसमें अंक होते हैं, जैसे MMC-123456',
  '{0}: must be text': '{0}: अक्षर लिखें',
  '{0}: too long (max {1})': '{0}: बहुत लंबा है (ज़्यादा से ज़्यादा {1})',
  '{0}: not in the right form': '{0}: सही रूप में नहीं है',
  '{0}: not in the right form ({1})': '{0}: सही रूप में नहीं है ({1})',
  '{0}: not a valid number - check the last digit': '{0}: नंबर सही नहीं है - आख़िरी अंक जाँचें',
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
  'This IMEI is not valid - check the last digit': 'यह IMEI सही नहीं है - आख़िरी अंक जाँचें',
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
  'Kirana store': 'किराना दुकान',
  'Retail shop': 'रिटेल दुकान',
  'Healthcare / Pharmacy': 'मेडिकल / फ़ार्मेसी',
  'Restaurant / F&B': 'रेस्टोरेंट / खाना-पीना',
  'Garments / Cloth': 'रेडीमेड / कपड़ा',
  Automobile: 'ऑटोमोबाइल',
  'Salon & services': 'सैलून और सेवाएँ',
  'Transport / logistics': 'ट्रांसपोर्ट / माल ढुलाई',
  Jewellery: 'ज्वेलरी',
  'Contractor / builder': 'ठेकेदार / बिल्डर',
  'Mandi commission agent': 'मंडी आढ़तिया',
  'Clinic / doctor': 'क्लिनिक / डॉक्टर',
  'Manufacturer / factory': 'निर्माता / फ़ैक्टरी',
  'Builder / real estate developer': 'बिल्डर / रियल एस्टेट डेवलपर',
  'Other — general shop': 'अन्य — सामान्य दुकान',
  Parts: 'पार्ट्स',
  'Sell parts, tyres, batteries and oil': 'पार्ट्स, टायर, बैटरी और ऑयल की बिक्री',
  Workshop: 'वर्कशॉप',
  'Repair and service: job cards, vehicle history, service reminders':
    'मरम्मत और सर्विस: जॉब कार्ड, गाड़ी का इतिहास, सर्विस की याद',
  Vehicles: 'गाड़ियाँ',
  'Sell new vehicles: chassis and engine no., booking, finance':
    'नई गाड़ियों की बिक्री: चेसिस और इंजन नंबर, बुकिंग, फ़ाइनेंस',
  'Everyday kirana': 'रोज़ का किराना',
  'Groceries, loose goods and the credit book': 'राशन, खुला माल और उधार खाता',
  'Sweets & bakery': 'मिठाई और बेकरी',
  'Cake and festive advance orders, with an advance taken':
    'केक और त्योहार के एडवांस ऑर्डर, एडवांस रकम के साथ',
  'Daily delivery': 'रोज़ की डिलीवरी',
  'Milk, water cans, newspapers: a round each morning, one bill a month':
    'दूध, पानी के कैन, अख़बार: हर सुबह फेरी, महीने का एक बिल',
  Wholesale: 'थोक',
  'Sell to shops: a price level for each customer, schemes and free goods, dues by route and salesman':
    'दुकानों को बिक्री: हर ग्राहक का अपना दाम, स्कीम और मुफ़्त माल, रूट और सेल्समैन के हिसाब से बाकी',
  'Everyday retail': 'रोज़ का रिटेल',
  'Packaged goods, gifts and daily items': 'पैक सामान, गिफ़्ट और रोज़ की चीज़ें',
  'Electronics & mobiles': 'इलेक्ट्रॉनिक्स और मोबाइल',
  'IMEI, warranty, EMI and old-phone exchange': 'IMEI, वारंटी, EMI और पुराने फ़ोन का एक्सचेंज',
  'Hardware, paints & tiles': 'हार्डवेयर, पेंट और टाइल्स',
  'Sq ft, metre, roll and bag; boxes from sq ft; shade code':
    'Sq ft, मीटर, रोल और बैग; sq ft से बॉक्स; शेड कोड',
  'Stationery & books': 'स्टेशनरी और किताबें',
  'Packs and rack numbers': 'पैक और रैक नंबर',
  Furniture: 'फ़र्नीचर',
  'Model, finish, warranty; delivery and fitting charges':
    'मॉडल, फ़िनिश, वारंटी; डिलीवरी और फ़िटिंग का ख़र्च',
  Electricals: 'बिजली का सामान',
  'Wire by metre or roll, model and warranty': 'मीटर या रोल से तार, मॉडल और वारंटी',
  'Agri inputs': 'खाद-बीज-दवा',
  'Fertiliser, seed, pesticide — bags, batch, expiry and licence numbers':
    'खाद, बीज, कीटनाशक — बोरी, बैच, एक्सपायरी और लाइसेंस नंबर',
  Optical: 'चश्मे',
  'Frames, lenses, sunglasses — eye prescription and ready-on date':
    'फ़्रेम, लेंस, धूप के चश्मे — आँख का नंबर और तैयार होने की तारीख',
  'Scrap / kabadi dealer': 'कबाड़ी / स्क्रैप डीलर',
  "Old metal, paper and plastic bought by weight at the day's rate, reverse-charge self-invoice, sold to recyclers by weight":
    'पुराना लोहा, काग़ज़ और प्लास्टिक दिन के भाव से तौलकर ख़रीद, रिवर्स चार्ज का सेल्फ़-इनवॉइस, रीसाइक्लर को तौलकर बिक्री',
  'Cylinders, cans and crates': 'सिलेंडर, कैन और क्रेट',
  'LPG agency or can supplier: containers out on a deposit, exchanged empty for full, taken back with the refund':
    'LPG एजेंसी या कैन सप्लायर: डिपॉज़िट पर बर्तन, ख़ाली के बदले भरा, वापसी पर डिपॉज़िट लौटाना',
  'Walk-in services': 'सीधे आने वाले ग्राहकों की सेवा',
  'Salon, beauty, tailoring: services and products on one bill':
    'सैलून, ब्यूटी, सिलाई: सेवा और सामान एक ही बिल पर',
  'Salon & beauty': 'सैलून और ब्यूटी',
  'Appointments and a walk-in queue, packages and wallet, rate card, client history':
    'अपॉइंटमेंट और कतार, पैकेज और वॉलेट, रेट कार्ड, ग्राहक का इतिहास',
  'Gym & fitness': 'जिम और फ़िटनेस',
  'Members on packs: renewals due, pause and resume':
    'पैक वाले सदस्य: रिन्यू की तारीख, रोकना और फिर शुरू करना',
  'Coaching & tuition': 'कोचिंग और ट्यूशन',
  "Students, class or batch, the guardian's phone and fees":
    'विद्यार्थी, क्लास या बैच, अभिभावक का फ़ोन और फ़ीस',
  'Cable TV & internet': 'केबल TV और इंटरनेट',
  'Subscribers on monthly plans, collection by area': 'मासिक प्लान के ग्राहक, इलाक़े के हिसाब से वसूली',
  Rentals: 'किराए पर देना',
  'Tent house, equipment, costumes, cameras: out and back, deposit, rent by day or hour':
    'टेंट हाउस, मशीनें, पोशाक, कैमरे: देना और वापसी, डिपॉज़िट, दिन या घंटे का किराया',
  'Tailoring & boutique': 'सिलाई और बुटीक',
  'Tailoring orders: measurements, cloth received, trial and delivery day, karigar pay':
    'सिलाई के ऑर्डर: नाप, मिला कपड़ा, ट्रायल और डिलीवरी का दिन, कारीगर की मज़दूरी',
  'Weddings & events': 'शादी और इवेंट',
  'Event bookings: day, venue, guests, per-plate or per-day rate, advance in instalments, vendors; halls too':
    'इवेंट बुकिंग: दिन, जगह, मेहमान, प्लेट या दिन का रेट, किस्तों में एडवांस, वेंडर; हॉल भी',
  'Laundry & dry cleaning': 'लॉन्ड्री और ड्राई क्लीनिंग',
  'Bags with a tag number, a rate list, express surcharge, pickup and delivery, a ready message and a monthly account':
    'टैग नंबर वाले बैग, रेट लिस्ट, एक्सप्रेस का अलग चार्ज, पिकअप और डिलीवरी, तैयार होने का मैसेज और मासिक खाता',
  'Manpower, security & housekeeping agency': 'मैनपावर, सिक्योरिटी और हाउसकीपिंग एजेंसी',
  'Contracts by post and shift, attendance, and a monthly bill with PF, ESI, bonus and service charge as separate lines':
    'पोस्ट और शिफ़्ट के कॉन्ट्रैक्ट, हाज़िरी, और PF, ESI, बोनस व सर्विस चार्ज की अलग लाइनों वाला मासिक बिल',
  'Appliance service (AMC)': 'उपकरण सर्विस (AMC)',
  'Yearly service contracts: visit schedule, visit tickets with parts used, site addresses and renewal':
    'सालाना सर्विस कॉन्ट्रैक्ट: विज़िट का समय, लगे पार्ट्स के साथ विज़िट टिकट, साइट के पते और रिन्यू',
  'Travel agent & ticket booking': 'ट्रैवल एजेंट और टिकट बुकिंग',
  'Bookings for air, bus, train, hotel, visa and passport: the fare goes to the supplier, your service fee is billed, and the commission from the supplier is billed to the supplier':
    'हवाई जहाज़, बस, ट्रेन, होटल, वीज़ा और पासपोर्ट की बुकिंग: किराया सप्लायर को, आपकी सर्विस फ़ीस का बिल ग्राहक को, और कमीशन का बिल सप्लायर को',
  'Recharge, DTH & CSC centre': 'रिचार्ज, DTH और CSC सेंटर',
  'Mobile and DTH recharge, bill payment, CSC and cyber cafe work: a prepaid wallet, your fee and commission, and a day-end cash count':
    'मोबाइल और DTH रिचार्ज, बिल भुगतान, CSC और साइबर कैफ़े का काम: प्रीपेड वॉलेट, आपकी फ़ीस और कमीशन, और दिन के अंत में नकद गिनती',
  'Printing press & packaging': 'प्रिंटिंग प्रेस और पैकेजिंग',
  'Print jobs: size, paper weight, colours, quantity, plates and setup charge, proofs, paper and ink used, job costing and a delivery challan':
    'छपाई के काम: साइज़, काग़ज़ का वज़न, रंग, मात्रा, प्लेट और सेटअप का चार्ज, प्रूफ़, लगा काग़ज़ और स्याही, काम की लागत और डिलीवरी चालान',
  'Everyday pharmacy': 'रोज़ की मेडिकल दुकान',
  'Medicines over the counter': 'काउंटर पर दवाइयाँ',
  'Wholesale distributor': 'थोक डिस्ट्रिब्यूटर',
  'Sell to chemists and clinics: a price level for each customer, schemes and free goods, dues by route and salesman':
    'केमिस्ट और क्लिनिक को बिक्री: हर ग्राहक का अपना दाम, स्कीम और मुफ़्त माल, रूट और सेल्समैन के हिसाब से बाकी',
  'Everyday garments': 'रोज़ के रेडीमेड कपड़े',
  'Clothes by size and colour, over the counter': 'साइज़ और रंग के हिसाब से कपड़े, काउंटर पर',
  'Cloth trader (textile)': 'कपड़ा व्यापारी (टेक्सटाइल)',
  'Design number and quality, payment terms of 30, 45 or 60 days with a discount for paying early; cloth rolls, agents and job work':
    'डिज़ाइन नंबर और क्वालिटी, 30, 45 या 60 दिन की उधारी और जल्दी भुगतान पर छूट; कपड़े के थान, एजेंट और जॉब वर्क',
  'Jewellery shop': 'ज्वेलरी की दुकान',
  'Gold, silver and platinum ornaments from the daily metal rate':
    'रोज़ के भाव से सोना, चाँदी और प्लैटिनम के गहने',
  'Diamonds & gems': 'हीरे और रत्न',
  'Parcels by carat with size, clarity, colour and certificate; sales and job work billed per carat; broker commission':
    'कैरेट के पार्सल, साइज़, क्लैरिटी, रंग और सर्टिफ़िकेट के साथ; बिक्री और जॉब वर्क का बिल प्रति कैरेट; दलाल का कमीशन',
  Restaurant: 'रेस्टोरेंट',
  'Tables, kitchen tickets and the menu': 'टेबल, किचन टिकट और मेन्यू',
  Rooms: 'कमरे',
  'Lodge or guest house: room board, check-in and check-out, one bill a stay':
    'लॉज या गेस्ट हाउस: रूम बोर्ड, चेक-इन और चेक-आउट, पूरे ठहराव का एक बिल',
  'Goods transport': 'माल ट्रांसपोर्ट',
  'Lorry receipts, freight bills and the fleet': 'बिल्टी (LR), भाड़ा बिल और गाड़ियाँ',
  'Courier & cargo': 'कूरियर और कार्गो',
  'Parcels with a weight-slab rate chart, cash on delivery and its remittance, franchise commission':
    'वज़न के स्लैब वाले रेट से पार्सल, कैश ऑन डिलीवरी और उसका भुगतान, फ़्रेंचाइज़ी कमीशन',
  'Arrivals, auction sales, buyer bills and pattis for the farmers':
    'आवक, नीलामी की बिक्री, ख़रीदार के बिल और किसानों की पट्टी',
  'Cold store / warehouse': 'कोल्ड स्टोर / गोदाम',
  'Goods of depositors by lot and bag count, rent per bag per season, loans against the stock':
    'जमा करने वालों का माल लॉट और बोरी के हिसाब से, हर बोरी का सीज़न का किराया, माल पर क़र्ज़',
  'Dairy collection centre': 'दूध संकलन केंद्र',
  'Milk from farmers by litre with fat and SNF, a 10-day payment cycle, cattle feed on credit':
    'किसानों से लीटर में दूध, फ़ैट और SNF के साथ, 10 दिन का भुगतान, उधार पर पशु आहार',
  'Doctor / OPD': 'डॉक्टर / OPD',
  'Patients, visits, consultation and procedure bills, follow-ups':
    'मरीज़, विज़िट, फ़ीस और प्रोसीजर के बिल, फ़ॉलो-अप',
  'Pathology / diagnostic lab': 'पैथोलॉजी / जाँच लैब',
  'A test list with sample and report numbers, results and a report slip':
    'जाँच की सूची, सैंपल और रिपोर्ट नंबर, नतीजे और रिपोर्ट पर्ची',
  'Dental clinic': 'दाँतों का क्लिनिक',
  'Treatment plans of visits with a procedure list, a tooth and a note for each visit':
    'विज़िट वाले इलाज के प्लान, प्रोसीजर की सूची, हर विज़िट का दाँत और नोट',
  Physiotherapy: 'फ़िज़ियोथेरेपी',
  'Therapy plans of sessions with a procedure list and a note for each session':
    'सेशन वाले थेरेपी प्लान, प्रोसीजर की सूची और हर सेशन का नोट',
  'Vet / animal clinic': 'पशु क्लिनिक',
  'The animal and its owner, treatment plans of visits with a procedure list and a note':
    'पशु और उसका मालिक, विज़िट वाले इलाज के प्लान, प्रोसीजर की सूची और नोट',
  Factory: 'फ़ैक्टरी',
  'Make goods from raw material: recipe (bill of materials), production entries, wastage and scrap':
    'कच्चे माल से सामान बनाना: रेसिपी (bill of materials), उत्पादन की एंट्री, वेस्टेज और स्क्रैप',
  'Job work': 'जॉब वर्क',
  'Goods sent to a job worker or received to process: challan out and in, return tracking, due-back days and ITC-04 data':
    'जॉब वर्कर को भेजा या काम के लिए आया माल: जाने-आने का चालान, वापसी पर नज़र, लौटाने के दिन और ITC-04 का डेटा',
  'Mill & processing': 'मिल और प्रोसेसिंग',
  'Weighbridge slip, yield and recovery, by-products, grinding for the customer':
    'काँटे की पर्ची, उपज और रिकवरी, सह-उत्पाद, ग्राहक के लिए पिसाई',
  'Tiles & ceramics': 'टाइल्स और सिरेमिक',
  'Shade, calibre and grade; cartons and pallets on each truck; the broker or agent commission; truck-wise loading':
    'शेड, कैलिबर और ग्रेड; हर ट्रक पर कार्टन और पैलेट; दलाल या एजेंट का कमीशन; ट्रक के हिसाब से लोडिंग',
  Chemicals: 'केमिकल',
  'Batch, test certificate and safety sheet; drums, bags and boxes; a hazardous-goods note on the loading list and the challan':
    'बैच, टेस्ट सर्टिफ़िकेट और सेफ़्टी शीट; ड्रम, बैग और बॉक्स; लोडिंग लिस्ट और चालान पर ख़तरनाक माल की सूचना',
}
