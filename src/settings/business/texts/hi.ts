/**
 * Holds Hindi wording for the shop's units, its business and GST details, and input credit, keyed
 * by the full English sentence. A lookup needs that sentence letter for letter, so a changed dash,
 * quote or capital in the English needs the same change in its key; "From" and "from" are separate
 * entries with different Hindi. Numbered braces stand for values and go by number, not position:
 * "Day {0} of {1}: pay by {2}" with 40 and 45 puts the 45 first in Hindi. As the type accepts any
 * string as a key, the compiler does not report a misspelt one.
 */
export const hi: Readonly<Record<string, string>> = {
  Units: 'यूनिट',
  'Units are kept on the server so every counter uses the same ones. Adding or changing them needs a connection. The item form still offers the units this phone saw last time.':
    'यूनिट सर्वर पर रहती हैं, ताकि हर काउंटर पर एक जैसी हों। इन्हें जोड़ने या बदलने के लिए इंटरनेट चाहिए। आइटम भरते समय वे यूनिट फिर भी मिलेंगी जो इस फ़ोन ने पिछली बार देखी थीं।',
  "Your account may not see the shop's units. Ask the owner for access.":
    'आपका खाता दुकान की यूनिट नहीं देख सकता। मालिक से अनुमति माँगें।',
  '+ Add unit': '+ यूनिट जोड़ें',
  '+ Conversion': '+ बदलने का हिसाब',
  "A conversion is an exact whole-number ratio — 1 box is 12 pieces, never 11.99. GSTR-1 wants a UQC code for each unit; Orvanta does not map yours yet, so use the portal's own codes (PCS, KGS, MTR, LTR) as your symbols if you file from here.":
    'हिसाब हमेशा पूरे अंकों में होता है — 1 डिब्बे में 12 पीस, कभी 11.99 नहीं। GSTR-1 में हर यूनिट का UQC कोड चाहिए; Orvanta आपकी यूनिट को अभी उससे नहीं जोड़ता, इसलिए यहीं से रिटर्न भरते हों तो छोटे नाम में पोर्टल के ही कोड (PCS, KGS, MTR, LTR) रखें।',
  'YOUR UNITS': 'आपकी यूनिट',
  'No units yet': 'अभी कोई यूनिट नहीं',
  'Pieces, kilograms, metres, boxes. Add the ones your trade uses and Orvanta can convert between them.':
    'पीस, किलो, मीटर, डिब्बे। आपके काम में जो चलती हैं वे जोड़ें, फिर Orvanta एक से दूसरी का हिसाब कर लेगा।',
  'Add a unit': 'यूनिट जोड़ें',
  CONVERSIONS: 'एक से दूसरी यूनिट',
  'whole numbers': 'पूरे अंक',
  '1 decimal': '1 दशमलव',
  '{0} decimals': '{0} दशमलव',
  'Units your trade uses': 'आपके काम की यूनिट',
  'These are offered on every item already. Add a unit here only to convert between two of them, like boxes into pieces.':
    'ये हर आइटम में पहले से मिलती हैं। यहाँ यूनिट तभी जोड़ें जब दो के बीच हिसाब करना हो, जैसे डिब्बों से पीस।',
  Name: 'नाम',
  Piece: 'पीस',
  'Short form': 'छोटा नाम',
  'Decimal places': 'दशमलव के कितने अंक',
  '0 · whole': '0 · पूरा',
  '3 · grams': '3 · ग्राम',
  'Add unit': 'यूनिट जोड़ें',
  'add units': 'यूनिट जोड़ना',
  From: 'से',
  To: 'तक',
  from: 'इस यूनिट',
  to: 'उस यूनिट',
  'This many {0}': 'इतने {0}',
  'Equal this many {0}': 'बराबर इतने {0}',
  'Whole numbers only, and two different units — a conversion is an exact ratio.':
    'सिर्फ़ पूरे अंक, और दो अलग यूनिट — हिसाब बिल्कुल पक्का होना चाहिए।',
  'Save conversion': 'हिसाब सेव करें',
  'add conversions': 'यूनिट का हिसाब जोड़ना',
  'The shop has a unit with this short form already.': 'इस छोटे नाम की यूनिट दुकान में पहले से है।',
  'These two units have a conversion already.': 'इन दो यूनिट का हिसाब पहले से है।',
  '14 digits, as on your FSSAI certificate. It is printed on every bill.':
    '14 अंक, जैसे आपके FSSAI सर्टिफ़िकेट पर हैं। यह हर बिल पर छपता है।',
  '18% with input credit': '18%, इनपुट क्रेडिट के साथ',
  '5% without input credit': '5%, बिना इनपुट क्रेडिट',
  'A PAN looks like ABCDE1234F.': 'PAN ऐसा होता है: ABCDE1234F।',
  'A PIN code has 6 digits.': 'PIN कोड में 6 अंक होते हैं।',
  'A Udyam number looks like UDYAM-GJ-01-0012345.': 'Udyam नंबर ऐसा होता है: UDYAM-GJ-01-0012345।',
  'A credit note can lower your tax only until 30 November after the year, or the day you filed the annual return, whichever is earlier (CGST Act s.34(2)).':
    'क्रेडिट नोट से आपका टैक्स साल के बाद की 30 नवंबर तक ही घट सकता है, या जिस दिन आपने सालाना रिटर्न भरा उस दिन तक, जो पहले हो (CGST Act s.34(2))।',
  'A maker of ice cream, pan masala or tobacco cannot use the composition scheme (CGST Act s.10(2)(e)). A trader who only sells them can.':
    'आइसक्रीम, पान मसाला या तंबाकू बनाने वाला कंपोज़िशन स्कीम नहीं ले सकता (CGST Act s.10(2)(e))। इन्हें सिर्फ़ बेचने वाला व्यापारी ले सकता है।',
  'Add each room and its tariff under Rooms › Rooms & tariffs.':
    'हर कमरा और उसका किराया कमरे › कमरे और किराया में जोड़ें।',
  'An FSSAI number has 14 digits.': 'FSSAI नंबर में 14 अंक होते हैं।',
  'Annexure V filed on': 'Annexure V भरने की तारीख',
  'Annual return (GSTR-9) filed on': 'सालाना रिटर्न (GSTR-9) भरने की तारीख',
  'Area or landmark': 'इलाका या पास की पहचान',
  'As your bills print it': 'जैसा आपके बिल पर छपता है',
  'Bills dated {0} or later are tax invoices. Bills before it stay bills of supply.':
    '{0} या उसके बाद के बिल टैक्स इनवॉइस हैं। उससे पहले के बिल, बिल ऑफ़ सप्लाई ही रहेंगे।',
  'Bills dated {0} or later carry your GSTIN and the composition line. Bills before it stay as they were.':
    '{0} या उसके बाद के बिलों पर आपका GSTIN और कंपोज़िशन की लाइन छपेगी। उससे पहले के बिल जैसे थे वैसे ही रहेंगे।',
  'Composition — bills of supply, tax paid on turnover': 'कंपोज़िशन — बिल ऑफ़ सप्लाई, टैक्स टर्नओवर पर',
  'Correct the boxes marked in red first.': 'पहले लाल निशान वाले खाने ठीक करें।',
  'Day filed': 'भरने का दिन',
  'Do not save': 'सेव न करें',
  'Do you make any of these?': 'क्या आप इनमें से कुछ बनाते हैं?',
  'Drug licence number': 'ड्रग लाइसेंस नंबर',
  'Every month': 'हर महीने',
  'Every three months (QRMP)': 'हर तीन महीने (QRMP)',
  'FSSAI number': 'FSSAI नंबर',
  'Fertiliser licence number': 'खाद लाइसेंस नंबर',
  'GST is on': 'GST चालू है',
  'GST registration': 'GST रजिस्ट्रेशन',
  'GST starts on': 'GST शुरू होने की तारीख',
  GSTIN: 'GSTIN',
  'Goods transport: GST rate option': 'माल ढुलाई: GST रेट का चुनाव',
  'Got your GST certificate? Your bills become tax invoices from the date it starts.':
    'GST सर्टिफ़िकेट मिल गया? जिस तारीख से वह शुरू है, उसी से आपके बिल टैक्स इनवॉइस बनेंगे।',
  'Government rules are the default. You can step outside one on purpose, with a reason; it is recorded and your CA is told.':
    'आम तौर पर सरकारी नियम चलते हैं। आप जान-बूझकर, कारण लिखकर किसी नियम से अलग जा सकते हैं; यह दर्ज होता है और आपके CA को बताया जाता है।',
  'How often do you file GST returns?': 'आप GST रिटर्न कब-कब भरते हैं?',
  'I charge GST myself on my freight bills': 'मैं अपने भाड़े के बिल पर GST खुद लगाता हूँ',
  'I now have GST': 'अब मेरे पास GST है',
  'Inside a hotel or specified premises: 18%, with input credit':
    'होटल या तय परिसर के अंदर: 18%, इनपुट क्रेडिट के साथ',
  'Issue bills without it (owner only)': 'इसके बिना बिल बनाएँ (सिर्फ़ मालिक)',
  'Licence numbers': 'लाइसेंस नंबर',
  'Nothing changed': 'कुछ नहीं बदला',
  'Off means the party you bill pays the 5% GST under reverse charge. When on, new lorry receipts start with the transporter paying the GST, and the bill must carry the Annexure III declaration. Choose 5% or 18% in the input credit box above.':
    'बंद का मतलब है कि 5% GST रिवर्स चार्ज में वह पार्टी भरती है जिसे आप बिल देते हैं। चालू होने पर नई लॉरी रसीद में GST ट्रांसपोर्टर भरता है, और बिल पर Annexure III की घोषणा ज़रूरी है। 5% या 18% ऊपर के इनपुट क्रेडिट वाले खाने में चुनें।',
  'Only for a restaurant inside a hotel (room above Rs 7,500) or a premises that opted in. You may bill restaurant service at 18% and take input credit. Ask your CA before you choose this.':
    'सिर्फ़ उस रेस्टोरेंट के लिए जो होटल (कमरा Rs 7,500 से ऊपर) या इसे चुनने वाले परिसर के अंदर है। आप रेस्टोरेंट सेवा पर 18% लगाकर इनपुट क्रेडिट ले सकते हैं। इसे चुनने से पहले अपने CA से पूछें।',
  'Only the owner can do this. It is recorded and your CA is told.':
    'यह सिर्फ़ मालिक कर सकता है। यह दर्ज होता है और आपके CA को बताया जाता है।',
  'Only the owner or an admin can change these details.':
    'यह जानकारी सिर्फ़ मालिक या एडमिन बदल सकता है।',
  PAN: 'PAN',
  'Pesticide licence number': 'कीटनाशक लाइसेंस नंबर',
  'Regular — tax invoices with GST': 'रेगुलर — GST वाले टैक्स इनवॉइस',
  'Restaurant type': 'रेस्टोरेंट का प्रकार',
  'Rules about your registration': 'आपके रजिस्ट्रेशन के नियम',
  'Save anyway - I am responsible': 'फिर भी सेव करें - ज़िम्मेदारी मेरी है',
  'Save details': 'जानकारी सेव करें',
  'Save the day': 'तारीख सेव करें',
  Saved: 'सेव हो गया',
  Sections: 'हिस्से',
  'Seed licence number': 'बीज लाइसेंस नंबर',
  'Shop and street': 'दुकान और गली',
  'Shop name': 'दुकान का नाम',
  'Standalone restaurant: 5%, no input credit': 'अलग रेस्टोरेंट: 5%, बिना इनपुट क्रेडिट',
  'Start GST from {0}': '{0} से GST शुरू करें',
  'Start billing with GST': 'GST के साथ बिल बनाना शुरू करें',
  'Stock you hold on the day before your GST starts can carry input credit. Declare it in form ITC-01 by {0}; a CA or cost accountant must certify it if the credit is above Rs 2 lakh. Ask your CA.':
    'GST शुरू होने से एक दिन पहले जो माल आपके पास है, उस पर इनपुट क्रेडिट मिल सकता है। {0} तक फ़ॉर्म ITC-01 में बताएँ; क्रेडिट Rs 2 लाख से ऊपर हो तो CA या कॉस्ट अकाउंटेंट का सर्टिफ़िकेट चाहिए। अपने CA से पूछें।',
  'That does not look like an email address.': 'यह ईमेल पता सही नहीं लगता।',
  'The "valid from" date on your GST certificate. Bills before this date stay bills of supply.':
    'आपके GST सर्टिफ़िकेट पर "valid from" की तारीख। इससे पहले के बिल, बिल ऑफ़ सप्लाई ही रहेंगे।',
  'The menu shows only the sections you pick.': 'मेनू में सिर्फ़ आपके चुने हिस्से दिखते हैं।',
  'The option is filed with the GST office between 1 January and 31 March, and then continues each year. This date is only your record.':
    'यह विकल्प 1 जनवरी से 31 मार्च के बीच GST ऑफ़िस में भरा जाता है, फिर हर साल चलता रहता है। यह तारीख सिर्फ़ आपके रिकॉर्ड के लिए है।',
  'The usual restaurant. You bill 5% GST and take no input credit on your purchases.':
    'आम रेस्टोरेंट। आप 5% GST लगाते हैं और अपनी खरीद पर इनपुट क्रेडिट नहीं लेते।',
  'These need a connection.': 'इनके लिए इंटरनेट चाहिए।',
  'This GSTIN starts {0}, but the state chosen is {1}. The first two characters are the state code.':
    'यह GSTIN {0} से शुरू होता है, पर चुना हुआ राज्य {1} है। पहले दो अंक राज्य का कोड होते हैं।',
  'This changes new bills and expenses only. Nothing already recorded is changed.':
    'इससे सिर्फ़ नए बिल और खर्चे बदलते हैं। जो दर्ज हो चुका है वह नहीं बदलता।',
  'This is not the PAN that your GSTIN carries.': 'आपके GSTIN में जो PAN है, यह वह नहीं है।',
  'Udyam (MSME) number': 'Udyam (MSME) नंबर',
  'What you told us at setup. You can change it any time.':
    'जो आपने शुरू में बताया था। इसे कभी भी बदल सकते हैं।',
  'Why you are doing this anyway (at least {0} letters)':
    'फिर भी ऐसा क्यों कर रहे हैं (कम से कम {0} अक्षर)',
  'Year {0}': 'साल {0}',
  'You bill goods transport at 18% and take input credit on your purchases.':
    'आप माल ढुलाई पर 18% लगाते हैं और अपनी खरीद पर इनपुट क्रेडिट लेते हैं।',
  'You bill goods transport at 5% and take no input credit on your purchases.':
    'आप माल ढुलाई पर 5% लगाते हैं और अपनी खरीद पर इनपुट क्रेडिट नहीं लेते।',
  'Your lorries and freight GST': 'आपकी लॉरियाँ और भाड़े का GST',
  'Your next bill uses these details.': 'आपके अगले बिल में यही जानकारी आएगी।',
  'Your rooms': 'आपके कमरे',
  'the business settings': 'दुकान की सेटिंग',
  '{0} bills made on or after {1} were bills of supply. They stay as they are. The law lets you give revised tax invoices for them within one month of getting your certificate — ask your CA.':
    '{1} या उसके बाद बने {0} बिल, बिल ऑफ़ सप्लाई थे। वे वैसे ही रहेंगे। कानून आपको सर्टिफ़िकेट मिलने के एक महीने के अंदर उनके लिए रिवाइज़्ड टैक्स इनवॉइस देने की छूट देता है — अपने CA से पूछें।',
  'My own decision': 'मेरा अपना फ़ैसला',
  'Motor vehicle, its insurance, servicing or repair': 'मोटर गाड़ी, उसका बीमा, सर्विस या मरम्मत',
  'Food, beverages, outdoor catering, beauty, health or life insurance':
    'खाना-पीना, बाहर की कैटरिंग, ब्यूटी, सेहत या जीवन बीमा',
  'Club, health club or gym membership': 'क्लब, हेल्थ क्लब या जिम की मेंबरशिप',
  'Employee leave or home travel benefit': 'कर्मचारी की छुट्टी या घर जाने का खर्च',
  'Works contract or construction of own building': 'वर्क्स कॉन्ट्रैक्ट या अपनी इमारत बनाना',
  'Personal use': 'निजी इस्तेमाल',
  'Gifts, free samples, lost, stolen or written-off goods':
    'गिफ़्ट, मुफ़्त सैंपल, खोया, चोरी हुआ या बेकार माल',
  'Your shop is on the 5% scheme without input credit':
    'आपकी दुकान बिना इनपुट क्रेडिट वाली 5% स्कीम पर है',
  'You marked this credit as not claimable': 'आपने यह क्रेडिट न लेने के लिए चुना है',
  'Credit blocked by law (s.17(5))': 'कानून से क्रेडिट बंद है (धारा 17(5))',
  'Input credit {0}: eligible, subject to your CA': 'इनपुट क्रेडिट {0}: मिल सकता है, अपने CA से पक्का करें',
  '{0} GST is not claimable: the supplier has no GSTIN':
    '{0} GST का क्रेडिट नहीं मिलेगा: सप्लायर के पास GSTIN नहीं है',
  '{0} GST is not claimed: {1}': '{0} GST का क्रेडिट नहीं लिया: {1}',
  'Not in 2B yet: the credit can be claimed only once the supplier files it and it shows in your GSTR-2B':
    'अभी 2B में नहीं है: सप्लायर के फ़ाइल करने और आपके GSTR-2B में दिखने पर ही क्रेडिट मिलेगा',
  'Pay the supplier within {0} day(s) or the credit must be added back (180-day rule)':
    'सप्लायर को {0} दिन में पैसे दें, नहीं तो क्रेडिट वापस जोड़ना होगा (180 दिन का नियम)',
  'More than 180 days unpaid: ask your CA whether the credit must be added back':
    '180 दिन से ज़्यादा से पैसे बाकी हैं: अपने CA से पूछें कि क्रेडिट वापस जोड़ना है या नहीं',
  'Last date to claim this credit: 30 Nov {0}': 'यह क्रेडिट लेने की आखिरी तारीख: 30 नवंबर {0}',
  '{0} unpaid bill(s) to micro or small suppliers are close to, or past, the 45-day limit.':
    'छोटे सप्लायरों के {0} बाकी बिल 45 दिन की सीमा के पास या उसके पार हैं।',
  'A payment later than 45 days is allowed as your expense only in the year you pay it (section 43B(h)). This is a warning only; ask your CA.':
    '45 दिन के बाद दिए पैसे उसी साल के खर्च में गिने जाते हैं जिसमें आप देते हैं (धारा 43B(h))। यह सिर्फ़ चेतावनी है; अपने CA से पूछें।',
  'Late by {0} day(s): allowed as an expense only when paid':
    '{0} दिन देर: पैसे देने पर ही खर्च में गिना जाएगा',
  'Day {0} of {1}: pay by {2}': '{1} में से {0} दिन हुए: {2} तक पैसे दें',
}
