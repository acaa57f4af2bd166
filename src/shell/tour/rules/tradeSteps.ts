/*
 * Holds the introductions of the features a trade has of its own, in two tables keyed by trade and
 * a separate list for restaurants. In a tour they follow the voice step and come before the
 * sections: first the main table, then the restaurant pair, then the steps for later use. The
 * import from tourFor is of a type only and vanishes when compiled; as tourFor imports the tables
 * from here, a value import in its place would make the two modules depend on each other while
 * loading. The ids start with the trade's name, which keeps them distinct across the tables.
 */
import type { TourTrade } from './tourFor'
import { nav, step, type TourStep } from './TourStep'

/**
 * Partial lets a trade be left out, as 'other' is in both tables, so a reader must provide for
 * undefined; tourFor does it with '??'. The keys are limited to the known trades, so a misspelt
 * one is an error at compile time, unlike in the section table. The lists are read-only for the
 * compiler alone: nothing freezes them at run time, and tourFor spreads them into a new array and
 * leaves them unchanged.
 */
type TradeSteps = Readonly<Partial<Record<TourTrade, readonly TourStep[]>>>

/** What each trade has of its own. */
export const TOUR_TRADE_STEPS: TradeSteps = {
  kirana: [
    step(
      'kirana.credit',
      nav('collection'),
      'I am the credit book. I keep what each customer took on credit, and you note a payment in one line.',
      'मैं उधार की बही हूँ। किसने कितना उधार लिया, मैं याद रखता हूँ, और पैसा आए तो एक लाइन में लिख लें।',
      'હું ઉધારનો ચોપડો છું. કોણે કેટલું ઉધાર લીધું, હું યાદ રાખું છું, અને પૈસા આવે ત્યારે એક લીટીમાં લખી લો.',
    ),
  ],
  retail: [
    step(
      'retail.stock',
      nav('inventory'),
      'I am your stock. Every bill takes the goods out of me, and I tell you what runs low before the shelf is empty.',
      'मैं आपका स्टॉक हूँ। हर बिल के साथ माल मुझमें से घटता है, और शेल्फ़ खाली होने से पहले मैं बता देता हूँ क्या कम है।',
      'હું તમારો સ્ટૉક છું. દરેક બિલ સાથે માલ મારામાંથી ઘટે છે, અને છાજલી ખાલી થાય તે પહેલાં હું કહી દઉં છું શું ઓછું છે.',
    ),
  ],
  pharmacy: [
    step(
      'pharmacy.expiry',
      nav('pharmacy'),
      'I watch your batches. I show which medicines expire soon, so that you sell or return them in time.',
      'मैं आपके बैच पर नज़र रखता हूँ। कौन सी दवा जल्दी एक्सपायर होगी, मैं दिखाता हूँ, ताकि आप समय पर बेचें या लौटाएँ।',
      'હું તમારા બૅચ પર નજર રાખું છું. કઈ દવા જલદી એક્સપાયર થશે તે હું બતાવું છું, જેથી તમે સમયસર વેચો કે પાછી આપો.',
    ),
  ],
  garments: [
    step(
      'garments.sizes',
      nav('garments'),
      'I know every size and colour apart. One look shows which kurta is still there in L.',
      'मैं हर साइज़ और रंग को अलग पहचानता हूँ। एक नज़र में पता चलता है कि कौन सा कुर्ता L में बचा है।',
      'હું દરેક સાઇઝ અને રંગને અલગ ઓળખું છું. એક નજરમાં ખબર પડે કે કયો કુર્તો L માં બાકી છે.',
    ),
  ],
  automobile: [
    step(
      'automobile.parts',
      nav('autoParts'),
      'I find the part. Tell me the vehicle, and I show what fits it and in which rack it lies.',
      'मैं सही पार्ट ढूँढता हूँ। गाड़ी बताएँ, मैं दिखा दूँगा कि उसमें क्या लगेगा और वह किस रैक में रखा है।',
      'હું સાચો પાર્ટ શોધું છું. ગાડી કહો, હું બતાવીશ કે તેમાં શું લાગશે અને તે કયા રૅકમાં છે.',
    ),
  ],
  services: [
    step(
      'services.rates',
      nav('serviceItems'),
      'I am your rate card. Put your services and their prices into me once, and a bill takes two taps.',
      'मैं आपका रेट कार्ड हूँ। अपनी सेवाएँ और उनके दाम एक बार मुझमें डाल दें, फिर बिल दो टैप में बनेगा।',
      'હું તમારું રેટ કાર્ડ છું. તમારી સેવાઓ અને ભાવ એક વાર મારામાં નાખો, પછી બિલ બે ટૅપમાં બનશે.',
    ),
  ],
  transport: [
    step(
      'transport.receipts',
      nav('lorryReceipts'),
      'I write your lorry receipts. Say who sends what to where, and the freight bill is made from me later.',
      'मैं आपकी बिल्टी लिखता हूँ। बताएँ कौन क्या कहाँ भेज रहा है, बाद में भाड़े का बिल मुझी से बन जाएगा।',
      'હું તમારી બિલ્ટી લખું છું. કહો કોણ શું ક્યાં મોકલે છે, પછી ભાડાનું બિલ મારામાંથી જ બની જશે.',
    ),
  ],
  jewellery: [
    step(
      'jewellery.rates',
      nav('metalRates'),
      'I am today’s gold and silver rate. Set me in the morning, and every ornament is priced by me until evening.',
      'मैं आज का सोने-चाँदी का भाव हूँ। सुबह मुझे भर दें, शाम तक हर गहने का दाम मुझसे निकलेगा।',
      'હું આજનો સોના-ચાંદીનો ભાવ છું. સવારે મને ભરી દો, સાંજ સુધી દરેક ઘરેણાની કિંમત મારાથી નીકળશે.',
    ),
  ],
  contractor: [
    step(
      'contractor.projects',
      nav('projects'),
      'We are your projects. We hold the work and its rates, and make the running bill from what was measured.',
      'हम आपके प्रोजेक्ट हैं। काम और उसके रेट हमारे पास रहते हैं, और जितना नापा गया उतने का रनिंग बिल हम बना देते हैं।',
      'અમે તમારા પ્રોજેક્ટ છીએ. કામ અને તેના રેટ અમારી પાસે રહે છે, અને જેટલું માપ્યું તેટલાનું રનિંગ બિલ અમે બનાવી દઈએ છીએ.',
    ),
  ],
  mandi: [
    step(
      'mandi.sales',
      nav('mandi'),
      'I am the day’s auction. Enter a lot once: I make the buyer’s bill and the farmer’s patti from it.',
      'मैं दिन की नीलामी हूँ। एक लॉट एक बार लिखें: खरीदार का बिल और किसान की पट्टी मैं उसी से बना दूँगा।',
      'હું દિવસની હરાજી છું. એક લૉટ એક વાર લખો: ખરીદદારનું બિલ અને ખેડૂતની પટ્ટી હું એમાંથી જ બનાવી દઈશ.',
    ),
  ],
}

