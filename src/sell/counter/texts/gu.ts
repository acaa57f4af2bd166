/**
 * Gives the Gujarati wording for texts of the counter, looked up by the English text itself. A key
 * must therefore match the text in the code character for character, curly apostrophes, long
 * dashes and middle dots included, and rewording the English means changing the key here and in
 * the Hindi table. The type accepts any string as a key, so the compiler does not report a
 * misspelt one. Placeholders such as {0} must survive in the translation, but may move: '{0} in
 * stock' ends with its number here. Case endings are written straight onto the placeholder, as in
 * the serial number text, without a space.
 */
export const gu: Readonly<Record<string, string>> = {
  'Held bills': 'રોકેલાં બિલ',
  'Some held bills on this phone could not be read. They are put aside, and the others are here.':
    'આ ફોનનાં કેટલાંક રોકેલાં બિલ વાંચી શકાયાં નથી. તે અલગ મૂક્યાં છે, બાકીનાં અહીં છે.',
  'Choose the serial numbers for {0} — one for each piece.':
    '{0}ના સીરીયલ નંબર પસંદ કરો — દરેક નંગનો એક.',
  '{0}: expired medicine cannot be sold. Pick another batch.':
    '{0}: એક્સપાયર થયેલી દવા વેચી શકાતી નથી. બીજો બેચ પસંદ કરો.',
  '{0} is on two lines with different batches. A bill takes one batch for each medicine.':
    '{0} બે લાઇનમાં અલગ અલગ બેચ સાથે છે. એક બિલમાં દરેક દવાનો એક જ બેચ આવે છે.',
  'A Schedule H, H1 or X medicine is sold at its price: no discount, coupon or loyalty points on it. Clear them or bill the medicine on its own.':
    'Schedule H, H1 કે X ની દવા તેના ભાવે જ વેચાય છે: તેના પર છૂટ, કૂપન કે લોયલ્ટી પોઇન્ટ નહીં. તે કાઢો અથવા દવાનું બિલ અલગ બનાવો.',
  'Batch {0} - EXPIRED {1}': 'બેચ {0} - એક્સપાયર {1}',
  'Batch {0} · exp {1}': 'બેચ {0} · એક્સપાયરી {1}',
  'Pack: {0}': 'પેક: {0}',
  'Batch picked when the bill is saved': 'બિલ સેવ થાય ત્યારે બેચ પસંદ થશે',
  '{0} in stock': 'સ્ટોકમાં {0}',
  'Part no. {0}': 'પાર્ટ નં. {0}',
  'OEM {0}': 'OEM {0}',
  'Fits: {0}': 'આમાં ફિટ થાય: {0}',
  'Rack {0}': 'રેક {0}',
  'Model {0}': 'મોડેલ {0}',
  'Serial / IMEI needed': 'સીરીયલ / IMEI જરૂરી',
  'A manager’s PIN is needed for this': 'આ માટે મેનેજરનો PIN જોઈએ',
  'No manager or admin has a PIN yet. The owner sets one in Orvanta › POS › Staff & PINs.':
    'હજી કોઈ મેનેજર કે એડમિનનો PIN નથી. માલિક તે Orvanta › POS › સ્ટાફ અને PIN માં સેટ કરે છે.',
  'Screen changes waiting to be sent': 'સ્ક્રીનના ફેરફાર મોકલવાના બાકી છે',
  'Counter 1': 'કાઉન્ટર 1',
  'Offline — sales are kept on this phone': 'ઓફલાઇન — વેચાણ આ ફોનમાં રખાય છે',
  Lock: 'લોક કરો',
  'Screen updated from Orvanta': 'Orvanta માંથી સ્ક્રીન અપડેટ થઈ',
  'The counter screen for your kind of shop is being built. Use Orvanta to bill for now.':
    'તમારા જેવી દુકાનની કાઉન્ટર સ્ક્રીન બની રહી છે. હમણાં બિલ માટે Orvanta વાપરો.',
  'Who is at the counter?': 'કાઉન્ટર પર કોણ છે?',
  Online: 'ઓનલાઇન',
}
