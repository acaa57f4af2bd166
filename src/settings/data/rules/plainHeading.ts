/** How Hindi and Gujarati words begin, since their endings differ: "ખરીદીનો ભાવ". The first that fits counts. */
const OWN_WORDS: readonly (readonly [stems: string, meant: string])[] = [
  ['टैक्स ટેક્સ', 'tax'],
  ['बारकोड બારકોડ', 'barcode'],
  ['एक्सपायरी એક્સપાયરી', 'expiry'],
  ['बैच બેચ', 'batch'],
  ['नग पीस નંગ', 'pcs'],
  ['नंबर नं क्र નંબર નં ક્રમ', 'number'],
  ['खरीद ખરીદ', 'purchase'],
  ['लागत પડતર', 'cost'],
  ['बिक्री विक्रय बेच વેચાણ વેચવા', 'sale'],
  ['भाव दाम कीमत मूल्य रेट दर ભાવ કિંમત રેટ દર', 'price'],
  ['स्टॉक मात्रा સ્ટોક જથ્થો', 'stock'],
  ['इकाई यूनिट એકમ યુનિટ', 'unit'],
  ['वजन વજન', 'weight'],
  ['फोन मोबाइल ફોન મોબાઇલ મોબાઈલ', 'phone'],
  ['लेना लेने लेनदारी मिलने मिलना લેવાન લેણ મળવાન', 'receivable'],
  ['देना देने देनदारी चुकाने દેવા દેણ આપવાન ચૂકવવાન', 'payable'],
  ['उधार ઉધાર', 'udhar'],
  ['जमा જમા', 'jama'],
  ['बाकी बकाया शेष हिसाब બાકી શેષ હિસાબ', 'balance'],
  ['शुरुआत प्रारंभ ओपनिंग શરૂઆત પ્રારંભ ઓપનિંગ', 'opening'],
  ['अंतिम क्लोजिंग અંતિમ આખર ક્લોઝિંગ', 'closing'],
  ['आवक આવક', 'inward'],
  ['जावक જાવક', 'outward'],
  ['पता સરનામું', 'address'],
  ['गाँव गांव ગામ', 'village'],
  ['ग्राहक ગ્રાહક', 'customer'],
  ['सप्लायर विक्रेता સપ્લાયર વિક્રેતા', 'supplier'],
  ['नाम નામ', 'name'],
  ['आइटम सामान वस्तु माल આઇટમ સામાન વસ્તુ માલ', 'item'],
  ['कुल કુલ', 'total'],
  ['रकम राशि રકમ રાશિ', 'amount'],
  ['पिछला पुराना અગાઉ જૂન', 'previous'],
]

/** What is written short, or in Latin letters as it is spoken. */
const SHORT: Readonly<Record<string, string>> = {
  qty: 'quantity',
  qnty: 'quantity',
  qnt: 'quantity',
  stk: 'stock',
  cl: 'closing',
  clo: 'closing',
  clos: 'closing',
  op: 'opening',
  opn: 'opening',
  curr: 'current',
  avl: 'available',
  avail: 'available',
  bal: 'balance',
  baki: 'balance',
  bakaya: 'balance',
  udhaar: 'udhar',
  udhari: 'udhar',
  lena: 'receivable',
  dena: 'payable',
  os: 'outstanding',
  amt: 'amount',
  taxes: 'tax',
  rakam: 'amount',
  pur: 'purchase',
  purc: 'purchase',
  purch: 'purchase',
  buying: 'purchase',
  buy: 'purchase',
  landed: 'landing',
  selling: 'sale',
  sell: 'sale',
  rt: 'rate',
  bhav: 'price',
  cp: 'purchase price',
  dp: 'purchase price',
  ndp: 'purchase price',
  ptr: 'purchase price',
  sp: 'sale price',
  mop: 'sale price',
  rsp: 'retail price',
  wsp: 'wholesale price',
  no: 'number',
  nos: 'number',
  sr: 'serial',
  sl: 'serial',
  ph: 'phone',
  tel: 'phone',
  mob: 'mobile',
  cell: 'mobile',
  naam: 'name',
  cust: 'customer',
  wt: 'weight',
  color: 'colour',
  addr: 'address',
  exp: 'expiry',
  dt: 'date',
  incl: 'inclusive',
  excl: 'exclusive',
}

/**
 * Whole words only, so "itemname" comes apart and "itemnames" does not. The split at capitals in
 * plainHeading needs a small letter before the capital: "ItemName" is two words before it gets
 * here, while "HSNCode" arrives as "hsncode" and is parted into "hsn" and "code" by this.
 */
const RUN_TOGETHER =
  /^(item|product|party|ledger|customer|hsn|tax|gst|sale|pur|p|s)(name|rate|code|price)$/

/**
 * Applied to the whole heading once its words are plain, because one word alone does not tell: "p"
 * means a purchase only before "rate" or "price". The lookahead leaves that second word in place,
 * so "p rate" becomes "purchase rate". The first pair keeps a tax column from passing for a price:
 * "टैक्स रेट" comes out of the word list as "tax price", which PRICE in formerIn would accept, and
 * "tax rate" it refuses.
 */
