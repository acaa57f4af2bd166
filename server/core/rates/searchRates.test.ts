/*
 * Pins where shopkeepers' words lead, in English, Hindi, Gujarati and Indian words in Latin
 * letters, using the real rate tables and no made-up ones. The first tests follow a name through
 * searchRates to the code on top; the later ones look codes up with rateOf and questionOf and
 * check rates, options and translated names. Because the real tables are read, a new keyword, rate
 * or description can break a row that seems to have nothing to do with it.
 */
import { expect, it } from 'vitest'
import { holds, optionForName, ratesIn } from '#/billing/legalRate'
import { fromServer as gujarati } from '#/masters/items/texts/gu'
import { fromServer as hindi } from '#/masters/items/texts/hi'
import { ENTRIES, questionOf, rateOf, SHARING } from './rateBook'
import { searchRates } from './searchRates'

/**
 * Only the top result counts, so the order of results matters here and what follows the first does
 * not. It is undefined when nothing is found among goods.
 */
const first = (text: string) => searchRates(text, 'HSN')[0]?.prefix

// Each row is the expected code and then four names for the same goods: English, Hindi, Gujarati,
// and one more that a shop may type, such as a spoken word in Latin letters, a plural or a trade
// name.
it.each([
  ['1701', 'Sugar', 'चीनी', 'ખાંડ', 'khand'],
  ['1507', 'Oil', 'तेल', 'તેલ', 'tel'],
  ['1006', 'Rice', 'चावल', 'ચોખા', 'chokha'],
  ['1101', 'Wheat flour', 'आटा', 'લોટ', 'atta'],
  ['0713', 'Pulses', 'दाल', 'દાળ', 'dal'],
  ['2501', 'Salt', 'नमक', 'મીઠું', 'mithu'],
  ['0902', 'Tea', 'चाय', 'ચા', 'chai'],
  ['0401', 'Milk', 'दूध', 'દૂધ', 'doodh'],
  ['0405', 'Ghee', 'घी', 'ઘી', 'ghee'],
  ['170113', 'Jaggery', 'गुड़', 'ગોળ', 'gol'],
  ['1905', 'Biscuits', 'बिस्कुट', 'બિસ્કિટ', 'biskut'],
  ['3401', 'Soap', 'साबुन', 'સાબુ', 'sabu'],
  ['0703', 'Onions', 'प्याज़', 'ડુંગળી', 'dungli'],
  ['0701', 'Potatoes', 'आलू', 'બટાકા', 'batata'],
  ['0910', 'Turmeric', 'हल्दी', 'હળદર', 'haldi'],
  ['3605', 'Matches', 'माचिस', 'બાકસ', 'machis'],
  ['330741', 'Agarbatti', 'अगरबत्ती', 'અગરબત્તી', 'agarbatti'],
  ['19059040', 'Papad', 'पापड़', 'પાપડ', 'papad'],
  ['6402', 'Footwear', 'चप्पल', 'ચંપલ', 'chappal'],
  ['7204', 'Iron scrap', 'भंगार', 'ભંગાર', 'bhangar'],
  ['2309', 'Cattle feed', 'पशुआहार', 'ખાણદાણ', 'khandan'],
  ['3004', 'Medicines', 'दवा', 'દવા', 'dawa'],
  ['7323', 'Pressure cooker', 'प्रेशर कुकर', 'પ્રેશર કૂકર', 'cooker'],
  ['7323', 'Steel plate', 'थाली', 'થાળી', 'thaali'],
  ['5407', 'Saree', 'साड़ी', 'સાડી', 'sadi'],
  ['6302', 'Towel', 'तौलिया', 'ટુવાલ', 'toliya'],
  ['6403', 'Shoes', 'जूते', 'બૂટ', 'joota'],
  ['8414', 'Ceiling fan', 'पंखा', 'પંખો', 'pankha'],
  ['8506', 'Battery', 'बैटरी', 'બેટરી', 'batteries'],
  ['6506', 'Helmet', 'हेलमेट', 'હેલ્મેટ', 'Helmets'],
  ['9401', 'Chair', 'कुर्सी', 'ખુરશી', 'kursi'],
  ['27101241', 'Petrol', 'पेट्रोल', 'પેટ્રોલ', 'Speed petrol'],
  ['27101944', 'Diesel', 'डीज़ल', 'ડીઝલ', 'HSD'],
  ['9404', 'Mattress', 'गद्दा', 'ગાદલું', 'gadda'],
])('finds %s by what a shop calls it: %s, %s, %s, %s', (code, ...names) => {
  // Comparing all four names at once makes a failure show each of them that went elsewhere, and
  // not just the first.
  expect(names.map(first)).toEqual(names.map(() => code))
})

