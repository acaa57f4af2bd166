/**
 * Holds the restaurant's texts in Hindi, looked up by their English wording. Changing an English
 * text elsewhere means changing its key here as well, because the type accepts any string and a
 * stale key raises no error. Numbers and names are filled in at {0} and {1}, so each marker in a
 * key needs its match in the Hindi; signs around it, as in '{0}%', belong to the text. Server
 * refusals and log words are in a table of their own. The log phrases start with 'ने', which in
 * Hindi follows the doer, so a name has to stand before them.
 */
export const hi: Readonly<Record<string, string>> = {
  'Return (credit note)': 'माल वापसी (क्रेडिट नोट)',
  'Other app': 'दूसरा ऐप',
  'This order is already closed.': 'यह ऑर्डर पहले ही बंद हो चुका है।',
  'This order is closed.': 'यह ऑर्डर बंद हो चुका है।',
  "A delivery app's order is settled online.": 'डिलीवरी ऐप के ऑर्डर का बिल इंटरनेट से ही बनता है।',
  'A guest QR order is waiting. Accept or decline it first.':
    'मेहमान का QR ऑर्डर रुका है। पहले उसे लें या मना करें।',
  'This order has just changed. Look at it again, then settle it.':
    'यह ऑर्डर अभी-अभी बदला है। फिर से देखें, तब बिल बनाएँ।',
  'Already sent to the kitchen — cancel it instead.': 'यह किचन में जा चुका है — इसे कैंसल करें।',
  'Say why this dish is cancelled.': 'बताएँ कि यह डिश क्यों कैंसल हुई।',
  'Only a dish already sent can be reduced.': 'जो डिश किचन में जा चुकी है, वही कम हो सकती है।',
  'Say why the quantity is reduced': 'बताएँ कि मात्रा क्यों घटाई',
  'Type a smaller quantity than the kitchen has.': 'किचन में जितनी है, उससे कम मात्रा लिखें।',
  'Guest order declined': 'मेहमान का ऑर्डर मना किया',
  "Type the guest's name": 'मेहमान का नाम लिखें',
  'The party must be 1 to {0} people': '1 से {0} लोग हो सकते हैं',
  'Pick the date and time': 'तारीख और समय चुनें',
  'That time has already passed': 'वह समय निकल चुका है',
  'A table can be booked up to {0} days ahead': 'टेबल {0} दिन आगे तक बुक हो सकती है',
  'That table has {0} seats and the party is {1}. Pick a bigger table or join tables on the day.':
    'उस टेबल पर {0} सीट हैं और लोग {1} हैं। बड़ी टेबल चुनें या उस दिन टेबल जोड़ें।',
  'Say why the discount is given': 'बताएँ कि छूट क्यों दी',
  'A discount above {0}% of the bill needs the owner or an admin':
    'बिल पर {0}% से ज़्यादा छूट मालिक या एडमिन ही दे सकते हैं',
  'The alert time must be 0 (off) or 1 to {0} minutes': 'अलर्ट का समय 0 (बंद) या 1 से {0} मिनट रखें',
  '"{0}" is finished for today': '"{0}" आज के लिए खत्म है',
  'Give the price rule a name': 'दाम के नियम को नाम दें',
  'The price change must be a percentage between -100% and +100%, not zero':
    'दाम का बदलाव -100% से +100% के बीच रखें, शून्य नहीं',
  'Give both the start time and the end time, or neither': 'शुरू और खत्म, दोनों समय दें या कोई नहीं',
  'The start and end times must be different times of the day': 'शुरू और खत्म का समय अलग-अलग रखें',
  'Pick an area, a time of day, or both': 'एरिया, समय या दोनों चुनें',
  'Service charge': 'सर्विस चार्ज',
  'A dish in the bill is not on this order': 'बिल की एक डिश इस ऑर्डर में नहीं है',
  'Bad quantity "{0}"': 'मात्रा "{0}" सही नहीं है',
  'Split into 2 to 20 bills': '2 से 20 बिल में बाँटें',
  'Each bill needs an amount above zero': 'हर बिल की रकम शून्य से ज़्यादा रखें',
  'Too few dishes to split that many ways': 'इतने बिल में बाँटने के लिए डिश कम हैं',
  'Give every dish a seat first, or split another way': 'पहले हर डिश को सीट दें, या दूसरी तरह बाँटें',
  'Only one seat has dishes: there is nothing to split': 'डिश एक ही सीट पर हैं: बाँटने को कुछ नहीं',
  'A bill in the split has no dishes': 'एक बिल में कोई डिश नहीं है',
  'A dish in the split is not on this order': 'बाँटी गई एक डिश इस ऑर्डर में नहीं है',
  'Bad quantity in the split': 'बाँटी गई मात्रा सही नहीं है',
  'Every dish must be on exactly one bill, in full': 'हर डिश पूरी-पूरी बिलों में आनी चाहिए, एक ही बार',
  'A dish on this order is no longer an item on this phone.':
    'इस ऑर्डर की एक डिश अब इस फ़ोन पर नहीं है।',
  '{0}: its GST goes by its price — bill it from New Invoice.':
    '{0}: इसका GST दाम से तय होता है — इसका बिल "नया बिल" से बनाएँ।',
  'The server may have billed this table already. Connect, and press again.':
    'हो सकता है सर्वर ने इस टेबल का बिल बना दिया हो। इंटरनेट चालू करके फिर दबाएँ।',
  'This order has not reached the server yet. Try again in a moment.':
    'यह ऑर्डर अभी सर्वर तक नहीं पहुँचा। थोड़ी देर में फिर कोशिश करें।',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'sent table orders': 'ने टेबल के ऑर्डर भेजे',
  'Order not found': 'ऑर्डर नहीं मिला',
  'Area not found': 'एरिया मिला नहीं',
  'Table not found': 'टेबल मिली नहीं',
  'Kitchen station not found': 'किचन स्टेशन मिला नहीं',
  'Dish not found': 'डिश मिली नहीं',
  'Kitchen ticket not found': 'किचन टिकट मिला नहीं',
  'This dish is no longer an item.': 'यह डिश अब आइटम में नहीं है।',
  'There is nothing on this order to charge.': 'इस ऑर्डर में कुछ नहीं है।',
  '{0} has no GSTIN here yet. Type it under Set up tables, Delivery apps.':
    '{0} का GSTIN यहाँ नहीं है। टेबल सेट करें में, डिलीवरी ऐप के नीचे लिखें।',
  'Delivery app not found': 'डिलीवरी ऐप मिला नहीं',
  'settled a table': 'ने टेबल का बिल बनाया',
  'put a meal on a room': 'ने खाना कमरे के बिल में डाला',
}
