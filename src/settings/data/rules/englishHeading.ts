/** What shops write above their own lists, by the headings that other applications use. The first that fits counts. */
const HEADINGS: readonly (readonly [RegExp, string])[] = [
  [/(gst|જીએસટી|जीएसटी).*(નંબર|नंबर)/i, 'gstin'],
  [/gst|જીએસટી|जीएसटी|ટેક્સ|टैक्स/i, 'gst %'],
  [/mrp|એમઆરપી|एमआरपी/i, 'mrp'],
  [/hsn|એચ ?એસ ?એન|एच ?एस ?एन/i, 'hsn'],
  [/ખરીદ|પડતર|खरीद|लागत/, 'purchase price'],
  [/ભાવ|કિંમત|રેટ|^દર$|भाव|दाम|कीमत|मूल्य|रेट|^दर$/, 'price'],
  [/બારકોડ|बारकोड/, 'barcode'],
  [/સ્ટોક|જથ્થો|स्टॉक|मात्रा/, 'stock'],
  [/એકમ|યુનિટ|यूनिट|इकाई/, 'unit'],
  [/ફોન|મોબાઇલ|મોબાઈલ|फोन|मोबाइल/, 'phone'],
  [/બાકી|बाकी|बकाया/, 'balance'],
  [/ઉધાર|उधार/, 'due'],
  [/સરનામું|पता/, 'address'],
  [/નામ|આઇટમ|વસ્તુ|नाम|आइटम|सामान|वस्तु/, 'name'],
]

/** Dealers' lists have "DP", "MOP" and "MRP" side by side, and many a khata is kept in Latin letters. */
const SHORT: readonly (readonly [RegExp, string])[] = [
  [/^(s\.?p\.?|mop)$/i, 'sale price'],
  [/^(baki|bakaya)$/i, 'balance'],
  [/^udha+r$/i, 'due'],
  [/^(c\.?p\.?|d\.?p\.?|ptr)$/i, 'purchase price'],
]

/** "વેચાણ ભાવ" is a price, and "खरीद भाव" none that the shop sells at. */
export function englishHeading(heading: string): string {
  if (!/[\u0900-\u0aff]/.test(heading)) {
    return SHORT.find(([words]) => words.test(heading.trim()))?.[1] ?? heading
  }
  // In Hindi a dot below a letter is left out as often as not.
  const plain = heading.normalize('NFD').replaceAll('\u093c', '').trim()
  return HEADINGS.find(([words]) => words.test(plain))?.[1] ?? heading
}
