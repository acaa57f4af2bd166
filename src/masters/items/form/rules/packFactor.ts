import { ratioFactor } from '#/billing/packUnits'

/** So many of the one unit (the denominator) are as many of the other (the numerator). */
export interface UnitConversion {
  fromSymbol?: string
  toSymbol?: string
  numerator: number
  denominator: number
}

/** How many base units a pack holds by the shop's conversions; null where none links the two. */
export function factorFromConversions(
  conversions: readonly UnitConversion[],
  unit: string,
  baseUnit: string,
): string | null {
  const [pack, base] = [unit.trim().toUpperCase(), baseUnit.trim().toUpperCase()]
  for (const { fromSymbol, toSymbol, numerator, denominator } of conversions) {
    if (!numerator || !denominator) continue
    const [from, to] = [fromSymbol?.toUpperCase(), toSymbol?.toUpperCase()]
    if (from === pack && to === base) return ratioFactor(numerator, denominator)
    if (from === base && to === pack) return ratioFactor(denominator, numerator)
  }
  return null
}

const CLOTH_CODES = /^(5007|511[123]|520[89]|521[012]|5309|531[01]|540[78]|551[23456]|600[123456])/
const CLOTH_WORDS =
  /(^|[^a-z0-9])(fabrics?|cloth|suiting|shirting|lining|georgette|chiffon|muslin|crepe|kapda|kapad|per\s*(metres?|meters?))([^a-z0-9]|$)|कपड़ा|कपडा|કાપડ/i

/** Their codes are those of cloth. */
const PIECE_WORDS =
  /(^|[^a-z])(sarees?|saris?|dupattas?|lehengas?|dress materials?)([^a-z]|$)|साड़ी|साड़ी|साडी|दुपट्टा|સાડી|દુપટ્ટ/i

/** "Tea 250 g", "ચા 250 ગ્રામ". */
const PACK_SIZE =
  /\d\s*((kgs?|gms?|grams?|g|ltr|lit(re|er)s?|l|ml)(?![a-z])|कि|ग्रा|ल[िी]|मि|एमएल|કિ|ગ્રા|લ[િી]|મિ|એમએલ)/i

/** Any of some words, each of them whole: dudhi is a gourd, and no milk. */
const anyOf = (...words: readonly string[]): RegExp =>
  new RegExp(
    `(^|[^\\p{L}\\p{M}])(${words.join(' ').replaceAll(' ', '|')})($|[^\\p{L}\\p{M}])`,
    'iu',
  )

/** Vegetables, fruit, spices, grain, flour, seeds, sugar, salt, sev, meat and fish: what a grocer weighs. */
const WEIGHED_CODES = /^(020|030[2-7]|0[789]|1[012]|170[123]|2106|2501)/
const WEIGHED_WORDS = anyOf(
  'rice basmati chawal chokha dal daal pulses chana moong mag urad tuver toor rajma masoor vatana matki',
  'sugar khand chini jaggery gud gol atta flour lot maida besan sooji suji rava poha pauva mamra sabudana',
  'wheat gehu ghau bajra bajri jowar juvar makai salt mirch mirchi marchu haldi haldar turmeric jeera jiru',
  'dhaniya dhana ajwain ajmo rai methi til elaichi laung variyali saunf kaju badam pista kishmish almonds',
  'cashews raisins dates khajur peanuts groundnuts singdana onions? potato(es)? tomato(es)? dungli kanda',
  'batata aloo tameta ginger adrak garlic lasan lahsun chill(i|ies) vegetables sabzi shak apples? mango(es)?',
  'grapes farsan namkeen sev gathiya loose khulla chhutu',
  'चावल दाल चना मूंग मूँग उड़द राजमा मसूर चीनी शक्कर गुड़ आटा मैदा बेसन सूजी रवा पोहा साबूदाना गेहूं गेहूँ बाजरा',
  'ज्वार नमक मिर्च हल्दी जीरा धनिया अजवाइन राई मेथी तिल इलायची लौंग सौंफ काजू बादाम पिस्ता किशमिश खजूर मूंगफली',
  'प्याज प्याज़ आलू टमाटर अदरक लहसुन सब्जी सब्ज़ी सेब आम अंगूर नमकीन खुला',
  'ચોખા દાળ ચણા મગ અડદ તુવેર રાજમા ખાંડ ગોળ લોટ મેંદો બેસન રવો સોજી પૌંઆ પૌવા મમરા સાબુદાણા ઘઉં બાજરી જુવાર',
  'મીઠું મરચું મરચાં હળદર જીરું ધાણા અજમો રાઈ મેથી તલ ઇલાયચી લવિંગ વરિયાળી કાજુ બદામ પિસ્તા કિસમિસ ખજૂર',
  'સિંગદાણા ડુંગળી કાંદા બટાકા ટામેટા આદું લસણ શાક શાકભાજી સફરજન કેરી દ્રાક્ષ ફરસાણ સેવ ગાંઠિયા છૂટું છૂટી',
)

