/**
 * Gives the Hindi for messages about billing and stock tracking, looked up by the whole English
 * sentence. Its keys are the same as those of the Gujarati table, so a sentence that is reworded
 * or added needs the change in both. Numbers, and short forms such as IMEI and TV, stay as they
 * are in English. The sentences end with the Hindi full stop, while the keys keep the English one.
 */
export const hi: Readonly<Record<string, string>> = {
  "Type the doctor's name.": 'डॉक्टर का नाम लिखें।',
  'Check the phone number.': 'फ़ोन नंबर जाँचें।',
  'The cut is a percent from 0 to 100, like 10 or 7.5.':
    'हिस्सा 0 से 100 तक का प्रतिशत है, जैसे 10 या 7.5।',
  'Track batches and expiry - for anything with a shelf life.':
    'बैच और एक्सपायरी रखें - हर उस चीज़ के लिए जो कुछ समय ही चलती है।',
  'Track serial numbers - for anything with its own serial number.':
    'सीरियल नंबर रखें - हर उस चीज़ के लिए जिसका अपना सीरियल नंबर है।',
  'Track serial numbers - for mobiles, TVs and anything with its own serial or IMEI number.':
    'सीरियल नंबर रखें - मोबाइल, TV और हर उस चीज़ के लिए जिसका अपना सीरियल या IMEI नंबर है।',
  'Track batches and expiry - every strip carries a batch number and an expiry date.':
    'बैच और एक्सपायरी रखें - हर पत्ते पर बैच नंबर और एक्सपायरी तारीख होती है।',
  'Track batches and expiry - packed food, oil and dairy with a date on the pack.':
    'बैच और एक्सपायरी रखें - पैक खाना, तेल और डेयरी, जिनके पैक पर तारीख होती है।',
  'Track made / batch date - for oil, batteries and tyres that carry a date.':
    'बनने / बैच की तारीख रखें - तेल, बैटरी और टायर के लिए, जिन पर तारीख होती है।',
  'Track serial numbers - for batteries, meters and parts that carry their own number.':
    'सीरियल नंबर रखें - बैटरी, मीटर और पार्ट के लिए, जिनका अपना नंबर होता है।',
  'Liquor can be billed only when bar mode is on. Remove the liquor lines or switch bar mode on.':
    'शराब का बिल तभी बनता है जब बार मोड चालू हो। शराब की लाइनें हटाएँ या बार मोड चालू करें।',
}
