import { soundOf, wordSet } from './sound'

const HINDI = `एक दो तीन चार पांच छह सात आठ नौ दस ग्यारह बारह तेरह चौदह पंद्रह सोलह सत्रह अठारह उन्नीस बीस
  इक्कीस बाईस तेईस चौबीस पच्चीस छब्बीस सत्ताईस अट्ठाईस उनतीस तीस इकतीस बत्तीस तैंतीस चौंतीस पैंतीस छत्तीस सैंतीस
  अड़तीस उनतालीस चालीस इकतालीस बयालीस तैंतालीस चवालीस पैंतालीस छियालीस सैंतालीस अड़तालीस उनचास पचास इक्यावन बावन
  तिरपन चौवन पचपन छप्पन सत्तावन अट्ठावन उनसठ साठ इकसठ बासठ तिरसठ चौंसठ पैंसठ छियासठ सड़सठ अड़सठ उनहत्तर सत्तर
  इकहत्तर बहत्तर तिहत्तर चौहत्तर पचहत्तर छिहत्तर सतहत्तर अठहत्तर उनासी अस्सी इक्यासी बयासी तिरासी चौरासी पचासी
  छियासी सत्तासी अट्ठासी नवासी नब्बे इक्यानवे बानवे तिरानवे चौरानवे पचानवे छियानवे सत्तानवे अट्ठानवे निन्यानवे`

const GUJARATI = `એક બે ત્રણ ચાર પાંચ છ સાત આઠ નવ દસ અગિયાર બાર તેર ચૌદ પંદર સોળ સત્તર અઢાર ઓગણીસ વીસ એકવીસ બાવીસ
  ત્રેવીસ ચોવીસ પચ્ચીસ છવ્વીસ સત્તાવીસ અઠ્ઠાવીસ ઓગણત્રીસ ત્રીસ એકત્રીસ બત્રીસ તેત્રીસ ચોત્રીસ પાંત્રીસ છત્રીસ સાડત્રીસ
  આડત્રીસ ઓગણચાલીસ ચાલીસ એકતાલીસ બેતાલીસ તેતાલીસ ચુંમાલીસ પિસ્તાલીસ છેતાલીસ સુડતાલીસ અડતાલીસ ઓગણપચાસ પચાસ એકાવન
  બાવન ત્રેપન ચોપન પંચાવન છપ્પન સત્તાવન અઠ્ઠાવન ઓગણસાઠ સાઠ એકસઠ બાસઠ ત્રેસઠ ચોસઠ પાંસઠ છાસઠ સડસઠ અડસઠ અગણોસિત્તેર
  સિત્તેર એકોતેર બોતેર તોતેર ચુમોતેર પંચોતેર છોતેર સિત્યોતેર ઇઠ્યોતેર ઓગણાએંસી એંસી એક્યાસી બ્યાસી ત્યાસી ચોર્યાસી
  પંચાસી છ્યાસી સિત્યાસી ઈઠ્યાસી નેવ્યાસી નેવું એકાણું બાણું ત્રાણું ચોરાણું પંચાણું છન્નું સત્તાણું અઠ્ઠાણું નવ્વાણું`

const ENGLISH = `one two three four five six seven eight nine ten eleven twelve thirteen fourteen fifteen sixteen
  seventeen eighteen nineteen twenty`

const ENGLISH_TENS = 'thirty forty fifty sixty seventy eighty ninety'

/** As they are also written in Latin letters. */
const OTHERS = `aek:1 tin:3 chhe:6 che:6 chhah:6 chha:6 dus:10 gyara:11 baara:12 pandra:15 solah:16 sola:16 attharah:18
  unnees:19 tees:30 pachees:25 pachhis:25 chaalis:40 pachaas:50 saath:60 assi:80 navve:90 nabbey:90 pachhattar:75
  panc:5 paanc:5 panch:5 nao:9 igyarah:11 chauda:14   pandrah:15 satra:17 athra:18 athara:18 unnis:19 ikis:21 bais:22 tevis:23 chobis:24 pachchis:25 pacchis:25
  chabbis:26 sattais:27 athais:28 paintis:35 paitis:35 chalees:40 paitalis:45 pintalis:45 pistalis:45 pachash:50
  pacchas:50 pachpan:55 painsath:65 paisath:65 sattar:70 pachattar:75 pichhattar:75 assee:80 pachasi:85 nabbe:90 nevu:90
  pachanve:95 panchanu:95
  tran:3 adhar:18 agyar:11 oganis:19 vis:20 vees:20 sitter:70 pachotar:75`

/** Each with its place, or with the number behind its colon. */
const listed = (words: string): (readonly [string, number])[] =>
  words
    .trim()
    .split(/\s+/)
    .map((pair, at) => {
      const [word = '', value = at + 1] = pair.split(':')
      return [soundOf(word), Number(value)]
    })

const HINDI_NUMBERS = new Map(listed(HINDI))
const GUJARATI_NUMBERS = new Map(listed(GUJARATI))

/** Latin letters may spell any of them; where Hindi and Gujarati differ, as for "sattar", Hindi counts. */
const LATIN_NUMBERS = new Map([
  ...GUJARATI_NUMBERS,
  ...listed(OTHERS),
  ...listed(ENGLISH),
  ...ENGLISH_TENS.split(' ').map((word, at) => [soundOf(word), 30 + at * 10] as const),
  ...HINDI_NUMBERS,
])

export const SMALL_NUMBERS = {
  hi: HINDI_NUMBERS,
  gu: GUJARATI_NUMBERS,
  latin: LATIN_NUMBERS,
} as const

const sounds = (words: string, value: number) =>
  words.split(' ').map((word) => [soundOf(word), value] as const)

export const SCALES: ReadonlyMap<string, number> = new Map([
  ...sounds('सौ સો sau so hundred', 100),
  ...sounds('हज़ार હજાર hazar hajar thousand', 1000),
  ...sounds('लाख લાખ lakh lac lacs lakhs', 100_000),
  ...sounds('करोड़ કરોડ crore karod crores', 10_000_000),
])

/** In thousandths. "dhai sau" are 250. */
export const FRACTIONS: ReadonlyMap<string, number> = new Map([
  ...sounds('आधा आधी आधे અડધો અડધી અડધા અરધો aadha adha aadhe adho half', 500),
  ...sounds('पौना પોણો pauna paun pona', 750),
  ...sounds('डेढ़ દોઢ dedh ded dodh derh der dhed', 1500),
  ...sounds('ढाई अढ़ाई અઢી dhai adhai dhaai adhi adi arhai', 2500),
])

/** What they add to the number behind them: "sadhe teen" is 3.5, "paune do" 1.75. */
export const ADDING: ReadonlyMap<string, number> = new Map([
  ...sounds('सवा સવા sava sawa', 250),
  ...sounds('साढ़े સાડા સાડી sadhe sade sada sadi sadha sadhi sarhe sarha sare', 500),
  ...sounds('पौने પોણા paune pone pona', -250),
])

/** Four of them are a kilo. It is a dish, too. */
export const QUARTER = wordSet('पाव પાવ પા pa pav paav pao quarter')

/** Numbers that are other words as well: "do" is "give", too. They count before what can be counted. */
export const DOUBTFUL = wordSet('do teen saat nau chha साठ')

/** Those that are mostly something else: they count only before a unit or "sau". */
export const MOSTLY_OTHERS = wordSet(
  'for so be bar sol nav ter che vis one to no cha sada sade paun adhi adi der chod',
)
