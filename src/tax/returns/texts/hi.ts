export const hi: Readonly<Record<string, string>> = {
  'B2B — bills to registered buyers': 'B2B — रजिस्टर्ड ग्राहकों के बिल',
  'B2C large — inter-state over ₹1 lakh': 'B2C बड़े — दूसरे राज्य में ₹1 लाख से ऊपर',
  'B2C small — rate-wise summary rows': 'B2C छोटे — दर के हिसाब से जोड़',
  Exports: 'एक्सपोर्ट',
  'Credit / debit notes — registered': 'क्रेडिट / डेबिट नोट — रजिस्टर्ड',
  'Credit / debit notes — unregistered': 'क्रेडिट / डेबिट नोट — बिना रजिस्ट्रेशन',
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
  '{0} bills on vehicle {1} come to {2}, over the Rs 50,000 e-way bill limit. This is a warning only; ask your CA.':
    'गाड़ी {1} पर {0} बिलों का जोड़ {2} है, जो ई-वे बिल की ₹50,000 की सीमा से ऊपर है। यह सिर्फ़ चेतावनी है; अपने CA से पूछें।',
  'A registered buyer from another state took these goods from your shop. Goods worth more than Rs 50,000 still need an e-way bill before they leave: you or the buyer must make it. The law does not say clearly who. This is a warning only; ask your CA.':
    'दूसरे राज्य का रजिस्टर्ड ग्राहक यह माल आपकी दुकान से ले गया। ₹50,000 से ज़्यादा के माल के लिए निकलने से पहले ई-वे बिल फिर भी चाहिए: आप या ग्राहक उसे बनाएँ। किसे बनाना है, कानून साफ़ नहीं कहता। यह सिर्फ़ चेतावनी है; अपने CA से पूछें।',
  'Too late for the IRP: it takes a bill only for 30 days from its date. Ask your CA.':
    'IRP के लिए देर हो गई: वह बिल की तारीख से सिर्फ़ 30 दिन तक बिल लेता है। अपने CA से पूछें।',
  'The IRP takes this bill only until {0} (30 days from its date). Report it in time.':
    'IRP यह बिल सिर्फ़ {0} तक लेगा (तारीख से 30 दिन)। समय पर दर्ज करें।',
}