/**
 * Stands outside the table, which has no entry for restaurant, and tourFor adds it for that trade
 * alone. Moving the pair into TOUR_TRADE_STEPS without removing that line in tourFor would show
 * both steps twice and break the rule that no id repeats within a tour. The order counts: the
 * tables are introduced before the kitchen.
 */
export const TOUR_RESTAURANT_STEPS: readonly TourStep[] = [
  step(
    'restaurant.tables',
    nav('tables'),
    'We are your tables. One look shows who sits, who waits and who wants to pay.',
    'हम आपकी टेबल हैं। एक नज़र में दिखता है कौन बैठा है, कौन इंतज़ार में है और कौन बिल माँग रहा है।',
    'અમે તમારાં ટેબલ છીએ. એક નજરમાં દેખાય કોણ બેઠું છે, કોણ રાહ જુએ છે અને કોણ બિલ માંગે છે.',
  ),
  step(
    'restaurant.kitchen',
    nav('kitchen'),
    'I am the kitchen. An order reaches me the moment it is taken, and I call when the food is ready.',
    'मैं रसोई हूँ। ऑर्डर लिखते ही मेरे पास आ जाता है, और खाना तैयार होते ही मैं बता देती हूँ।',
    'હું રસોડું છું. ઓર્ડર લખાતાં જ મારી પાસે આવે છે, અને જમવાનું તૈયાર થતાં જ હું કહી દઉં છું.',
  ),
]

/** What a trade uses later on. */
export const TOUR_TRADE_MORE_STEPS: TradeSteps = {
  pharmacy: [
    step(
      'pharmacy.prescriptions',
      nav('pharmacy'),
      'I keep the doctor’s name and the prescription with the bill, for the medicines that need them.',
      'जिन दवाओं में ज़रूरी है, उनके बिल के साथ मैं डॉक्टर का नाम और पर्चा रखता हूँ।',
      'જે દવાઓમાં જરૂરી છે, તેના બિલ સાથે હું ડૉક્ટરનું નામ અને પ્રિસ્ક્રિપ્શન રાખું છું.',
    ),
  ],
  transport: [
    step(
      'transport.fleet',
      nav('lorryReceipts'),
      'We are your lorries. We keep each trip’s diesel, toll and driver’s money apart, so that you see what it earned.',
      'हम आपकी गाड़ियाँ हैं। हर ट्रिप का डीज़ल, टोल और ड्राइवर का पैसा अलग रखते हैं, ताकि पता चले कितना बचा।',
      'અમે તમારી ગાડીઓ છીએ. દરેક ટ્રિપનું ડીઝલ, ટોલ અને ડ્રાઇવરના પૈસા અલગ રાખીએ છીએ, જેથી ખબર પડે કેટલું બચ્યું.',
    ),
  ],
  jewellery: [
    step(
      'jewellery.oldGold',
      nav('newInvoice'),
      'I take old gold into the bill: weigh it, and its value comes off the new ornament.',
      'मैं पुराना सोना बिल में ले लेता हूँ: तौल डालें, उसकी कीमत नए गहने में से घट जाएगी।',
      'હું જૂનું સોનું બિલમાં લઈ લઉં છું: વજન નાખો, તેની કિંમત નવા ઘરેણામાંથી ઘટી જશે.',
    ),
  ],
}