// Many rows are near twins that pull against each other: Brass alone is 7418, Brass rod 7407 and
// Brass elbow 7412. A keyword added for one can take over its neighbour, so keep both sides of
// such a pair. Where undefined stands, a wrong offer would be worse than none, and the search has
// to stay empty.
it.each([
  ['Neem soap', '3401'],
  ['ખાંડ 1 કિલો', '1701'],
  ['Engine oil 1 L', '2710'],
  ['इंजन तेल', '2710'],
  ['Sarson tel 1 L', '1514'],
  ['Butter cookies', '1905'],
  ['Toy car', '9503'],
  ['રમકડાની કાર', '9503'],
  ['खिलौना कार', '9503'],
  // Pages, and no spanners.
  ['નોટબુક 172 પાનાં', '4820'],
  ['Notebook 172 Pana', '4820'],
  ['પાનાં', '8204'],
  ['A4 પેપર રીમ', '4802'],
  ['Pen drive 32 GB', '8523'],
  ['Gear oil 500 ml', '2710'],
  ['Brake pad', '8708'],
  ['Sand paper', '6805'],
  ['Milk 500 ml', '0401'],
  ['सरसों का तेल', '1514'],
  ['Bean bag', '9404'],
  // Dry ginger, dates and seeds have GST.
  ['Ginger', '09101110'],
  ['Mango', '080450'],
  ['Wheat seeds', '1209'],
  // Almonds, dog food, mobile phones and pencils have other rates, or are other goods.
  ['Almond oil', undefined],
  ['Dog belt', undefined],
  ['Mobile stand', undefined],
  ['Pencil box', undefined],
  ['19 kg कमर्शियल सिलेंडर', '2711'],
  ['14.2 kg ઘરેલુ સિલિન્ડર', '2711'],
  ['500 ml milk', '0401'],
  // These bear GST, unlike what they run on or hold.
  ['Diesel generator', undefined],
  ['CNG cylinder', undefined],
  ['बीयर मग', undefined],
  ['Wine glass', '7013'],
  ['Chain sprocket kit', '8714'],
  // These have a rate of their own within their code.
  ['તાંબાનો ભંગાર', '7404'],
  ['पीतल का भंगार', '7404'],
  ['એલ્યુમિનિયમનો ભંગાર', '7602'],
  ['plastic scrap', '3915'],
  ['પ્લાસ્ટિકનો ભંગાર', '3915'],
  ['Scrap', '7204'],
  // A hardware shop means new iron.
  ['Loha', undefined],
  ['मटन', '0204'],
  ['ચિકન', '0207'],
  ['चिकन मसाला', '0910'],
  // These are of metal; the babies' one is not.
  ['GI socket', '7307'],
  ['SS elbow', '7307'],
  ['Brass elbow', '7412'],
  ['Brass nipple', '7412'],
  ['Feeding nipple', '40149030'],
  ['Nipple', '40149030'],
  ['Brass rod', '7407'],
  ['Brass', '7418'],
  ['Fittings', '8302'],
  ['PVC elbow', '3917'],
  ['Electric socket', '8536'],
  ['Hair dye', '33059040'],
  ['Cloth dyeing', undefined],
  ['હડકવાની રસી', '3002'],
  ['રસ્સી', '5607'],
  ['Nylon rasi', '5607'],
  ['रेबीज का टीका', '3002'],
  ['Kumkum tika', '33049940'],
  ['Maang tika', '7117'],
  ['पनीर टिक्का', '040610'],
  ['Gold tika', '7108'],
  ['वॉशिंग पाउडर', '3402'],
  ['ब्रेक शू', '8708'],
  ['ક્લચ વાયર', '8708'],
  ['बिजली का वायर', '8544'],
  ['चेन स्प्रोकेट', '8714'],
  ['एयर फिल्टर', '8421'],
  ['साइड मिरर', '7009'],
  ['इंडिकेटर', '8512'],
  ['कार्बोरेटर', '8409'],
  ['बाइक की बैटरी', '8507'],
  ['घड़ी की बैटरी', '8506'],
  ['वाशिंग पाउडर', '3402'],
  ['Tractor tyre', '401170'],
  ['Bike tyre', '4011'],
  ['Kerosene stove', '732112'],
  ['Cane chair', '940153'],
  ['Plastic bangles', '39264011'],
  ['Hair brush', '960329'],
  ['Contraceptive pill', '3006'],
  ['First aid box', '3006'],
  ['Toilet brush', undefined],
  // No axe for "kulhadi", and no fabric.
  ['Kulhad', '69120040'],
  ['Cloth bag', '42022220'],
  ['Bat', '9506'],
  ['Sandwich bread', '19059090'],
  ['Lac bangles', '71179090'],
  ['Constructor helmet', '6506'],
  // Sweets and farsan, and no raw cashews.
  ['કાજુ કતરી', '2106'],
  ['काजू कतली', '2106'],
  ['કાજુ ટુકડા', '0801'],
  ['Nylon khaman', '2106'],
  ['ખમણ ઢોકળાં', '2106'],
  ['फाफड़ा', '2106'],
  ['ઘુઘરા', '2106'],
  ['Sukhdi 500 g', '2106'],
  ['Bangles', '7117'],
  ['Gym monthly fee', undefined],
])('offers for %s what it is, or nothing: %s', (name, code) => {
  expect(first(name)).toBe(code)
})

