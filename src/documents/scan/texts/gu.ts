/**
 * Holds the Gujarati wording for the scan screens, keyed by the English text, with a second map
 * for sentences that come from the server. A key has to equal the English text character for
 * character, curly apostrophes, dashes and arrows included, so rewording a screen means changing
 * the key here too. Placeholders go by number, not by place: in "Read from {0} by {1}" the screen
 * passes the source name and then the provider, and the Gujarati sentence puts {1} first. Keep
 * each number when a sentence is reordered.
 */
export const gu: Readonly<Record<string, string>> = {
  'That file is empty — pick the bill again.': 'આ ફાઇલ ખાલી છે — બિલ ફરી પસંદ કરો.',
  'That file is larger than 10MB. Take the photo again at a smaller size.':
    'આ ફાઇલ 10MB થી મોટી છે. નાનો ફોટો ફરી લો.',
  'That is not a readable photo or PDF. Pick a JPG, PNG, WEBP or PDF of the bill.':
    'આ વાંચી શકાય એવો ફોટો કે PDF નથી. બિલની JPG, PNG, WEBP કે PDF પસંદ કરો.',
  'Drag the dots to the corners of the paper.': 'ટપકાંને કાગળના ખૂણા સુધી ખેંચો.',
  'The four corners must make a page shape, with no crossed sides. Move a corner.':
    'ચારેય ખૂણાથી પાનાનો આકાર બનવો જોઈએ, બાજુઓ એકબીજીને ન કાપે. કોઈ ખૂણો ખસેડો.',
  'Move this corner': 'આ ખૂણો ખસેડો',
  'Move this side': 'આ બાજુ ખસેડો',
  Retake: 'ફરી લો',
  'Whole photo': 'આખો ફોટો',
  Reset: 'પહેલાં જેવું',
  'Question {0} of {1}': 'સવાલ {0} / {1}',
  'Skip the questions': 'સવાલ છોડો',
  'What is this bill for?': 'આ બિલ શેનું છે?',
  'It does not look like an ordinary supplier bill, so we ask before filling anything in.':
    'આ સપ્લાયરના સામાન્ય બિલ જેવું લાગતું નથી, એટલે કંઈ ભરતાં પહેલાં પૂછીએ છીએ.',
  'Goods for the shop': 'દુકાનનો માલ',
  'Company expense': 'દુકાનનો ખર્ચ',
  'Something else — don’t add it': 'બીજું કંઈ — ન ઉમેરો',
  'How many pieces are in one {0} of {1}?': '{1} ના એક {0}માં કેટલા નંગ છે?',
  'this item': 'આ આઇટમ',
  'Read from the bill. Change it if it is wrong.': 'બિલમાંથી વાંચ્યું છે. ખોટું હોય તો બદલો.',
  'Type a number like 12 or 24.': '12 કે 24 જેવો નંબર લખો.',
  'Not sure — skip': 'ખાતરી નથી — છોડો',
  'a supplier credit note': 'સપ્લાયરની ક્રેડિટ નોટ',
  'a supplier debit note': 'સપ્લાયરની ડેબિટ નોટ',
  'a delivery challan': 'ડિલિવરી ચલણ',
  'an e-way bill': 'ઈ-વે બિલ',
  'a supplier quotation': 'સપ્લાયરનું ક્વોટેશન',
  'a paper that is not a bill': 'એવો કાગળ જે બિલ નથી',
  'You’ll type this in': 'આ તમે લખશો',
  'PLEASE CHECK BEFORE YOU SAVE': 'સેવ કરતાં પહેલાં જોઈ લો',
  '1 row has something the reader was not sure of.': '1 લાઇનમાં કંઈક સાફ વંચાયું નથી.',
  '{0} rows have something the reader was not sure of.': '{0} લાઇનોમાં કંઈક સાફ વંચાયું નથી.',
  'This looks like {0}. Make a purchase bill from it?': 'આ {0} લાગે છે. આમાંથી ખરીદીનું બિલ બનાવવું?',
  'Bill no.': 'બિલ નં.',
  'Total printed on the bill': 'બિલ પર છપાયેલું કુલ',
  '{0} ROWS READ': '{0} લાઇન વાંચી',
  'Please check': 'જોઈ લો',
  'Row {0}': 'લાઇન {0}',
  'The seller on the bill looked like your own shop, so the other party was used as the supplier. Please check who sold you these goods.':
    'બિલ પર વેચનારની જગ્યાએ તમારી જ દુકાન દેખાઈ, એટલે બીજી પાર્ટીને સપ્લાયર ગણી છે. માલ કોણે વેચ્યો તે જોઈ લો.',
  'The only business found on this bill is your own shop. Choose who sold you these goods.':
    'આ બિલ પર ફક્ત તમારી જ દુકાનનું નામ મળ્યું. માલ કોણે વેચ્યો તે પસંદ કરો.',
  'The rows do not add up to the total printed on the bill. A row may be missing or misread.':
    'લાઇનોનો સરવાળો બિલ પર છપાયેલા કુલ સાથે મળતો નથી. કોઈ લાઇન રહી ગઈ કે ખોટી વંચાઈ હોઈ શકે.',
  '{0}: the GST rate printed on the bill is not the rate the law gives this item, so the law’s rate is shown. Please check it.':
    '{0}: બિલ પર છપાયેલો GST દર આ આઇટમનો કાયદાનો દર નથી, એટલે કાયદાનો દર બતાવ્યો છે. જોઈ લો.',
  'On some rows the GST rate printed on the bill is not the rate the law gives, so the law’s rate is shown. Please check them.':
    'કેટલીક લાઇનો પર છપાયેલો GST દર કાયદાનો દર નથી, એટલે કાયદાનો દર બતાવ્યો છે. જોઈ લો.',
  '{0}: no HSN code could be read. A GST bill needs one — add it before saving.':
    '{0}: HSN કોડ વંચાયો નથી. GST બિલમાં તે જરૂરી છે — સેવ કરતાં પહેલાં લખો.',
  'Some rows have no HSN code. A GST bill needs one — add it before saving.':
    'કેટલીક લાઇનોમાં HSN કોડ નથી. GST બિલમાં તે જરૂરી છે — સેવ કરતાં પહેલાં લખો.',
  'The photo is small, unclear or cut off, so some numbers may be wrong. Check every row, or take the photo again, closer and in good light.':
    'ફોટો નાનો, ઝાંખો કે કપાયેલો છે, એટલે કેટલાક નંબર ખોટા હોઈ શકે. દરેક લાઇન જોઈ લો, અથવા નજીકથી, સારા પ્રકાશમાં ફરી ફોટો લો.',
  box: 'બોક્સ',
  carton: 'કાર્ટન',
  case: 'પેટી',
  strip: 'સ્ટ્રીપ',
  dozen: 'ડઝન',
  pack: 'પેકેટ',
  'Smart Doc Scan': 'બિલ સ્કેન',
  'Reads a supplier’s bill into a draft — you review and save it yourself':
    'સપ્લાયરનું બિલ વાંચીને ફોર્મ ભરે છે — જોઈને સેવ તમે કરો છો',
  'Finding the page…': 'પાનું શોધીએ છીએ…',
  'Reading the bill…': 'બિલ વાંચીએ છીએ…',
  'Allow AI processing?': 'AI ને વાંચવા દેવું?',
  'Orvanta will send a photo of this bill to an AI service to read its fields.':
    'બિલ વાંચવા માટે Orvanta તેનો ફોટો AI સેવાને મોકલશે.',
  'Shared with: {0}': 'આમની સાથે શેર: {0}',
  'The bill itself is never stored — it is read once and dropped. You always review and edit the draft yourself; nothing is saved without you tapping Save.':
    'બિલનો ફોટો ક્યારેય રખાતો નથી — એક વાર વાંચીને કાઢી નખાય છે. બધું તમે જુઓ અને બદલો છો; સેવ દબાવ્યા વગર કંઈ સેવ થતું નથી.',
  'Allow & Continue': 'હા, આગળ વધો',
  'Text found on this page': 'આ પાના પર મળેલું લખાણ',
  'Lines: {0} · Read on this phone. Nothing has been sent or saved yet. Press and hold the text to copy it.':
    'લાઇન: {0} · આ ફોન પર જ વાંચ્યું. હજી કંઈ મોકલાયું કે સેવ થયું નથી. કૉપી કરવા લખાણ દબાવી રાખો.',
  'No text was read inside the outline. Move the corners, or take the photo again.':
    'ઘેરાની અંદર કંઈ વંચાયું નથી. ખૂણા ખસેડો કે ફરી ફોટો લો.',
  'This phone cannot read the text of a photo by itself. The page is read when you continue.':
    'આ ફોન જાતે ફોટાનું લખાણ વાંચી શકતો નથી. આગળ વધશો ત્યારે પાનું વંચાશે.',
  'Read this into a bill': 'આમાંથી બિલ ભરો',
  'Reading it into a bill needs internet. You can copy the text, or write the bill by hand.':
    'આમાંથી બિલ ભરવા ઇન્ટરનેટ જોઈએ. લખાણ કૉપી કરી શકો, અથવા બિલ હાથે લખો.',
  'Open the purchase bill form': 'ખરીદીનું બિલ હાથે લખો',
  'Adjust again': 'ખૂણા ફરી ગોઠવો',
  'DRAFT — NOTHING SAVED YET': 'હજી કંઈ સેવ થયું નથી',
  'Read from {0} by {1}. The document was not kept.': '{1} એ {0} માંથી વાંચ્યું. કાગળ રખાયો નથી.',
  'Read on this phone': 'આ ફોન પર વાંચ્યું',
  'Read by the server': 'સર્વરે વાંચ્યું',
  'Discard & scan another': 'કાઢીને બીજું સ્કેન કરો',
  'Okay — nothing was added.': 'બરાબર — કંઈ ઉમેર્યું નથી.',
  'Nothing from this paper was saved.': 'આ કાગળમાંથી કંઈ સેવ થયું નથી.',
  'Review & Edit →': 'જુઓ અને બદલો →',
  'Open the expense form': 'ખર્ચનું ફોર્મ ખોલો',
  'Make a purchase bill instead': 'તેની જગ્યાએ ખરીદીનું બિલ બનાવો',
  'Yes, make a purchase bill': 'હા, ખરીદીનું બિલ બનાવો',
  'could not be read': 'વંચાયું નહીં',
  'draft only': 'ફક્ત ડ્રાફ્ટ',
  'Scan a supplier bill': 'સપ્લાયરનું બિલ સ્કેન કરો',
  'Photograph the bill, or pick one you already have. JPG, PNG, WEBP or PDF, up to 10MB.':
    'બિલનો ફોટો લો, અથવા પહેલેથી છે તે પસંદ કરો. JPG, PNG, WEBP કે PDF, 10MB સુધી.',
  'Take a photo': 'ફોટો લો',
  'Choose a photo or PDF': 'ફોટો કે PDF પસંદ કરો',
  'No internet. You can still photograph a paper and check its text here. Reading it into a bill needs internet.':
    'ઇન્ટરનેટ નથી. તોય કાગળનો ફોટો લઈને તેનું લખાણ અહીં જોઈ શકો. બિલ ભરવા ઇન્ટરનેટ જોઈએ.',
  'Scanning needs internet. You can still write the bill by hand from Purchases.':
    'સ્કેન માટે ઇન્ટરનેટ જોઈએ. બિલ હાથે “ખરીદી” માં લખી શકો.',
  'RECENTLY SCANNED': 'તાજેતરમાં સ્કેન કરેલા',
  'Could not check your privacy settings.': 'તમારી પ્રાઇવસી સેટિંગ જોઈ શકાઈ નહીં.',
  'That bill could not be read — try again.': 'તે બિલ વાંચી શકાયું નહીં — ફરી પ્રયાસ કરો.',
  'That scan could not be opened.': 'તે સ્કેન ખૂલ્યું નહીં.',
  'No text could be read on this paper. Take the photo again, closer and in good light.':
    'આ કાગળ પર કંઈ વંચાયું નહીં. નજીકથી, સારા પ્રકાશમાં ફરી ફોટો લો.',
  'No goods and no total were found on this paper. Write the bill by hand.':
    'આ કાગળ પર ન માલ મળ્યો, ન કુલ રકમ. બિલ હાથે લખો.',
  'A quick question': 'એક નાનો સવાલ',
  "That didn't work": 'આ ન થયું',
  'Scan another': 'બીજો કાગળ સ્કેન કરો',
  'GST RULE CHECK': 'GST નિયમની તપાસ',
  'The bill says {0}%': 'બિલ પર {0}% છે',
  'The bill says {0}% · the rule engine says {1}%': 'બિલ પર {0}% છે · નિયમ મુજબ {1}%',
  "YOU'LL NEED TO FILL IN": 'આ તમારે ભરવાનું છે',
  'CHANGED BY OUR RULES': 'અમારા નિયમોથી બદલાયું',
  'Supplier GSTIN': 'સપ્લાયરનો GSTIN',
  'Supplier name': 'સપ્લાયરનું નામ',
  'This PDF is only a picture, or it is locked. Take a photo of the paper instead, or write the bill by hand.':
    'આ PDF ફક્ત એક ફોટો છે, અથવા લૉક છે. તેની જગ્યાએ કાગળનો ફોટો લો, અથવા બિલ હાથે લખો.',
  'The camera is not allowed. Allow it for Orvanta in your phone settings, or choose a photo of the paper.':
    'કેમેરાની મંજૂરી નથી. ફોનના સેટિંગમાં Orvanta માટે મંજૂરી આપો, અથવા કાગળનો ફોટો પસંદ કરો.',
  'scan bills': 'બિલ સ્કેન કરવું',
  pieces: 'નંગ',
  'A photo of a supplier’s bill becomes a purchase entry.':
    'સપ્લાયરના બિલના ફોટામાંથી ખરીદીની એન્ટ્રી બને છે.',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'The corners are no page.': 'આ ખૂણાઓથી પાનું બનતું નથી.',
  'read a supplier’s bill from a picture': 'એ ફોટામાંથી સપ્લાયરનું બિલ વાંચ્યું',
  'No file arrived. Choose it again.': 'કોઈ ફાઇલ પહોંચી નથી. ફરી પસંદ કરો.',
  'The server cannot read photos now. The paper is not to blame: try again, or write it by hand.':
    'સર્વર અત્યારે ફોટો વાંચી શકતું નથી. કાગળમાં કોઈ ખામી નથી: ફરી પ્રયાસ કરો, અથવા હાથે લખો.',
}
