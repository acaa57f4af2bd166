/**
 * Maps the same English wording as gu to Hindi, again with the English sentence as the key and the
 * translation as the value. The two maps are independent objects that share no state, so a key
 * added or reworded in one has to be changed in the other by hand, or the text is found in one
 * language and not in the other. The order of entries differs between them in places, such as the
 * medicine and blood questions, and has no effect, because a lookup goes by key. Templates come
 * back with their numbered slots unfilled.
 */
export const hi: Readonly<Record<string, string>> = {
  'This comes to far too much for one document. Check the quantities and the prices.':
    'एक दस्तावेज़ के लिए यह रकम बहुत ज़्यादा है। मात्रा और दाम जाँचें।',
  Freight: 'भाड़ा',
  Packing: 'पैकिंग',
  Delivery: 'डिलीवरी',
  Fitting: 'फ़िटिंग',
  Handling: 'लदाई-उतराई',
  AMC: 'AMC',
  Other: 'दूसरा',
  'Cash taken from this customer today is now {0}. Cash of {1} or more in a day from one person is not allowed (Income-tax s.269ST). Take the rest by bank, UPI or cheque.':
    'इस ग्राहक से आज लिया नकद अब {0} है। एक दिन में एक व्यक्ति से {1} या ज़्यादा नकद लेना मना है (Income-tax s.269ST)। बाकी रकम बैंक, UPI या चेक से लें।',
  'Cash paid to this supplier today is now {0}. Above {1} in a day, the expense can be disallowed (Income-tax s.40A(3)).':
    'इस सप्लायर को आज दिया नकद अब {0} है। एक दिन में {1} से ज़्यादा होने पर यह खर्च अमान्य हो सकता है (Income-tax s.40A(3))।',
  'A loan or deposit of Rs 20,000 or more in cash is not allowed, whether taken or repaid (Income-tax s.269SS, s.269T). Use a bank transfer, UPI or cheque.':
    'Rs 20,000 या ज़्यादा का उधार या जमा नकद में लेना या लौटाना मना है (Income-tax s.269SS, s.269T)। बैंक ट्रांसफ़र, UPI या चेक से करें।',
  'A food shop must print its 14-digit FSSAI number on every bill. Add it under Menu › Your business, then issue the bill.':
    'खाने-पीने की दुकान को हर बिल पर अपना 14 अंकों का FSSAI नंबर छापना होता है। इसे मेनू › आपका बिज़नेस में जोड़ें, फिर बिल बनाएँ।',
  "This shop issues bills without an FSSAI number, on the owner's reason.":
    'यह दुकान मालिक के दिए कारण पर बिना FSSAI नंबर के बिल बनाती है।',
  'The first two digits of the GSTIN do not match the state chosen — fix one of them':
    'GSTIN के पहले दो अंक चुने हुए राज्य से मेल नहीं खाते — दोनों में से एक ठीक करें',
  'A GSTIN is 15 letters and digits, like 24ABCDE1234F1Z6 — check what you typed':
    'GSTIN में 15 अक्षर और अंक होते हैं, जैसे 24ABCDE1234F1Z6 — जो लिखा है उसे जाँचें',
  'The first two digits of this GSTIN are not a state — check them':
    'इस GSTIN के पहले दो अंक किसी राज्य के नहीं हैं — उन्हें जाँचें',
  'This GSTIN is not valid — check the last character': 'यह GSTIN सही नहीं है — आखिरी अक्षर जाँचें',
  'One of the transport or order details is too long.':
    'ट्रांसपोर्ट या ऑर्डर की कोई जानकारी बहुत लंबी है।',
  'E-way bill number is exactly 12 digits.': 'ई-वे बिल नंबर में ठीक 12 अंक होते हैं।',
  'Dates should look like 2026-09-20.': 'तारीख 2026-09-20 की तरह लिखें।',
  'One of the patient or doctor details is too long.': 'मरीज़ या डॉक्टर की कोई जानकारी बहुत लंबी है।',
  'Age is a number of years.': 'उम्र सालों में लिखें।',
  'A coupon code is 3 to 32 letters or digits.': 'कूपन कोड में 3 से 32 अक्षर या अंक होते हैं।',
  'Write a short reason (3 to 240 letters).': 'छोटा-सा कारण लिखें (3 से 240 अक्षर)।',
  'Say whether this goes with payment of IGST or under LUT / bond.':
    'बताएँ कि यह IGST भरकर जाएगा या LUT / बॉन्ड पर।',
  'Enter the 2-letter country of destination, e.g. AE.':
    'माल जिस देश जा रहा है उसका 2 अक्षरों का कोड लिखें, जैसे AE।',
  'Shipping bill number may use letters, digits, - and / only.':
    'शिपिंग बिल नंबर में सिर्फ़ अक्षर, अंक, - और / हो सकते हैं।',
  'Shipping bill date should look like 2026-09-20.': 'शिपिंग बिल की तारीख 2026-09-20 की तरह लिखें।',
  'Port code is exactly 6 letters or digits, e.g. INMUN1.':
    'पोर्ट कोड में ठीक 6 अक्षर या अंक होते हैं, जैसे INMUN1।',
  'Human blood and its components (whole blood, plasma, red cells, platelets)':
    'इंसानी खून और उसके हिस्से (पूरा खून, प्लाज़्मा, लाल कोशिकाएँ, प्लेटलेट)',
  'Contraceptive (oral or emergency pill, chemical contraceptive, device)':
    'गर्भनिरोधक (रोज़ की या इमरजेंसी गोली, रासायनिक गर्भनिरोधक, उपकरण)',
  'Set by law for SAC {0}.': 'SAC {0} के लिए कानून से तय।',
  'Set by law for HSN {0}.': 'HSN {0} के लिए कानून से तय।',
  "Think it's different? Ask my CA": 'लगता है रेट अलग है? मेरे CA से पूछें',
  'Ask my CA': 'मेरे CA से पूछें',
  'The item is saved at the legal rate. Your CA sees this question in their review list and answers it.':
    'आइटम कानूनी रेट पर सेव होता है। यह सवाल आपके CA की जाँच-सूची में दिखता है और वे जवाब देते हैं।',
  'Why you think the rate is different': 'आपको रेट अलग क्यों लगता है',
  'A few words, please — your CA reads this.': 'थोड़े शब्द और लिखें — इसे आपके CA पढ़ते हैं।',
  'Your rate % (optional)': 'आपका रेट % (ज़रूरी नहीं)',
  "Don't ask": 'न पूछें',
  "Add the buyer's drug licence under his address, or the patient and the doctor.":
    'खरीदार के पते के नीचे उसका ड्रग लाइसेंस भरें, या मरीज़ और डॉक्टर जोड़ें।',
  "The buyer's drug licence has expired. Update it on the customer, or add the patient and the doctor.":
    'खरीदार का ड्रग लाइसेंस खत्म हो चुका है। ग्राहक में नया लाइसेंस भरें, या मरीज़ और डॉक्टर जोड़ें।',
  'Schedule H1 / X medicine needs the patient name, doctor name and registration no.':
    'Schedule H1 / X दवा के लिए मरीज़ का नाम, डॉक्टर का नाम और रजिस्ट्रेशन नंबर चाहिए।',
  'Schedule H medicine needs the patient name, doctor name and registration no. (your shop asks for them)':
    'Schedule H दवा के लिए मरीज़ का नाम, डॉक्टर का नाम और रजिस्ट्रेशन नंबर चाहिए। (आपकी दुकान ये माँगती है)',
  'Schedule H / H1 / X medicine needs the patient address too.':
    'Schedule H / H1 / X दवा के लिए मरीज़ का पता भी चाहिए।',
  'None of these': 'इनमें से कोई नहीं',
  'Ice cream or other edible ice': 'आइसक्रीम या खाने की दूसरी बर्फ़',
  'Pan masala': 'पान मसाला',
  'Tobacco products': 'तंबाकू का सामान',
  'Your turnover has gone over the composition limit, so the composition option ends (CGST Act s.10(3)). Your next bill is a tax invoice with GST. File form CMP-04 within 7 days (Rule 6(2)).':
    'आपका टर्नओवर कंपोज़िशन की सीमा पार कर गया है, इसलिए कंपोज़िशन खत्म होता है (CGST Act s.10(3))। आपका अगला बिल GST वाला टैक्स इनवॉइस है। 7 दिन में फ़ॉर्म CMP-04 भरें (Rule 6(2))।',
  'CGST and SGST are kept equal; the odd paisa of tax is in Round off.':
    'CGST और SGST बराबर रखे जाते हैं; टैक्स का बचा हुआ एक पैसा राउंड ऑफ़ में है।',
  'Goods sold through a delivery app or online shop need a GST registration from the first rupee (CGST Act s.24(ix)). Register now.':
    'डिलीवरी ऐप या ऑनलाइन दुकान से बिके माल पर पहले रुपये से GST रजिस्ट्रेशन चाहिए (CGST Act s.24(ix))। अभी रजिस्टर करें।',
  'Goods sold to another state need a GST registration from the first rupee (CGST Act s.24(i)). Register now.':
    'दूसरे राज्य में बिके माल पर पहले रुपये से GST रजिस्ट्रेशन चाहिए (CGST Act s.24(i))। अभी रजिस्टर करें।',
  'A composition shop cannot sell through a delivery app or online shop. Ask your CA.':
    'कंपोज़िशन वाली दुकान डिलीवरी ऐप या ऑनलाइन दुकान से नहीं बेच सकती। अपने CA से पूछें।',
  'A composition shop cannot make a bill to another state. Ask your CA.':
    'कंपोज़िशन वाली दुकान दूसरे राज्य का बिल नहीं बना सकती। अपने CA से पूछें।',
  'Your turnover went over the composition limit on {0}. The composition option ended that day (CGST Act s.10(3)): your bills are tax invoices with GST from now on. File form CMP-04 within 7 days (Rule 6(2)).':
    '{0} को आपका टर्नओवर कंपोज़िशन की सीमा पार कर गया। उसी दिन कंपोज़िशन खत्म हो गया (CGST Act s.10(3)): अब से आपके बिल GST वाले टैक्स इनवॉइस हैं। 7 दिन में फ़ॉर्म CMP-04 भरें (Rule 6(2))।',
  'the rule that a bill your customer already holds is changed only by a credit note':
    'ग्राहक के पास पहुँच चुका बिल सिर्फ़ क्रेडिट नोट से बदला जाता है',
  'the rule that makers of ice cream, pan masala and tobacco cannot use the composition scheme':
    'आइसक्रीम, पान मसाला और तंबाकू बनाने वाले कंपोज़िशन स्कीम नहीं ले सकते',
  'the rule that the composition scheme ends the day turnover goes over the limit':
    'जिस दिन टर्नओवर सीमा पार करे उसी दिन कंपोज़िशन स्कीम खत्म हो जाती है',
  'the rule that credit on lost, expired or written-off stock is paid back in the GST return':
    'खोए, एक्सपायर या बट्टे खाते डाले स्टॉक का क्रेडिट GST रिटर्न में लौटाया जाता है',
  'the rule that only a small flat is taxed as affordable housing':
    'वह नियम कि सिर्फ़ छोटे फ़्लैट पर किफ़ायती घर वाला टैक्स लगता है',
  'the one-year / three-year limit for goods to come back from job work':
    'जॉब वर्क से माल वापस आने की एक साल / तीन साल की सीमा',
  'the rule that a food business prints its 14-digit FSSAI number on every bill and cash memo':
    'खाने-पीने का बिज़नेस हर बिल और कैश मेमो पर अपना 14 अंकों का FSSAI नंबर छापता है',
  'the rule that TDS is cut on the amount without GST when the bill shows GST separately':
    'बिल में GST अलग दिखे तो TDS बिना GST वाली रकम पर कटता है',
  'the rule that TDS is cut on the whole amount when the bill does not show GST separately':
    'बिल में GST अलग न दिखे तो TDS पूरी रकम पर कटता है',
  'the rule that a person or HUF not under tax audit deducts only under 194-IB and 194M':
    'जिस व्यक्ति या HUF का टैक्स ऑडिट नहीं होता वह सिर्फ़ 194-IB और 194M में TDS काटता है',
  "the rule that a commission agent's commission and hamali on exempt farm produce carry no GST, that they are taxed on other goods, and that the market fee is part of the value unless every pure-agent condition is met":
    'छूट वाली खेत की उपज पर आढ़तिये के कमीशन और हमाली पर GST नहीं लगता, दूसरे माल पर लगता है, और मंडी शुल्क कीमत में जुड़ता है जब तक प्योर एजेंट की हर शर्त पूरी न हो',
  'the rule that a packaged drink or bottle of water served with a meal is part of the restaurant service and is billed at the restaurant rate':
    'खाने के साथ दिया पैक पेय या पानी की बोतल रेस्टोरेंट सेवा का हिस्सा है और उसका बिल रेस्टोरेंट के रेट पर बनता है',
  'the rule that a used vehicle is sold on the margin (GST only on selling price less purchase price) only when no input tax credit was taken on it':
    'पुरानी गाड़ी मार्जिन पर (GST सिर्फ़ बिक्री और खरीद कीमत के फ़र्क पर) तभी बिकती है जब उस पर इनपुट टैक्स क्रेडिट न लिया हो',
  'the rule that a used item (such as a phone) is sold on the margin (GST only on selling price less purchase price) only when no input tax credit was taken on it':
    'पुराना सामान (जैसे फ़ोन) मार्जिन पर (GST सिर्फ़ बिक्री और खरीद कीमत के फ़र्क पर) तभी बिकता है जब उस पर इनपुट टैक्स क्रेडिट न लिया हो',
  'the rule of thumb that a gold savings scheme runs at most 11 months (a longer one may count as a deposit scheme with its own rules)':
    'सोने की बचत स्कीम आम तौर पर ज़्यादा से ज़्यादा 11 महीने चलती है (इससे लंबी स्कीम जमा योजना मानी जा सकती है, जिसके नियम अलग हैं)',
  'This breaks {0} ({1}). You are responsible.': 'इससे यह नियम टूटता है: {0} ({1})। ज़िम्मेदारी आपकी है।',
  'FSSAI licence': 'FSSAI लाइसेंस',
  'Drug licence': 'ड्रग लाइसेंस',
  Exempt: 'GST-मुक्त',
  'No GST rate': 'GST रेट नहीं',
  '{0} now · {1} from {2}': 'अभी {0} · {2} से {1}',
  'Part paid': 'कुछ भुगतान',
  'Part paid {0} of {1}': '{1} में से {0} चुकाए',
  Unpaid: 'बाकी',
  Credited: 'क्रेडिट नोट दिया',
  'Needs attention': 'ध्यान दें',
  'Needs review': 'जाँच लें',
  'Offline · waiting to sync': 'ऑफ़लाइन · सिंक बाकी',
  Draft: 'ड्राफ़्ट',
  Nil: 'शून्य',
  'Is it one of the 37 drugs named in Annexure I of Notification 10/2025? Every other medicine is 5%.':
    'क्या यह Notification 10/2025 के Annexure I में दी गई 37 दवाओं में से एक है? बाकी हर दवा पर 5% है।',
  'Nil only if it is one of the listed drugs…': 'शून्य तभी, जब यह सूची की दवा हो…',
  'Nil only if it is human blood or one of its components…':
    'शून्य तभी, जब यह मानव रक्त या उसका घटक हो…',
  'Nil only if it is a contraceptive…': 'शून्य तभी, जब यह गर्भनिरोधक हो…',
  'Listed drug': 'सूची की दवा',
  'Human blood': 'मानव रक्त',
  Contraceptive: 'गर्भनिरोधक',
  "Connect once to read this item's GST rate": 'इस आइटम के GST रेट के लिए एक बार इंटरनेट चालू करें',
  'The discount on the whole bill moves {0} from {1} GST to {2} GST (the Rs 2,500 price line, CGST Act s.15(3)(a)). The rate is worked on the value after the discount.':
    'पूरे बिल की छूट से {0} पर GST {1} से {2} हो जाता है (₹2,500 की कीमत सीमा, CGST Act s.15(3)(a))। रेट छूट के बाद की कीमत पर लगता है।',
  'Tax payable on reverse charge: Yes. The GST shown is payable by the recipient and is not included in the total.':
    'रिवर्स चार्ज पर टैक्स: हाँ। दिखाया गया GST खरीदार भरेगा, वह कुल में शामिल नहीं है।',
  'GST payable by the e-commerce operator u/s 9(5) of the CGST Act. The GST shown is not included in the total.':
    'CGST Act की धारा 9(5) के तहत GST ई-कॉमर्स ऑपरेटर भरेगा। दिखाया गया GST कुल में शामिल नहीं है।',
  'Value of land (one-third of the amount charged) is left out of the taxable value - Notification 11/2017-CT(Rate) para 2, as amended by 03/2019.':
    'ज़मीन की कीमत (ली गई रकम का एक-तिहाई) टैक्सेबल रकम में नहीं जोड़ी गई - Notification 11/2017-CT(Rate) para 2, 03/2019 के संशोधन सहित।',
  'Used vehicle sold under the margin scheme: GST is charged only on the margin (selling price less purchase price) - Notification 8/2018-CT(Rate), Rule 32(5). No input tax credit is available on this vehicle.':
    'पुरानी गाड़ी मार्जिन स्कीम में बेची गई: GST सिर्फ़ मार्जिन (बिक्री कीमत में से खरीद कीमत घटाकर) पर लगता है - Notification 8/2018-CT(Rate), Rule 32(5)। इस गाड़ी पर इनपुट टैक्स क्रेडिट नहीं मिलता।',
  'Used item sold under the margin scheme: GST is charged only on the margin (selling price less purchase price) - Rule 32(5) of the CGST Rules. No input tax credit is available on this item.':
    'पुराना सामान मार्जिन स्कीम में बेचा गया: GST सिर्फ़ मार्जिन (बिक्री कीमत में से खरीद कीमत घटाकर) पर लगता है - CGST Rules का Rule 32(5)। इस सामान पर इनपुट टैक्स क्रेडिट नहीं मिलता।',
  'Purchase price of the used item: type the rupees (up to 2 decimals).':
    'पुराने सामान की खरीद कीमत: रुपये लिखें (दशमलव के बाद 2 अंक तक)।',
  'Purchase price of the used vehicle: type the rupees (up to 2 decimals).':
    'पुरानी गाड़ी की खरीद कीमत: रुपये लिखें (दशमलव के बाद 2 अंक तक)।',
  'Purchase price of the used item must be more than zero.':
    'पुराने सामान की खरीद कीमत शून्य से ज़्यादा होनी चाहिए।',
  'Purchase price of the used vehicle must be more than zero.':
    'पुरानी गाड़ी की खरीद कीमत शून्य से ज़्यादा होनी चाहिए।',
  'Say whom the used vehicle was bought from: a private person or a registered dealer.':
    'बताएँ कि पुरानी गाड़ी किससे खरीदी: किसी व्यक्ति से या रजिस्टर्ड डीलर से।',
  'Loose, or in bags over 25 kg, sold at the auction': 'खुला या 25 किलो से बड़ी बोरी में, नीलामी में बिका',
  'Labelled retail pack of 25 kg or less': '25 किलो या उससे छोटा लेबल वाला पैक',
  'Labelled retail pack of 25 kg or less (it carries a Legal Metrology label)':
    '25 किलो या उससे छोटा लेबल वाला पैक (उस पर Legal Metrology का लेबल होता है)',
  'Is it sold in labelled retail packs of 25 kg or less? Loose goods and bags over 25 kg are not.':
    'क्या यह 25 किलो या उससे छोटे लेबल वाले पैक में बिकता है? खुला माल और 25 किलो से बड़ी बोरियाँ इसमें नहीं आतीं।',
  'Loose or in bags': 'खुला या बोरी में',
  'Labelled retail pack': 'लेबल वाला पैक',
  'Is it sold pre-packaged and labelled, or loose?': 'यह लेबल वाले बंद पैक में बिकता है या खुला?',
  'Pre-packaged and labelled': 'लेबल वाला बंद पैक',
  'Loose, weighed or measured at the counter': 'खुला, काउंटर पर तौलकर या नापकर',
  'Pre-packaged and labelled — a sealed pack of up to 25 kg or 25 litres that must carry a label (brand, weight, MRP) under the Legal Metrology rules':
    'लेबल वाला बंद पैक — 25 किलो या 25 लीटर तक का सीलबंद पैक, जिस पर Legal Metrology नियमों के अनुसार लेबल (ब्रांड, वज़न, MRP) होना ज़रूरी है',
  'Loose, weighed or measured at the counter — sold from bulk for the customer, not a sealed labelled pack':
    'खुला, काउंटर पर तौलकर या नापकर — ग्राहक के लिए बोरी या डिब्बे से निकाला हुआ, सीलबंद लेबल वाला पैक नहीं',
  'Any other medicine': 'कोई और दवा',
  'Is it human blood or one of its components?': 'क्या यह मानव रक्त या उसका कोई घटक है?',
  'Vaccine, serum or other': 'टीका, सीरम या कुछ और',
  'Is it a geometry box, a colour box or a milk can?': 'क्या यह कंपास बॉक्स, कलर बॉक्स या दूध की कैन है?',
  'Geometry box, colour box or milk can': 'कंपास बॉक्स, कलर बॉक्स या दूध की कैन',
  'Is it crispbread?': 'क्या यह क्रिस्पब्रेड है?',
  'Ordinary bread': 'साधारण ब्रेड',
  Crispbread: 'क्रिस्पब्रेड',
  'Are they bangles of lac?': 'क्या ये लाख की चूड़ियाँ हैं?',
  'Lac bangles': 'लाख की चूड़ियाँ',
  'Other imitation jewellery': 'दूसरे नकली गहने',
  'Any other box or can': 'कोई और डिब्बा या कैन',
  'Is it for a household?': 'क्या यह घर के लिए है?',
  'Cooking gas for a household': 'घर की रसोई गैस',
  'Gas for a business': 'कारोबार के लिए गैस',
  'Is it an electronic toy?': 'क्या यह इलेक्ट्रॉनिक खिलौना है?',
  'Any other toy': 'कोई और खिलौना',
  'Electronic toy': 'इलेक्ट्रॉनिक खिलौना',
  'Is it for a bicycle?': 'क्या यह साइकिल के लिए है?',
  'Bicycle tyre': 'साइकिल का टायर',
  'Any other tyre': 'कोई और टायर',
  'Bicycle part': 'साइकिल का पुर्ज़ा',
  'Motorcycle part': 'मोटरसाइकिल का पुर्ज़ा',
  'Is it farm produce?': 'क्या यह खेती की उपज है?',
  'Farm produce': 'खेती की उपज',
  'Does somebody live there?': 'क्या वहाँ कोई रहता है?',
  'A home': 'रहने का घर',
  'An ordinary bus or rickshaw?': 'क्या यह आम बस या रिक्शा है?',
  'Ordinary bus or rickshaw': 'आम बस या रिक्शा',
  'Is it work on diamonds?': 'क्या यह हीरे का काम है?',
  'Work on diamonds': 'हीरे का काम',
  'Anything else': 'इसके अलावा सब',
  'Is it a flat sold before its completion?': 'क्या यह बनकर पूरा होने से पहले बेचा गया फ़्लैट है?',
  'Any other construction': 'कोई और निर्माण',
  'Affordable flat': 'किफ़ायती फ़्लैट',
  'Any other flat': 'कोई और फ़्लैट',
  'Shop or office sold before its completion': 'बनकर पूरा होने से पहले बेची गई दुकान या ऑफ़िस',
  '{0}% above {1}': '{1} से ऊपर {0}%',
}