// Null means that the name settles nothing and no option may be picked. Motorcycle holds the word
// cycle but must not get the 500 of a cycle tyre, and a doll with a battery fits both the 500 of
// dolls and the 1800 of battery toys.
it.each([
  ['4011', 'Cycle tyre', 500],
  ['4011', 'साइकिल का टायर', 500],
  ['4011', 'Scooter tyre', 1800],
  ['4011', 'Motorcycle tyre', null],
  ['4011', 'મોટરસાઇકલનું ટાયર', null],
  ['1006', 'Rice loose', 0],
  ['1006', 'चावल खुला', 0],
  ['1006', 'ખુલ્લા ચોખા', 0],
  ['1006', 'ચોખા, છૂટા', 0],
  ['1103', 'Chhutki sooji 500 g', null],
  ['9503', 'गुड़िया', 500],
  ['9503', 'બેટરીવાળી કાર', 1800],
  ['9503', 'બેટરીવાળી ઢીંગલી', null],
])('takes from the name under %s what it says: %s, %s', (code, name, rateBps) => {
  const options = questionOf(code, 'HSN')?.options ?? []
  // The fallback has to be ?? and not ||: loose rice has a rate of 0, which must stay apart from
  // null, where no option was found.
  expect(optionForName(options, name)?.rateBps ?? null).toBe(rateBps)
})

it('finds services by what people call them, and codes by their first digits', () => {
  // Paired by position with the codes expected below, so a new name needs its code at the same
  // place. Plain labour goes to 9987, but stitching labour to 998821: the more telling word has to
  // win.
  const names = [
    'Gym monthly fee',
    'Haircut',
    'Maths tuition',
    'Blouse stitching',
    'AC repair',
    'Brake service',
    'ઝેરોક્ષ',
    'पंचर',
    'મજૂરી',
    'ब्रेक और सर्विस मजदूरी',
    'सिलाई मजदूरी',
    'धुलाई',
    'Late check-out',
    'Extra bed',
    'ચેકઆઉટ',
    'Goa tour package',
    'Saree dyeing',
    'રંગાટ',
  ]
  // The kind keeps services apart from goods: the gym fee that finds nothing under HSN above finds
  // 999723 here.
  expect(names.map((name) => searchRates(name, 'SAC')[0]?.prefix)).toEqual([
    '999723',
    '999721',
    '999293',
    '998821',
    '9987',
    '9987',
    '9983',
    '9987',
    '9987',
    '9987',
    '998821',
    '9997',
    '996311',
    '996311',
    '996311',
    '998555',
    '998821',
    '998821',
  ])
  // The whole list is compared, so an extra result or another order fails too. 170113 comes right
  // after 1701, which it belongs to, and before 1704.
  expect(searchRates('170', 'HSN').map(({ prefix }) => prefix)).toEqual(['1701', '170113', '1704'])
})