const MEAT_WORDS = anyOf(
  'chicken mutton meat lamb pork murga murgi murghi gosht kheema keema kima fish machhi machli machhli',
  'prawns? shrimps? jhinga zinga crabs? surmai pomfret paplet rohu katla hilsa bangda rawas',
  'चिकन मटन मांस गोश्त कीमा मुर्गा मुर्गी मछली मच्छी झींगा झिंगा केकड़ा सुरमई पापलेट रोहू कतला हिलसा',
  'ચિકન મટન માંસ ગોશ્ત કીમા ખીમા મરઘી મરઘો માછલી મચ્છી ઝીંગા ઝિંગા કરચલો કરચલા સુરમઈ પાપલેટ રોહુ કતલા',
)
/** What is made of meat and fish, or for them: each packet would ask for its weight. */
const NO_MEAT_WORDS = anyOf(
  'masala masalo noodles? food feed soup sauce stock cubes? pickle achar biryani biriyani pulao sausages? salami',
  'nuggets? fingers? momos? kebabs? kababs? tikka burgers? patt(y|ies) puffs? rolls? samosas? sandwich pizza',
  'fry fried gravy seasoning flavou?r maggi chips papad oil tanks? nets? bowls? knife eggs? anda ande',
  'मसाला नूडल्स सूप अचार बिरयानी कबाब रोल समोसा पकौड़ा दाना आहार तेल अंडा अंडे',
  'મસાલા મસાલો નૂડલ્સ સૂપ અથાણું બિરયાની કબાબ રોલ સમોસા દાણા ખોરાક તેલ ઈંડું ઈંડા',
)

/** Nobody weighs these, though salt, mango or "loose" stands in their names. */
const COUNTED_WORDS = anyOf(
  'paan toffee toffees juice sharbat cigarettes?',
  'पान टॉफी टॉफ़ी जूस शरबत सिगरेट सिगारेट',
  'પાન ટોફી ટૉફી જ્યુસ જ્યૂસ શરબત સિગારેટ સિગરેટ',
)
const SODA_WORDS = anyOf('soda सोडा સોડા')
/** With these, soda is a powder, which many sell loose. */
const POWDER_WORDS = anyOf(
  'baking cooking washing caustic ash bicarb meetha mitha mitho khane khavano khavana dhone dhovano dhovana',
  'बेकिंग वॉशिंग मीठा खाने धोने કપડાં બેકિંગ વૉશિંગ વોશિંગ મીઠો ખાવાનો ખાવાના ધોવાનો ધોવાના',
)

const MILK_WORDS = anyOf('milk doodh dudh दूध દૂધ')

/** Waste paper, plastic, rubber, metal and old electronics. */
const SCRAP_CODES = /^(4707|3915|4004|7204|7404|7602|7802|8549)/

/** A code tells better than a name: a rice cooker is no rice. */
function isWeighed(name: string, code: string): boolean {
  const isDrink = SODA_WORDS.test(name) && !POWDER_WORDS.test(name)
  if (isDrink || COUNTED_WORDS.test(name)) return false
  if (code) return WEIGHED_CODES.test(code)
  return WEIGHED_WORDS.test(name) || (MEAT_WORDS.test(name) && !NO_MEAT_WORDS.test(name))
}

/**
 * Cloth is sold by the metre and garments by the piece. What a grocer scans, or names with its size, is a packet:
 * counted in kilos, each scan would ask for its weight, and the bill of a packet would say "1 kg". Nobody weighs a
 * mop either. A yard's quintals are none of milk, and scrap is weighed wherever it is sold. Empty in any other trade,
 * and for what it usually sells.
 */
export function defaultItemUnit(
  trade: string | null,
  { name, hsn, barcode = '' }: { name: string; hsn: string; barcode?: string },
): string {
  const code = hsn.trim()
  if (SCRAP_CODES.test(code)) return 'KGS'
  if (trade === 'mandi') {
    return (code ? code.startsWith('0401') : MILK_WORDS.test(name)) ? 'LTR' : ''
  }
  if (trade === 'kirana') {
    if (barcode.trim() || PACK_SIZE.test(name)) return 'PKT'
    return !name.trim() || isWeighed(name, code) ? '' : 'PCS'
  }
  if (trade !== 'garments') return ''
  if (PIECE_WORDS.test(name)) return 'PCS'
  return CLOTH_CODES.test(code) || CLOTH_WORDS.test(name) ? 'MTR' : 'PCS'
}
