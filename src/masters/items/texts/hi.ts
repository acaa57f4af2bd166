/**
 * Maps English interface text to Hindi, with the English wording itself as the key, so a key has
 * to match its source character for character, including case, curly quotes and leading or
 * trailing spaces as in ' · on bill'. Numbered slots such as {0} stand for values and keep their
 * number, not their position: "says {0} for {1} {2}{3}" becomes "{1} {2} के लिए {0}{3}" to suit
 * Hindi word order. Some entries are sentence fragments whose edge spaces keep joined pieces
 * apart. A second table, fromServer, holds refusals and log phrases; the log phrases start with
 * "ने", so they read correctly only after a person's name.
 */
export const hi: Readonly<Record<string, string>> = {
  'Bills begin with it. The counter sells at the full price.':
    'बिल में यह पहले से लगती है। काउंटर पर पूरा दाम लगता है।',
  'The customer pays {0}, {1} of it GST.': 'ग्राहक {0} देगा, इसमें {1} GST है।',
  'Answer the GST question above to save — this HSN has more than one rate.':
    'सेव करने के लिए ऊपर के GST सवाल का जवाब दें — इस HSN की एक से ज़्यादा दरें हैं।',
  'Not an ornament': 'गहना नहीं',
  'An ornament is billed by its weight at the rate of the day, not at this price.':
    'गहने का बिल वज़न और उस दिन के भाव से बनता है, इस दाम से नहीं।',
  Category: 'कैटेगरी',
  None: 'कोई नहीं',
  'New category, e.g. Snacks': 'नई कैटेगरी, जैसे नमकीन',
  'Category name': 'कैटेगरी का नाम',
  '+ New category': '+ नई कैटेगरी',
  Rename: 'नाम बदलें',
  'Adding or renaming a category needs a connection.': 'कैटेगरी जोड़ने या नाम बदलने के लिए इंटरनेट चाहिए।',
  'Needs a connection — it comes from your books on the server.':
    'इंटरनेट चाहिए — यह सर्वर पर रखे आपके हिसाब-किताब से आता है।',
  'Your account cannot see profit figures. Ask the owner.':
    'आपका अकाउंट मुनाफ़ा नहीं देख सकता। मालिक से कहें।',
  "That didn't load. Pull back and try again.": 'यह लोड नहीं हुआ। वापस जाकर फिर कोशिश करें।',
  'No items or sales in this period.': 'इन दिनों में कोई आइटम या बिक्री नहीं।',
  'CATEGORY-WISE SALES & STOCK': 'कैटेगरी के हिसाब से बिक्री और स्टॉक',
  'Stock value': 'स्टॉक की कीमत',
  'Sales are before GST, from issued bills. Stock value is what is on hand at purchase price.':
    'बिक्री GST से पहले की है, जारी बिलों से। स्टॉक की कीमत खरीद के दाम से है।',
  'No category': 'बिना कैटेगरी',
  'EXTRA DETAILS': 'अपने फ़ील्ड',
  '{0} (YYYY-MM-DD)': '{0} (YYYY-MM-DD)',
  'Type the date as YYYY-MM-DD.': 'तारीख YYYY-MM-DD की तरह लिखें।',
  'Could not make a barcode': 'बारकोड नहीं बना',
  'Make a barcode': 'बारकोड बनाएँ',
  'Other names (comma between)': 'दूसरे नाम (बीच में कॉमा)',
  CATEGORY: 'कैटेगरी',
  'Not for sale': 'बेचने के लिए नहीं',
  'This is a stock item (not on the menu)': 'यह स्टॉक का आइटम है (मेन्यू में नहीं)',
  'Kept out of the bill. Still in stock and purchases, like flour or oil.':
    'बिल में नहीं आता। स्टॉक और खरीद में रहता है, जैसे आटा या तेल।',
  'Hidden when billing. Still in your items, purchases and stock — for packing material, raw stock and the like.':
    'बिल बनाते समय नहीं दिखता। आइटम, खरीद और स्टॉक में रहता है — पैकिंग का सामान, कच्चा माल वगैरह।',
  Text: 'शब्द',
  Number: 'नंबर',
  'Group your items — Snacks, Dairy, Namkeen…': 'आइटमों को बाँटें — नाश्ता, डेयरी, नमकीन…',
  'Adding or changing categories needs a connection. Your items keep their categories offline.':
    'कैटेगरी जोड़ने या बदलने के लिए इंटरनेट चाहिए। आइटमों की कैटेगरी ऑफ़लाइन भी रहती है।',
  'New category': 'नई कैटेगरी',
  Snacks: 'नाश्ता',
  'Add category': 'कैटेगरी जोड़ें',
  'No categories yet': 'अभी कोई कैटेगरी नहीं',
  'Make one above, then pick it on each item. Bills and reports can then show one group at a time.':
    'ऊपर एक बनाएँ, फिर हर आइटम पर चुनें। तब बिल और रिपोर्ट एक-एक कैटेगरी दिखा सकेंगे।',
  'Two levels only: a category and its sub-categories. Choosing a category in a list also shows its sub-categories.':
    'सिर्फ़ दो लेवल: कैटेगरी और उसकी सब-कैटेगरी। सूची में कैटेगरी चुनने पर उसकी सब-कैटेगरी भी दिखती हैं।',
  'Sub-category name': 'सब-कैटेगरी का नाम',
  'New name': 'नया नाम',
  '+ Sub-category': '+ सब-कैटेगरी',
  'Extra details': 'अपने फ़ील्ड',
  'Your own boxes on the item and party forms': 'आइटम और पार्टी के फ़ॉर्म पर आपके अपने फ़ील्ड',
  'Adding or changing these boxes needs a connection. Filling them in on a form works offline.':
    'ये फ़ील्ड जोड़ने या बदलने के लिए इंटरनेट चाहिए। फ़ॉर्म पर भरना ऑफ़लाइन भी चलता है।',
  '10 is the most': '10 से ज़्यादा नहीं',
  '+ Add a box': '+ फ़ील्ड जोड़ें',
  'No extra boxes yet': 'अभी कोई अपना फ़ील्ड नहीं',
  'Add up to 10 — like Brand or Shelf — and every item form gets them.':
    '10 तक जोड़ें — जैसे ब्रांड या शेल्फ़ — वे हर आइटम के फ़ॉर्म पर आएँगे।',
  'Add up to 10 — like Birthday or Area — and every party form gets them.':
    '10 तक जोड़ें — जैसे जन्मदिन या इलाका — वे हर पार्टी के फ़ॉर्म पर आएँगे।',
  ' · on bill': ' · बिल पर',
  'change extra details': 'अपने फ़ील्ड बदलना',
  'Delete {0}?': '{0} मिटाएँ?',
  'The box leaves every form. Values already typed stay in your books but are no longer shown.':
    'यह फ़ील्ड हर फ़ॉर्म से हट जाएगा। लिखी हुई बातें हिसाब में रहेंगी पर दिखेंगी नहीं।',
  'Keep it': 'रहने दें',
  'Name of the box': 'फ़ील्ड का नाम',
  'Brand, size, shelf…': 'ब्रांड, साइज़, शेल्फ़…',
  'Birthday, area, salesman…': 'जन्मदिन, इलाका, सेल्समैन…',
  'What goes in it': 'इसमें क्या लिखेंगे',
  'Print on bill': 'बिल पर छापें',
  'Shown on the printed bill when it has a value.': 'भरा हो तो छपे बिल पर दिखता है।',
  'What are custom fields?': 'अपने फ़ील्ड क्या हैं?',
  'Extra boxes for things Orvanta does not ask by default. Add up to 10 for items and 10 for customers or suppliers. Each one is Text, Number or Date. Tick “Print on bill” and it shows on the customer’s bill. They only hold information: they are never added up and never taxed.':
    'जो Orvanta अपने आप नहीं पूछता, उसके लिए अपने फ़ील्ड। आइटम के लिए 10 और ग्राहक या सप्लायर के लिए 10 तक। हर फ़ील्ड शब्द, नंबर या तारीख का होता है। “बिल पर छापें” चुनें तो ग्राहक के बिल पर दिखेगा। इनमें सिर्फ़ जानकारी रहती है: न जोड़ी जाती है, न उस पर टैक्स लगता है।',
  'Example:': 'जैसे:',
  'A medical shop adds “Rack no.” to its items, so at the counter the staff see “Rack B-3” and find the strip fast. It also adds “Doctor’s clinic” to regular customers, and that one prints on their bill.':
    'दवा की दुकान आइटमों में “रैक नं.” जोड़ती है, तो काउंटर पर “रैक B-3” दिखता है और पत्ता जल्दी मिलता है। पक्के ग्राहकों में “डॉक्टर का क्लिनिक” जोड़ती है, जो उनके बिल पर छपता है।',
  '{0} added.': '{0} जोड़ी गई।',
  '{0} is used by {1}. Move the items to another category first (Change many items).':
    '{0} में {1} हैं। पहले आइटमों को दूसरी कैटेगरी में डालें (कई आइटम बदलें)।',
  '1 item': '1 आइटम',
  'Its sub-categories go too.': 'इसकी सब-कैटेगरी भी मिट जाएँगी।',
  '{0} deleted.': '{0} मिटाई गई।',
  'change categories': 'कैटेगरी बदलना',
  ' plus cess': ' और सेस',
  '+ Add a unit': '+ यूनिट जोड़ें',
  'A code can be changed but not removed once saved.': 'सेव होने के बाद कोड बदल सकते हैं, हटा नहीं सकते।',
  'A dish is restaurant service: SAC 996331 at 5% GST. Change it for something sold as goods, like bottled water (HSN 2201).':
    'डिश रेस्टोरेंट सर्विस है: SAC 996331, 5% GST। जो सामान की तरह बिके, जैसे पानी की बोतल (HSN 2201), उसका कोड बदलें।',
  'Add the type or size if it matters — "{0} 1.5mm copper" bills more clearly than "{1}", and you will find it faster next time.':
    'ज़रूरी हो तो किस्म या साइज़ भी लिखें — "{1}" से "{0} 1.5 मिमी कॉपर" बिल पर ज़्यादा साफ़ है, और अगली बार जल्दी मिलेगा।',
  Allow: 'बेचने दें',
  'Answered for a motor-spares shop: not a bicycle part or tyre. Tap the other answer if it is one.':
    'ऑटो पार्ट्स की दुकान के हिसाब से: साइकिल का पार्ट या टायर नहीं। अगर है, तो दूसरा जवाब चुनें।',
  'Answered for a restaurant: on a table bill this item is billed at the dish rate whatever you pick here. The answer matters only when it is sold on its own. Tap the other answer if it is.':
    'रेस्टोरेंट के हिसाब से: टेबल के बिल पर यह डिश के रेट से ही लगेगा, यहाँ कुछ भी चुनें। जवाब तभी काम आता है जब यह अलग से बिके। बिकता हो, तो दूसरा जवाब चुनें।',
  'Answered from the item name: {0}.': 'आइटम के नाम से जवाब मिला: {0}।',
  'Article no.': 'आर्टिकल नं.',
  'As of YYYY-MM-DD': 'किस दिन का YYYY-MM-DD',
  'BATCH & EXPIRY': 'बैच और एक्सपायरी',
  'Barcode on the pack': 'पैकेट का बारकोड',
  'Batch & expiry': 'बैच और एक्सपायरी',
  'Batch no. *': 'बैच नं. *',
  'Batch tracking can be changed while it strands no stock: on only for an item with no stock, off once no batch holds any.':
    'बैच तभी बदल सकते हैं जब कोई स्टॉक न फँसे: चालू तब, जब आइटम का स्टॉक न हो; बंद तब, जब किसी बैच में माल न हो।',
  Brand: 'ब्रांड',
  Camera: 'कैमरा',
  'Category, photo, MRP, other names': 'कैटेगरी, फ़ोटो, MRP, दूसरे नाम',
  'Cess (%)': 'सेस (%)',
  'Change the price, MRP, brand and season of all {0} sizes too':
    'सभी {0} साइज़ का दाम, MRP, ब्रांड और सीज़न भी बदलें',
  'Change the price, MRP, brand and season of its {0} size too':
    'इसके {0} साइज़ का दाम, MRP, ब्रांड और सीज़न भी बदलें',
  'Choose file': 'फ़ाइल चुनें',
  'Choose its GST rate.': 'इसका GST रेट चुनें।',
  'Comma-separated': 'बीच में कॉमा',
  'Connect to the internet to change batch tracking.': 'बैच का तरीका बदलने के लिए इंटरनेट चालू करें।',
  'Could not add the photo': 'फ़ोटो नहीं जुड़ी',
  'Could not save that': 'यह सेव नहीं हुआ',
  'DISCOUNT ON EVERY BILL': 'हर बिल पर छूट',
  'Do not allow': 'न बेचने दें',
  'Each other unit needs its name, how many it holds and its rate.':
    'हर दूसरी यूनिट का नाम, उसमें कितने हैं और उसका दाम लिखें।',
  'Every delivery of this item will ask for its batch number and expiry, and a bill ':
    'इस आइटम का माल आने पर बैच नंबर और एक्सपायरी पूछी जाएगी, और बिल ',
  'Every piece gets its own serial number: taking stock in asks for them, and a bill picks the ones going out. Put opening stock in with Stock in, which asks for the serials.':
    'हर पीस का अपना सीरियल नंबर: माल लेते समय पूछा जाता है, और बिल पर जाने वाला चुना जाता है। पहले का स्टॉक "माल अंदर" से डालें, वहाँ सीरियल पूछे जाते हैं।',
  'Every piece gets its own serial or IMEI: taking stock in asks for them, and a bill picks the ones going out. Put opening stock in with Stock in, which asks for the serials.':
    'हर पीस का अपना सीरियल या IMEI: माल लेते समय पूछा जाता है, और बिल पर जाने वाला चुना जाता है। पहले का स्टॉक "माल अंदर" से डालें, वहाँ सीरियल पूछे जाते हैं।',
  'Expiry YYYY-MM-DD *': 'एक्सपायरी YYYY-MM-DD *',
  'Fill in at least one — it is what tells this apart from the main item on a bill.':
    'कम से कम एक भरें — बिल पर इसी से यह मुख्य आइटम से अलग दिखेगा।',
  'GST RATE': 'GST रेट',
  'SAC CODES FOR': 'SAC कोड:',
  'MATCHING SAC CODES': 'मिलते SAC कोड',
  'HSN CODES FOR': 'HSN कोड:',
  'HSN code (optional)': 'HSN कोड (ज़रूरी नहीं)',
  'HSN code * (4, 6 or 8 digits)': 'HSN कोड * (4, 6 या 8 अंक)',
  'HSN is required on every GST invoice — 4, 6 or 8 digits.':
    'हर GST बिल पर HSN ज़रूरी है — 4, 6 या 8 अंक।',
  'HSN {0} is not in our GST rate book yet. Pick its rate once - your CA will confirm it.':
    'HSN {0} हमारी GST रेट की किताब में अभी नहीं है। रेट एक बार चुनें - आपके CA पक्का करेंगे।',
  'Helps you spot the right item when two packets look alike.':
    'दो पैकेट एक जैसे हों तो सही आइटम पहचानने में मदद करता है।',
  'How many {0}': 'कितने {0}',
  'Item code / SKU': 'आइटम कोड / SKU',
  Kids: 'बच्चे',
  'Kitchen ingredient - answer for how you buy it. {0}':
    'रसोई का सामान - जैसे आप खरीदते हैं, वैसा जवाब दें। {0}',
  'Liquor has no GST. It is billed in its own section and the state VAT or excise applies.':
    'शराब पर GST नहीं लगता। वह बिल में अलग हिस्से में आती है और राज्य का VAT या एक्साइज़ लगता है।',
  'Liquor items need bar mode. Switch it on in the restaurant setup first.':
    'शराब के आइटम के लिए बार मोड चाहिए। पहले रेस्टोरेंट सेटअप में चालू करें।',
  'Lot / shade no. *': 'लॉट / शेड नं. *',
  'Lowest price you will sell at (₹)': 'सबसे कम दाम जिस पर बेचेंगे (₹)',
  'MATCHING HSN CODES': 'मिलते HSN कोड',
  'MRP & discount': 'MRP और छूट',
  'MRP (₹)': 'MRP (₹)',
  'MRP on this pack ₹': 'इस पैक की MRP ₹',
  Men: 'पुरुष',
  'Mfg YYYY-MM-DD': 'बनने की तारीख YYYY-MM-DD',
  'More about this item': 'इस आइटम के बारे में और',
  'More options': 'और विकल्प',
  'More units': 'और यूनिट',
  'No signal, and this phone has not fetched the GST questions yet. The item saves now; if its HSN has two rates, it asks before it syncs.':
    'सिग्नल नहीं है, और इस फ़ोन पर GST के सवाल अभी नहीं आए। आइटम अभी सेव हो जाएगा; HSN के दो रेट हुए तो सिंक से पहले पूछेगा।',
  'No, GST on top': 'नहीं, GST ऊपर से',
  'Not right? Choose again': 'सही नहीं? फिर से चुनें',
  'OEM no.': 'OEM नं.',
  'OTHER UNITS — SOLD BY THE BOX, DOZEN… (BASE UNIT {0})':
    'दूसरी यूनिट — बॉक्स, दर्जन में बिक्री… (मूल यूनिट {0})',
  'Only for goods that carry a compensation cess (tobacco, pan masala, aerated drinks, large cars).':
    'सिर्फ़ उस सामान पर जिस पर सेस लगता है (तंबाकू, पान मसाला, कोल्ड ड्रिंक, बड़ी कारें)।',
  'Opening stock{0}': 'अभी का स्टॉक{0}',
  'Other numbers': 'दूसरे नंबर',
  'Other units': 'दूसरी यूनिट',
  'PHOTO (OPTIONAL)': 'फ़ोटो (ज़रूरी नहीं)',
  'PRICE INCLUDES GST?': 'दाम में GST शामिल है?',
  'Part no.': 'पार्ट नं.',
  'Percent off': 'कितने % छूट',
  'Purchase price (₹) — only owners and accountants see it':
    'खरीद का दाम (₹) — सिर्फ़ मालिक और अकाउंटेंट देखते हैं',
  'Quantities take up to 3 decimals (like 2.5), dates are YYYY-MM-DD.':
    'मात्रा में 3 दशमलव तक (जैसे 2.5), तारीख YYYY-MM-DD।',
  'Rack / bin': 'रैक / शेल्फ़',
  'Rate from GST provider — awaiting CA check': 'रेट GST सेवा से — CA का पक्का करना बाकी',
  'Rate ₹': 'दाम ₹',
  'Rupees off': 'कितने ₹ छूट',
  'SELLING WITH NO STOCK LEFT': 'स्टॉक न हो तब बिक्री',
  'SERIAL / IMEI': 'सीरियल / IMEI',
  'SERIAL NUMBERS': 'सीरियल नंबर',
  STOCK: 'स्टॉक',
  'Salt / composition (e.g. Paracetamol 500mg)': 'सॉल्ट / कंपोज़िशन (जैसे Paracetamol 500mg)',
  'Saves as "{0}", and keeps its own stock and price.':
    '"{0}" नाम से सेव होगा, स्टॉक और दाम अपना रहेगा।',
  Schedule: 'शेड्यूल',
  'Season (e.g. Summer 2026)': 'सीज़न (जैसे गर्मी 2026)',
  'Sell this both ways? Also add “{0}” — after saving, its form opens with the same HSN and the other answer; you type its price.':
    'दोनों तरह बेचते हैं? “{0}” भी जोड़ें — सेव के बाद उसका फ़ॉर्म इसी HSN और दूसरे जवाब के साथ खुलेगा; आप दाम लिखें।',
  'Selling price (₹) *': 'बेचने का दाम (₹) *',
  'Serial numbers': 'सीरियल नंबर',
  'Set: 1 STRIP = {0} tablets. Stock is kept in tablets (PCS).':
    'हो गया: 1 STRIP = {0} गोलियाँ। स्टॉक गोलियों (PCS) में रहेगा।',
  'Shop default': 'दुकान के हिसाब से',
  'Skip — done': 'छोड़ें — हो गया',
  'Sold by strip, also loose tablets': 'पत्ते में, खुली गोलियाँ भी',
  'Stock of a batch-tracked item needs its batch number and expiry date.':
    'बैच वाले आइटम के स्टॉक का बैच नंबर और एक्सपायरी तारीख चाहिए।',
  'Stocked by batch': 'बैच के हिसाब से स्टॉक',
  'Tablets in one strip': 'एक पत्ते में गोलियाँ',
  'That file is not a photo Orvanta can read.': 'यह फ़ाइल ऐसी फ़ोटो नहीं जिसे Orvanta पढ़ सके।',
  'That photo is {0}, which is too large to keep on the phone. Take it again a little closer in.':
    'यह फ़ोटो {0} की है, फ़ोन पर रखने के लिए बहुत बड़ी। थोड़ा पास से फिर लें।',
  'The GST rate for {0} {1} depends on how it is sold.':
    '{0} {1} का GST रेट इस पर है कि वह कैसे बिकता है।',
  'The GST schedule says {0} for {1} {2}{3} — you have {4}% selected.':
    'GST की सूची में {1} {2} के लिए {0}{3} है — आपने {4}% चुना है।',
  'The Orvanta GST engine verifies this rate against the HSN when the bill syncs. If they disagree, the engine wins and the bill goes for review — it is never changed silently.':
    'बिल सिंक होते समय Orvanta यह रेट HSN से मिलाता है। फ़र्क हो तो Orvanta का रेट माना जाता है और बिल जाँच में जाता है — चुपचाप कभी नहीं बदलता।',
  'The camera is not available on this version of the app.': 'ऐप के इस वर्शन में कैमरा नहीं चलता।',
  'The item is sold in this unit already. Take that row out.':
    'आइटम इसी यूनिट में बिकता है। वह लाइन हटाएँ।',
  "The price above is for ONE tablet. Type the strip's own selling rate in the STRIP row — nothing is worked out for you.":
    'ऊपर का दाम एक गोली का है। पत्ते का दाम STRIP की लाइन में लिखें — अपने आप नहीं निकाला जाता।',
  'This item is liquor (outside GST)': 'यह आइटम शराब है (GST से बाहर)',
  'To correct the count, use Adjust stock under Inventory.':
    'गिनती ठीक करनी हो तो “स्टॉक का हिसाब” में स्टॉक ठीक करें।',
  'Track serial numbers': 'सीरियल नंबर रखें',
  'Two rows have the same unit. Take one out.': 'दो लाइनों में एक ही यूनिट है। एक हटाएँ।',
  'Type how many tablets are in one strip, 2 to 1000.': 'लिखें एक पत्ते में कितनी गोलियाँ हैं, 2 से 1000।',
  'Type the MRP in rupees, like 45 or 45.50.': 'MRP रुपये में लिखें, जैसे 45 या 45.50।',
  'Type the discount as a percentage, like 5 or 12.5.': 'छूट % में लिखें, जैसे 5 या 12.5।',
  'Type the discount in rupees, like 5 or 12.50.': 'छूट रुपये में लिखें, जैसे 5 या 12.50।',
  'Type the lowest price in rupees, like 45 or 45.50.': 'सबसे कम दाम रुपये में लिखें, जैसे 45 या 45.50।',
  'Type the purchase price in rupees, like 45 or 45.50.': 'खरीद का दाम रुपये में लिखें, जैसे 45 या 45.50।',
  'Type the selling price in rupees, like 45 or 45.50.': 'बेचने का दाम रुपये में लिखें, जैसे 45 या 45.50।',
  UNIT: 'यूनिट',
  Unit: 'यूनिट',
  'Use a percentage like 12 or 12.5.': '% में लिखें, जैसे 12 या 12.5।',
  'Warn me': 'मुझे बताएँ',
  'Warn me below this quantity (reorder level)': 'इससे कम होने पर बताएँ (री-ऑर्डर लेवल)',
  'Warranty (months)': 'वारंटी (महीने)',
  'What is already on the shelf. Leave blank for a new item you have not received yet.':
    'जो अभी दुकान में है। नया आइटम अभी आया न हो तो खाली छोड़ें।',
  'What is on the shelf, batch, reorder level': 'अभी का माल, बैच, री-ऑर्डर लेवल',
  'When stock runs out': 'स्टॉक खत्म होने पर',
  Women: 'महिला',
  'Yes (MRP billing)': 'हाँ (MRP पर बिल)',
  'You enter the HSN and price once. Next time you say this item by name, Orvanta finds it and fills both in for you.':
    'HSN और दाम एक बार लिखें। अगली बार नाम बोलते ही Orvanta आइटम ढूँढकर दोनों भर देगा।',
  'Your turnover is above ₹5 crore — the law needs at least 6 digits of HSN on every invoice (Notification 78/2020-CT).':
    'आपका टर्नओवर ₹5 करोड़ से ज़्यादा है — कानून से हर बिल पर HSN के कम से कम 6 अंक चाहिए (Notification 78/2020-CT)।',
  'it sells past zero only if your stock rule allows it.': 'स्टॉक का नियम माने, तभी शून्य से नीचे बिकेगा।',
  'will always sell the earliest-expiring stock first. With no batch in stock, ':
    'हमेशा पहले एक्सपायर होने वाला माल पहले बेचेगा। कोई बैच स्टॉक में न हो, तो ',
  '“{0}” is saved. Now “{1}” — type its own price and save.':
    '“{0}” सेव हो गया। अब “{1}” — इसका दाम लिखें और सेव करें।',
  'Making them needs a connection. Add sizes one by one below meanwhile.':
    'इन्हें बनाने के लिए इंटरनेट चाहिए। तब तक नीचे एक-एक साइज़ जोड़ें।',
  'This item is not on the server yet. Sync it first, then make the sizes and colours.':
    'यह आइटम अभी सर्वर पर नहीं है। पहले सिंक करें, फिर साइज़ और रंग बनाएँ।',
  'Type at least one size or colour.': 'कम से कम एक साइज़ या रंग लिखें।',
  'At most {0} sizes and {0} colours at a time.': 'एक बार में ज़्यादा से ज़्यादा {0} साइज़ और {0} रंग।',
  'That is {0} items; make at most {1} at a time.': 'यह {0} आइटम हैं; एक बार में {1} तक बनाएँ।',
  'add items': 'आइटम जोड़ना',
  'Made {0}, skipped {1} already there': '{0} बनाए, {1} पहले से थे',
  'Make all sizes and colours': 'सारे साइज़ और रंग बनाएँ',
  "Type the sizes and the colours, separated by commas. Each one becomes its own item with this item's price, MRP, GST, unit and category — no barcode, code or stock.":
    'साइज़ और रंग लिखें, बीच में कॉमा। हर एक अलग आइटम बनेगा, इसी दाम, MRP, GST, यूनिट और कैटेगरी के साथ — बारकोड, कोड और स्टॉक के बिना।',
  'Sizes (S, M, L, XL)': 'साइज़ (S, M, L, XL)',
  'S to XXL': 'S से XXL',
  '28 to 40': '28 से 40',
  'Colours (Navy, White)': 'रंग (नीला, सफ़ेद)',
  '1 item will be made': '1 आइटम बनेगा',
  '{0} items will be made': '{0} आइटम बनेंगे',
  'Make {0} items': '{0} आइटम बनाएँ',
  'Make the items': 'आइटम बनाएँ',
  'A size and colour the item already has is skipped, so pressing again adds only what is missing.':
    'जो साइज़ और रंग पहले से है वह छोड़ दिया जाता है, तो फिर दबाने पर सिर्फ़ बाकी जुड़ते हैं।',
  ' · not synced': ' · सिंक नहीं हुआ',
  ' · needs review': ' · जाँच चाहिए',
  Liquor: 'शराब',
  '{0}HSN {1} · No GST rate{2}{3}': '{0}HSN {1} · GST रेट नहीं{2}{3}',
  '{0}HSN {1} · GST {2}%{3}{4}': '{0}HSN {1} · GST {2}%{3}{4}',
  ' · needs GST answer': ' · GST का जवाब चाहिए',
  ' · not for sale': ' · बेचने के लिए नहीं',
  'Do your items have barcodes?': 'क्या आपके आइटमों पर बारकोड हैं?',
  'Without them the barcode fields stay out of your way. You can change this in Settings.':
    'न हों तो बारकोड के फ़ील्ड नहीं दिखेंगे। इसे सेटिंग में बदल सकते हैं।',
  '{0} deleted — it is in the recycle bin.': '{0} मिटाया गया — रीसायकल बिन में है।',
  'Could not delete': 'नहीं मिटा',
  'It has {0} size or colour: it is deleted with it.': 'इसका {0} साइज़ या रंग है: वह भी मिट जाएगा।',
  'It has {0} sizes and colours: they are deleted with it.': 'इसके {0} साइज़ और रंग हैं: वे भी मिट जाएँगे।',
  'It leaves your item list and the bill picker. Old bills keep it, and you can bring it back from Manage › Recycle bin.':
    'यह आइटम की सूची और बिल से हट जाएगा। पुराने बिलों में रहेगा, और मेनू › रीसायकल बिन से वापस ला सकते हैं।',
  '{0} saved.': '{0} सेव हो गया।',
  'by rate board': 'आज के भाव से',
  'Nothing found': 'कुछ नहीं मिला',
  'No item matches “{0}”.': '“{0}” नाम का कोई आइटम नहीं।',
  'No item in this category.': 'इस कैटेगरी में कोई आइटम नहीं।',
  '{0} and {1} more': '{0} और {1} और',
  '{0} has not reached the server yet.': '{0} अभी सर्वर तक नहीं पहुँचा है।',
  'Check the quantity': 'मात्रा देखें',
  'Type a whole number from 1, like 1 or 501.': '1 से शुरू कोई पूरी संख्या लिखें, जैसे 1 या 501।',
  'Switch the list on to add prices to it.': 'इसमें दाम जोड़ने के लिए लिस्ट चालू करें।',
  'Price on this list ₹': 'इस लिस्ट पर दाम ₹',
  'From quantity (pages)': 'कितनी मात्रा से (पेज)',
  'The quantity this price starts from — 1 for every sale, higher for a bulk rate. For a copy shop it is the number of pages: add one row per slab.':
    'यह दाम इतनी मात्रा से लागू होगा: हर बिक्री के लिए 1, होलसेल दाम के लिए ज़्यादा। फ़ोटोकॉपी की दुकान में यह पेज की संख्या है: हर स्लैब के लिए एक लाइन जोड़ें।',
  'Adding…': 'जोड़ रहे हैं…',
  'Add price': 'दाम जोड़ें',
  'PRICES IN THIS LIST': 'इस लिस्ट के दाम',
  'No prices yet. Add an item and the price it sells at on this list.':
    'अभी कोई दाम नहीं है। आइटम जोड़ें और लिखें कि इस लिस्ट पर वह किस दाम में बिकेगा।',
  'Show {0} more': '{0} और दिखाएँ',
  'Switch this list off?': 'यह लिस्ट बंद करें?',
  'New bills cannot use it. Bills already made keep their prices. You can switch it back on.':
    'नए बिल में यह नहीं लगेगी। बने हुए बिल के दाम वही रहेंगे। इसे फिर चालू कर सकते हैं।',
  'Switch off': 'बंद करें',
  'Switch on': 'चालू करें',
  'change price lists': 'रेट लिस्ट बदलना',
  'Name the list': 'लिस्ट का नाम लिखें',
  'For example "Wholesale" or "Hotel rate".': 'जैसे "होलसेल" या "होटल रेट"।',
  'Create list': 'लिस्ट बनाएँ',
  'Name (e.g. Wholesale)': 'नाम (जैसे होलसेल)',
  'No price lists yet': 'अभी कोई रेट लिस्ट नहीं',
  'Make one for wholesale buyers or regular customers, then set the price of each item in it.':
    'होलसेल खरीदारों या पक्के ग्राहकों के लिए एक बनाएँ, फिर उसमें हर आइटम का दाम लिखें।',
  '+ New price list': '+ नई रेट लिस्ट',
  'Check the price': 'दाम देखें',
  'Enter the price in rupees, like 45 or 45.50.': 'दाम रुपये में लिखें, जैसे 45 या 45.50।',
  'Tap to change the price': 'दाम बदलने के लिए दबाएँ',
  'Remove this price?': 'यह दाम हटाएँ?',
  '{0} goes back to its own price on bills that use "{1}".':
    '"{1}" वाले बिल में {0} फिर अपने दाम पर बिकेगा।',
  'This item': 'यह आइटम',
  'From {0} units': '{0} यूनिट से',
  'Price ₹': 'दाम ₹',
  'Rate card — percent off': 'रेट कार्ड: कितने प्रतिशत छूट',
  'A customer on this list pays the item price less this percent. An item with its own price above keeps that price. A brand below beats the all-items percent.':
    'इस लिस्ट का ग्राहक आइटम के दाम से इतने प्रतिशत कम देता है। जिस आइटम का इस लिस्ट में अपना दाम है, उसका वही दाम रहेगा। नीचे लिखे ब्रांड पर उसका अपना प्रतिशत लगेगा।',
  'All items, % off': 'सब आइटम, % छूट',
  'Brand {0}': 'ब्रांड {0}',
  'Percent off for brand {0}': 'ब्रांड {0} पर प्रतिशत छूट',
  'The all-items percent must be from 0 to 100.': 'सब आइटम का प्रतिशत 0 से 100 के बीच लिखें।',
  'Each brand needs a name, once, and a percent from 0 to 100.':
    'हर ब्रांड का नाम एक ही बार लिखें, और उसका प्रतिशत 0 से 100 के बीच।',
  'Add a brand': 'ब्रांड जोड़ें',
  'Save rate card': 'रेट कार्ड सेव करें',
  'Switch this list on by itself between two days. Every new bill in those days, for a customer with no list of their own, is priced from it, and prices go back to normal after the last day.':
    'दो तारीखों के बीच यह लिस्ट अपने आप चालू रहेगी। उन दिनों जिस ग्राहक की अपनी लिस्ट नहीं है, उसके हर नए बिल में इसी के दाम लगेंगे। आखिरी दिन के बाद दाम पहले जैसे हो जाएँगे।',
  "The counter sells at the items' own prices, also in those days.":
    'काउंटर पर उन दिनों भी आइटम के अपने दाम ही लगते हैं।',
  'Switch on between these days': 'इन तारीखों के बीच चालू करें',
  'From (YYYY-MM-DD)': 'कब से (YYYY-MM-DD)',
  'Last day (YYYY-MM-DD)': 'आखिरी दिन (YYYY-MM-DD)',
  'Save days': 'तारीखें सेव करें',
  'Type the first day like 2026-11-01': 'पहला दिन ऐसे लिखें: 2026-11-01',
  'Type the last day like 2026-11-05': 'आखिरी दिन ऐसे लिखें: 2026-11-05',
  'The last day cannot be before the first day.': 'आखिरी दिन पहले दिन से पहले नहीं हो सकता।',
  'Starts on {0}': '{0} से चालू होगी',
  'Running now, last day {0}': 'अभी चालू है, आखिरी दिन {0}',
  'Over on {0} — bills are priced normally again': '{0} को खत्म हुई, बिल में फिर पहले जैसे दाम लगते हैं',
  "No price on this list reaches that many pages, so the item's own price is used.":
    'इतने पेज के लिए इस लिस्ट में कोई दाम नहीं है, इसलिए आइटम का अपना दाम लगेगा।',
  '{0} pages: {1} a page (from {2} pages) = {3} before GST':
    '{0} पेज: {1} प्रति पेज ({2} पेज से) = {3}, GST से पहले',
  'Check a page count': 'पेज का दाम देखें',
  'The whole job takes the price of the highest "from quantity" its pages reach. Amounts are before GST.':
    'काम के पेज जिस सबसे बड़ी "कितनी मात्रा से" तक पहुँचते हैं, पूरे काम पर उसी का दाम लगता है। रकम GST से पहले की है।',
  Pages: 'पेज',
  Check: 'पता करें',
  'Seasonal price': 'सीज़न का दाम',
  'Festival price': 'त्योहार का दाम',
  'Special prices for a set of customers': 'कुछ ग्राहकों के लिए खास दाम',
  'Price lists are kept on the server, which prices every bill made with them. Reconnect to manage them.':
    'रेट लिस्ट सर्वर पर रहती हैं, वही उनके बिल में दाम लगाता है। इन्हें बदलने के लिए इंटरनेट चालू करें।',
  'New price list': 'नई रेट लिस्ट',
  '% of metal value': 'धातु के दाम का %',
  '-30 takes 30% off each price; the MRP stays.': '-30 से हर दाम 30% कम होगा; MRP वही रहेगी।',
  '1 · CHOOSE ITEMS': '1 · आइटम चुनें',
  '2 · WHAT TO CHANGE (leave blank to keep)': '2 · क्या बदलना है (खाली छोड़ें तो वही रहेगा)',
  'A price looks wrong — use rupees like 45 or 45.50.':
    'कोई दाम गलत लगता है। रुपये में लिखें, जैसे 45 या 45.50।',
  'All brands': 'सब ब्रांड',
  'All seasons': 'सब सीज़न',
  Barcode: 'बारकोड',
  Billing: 'बिलिंग',
  'Change sale price by (%)': 'बिक्री का दाम कितने % बदलें',
  'Changing many items at once needs a connection — the server checks every row before anything is saved.':
    'एक साथ कई आइटम बदलने के लिए इंटरनेट चाहिए। सेव होने से पहले सर्वर हर लाइन देखता है।',
  'Check before saving': 'सेव करने से पहले देखें',
  'Check the numbers: prices in rupees, HSN of 4, 6 or 8 digits, reorder level as a number.':
    'नंबर देखें: दाम रुपये में, HSN 4, 6 या 8 अंक का, और री-ऑर्डर लेवल एक संख्या।',
  'Check {0} items': '{0} आइटम देखें',
  'For sale': 'बिक्री के लिए',
  'GST type': 'GST का प्रकार',
  'Give barcodes': 'बारकोड दें',
  Hidden: 'छिपा हुआ',
  'Items with no barcode get a new one. Items that have one keep it.':
    'जिस आइटम का बारकोड नहीं है, उसे नया मिलेगा। जिसका है, उसका वही रहेगा।',
  Loose: 'खुला',
  'Making charge by': 'मेकिंग चार्ज कैसे',
  'Men, women, kids': 'पुरुष, महिला, बच्चे',
  Metal: 'धातु',
  'New price of {0}': '{0} का नया दाम',
  'New price': 'नया दाम',
  'No change': 'वही रहे',
  'No item matches.': 'ऐसा कोई आइटम नहीं मिला।',
  'Nothing is saved until you see the before and after and press Save.':
    'जब तक आप पहले और बाद का देखकर सेव न दबाएँ, कुछ सेव नहीं होगा।',
  Packed: 'पैक',
  'Purchase price (₹)': 'खरीद का दाम (₹)',
  'Purchase price': 'खरीद का दाम',
  Purity: 'शुद्धता',
  'Rate-change sheet': 'दाम बदलने की शीट',
  'Reorder level': 'री-ऑर्डर लेवल',
  'Sale price (₹)': 'बिक्री का दाम (₹)',
  'Sale price': 'बिक्री का दाम',
  'Save {0} items': '{0} आइटम सेव करें',
  'Select all {0}': 'सभी {0} चुनें',
  'The GST engine has the last word: a rate that does not match the HSN is corrected, and the note says so.':
    'GST रेट HSN के हिसाब से ही लगता है: जो रेट HSN से मेल नहीं खाता, वह ठीक कर दिया जाता है और नोट में लिखा होता है।',
  'Type the new price against each item that changed today, check the preview, then save. An empty box keeps the price.':
    'आज जिस आइटम का दाम बदला है, उसके सामने नया दाम लिखें, एक बार देखें, फिर सेव करें। खाली छोड़ें तो दाम वही रहेगा।',
  'a new one': 'नया बनेगा',
  'cannot change': 'नहीं बदलेगा',
  'change many items at once': 'एक साथ कई आइटम बदलना',
  changed: 'बदल गया',
  'no change': 'कोई बदलाव नहीं',
  'will change': 'बदलेगा',
  '{0} chosen': '{0} चुने',
  '{0} has changes that are not synced yet. Sync first, or empty its box.':
    '{0} के कुछ बदलाव अभी सिंक नहीं हुए। पहले सिंक करें, या उसका फ़ील्ड खाली करें।',
  '{0} items changed, {1} already like that, {2} could not be changed.':
    '{0} आइटम बदले, {1} पहले से ऐसे थे, {2} नहीं बदले जा सके।',
  '{0} items changed': '{0} आइटम बदले',
  '{0} items will change, {1} are already like that, {2} cannot be changed.':
    '{0} आइटम बदलेंगे, {1} पहले से ऐसे हैं, {2} नहीं बदले जा सकते।',
  '{0} new prices typed': '{0} नए दाम लिखे',
  '{0} of the chosen items have not synced yet and will be left out. Sync, then try again.':
    'चुने हुए {0} आइटम अभी सिंक नहीं हुए, इसलिए छूट जाएँगे। सिंक करें, फिर कोशिश करें।',
  '₹ for the piece': 'पूरे गहने का ₹',
  '₹ per gram': '₹ प्रति ग्राम',
  'No customer or supplier saved online to pick yet.':
    'चुनने के लिए अभी कोई ग्राहक या सप्लायर ऑनलाइन सेव नहीं है।',
  'No item saved online to pick yet.': 'चुनने के लिए अभी कोई आइटम ऑनलाइन सेव नहीं है।',
  'No match. Try a different spelling, or part of the name.':
    'कुछ नहीं मिला। दूसरी स्पेलिंग या नाम का एक हिस्सा लिखकर देखें।',
  'Not seeing your records? They may still be on their way.':
    'आपके नाम नहीं दिख रहे? हो सकता है वे अभी आ रहे हों।',
  'Syncing…': 'सिंक हो रहा है…',
  'Type a name…': 'नाम लिखें…',
  'Waiting for the internet': 'इंटरनेट का इंतज़ार है',
  '{0} more — type to narrow the list': '{0} और हैं। नाम लिखें तो लिस्ट छोटी होगी',
  '{0} not synced yet, so not listed. Only records already saved online can be merged.':
    '{0} अभी सिंक नहीं हुए, इसलिए लिस्ट में नहीं हैं। सिर्फ़ ऑनलाइन सेव किए हुए ही मिलाए जा सकते हैं।',
  'Check what will move': 'देखें क्या-क्या जाएगा',
  'Everything of the duplicate moves to the one you keep, and the duplicate is removed. This cannot be undone.':
    'डुप्लिकेट का सब कुछ उसमें चला जाएगा जिसे आप रख रहे हैं, और डुप्लिकेट हट जाएगा। इसे वापस नहीं किया जा सकता।',
  'KEEP this one': 'इसे रखें',
  'Merge now': 'अभी मिलाएँ',
  'Merge {0} into {1}?': '{0} को {1} में मिलाएँ?',
  'Merged. {0} now has everything, and "{1}" is one of its other names.':
    'मिला दिया। अब सब कुछ {0} में है, और "{1}" उसका एक दूसरा नाम है।',
  Merge: 'मिलाएँ',
  'Merging needs a connection — bills, payments and stock move on the server.':
    'मिलाने के लिए इंटरनेट चाहिए, क्योंकि बिल, भुगतान और स्टॉक सर्वर पर बदलते हैं।',
  'Nothing to move — the duplicate has no bills or entries.':
    'ले जाने को कुछ नहीं है: डुप्लिकेट का कोई बिल या एंट्री नहीं है।',
  "Only records already saved online can be merged. The kept one gets the duplicate's name as an other name, so searches still find it.":
    'सिर्फ़ ऑनलाइन सेव किए हुए ही मिलाए जा सकते हैं। डुप्लिकेट का नाम रखे हुए का दूसरा नाम बन जाता है, इसलिए ढूँढने पर वह मिलता है।',
  'REMOVE this duplicate': 'इस डुप्लिकेट को हटाएँ',
  'Same party or item entered twice': 'एक ही पार्टी या आइटम दो बार लिखा गया',
  'After importing an old list, a shop has “Sharma Clinic” and “Sharma Clinic (old)”. It merges them once, and the bills of both show under one name. Check what will move first: nothing changes until you confirm the merge.':
    'पुरानी लिस्ट लाने के बाद एक दुकान में “शर्मा क्लिनिक” और “शर्मा क्लिनिक (पुराना)” दो हो गए। दुकान उन्हें एक बार मिला देती है, और दोनों के बिल एक नाम पर दिखते हैं। पहले देख लें क्या-क्या जाएगा: जब तक आप हाँ नहीं कहते, कुछ नहीं बदलता।',
  'The same customer or item was entered twice, under two names. Pick the one to keep and the duplicate. Every bill, payment and stock entry of the duplicate moves to the one you keep. Stock and opening balances are added together. The duplicate is switched off, and its name stays as another name, so a search by the old name still finds it.':
    'एक ही ग्राहक या आइटम दो नामों से दो बार लिखा गया है। चुनें कि किसे रखना है और कौन सा डुप्लिकेट है। डुप्लिकेट के सब बिल, भुगतान और स्टॉक की एंट्री रखे हुए में चली जाती हैं। स्टॉक और शुरुआती बाकी जुड़ जाते हैं। डुप्लिकेट बंद हो जाता है और उसका नाम दूसरे नाम की तरह रहता है, इसलिए पुराने नाम से ढूँढने पर भी मिलता है।',
  'What does merging do?': 'मिलाने से क्या होता है?',
  'merge records': 'डुप्लिकेट मिलाना',
  '{0}: {1} will move': '{0}: {1} जाएँगे',
  'What you sell, with price, GST and stock.': 'जो आप बेचते हैं, दाम, GST और स्टॉक के साथ।',
  'The form for a new item.': 'नए आइटम का फ़ॉर्म।',
  'The name that prints on the bill.': 'जो नाम बिल पर छपता है।',
  'The government’s code for the goods. It proposes the GST rate.':
    'माल का सरकारी कोड। इसी से GST रेट का सुझाव आता है।',
  'What customers pay for it.': 'ग्राहक इसके लिए जो देते हैं।',
  'The GST of this item. To change it later, open the item.':
    'इस आइटम का GST। बाद में बदलने के लिए आइटम खोलें।',
  'How much you have of it today. It is under “More about this item”.':
    'आज आपके पास कितना है। यह “इस आइटम के बारे में और” में है।',
  'Keeps the new item.': 'नया आइटम सेव करता है।',
  'New prices, GST or categories for many items at once.':
    'कई आइटम के दाम, GST या कैटेगरी एक साथ बदलें।',
  'Other prices for some customers, such as wholesale.': 'कुछ ग्राहकों के लिए अलग दाम, जैसे होलसेल।',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  '"{0}" has stock, which lies in no batch. Bring it to none first.':
    '"{0}" का स्टॉक है, जो किसी बैच में नहीं है। पहले स्टॉक शून्य करें।',
  '"{0}" has stock in batches. Bring it to none first.': '"{0}" का स्टॉक बैच में है। पहले स्टॉक शून्य करें।',
  'brought an item back': 'ने आइटम वापस लाया',
  'changed many items at once': 'ने एक साथ कई आइटम बदले',
  'added sizes of an item': 'ने आइटम के साइज़ जोड़े',
  'changed the picture of an item': 'ने आइटम का फ़ोटो बदला',
  'changed the item categories': 'ने आइटम की कैटेगरी बदलीं',
  'added a service': 'ने सर्विस जोड़ी',
  'changed a service': 'ने सर्विस बदली',
  'deleted a service': 'ने सर्विस हटाई',
  'changed a price list': 'ने रेट लिस्ट बदली',
  'deleted a price list': 'ने रेट लिस्ट हटाई',
  'changed the shop’s own fields': 'ने दुकान के अपने फ़ील्ड बदले',
  'That file is not a picture the shop can use.': 'यह फ़ाइल ऐसी फ़ोटो नहीं है जो यहाँ चले।',
  'That picture is too large. Choose a smaller one.': 'यह फ़ोटो बहुत बड़ी है। छोटी फ़ोटो चुनें।',
  'Too many codes were sent here. Try again in an hour.':
    'यहाँ बहुत सारे कोड भेजे जा चुके हैं। एक घंटे बाद फिर कोशिश करें।',
  'Category not found': 'कैटेगरी नहीं मिली',
  'Item not found': 'आइटम नहीं मिला',
  'Price list not found': 'रेट लिस्ट नहीं मिली',
  'Price not found': 'दाम नहीं मिला',
  'There is a category of this name already.': 'इस नाम की कैटेगरी पहले से है।',
  'This category was deleted.': 'यह कैटेगरी मिटाई जा चुकी है।',
  'A sub-category cannot have sub-categories of its own.': 'सब-कैटेगरी की अपनी सब-कैटेगरी नहीं हो सकती।',
  'Items are still in this category. Move them to another one first.':
    'इस कैटेगरी में अभी आइटम हैं। पहले उन्हें दूसरी में डालें।',
  'Sizes and colours can be made of a main item only.': 'साइज़ और रंग सिर्फ़ मुख्य आइटम के बन सकते हैं।',
  'These are too many sizes and colours at a time.': 'एक बार में इतने साइज़ और रंग नहीं बन सकते।',
  'A price is for one item or one service.': 'एक दाम एक आइटम या एक सर्विस का होता है।',
  '"{0}" has a price from that quantity on this list already.':
    'इस लिस्ट में "{0}" का उतनी मात्रा से दाम पहले से है।',
  'Type how many pages.': 'लिखें कितने पेज।',
  'A season needs its first day and its last day.': 'सीज़न का पहला और आखिरी दिन दोनों चाहिए।',
  'Each piece has a HUID of its own.': 'हर गहने का अपना HUID होता है।',
  'This item was deleted.': 'यह आइटम हटाया जा चुका है।',
  'It has no sale price to change.': 'इसका बिक्री का कोई दाम नहीं है, जिसे बदला जाए।',
  'That leaves nothing of its price.': 'इससे उसका दाम कुछ नहीं बचेगा।',
  'Liquor has no GST.': 'शराब पर GST नहीं लगता।',
  'HSN {0} has more than one GST rate. Answer its question on the item.':
    'HSN {0} के एक से ज़्यादा GST रेट हैं। आइटम में जाकर उसके सवाल का जवाब दें।',
  'Buyers would pay more than the MRP of {0}.': 'ग्राहक को {0} की MRP से ज़्यादा देना पड़ेगा।',
  'The price of a {0} stays {1}.': '{0} का दाम {1} ही रहेगा।',
  'GST is {0}% for HSN {1}, so the item gets that.':
    'HSN {1} पर GST {0}% है, इसलिए आइटम पर वही लगेगा।',
}