it('taxes job work by what it is done on, and tells which goods a short code holds at other rates', () => {
  // The 1800 of 9988 would hold for all five codes if the longest prefix did not win; the three at
  // 500 need entries of their own below it.
  const rates = ['9988', '998816', '998822', '998871', '998892'].map((code) => rateOf(code, 'SAC'))
  expect(rates.map((rate) => rate?.rateBps)).toEqual([1800, 500, 500, 1800, 500])
  // Goods at the same rate come as one group, named in the order of the tables, so moving rows
  // there can change this list.
  expect(rateOf('3401', 'HSN')?.others).toEqual([
    { rateBps: 1800, goods: ['Washing soap', 'Soap in other forms', 'Hand and face wash'] },
  ])
  // With six digits no goods at another rate are left, and the field is then absent, not an empty
  // list.
  expect(rateOf('340111', 'HSN')?.others).toBeUndefined()
})

// Each row is the goods, their rate, a short code and a whole one. Short codes may hold several
// rates: 2710 has to allow both the 0 of petrol and the 1800 of engine oil.
it.each([
  ['Coconut', 0, '0801', '08011210'],
  ['Mozzarella', 500, '0406', '04061000'],
  ['Mustard for sowing', 0, '1207', '12075010'],
  ['Cotton for sowing', 0, '1207', '12072010'],
  ['Khari', 500, '1905', '19059090'],
  ['Energy drink', 4000, '2202', '22029990'],
  ['Petrol', 0, '2710', '27101241'],
  ['Engine oil', 1800, '2710', '271019'],
  ['CNG', 0, '271121', '27112100'],
  ['Loose vermicompost', 0, '3101', '31010099'],
  ['Kajal', 0, '3304', '33042000'],
  ['Hair gel', 1800, '3305', '33059050'],
  ['Conditioner', 1800, '3305', '33059090'],
  ['Neem spray', 500, '3808', '38089199'],
  ['Feeding bottle', 500, '3924', '39249090'],
  ['Feeding nipple', 500, '4014', '40149030'],
  ['Photo album', 1800, '4820', '48205000'],
  ['Rubber bands', 500, '4016', '40169920'],
  ['Hand pump', 500, '8413', '84132000'],
  ['Tractor clutch', 500, '8708', '87089300'],
  ['Geometry box', 500, '9017', '90172010'],
  ['Razai', 500, '9404', '94044020'],
  ['Video game', 1800, '9504', '95045000'],
  ['Make-up brush', 1800, '9603', '96033020'],
  ['Mechanical pencil', 0, '9608', '96084000'],
])('leaves %s its rate of %i, under a short code and a whole one', (_goods, rateBps, ...codes) => {
  const found = codes.map((code) => rateOf(code, 'HSN'))
  // The rate only has to be among those that the entry allows, not the one it gives first. A code
  // without an entry yields null here, which fails against true.
  expect(found.map((entry) => entry && holds(ratesIn(entry), rateBps))).toEqual([true, true])
})

// Descriptions are the keys of the Hindi and Gujarati texts, so a new or reworded one needs both.
// An empty translation counts as none.
it('has a name for every code that each shopkeeper can read', () => {
  const unread = [...ENTRIES, ...SHARING].filter(
    ({ description }) => !hindi[description] || !gujarati[description],
  )
  // Comparing with an empty list, and not its length with 0, makes a failure print the entries
  // that lack a name.
  expect(unread).toEqual([])
})
