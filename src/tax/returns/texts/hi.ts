/**
 * Pairs English screen wording with Hindi for the GST return pages, and in a second table does the
 * same for server refusals and log phrases. The full English text is the key, so changing even a
 * capital, dash or curly apostrophe there makes a different key, and a lookup by the old wording
 * yields undefined although the type says string. Numbered slots stand for values, not positions:
 * "{0} for {1} recorded as filed, ARN {2}." becomes Hindi that opens with {1}, so slots may move
 * but must keep their numbers. Edge spaces count too: " It replaced the earlier import." begins
 * with one in both languages.
 */
export const hi: Readonly<Record<string, string>> = {
  'Day not noted': 'तारीख लिखी नहीं है',
  'Set aside by the shop': 'दुकान ने नियम से हटकर किया',
  'Table 11A — advances for services without a bill yet':
    'टेबल 11A — सेवाओं के एडवांस, जिनका बिल अभी नहीं बना',
  'Table 11B — earlier advances that bills have used': 'टेबल 11B — पहले के एडवांस, जो बिल में लग गए',
  'B2B — bills to registered buyers': 'B2B — रजिस्टर्ड ग्राहकों के बिल',
  'B2C large — inter-state over ₹1 lakh': 'B2C बड़े — दूसरे राज्य में ₹1 लाख से ऊपर',
  'B2C small — rate-wise summary rows': 'B2C छोटे — दर के हिसाब से जोड़',
  Exports: 'एक्सपोर्ट',
  'Credit / debit notes — registered': 'क्रेडिट / डेबिट नोट — रजिस्टर्ड',
  'Credit / debit notes — unregistered': 'क्रेडिट / डेबिट नोट — बिना रजिस्ट्रेशन',
  'Table 14 — sales through apps that pay the GST': 'टेबल 14 — उन ऐप से बिक्री जो GST भरते हैं',
  'HSN summary rows': 'HSN के हिसाब से जोड़',
  'Document series': 'डॉक्यूमेंट नंबरों की सीरीज़',
  'GST registration limit (Rs 10 lakh)': 'GST रजिस्ट्रेशन की सीमा (₹10 लाख)',
  'GST registration limit (Rs 20 lakh)': 'GST रजिस्ट्रेशन की सीमा (₹20 लाख)',
  'GST registration limit (Rs 40 lakh)': 'GST रजिस्ट्रेशन की सीमा (₹40 लाख)',
  'composition limit (Rs 75 lakh)': 'कंपोज़िशन की सीमा (₹75 लाख)',
  'composition limit (Rs 50 lakh)': 'कंपोज़िशन की सीमा (₹50 लाख)',
  'composition limit (Rs 1.5 crore)': 'कंपोज़िशन की सीमा (₹1.5 करोड़)',
  'e-invoice limit (Rs 5 crore)': 'ई-इनवॉइस की सीमा (₹5 करोड़)',
  'Your turnover is {0}% of the {1}. This is a warning only; nothing stops your bills. Ask your CA.':
    '{1} का {0}% टर्नओवर हो चुका है। यह सिर्फ़ चेतावनी है; आपके बिल नहीं रुकेंगे। अपने CA से पूछें।',
  'Your turnover reached the {0} on {1}. You must register for GST within 30 days. Ask your CA.':
    '{1} को आपका टर्नओवर {0} तक पहुँच गया। 30 दिन में GST रजिस्ट्रेशन लेना होगा। अपने CA से पूछें।',
  '{0} bills on vehicle {1} come to {2}, over the Rs 50,000 e-way bill limit. This is a warning only; ask your CA.':
    'गाड़ी {1} पर {0} बिलों का जोड़ {2} है, जो ई-वे बिल की ₹50,000 की सीमा से ऊपर है। यह सिर्फ़ चेतावनी है; अपने CA से पूछें।',
  'A registered buyer from another state took these goods from your shop. Goods worth more than Rs 50,000 still need an e-way bill before they leave: you or the buyer must make it. The law does not say clearly who. This is a warning only; ask your CA.':
    'दूसरे राज्य का रजिस्टर्ड ग्राहक यह माल आपकी दुकान से ले गया। ₹50,000 से ज़्यादा के माल के लिए निकलने से पहले ई-वे बिल फिर भी चाहिए: आप या ग्राहक उसे बनाएँ। किसे बनाना है, कानून साफ़ नहीं कहता। यह सिर्फ़ चेतावनी है; अपने CA से पूछें।',
  'Too late for the IRP: it takes a bill only for 30 days from its date. Ask your CA.':
    'IRP के लिए देर हो गई: वह बिल की तारीख से सिर्फ़ 30 दिन तक बिल लेता है। अपने CA से पूछें।',
  'The IRP takes this bill only until {0} (30 days from its date). Report it in time.':
    'IRP यह बिल सिर्फ़ {0} तक लेगा (तारीख से 30 दिन)। समय पर दर्ज करें।',
  '1 day late': '1 दिन लेट',
  '{0} days late': '{0} दिन लेट',
  '3.1(a) Taxable sales': '3.1(a) टैक्सेबल बिक्री',
  '3.1(b) Exports / SEZ': '3.1(b) एक्सपोर्ट / SEZ',
  '3.1(c) Nil / exempt': '3.1(c) शून्य / GST-मुक्त',
  '3.1(d) Purchases on reverse charge': '3.1(d) रिवर्स चार्ज की खरीद',
  '4(A) Input credit IGST · CGST · SGST/UTGST': '4(A) खरीद का टैक्स IGST · CGST · SGST/UTGST',
  'ARN FROM THE PORTAL': 'पोर्टल का ARN',
  'B2B BILLS (PRE-CHECK)': 'GSTIN वाले बिल (जाँच)',
  'B2B bills in the return': 'रिटर्न में GSTIN वाले बिल',
  'BILLS THE GST ENGINE QUESTIONED': 'जिन बिलों का GST देखना है',
  'Being prepared': 'तैयार हो रहा है',
  'COMING UP': 'आगे क्या है',
  'Checked, not filed': 'जाँचा, भरा नहीं',
  'Credit note {0}': 'क्रेडिट नोट {0}',
  DIFFERENCE: 'फ़र्क',
  'Due in 1 day': '1 दिन में भरना है',
  'Due in {0} days': '{0} दिन के अंदर',
  'Every quarter (QRMP)': 'हर तिमाही (QRMP)',
  "Every rate on every bill matches the government's HSN table.":
    'हर बिल का हर रेट सरकार की HSN सूची से मेल खाता है।',
  Filed: 'भरा गया',
  'GST you pay on them, in cash': 'उन पर GST, जो नकद देना है',
  'GSTR-1 — what the return carries': 'GSTR-1 — रिटर्न में क्या जाएगा',
  'GSTR-1, GSTR-3B, 2B import, input credit check, tax settings':
    'GSTR-1, GSTR-3B, 2B लाना, खरीद के टैक्स की जाँच, टैक्स सेटिंग',
  'GSTR-3B — tax payable': 'GSTR-3B — कितना टैक्स भरना है',
  'Indicative — how IGST credit is set off against CGST and SGST is decided when filing, with your CA.':
    'यह अंदाज़ा है — IGST का क्रेडिट CGST और SGST में कैसे लगेगा, यह रिटर्न भरते समय आपके CA के साथ तय होता है।',
  'Input credit': 'खरीद का टैक्स',
  "Input credit shown is what your bills allow, subject to your CA's check.":
    'खरीद का यह टैक्स आपके बिलों के हिसाब से है; CA से जाँच करवाएँ।',
  'It was right': 'यह सही था',
  'Keep as issued': 'जैसा बना वैसा रखें',
  'Keep {0} exactly as issued, at {1}%? The GST engine said {2}. Your note explaining why goes on the record for your CA.':
    '{0} को वैसा ही रखें, {1}% पर? GST के हिसाब से {2} होना था। आपका लिखा कारण CA के लिए दर्ज रहेगा।',
  'Kept {0} as issued. Your note is on the record.': '{0} वैसा ही रखा। आपका कारण दर्ज है।',
  'Late by {0} days — filing today costs {1} late fee + {2} interest.':
    '{0} दिन लेट — आज भरने पर {1} लेट फ़ीस + {2} ब्याज लगेगा।',
  'Late by {0} days — filing today costs {1} late fee.': '{0} दिन लेट — आज भरने पर {1} लेट फ़ीस लगेगी।',
  'Less: tax on credit notes': 'घटाएँ: क्रेडिट नोट का टैक्स',
  'Net tax on sales': 'बिक्री का कुल टैक्स',
  'Net tax': 'नेट टैक्स',
  'Net tax payable': 'कुल टैक्स भरना है',
  'No issued bills in this period.': 'इन दिनों में कोई बिल नहीं बना।',
  'Not registered': 'GST रजिस्ट्रेशन नहीं',
  'Not started': 'शुरू नहीं',
  'Nothing to review': 'देखने को कुछ नहीं',
  'Only the owner can resolve a GST flag.': 'GST का सवाल केवल मालिक सुलझा सकते हैं।',
  'Only the owner or an admin can change how often you file.':
    'रिटर्न कितनी बार भरना है, यह केवल मालिक या एडमिन बदल सकते हैं।',
  'Orvanta never changes a rate by itself — it records the difference here, and only you decide what happens to it. Correcting a filed bill issues a correction note; a correction your CA suggests waits for you under Menu › CA suggestions.':
    'Orvanta कोई रेट खुद नहीं बदलता — फ़र्क यहाँ लिखता है, और क्या करना है यह आप तय करते हैं। भरे रिटर्न का बिल सुधारने पर नोट बनता है; आपके CA का सुझाव मेनू › CA के सुझाव में मिलेगा।',
  'Output tax': 'बिक्री का टैक्स',
  'Pre-check before you file': 'भरने से पहले जाँच',
  Prepare: 'तैयार करें',
  'Prepare again': 'फिर तैयार करें',
  'Prepare for filing': 'भरने के लिए तैयार करें',
  'Prepare here, file on the GST portal, record the ARN here':
    'यहाँ तैयार करें, GST पोर्टल पर भरें, ARN यहाँ लिखें',
  'Ready to export': 'फ़ाइल तैयार है',
  'Record as filed': 'भरा हुआ लिखें',
  'Record filed': 'भरा गया, लिखें',
  'Record {0} for {1} as FILED? Do this only after the GST portal gave you an ARN. This cannot be undone.':
    '{1} का {0} भरा हुआ लिखें? GST पोर्टल से ARN मिलने के बाद ही करें। इसे वापस नहीं लिया जा सकता।',
  'Returns & filing': 'रिटर्न भरना',
  'Returns are built from your books on the server. Reconnect to see them.':
    'रिटर्न सर्वर पर आपके हिसाब-किताब से बनते हैं। देखने के लिए इंटरनेट चालू करें।',
  'Share the GSTR-1 file for the portal': 'पोर्टल के लिए GSTR-1 फ़ाइल शेयर करें',
  'CORRECTED BILLS TO ISSUE': 'सुधरे बिल, जो जारी करने हैं',
  'State code': 'राज्य कोड',
  'Switch to monthly filing? Only do this if you have opted out of QRMP on the GST portal.':
    'हर महीने रिटर्न भरें? तभी करें जब GST पोर्टल पर QRMP छोड़ दिया हो।',
  'Switch to quarterly filing (QRMP)? Only do this if you have opted in to QRMP on the GST portal — it changes which periods and due dates Orvanta shows you.':
    'हर तिमाही रिटर्न भरें (QRMP)? तभी करें जब GST पोर्टल पर QRMP चुना हो — इससे यहाँ दिखने वाले समय और आखिरी तारीखें बदलती हैं।',
  'TAX SETTINGS': 'टैक्स सेटिंग',
  'THE LAW SAYS': 'कानून में',
  "Take today's figures for {0}, {1}, from your books and mark it checked? Nothing is sent to the GST portal.":
    '{1} के {0} के लिए हिसाब से आज के आँकड़े लें और जाँचा हुआ मानें? GST पोर्टल पर कुछ नहीं भेजा जाता।',
  'Tax on bills': 'बिलों का टैक्स',
  'Tax on your sales (summary)': 'आपकी बिक्री का टैक्स (कुल)',
  'The ARN is 8 to 32 letters and digits.': 'ARN में 8 से 32 अक्षर और अंक होते हैं।',
  "The GST portal's own JSON format. Upload it in the offline tool or the portal; nothing is filed from here.":
    'यह GST पोर्टल की अपनी JSON फ़ाइल है। इसे ऑफ़लाइन टूल या पोर्टल में डालें; यहाँ से कुछ नहीं भरा जाता।',
  'To pay IGST · CGST · SGST/UTGST': 'भरना है IGST · CGST · SGST/UTGST',
  'WHY IT WAS RIGHT (REQUIRED)': 'यह सही क्यों था (ज़रूरी)',
  'Write a short note first.': 'पहले छोटा सा कारण लिखें।',
  'YOU BILLED': 'आपने लगाया',
  'YOU FILE RETURNS': 'रिटर्न कब भरते हैं',
  'Your GST position is worked out from your books on the server. Reconnect to see it.':
    'आपका GST सर्वर पर आपके हिसाब-किताब से निकलता है। देखने के लिए इंटरनेट चालू करें।',
  'Your account cannot prepare or file returns. Ask the owner.':
    'आप रिटर्न तैयार या भर नहीं सकते। मालिक से कहें।',
  'Your account cannot see GST review. Ask the owner, or your CA, for access.':
    'आप GST की जाँच नहीं देख सकते। मालिक या CA से कहें।',
  'Your account cannot see this. Ask the owner.': 'आप यह नहीं देख सकते। मालिक से कहें।',
  'no GSTIN': 'GSTIN नहीं',
  otherwise: 'अलग',
  '{0} RETURNS': '{0} के रिटर्न',
  '{0} for {1} is checked and ready to file on the portal.':
    '{1} का {0} जाँचा गया और पोर्टल पर भरने को तैयार है।',
  '{0} for {1} recorded as filed, ARN {2}.': '{1} का {0} भरा हुआ लिखा गया, ARN {2}।',
  '{0} · {1} GST not claimed': '{0} · {1} GST वापस नहीं माँगा',
  '…and {0} more.': '…और {0}।',
  'Some of your sales carry no GST, so a part of the credit on shared costs may have to be given up. Ask your CA.':
    'आपकी कुछ बिक्री पर GST नहीं है, इसलिए साझे खर्च के टैक्स का कुछ हिस्सा छोड़ना पड़ सकता है। अपने CA से पूछें।',
  ' It replaced the earlier import.': ' पहले वाला हटाकर यह रखा गया।',
  'Amounts differ ({0})': 'रकम अलग है ({0})',
  'Amounts differ': 'रकम अलग है',
  'Could not read that file.': 'वह फ़ाइल पढ़ी नहीं जा सकी।',
  'Credit in your books': 'आपके खातों में टैक्स',
  'Credit on the portal': 'पोर्टल पर टैक्स',
  'Download GSTR-2B as JSON from the GST portal (Returns → GSTR-2B → Download), then pick it here.':
    'GST पोर्टल से GSTR-2B की JSON फ़ाइल डाउनलोड करें फिर यहाँ चुनें।',
  'Each row: your books / the portal.': 'हर लाइन: आपके खाते / पोर्टल।',
  'GSTR-2B — import from the portal': 'GSTR-2B — पोर्टल से लाएँ',
  'Import {0} supplier bills from {1} as GSTR-2B for {2}? It replaces any earlier import for that month and never changes your bills.':
    '{1} से सप्लायर के {0} बिल {2} के GSTR-2B की तरह लाएँ? उस महीने का पहले लाया हुआ हट जाता है, आपके बिल कभी नहीं बदलते।',
  'Imported {0} supplier bills for {1}: {2} of input credit on the portal.{3}':
    '{1} के लिए सप्लायर के {0} बिल आए: पोर्टल पर {2} खरीद का टैक्स।{3}',
  Imported: 'लाया गया',
  Import: 'लाएँ',
  'In your books, not on 2B ({0})': 'आपके खातों में है, 2B में नहीं ({0})',
  'Input credit available': 'मिलने वाला खरीद का टैक्स',
  'Input credit check — 2B vs your purchases': 'खरीद के टैक्स की जाँच — 2B और आपकी खरीद',
  'Invoice {0} from {1} has no invoice-level taxable value. Download the 2B JSON again from the portal; Orvanta does not add item rows up itself.':
    '{1} के बिल {0} में पूरे बिल की टैक्सेबल रकम नहीं है। पोर्टल से 2B की JSON फिर डाउनलोड करें; Orvanta आइटम की लाइनें खुद नहीं जोड़ता।',
  'Matched ({0})': 'मेल खाते हैं ({0})',
  'No GSTR-2B imported for {0} yet.': '{0} का GSTR-2B अभी नहीं लाया गया।',
  'Not on 2B — the supplier has not filed it': '2B में नहीं — सप्लायर ने भरा नहीं',
  'On 2B but not in your purchases': '2B में है, पर आपकी खरीद में नहीं',
  'On 2B, not in your books ({0})': '2B में है, आपके खातों में नहीं ({0})',
  'Pick the 2B JSON file': '2B की JSON फ़ाइल चुनें',
  'Supplier bills': 'सप्लायर के बिल',
  'That file is not JSON. Pick the GSTR-2B .json file you downloaded from the GST portal.':
    'वह फ़ाइल JSON नहीं है। GST पोर्टल से डाउनलोड की GSTR-2B की फ़ाइल चुनें।',
  'The file has no B2B invoices — there is nothing to import.':
    'फ़ाइल में कोई B2B बिल नहीं — लाने को कुछ नहीं है।',
  'This exact file was already imported — nothing changed.':
    'यही फ़ाइल पहले लाई जा चुकी है — कुछ नहीं बदला।',
  'This file does not say which month it is for. Pick a month above, then import again.':
    'यह फ़ाइल नहीं बताती कि किस महीने की है। ऊपर महीना चुनें, फिर लाएँ।',
  'This is not a GSTR-2B file from the GST portal — it has no B2B invoices section.':
    'यह GST पोर्टल की GSTR-2B फ़ाइल नहीं है — इसमें B2B बिलों का हिस्सा नहीं है।',
  'Your account cannot import GSTR-2B. Ask the owner.':
    'आपका खाता GSTR-2B नहीं ला सकता। मालिक से पूछें।',
  'WHAT TO DO': 'क्या करना है',
  'Correct it': 'सुधारें',
  'Cancel & reissue': 'रद्द करके नया बनाएँ',
  'correct a GST rate': 'GST रेट सुधारना',
  'Correction {0} booked against {1}.': '{1} पर सुधार {0} लिखा गया।',
  '{0} is cancelled. The corrected bill counts once you issue it.':
    '{0} रद्द हुआ। सुधरा बिल जारी करने पर ही गिना जाएगा।',
  'Book a correction note against {0}, taking {1} to {2}%? The bill itself is not changed; the note adjusts the tax and what the customer owes.':
    '{0} पर सुधार का नोट बनाएँ, {1} का रेट {2}% करने के लिए? बिल खुद नहीं बदलता; नोट से टैक्स और ग्राहक का बाकी ठीक होता है।',
  'Book correction': 'सुधार लिखें',
  'Cancel {0} and make a corrected draft at {1}%? Only works for a bill nothing is linked to yet (no payment, no note, no e-invoice). The draft opens at once: check it and issue it.':
    '{0} रद्द करके {1}% पर सुधरा ड्राफ़्ट बनाएँ? यह तभी होता है जब बिल से कुछ जुड़ा न हो (न भुगतान, न नोट, न ई-इनवॉइस)। ड्राफ़्ट तुरंत खुलेगा: देखकर जारी करें।',
  'CORRECT GST RATE, %': 'सही GST रेट, %',
  'A rate like 5 or 18.': '5 या 18 जैसा रेट।',
  'CORRECT HSN (OPTIONAL)': 'सही HSN (ज़रूरी नहीं)',
  'HSN is 4 to 8 digits.': 'HSN 4 से 8 अंकों का होता है।',
  'NOTE (OPTIONAL)': 'नोट (ज़रूरी नहीं)',
  'Enter a valid rate first.': 'पहले सही रेट लिखें।',
  'Cess to pay': 'सेस भरना है',
  'Came or changed after the return of its own month was prepared, so it counts here:':
    'अपने महीने का रिटर्न तैयार होने के बाद आया या बदला, इसलिए यहाँ गिना गया:',
  'Credit on lost stock': 'खोए स्टॉक का क्रेडिट',
  '{0} tax': '{0} टैक्स',
  '{0} credit': '{0} क्रेडिट',
  'Entered after the last day to claim its credit': 'क्रेडिट लेने की आखिरी तारीख के बाद लिखा गया',
  'Of earlier months, whose returns were filed before: {0}.':
    'पिछले महीनों के, जिनके रिटर्न पहले भर चुके थे: {0}।',
  'Your GST returns, worked out from your bills.': 'आपके GST रिटर्न, आपके बिलों से बने।',
  'Less: GST on goods that had gone back before': 'घटाएँ: पहले वापस गए माल का GST',
  'GST on goods that went back, for the reverse charge of the next return':
    'वापस गए माल का GST, अगले रिटर्न के रिवर्स चार्ज में घटेगा',
  'Tax on advances and other income': 'एडवांस और दूसरी कमाई पर टैक्स',
  'You rejected these supplier bills or keep them pending, and their credit is claimed above. Correct each bill under Purchases so that its credit is not claimed, or accept it:':
    'सप्लायर के ये बिल आपने नहीं माने या बाकी रखे हैं, फिर भी ऊपर उनका टैक्स वापस माँगा गया है। हर बिल को खरीद में ठीक करें, ताकि उसका टैक्स न माँगा जाए, या बिल मान लें:',
  '4(B)(1) Paid back on lost stock, taken off above':
    '4(B)(1) खोए माल का लौटाया टैक्स, ऊपर से घटाया हुआ',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'Suppliers have not told the portal of {0} of your input credit. With it you pay {1}, without it {2}. Ask your CA before you file.':
    'सप्लायरों ने पोर्टल को आपके {0} के इनपुट क्रेडिट के बारे में नहीं बताया। इसके साथ आप {1} भरते हैं, इसके बिना {2}। भरने से पहले अपने CA से पूछें।',
  'Nobody pays the GST of {0}: it is under reverse charge, and the buyer has no GSTIN. Take the reverse charge off, or add the GSTIN.':
    '{0} का GST कोई नहीं भरता: उस पर रिवर्स चार्ज है, और ग्राहक का GSTIN नहीं है। रिवर्स चार्ज हटाएँ, या GSTIN जोड़ें।',
  'The GST return of {0} is filed already.': '{0} का GST रिटर्न भरा जा चुका है।',
  'HSN {0} is taxed at {1}, not at {2}.': 'HSN {0} पर {1} टैक्स है, {2} नहीं।',
  'The shop has no GSTIN. Add it in the business details.':
    'दुकान का GSTIN नहीं है। इसे बिज़नेस की जानकारी में जोड़ें।',
  "The buyer's GSTIN is wrong on {0}.": '{0} पर ग्राहक का GSTIN गलत है।',
  'No HSN code for {0}.': '{0} का HSN कोड नहीं है।',
  'No HSN code, so missing in the HSN summary: {0}. Add them to it on the portal.':
    'HSN कोड नहीं, इसलिए HSN सारांश में नहीं: {0}। इन्हें पोर्टल पर उसमें जोड़ें।',
  "{0} bought from you and charged you a fee. If that is an online marketplace, make the bills for what it sold out to a customer without GSTIN, in the buyer's state, and add Table 14 on the portal.":
    '{0} ने आपसे माल खरीदा और आपसे फ़ीस भी ली। अगर यह ऑनलाइन मार्केटप्लेस है, तो उसने जो बेचा उसके बिल बिना GSTIN वाले ग्राहक के नाम, खरीदार के राज्य में बनाएँ, और पोर्टल पर टेबल 14 भरें।',
  'An advance is not applied yet, so its GST is counted twice: {0}. Open the bill and apply the advance.':
    'एडवांस बिल में नहीं जुड़ा है, इसलिए उसका GST दो बार गिना जा रहा है: {0}। बिल खोलें और एडवांस बिल में जोड़ें।',
  'Came after this return was prepared: {0}. Prepare again to take them in.':
    'यह रिटर्न बनने के बाद आए: {0}। इन्हें शामिल करने के लिए फिर तैयार करें।',
  'Changed after this return was prepared: {0}. Prepare again to take them in.':
    'यह रिटर्न बनने के बाद बदले: {0}। इन्हें शामिल करने के लिए फिर तैयार करें।',
  'Put right what stands above, and then prepare this return again.':
    'ऊपर लिखी बातें ठीक करें, फिर यह रिटर्न दोबारा तैयार करें।',
  'Came after this return was prepared: {0}.': 'यह रिटर्न बनने के बाद आए: {0}।',
  'Changed after this return was prepared: {0}.': 'यह रिटर्न बनने के बाद बदले: {0}।',
  'Changed after the return of their own month was filed: {0}. Amend them in this one on the portal.':
    'अपने महीने का रिटर्न भरने के बाद बदले: {0}। पोर्टल पर इस रिटर्न में इन्हें सुधारें।',
  'The supplier’s GSTIN is not known. Add it to the supplier, name the supplier on the expense, and save that again.':
    'सप्लायर का GSTIN पता नहीं है। उसे सप्लायर में जोड़ें, खर्च पर सप्लायर का नाम लिखें और उसे फिर सेव करें।',
  'worked on a GST return': 'ने GST रिटर्न पर काम किया',
  'filed a GST return': 'ने GST रिटर्न भरा',
  'wrote a self-invoice': 'ने सेल्फ़-इनवॉइस बनाया',
  'wrote a payment voucher': 'ने पेमेंट वाउचर बनाया',
  'answered a GST question': 'ने GST के सवाल का जवाब दिया',
  'GST question not found': 'GST का सवाल नहीं मिला',
  'That is not a period of this return.': 'यह इस रिटर्न का समय नहीं है।',
  'GST return not found': 'GST रिटर्न नहीं मिला',
  'This return is filed already.': 'यह रिटर्न पहले ही भरा जा चुका है।',
  'Prepare this return first.': 'पहले यह रिटर्न तैयार करें।',
  'This period is not over yet, so its return cannot be filed.':
    'यह समय अभी खत्म नहीं हुआ, इसलिए इसका रिटर्न नहीं भर सकते।',
  'That is not a return period.': 'यह रिटर्न का समय नहीं है।',
  'Portal filing not found': 'पोर्टल पर भरना नहीं मिला',
  'The portal did not take that OTP. Look at it again.': 'पोर्टल ने यह OTP नहीं माना। एक बार फिर देखें।',
  'Do the step before this one first.': 'पहले इससे पिछला कदम पूरा करें।',
  'The portal login has lapsed. Ask for a new OTP.': 'पोर्टल का लॉगिन खत्म हो गया। नया OTP मँगाएँ।',
  'GSTR-2B not found': 'GSTR-2B नहीं मिला',
  'This GSTR-2B is of another GSTIN. Download it for this shop.':
    'यह GSTR-2B किसी और GSTIN का है। इस दुकान का डाउनलोड करें।',
  'That is not a month.': 'यह कोई महीना नहीं है।',
  'The credit of this month is paid back already.': 'इस महीने का क्रेडिट पहले ही लौटाया जा चुका है।',
  'Say why less credit is paid back than was lost.':
    'बताएँ कि जितना क्रेडिट गया उससे कम क्यों लौटाया जा रहा है।',
  'The supplier pays the GST on this bill.': 'इस बिल का GST सप्लायर भरता है।',
  'A registered supplier writes the invoice for this bill.':
    'इस बिल का इनवॉइस रजिस्टर्ड सप्लायर खुद बनाता है।',
  'Nothing was paid on this bill yet.': 'इस बिल पर अभी कुछ नहीं चुकाया गया।',
  'Document not found': 'दस्तावेज़ नहीं मिला',
  'GSTR-3B of this month is filed, so these choices are final.':
    'इस महीने का GSTR-3B भर दिया गया है, इसलिए ये फ़ैसले पक्के हैं।',
  'Supplier bill not found': 'सप्लायर का बिल नहीं मिला',
  'Corrected bill for {0}': '{0} का सुधरा बिल',
  'Credit left from earlier months': 'पिछले महीनों का बचा क्रेडिट',
  'Also under this GSTIN: {0}. File them together.':
    'इसी GSTIN पर यह भी है: {0}। सबका रिटर्न साथ में भरें।',
  '{0}, tax {1}': '{0}, टैक्स {1}',
}
