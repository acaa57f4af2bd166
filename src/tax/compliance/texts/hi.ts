/**
 * Pairs English wording for GST and TCS work with its Hindi text, in one table for the screens and
 * a second for server refusals and log phrases. The English string is itself the key, so changing
 * even its punctuation leaves the translation under a key that no longer matches. A prefix before
 * a bar, as in 'supplier bill|Accepted', sets one sense of a word apart and stays out of the
 * Hindi. Numbered slots must survive translation but may swap places: '{0} bills since {1}' puts
 * {1} first in Hindi. Log phrases opening with 'ने' need the doer's name in front.
 */
export const hi: Readonly<Record<string, string>> = {
  '4F Advances without a bill yet': '4F एडवांस, जिनका बिल अभी नहीं बना',
  'gst|Return': 'रिटर्न',
  'file|Export': 'फ़ाइल लें',
  '(optional)': '(ज़रूरी नहीं)',
  '1. Ask the GST portal for an OTP on your registered mobile.':
    '1. GST पोर्टल से अपने रजिस्टर्ड मोबाइल पर OTP मँगाएँ।',
  '2. Type the OTP the portal sent.': '2. पोर्टल का भेजा OTP लिखें।',
  "3. Upload this month's GSTR-3B figures to the portal.":
    '3. इस महीने के GSTR-3B के आँकड़े पोर्टल पर चढ़ाएँ।',
  "3. Upload this month's sales to the portal.": '3. इस महीने की बिक्री पोर्टल पर चढ़ाएँ।',
  '4. Check the portal accepted the upload.': '4. देखें कि पोर्टल ने यह ले लिया है।',
  '4. Check the upload, submit the figures and set off the tax.':
    '4. जाँचें, आँकड़े जमा करें और टैक्स का मिलान करें।',
  '4A Sales to customers without GSTIN': '4A बिना GSTIN वाले ग्राहकों को बिक्री',
  '4B Sales to GST-registered buyers': '4B GST-रजिस्टर्ड ग्राहकों को बिक्री',
  '4C/4D Exports and SEZ with tax': '4C/4D टैक्स के साथ एक्सपोर्ट और SEZ',
  '4G Reverse-charge purchases': '4G रिवर्स चार्ज की खरीद',
  '4I Credit notes': '4I क्रेडिट नोट',
  '4J Debit notes': '4J डेबिट नोट',
  '4N Total with tax': '4N टैक्स वाला कुल',
  '5. Ask for the filing OTP (EVC).': '5. रिटर्न भरने का OTP (EVC) मँगाएँ।',
  '5N Supplies without tax': '5N बिना टैक्स की बिक्री',
  "6. Type the filing OTP to file. Only the portal's ARN marks it filed.":
    '6. भरने के लिए OTP लिखें। पोर्टल का ARN मिलने पर ही रिटर्न भरा माना जाता है।',
  '6B ITC on purchases and expenses': '6B खरीद और खर्चों का टैक्स',
  '6C/6D ITC on reverse charge': '6C/6D रिवर्स चार्ज का टैक्स',
  '6O Total ITC': '6O खरीद का कुल टैक्स',
  '8A ITC shown in your 2Bs': '8A आपके 2B में दिखा टैक्स',
  '8D Difference': '8D फ़र्क',
  '9 Paid in cash (estimate)': '9 नकद भरा (अंदाज़ा)',
  '9 Paid through ITC (estimate)': '9 खरीद के टैक्स से भरा (अंदाज़ा)',
  'A bill you do nothing with is taken as accepted when GSTR-3B is filed.':
    'जिस बिल पर आप कुछ नहीं करते, वह GSTR-3B भरते ही माना हुआ गिना जाता है।',
  'A helper list for form ITC-01 or ITC-03. It files nothing.':
    'फ़ॉर्म ITC-01 या ITC-03 के लिए मददगार सूची। इससे कुछ भरा नहीं जाता।',
  'Accept {0}': '{0} मानें',
  'supplier bill|Accepted': 'माना',
  'Amount to pay back (rupees)': 'कितना लौटाना है (रुपये)',
  'Ask your CA before changing this. The usual rate for your trade is marked; a different rate is noted for your CA.':
    'इसे बदलने से पहले अपने CA से पूछें। आपके धंधे का आम रेट दिखाया गया है; कोई और रेट आपके CA के लिए लिख लिया जाता है।',
  'Available after registration. Until then, download the GSTR-1 file in Returns & filing and upload it on the GST portal.':
    'रजिस्ट्रेशन के बाद मिलेगा। तब तक "रिटर्न भरना" में GSTR-1 की फ़ाइल डाउनलोड करके GST पोर्टल पर चढ़ाएँ।',
  'Available after registration. Until then, take the figures from the GSTR-3B report in Reports and file them on the GST portal.':
    'रजिस्ट्रेशन के बाद मिलेगा। तब तक GSTR-3B की रिपोर्ट के आँकड़े लेकर GST पोर्टल पर भरें।',
  'CMP-08 · {0} · due {1}': 'CMP-08 · {0} · आखिरी दिन {1}',
  'Check upload': 'जाँचें',
  'Composition tax rate': 'कंपोज़िशन टैक्स का रेट',
  'Confirm this amount': 'यह रकम पक्की करें',
  'Confirmed on {0}: {1} is paid back in GSTR-3B table 4(B)(1).':
    '{0} को पक्का किया: GSTR-3B की तालिका 4(B)(1) में {1} लौटाए जाते हैं।',
  'Credit brought forward comes from your books. The portal credit ledger is the record; if it differs, the portal refuses the set-off.':
    'पिछला बचा टैक्स आपके खातों से लिया गया है। असली हिसाब पोर्टल के क्रेडिट लेजर का है; फ़र्क हो तो पोर्टल मिलान नहीं मानेगा।',
  'Credit on lost stock (GSTR-3B 4(B)(1))': 'खोए माल का टैक्स (GSTR-3B 4(B)(1))',
  Damaged: 'खराब हुआ',
  'Days late': 'कितने दिन लेट',
  'Due dates': 'आखिरी तारीखें',
  'Due {0}': 'आखिरी तारीख {0}',
  'Export for your CA': 'CA के लिए फ़ाइल',
  'File GSTR-1': 'GSTR-1 भरें',
  'File GSTR-3B': 'GSTR-3B भरें',
  'Filed — ARN': 'भरा गया — ARN',
  'Filing / paying on (YYYY-MM-DD)': 'किस दिन भरेंगे (YYYY-MM-DD)',
  'Free sample': 'मुफ़्त नमूना',
  'GST compliance': 'GST की तारीखें और काम',
  'GST portal user name': 'GST पोर्टल का यूज़र नाम',
  'GST you pay in cash, then claim back': 'GST जो नकद भरकर वापस लेते हैं',
  'GSTR-3B for this month is filed — these choices are final.':
    'इस महीने का GSTR-3B भरा जा चुका है — ये फ़ैसले पक्के हैं।',
  'GSTR-3B of this month is filed. What you pay back or take back now counts in the next return, and is named there.':
    'इस महीने का GSTR-3B भरा जा चुका है। अब जो लौटाएँ या वापस लें, वह अगले रिटर्न में गिना जाएगा, और वहाँ लिखा आएगा।',
  'GSTR-4 · {0} · due {1}': 'GSTR-4 · {0} · आखिरी दिन {1}',
  'GSTR-9 · {0} · due {1}': 'GSTR-9 · {0} · आखिरी दिन {1}',
  'ITC counts': 'टैक्स मिलेगा',
  'ITC lost (rejected)': 'टैक्स गया (नहीं माना)',
  'ITC lost': 'टैक्स गया',
  'ITC that counts': 'टैक्स जो मिलेगा',
  'ITC waiting (pending)': 'टैक्स रुका है (बाकी रखा)',
  'ITC waits': 'टैक्स रुका है',
  'Import the GSTR-2B in Returns & filing first. Then accept or reject each supplier bill here.':
    'पहले "रिटर्न भरना" में GSTR-2B लाएँ। फिर यहाँ सप्लायर का हर बिल मानें या न मानें।',
  'Interest 18% a year on {0} tax': '{0} टैक्स पर 18% सालाना ब्याज',
  'Issued under section 31(3)(g) of the CGST Act for a payment on which tax is payable on reverse charge.':
    'CGST कानून की धारा 31(3)(g) के तहत, उस भुगतान के लिए जिस पर रिवर्स चार्ज में टैक्स देना है।',
  'Items in stock with no purchase invoice that can carry credit: {0} (no GSTIN, too old, blocked, or opening stock). They are not in the list.':
    'स्टॉक के आइटम जिनका टैक्स वाला कोई खरीद बिल नहीं: {0} (GSTIN नहीं, बहुत पुराना, टैक्स न मिलने वाला या शुरू का स्टॉक)। ये सूची में नहीं हैं।',
  'Keep pending {0}': '{0} बाकी रखें',
  'Last day for form {0}: {1} (days left: {2})': 'फ़ॉर्म {0} का आखिरी दिन: {1} (बचे दिन: {2})',
  'Late fee (CGST + SGST/UTGST)': 'लेट फ़ीस (CGST + SGST/UTGST)',
  'Late fee': 'लेट फ़ीस',
  'Mark a purchase bill "Reverse charge" when you pay the GST instead of the supplier (a transporter, a lawyer, an unregistered supplier of notified goods).':
    'जब सप्लायर की जगह GST आप भरते हैं (ट्रांसपोर्टर, वकील, तय माल का बिना रजिस्ट्रेशन वाला सप्लायर), तो खरीद बिल पर "रिवर्स चार्ज" लगाएँ।',
  'Month (082026) or quarter (Q22026)': 'महीना (082026) या तिमाही (Q22026)',
  'Month (082026)': 'महीना (082026)',
  'Month (YYYY-MM)': 'महीना (YYYY-MM)',
  'Movements with no cost on the item: {0}. They carry no credit here.':
    'ऐसी एंट्री जिनके आइटम की लागत नहीं लिखी: {0}। उनका टैक्स यहाँ नहीं गिना।',
  'Moving to composition (ITC-03)': 'कंपोज़िशन में जा रहे हैं (ITC-03)',
  'New status starts on (YYYY-MM-DD)': 'नया प्रकार कब से (YYYY-MM-DD)',
  'No 2B for this month': 'इस महीने का 2B नहीं है',
  'No GSTR-2B of this year is in, so table 8 has nothing to compare with.':
    'इस साल का कोई GSTR-2B नहीं आया, इसलिए तालिका 8 में मिलाने को कुछ नहीं।',
  'No action yet': 'अभी कुछ नहीं किया',
  'No returns fall due in the next three months.': 'अगले तीन महीनों में कोई रिटर्न नहीं भरना है।',
  'No reverse-charge purchases': 'रिवर्स चार्ज की कोई खरीद नहीं',
  'No stock was lost, expired, damaged or given away in this month, or none of it carries credit.':
    'इस महीने कोई माल खोया, एक्सपायर, खराब या मुफ़्त दिया नहीं गया, या उस पर कोई टैक्स नहीं था।',
  'No stock with a supplier invoice was found for that day.':
    'उस दिन सप्लायर के बिल वाला कोई स्टॉक नहीं मिला।',
  'Not connected — add your key. Until then, download the GSTR-1 file in Returns & filing and upload it on the GST portal.':
    'जुड़ा नहीं है — अपना कोड डालें। तब तक "रिटर्न भरना" में GSTR-1 की फ़ाइल डाउनलोड करके GST पोर्टल पर चढ़ाएँ।',
  'Not connected — add your key. Until then, take the figures from the GSTR-3B report in Reports and file them on the GST portal.':
    'जुड़ा नहीं है — अपना कोड डालें। तब तक GSTR-3B की रिपोर्ट के आँकड़े लेकर GST पोर्टल पर भरें।',
  'Not connected — add your key. Your choices are kept here; export them and act on the portal.':
    'जुड़ा नहीं है — अपना कोड डालें। आपके फ़ैसले यहाँ रखे हैं; फ़ाइल लेकर पोर्टल पर वही करें।',
  'Not connected — add your key': 'जुड़ा नहीं है — अपना कोड डालें',
  'Nothing due': 'कुछ नहीं भरना है',
  'Now regular (ITC-01)': 'अब रेगुलर (ITC-01)',
  'Overdue — was due {0}': 'देर हो गई — {0} तक भरना था',
  'Own use': 'अपने काम में',
  'Pay back a different amount': 'कोई और रकम लौटाएँ',
  'Pay back {0} (confirm)': '{0} लौटाएँ (पक्का)',
  'Pay this cash tax into your portal cash ledger (challan) before you submit.':
    'जमा करने से पहले यह नकद टैक्स चालान से पोर्टल के कैश लेजर में भरें।',
  'Payment voucher {0} raised': 'पेमेंट वाउचर {0} बना',
  'Payment voucher': 'पेमेंट वाउचर',
  Pending: 'बाकी रखा',
  'Period (082026, Q22026 or FY2025)': 'अवधि (082026, Q22026 या FY2025)',
  'Purchases from registered suppliers': 'रजिस्टर्ड सप्लायरों से खरीद',
  'Quarter (Q22026 = Jul–Sep 2026)': 'तिमाही (Q22026 = जुल–सित 2026)',
  'Raise payment voucher': 'पेमेंट वाउचर बनाएँ',
  Raise: 'बनाएँ',
  'Registered supplier': 'रजिस्टर्ड सप्लायर',
  'Reject {0}': '{0} न मानें',
  Rejected: 'नहीं माना',
  'Return to file': 'कौन सा रिटर्न भरना है',
  'Reverse-charge tax': 'रिवर्स चार्ज का टैक्स',
  'Sales in the quarter': 'तिमाही की बिक्री',
  Section: 'धारा',
  'Self-invoice {0} raised': 'सेल्फ़-इनवॉइस {0} बना',
  'Self-invoice {0}': 'सेल्फ़-इनवॉइस {0}',
  'Self-invoice': 'सेल्फ़-इनवॉइस',
  'Send filing OTP': 'भरने का OTP भेजें',
  'Send to GST portal — not connected': 'GST पोर्टल पर भेजें — जुड़ा नहीं है',
  'Send to GST portal': 'GST पोर्टल पर भेजें',
  'Show the list': 'सूची दिखाएँ',
  'Some months of this year have no GSTR-2B yet, so table 8 is not complete.':
    'इस साल के कुछ महीनों का GSTR-2B अभी नहीं आया, इसलिए तालिका 8 अधूरी है।',
  'Stock credit to claim (form ITC-01)': 'स्टॉक का टैक्स जो लेना है (फ़ॉर्म ITC-01)',
  'Stock credit to pay back (form ITC-03)': 'स्टॉक का टैक्स जो लौटाना है (फ़ॉर्म ITC-03)',
  'Stock credit when your GST status changes': 'GST का प्रकार बदलने पर स्टॉक का टैक्स',
  'Stock credit': 'स्टॉक का टैक्स',
  'Stock held on {0}': '{0} का स्टॉक',
  'Stock lost, expired, damaged or given away this month may carry about {0} of input credit (its cost x its GST rate). The law does not allow credit on such goods (CGST Act s.17(5)(h)), so it is paid back in GSTR-3B table 4(B)(1). This is an estimate. Nothing is reversed until you confirm.':
    'इस महीने खोए, एक्सपायर, खराब या मुफ़्त दिए माल पर करीब {0} का खरीद का टैक्स हो सकता है (लागत x GST रेट)। कानून ऐसे माल पर टैक्स वापस नहीं देता (CGST कानून s.17(5)(h)), इसलिए यह GSTR-3B की तालिका 4(B)(1) में लौटाया जाता है। यह अंदाज़ा है। आपके पक्का करने तक कुछ नहीं लौटता।',
  'Stock sent back to the supplier against a credit note is handled by that credit note and needs nothing here. Ask your CA if unsure.':
    'सप्लायर को क्रेडिट नोट पर लौटाया माल उसी नोट से पूरा हो जाता है, यहाँ कुछ नहीं करना है। शक हो तो अपने CA से पूछें।',
  'Submit and set off tax': 'जमा करें और टैक्स का मिलान करें',
  'Suggested for you to confirm. Nothing is reversed on its own.':
    'यह सिर्फ़ सुझाव है, पक्का आप करें। अपने आप कुछ नहीं लौटता।',
  'Supplier bills (IMS)': 'सप्लायर के बिल (IMS)',
  'TCS is income tax you collect from the buyer and pay to the government. It is added to the bill total, never to GST. A party can have its own rate on its page. Ask your CA before turning it on.':
    'TCS वह इनकम टैक्स है जो आप ग्राहक से लेकर सरकार को भरते हैं। यह बिल के कुल में जुड़ता है, GST में कभी नहीं। किसी पार्टी का अपना रेट उसके पेज पर हो सकता है। चालू करने से पहले अपने CA से पूछें।',
  'TCS on every sale (%) — 0 for none': 'हर बिक्री पर TCS (%) — नहीं हो तो 0',
  'Table 3.2 (supplies to unregistered buyers, composition dealers and UIN holders, by state) is sent empty. Fill it on the portal if you have any.':
    'तालिका 3.2 (बिना रजिस्ट्रेशन वाले, कंपोज़िशन और UIN वाले ग्राहकों को राज्यवार बिक्री) खाली भेजी जाती है। ऐसी बिक्री हो तो पोर्टल पर भरें।',
  'What was lost has changed since: now it would be {0}. Take this back, and confirm it again.':
    'उसके बाद खोए माल में फ़र्क आया है: अब {0} बनता है। इसे वापस लें, और फिर से पक्का करें।',
  'Take this back': 'इसे वापस लें',
  'Tax at {0}% (CGST + SGST/UTGST)': '{0}% टैक्स (CGST + SGST/UTGST)',
  'Tax on 4N': '4N पर टैक्स',
  'Tax to pay in cash': 'नकद भरने का टैक्स',
  'Paid already': 'पहले भर चुके',
  'Tax to pay': 'भरने का टैक्स',
  'The books show this GST twice — as tax you owe and as credit you can claim — so it nets to nil once paid.':
    'खातों में यह GST दो बार दिखता है — भरने के टैक्स में और वापस मिलने के टैक्स में — इसलिए भरने के बाद इसका असर शून्य है।',
  'The last day for form {0} was {1}. Ask your CA.': 'फ़ॉर्म {0} का आखिरी दिन {1} था। अपने CA से पूछें।',
  'Theft / missing': 'चोरी / गायब',
  'These figures come from the server, so this needs a connection. Your bills are safe on the phone.':
    'ये आँकड़े सर्वर से आते हैं, इसलिए इंटरनेट चाहिए। आपके बिल फ़ोन में सुरक्षित हैं।',
  'This is above Rs 2 lakh, so a CA or cost accountant must certify the claim (Rule 40(1)(d)).':
    'यह ₹2 लाख से ऊपर है, इसलिए CA या कॉस्ट अकाउंटेंट को इसे प्रमाणित करना होगा (Rule 40(1)(d))।',
  'This return is already filed — this is what the delay cost.':
    'यह रिटर्न भरा जा चुका है — देरी का इतना खर्च हुआ।',
  'Months before you began here may be missing. Add them from the returns that you filed.':
    'यहाँ शुरू करने से पहले के महीने छूटे हो सकते हैं। उन्हें अपने भरे हुए रिटर्न से जोड़ें।',
  'This year is not over yet.': 'यह साल अभी पूरा नहीं हुआ।',
  'Total cost of the delay': 'देरी का कुल खर्च',
  'Total credit': 'वापस मिलने वाला कुल टैक्स',
  Turnover: 'टर्नओवर',
  'Type a rate between 0 and 10%': '0 से 10% के बीच का रेट लिखें',
  'Type the period as in the example.': 'अवधि वैसे लिखें जैसे ऊपर उदाहरण में है।',
  'Unregistered supplier — needs a self-invoice': 'बिना रजिस्ट्रेशन वाला सप्लायर — सेल्फ़-इनवॉइस चाहिए',
  'Upload GSTR-3B': 'GSTR-3B चढ़ाएँ',
  'Upload sales': 'बिक्री चढ़ाएँ',
  'Value of reverse-charge purchases (3B table 3.1(d))': 'रिवर्स चार्ज की खरीद (3B तालिका 3.1(d))',
  Verify: 'जाँचें और आगे बढ़ें',
  Wastage: 'बर्बाद',
  'What was bought last is taken to be in stock still.':
    'जो सबसे बाद में खरीदा, उसे स्टॉक में बचा माना गया है।',
  'Work out the cost': 'खर्च निकालें',
  'Worked out from your books, by the dates on the documents.':
    'आपके खातों से, दस्तावेज़ों की तारीख के हिसाब से निकाला गया।',
  'Year (FY2025 = Apr 2025 – Mar 2026)': 'साल (FY2025 = अप्रै 2025 – मार्च 2026)',
  'You get a reminder in Notifications 3 days before and on the day.':
    '3 दिन पहले और उसी दिन आपको सूचनाओं में याद दिलाया जाता है।',
  'change a credit reversal': 'लौटाया टैक्स बदलना',
  'change tax settings': 'टैक्स की सेटिंग बदलना',
  'file GST returns': 'GST रिटर्न भरना',
  'see GST returns': 'GST रिटर्न देखना',
  sent: 'भेजा',
  'usual for your trade': 'आपके धंधे का आम रेट',
  '{0} sent to the GST portal': '{0} GST पोर्टल पर भेजे',
  'GST FILING & TCS': 'GST रिटर्न और TCS',
  'Available once this party has synced.': 'इस पार्टी के सिंक होने के बाद मिलेगा।',
  'Checking GST filing needs a connection.': 'GST रिटर्न देखने के लिए इंटरनेट चाहिए।',
  'see parties': 'पार्टियाँ देखना',
  'Check again': 'फिर से देखें',
  'Check GST filing': 'GST रिटर्न देखें',
  'No GSTIN — there are no GST returns to check.': 'GSTIN नहीं है — देखने के लिए कोई GST रिटर्न नहीं।',
  'TCS for this party (%) — blank = shop rate': 'इस पार्टी का TCS (%) — खाली = दुकान का रेट',
  'TCS for this party: the shop’s rate': 'इस पार्टी का TCS: दुकान का रेट',
  'TCS for this party: {0}%': 'इस पार्टी का TCS: {0}%',
  'Save TCS': 'TCS सेव करें',
  'Files regularly': 'समय पर रिटर्न भरती है',
  'Files late': 'देर से रिटर्न भरती है',
  'Not filing': 'रिटर्न नहीं भर रही',
  'Last {0} for {1}, filed {2}': 'पिछला {0}: {1} का, {2} को भरा',
  'If a supplier does not file, you may not get the GST credit on their bills.':
    'सप्लायर रिटर्न न भरे, तो उसके बिलों का GST क्रेडिट शायद न मिले।',
  'GST corrected to the legal rate on {0} of your items':
    'आपके {0} आइटम पर GST कानूनी रेट पर ठीक किया गया',
  'GST rate change from {0}: {1} of your items': '{0} से GST रेट बदल रहा है: आपके {1} आइटम',
  'See items': 'आइटम देखें',
  'Could not mark it seen. Try again when online.':
    'देखा हुआ नहीं लिख पाए। ऑनलाइन होने पर फिर कोशिश करें।',
  'GST rate corrected': 'GST रेट ठीक किया गया',
  'GST rate changes': 'GST रेट में बदलाव',
  'The government changed the GST rate on these items. Every bill from the first day charges the new rate, even with no internet.':
    'सरकार ने इन आइटम का GST रेट बदला है। पहले दिन से हर बिल में नया रेट लगेगा, बिना इंटरनेट के भी।',
  'Shown as last read — connect to check for new ones.':
    'पिछली बार जैसा था — नए देखने के लिए इंटरनेट जोड़ें।',
  'Connect once to read GST rate changes.': 'GST रेट के बदलाव देखने के लिए एक बार इंटरनेट जोड़ें।',
  'No GST rate changes for your items.': 'आपके आइटम के GST रेट में कोई बदलाव नहीं।',
  'Starts {0}': '{0} से शुरू',
  'Notification {0}': 'सरकारी नोटिस {0}',
  Seen: 'देखा',
  'Your saved rate was not the legal rate — set to {0} (was {1})':
    'आपका सेव किया हुआ रेट कानूनी नहीं था — अब {0} (पहले {1})',
  'no rate': 'कोई रेट नहीं',
  '{0} bill since {1} charged the old rate — your CA has it for a correction note':
    '{1} से {0} बिल में पुराना रेट लगा — सुधार नोट के लिए आपके CA के पास है',
  '{0} bills since {1} charged the old rate — your CA has them for a correction note':
    '{1} से {0} बिलों में पुराना रेट लगा — सुधार नोट के लिए आपके CA के पास हैं',
  'Tick the bills that you mean first.': 'पहले बिल चुनें।',
  'Write the day as 2027-04-01.': 'तारीख ऐसे लिखें: 2027-04-01।',
  'Write the month as 2026-04.': 'महीना ऐसे लिखें: 2026-04।',
  'Supplier bill': 'सप्लायर का बिल',
  Qty: 'मात्रा',
  'GST payable on reverse charge': 'रिवर्स चार्ज पर भरने का GST',
  'Paid to the supplier': 'सप्लायर को दिया',
  'What is due by which day, late fees and supplier bills.':
    'किस दिन तक क्या भरना है, लेट फ़ीस और सप्लायर के बिल।',
  'When the government changes a rate: which of your items get the new one.':
    'सरकार रेट बदले तो आपके किन आइटम पर नया रेट लगे।',
  'Credit is claimed on supplier bills that you rejected or keep pending. Returns & filing names them under GSTR-3B.':
    'सप्लायर के ऐसे बिलों का टैक्स वापस माँगा जा रहा है जो आपने नहीं माने या बाकी रखे हैं। “रिटर्न भरना” में GSTR-3B के नीचे उनके नाम हैं।',
  'ITC-04 (job work)': 'ITC-04 (जॉब वर्क)',
  'TDS return': 'TDS रिटर्न',
  'TCS return': 'TCS रिटर्न',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'Type the 6 digits of the OTP.': 'OTP के 6 अंक लिखें।',
  'The OTP has lapsed. Ask for a new one.': 'OTP का समय खत्म हो गया। नया मँगाएँ।',
  'This return was prepared again after the upload. Upload it again.':
    'यह रिटर्न चढ़ाने के बाद फिर तैयार हुआ है। इसे फिर चढ़ाएँ।',
  'read about a change of GST rates': 'ने GST रेट के बदलाव की सूचना पढ़ी',
  'set the composition rate to {0}%, not the usual {1}%':
    'ने कंपोज़िशन का रेट {0}% रखा, जबकि आम रेट {1}% है',
}
