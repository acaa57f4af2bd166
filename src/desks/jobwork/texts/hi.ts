export const hi: Readonly<Record<string, string>> = {
  'Inputs (1 year to return)': 'कच्चा माल (1 साल में वापस)',
  'Capital goods (3 years)': 'मशीनें और औज़ार (3 साल)',
  'Moulds, dies, jigs and tools (no limit)': 'साँचे, डाई, जिग और टूल (कोई सीमा नहीं)',
  'Give the quantity sent as a number above zero, up to 3 decimals':
    'कितना भेजा, अंकों में लिखें: 0 से ज़्यादा, दशमलव के बाद 3 अंक तक',
  'More than is left to send on this order': 'इस ऑर्डर में इतना भेजना बाकी नहीं है',
  'Give the quantity as a number above zero, up to 3 decimals':
    'मात्रा अंकों में लिखें: 0 से ज़्यादा, दशमलव के बाद 3 अंक तक',
  'More than is still with the job worker': 'जॉब वर्कर के पास इतना माल नहीं है',
}

export const fromServer: Readonly<Record<string, string>> = {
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
