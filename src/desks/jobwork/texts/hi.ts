/**
 * Pairs the English wording of the job-work screens with its Hindi, as plain data in two tables:
 * this one for the screens' own labels, hints and input errors, `fromServer` for sentences that
 * come with an answer. The English text itself is the key, so it has to match character for
 * character, down to the curly ’, the … and the final full stop. The type is `Record<string,
 * string>`, so the compiler does not notice a misspelt or missing key. Placeholders keep their
 * numbers in both languages, even where the words around them move: `{0} not back in time, {1} due
 * within 30 days.` puts each number after its label in Hindi.
 */
export const hi: Readonly<Record<string, string>> = {
  'Sold to': 'किसे बेचा',
  'Choose who bought it': 'चुनें कि किसने खरीदा',
  'Price of one, if not the item’s own': 'एक का भाव, अगर आइटम के अपने भाव से अलग हो',
  'Goods that are with job workers, or here to be worked on, and when they are due back.':
    'जो माल जॉब वर्कर के पास है या काम के लिए यहाँ आया है, और कब तक वापस आना है।',
  'The figures of the GST return on goods sent for job work.':
    'जॉब वर्क के लिए भेजे माल के GST रिटर्न के आँकड़े।',
  'All challans': 'सभी चालान',
  'Cancel the challan': 'चालान रद्द करें',
  'Why is this challan cancelled? Stock is put back.':
    'यह चालान क्यों रद्द करना है? स्टॉक वापस जुड़ जाएगा।',
  'write job-work challans': 'जॉब वर्क के चालान लिखना',
  'Kind of goods': 'कैसा माल',
  Process: 'कौन सा काम',
  'To come back by': 'कब तक वापस आना है',
  'To go back by': 'कब तक वापस देना है',
  'No time limit for this kind of goods': 'ऐसे माल की वापसी की कोई सीमा नहीं',
  'Moved: {0}': 'तारीख बदली: {0}',
  'Goods are due back within 30 days.': 'माल 30 दिन के अंदर वापस आना चाहिए।',
  'The goods cross a state line: an e-way bill is needed whatever the value (not for gems and jewellery). It is made on the government portal; making it from here is Available after registration.':
    'माल दूसरे राज्य में जा रहा है: कीमत कितनी भी हो, ई-वे बिल चाहिए (रत्न और गहनों को छोड़कर)। यह सरकारी पोर्टल पर बनता है; यहाँ से बनाना रजिस्ट्रेशन के बाद मिलेगा।',
  'The job worker has no GSTIN. Before goods are sold from his place, declare it as your additional place of business.':
    'जॉब वर्कर का GSTIN नहीं है। उसकी जगह से माल बेचने से पहले उसे अपने कारोबार की दूसरी जगह बताएँ।',
  'Declare it': 'मेरी जगह है',
  'Sold from the job worker’s place': 'जॉब वर्कर की जगह से बिका',
  'goods|Given back': 'वापस दिया',
  'Bill your work': 'अपने काम का बिल बनाएँ',
  'Still with you': 'अभी आपके पास',
  'Still out': 'अभी बाहर',
  'Why is this entry cancelled?': 'यह एंट्री क्यों रद्द करनी है?',
  'New job-work challan': 'जॉब वर्क का नया चालान',
  'No job-work challans yet.': 'अभी जॉब वर्क का कोई चालान नहीं है।',
  '{0} not back in time, {1} due within 30 days.': 'देर से: {0} · 30 दिन में आने हैं: {1}',
  'sent out': 'भेजा हुआ',
  'came in': 'आया हुआ',
  'Move the due day (owner or admin)': 'आखिरी तारीख बदलें (मालिक या एडमिन)',
  'move the due day': 'आखिरी तारीख बदलना',
  'Move the due day': 'आखिरी तारीख बदलें',
  'This breaks the one-year / three-year limit for goods to come back (CGST Act s.143). Only the Commissioner can extend it by law. You are responsible, and your CA will see this.':
    'इससे माल वापस आने की एक / तीन साल की सीमा टूटती है (CGST एक्ट, धारा 143)। कानून से इसे सिर्फ़ कमिश्नर बढ़ा सकते हैं। ज़िम्मेदारी आपकी है, और आपके CA को यह दिखेगा।',
  'April to September': 'अप्रैल से सितंबर',
  'October to March': 'अक्टूबर से मार्च',
  'Whole year': 'पूरा साल',
  'Period {0} to {1}, due by {2}.': '{0} से {1} तक, {2} तक भरना है।',
  'Sent: {0}. Not back at the end: {1}.': 'भेजा: {0}। आखिर में वापस नहीं आया: {1}।',
  'Table 4: goods sent to job workers': 'टेबल 4: जॉब वर्कर को भेजा माल',
  'Table 5A: goods received back': 'टेबल 5A: वापस आया माल',
  'Table 5C: supplied from the job worker’s place': 'टेबल 5C: जॉब वर्कर की जगह से बिका माल',
  'Not back at the end of the period': 'आखिर में वापस नहीं आया माल',
  'This is data to file from. Nothing is sent to the GST portal.':
    'यह जानकारी रिटर्न भरने के लिए है। GST पोर्टल पर कुछ नहीं भेजा जाता।',
  lost: 'काम में गया',
  'Value (₹)': 'कीमत (₹)',
  'Download CSV': 'CSV फ़ाइल लें',
  'Add the goods': 'माल जोड़ें',
  'Add goods': 'और माल जोड़ें',
  'The goods you send. An item from your list leaves your stock and comes back when the goods return.':
    'जो माल आप भेजते हैं। आपकी लिस्ट का आइटम स्टॉक से घटता है और माल लौटने पर वापस जुड़ता है।',
  'The goods you receive. They are not yours, so no stock moves.':
    'जो माल आपके पास आता है। वह आपका नहीं है, इसलिए स्टॉक नहीं बदलता।',
  'The job worker is not registered: I declare his place as my additional place of business':
    'जॉब वर्कर GST में रजिस्टर नहीं है: मैं उसकी जगह को अपने कारोबार की दूसरी जगह बताता हूँ',
  'Needs the internet: the challan gets its number online':
    'इंटरनेट चाहिए: चालान का नंबर ऑनलाइन मिलता है',
  'Save challan': 'चालान सेव करें',
  'Make the bill for what was sold there, too: the bill takes it out of your stock.':
    'वहाँ जो बिका उसका बिल भी बनाएँ: बिल उसे आपके स्टॉक से घटाता है।',
  'Save entry': 'एंट्री सेव करें',
  'Item (optional)': 'आइटम (ज़रूरी नहीं)',
  'Goods sent out for job work': 'जॉब वर्क के लिए भेजा माल',
  'Goods received to process': 'काम के लिए आया माल',
  'Pick the job worker': 'जॉब वर्कर चुनें',
  'Owner of the goods': 'माल का मालिक',
  'Pick the owner of the goods': 'माल का मालिक चुनें',
  'Process (dyeing, plating…)': 'काम (रंगाई, प्लेटिंग…)',
  'Lost in the process': 'काम में खराब हुआ',
  'Why (the Commissioner’s order, etc.)': 'क्यों (कमिश्नर का ऑर्डर वगैरह)',
  'Write at least 5 letters.': 'कम से कम 5 अक्षर लिखें।',
  'New due day': 'नई आखिरी तारीख',
  'Not back in time': 'समय पर वापस नहीं',
  Challans: 'चालान',
  'ITC-04 data': 'ITC-04 की जानकारी',
  'Goods sent out or received to process, and ITC-04': 'भेजा या काम के लिए आया माल, और ITC-04',
  'Job-work challans': 'जॉब वर्क के चालान',
  'Inputs (1 year to return)': 'कच्चा माल (1 साल में वापस)',
  'Capital goods (3 years)': 'मशीनें और औज़ार (3 साल)',
  'Moulds, dies, jigs and tools (no limit)': 'साँचे, डाई, जिग और टूल (कोई सीमा नहीं)',
  'Give the quantity sent as a number above zero, up to 3 decimals':
    'कितना भेजा, अंकों में लिखें: 0 से ज़्यादा, दशमलव के बाद 3 अंक तक',
  'More than is left to send on this order': 'इस ऑर्डर में इतना भेजना बाकी नहीं है',
  'Give the quantity as a number above zero, up to 3 decimals':
    'मात्रा अंकों में लिखें: 0 से ज़्यादा, दशमलव के बाद 3 अंक तक',
  '"{0}" is counted in {1}. Write how much it is in that unit.':
    '"{0}" {1} में गिना जाता है। मात्रा उसी यूनिट में लिखें।',
  'More than is still with you': 'आपके पास इतना माल नहीं है',
  'More than is still with the job worker': 'जॉब वर्कर के पास इतना माल नहीं है',
}