const PAIRS: readonly (readonly [RegExp, string])[] = [
  // Hindi and Gujarati have one word for both.
  [/\b(gst|tax) price\b/, '$1 rate'],
  [/\b(p|dealer|distributor) (?=rate|price)/, 'purchase '],
  [/\bs (?=rate|price)/, 'sale '],
  [/\br (?=rate|price)/, 'retail '],
  [/\bws? (?=rate|price)/, 'wholesale '],
  [/\be mail\b/, 'email'],
  [/\bbar code\b/, 'barcode'],
]

/**
 * Turns one word, already in small letters and free of punctuation, into the words that the column
 * rules look for. The result may be several words, as "cp" gives "purchase price", or an empty
 * string, which plainHeading drops from the heading.
 */
function plainWord(word: string): string {
  // These words are known by their stems alone, so "खरीदी" gives "purchase" by way of "खरीद". A
  // word that begins with no stem gives an empty string and leaves no trace in the heading; a
  // heading of nothing but such words ends up empty, and findColumns treats it like a column
  // without a name. The range also spans the Bengali and Gurmukhi letters, for which there are no
  // stems.
  if (/[\u0900-\u0aff]/.test(word)) {
    return (
      OWN_WORDS.find(([stems]) => stems.split(' ').some((stem) => word.startsWith(stem)))?.[1] ?? ''
    )
  }
  // Without a match both parts are empty strings, and the word goes on to the plural and the short
  // forms below.
  const [, first = '', second = ''] = RUN_TOGETHER.exec(word) ?? []
  // The first part may itself be short, hence the second call: "purrate" gives "purchase rate".
  // None of the first parts is a joined word, so it goes no deeper than that. A lone "p" or "s"
  // comes back as it is and is left for PAIRS to settle.
  if (first) return `${plainWord(first)} ${second}`
  // Takes off the "s" of a plural: "items" becomes "item". Words of up to three letters keep
  // theirs, or "pcs" and "nos" would be lost, and so do those that end in "ss" or "us", such as
  // "address" and "status".
  const one = word.length > 3 ? word.replace(/(?<![su])s$/, '') : word
  // The word as written goes first, since cutting its "s" can spoil it: "taxes" is listed, and
  // "taxe" is not. Then comes the singular, by which "amts" finds "amt" and gives "amount".
  // "colours" is listed in neither form and comes back as "colour".
  return SHORT[word] ?? SHORT[one] ?? one
}

/** What a shop writes above a column, in the words by which we know columns: "Cl. Qty" is "closing quantity". */
export function plainHeading(heading: string): string {
  // The order matters. The dot may be part of its letter until NFD takes them apart. Words run
  // together are split at their capitals before these are lowered. Initials, "o/s" and "w/o" are
  // joined or replaced while their points and strokes are there, since the split throws those
  // away. It keeps "%" as a word of its own, and apostrophes, because owedSides looks for "you'll
  // get". Digits stay too: "Stock 31-03-2026" gives "stock 31 03 2026", from which formerIn strips
  // the day. "Price (Rs.)" gives just "price", as the currency says nothing about the field.
  const words = heading
    // In Hindi a dot below a letter is left out as often as not.
    .normalize('NFD')
    .replaceAll('\u093c', '')
    .normalize('NFC')
    .replace(/(?<=[a-z])(?=[A-Z][a-z])/g, ' ')
    .toLowerCase()
    .replace(/(?<=[a-z]{3})(?=\d)/g, ' ')
    .replace(/एच[. ]*एस[. ]*एन|એચ[. ]*એસ[. ]*એન/g, 'hsn')
    .replace(/जी[. ]*एस[. ]*टी|જી[. ]*એસ[. ]*ટી/g, 'gst')
    .replace(/एम[. ]*आर[. ]*पी|એમ[. ]*આર[. ]*પી/g, 'mrp')
    .replace(/(?<!\p{L})(मो|મો)[. ]*(नंबर|नं|न|નંબર|નં|ન)(?![\p{L}\p{M}])/gu, 'mobile')
    .replace(/\bo\/s\b/g, 'os')
    .replace(/\bw\/o\b/g, 'without')
    // "M.R.P." is one word, and "P.Rate" two.
    .replace(/(?<![a-z])([a-z])\.(?=[a-z](?![a-z]))/g, '$1')
    .replace(/%/g, ' % ')
    .split(/[^\p{L}\p{M}\d%’']+/u)
    .flatMap((word) => (word && !/^(rs|inr)$/.test(word) ? plainWord(word) || [] : []))
    .join(' ')
  // Each pair works on what the ones before it left, and replaces its first match only. "P.Rate"
  // arrives as "p rate" and leaves as "purchase rate", by which isCostHeading knows it for a cost.
  // findColumns hands that function headings that are plain already, and it makes them plain
  // again: whatever is put in here or by SHORT has to come through a second time unchanged, as
  // "purchase price" does.
  return PAIRS.reduce((text, [pair, meant]) => text.replace(pair, meant), words)
}
