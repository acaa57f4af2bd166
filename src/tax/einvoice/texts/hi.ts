/**
 * Two maps from English text to Hindi, one for the app's own words and one for what the server
 * sends. The English is the key, so a changed letter, dash, apostrophe or space in it no longer
 * finds its entry, and the type does not catch that. Case and spaces tell entries apart: "Air" and
 * "air", or "sample" and "sample " with the space that parts it from the next word. Placeholders
 * such as {0} must stay in the Hindi, though they may move. The log phrases begin with "ने"
 * because they follow the name of whoever acted.
 */
export const hi: Readonly<Record<string, string>> = {
  'sample — not registered with the IRP': 'नमूना — IRP पर दर्ज नहीं है',
  'Data entry mistake': 'एंट्री में गलती',
  'Order cancelled': 'ऑर्डर रद्द हुआ',
  'Natural calamity': 'प्राकृतिक आपदा',
  'Law and order': 'कानून-व्यवस्था',
  Transhipment: 'दूसरी गाड़ी में माल चढ़ाया',
  Accident: 'दुर्घटना',
  'Broke down': 'गाड़ी खराब हुई',
  'First vehicle': 'पहली गाड़ी',
  ' · e-way {0}{1}': ' · ई-वे {0}{1}',
  ' · {0} km': ' · {0} किमी',
  'API password': 'API पासवर्ड',
  'API username (from the e-invoice portal)': 'API यूज़र नाम (ई-इनवॉइस पोर्टल से)',
  'Acknowledged {0}': 'पावती {0}',
  'Add login': 'लॉगिन जोड़ें',
  'Airway bill number': 'एयरवे बिल नंबर',
  Air: 'हवाई जहाज़',
  'Allowed only within 24 hours of raising it, and only if the goods were not checked on the way.':
    'बनाने के 24 घंटे के अंदर ही, और तभी जब रास्ते में माल की जाँच न हुई हो।',
  'An e-way bill is for moving goods. This bill is for services only, so it does not need one.':
    'ई-वे बिल माल ले जाने के लिए होता है। इस बिल में सिर्फ़ सेवाएँ हैं, इसलिए नहीं चाहिए।',
  'An e-way bill is required only for goods worth more than ₹50,000. An IRN can be cancelled for 24 hours; after that a credit note is the only way back.':
    'ई-वे बिल ₹50,000 से ज़्यादा के माल पर ही ज़रूरी है। IRN 24 घंटे तक रद्द हो सकता है; उसके बाद क्रेडिट नोट ही रास्ता है।',
  'Bill of lading number': 'बिल ऑफ़ लैडिंग नंबर',
  'By road · {0}': 'सड़क से · {0}',
  'By {0} · {1}': '{0} से · {1}',
  'CONSOLIDATED E-WAY BILLS': 'एक गाड़ी के ई-वे बिल',
  'Cancel IRN': 'IRN रद्द करें',
  'Cancel e-way bill {0}?': 'ई-वे बिल {0} रद्द करें?',
  'Cancel e-way bill': 'ई-वे बिल रद्द करें',
  'Cancel the {0}IRN?': '{0}IRN रद्द करें?',
  'Cancelling tells the IRP this invoice is void. It is allowed only within 24 hours.':
    'रद्द करने पर IRP को पता चलता है कि यह बिल बेकार है। यह 24 घंटे के अंदर ही हो सकता है।',
  'Change login': 'लॉगिन बदलें',
  'Change the vehicle': 'गाड़ी बदलना',
  'Change vehicle': 'दूसरी गाड़ी लगाएँ',
  'Check it': 'लॉगिन जाँचें',
  'Choose the state': 'राज्य चुनें',
  'Connected · {0} · {1}': 'जुड़ा है · {0} · {1}',
  'Create a sample IRN for {0}?': '{0} का नमूना IRN बनाएँ?',
  "Create it on {0} → API Registration → Through GSP, choosing Orvanta's GSP. It is not your GST portal password.":
    'इसे {0} पर API रजिस्ट्रेशन में GSP के ज़रिए बनाएँ और Orvanta का GSP चुनें। यह आपके GST पोर्टल का पासवर्ड नहीं है।',
  'Disconnected.': 'जोड़ हटा दिया।',
  'Distance in km': 'दूरी (किमी)',
  'E-INVOICE (IRN)': 'ई-इनवॉइस (IRN)',
  'E-WAY BILL': 'ई-वे बिल',
  'E-invoice (IRN) and e-way bill': 'ई-इनवॉइस (IRN) और ई-वे बिल',
  'E-invoice portal login': 'ई-इनवॉइस पोर्टल का लॉगिन',
  'E-way bill cancelled.': 'ई-वे बिल रद्द हुआ।',
  'E-way bill raised.': 'ई-वे बिल बना।',
  'Expired {0}': '{0} को खत्म हुआ',
  'Extend the e-way bill': 'ई-वे बिल का समय बढ़ाना',
  'Extend validity': 'ई-वे बिल का समय बढ़ाएँ',
  Extend: 'बढ़ाएँ',
  'Get IRN for {0} ticked bills': 'चुने हुए {0} बिलों का IRN लें',
  'Goods worth more than ₹50,000 need an e-way bill to move.':
    '₹50,000 से ज़्यादा का माल ले जाने के लिए ई-वे बिल चाहिए।',
  'IRN cancelled.': 'IRN रद्द हो गया।',
  'IRN cancelled': 'IRN रद्द',
  'Issued invoices appear here with their IRN and e-way bill.':
    'जारी हुए बिल यहाँ अपने IRN और ई-वे बिल के साथ दिखते हैं।',
  'Its date — YYYY-MM-DD': 'उसकी तारीख — YYYY-MM-DD',
  'Km still to go': 'कितने किमी बाकी',
  'Login refused · {0}': 'लॉगिन नहीं माना · {0}',
  'Make trip sheet ({0})': 'ट्रिप शीट बनाएँ ({0})',
  'Needs at least two live e-way bills.': 'कम से कम दो चालू ई-वे बिल चाहिए।',
  'New trip sheet — pick the bills on this vehicle': 'नई ट्रिप शीट — इस गाड़ी के बिल चुनें',
  'New vehicle number': 'नई गाड़ी का नंबर',
  'No issued invoices yet': 'अभी कोई बिल जारी नहीं हुआ',
  'None yet. When several bills go on one truck, put them on one trip sheet.':
    'अभी कोई नहीं। जब कई बिल एक ट्रक पर जाएँ, तो उन्हें एक ट्रिप शीट पर रखें।',
  'Not connected — add your e-invoice portal login above. Until then every IRN and e-way bill number here is a sample — not registered with the IRP. They show exactly how it will work. They are not valid and are never printed on a bill you give a customer.':
    'जुड़ा नहीं है — ऊपर अपना ई-इनवॉइस पोर्टल का लॉगिन डालें। तब तक यहाँ हर IRN और ई-वे बिल नंबर नमूना है — IRP में दर्ज नहीं। इनसे दिखता है कि काम कैसे होगा। ये मान्य नहीं हैं और ग्राहक के बिल पर कभी नहीं छपते।',
  'Not connected — add your login': 'जुड़ा नहीं है — अपना लॉगिन डालें',
  "Not known yet? Leave it and give the transporter's ID — they add the vehicle later.":
    'अभी पता नहीं? खाली छोड़ें और ट्रांसपोर्टर का ID दें — गाड़ी वे बाद में जोड़ देंगे।',
  'Not reported': 'पोर्टल पर दर्ज नहीं',
  'Not required for goods worth ₹50,000 or less, unless the goods need one.':
    '₹50,000 या कम के माल पर ज़रूरी नहीं, जब तक उस माल को ही इसकी ज़रूरत न हो।',
  'Nothing is sent to the government — the number you get is a sample, not registered with the IRP.':
    'सरकार को कुछ नहीं भेजा जाता — मिलने वाला नंबर नमूना है, IRP में दर्ज नहीं।',
  'Nothing is sent to the government — the sample IRN is marked cancelled.':
    'सरकार को कुछ नहीं भेजा जाता — नमूना IRN रद्द लिखा जाता है।',
  'Nothing is sent to the government — the sample e-way bill is marked cancelled.':
    'सरकार को कुछ नहीं भेजा जाता — नमूना ई-वे बिल रद्द लिखा जाता है।',
  'Nothing is sent to the government. Orvanta works out what the IRN and QR would look like. The invoice cannot be edited afterwards, exactly as a reported one could not.':
    'सरकार को कुछ नहीं भेजा जाता। Orvanta दिखाता है कि IRN और QR कैसे होंगे। इसके बाद बिल बदला नहीं जा सकता, जैसे दर्ज हुआ बिल नहीं बदलता।',
  'PIN code there': 'वहाँ का पिन कोड',
  'Parked / in a godown': 'खड़ी है / गोदाम में',
  'Put bills on one vehicle': 'बिल एक गाड़ी पर रखें',
  'RR number': 'RR नंबर',
  Rail: 'रेल',
  'Raise a sample e-way bill': 'नमूना ई-वे बिल बनाएँ',
  'Raise e-way bill': 'ई-वे बिल बनाएँ',
  'Raise it': 'ई-वे बिल जारी करें',
  'Raise one anyway': 'फिर भी बनाएँ',
  'Remark (at least 3 letters)': 'कारण लिखें (कम से कम 3 अक्षर)',
  Replaced: 'इसकी जगह नई बनी',
  'Report it': 'दर्ज करें',
  'Report to the IRP': 'IRP में दर्ज करें',
  'Report {0} to the IRP?': '{0} को IRP में दर्ज करें?',
  'Reported. The IRN is on the invoice.': 'दर्ज हुआ। IRN बिल पर है।',
  Reported: 'दर्ज हुआ',
  'Reporting an invoice or raising an e-way bill happens on the government portal, so it needs a connection. Nothing here is saved on the phone to send later.':
    'बिल दर्ज करना या ई-वे बिल बनाना सरकारी पोर्टल पर होता है, इसलिए इंटरनेट चाहिए। बाद में भेजने के लिए फ़ोन में कुछ नहीं रखा जाता।',
  'Reporting invoices to the government portal and making e-way bills need Kelmora to be registered first. Your bills, PDFs and the GST export work as always.':
    'सरकारी पोर्टल पर बिल दर्ज करने और ई-वे बिल बनाने के लिए पहले Kelmora का रजिस्ट्रेशन ज़रूरी है। आपके बिल, PDF और GST की फ़ाइल पहले की तरह चलते हैं।',
  Road: 'सड़क',
  'Sample IRN made. It is not registered with the IRP.': 'नमूना IRN बना। यह IRP में दर्ज नहीं है।',
  'Sample IRN': 'नमूना IRN',
  'Sample e-way bill made. It is not registered with the IRP.':
    'नमूना ई-वे बिल बना। यह IRP में दर्ज नहीं है।',
  'Sample e-way bill': 'नमूना ई-वे बिल',
  'Sample trip sheet — pick the bills on this vehicle': 'नमूना ट्रिप शीट — इस गाड़ी के बिल चुनें',
  'Save and check': 'सेव करके जाँचें',
  'Saved, not checked yet · {0}': 'सेव है, अभी जाँचा नहीं · {0}',
  'See a sample IRN': 'नमूना IRN देखें',
  'Set your yearly turnover under Menu › Tax & preferences to know whether this bill needs an IRN.':
    'इस बिल को IRN चाहिए या नहीं, यह जानने के लिए मेनू › टैक्स और पसंद में साल का टर्नओवर लिखें।',
  Ship: 'पानी का जहाज़',
  'Show me the sample': 'मुझे नमूना दिखाएँ',
  'Show the sample': 'नमूना दिखाएँ',
  'Starting from (town)': 'कहाँ से चली (शहर)',
  'Still moving': 'अभी चल रही है',
  'The 24-hour cancel window has closed — a credit note is the way to correct it.':
    'रद्द करने के 24 घंटे निकल गए — अब क्रेडिट नोट से ही सुधरेगा।',
  'The GSP is not switched on for Orvanta yet — your login is kept ready for it.':
    'Orvanta के लिए GSP अभी चालू नहीं है — आपका लॉगिन उसके लिए तैयार रखा है।',
  'The portal gives the trip a new number; this one is kept as replaced. Every bill on it moves to the new vehicle.':
    'पोर्टल इस फेरे को नया नंबर देता है; यह पुराना दिखता रहेगा। इसका हर बिल नई गाड़ी पर जाता है।',
  'The portal knows no such login for this shop.': 'पोर्टल इस दुकान का ऐसा कोई लॉगिन नहीं जानता।',
  'The portal refused the login.': 'पोर्टल ने लॉगिन नहीं माना।',
  'The portal took the login.': 'पोर्टल ने लॉगिन मान लिया।',
  'This bill is to a customer without a GSTIN, so it does not need an IRN.':
    'यह बिल बिना GSTIN वाले ग्राहक का है, इसलिए IRN नहीं चाहिए।',
  'This bill is {0} — required only above ₹50,000. Some goods need one whatever their value.':
    'यह बिल {0} का है — ₹50,000 से ऊपर ही ज़रूरी है। कुछ माल को हर कीमत पर चाहिए।',
  'This invoice does not need an IRN — the business is below the e-invoicing threshold.':
    'इस बिल को IRN नहीं चाहिए — कारोबार ई-इनवॉइस की सीमा से नीचे है।',
  "This invoice's IRN is cancelled — goods cannot move on it.":
    'इस बिल का IRN रद्द है — इस पर माल नहीं जा सकता।',
  'This is a preview — nothing is sent to the government':
    'यह सिर्फ़ झलक है — सरकार को कुछ नहीं भेजा जाता',
  'This sends the invoice to the government portal. It can be cancelled for 24 hours and is final after that.':
    'इससे बिल सरकारी पोर्टल पर जाता है। 24 घंटे तक रद्द हो सकता है, उसके बाद पक्का है।',
  'Tick bills to get IRNs together': 'एक साथ IRN लेने के लिए बिल चुनें',
  'Transporter ID (optional, 15 characters)': 'ट्रांसपोर्टर ID (ज़रूरी नहीं, 15 अक्षर)',
  'Transporter name (optional)': 'ट्रांसपोर्टर का नाम (ज़रूरी नहीं)',
  'Valid until {0}': '{0} तक मान्य',
  'Validity extended. The new date is on the bill.': 'समय बढ़ गया। नई तारीख बिल पर है।',
  'Vehicle changed. The old one stays in the bill’s history.':
    'गाड़ी बदल गई। पुरानी बिल के इतिहास में रहती है।',
  'Vehicle number, e.g. GJ01AB1234': 'गाड़ी नंबर, जैसे GJ01AB1234',
  'What happened': 'क्या हुआ',
  'Where the goods are now': 'माल अभी कहाँ है',
  air: 'हवाई जहाज़',
  'change e-way bills': 'ई-वे बिल बदलना',
  'change the portal login': 'पोर्टल का लॉगिन बदलना',
  'check the portal login': 'पोर्टल का लॉगिन जाँचना',
  'file e-invoices': 'ई-इनवॉइस दर्ज करना',
  rail: 'रेल',
  'raise e-way bills': 'ई-वे बिल बनाना',
  reported: 'दर्ज',
  'sample IRNs': 'नमूना IRN',
  'sample ': 'नमूना ',
  sample: 'नमूना',
  'see e-way bills': 'ई-वे बिल देखना',
  ship: 'जहाज़',
  'vehicle not given yet': 'गाड़ी अभी नहीं लिखी',
  '{0} for': '{0} इसके लिए:',
  '{0} reported, {1} failed': '{0} दर्ज हुए, {1} नहीं हुए',
  '{0} was cancelled. ': '{0} रद्द हुआ। ',
  '{0} {1} · {2} awaiting · {3} cancelled · {4} not required':
    '{0} {1} · {2} बाकी · {3} रद्द · {4} को ज़रूरी नहीं',
  '{0} · from {1} · {2} bills: {3}': '{0} · {1} से · {2} बिल: {3}',
  'This bill has no GST on it, so it does not need an IRN.':
    'इस बिल पर GST नहीं है, इसलिए IRN नहीं चाहिए।',
  'IRN and e-way bill for your invoices.': 'आपके बिलों के लिए IRN और ई-वे बिल।',
  'Get IRNs': 'IRN लें',
  'Gets the IRN of all ticked bills together.': 'चुने हुए सब बिलों का IRN एक साथ लेता है।',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'made an e-invoice': 'ने ई-इनवॉइस बनाया',
  'cancelled an e-invoice': 'ने ई-इनवॉइस रद्द किया',
  'made an e-way bill': 'ने ई-वे बिल बनाया',
  'changed an e-way bill': 'ने ई-वे बिल बदला',
  'cancelled an e-way bill': 'ने ई-वे बिल रद्द किया',
  'changed the connection to the GST portal': 'ने GST पोर्टल का कनेक्शन बदला',
  'E-way bill not found': 'ई-वे बिल नहीं मिला',
  'Only an issued bill can travel.': 'जारी हुआ बिल ही माल के साथ जा सकता है।',
  'This bill has an e-way bill already.': 'इस बिल का ई-वे बिल पहले से है।',
  'Goods cannot move on a cancelled IRN.': 'रद्द IRN पर माल नहीं जा सकता।',
  'An e-way bill is for goods, not for services.': 'ई-वे बिल माल का होता है, सेवा का नहीं।',
  'Goods worth ₹50,000 or less need no e-way bill.':
    '₹50,000 या उससे कम के माल को ई-वे बिल नहीं चाहिए।',
  'This e-way bill was cancelled.': 'यह ई-वे बिल रद्द हो चुका है।',
  'This e-way bill is at the portal. Connect your login first.':
    'यह ई-वे बिल पोर्टल पर है। पहले अपना लॉगिन जोड़ें।',
  'These goods go by no vehicle.': 'यह माल गाड़ी से नहीं जाता।',
  'This e-way bill has expired.': 'इस ई-वे बिल का समय खत्म हो गया।',
  'It can be extended only in the 8 hours before and after its end.':
    'इसका समय खत्म होने से 8 घंटे पहले से 8 घंटे बाद तक ही बढ़ सकता है।',
  'An e-way bill can be cancelled only for 24 hours.': 'ई-वे बिल 24 घंटे तक ही रद्द हो सकता है।',
  'Cancel the e-way bill of this bill first.': 'पहले इस बिल का ई-वे बिल रद्द करें।',
  'IRN not found': 'IRN नहीं मिला',
  'Only an issued bill can be reported.': 'जारी हुआ बिल ही दर्ज हो सकता है।',
  'This bill was reported already.': 'यह बिल पहले ही दर्ज हो चुका है।',
  'This bill does not need an IRN.': 'इस बिल को IRN नहीं चाहिए।',
  'The portal takes a bill only for 30 days from its date.':
    'पोर्टल बिल को उसकी तारीख से 30 दिन तक ही लेता है।',
  'This IRN is at the portal. Connect your login to cancel it there.':
    'यह IRN पोर्टल पर है। वहाँ रद्द करने के लिए अपना लॉगिन जोड़ें।',
  'An IRN can be cancelled only for 24 hours.': 'IRN 24 घंटे तक ही रद्द हो सकता है।',
  'This bill is reported to the government. Cancel its IRN first.':
    'यह बिल सरकार के पास दर्ज है। पहले इसका IRN रद्द करें।',
  'Trip sheet not found': 'ट्रिप शीट नहीं मिली',
  'One of these e-way bills is no longer valid.': 'इनमें से एक ई-वे बिल अब मान्य नहीं है।',
  'This trip sheet was replaced already.': 'इस ट्रिप शीट की जगह नई बन चुकी है।',
  'The IRN of this bill was cancelled, and the portal takes no number twice. Cancel this bill and make a new one.':
    'इस बिल का IRN रद्द हो चुका है, और पोर्टल एक नंबर दो बार नहीं लेता। यह बिल रद्द करके नया बनाएँ।',
}