/**
 * Refusals, notices and phrases for things somebody did, kept under the same exact-match rule, so
 * a changed sentence on the server needs its key changed here too. A phrase such as `wrote a
 * job-work challan` has no subject: its Hindi begins with ने, which can only follow the name of
 * the doer, so it reads correctly after a name and not alone. In the sentence on goods counted as
 * sold, `{0}` stands before को and therefore has to be filled with a day. Full sentences stand by
 * themselves and need no name before them.
 */
export const fromServer: Readonly<Record<string, string>> = {
  'Choose a financial year.': 'वित्तीय साल चुनें।',
  'These items were sold from the job worker’s place: their quantity is that of his challan. Change it there.':
    'ये आइटम जॉब वर्कर के यहाँ से बिके: इनकी मात्रा उसके चालान की ही रहेगी। उसे वहीं बदलें।',
  'Only items that were sold from his place are billed from here.':
    'यहाँ से सिर्फ़ उसके यहाँ से बिके आइटम का बिल बनता है।',
  'made the bill of goods sold at a job worker’s place': 'जॉब वर्कर के यहाँ से बिके माल का बिल बनाया',
  'wrote a job-work challan': 'ने जॉब वर्क का चालान बनाया',
  'noted what became of goods at a job worker': 'ने जॉब वर्क के माल की एंट्री लिखी',
  'took back an entry of job work': 'ने जॉब वर्क की एंट्री रद्द की',
  'declared a job worker’s place': 'ने जॉब वर्कर की जगह को अपनी जगह बताया',
  'moved the day by which goods must be back': 'ने माल वापस आने की आखिरी तारीख बदली',
  'cancelled a job-work challan': 'ने जॉब वर्क का चालान रद्द किया',
  'Job-work challan not found': 'जॉब वर्क का यह चालान नहीं मिला',
  'These goods are not on the challan.': 'यह माल इस चालान में नहीं है।',
  'The goods cannot be back before they were sent. Check the date.':
    'माल भेजने से पहले वापस नहीं आ सकता। तारीख देखें।',
  'These goods are not yours to sell.': 'यह माल आपका नहीं है, इसे बेच नहीं सकते।',
  'Goods of this challan came back already. Cancel those entries first.':
    'इस चालान का माल वापस आ चुका है। पहले वे एंट्री रद्द करें।',
  'These goods may stay out for ever.': 'इस माल के वापस आने की कोई सीमा नहीं है।',
  'The new day has to be later than the old one.': 'नई तारीख पुरानी के बाद की होनी चाहिए।',
  'Describe the goods': 'माल का नाम लिखें',
  'These goods did not come back in time. The GST law counts them as sold on {0}: make a tax invoice for them and pay the tax with interest. Ask your CA.':
    'यह माल समय पर वापस नहीं आया। GST कानून इसे {0} को बिका हुआ मानता है: इसका टैक्स इनवॉइस बनाएँ और ब्याज के साथ टैक्स भरें। अपने CA से पूछें।',
  'ITC-04 is filed for each half year where the turnover was above ₹5 crore last year, and once a year otherwise.':
    'पिछले साल की बिक्री ₹5 करोड़ से ज़्यादा थी तो ITC-04 हर छमाही भरा जाता है, नहीं तो साल में एक बार।',
  'Some of these goods have no value or no HSN code. Add them before you file.':
    'इनमें से कुछ माल की कीमत या HSN कोड नहीं है। भरने से पहले जोड़ें।',
}
