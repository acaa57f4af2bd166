/**
 * Maps English wording to Hindi for purchase bills, orders, expenses, TDS and returns, with server
 * refusals and log phrases in a second table, `fromServer`. The English text itself is the key, so
 * curly quotes, leading spaces and prefixes like `day|` must match exactly; `Record<string,
 * string>` lets a misspelt key compile. Placeholders go by number, not position: `{0} paid to
 * {1}.` becomes `{1} को {0} दिए।`, so reorder them freely but keep their numbers. Singular and
 * plural are separate keys, as in `1 supplier` and `{0} suppliers`. Log phrases starting with `ने`
 * need the doer's name before them to read as Hindi.
 */
export const hi: Readonly<Record<string, string>> = {
  'Does the supplier take it off what you owe? Then open the bill under Purchases and choose “Supplier’s credit note” in its menu.':
    'क्या सप्लायर इसे आपके बाकी में से काटता है? तो “खरीद” में बिल खोलें और उसके मेनू में “सप्लायर का क्रेडिट नोट” चुनें।',
  'What is this for?': 'यह किसलिए है?',
  'No, this is new': 'नहीं, यह नया है',
  '{0} paid to {1}.': '{1} को {0} दिए।',
  '{0} received from {1}.': '{1} से {0} मिले।',
  'Name the lorry in the row, like “Diesel GJ 23 AT 4410”: then it counts among its costs.':
    'लाइन में गाड़ी का नंबर लिखें, जैसे “डीज़ल GJ 23 AT 4410”: तब यह उसी गाड़ी के खर्च में गिना जाएगा।',
  'Your own number': 'आपका अपना नंबर',
  '{0} free': '{0} मुफ़्त',
  'less {0}': '{0} कम',
  'made on {0}': '{0} को बना',
  'day|Due': 'आखिरी तारीख',
  'Nothing arrived yet': 'अभी कुछ नहीं आया',
  'Part of it arrived': 'कुछ माल आया',
  'All of it arrived': 'सारा माल आ गया',
  '{0} paid, {1} kept as TDS': '{0} दिए, {1} TDS रखा',
  '1 {0} costs {1} here, and you sell it for {2}. Is this the rate of a box?':
    '1 {0} यहाँ {1} का पड़ता है, और आप उसे {2} में बेचते हैं। क्या यह पूरे बॉक्स का रेट है?',
  'No, the rate is right': 'नहीं, रेट सही है',
  'Freight ₹': 'भाड़ा ₹',
  'TCS ₹': 'TCS ₹',
  'Round-off, such as -0.40': 'राउंड ऑफ़, जैसे -0.40',
  'Cash discount %': 'नकद छूट %',
  'Bill number on the paper': 'कागज़ पर छपा बिल नंबर',
  'No due date': 'आखिरी तारीख नहीं',
  'Reverse charge: I pay the GST, not the supplier': 'रिवर्स चार्ज: GST सप्लायर नहीं, मैं भरूँगा',
  'What is bought under reverse charge': 'रिवर्स चार्ज में क्या खरीदा',
  '{0} Only from a seller without a GSTIN.': '{0} सिर्फ़ बिना GSTIN वाले बेचने वाले से।',
  'The price includes the GST': 'दाम में GST शामिल है',
  'Do you claim back the GST on this bill?': 'क्या आप इस बिल का GST वापस लेंगे?',
  'As usual': 'हमेशा जैसा',
  'Claim it': 'वापस लूँगा',
  'Do not claim it': 'वापस नहीं लूँगा',
  'Why it is not claimed': 'वापस क्यों नहीं लेंगे',
  'PTR is more than the MRP. Check both.': 'PTR, MRP से ज़्यादा है। दोनों देखें।',
  'Margin {0} ({1}% of MRP)': 'मार्जिन {0} (MRP का {1}%)',
  'Paid now ₹ (leave empty to pay later)': 'अभी दिए ₹ (उधार हो तो खाली)',
  'What was bought': 'क्या खरीदा',
  'What was bought, row {0}': 'क्या खरीदा, लाइन {0}',
  'Remove row {0}': 'लाइन {0} हटाएँ',
  'Qty ({0})': 'मात्रा ({0})',
  'Quantity, row {0}': 'मात्रा, लाइन {0}',
  'Rate, row {0}': 'दाम, लाइन {0}',
  'Discount in percent, row {0}': 'छूट प्रतिशत में, लाइन {0}',
  'Batch no.': 'बैच नं.',
  'Expiry (MM/YYYY)': 'एक्सपायरी (MM/YYYY)',
  'Chassis numbers: {0} of {1}': 'चेसिस नंबर: {1} में से {0}',
  'Challan {0} of {1}': 'चालान {0}, {1} का',
  'Serial numbers: {0} of {1}': 'सीरियल नंबर: {1} में से {0}',
  Less: 'कम दिखाएँ',
  'GST, HSN and more': 'GST, HSN और बाकी',
  'Item: {0}': 'आइटम: {0}',
  'Which of your items is this?': 'यह आपका कौन सा आइटम है?',
  'All items': 'सारे आइटम',
  '+ New item': '+ नया आइटम',
  'HSN / SAC': 'HSN / SAC',
  'Discount ₹': 'छूट ₹',
  'Free quantity': 'फ़्री मात्रा',
  'MRP ₹': 'MRP ₹',
  'Scheme, such as 10+1': 'स्कीम, जैसे 10+1',
  'Made on': 'बनने की तारीख',
  '{0} + GST {1}% {2} = {3}': '{0} + GST {1}% {2} = {3}',
  '{0} {1} into stock (1 {2} = {3} {1})': '{0} {1} स्टॉक में आएँगे (1 {2} = {3} {1})',
  '{0} {1} into stock': '{0} {1} स्टॉक में आएँगे',
  'One costs you {0} in the end': 'एक आपको {0} में पड़ा',
  'Supplier missing': 'सप्लायर नहीं है',
  'Item missing': 'आइटम नहीं है',
  'Still to pay': 'देना बाकी',
  'To take in': 'स्टॉक में लेना बाकी',
  'SAVED · {0}': 'सेव हो गया · {0}',
  'to {0}{1} · {2} paid': '{0} को{1} · {2} दिए',
  'this supplier': 'इस सप्लायर',
  ' on bill {0}': ' बिल {0} पर',
  'GST you paid on this': 'इस पर आपने दिया GST',
  'Orvanta worked the tax and total out from the rate you copied off the bill. The GST you paid a supplier is credit you claim back — your CA files it.':
    'टैक्स और कुल रकम Orvanta ने आपके बिल से उतारे रेट से निकाली है। सप्लायर को दिया GST क्रेडिट है, जो आप वापस लेते हैं — आपके CA उसे फ़ाइल करते हैं।',
  'Pay the rest later from Purchases → this bill → Pay supplier.':
    'बाकी बाद में दें: खरीद → यह बिल → सप्लायर को दें।',
  'Record another bill': 'अगला बिल लिखें',
  'Back to Purchases': 'खरीद पर वापस',
  'Supplier *': 'सप्लायर *',
  '+ New supplier': '+ नया सप्लायर',
  'Found by GSTIN': 'GSTIN से मिला',
  'Found by name: check the GSTIN': 'नाम से मिला: GSTIN जाँच लें',
  'Choose one of your suppliers, so that this bill stands on their page.':
    'अपने सप्लायर में से चुनें, ताकि यह बिल उनके पेज पर दिखे।',
  'None of your suppliers is called so: this bill stays on the page of {0}.':
    'इस नाम का आपका कोई सप्लायर नहीं है: यह बिल {0} के पेज पर ही रहेगा।',
  'Supplier’s GSTIN (optional)': 'सप्लायर का GSTIN (ज़रूरी नहीं)',
  '{0} years {1} months old': '{0} साल {1} महीने पुराना',
  '{0} months old': '{0} महीने पुराना',
  '{0} - an old tyre': '{0} - पुराना टायर',
  'Type who sent the goods.': 'लिखें कि माल किसने भेजा।',
  'Add what was bought.': 'जो खरीदा वह जोड़ें।',
  'Row {0}: {1}': 'लाइन {0}: {1}',
  'The freight is not an amount in rupees.': 'भाड़ा रुपये की रकम नहीं है।',
  'The TCS is not an amount in rupees.': 'TCS रुपये की रकम नहीं है।',
  'The round-off is less than one rupee.': 'राउंड ऑफ़ एक रुपये से कम होता है।',
  'The cash discount is at most 20 per cent.': 'नकद छूट ज़्यादा से ज़्यादा 20% होती है।',
  'What you paid now is not an amount in rupees.': 'अभी दी गई रकम रुपये में नहीं है।',
  'You cannot pay more than the bill, which is {0}.': 'बिल {0} का है, उससे ज़्यादा नहीं दे सकते।',
  'Say what was bought.': 'लिखें कि क्या खरीदा।',
  'Type how many, such as 12 or 2.5.': 'कितना आया लिखें, जैसे 12 या 2.5।',
  'Type the rate from the bill, above 0. If it came free, type the usual rate, and 100% off.':
    'बिल का दाम लिखें, 0 से ज़्यादा। मुफ़्त आया हो तो आम दाम लिखें, और 100% छूट।',
  'This item has no GST rate. Choose the one on the bill.': 'इस आइटम का GST रेट नहीं है। बिल वाला चुनें।',
  'An HSN or SAC code has 4 to 8 digits.': 'HSN या SAC कोड 4 से 8 अंकों का होता है।',
  'Check the discount and the free pieces.': 'छूट और फ़्री पीस देखें।',
  'This is not an amount in rupees.': 'यह रुपये की रकम नहीं है।',
  'Type the batch number from the pack.': 'पैक पर छपा बैच नंबर लिखें।',
  'Type the expiry as month and year, such as 03/2028.':
    'एक्सपायरी का महीना और साल लिखें, जैसे 03/2028।',
  'It cannot be made after it expires.': 'बनने की तारीख एक्सपायरी के बाद नहीं हो सकती।',
  'The server did not take this new item: {0}': 'सर्वर ने यह नया आइटम नहीं लिया: {0}',
  'Take it off this row': 'इस लाइन से हटाएँ',
  'Not taken into stock yet: {0}': 'अभी स्टॉक में नहीं लिया: {0}',
  '"{0}" has its item already.': '"{0}" का आइटम पहले से चुना हुआ है।',
  'This new item is still on its way to the server. It takes a moment.':
    'यह नया आइटम अभी सर्वर पर जा रहा है। थोड़ा रुकें।',
  'Bill for {0}': '{0} का बिल',
  'New purchase bill': 'नया खरीद बिल',
  'What you bought, and what you owe for it': 'क्या खरीदा, और उसका कितना देना है',
  SUPPLIER: 'सप्लायर',
  'WHAT CAME, AT RATES WITHOUT GST': 'क्या आया, बिना GST के दाम पर',
  'Scan or choose items': 'आइटम स्कैन करें या चुनें',
  'Add a row': 'लाइन जोड़ें',
  'Freight, TCS and round-off': 'भाड़ा, TCS और राउंड ऑफ़',
  'What stands under the goods on the paper': 'कागज़ पर माल के नीचे जो लिखा है',
  'Reverse charge and input credit': 'रिवर्स चार्ज और इनपुट क्रेडिट',
  'Who pays the GST, and whether you claim it': 'GST कौन भरता है, और आप वापस लेते हैं या नहीं',
  'THIS BILL': 'यह बिल',
  'GST that you pay yourself': 'GST जो आप खुद भरेंगे',
  'Saving needs a connection. What you typed stays here until it is back.':
    'सेव करने के लिए इंटरनेट चाहिए। आपका लिखा तब तक यहीं रहेगा।',
  'Save this bill': 'यह बिल सेव करें',
  'take these goods into stock': 'यह माल स्टॉक में लेना',
  'these goods are in stock': 'यह माल स्टॉक में है',
  'Did fewer come? Take this bill back and enter it again, with the missing ones in a row of their own, without choosing the item. Choose it on the bill when they come.':
    'कम माल आया? यह बिल वापस लें और फिर से डालें: जो नहीं आए, उन्हें अलग लाइन में लिखें और वहाँ आइटम न चुनें। जब वे आएँ, तब बिल पर आइटम चुनें।',
  'Add the serial numbers for {0} — one for each piece — before taking it in.':
    'स्टॉक में लेने से पहले {0} के सीरियल नंबर डालें — हर पीस का एक।',
  'These goods are in stock now.': 'यह माल अब स्टॉक में है।',
  'Have the goods come?': 'क्या माल आ गया?',
  '1 row of this bill goes into stock. Until then your stock stays as it is.':
    'इस बिल की 1 लाइन स्टॉक में जाएगी। तब तक स्टॉक वैसा ही रहेगा।',
  '{0} rows of this bill go into stock. Until then your stock stays as it is.':
    'इस बिल की {0} लाइनें स्टॉक में जाएँगी। तब तक स्टॉक वैसा ही रहेगा।',
  'Where do they go?': 'माल कहाँ रखेंगे?',
  '{0}: {1} of {2} numbers': '{0}: {2} में से {1} नंबर',
  'Taking in…': 'स्टॉक में ले रहे हैं…',
  'Take into stock': 'स्टॉक में लें',
  'This needs a connection.': 'इसके लिए इंटरनेट चाहिए।',
  'save this bill': 'यह बिल सेव करना',
  'a purchase bill of {0}': '{0} का खरीद बिल',
  'Your first press had saved this bill. What you changed after it is not in it: open the bill in Purchases to change it.':
    'पहली बार दबाने पर ही यह बिल सेव हो गया था। उसके बाद जो बदला वह इसमें नहीं है: बदलने के लिए खरीद में यह बिल खोलें।',
  ' · expected {0}': ' · {0} तक आएगा',
  'see purchase orders': 'परचेज़ ऑर्डर देखना',
  'No purchase orders': 'कोई परचेज़ ऑर्डर नहीं',
  'A purchase order is what you told a supplier to send before they sent it. Plenty of shops never raise one — the bill arrives with the goods.':
    'परचेज़ ऑर्डर यानी सप्लायर को पहले से बताया कि क्या भेजना है। कई दुकानें यह नहीं बनातीं — बिल माल के साथ ही आता है।',
  'Tap + to raise an order. When the goods come, open the order and write the bill from it — the bill is booked against that order as it is saved. An order with no bill against it can still be cancelled.':
    'ऑर्डर देने के लिए + दबाएँ। माल आए तो ऑर्डर खोलकर उसी से बिल लिखें — सेव होते ही बिल उस ऑर्डर में जुड़ जाता है। जिस ऑर्डर पर बिल नहीं, वह रद्द हो सकता है।',
  'Item {0}: say what to send.': 'आइटम {0}: लिखें कि क्या भेजना है।',
  'Item {0}: type how many, such as 12 or 2.5.': 'आइटम {0}: कितना चाहिए लिखें, जैसे 12 या 2.5।',
  'Item {0}: the rate is not an amount in rupees.': 'आइटम {0}: दाम रुपये की रकम नहीं है।',
  'Say what to send, and how many.': 'लिखें कि क्या और कितना भेजना है।',
  'raise this order': 'यह ऑर्डर देना',
  'order {0}': 'ऑर्डर {0}',
  'Type who is to send the goods.': 'लिखें कि माल किसे भेजना है।',
  'New purchase order': 'नया परचेज़ ऑर्डर',
  'ITEM {0}': 'आइटम {0}',
  'What to send *': 'क्या भेजना है *',
  'Quantity *': 'मात्रा *',
  'Agreed rate (₹)': 'तय दाम (₹)',
  'Add another item': 'एक और आइटम जोड़ें',
  'Raising…': 'ऑर्डर दे रहे हैं…',
  'Raise the order': 'ऑर्डर दें',
  'An order moves no stock and posts nothing to your books. When the goods come, open the order and write the bill from it.':
    'ऑर्डर से न स्टॉक बदलता है, न बहीखाता। माल आए तो ऑर्डर खोलकर उसी से बिल लिखें।',
  'cancel this order': 'यह ऑर्डर रद्द करना',
  'Cancel this order?': 'यह ऑर्डर रद्द करें?',
  'The supplier still has to be told. An order with bills against it cannot be cancelled.':
    'सप्लायर को आपको बताना होगा। जिस ऑर्डर पर बिल हैं वह रद्द नहीं हो सकता।',
  'Cancel order': 'ऑर्डर रद्द करें',
  'Ordered {0}{1}': '{0} को ऑर्डर दिया{1}',
  ' · no date promised': ' · आने की तारीख तय नहीं',
  'WHAT YOU ORDERED': 'आपने क्या मँगाया',
  '{0}{1} at {2} each{3}': '{0}{1}, हर एक {2}{3}',
  'HOW MUCH HAS ARRIVED': 'कितना आ चुका है',
  'NOTE ON THE ORDER': 'ऑर्डर पर नोट',
  'The goods came — write the bill': 'माल आ गया — बिल लिखें',
  'Cancel this order': 'यह ऑर्डर रद्द करें',
  Committed: 'ऑर्डर की रकम',
  'Billed in so far': 'अब तक बिल में आया',
  'Unnumbered bill': 'बिना नंबर का बिल',
  'No bill has been booked against this order yet.': 'इस ऑर्डर पर अभी कोई बिल नहीं है।',
  'That didn’t load. Your data is safe — tap to try again.':
    'यह लोड नहीं हुआ। आपका डेटा सुरक्षित है — फिर कोशिश के लिए दबाएँ।',
  'Counting the bills against this order…': 'इस ऑर्डर के बिल गिन रहे हैं…',
  'New order': 'नया ऑर्डर',
  'Purchase orders are kept on the server. This needs a connection.':
    'परचेज़ ऑर्डर सर्वर पर रहते हैं। इसके लिए इंटरनेट चाहिए।',
  'Goods transport (freight) by a transport agency': 'ट्रांसपोर्ट एजेंसी से माल ढुलाई (भाड़ा)',
  'The transporter charged no GST and did not print the Annexure III declaration.':
    'ट्रांसपोर्टर ने GST नहीं लगाया और Annexure III की घोषणा नहीं छापी।',
  'Advocate or legal services': 'वकील या कानूनी सेवा',
  'From an individual advocate or firm of advocates, for a business.':
    'किसी वकील या वकीलों की फ़र्म से, बिज़नेस के लिए।',
  'Arbitral tribunal services': 'मध्यस्थता ट्रिब्यूनल की सेवा',
  'Service by an arbitral tribunal.': 'मध्यस्थता ट्रिब्यूनल ने दी सेवा।',
  'Sponsorship services': 'स्पॉन्सरशिप सेवा',
  'From anyone, to a company or firm.': 'किसी से भी, कंपनी या फ़र्म को।',
  "Director's services": 'डायरेक्टर की सेवा',
  'Fees to a director who is not an employee.': 'ऐसे डायरेक्टर की फ़ीस जो कर्मचारी नहीं है।',
  'Insurance agent services': 'बीमा एजेंट की सेवा',
  "Commission to an insurance agent, for an insurance company's business.":
    'बीमा कंपनी के काम के लिए बीमा एजेंट का कमीशन।',
  'Recovery agent services': 'रिकवरी एजेंट की सेवा',
  'Recovery agent of a bank, financial institution or NBFC.':
    'बैंक, वित्तीय संस्था या NBFC का रिकवरी एजेंट।',
  'Security personnel services': 'सिक्योरिटी गार्ड की सेवा',
  'From someone who is not a company, to a registered person. (Manpower in general is NOT reverse charge: it is 18% forward.)':
    'जो कंपनी नहीं है उससे, रजिस्टर व्यक्ति को। (आम मैनपावर रिवर्स चार्ज में नहीं है: उस पर सप्लायर 18% लगाता है।)',
  'Rent of a building or land from an unregistered owner':
    'बिना GST वाले मालिक से मकान या ज़मीन का किराया',
  'Non-residential rent from an unregistered owner; residential rent only for a dwelling taken by a registered person.':
    'बिना GST वाले मालिक से दुकान या ऑफ़िस का किराया; घर का किराया तभी, जब रजिस्टर व्यक्ति ने लिया हो।',
  'Motor vehicle hired without a driver-operator, from a non-company':
    'बिना ड्राइवर की किराये की गाड़ी, ऐसे व्यक्ति से जो कंपनी नहीं',
  'Supplier is not a company, the shop is a company.': 'सप्लायर कंपनी नहीं है, दुकान कंपनी है।',
  'Service from outside India': 'भारत के बाहर से सेवा',
  'Import of service from a supplier outside India.': 'भारत के बाहर के सप्लायर से मँगाई सेवा।',
  'Raw cotton, tobacco leaves, cashew (unshelled) or tendu leaves from a farmer':
    'किसान से कपास, तंबाकू पत्ता, छिलके वाला काजू या तेंदू पत्ता',
  'Bought from an agriculturist.': 'किसान से खरीदा।',
  'Silk yarn from its maker': 'बनाने वाले से रेशम का धागा',
  'Silk yarn bought from the person who made it.': 'रेशम का धागा उसी से खरीदा जिसने बनाया।',
  'Metal scrap from an unregistered seller': 'बिना GST वाले से धातु का कबाड़',
  'Scrap of metals in chapters 72 to 81, from 10 Oct 2024.':
    'चैप्टर 72 से 81 की धातुओं का कबाड़, 10 अक्टूबर 2024 से।',
  'Used vehicles, scrap or seized goods sold by the government':
    'सरकार से खरीदी पुरानी गाड़ी, कबाड़ या ज़ब्त माल',
  'Sold by a government department or local authority.': 'सरकारी विभाग या स्थानीय निकाय ने बेचा।',
  'Used cooking oil, plastic, tyre or e-waste scrap from an unregistered seller':
    'बिना GST वाले से इस्तेमाल हुआ तेल, प्लास्टिक, टायर या ई-कचरा',
  'Added by notification 04/2026-CT(Rate), from 1 Nov 2026.':
    'सरकारी नोटिस 04/2026-CT(Rate) से जुड़ा, 1 नवंबर 2026 से।',
  'Choose what is bought under reverse charge. Reverse charge applies only to the items the government has notified.':
    'चुनें कि रिवर्स चार्ज में क्या खरीदा। रिवर्स चार्ज सिर्फ़ सरकार की बताई चीज़ों पर लगता है।',
  'Choose the GST rate of the goods: you pay that GST yourself.':
    'माल का GST रेट चुनें: यह GST आपको खुद भरना है।',
  'That is not a reverse-charge item. Choose one from the list.':
    'यह रिवर्स चार्ज वाली चीज़ नहीं है। सूची में से चुनें।',
  '{0} is under reverse charge only from {1}.': '{0} पर रिवर्स चार्ज {1} से ही लगता है।',
  'Hire charges (market vehicle)': 'किराया (बाहर की गाड़ी)',
  'Vehicle repair': 'गाड़ी की मरम्मत',
  'Toll and road charges': 'टोल और रोड चार्ज',
  'Bought in a box or a bag?': 'बॉक्स या बोरी में खरीदा?',
  'Type how many pieces one of these holds, or choose single pieces.':
    'लिखें कि एक में कितने पीस हैं, या एक-एक पीस चुनें।',
  'Unit on the paper': 'कागज़ पर लिखी यूनिट',
  'Pieces in one pack': 'एक पैक में पीस',
  'As a new item it will count in {0} and also sell by the {1}. You set the {1} selling rate.':
    'नया आइटम {0} में गिना जाएगा और {1} में भी बिकेगा। {1} का बेचने का दाम आप डालेंगे।',
  'Keep “1 {0} = {1} {2}” on this item': 'इस आइटम पर “1 {0} = {1} {2}” रखें',
  'This item already has 1 {0} = {1} {2}.': 'इस आइटम पर 1 {0} = {1} {2} पहले से है।',
  'Your item says 1 {0} = {1} {2}, not {3}. Check which is right.':
    'आपके आइटम पर 1 {0} = {1} {2} है, {3} नहीं। देखें कौन सा सही है।',
  'Pay in {0} days': '{0} दिन में दें',
  '{0} {1} × {2} · GST {3}%': '{0} {1} × {2} · GST {3}%',
  ' · batch {0}': ' · बैच {0}',
  '1 supplier': '1 सप्लायर',
  'A bill with no due date on it is not counted as late. GST paid to a supplier is credit you claim back — your CA files it, this only shows it.':
    'जिस बिल पर आखिरी तारीख नहीं, वह लेट नहीं गिना जाता। सप्लायर को दिया GST आपको वापस मिलता है — उसे आपके CA भरते हैं, यहाँ केवल दिखता है।',
  'A purchase bill is a supplier’s bill copied in — item, rate, GST, and the batch for anything that expires. Tap + and write one with the paper in front of you.':
    'खरीद का बिल सप्लायर के बिल की नकल है — आइटम, दाम, GST, और एक्सपायरी वाले माल का बैच। कागज़ सामने रखकर + दबाएँ और लिखें।',
  'ACROSS ALL YOUR BILLS': 'सभी बिलों में',
  'Against order': 'इस ऑर्डर पर',
  'Amount paid (₹)': 'कितना दिया (₹)',
  'Back to the default': 'नियम के हिसाब से',
  'Bill total': 'बिल का कुल',
  'Cash above ₹10,000 to one supplier in a day can make the expense disallowed (Income-tax section 40A(3)). This is a warning; pay by bank, UPI or cheque. Ask your CA.':
    'एक दिन में एक सप्लायर को ₹10,000 से ज़्यादा नकद देने पर वह खर्च नहीं माना जा सकता (आयकर धारा 40A(3))। यह चेतावनी है; बैंक, UPI या चेक से दें। अपने CA से पूछें।',
  'Claim this credit anyway': 'यह टैक्स फिर भी वापस माँगें',
  'Could not take this bill back': 'यह बिल वापस नहीं लिया जा सका',
  'Do not claim this credit': 'यह टैक्स वापस न माँगें',
  'Due date (YYYY-MM-DD, blank for none)': 'आखिरी तारीख (YYYY-MM-DD, न हो तो खाली)',
  'Due within a week': 'एक हफ़्ते में देना है',
  'Every item linked to your catalogue is added to your stock — with its batch and expiry for anything that expires.':
    'आपके आइटम से जुड़ा हर आइटम स्टॉक में जुड़ता है — एक्सपायरी वाला माल बैच और एक्सपायरी के साथ।',
  'GOODS ARRIVE IN': 'माल कहाँ आया',
  'GST (input credit)': 'GST (वापस मिलेगा)',
  'Not coming back: you charged no GST then': 'वापस नहीं मिलेगा: तब आप GST नहीं लेते थे',
  'GST you paid on these': 'इन पर दिया GST',
  'IN THIS VIEW': 'इस सूची में',
  'INPUT TAX CREDIT': 'खरीद का टैक्स',
  ITEM: 'आइटम',
  'Items, quantities, rates and batches are not edited here. If one of those is wrong, take the bill back below and enter it again.':
    'आइटम, मात्रा, दाम और बैच यहाँ नहीं बदलते। इनमें से कुछ गलत हो तो नीचे से बिल वापस लें और फिर लिखें।',
  'NOTE ON THE BILL': 'बिल पर नोट',
  'No item on this bill is linked to your catalogue, so it cannot be booked into stock.':
    'इस बिल का कोई आइटम आपके आइटम से नहीं जुड़ा, इसलिए स्टॉक में नहीं जा सकता।',
  'No purchase bills yet': 'अभी खरीद का कोई बिल नहीं',
  'No supplier named': 'सप्लायर का नाम नहीं',
  'Not described': 'नाम नहीं लिखा',
  'Not in 2B yet': 'अभी 2B में नहीं',
  'Not named': 'नाम नहीं',
  'Not numbered': 'नंबर नहीं',
  'Not taken into stock yet': 'अभी स्टॉक में नहीं लिया',
  'Nothing from this bill is in your stock yet, so taking it back changes only the bill.':
    'इस बिल का कुछ भी अभी स्टॉक में नहीं, इसलिए वापस लेने पर केवल बिल बदलेगा।',
  'Nothing here': 'यहाँ कुछ नहीं',
  'Nothing matched. Try a different supplier name, bill number or item.':
    'कुछ नहीं मिला। दूसरा सप्लायर, बिल नंबर या आइटम लिखें।',
  'Nothing paid on this bill yet.': 'इस बिल पर अभी कुछ नहीं दिया।',
  'They will then still owe you {0}.': 'इसके बाद भी इनसे {0} लेने रहेंगे।',
  'Only {0} is still owed on this bill.': 'इस बिल पर केवल {0} बाकी है।',
  Orders: 'ऑर्डर',
  PAYMENTS: 'भुगतान',
  'Past its due date': 'आखिरी तारीख निकल गई',
  'Pay supplier': 'सप्लायर को दें',
  'Paying, correcting or taking back a bill needs a connection — all are decided on the server, which is what keeps your stock, your books and this bill agreeing.':
    'भुगतान, सुधार या बिल वापस लेने के लिए इंटरनेट चाहिए — सब सर्वर पर तय होता है, ताकि स्टॉक, हिसाब और यह बिल मेल खाएँ।',
  'Payments to small suppliers': 'छोटे सप्लायर का भुगतान',
  'Reference (UTR, cheque no.)': 'रेफ़रेंस (UTR, चेक नंबर)',
  'Save the correction': 'सुधार सेव करें',
  'Search supplier, bill or item': 'सप्लायर, बिल या आइटम खोजें',
  'Showing the {0} most recent of {1}. Search to find the rest — the totals above already count them all.':
    '{1} में से आखिरी {0} दिख रहे हैं। बाकी खोजकर देखें — ऊपर के जोड़ में सब गिने हैं।',
  'Stock taken in {0}': '{0} को स्टॉक में लिया',
  'THE BILL': 'बिल',
  'Take it back': 'वापस लें',
  'Take this bill back': 'यह बिल वापस लें',
  'Take this bill back?': 'यह बिल वापस लें?',
  'Taken into stock on {0}': '{0} को स्टॉक में लिया गया',
  'Taking it back…': 'वापस ले रहे हैं…',
  'The bill will be withdrawn. Nothing has been added to your stock from it. Any payments recorded on it are undone with it. Your supplier still has to be told separately.':
    'बिल वापस ले लिया जाएगा। इससे स्टॉक में कुछ नहीं जुड़ा था। इस पर दर्ज भुगतान भी हट जाएँगे। सप्लायर को अलग से बताना होगा।',
  'The goods on this bill have been added to your stock. Counts are under Inventory.':
    'इस बिल का माल स्टॉक में जुड़ चुका है। गिनती “स्टॉक का हिसाब” में देखें।',
  'The goods on this bill will be taken OUT of your stock again, and the bill will be withdrawn. Any payments recorded on it are undone with it. Your supplier still has to be told separately.':
    'इस बिल का माल स्टॉक से फिर निकल जाएगा और बिल वापस ले लिया जाएगा। इस पर दर्ज भुगतान भी हट जाएँगे। सप्लायर को अलग से बताना होगा।',
  Undo: 'पहले जैसा करें',
  'Bank charges': 'बैंक चार्ज',
  'Cash withdrawn': 'बैंक से निकाला नकद',
  'GST payment': 'GST का भुगतान',
  'Own money': 'अपना पैसा',
  'TDS payment': 'TDS का भुगतान',
  'Undo payment': 'भुगतान हटाएँ',
  'The supplier owes you this again. The record stays in your books.':
    'सप्लायर के पास यह फिर आपका बाकी होगा। एंट्री आपके खातों में रहती है।',
  'Money back': 'पैसा वापस आया',
  'Undo this payment?': 'यह भुगतान हटाएँ?',
  'Write a purchase bill here with the supplier’s paper in front of you, take its goods into stock, and pay the supplier from the bill itself. Open a bill for all three.':
    'सप्लायर का कागज़ सामने रखकर यहाँ खरीद का बिल लिखें, माल स्टॉक में लें, और बिल से ही सप्लायर को भुगतान करें। तीनों के लिए बिल खोलें।',
  'Your account cannot see purchase bills. Ask the owner to give you access.':
    'आप खरीद के बिल नहीं देख सकते। मालिक से अनुमति माँगें।',
  'Your purchase bills live on the server — none of this is kept on the phone, because a payable saved here would be wrong the moment a supplier is paid from another phone. Reconnect to see them. Billing keeps working meanwhile.':
    'आपके खरीद के बिल सर्वर पर हैं — फ़ोन पर कुछ नहीं रखा जाता, क्योंकि दूसरे फ़ोन से भुगतान होते ही यहाँ की रकम गलत हो जाती। देखने के लिए इंटरनेट चालू करें। बिल बनाना चलता रहेगा।',
  'nothing left to pay on this bill': 'इस बिल पर कुछ देना बाकी नहीं',
  'pay suppliers': 'सप्लायर को भुगतान करना',
  'still owed · due {0}': 'देना बाकी · आखिरी तारीख {0}',
  'still owed · no due date on this bill': 'देना बाकी · बिल पर आखिरी तारीख नहीं',
  'still owed · {0}, {1} · {2} billed, {3} paid': 'देना बाकी · {0}, {1} · {2} के बिल, {3} दिए',
  'undo payments to suppliers': 'सप्लायर का भुगतान हटाना',
  '{0} ITEMS': '{0} आइटम',
  '{0} on {1} will be marked as not paid, and the bill will owe it again. The record stays in your books.':
    '{1} के {0} को "नहीं दिया" माना जाएगा और बिल पर फिर बाकी होगा। रिकॉर्ड हिसाब में रहेगा।',
  '{0} suppliers': '{0} सप्लायर',
  '{0} × {1} · GST {2}%{3}': '{0} × {1} · GST {2}%{3}',
  '{0} — serial / IMEI: {1} of {2}, tap to add':
    '{0} — सीरियल / IMEI: {2} में से {1}, जोड़ने के लिए दबाएँ',
  'Last terms from this distributor': 'इस डिस्ट्रीब्यूटर की पिछली शर्तें',
  'No earlier bill of this item from this distributor.':
    'इस डिस्ट्रीब्यूटर से इस आइटम का पहले कोई बिल नहीं है।',
  'Could not read it. This needs the internet.': 'पढ़ नहीं सके। इसके लिए इंटरनेट चाहिए।',
  'Last time ({0}): {1}': 'पिछली बार ({0}): {1}',
  'Use these': 'यही भरें',
  'Scheme {0}': 'स्कीम {0}',
  'Discount {0}%': 'छूट {0}%',
  'PTR {0}': 'PTR {0}',
  'PTS {0}': 'PTS {0}',
  'Cash discount {0}%': 'नकद छूट {0}%',
  'no terms': 'कोई शर्त नहीं',
  'Past due': 'तारीख निकल चुकी',
  'Due in the next 7 days': 'अगले 7 दिन में देना है',
  'Due in 8 to 30 days': '8 से 30 दिन में देना है',
  'Due later': 'बाद में देना है',
  Interest: 'ब्याज',
  Commission: 'कमीशन',
  'Rent received': 'मिला किराया',
  'Scrap sale': 'कबाड़ की बिक्री',
  'Discount received': 'मिली छूट',
  'FROM WHICH ACCOUNT': 'किस अकाउंट से',
  '{0} (card)': '{0} (कार्ड)',
  'No account picked: this expense will not change any account balance. Pick the account the money left.':
    'कोई अकाउंट नहीं चुना: इस खर्च से किसी अकाउंट का बैलेंस नहीं बदलेगा। जिस अकाउंट से पैसे गए वह चुनें।',
  'Amount paid, GST included (₹) *': 'कुल रकम, GST के साथ (₹) *',
  'Amount before GST (₹) *': 'GST से पहले की रकम (₹) *',
  'The amount I typed already includes the GST': 'लिखी हुई रकम में GST शामिल है',
  'No amount before GST makes that total at this rate. Check the total and the rate.':
    'इस रेट पर GST से पहले की कोई रकम यह कुल नहीं बनाती। कुल और रेट देख लें।',
  'GST ON THIS': 'इस पर GST',
  'Most small shop entries have no GST on them. Pick a rate only if the paper shows one.':
    'दुकान की छोटी एंट्री पर अक्सर GST नहीं होता। रेट तभी चुनें जब कागज़ पर लिखा हो।',
  "Paid {0}: {1} before GST plus {2} GST at {3}%. Your books keep the server's figure.":
    'कुल {0}: GST से पहले {1} और {3}% GST {2}। आपकी किताबों में सर्वर का हिसाब रहता है।',
  "With {0}% GST this comes to {1} — the amount above plus {2} tax. Your books keep the server's figure.":
    '{0}% GST के साथ कुल {1} — ऊपर की रकम और {2} टैक्स। आपकी किताबों में सर्वर का हिसाब रहता है।',
  'Why are you cancelling it?': 'क्यों रद्द कर रहे हैं?',
  'Write the reason in the box above the Cancel button.': 'रद्द करने के बटन के ऊपर कारण लिखें।',
  'Cancel this expense?': 'यह खर्च रद्द करें?',
  'Cancel this income?': 'यह आमदनी रद्द करें?',
  'It stays in your books marked as cancelled, and stops counting in every total. This cannot be undone from the phone.':
    'यह आपकी किताबों में रद्द लिखकर रहेगा, और किसी कुल में नहीं गिना जाएगा। फ़ोन से यह वापस नहीं हो सकता।',
  'Cancel this expense': 'यह खर्च रद्द करें',
  'Cancel this income': 'यह आमदनी रद्द करें',
  'Cancel this entry, too.': 'यह एंट्री भी रद्द करें।',
  'WHAT FOR': 'किस लिए',
  'Or type a category': 'या खुद लिखें',
  'Got a bill from the supplier? Record it as a supplier bill: you can part-pay it and cut TDS when you pay.':
    'सप्लायर का बिल मिला है? उसे सप्लायर के बिल की तरह लिखें: थोड़ा-थोड़ा दे सकते हैं और देते समय TDS काट सकते हैं।',
  'Record it as a supplier bill': 'सप्लायर के बिल की तरह लिखें',
  "Money from a supplier's scheme or a later discount: ask your CA how to record it. Orvanta does not reverse input credit for it.":
    'सप्लायर की स्कीम या बाद की छूट का पैसा: इसे कैसे लिखें, अपने CA से पूछें। Orvanta इसके लिए इनपुट क्रेडिट वापस नहीं करता।',
  'Blocked by default: food and drink, vehicles and their repair, club, own building, gifts and personal use. Exceptions (a restaurant buying food to sell, a vehicle dealer, a transporter) are yours to confirm with your CA.':
    'आम तौर पर इन पर क्रेडिट नहीं मिलता: खाना-पीना, गाड़ी और उसकी मरम्मत, क्लब, अपनी इमारत, तोहफ़े और घर का इस्तेमाल। छूट वाले (बेचने के लिए खाना खरीदता रेस्टोरेंट, गाड़ी का डीलर, ट्रांसपोर्टर) अपने CA से पक्का करें।',
  'Amount missing': 'रकम नहीं लिखी',
  'Category missing': 'किस लिए, नहीं लिखा',
  Uncategorised: 'कैटेगरी नहीं चुनी',
  '{0} · tap to finish it': '{0} · पूरा करने के लिए दबाएँ',
  'Eligible, subject to your CA': 'क्रेडिट मिल सकता है, CA से पक्का करें',
  'Bank / UPI': 'बैंक / UPI',
  '1 still needs finishing.': '1 अभी अधूरा है।',
  '{0} still need finishing.': '{0} अभी अधूरे हैं।',
  'Record an expense': 'खर्च लिखें',
  'Paid to (optional)': 'किसे दिया (ज़रूरी नहीं)',
  'Amount spent (₹) *': 'खर्च की रकम (₹) *',
  '{0} of this is input GST you may be able to claim. Your CA confirms what qualifies.':
    'इसमें से {0} GST है जो शायद वापस मिल सके। क्या मिलेगा, यह आपके CA बताएँगे।',
  'SPENT, ALL RECORDED': 'कुल लिखा खर्च',
  'No expenses yet': 'अभी कोई खर्च नहीं',
  'Record what the shop spends — rent, salaries, transport — and it shows up against your sales in Reports.':
    'दुकान का खर्च लिखें — किराया, तनख्वाह, ढुलाई — और रिपोर्ट में वह बिक्री के सामने दिखेगा।',
  'Record other income': 'दूसरी आमदनी लिखें',
  'Received from (optional)': 'किससे मिला (ज़रूरी नहीं)',
  'Amount received (₹) *': 'मिली रकम (₹) *',
  '{0} of this is GST you have collected and owe. It goes on your return.':
    'इसमें से {0} GST है जो आपने लिया है और भरना है। यह आपके GST रिटर्न में जाता है।',
  'RECEIVED, ALL RECORDED': 'कुल लिखी आमदनी',
  'No other income yet': 'अभी कोई दूसरी आमदनी नहीं',
  'Money in that is not a sale — interest, commission, rent received, scrap. It belongs in your books all the same.':
    'जो पैसा बिक्री से नहीं आया — ब्याज, कमीशन, किराया, कबाड़। वह भी आपकी किताबों में होना चाहिए।',
  'Correct this expense': 'यह खर्च ठीक करें',
  'Correct this income': 'यह आमदनी ठीक करें',
  'Filled in on the screen. Check it, then press Save there yourself.':
    'फ़ॉर्म भर दिया है। देख लें, फिर खुद सेव करें।',
  'PAID BY': 'किस तरह दिया',
  'RECEIVED BY': 'किस तरह मिला',
  'VEHICLE OR TRIP': 'गाड़ी या ट्रिप',
  'e.g. GJ36Y2290 or Surat trip 4': 'जैसे GJ36Y2290 या सूरत ट्रिप 4',
  'The date on the entry is not changed here. Cancelling keeps the record and stops it counting.':
    'तारीख यहाँ नहीं बदलती। रद्द करने पर रिकॉर्ड रहता है, पर गिना नहीं जाता।',
  'Read from your scan.': 'आपके स्कैन से पढ़ा।',
  'The amount is the total printed on the receipt, GST included. If it shows GST, pick the rate: the box works the GST out of the amount. Nothing is saved until you tap Save.':
    'रकम रसीद पर छपा कुल है, GST के साथ। रसीद पर GST हो तो रेट चुनें: GST रकम में से अलग हो जाएगा। सेव दबाने तक कुछ सेव नहीं होता।',
  'Check every box against the receipt. Nothing is saved until you tap Save.':
    'हर फ़ील्ड रसीद से मिला लें। सेव दबाने तक कुछ सेव नहीं होता।',
  'The receipt shows {0}% GST — pick the nearest rate.': 'रसीद पर {0}% GST है — सबसे पास का रेट चुनें।',
  'Money out': 'खर्च हुआ',
  'Money in (not sales)': 'आया (बिक्री नहीं)',
  'These are kept in your books on the server, so recording one needs a connection. Billing keeps working offline as always.':
    'यह सर्वर पर आपकी किताबों में रहता है, इसलिए लिखने के लिए इंटरनेट चाहिए। बिल हमेशा की तरह बिना इंटरनेट बनते रहेंगे।',
  '{0}: counted on {1}. Had these goods already come by then?':
    '{0}: {1} को गिना गया था। क्या यह माल तब तक आ चुका था?',
  'Yes, they were counted': 'हाँ, तब गिना गया',
  'No, they came later': 'नहीं, बाद में आया',
  'Say first whether these goods were there when stock was counted.':
    'पहले बताएँ कि स्टॉक गिनते समय यह माल यहाँ था या नहीं।',
  'These came before, with a challan, and are in stock. Switch off what came only now.':
    'यह माल चालान से पहले ही आ चुका है और स्टॉक में है। जो अभी आया है, उसे बंद करें।',
  RECENT: 'हाल के',
  'Tap any row to correct it, or to cancel it. A cancelled entry is never deleted — it stays in your books marked as cancelled, with the reason.':
    'ठीक करने या रद्द करने के लिए किसी भी लाइन को दबाएँ। रद्द किया हुआ हटता नहीं — कारण के साथ आपकी किताबों में रहता है।',
  '{0} corrected.': '{0} ठीक किया।',
  '{0} recorded.': '{0} लिखा।',
  '{0} corrected under {1}.': '{1} में {0} ठीक किया।',
  '{0} recorded under {1}.': '{1} में {0} लिखा।',
  'record expenses': 'खर्च लिखना',
  'record other income': 'दूसरी आमदनी लिखना',
  'cancel expenses': 'खर्च रद्द करना',
  'cancel other income': 'दूसरी आमदनी रद्द करना',
  'Cancelled. It no longer counts in your totals.': 'रद्द हुआ। अब यह किसी कुल में नहीं गिना जाता।',
  'Please check: {0}': 'देख लें: {0}',
  'Rows add up to {0} but the bill says {1} — please check':
    'लाइनों का जोड़ {0} है, पर बिल पर {1} लिखा है — देख लें',
  '1 row has a box marked “Please check”.': '1 लाइन में “देख लें” लिखा है।',
  '{0} rows have a box marked “Please check”.': '{0} लाइनों में “देख लें” लिखा है।',
  '1 row read from the bill': 'बिल से 1 लाइन पढ़ी',
  '{0} rows read from the bill': 'बिल से {0} लाइनें पढ़ीं',
  'Printed total': 'बिल पर छपा कुल',
  'This form adds up to': 'इस फ़ॉर्म का जोड़',
  'Same as the paper': 'कागज़ जैसा ही',
  'Item name': 'आइटम का नाम',
  'Which item it is': 'कौन सा आइटम है',
  'Amount without GST (as the bills show it)': 'GST के बिना रकम (जैसी बिल में है)',
  'Amount without GST ({0})': 'GST के बिना रकम ({0})',
  'Amount without {0}% GST': '{0}% GST के बिना रकम',
  'At least {0} letters': 'कम से कम {0} अक्षर',
  'Choose: does the bill show GST separately?': 'चुनें: बिल में GST अलग दिखता है?',
  'Leave empty to use the rate': 'रेट से निकालना हो तो खाली छोड़ें',
  'Leave off if the full amount was paid.': 'पूरी रकम दी हो तो बंद रहने दें।',
  'No TDS is cut. The declaration is saved and listed in the TDS report for the department.':
    'TDS नहीं कटेगा। घोषणा सेव होगी और विभाग के लिए TDS रिपोर्ट में आएगी।',
  'No bill is picked, so choose: when GST is shown separately on the bill, TDS is cut on the amount without GST; if not, on the whole amount.':
    'कोई बिल नहीं चुना, इसलिए आप चुनें: बिल में GST अलग हो तो TDS बिना GST की रकम पर कटता है; नहीं तो पूरी रकम पर।',
  'Owns up to 10 goods carriages and gave a PAN declaration (194C(6)): no TDS':
    '10 तक माल गाड़ियाँ हैं और PAN की घोषणा दी (194C(6)): TDS नहीं',
  'PAN FROM THE DECLARATION': 'घोषणा से PAN',
  'Paid to supplier': 'सप्लायर को दिया',
  'RATE, %': 'रेट, %',
  SECTION: 'सेक्शन',
  'Section and rate are yours to confirm with your CA.': 'सेक्शन और रेट अपने CA से पक्के करें।',
  TDS: 'TDS',
  'TDS AMOUNT YOU WANT TO RECORD (OPTIONAL)': 'जो TDS रकम दर्ज करनी है (ज़रूरी नहीं)',
  'TDS IS WORKED ON': 'TDS किस रकम पर',
  'TDS deducted': 'TDS काटा',
  'TDS is rounded to the nearest rupee. Check the amount you typed.':
    'TDS पूरे रुपये में होता है। लिखी हुई रकम जाँचें।',
  'TDS is worked out on the server, so it needs a connection.':
    'TDS सर्वर पर निकलता है, इसलिए इंटरनेट चाहिए।',
  'TDS worked on': 'इस रकम पर TDS',
  'The TDS is more than the amount it is worked on. Check it.':
    'TDS उस रकम से ज़्यादा है जिस पर वह कटता है। जाँचें।',
  'The bills show GST separately, so TDS is cut on the amount without GST.':
    'बिल में GST अलग है, इसलिए TDS बिना GST की रकम पर कटता है।',
  'The bills show no GST, so TDS is cut on the whole amount.':
    'बिल में GST नहीं है, इसलिए TDS पूरी रकम पर कटता है।',
  'The usual rate for {0} is {1}. Check the rate with your CA.':
    '{0} का आम रेट {1} है। रेट अपने CA से पूछ लें।',
  'Type the PAN like ABCDE1234F.': 'PAN ऐसे लिखें: ABCDE1234F।',
  'Type the amount in rupees, like 526 or 526.50.': 'रकम रुपये में लिखें, जैसे 526 या 526.50।',
  'Type the rate like 1, 2 or 0.75.': 'रेट ऐसे लिखें: 1, 2 या 0.75।',
  'Under 194C, TDS starts when one payment is above ₹30,000 or the year adds up to above ₹1 lakh. Check before you cut TDS on a smaller payment.':
    '194C में TDS तब लगता है जब एक भुगतान ₹30,000 से ऊपर हो या साल का जोड़ ₹1 लाख से ऊपर। छोटे भुगतान पर TDS काटने से पहले जाँचें।',
  'WHY ARE YOU DOING THIS? (KEPT IN THE AUDIT LOG, YOUR CA IS TOLD)':
    'ऐसा क्यों कर रहे हैं? (लॉग में रहेगा, आपके CA को बताया जाएगा)',
  'When GST is shown separately on the bill, TDS is cut on the amount without GST.':
    'बिल में GST अलग हो तो TDS बिना GST की रकम पर कटता है।',
  'Whole amount (GST not shown separately)': 'पूरी रकम (GST अलग नहीं दिखता)',
  'WHO IS PAYING?': 'कौन दे रहा है?',
  'TDS kept back on this entry: {0} ({1}). Switch TDS on below to change it.':
    'इस एंट्री पर काटा TDS: {0} ({1})। बदलना हो तो नीचे TDS चालू करें।',
  'Remove the TDS': 'TDS हटाएँ',
  'Paid to the payee': 'जिसे दिया, उसे मिला',
  'They owed you': 'इनसे लेना था',
  'Item {0}': 'आइटम {0}',
  '{0} came in at {1} each.': '{0} आया था, {1} के भाव से।',
  'Items going back': 'वापस जाने वाला माल',
  '{0} — serial / IMEI: {1} of {2} — tap to choose':
    '{0}: सीरियल / IMEI {2} में से {1}. चुनने के लिए दबाएँ',
  'Return to supplier (debit note)': 'सप्लायर को माल वापस (डेबिट नोट)',
  'Taking the bill back also takes its goods out of your stock. If any of them have already been sold, the phone will refuse — for goods that were right and went back, use Return to supplier instead.':
    'बिल वापस लेने पर उसका माल भी स्टॉक से निकल जाता है। उसमें से कुछ बिक चुका हो तो यह नहीं होगा। बिल सही हो और माल लौटाना हो, तो "सप्लायर को माल वापस" दबाएँ।',
  'Return to supplier': 'सप्लायर को माल वापस',
  'A debit note gets its number from the server, and issuing it moves your stock and what you owe in one step — so it can only be made online. Reconnect to return goods.':
    'डेबिट नोट को नंबर सर्वर से मिलता है, और जारी होते ही स्टॉक और सप्लायर का बाकी दोनों घटते हैं, इसलिए यह ऑनलाइन ही बनता है। माल वापस भेजने के लिए इंटरनेट चालू करें।',
  'RETURNS ON THIS BILL': 'इस बिल की माल वापसी',
  'NEW RETURN': 'नई माल वापसी',
  'Issued. Stock and what you owe this supplier have both gone down.':
    'जारी हो गया। स्टॉक और इस सप्लायर का बाकी, दोनों घट गए।',
  'Type the quantity against each item that went back.': 'जो आइटम वापस गया, उसके आगे मात्रा लिखें।',
  'Reason (e.g. damaged in transit)': 'कारण (जैसे रास्ते में टूटा)',
  'Create {0} draft notes': '{0} ड्राफ़्ट नोट बनाएँ',
  'The return has the GST of the bill that the goods came on. It is shown on the draft before you issue it.':
    'माल वापसी पर वही GST लगता है जो बिल पर लगा था। जारी करने से पहले ड्राफ़्ट पर दिखता है।',
  'return goods': 'माल वापस भेजना',
  'Choose the serial numbers that go back — one for each piece.':
    'जो पीस वापस जा रहे हैं उनके सीरियल नंबर चुनें: हर पीस का एक।',
  'Draft debit notes made.': 'डेबिट नोट के ड्राफ़्ट बन गए।',
  'Check them above, then issue each one.': 'ऊपर उन्हें जाँचें, फिर एक-एक करके जारी करें।',
  '{0} of {1} drafts made. {2}': '{1} में से {0} ड्राफ़्ट बने। {2}',
  'No account picked: this counts in {0}.': 'कोई अकाउंट नहीं चुना: यह {0} में गिना जाएगा।',
  'Is it for the shop itself, like a van or a machine? Type it under Expenses as “Van bought”.':
    'क्या यह दुकान के अपने काम के लिए है, जैसे वैन या मशीन? तो इसे खर्चे में “वैन खरीदी” लिखें।',
  '1 row has no item chosen, so it brings nothing into stock.':
    '1 लाइन में आइटम नहीं चुना, इसलिए उससे स्टॉक में कुछ नहीं आएगा।',
  '{0} rows have no item chosen, so they bring nothing into stock.':
    '{0} लाइनों में आइटम नहीं चुना, इसलिए उनसे स्टॉक में कुछ नहीं आएगा।',
  'Round off by {0}, as on the paper': 'कागज़ की तरह {0} राउंड ऑफ़ करें',
  'Market fee paid to APMC': 'APMC को चुकाया मंडी शुल्क',
  'A supplier’s bill, typed in. Its goods come into stock.':
    'सप्लायर का बिल दर्ज करें। माल स्टॉक में आ जाता है।',
  'What you ordered from suppliers, and what has come.': 'सप्लायर से क्या मँगाया, और क्या आया।',
  'Rent, salaries, tea, electricity: what the shop spends.':
    'किराया, तनख्वाह, चाय, बिजली: दुकान का खर्च।',
  'New expense': 'नया खर्च',
  'The form for what the shop spent.': 'दुकान ने जो खर्च किया उसका फ़ॉर्म।',
  'Save expense': 'खर्च सेव करें',
  'Keeps the expense.': 'खर्च सेव करता है।',
  '{0} on {1} will be marked as not paid, and you owe it again. The record stays in your books.':
    '{1} के {0} को "नहीं दिया" माना जाएगा और फिर देना बाकी होगा। रिकॉर्ड हिसाब में रहेगा।',
  '{0} paid, {1} cash discount': '{0} दिए, {1} नकद छूट',
  '{0} settles the bill: the {1}% cash discount is taken off.':
    '{0} देने पर बिल पूरा चुकता: {1}% नकद छूट घट गई।',
  'Returns and credit notes': 'माल वापसी और क्रेडिट नोट',
  'Rupees that come off': 'कितने रुपये कम हुए',
  'Supplier’s credit note': 'सप्लायर का क्रेडिट नोट',
  'Type how many rupees the supplier takes off each item, GST included.':
    'सप्लायर ने जिस आइटम पर जितने रुपये कम किए, GST के साथ, उसके आगे लिखें।',
  'Type an amount above ₹0, or leave the box empty.': '₹0 से ज़्यादा रकम लिखें, या फ़ील्ड खाली छोड़ें।',
  'Type how many rupees come off, at one item at least.':
    'कम से कम एक आइटम पर लिखें कि कितने रुपये कम हुए।',
  'Say whether there is GST on the credit note.': 'बताएँ कि क्रेडिट नोट पर GST है या नहीं।',
  'Issued. What you owe this supplier has gone down.': 'जारी हो गया। इस सप्लायर का बाकी घट गया।',
  'Did goods go back?': 'क्या माल वापस गया?',
  'No, only money': 'नहीं, सिर्फ़ पैसे',
  'Yes, goods went back': 'हाँ, माल वापस गया',
  'GST on the credit note': 'क्रेडिट नोट पर GST',
  'Not allowed': 'पूरा मंज़ूर नहीं',
  'They allowed less': 'उन्होंने कम मंज़ूर किया',
  '{0} of it is not allowed: you owe that again.': 'इसमें से {0} मंज़ूर नहीं हुए: वह फिर से देने हैं।',
  'How much of the {0} do they allow? You owe them the rest again.':
    '{0} में से वे कितना मंज़ूर करते हैं? बाकी आपको फिर से देना होगा।',
  'Allowed ₹': 'मंज़ूर ₹',
  'note what they allowed': 'मंज़ूर रकम लिखना',
  'What services at 5 % GST use up gives no credit, but goods that you sell on do. Ask the supplier to bill these apart, and choose "Claim it" on that bill.':
    '5 % GST वाली सेवाओं में जो सामान लग जाता है, उसका GST वापस नहीं मिलता, पर जो सामान आप आगे बेचते हैं, उसका मिलता है। सप्लायर से इसका बिल अलग बनवाएँ, और उस बिल पर “वापस लूँगा” चुनें।',
  'Correct expiry or MRP': 'एक्सपायरी या MRP सुधारें',
  'Was some of it sold already? What was typed too high comes off under “Return to supplier”, what is missing is entered as a further bill without a number.':
    'इसमें से कुछ बिक चुका है? जो ज़्यादा लिखा गया वह "सप्लायर को माल वापस" में घटाएँ, जो छूट गया उसे बिना नंबर के एक और बिल में लिखें।',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  '{0} is owed {1}. If this comes off it, open the bill under Purchases and choose “Supplier’s credit note” in its menu. If money did come, type “Discount paid in cash”.':
    '{0} को {1} देने बाकी हैं। अगर यह उसी में से कटेगा, तो “खरीद” में बिल खोलें और उसके मेनू में “सप्लायर का क्रेडिट नोट” चुनें। अगर पैसा मिला है, तो “छूट नकद मिली” लिखें।',
  '{0} is owed {1}. Does this pay it?': '{0} को {1} देने बाकी हैं। क्या यह उसी का भुगतान है?',
  '{0} is owed {1}. Does this pay it, and {2} ahead?':
    '{0} को {1} देने बाकी हैं। क्या यह उसी का भुगतान है, और {2} एडवांस?',
  'Commission of {0} is due to {1}. Does this pay it?':
    '{1} को {0} कमीशन देना बाकी है। क्या यह उसी का भुगतान है?',
  '{0} for {1} stands in the used vehicles register already. Is this the same money?':
    '{1} के {0} पुरानी गाड़ियों के रजिस्टर में पहले से हैं। क्या ये वही पैसे हैं?',
  '{0} for what was handed in came off bill {1} already. Is this the same money?':
    'पुराने सामान के {0} बिल {1} में से पहले ही कट चुके हैं। क्या ये वही पैसे हैं?',
  '{0} paid {1} ahead for what was cancelled, and it pays other bills now. Does this give it back? Those are then owed again.':
    '{0} ने जो रद्द हुआ उसके लिए {1} एडवांस दिए थे, और वे अब दूसरे बिलों में लगे हैं। क्या यह वही लौटाए हैं? तब वे बिल फिर बाकी होंगे।',
  '{0} has {1} with you. Does this give it back?': '{0} के {1} आपके पास जमा हैं। क्या यह वही लौटाए हैं?',
  'Does the next bill of {0} take this off?': 'क्या यह {0} के अगले बिल में से कटेगा?',
  'Does the next patti of {0} take this off?': 'क्या यह {0} की अगली पट्टी में से कटेगा?',
  'Several people are called {0}. Did one of them pay this?':
    '{0} नाम के कई लोग हैं। क्या यह उनमें से किसी ने दिया?',
  'Several people are called {0}. Does this pay one of them?':
    '{0} नाम के कई लोग हैं। क्या यह उनमें से किसी का भुगतान है?',
  'Record this on the page of the {0} who paid. If it stands here already, cancel it here.':
    'जिस {0} ने दिया, यह उसी के पेज पर लिखें। यहाँ पहले से लिखा हो, तो यहाँ रद्द करें।',
  'Record this on the page of the {0} who was paid. If it stands here already, cancel it here.':
    'जिस {0} को दिया, यह उसी के पेज पर लिखें। यहाँ पहले से लिखा हो, तो यहाँ रद्द करें।',
  'Nothing is owed to {0} any more. If this was for something else, save it again.':
    '{0} को अब कुछ देना बाकी नहीं है। अगर यह किसी और चीज़ के लिए था, तो इसे फिर सेव करें।',
  'This paid what was owed.': 'इससे बाकी चुकता हुआ।',
  'This is paid already. If it was for something else, save it again.':
    'यह चुकाया जा चुका है। अगर यह किसी और चीज़ के लिए था, तो इसे फिर सेव करें।',
  '{0} owes you {1}. Does this pay it?': '{0} पर {1} बाकी है। क्या यह उसी का भुगतान है?',
  '{0} owes you {1}. Does this pay it, and {2} ahead?':
    '{0} पर {1} बाकी है। क्या यह उसी का भुगतान है, और {2} एडवांस?',
  'Does {0} pay back the loan on lot {1}?': 'क्या {0} लॉट {1} का लोन लौटा रहे हैं?',
  '{0} owes you nothing any more. If this was for something else, save it again.':
    '{0} पर अब कुछ बाकी नहीं है। अगर यह किसी और चीज़ के लिए था, तो इसे फिर सेव करें।',
  'What customers paid to {0} is in your books already, and would count twice. If this was for something else, type what for.':
    '{0} को ग्राहकों ने जो दिया, वह आपके हिसाब में पहले से है और दो बार गिना जाएगा। अगर यह किसी और चीज़ के लिए था, तो किसलिए, यह लिखें।',
  'paid what was owed': 'ने बाकी पैसा दिया',
  'Only a shop with GST pays it under reverse charge. Switch that off on this bill.':
    'रिवर्स चार्ज का GST सिर्फ GST रजिस्ट्रेशन वाली दुकान भरती है। इस बिल में उसे बंद करें।',
  'Your shop charged no GST on that day. Choose “None” under GST.':
    'उस दिन आपकी दुकान GST नहीं लेती थी। GST में “कोई नहीं” चुनें।',
  'Add what you order.': 'जो मँगाना है वह जोड़ें।',
  'Type how much one pack holds, like 12.': 'एक पैक में कितना आता है लिखें, जैसे 12।',
  'paid a supplier': 'ने सप्लायर को पैसे दिए',
  'cancelled a purchase order': 'ने खरीद का ऑर्डर रद्द किया',
  'A draft of what runs low. Until you confirm it, the next suggestions go into it.':
    'जो माल कम हो रहा है, उसका ड्राफ़्ट। जब तक आप इसे पक्का नहीं करते, अगले सुझाव इसी में जुड़ते हैं।',
  'This order is no draft any more. Write another one instead.':
    'यह ऑर्डर अब ड्राफ़्ट नहीं है। इसकी जगह नया लिखें।',
  'cut TDS against the usual rule': 'ने आम नियम से अलग TDS काटा',
  'Cancelled from the phone': 'फ़ोन से रद्द किया',
  'recorded a purchase': 'ने खरीद दर्ज की',
  'changed a purchase': 'ने खरीद बदली',
  'deleted a purchase': 'ने खरीद हटाई',
  'said which item a purchased row is': 'ने बताया कि खरीदा माल कौन-सा आइटम है',
  'received purchased goods': 'ने खरीदा माल लिया',
  'took cash back from a supplier': 'ने सप्लायर से नकद वापस लिया',
  'took money back from a supplier': 'ने सप्लायर से पैसे वापस लिए',
  'cancelled a payment to a supplier': 'ने सप्लायर का भुगतान रद्द किया',
  'changed an expense': 'ने खर्च बदला',
  'cancelled an expense': 'ने खर्च रद्द किया',
  'recorded other income': 'ने दूसरी आमदनी दर्ज की',
  'changed other income': 'ने दूसरी आमदनी बदली',
  'cancelled other income': 'ने दूसरी आमदनी रद्द की',
  'started a return to a supplier': 'ने सप्लायर को माल वापसी शुरू की',
  'sent goods back to a supplier': 'ने सप्लायर को माल लौटाया',
  'cancelled a return to a supplier': 'ने सप्लायर को माल वापसी रद्द की',
  'Bill {0} of {1} is in your books already.': '{1} का बिल {0} आपके हिसाब में पहले से है।',
  'Purchase bill not found': 'खरीद का बिल नहीं मिला',
  'Purchase order not found': 'खरीद ऑर्डर नहीं मिला',
  'A bill was written on this order, so it cannot be cancelled.':
    'इस ऑर्डर पर बिल बन चुका है, इसलिए यह रद्द नहीं हो सकता।',
  'Only {0} is owed on this bill.': 'इस बिल पर केवल {0} बाकी है।',
  'How much was bought must be more than 0.': 'कितना खरीदा, यह 0 से ज़्यादा होना चाहिए।',
  'That pack size comes to no quantity.': 'इस पैक से कोई मात्रा नहीं बनती।',
  '"{0}" needs {1} serial numbers, each once.': '"{0}" के लिए {1} सीरियल नंबर चाहिए, हर एक एक बार।',
  'The goods of this bill are in stock already.': 'इस बिल का माल पहले से स्टॉक में है।',
  'No item on this bill is one of the shop’s own.': 'इस बिल का कोई आइटम दुकान के आइटम से जुड़ा नहीं है।',
  'Batch {0} has only {1} in stock': 'बैच {0} में केवल {1} स्टॉक में है',
  '"{0}" has only {1} still in stock, so this bill cannot be withdrawn':
    '"{0}" अब केवल {1} स्टॉक में है, इसलिए यह बिल वापस नहीं लिया जा सकता',
  'Expense not found': 'खर्च नहीं मिला',
  'This entry was cancelled.': 'यह रद्द हो चुका है।',
  'Income not found': 'यह आमदनी नहीं मिली',
  'This bill has {0} debit note(s) raised against it.':
    'इस बिल पर माल वापसी के {0} डेबिट नोट बने हैं, इसलिए इसे वापस नहीं लिया जा सकता।',
  'Take the goods of this bill into stock first.': 'पहले इस बिल का माल स्टॉक में लें।',
  'This bill has no such line.': 'इस बिल में ऐसी कोई लाइन नहीं है।',
  'Only {0} of "{1}" can still go back.': '"{1}" में से अब केवल {0} वापस भेजा जा सकता है।',
  'Only {0} of "{1}" is still in stock.': '"{1}" अब केवल {0} स्टॉक में है।',
  'Choose the serial numbers that go back. They must still be in stock, one for each piece.':
    'जो पीस वापस जा रहे हैं उनके सीरियल नंबर चुनें: हर पीस का एक, और वह स्टॉक में हो।',
  'Return {0} from its purchase bill: its serial numbers are chosen there.':
    '{0} को उसके खरीद बिल से वापस भेजें: सीरियल नंबर वहीं चुने जाते हैं।',
  'The return of {0} is drafted already.': '{0} की माल वापसी का ड्राफ़्ट पहले से बना है।',
  'Only {0} of {1} can still go back on its purchase bills.':
    '{1} में से केवल {0} उसके खरीद बिलों पर वापस जा सकता है।',
  'No purchase bill is left on which {0} can go back.':
    '{0} को वापस भेजने के लिए कोई खरीद बिल बाकी नहीं है।',
  'This order was cancelled.': 'यह ऑर्डर रद्द हो चुका है।',
  'This return was not issued, so no credit is due for it.':
    'यह माल वापसी जारी नहीं हुई, इसलिए इस पर कोई क्रेडिट नहीं बनता।',
  'This cash is in your books. Undo it on the purchase bill.':
    'यह नकद आपके बहीखाते में है। इसे खरीद बिल पर जाकर हटाएँ।',
  'Only {0} is still to come for this return.': 'इस माल वापसी के सिर्फ़ {0} आने बाकी हैं।',
  'Press “+ New supplier”, so that this bill stands on a page of their own.':
    '“+ नया सप्लायर” दबाएँ, ताकि यह बिल उनके अपने पेज पर दिखे।',
  'This is a farmer. Pay his earlier balance on the mandi desk.':
    'यह किसान है। इसका पहले का बाकी मंडी डेस्क पर चुकाएँ।',
  'Only {0} is owed on these bills.': 'इन बिलों पर केवल {0} बाकी है।',
  'Nothing is owed on these bills any more.': 'इन बिलों पर अब कुछ बाकी नहीं।',
  'TDS belongs to one bill. Pay that one by itself, under Purchases.':
    'TDS एक ही बिल का होता है। उस बिल को “खरीद” में अलग से चुकाएँ।',
  'Only {0} is owed from before.': 'पहले का केवल {0} बाकी है।',
  'Nothing is owed from before any more.': 'पहले का अब कुछ बाकी नहीं है।',
  'A bill with no due date on it is not counted as late.':
    'जिस बिल पर आखिरी तारीख नहीं, वह लेट नहीं गिना जाता।',
  'What they allowed is noted already. Undo it on the bill first.':
    'उन्होंने जो मंज़ूर किया वह पहले से लिखा है। पहले उसे बिल पर वापस लें।',
  '{0} came for this return already.': 'इस माल वापसी के {0} पहले ही आ चुके हैं।',
  'Type less than the {0} that went back.': 'जो {0} का माल वापस गया, उससे कम लिखें।',
  'noted what a supplier allowed for a return': 'ने लिखा कि सप्लायर ने माल वापसी का कितना मंज़ूर किया',
  'corrected the expiry or MRP of a pack': 'ने पैक की एक्सपायरी या MRP सुधारी',
}
