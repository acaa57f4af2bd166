/** What shops write above their own lists, by the headings that other applications use. The first that fits counts. */
const HEADINGS: readonly (readonly [RegExp, string])[] = [
  [/(gst|જીએસટી|जीएसटी).*(નંબર|नंबर)/i, 'gstin'],
  [/gst|જીએસટી|जीएसटी|ટેક્સ|टैक्स/i, 'gst %'],
  [/mrp|એમઆરપી|एमआरपी/i, 'mrp'],
  [/hsn/i, 'hsn'],
  [/ખરીદ|પડતર|खरीद|लागत/, 'purchase price'],
  [/ભાવ|કિંમત|રેટ|भाव|दाम|कीमत|मूल्य|रेट/, 'price'],
  [/બારકોડ|बारकोड/, 'barcode'],
  [/સ્ટોક|જથ્થો|स्टॉक|मात्रा/, 'stock'],
  [/એકમ|યુનિટ|यूनिट|इकाई/, 'unit'],
  [/ફોન|મોબાઇલ|મોબાઈલ|फोन|मोबाइल/, 'phone'],
  [/બાકી|ઉધાર|बाकी|बकाया|उधार/, 'opening balance'],
  [/સરનામું|पता/, 'address'],
  [/નામ|આઇટમ|नाम|आइटम/, 'name'],
]

/** "વેચાણ ભાવ" is a price, and "खरीद भाव" none that the shop sells at. */
export function englishHeading(heading: string): string {
  if (!/[\u0900-\u0aff]/.test(heading)) return heading
  // In Hindi a dot below a letter is left out as often as not.
  const plain = heading.normalize('NFD').replaceAll('\u093c', '')
  return HEADINGS.find(([words]) => words.test(plain))?.[1] ?? heading
}
