export const hi: Readonly<Record<string, string>> = {
  'Reading projects…': 'प्रोजेक्ट पढ़ रहे हैं…',
  'No project / site': 'कोई प्रोजेक्ट / साइट नहीं',
  'Charge to project / site': 'प्रोजेक्ट / साइट के खर्च में जोड़ें',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'Project code {0} is already used': 'प्रोजेक्ट कोड {0} पहले से इस्तेमाल में है',
  'Line {0}: that is not a state code': 'लाइन {0}: यह राज्य का कोड नहीं है',
  'Line {0}: the contract quantity must be more than 0':
    'लाइन {0}: ठेके की मात्रा 0 से ज़्यादा होनी चाहिए',
  'Line {0}: the rate must be more than ₹0': 'लाइन {0}: रेट ₹0 से ज़्यादा होना चाहिए',
  'Line {0}: this BOQ line is listed twice': 'लाइन {0}: यह BOQ लाइन दो बार लिखी है',
  'Line {0}: this BOQ line is not in this project': 'लाइन {0}: यह BOQ लाइन इस प्रोजेक्ट की नहीं है',
  'Line {0} repeats line {1}: the same work, unit and rate are listed twice':
    'लाइन {0} में लाइन {1} दोहराई गई है: वही काम, यूनिट और रेट दो बार लिखे हैं',
  'Line {0}: "{1}" is already billed - its rate and service cannot change (add a new line for the new rate)':
    'लाइन {0}: "{1}" का बिल बन चुका है - इसका रेट और सर्विस नहीं बदल सकते (नए रेट के लिए नई लाइन जोड़ें)',
  'Line {0}: "{1}" is already billed - its site state cannot change (add a new line for the other state)':
    'लाइन {0}: "{1}" का बिल बन चुका है - इसकी साइट का राज्य नहीं बदल सकता (दूसरे राज्य के लिए नई लाइन जोड़ें)',
  'Line {0}: "{1}" is already billed - its unit ({2}) cannot change (add a new line for the new unit)':
    'लाइन {0}: "{1}" का बिल बन चुका है - इसकी यूनिट ({2}) नहीं बदल सकती (नई यूनिट के लिए नई लाइन जोड़ें)',
  'Line {0}: the contract quantity cannot be less than the {1} already billed':
    'लाइन {0}: ठेके की मात्रा पहले ही बिल हुई {1} से कम नहीं हो सकती',
  '"{0}" is on an RA bill and cannot be left out of the bill of quantities':
    '"{0}" एक RA बिल में है, इसे BOQ से हटाया नहीं जा सकता',
  "Line {0}: not a line of this project's bill of quantities":
    'लाइन {0}: यह इस प्रोजेक्ट के BOQ की लाइन नहीं है',
  'Line {0}: "{1}" is listed twice': 'लाइन {0}: "{1}" दो बार लिखा है',
  'Line {0} ({1}): this line is switched off in the bill of quantities':
    'लाइन {0} ({1}): यह लाइन BOQ में बंद की हुई है',
  "This measurement has lines for {0} states ({1}). Each state is billed on its own RA bill: measure one state's lines on this bill and the rest on the next":
    'इस माप में {0} राज्यों ({1}) की लाइनें हैं। हर राज्य का अलग RA बिल बनता है: इस बिल में एक राज्य की लाइनें मापें, बाकी अगले बिल में',
  'The advance recovered cannot be more than this bill after retention ({0})':
    'वसूला गया एडवांस रिटेंशन के बाद के इस बिल ({0}) से ज़्यादा नहीं हो सकता',
  'This RA bill comes to {0} before GST, more than one bill can hold ({1}). Measure part of it on this bill and the rest on the next RA bill':
    'यह RA बिल GST से पहले {0} का है, जो एक बिल की सीमा ({1}) से ज़्यादा है। कुछ काम इस बिल में मापें और बाकी अगले RA बिल में',
  'Only {0} of retention is held: the release cannot be more':
    'रिटेंशन में सिर्फ़ {0} रुका है: इससे ज़्यादा नहीं छोड़ सकते',
  'Only {0} of retention is held on that RA bill: the release cannot be more':
    'उस RA बिल पर रिटेंशन में सिर्फ़ {0} रुका है: इससे ज़्यादा नहीं छोड़ सकते',
  'Stage {0}: the work done must be between 1% and 99.99% of the contract value':
    'चरण {0}: किया गया काम ठेके की रकम का 1% से 99.99% के बीच होना चाहिए',
  'Stage {0}: retention can be up to 20%': 'चरण {0}: रिटेंशन 20% तक हो सकता है',
  'Stage {0}: each stage must end after the one before it':
    'चरण {0}: हर चरण पिछले चरण के बाद खत्म होना चाहिए',
  'The bill of quantities comes to {0} more than the contract value':
    'BOQ की रकम ठेके की रकम से {0} ज़्यादा है',
  'At most {0} photos are kept for one project': 'एक प्रोजेक्ट में ज़्यादा से ज़्यादा {0} फ़ोटो रखी जाती हैं',
  'Tender {0} of {1} is already in the register': '{1} का टेंडर {0} पहले से रजिस्टर में है',
  'Row {0}: the code is empty': 'लाइन {0}: कोड खाली है',
  'Row {0}: the code {1} is listed twice': 'लाइन {0}: कोड {1} दो बार लिखा है',
  'Row {0} ({1}): the description is empty': 'लाइन {0} ({1}): विवरण खाली है',
  'Row {0} ({1}): the unit is empty': 'लाइन {0} ({1}): यूनिट खाली है',
  'Row {0} ({1}): the rate must be more than 0': 'लाइन {0} ({1}): रेट 0 से ज़्यादा होना चाहिए',
  "Row {0}: not a line of this project's bill of quantities":
    'लाइन {0}: यह इस प्रोजेक्ट के BOQ की लाइन नहीं है',
  'Row {0}: "{1}" is switched off in the bill of quantities': 'लाइन {0}: "{1}" BOQ में बंद किया हुआ है',
  'Row {0}: say where this was measured': 'लाइन {0}: लिखें कि यह माप कहाँ का है',
  '"{0}" is no longer in the bill of quantities': '"{0}" अब BOQ में नहीं है',
  '"{0}" would be left with no quantity: use "leave out" in the bill of quantities instead':
    '"{0}" की मात्रा कुछ नहीं बचेगी: इसकी जगह BOQ में "छोड़ दें" चुनें',
  '"{0}": the new quantity {1} is less than the {2} already measured on RA bills':
    '"{0}": नई मात्रा {1} RA बिलों में पहले से मापी {2} से कम है',
  'Line {0}: "{1}" came from a variation order - its quantity, rate and unit change only by another variation order':
    'लाइन {0}: "{1}" बदलाव आदेश से आया है - इसकी मात्रा, रेट और यूनिट दूसरे बदलाव आदेश से ही बदलते हैं',
  'Line {0}: type a quantity (it cannot be 0)': 'लाइन {0}: मात्रा लिखें (0 नहीं हो सकती)',
  'Line {0}: an extra item has a quantity of more than 0':
    'लाइन {0}: अतिरिक्त आइटम की मात्रा 0 से ज़्यादा होती है',
  'Line {0}: say what the extra item is': 'लाइन {0}: लिखें कि अतिरिक्त आइटम क्या है',
  'Line {0}: pick the unit': 'लाइन {0}: यूनिट चुनें',
  'Line {0}: pick the line of the bill of quantities the change is on':
    'लाइन {0}: BOQ की वह लाइन चुनें जिसमें बदलाव है',
  'Line {0}: "{1}" is switched off': 'लाइन {0}: "{1}" बंद किया हुआ है',
  'Part {0}: give it a name': 'हिस्सा {0}: इसे नाम दें',
  'Part {0}: "{1}" is listed twice': 'हिस्सा {0}: "{1}" दो बार लिखा है',
  'Part {0}: the share must be between 0 and 100%': 'हिस्सा {0}: प्रतिशत 0 और 100% के बीच होना चाहिए',
  'Part {0}: the base index must be more than 0': 'हिस्सा {0}: आधार इंडेक्स 0 से ज़्यादा होना चाहिए',
  'Part {0}: the base rate must be more than 0': 'हिस्सा {0}: आधार रेट 0 से ज़्यादा होना चाहिए',
  'The fixed part and the shares must add up to 100% (they add up to {0}%)':
    'तय हिस्सा और बाकी हिस्से मिलकर 100% होने चाहिए (अभी {0}% हैं)',
  'Type today\'s index for "{0}"': '"{0}" का आज का इंडेक्स लिखें',
  'Type the quantity of "{0}" used on this bill': 'इस बिल में "{0}" कितना लगा, लिखें',
  'Type today\'s rate for "{0}"': '"{0}" का आज का रेट लिखें',
  '{0}: overtime is at most {1} hours a day': '{0}: ओवरटाइम एक दिन में ज़्यादा से ज़्यादा {1} घंटे है',
  '{0}: overtime needs a day worked': '{0}: ओवरटाइम के लिए उस दिन काम किया होना चाहिए',
  '{0} is already marked {1} day at another project on this day':
    '{0} की इस दिन दूसरे प्रोजेक्ट पर {1} दिन हाज़िरी लग चुकी है',
  "{0}'s {1} is already on a wage sheet and cannot be changed":
    '{0} का {1} मज़दूरी शीट में आ चुका है और बदला नहीं जा सकता',
  '{0} is switched off: switch the worker on to mark a day':
    '{0} बंद किया हुआ है: हाज़िरी लगाने के लिए पहले इसे चालू करें',
  'An advance of {0} is more than the {1} earned this week':
    '{0} का एडवांस इस हफ़्ते की कमाई {1} से ज़्यादा है',
  'Project not found': 'प्रोजेक्ट नहीं मिला',
  'Make the bill first': 'पहले बिल बनाएँ',
  'Give the days as YYYY-MM-DD': 'तारीखें YYYY-MM-DD की तरह लिखें',
  'Only a wage sheet that is not paid can be cancelled. For a paid one, void its expense first.':
    'सिर्फ़ वही मज़दूरी शीट रद्द हो सकती है जिसका भुगतान नहीं हुआ। भुगतान हो चुका हो तो पहले उसका खर्च रद्द करें।',
}
