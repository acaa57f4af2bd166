/*
 * Holds what each section of a trade adds to the tour, as a table keyed by trade and section code
 * joined with a dot, such as 'services.gym'. When tourFor builds a tour, it forms that key for
 * each of the shop's sections and takes the list it finds; a section without an entry adds
 * nothing. The keys are plain strings, so a misspelt one still compiles and is simply not found.
 * Step ids carry only the section's code, without the trade, so a code used by two trades needs
 * either the same step or a different id.
 */
import { nav, step, type TourStep } from './TourStep'

/**
 * One object stands under four keys, for kirana, retail, pharmacy and garments, so a change of
 * wording reaches all of them. A tour looks up a single trade and so meets it once for each
 * mention of the section, and allTourSteps folds the copies from several trades into one by their
 * id. The constant must stay above the table, which reads it while the module loads. A trade that
 * needs other words for its wholesale section should get a new step with an id of its own.
 */
const wholesale = step(
  'section.wholesale',
  nav('priceLists'),
  'We are your price levels. Each shop that you supply gets its own rate, and the bill takes it by itself.',
  'हम आपके दाम के स्तर हैं। जिस दुकान को आप माल देते हैं उसका अपना रेट होता है, और बिल उसे खुद ले लेता है।',
  'અમે તમારા ભાવના સ્તર છીએ. તમે જે દુકાનને માલ આપો છો તેનો પોતાનો રેટ હોય છે, અને બિલ તેને જાતે લઈ લે છે.',
)

/** What a section adds, by the trade and the section's code. */
export const TOUR_SECTION_STEPS: Readonly<Record<string, readonly TourStep[]>> = {
  'kirana.sweets': [
    step(
      'section.sweets',
      nav('jobOrders'),
      'I hold the cake and festival orders: what is wanted, for which day, and the advance that was paid.',
      'मैं केक और त्योहार के ऑर्डर रखता हूँ: क्या चाहिए, किस दिन, और कितना एडवांस मिला।',
      'હું કેક અને તહેવારના ઓર્ડર રાખું છું: શું જોઈએ, કયા દિવસે, અને કેટલું ઍડવાન્સ મળ્યું.',
    ),
  ],
  'kirana.delivery': [
    step(
      'section.delivery',
      nav('delivery'),
      'I am the morning round. Mark who took milk or a can, and the month’s bill makes itself.',
      'मैं सुबह का फेरा हूँ। किसने दूध या कैन लिया, निशान लगा दें, महीने का बिल अपने आप बन जाएगा।',
      'હું સવારનો ફેરો છું. કોણે દૂધ કે કૅન લીધું તે નિશાન કરો, મહિનાનું બિલ આપોઆપ બની જશે.',
    ),
  ],
  'kirana.wholesale': [wholesale],
  'retail.wholesale': [wholesale],
  'pharmacy.wholesale': [wholesale],
  'garments.wholesale': [wholesale],
  'retail.electronics': [
    step(
      'section.electronics',
      nav('newInvoice'),
      'I note the IMEI and the warranty on the bill, so that a customer who comes back is served at once.',
      'मैं बिल पर IMEI और वारंटी लिख लेता हूँ, ताकि ग्राहक लौटे तो तुरंत काम हो जाए।',
      'હું બિલ પર IMEI અને વૉરંટી લખી લઉં છું, જેથી ગ્રાહક પાછો આવે તો તરત કામ થાય.',
    ),
  ],
  'retail.building': [
    step(
      'section.building',
      nav('newInvoice'),
      'I turn square feet into boxes: type the room’s size, and the right number of tiles is on the bill.',
      'मैं वर्ग फुट को डिब्बों में बदलता हूँ: कमरे का नाप डालें, टाइल के सही डिब्बे बिल पर आ जाएँगे।',
      'હું ચોરસ ફૂટને બોક્સમાં ફેરવું છું: રૂમનું માપ નાખો, ટાઇલનાં સાચાં બોક્સ બિલ પર આવી જશે.',
    ),
  ],
  'retail.stationery': [
    step(
      'section.stationery',
      nav('items'),
      'I know packs and single pieces, and in which rack each one lies.',
      'मैं पैक और एक-एक नग दोनों जानता हूँ, और यह भी कि कौन सा किस रैक में है।',
      'હું પૅક અને એક-એક નંગ બંને જાણું છું, અને કયું કયા રૅકમાં છે તે પણ.',
    ),
  ],
  'retail.furniture': [
    step(
      'section.furniture',
      nav('salesOrders'),
      'I hold furniture orders until they are delivered and fitted, with what is still to be paid.',
      'फ़र्नीचर पहुँचने और लगने तक ऑर्डर मैं रखता हूँ, और कितना पैसा बाकी है यह भी।',
      'ફર્નિચર પહોંચે અને ફિટ થાય ત્યાં સુધી ઓર્ડર હું રાખું છું, અને કેટલા પૈસા બાકી છે તે પણ.',
    ),
  ],
  'retail.electricals': [
    step(
      'section.electricals',
      nav('newInvoice'),
      'I sell wire by the metre or by the roll, and keep the stock of both right.',
      'मैं तार मीटर से भी बेचता हूँ और रोल से भी, और दोनों का स्टॉक सही रखता हूँ।',
      'હું વાયર મીટરથી પણ વેચું છું અને રોલથી પણ, અને બંનેનો સ્ટૉક સાચો રાખું છું.',
    ),
  ],
  'retail.agri': [
    step(
      'section.agri',
      nav('stockPro'),
      'I keep the batch and expiry of seed and pesticide, and put your licence number on the bill.',
      'मैं बीज और कीटनाशक का बैच और एक्सपायरी रखता हूँ, और आपका लाइसेंस नंबर बिल पर डालता हूँ।',
      'હું બિયારણ અને જંતુનાશકનો બૅચ અને એક્સપાયરી રાખું છું, અને તમારો લાઇસન્સ નંબર બિલ પર મૂકું છું.',
    ),
  ],
  'retail.optical': [
    step(
      'section.optical',
      nav('jobOrders'),
      'I keep the eye numbers with the order, and remind you on the day the glasses are to be ready.',
      'मैं आँखों का नंबर ऑर्डर के साथ रखता हूँ, और जिस दिन चश्मा देना है उस दिन याद दिलाता हूँ।',
      'હું આંખના નંબર ઓર્ડર સાથે રાખું છું, અને જે દિવસે ચશ્માં આપવાનાં છે તે દિવસે યાદ કરાવું છું.',
    ),
  ],
  'retail.scrap': [
    step(
      'section.scrap',
      nav('newPurchaseBill'),
      'I buy scrap by weight at today’s rate, and write the self-invoice that GST asks for.',
      'मैं कबाड़ आज के रेट पर तौलकर खरीदता हूँ, और GST के लिए सेल्फ़-इनवॉइस खुद लिख देता हूँ।',
      'હું ભંગાર આજના રેટ પર તોલીને ખરીદું છું, અને GST માટે સેલ્ફ-ઇન્વૉઇસ જાતે લખી દઉં છું.',
    ),
  ],
  'retail.empties': [
    step(
      'section.empties',
      nav('empties'),
      'I count the cylinders and cans that are out, and whose deposit you hold for them.',
      'कितने सिलेंडर और कैन बाहर हैं और किसका डिपॉज़िट आपके पास है, मैं गिनता हूँ।',
      'કેટલાં સિલિન્ડર અને કૅન બહાર છે અને કોની ડિપૉઝિટ તમારી પાસે છે, હું ગણું છું.',
    ),
  ],
  'garments.textile': [
    step(
      'section.textile',
      nav('garments'),
      'I know the design number and the metres on each roll, and the day on which each buyer has to pay.',
      'मैं डिज़ाइन नंबर और हर थान के मीटर जानता हूँ, और यह भी कि किस व्यापारी को किस दिन पैसा देना है।',
      'હું ડિઝાઇન નંબર અને દરેક તાકાના મીટર જાણું છું, અને કયા વેપારીએ કયા દિવસે પૈસા આપવાના છે તે પણ.',
    ),
  ],
  'automobile.workshop': [
    step(
      'section.workshop',
      nav('garage'),
      'I am the workshop. A job card holds the work and the parts, and I remember when the next service is due.',
      'मैं वर्कशॉप हूँ। जॉब कार्ड में काम और पार्ट रहते हैं, और अगली सर्विस कब है यह मैं याद रखता हूँ।',
      'હું વર્કશૉપ છું. જૉબ કાર્ડમાં કામ અને પાર્ટ રહે છે, અને આગલી સર્વિસ ક્યારે છે તે હું યાદ રાખું છું.',
    ),
  ],
  'automobile.vehicles': [
    step(
      'section.vehicles',
      nav('autoParts'),
      'I sell vehicles: chassis and engine number, booking money and the finance stand on one paper.',
      'मैं गाड़ियाँ बेचता हूँ: चेसिस और इंजन नंबर, बुकिंग का पैसा और फ़ाइनेंस एक ही कागज़ पर।',
      'હું ગાડીઓ વેચું છું: ચેસિસ અને એન્જિન નંબર, બુકિંગના પૈસા અને ફાઇનાન્સ એક જ કાગળ પર.',
    ),
  ],
  'services.salon': [
    step(
      'section.salon',
      nav('salon'),
      'I am the appointment book. I know who comes when, who waits, and what each client had the last time.',
      'मैं अपॉइंटमेंट की डायरी हूँ। कौन कब आएगा, कौन इंतज़ार में है और पिछली बार क्या कराया था, सब मुझे पता है।',
      'હું અપૉઇન્ટમેન્ટની ડાયરી છું. કોણ ક્યારે આવશે, કોણ રાહ જુએ છે અને છેલ્લે શું કરાવ્યું હતું, બધું મને ખબર છે.',
    ),
  ],
  'services.gym': [
    step(
      'section.gym',
      nav('memberships'),
      'We are your members. We show whose pack ends this week, and the renewal bill is one tap away.',
      'हम आपके मेंबर हैं। इस हफ़्ते किसका पैक खत्म हो रहा है, हम दिखाते हैं, और रिन्यू का बिल एक टैप में बनता है।',
      'અમે તમારા મેમ્બર છીએ. આ અઠવાડિયે કોનું પૅક પૂરું થાય છે તે અમે બતાવીએ છીએ, અને રિન્યૂનું બિલ એક ટૅપમાં બને છે.',
    ),
  ],
  'services.coaching': [
    step(
      'section.coaching',
      nav('memberships'),
      'We are your students, batch by batch. We show whose fees are due, with the guardian’s number beside them.',
      'हम आपके छात्र हैं, बैच के हिसाब से। किसकी फ़ीस बाकी है हम दिखाते हैं, साथ में अभिभावक का नंबर भी।',
      'અમે તમારા વિદ્યાર્થીઓ છીએ, બૅચ પ્રમાણે. કોની ફી બાકી છે તે અમે બતાવીએ છીએ, સાથે વાલીનો નંબર પણ.',
    ),
  ],
  'services.subscription': [
    step(
      'section.subscription',
      nav('memberships'),
      'We are your subscribers, street by street. Whoever collects sees what each house has to pay.',
      'हम आपके ग्राहक हैं, गली-गली के हिसाब से। वसूली करने वाले को दिखता है किस घर से कितना लेना है।',
      'અમે તમારા સબ્સ્ક્રાઇબર છીએ, ગલી-ગલી પ્રમાણે. વસૂલી કરનારને દેખાય છે કયા ઘરેથી કેટલા લેવાના છે.',
    ),
  ],
  'services.rental': [
    step(
      'section.rental',
      nav('rentals'),
      'I know what is out on rent, when it comes back, and whose deposit you hold.',
      'क्या किराए पर गया है, कब लौटेगा और किसका डिपॉज़िट आपके पास है, मुझे सब पता है।',
      'શું ભાડે ગયું છે, ક્યારે પાછું આવશે અને કોની ડિપૉઝિટ તમારી પાસે છે, મને બધી ખબર છે.',
    ),
  ],
  'services.tailoring': [
    step(
      'section.tailoring',
      nav('jobOrders'),
      'I keep the measurements, the cloth and the day of the trial, so that nobody has to be measured twice.',
      'मैं नाप, कपड़ा और ट्रायल का दिन रखता हूँ, ताकि किसी का नाप दोबारा न लेना पड़े।',
      'હું માપ, કાપડ અને ટ્રાયલનો દિવસ રાખું છું, જેથી કોઈનું માપ ફરી લેવું ન પડે.',
    ),
  ],
  'services.events': [
    step(
      'section.events',
      nav('jobOrders'),
      'I am the event diary: the day, the hall, the guests, and which instalment comes next.',
      'मैं कार्यक्रमों की डायरी हूँ: दिन, हॉल, मेहमान, और अगली किस्त कब आनी है।',
      'હું કાર્યક્રમોની ડાયરી છું: દિવસ, હૉલ, મહેમાનો, અને આગલો હપ્તો ક્યારે આવવાનો છે.',
    ),
  ],
  'services.laundry': [
    step(
      'section.laundry',
      nav('laundry'),
      'I give every bag a number, and tell the customer when the clothes are ready.',
      'मैं हर बैग को नंबर देता हूँ, और कपड़े तैयार होते ही ग्राहक को बता देता हूँ।',
      'હું દરેક બૅગને નંબર આપું છું, અને કપડાં તૈયાર થતાં જ ગ્રાહકને કહી દઉં છું.',
    ),
  ],
  'services.manpower': [
    step(
      'section.manpower',
      nav('manpower'),
      'I turn attendance into the month’s bill, with PF, ESI and your service charge each on its own line.',
      'मैं हाज़िरी से महीने का बिल बनाता हूँ, PF, ESI और आपका सर्विस चार्ज अलग-अलग लाइन पर।',
      'હું હાજરીમાંથી મહિનાનું બિલ બનાવું છું, PF, ESI અને તમારો સર્વિસ ચાર્જ અલગ-અલગ લીટી પર.',
    ),
  ],
  'services.amc': [
    step(
      'section.amc',
      nav('amc'),
      'I remember every service contract: whose visit is due this week, and whose year is running out.',
      'मैं हर सर्विस कॉन्ट्रैक्ट याद रखता हूँ: इस हफ़्ते किसके यहाँ जाना है, और किसका साल पूरा हो रहा है।',
      'હું દરેક સર્વિસ કૉન્ટ્રાક્ટ યાદ રાખું છું: આ અઠવાડિયે કોને ત્યાં જવાનું છે, અને કોનું વર્ષ પૂરું થાય છે.',
    ),
  ],
  'services.agent': [
    step(
      'section.agent',
      nav('travel'),
      'I keep the fare, your fee and your commission apart on every ticket.',
      'हर टिकट पर किराया, आपकी फ़ीस और आपका कमीशन मैं अलग-अलग रखता हूँ।',
      'દરેક ટિકિટ પર ભાડું, તમારી ફી અને તમારું કમિશન હું અલગ-અલગ રાખું છું.',
    ),
  ],
  'services.recharge': [
    step(
      'section.recharge',
      nav('recharge'),
      'I count the day’s recharges, your commission and the cash that must be in the drawer.',
      'दिन के रिचार्ज, आपका कमीशन और गल्ले में कितनी नकदी होनी चाहिए, मैं गिनता हूँ।',
      'દિવસનાં રિચાર્જ, તમારું કમિશન અને ગલ્લામાં કેટલી રોકડ હોવી જોઈએ, હું ગણું છું.',
    ),
  ],
  'services.printing': [
    step(
      'section.printing',
      nav('jobOrders'),
      'I follow a print job from the proof to the delivery, and show what it cost you.',
      'मैं छपाई के काम के साथ प्रूफ़ से डिलीवरी तक चलता हूँ, और दिखाता हूँ कि उस पर कितना खर्च हुआ।',
      'હું છાપકામની સાથે પ્રૂફથી ડિલિવરી સુધી ચાલું છું, અને બતાવું છું કે તેના પર કેટલો ખર્ચ થયો.',
    ),
  ],
  'jewellery.diamonds': [
    step(
      'section.diamonds',
      nav('diamonds'),
      'I keep your parcels by carat, clarity and colour, and the broker’s share of each sale.',
      'मैं आपके पार्सल कैरट, क्लैरिटी और रंग के हिसाब से रखता हूँ, और हर बिक्री में दलाल का हिस्सा भी।',
      'હું તમારાં પાર્સલ કેરેટ, ક્લૅરિટી અને રંગ પ્રમાણે રાખું છું, અને દરેક વેચાણમાં દલાલનો ભાગ પણ.',
    ),
  ],
  'restaurant.rooms': [
    step(
      'section.rooms',
      nav('rooms'),
      'We are your rooms. We show which one is free tonight, and the meals go on the same bill as the stay.',
      'हम आपके कमरे हैं। आज रात कौन सा खाली है हम दिखाते हैं, और खाना भी ठहरने वाले बिल में ही जुड़ता है।',
      'અમે તમારા રૂમ છીએ. આજે રાત્રે કયો ખાલી છે તે અમે બતાવીએ છીએ, અને જમવાનું પણ રોકાણના બિલમાં જ ઉમેરાય છે.',
    ),
  ],
  'transport.courier': [
    step(
      'section.courier',
      nav('courier'),
      'I weigh the parcel, find its rate, and remember the cash that was collected on delivery.',
      'मैं पार्सल का वज़न लेकर रेट निकालता हूँ, और डिलीवरी पर मिली नकदी याद रखता हूँ।',
      'હું પાર્સલનું વજન લઈને રેટ કાઢું છું, અને ડિલિવરી પર મળેલી રોકડ યાદ રાખું છું.',
    ),
  ],
  'mandi.warehouse': [
    step(
      'section.warehouse',
      nav('warehouse'),
      'I know whose bags lie in which chamber, and what rent has come together.',
      'किसकी बोरियाँ किस चैंबर में हैं और कितना किराया बना, मुझे पता है।',
      'કોની ગૂણીઓ કઈ ચેમ્બરમાં છે અને કેટલું ભાડું થયું, મને ખબર છે.',
    ),
  ],
  'mandi.dairy': [
    step(
      'section.dairy',
      nav('dairy'),
      'I write down each farmer’s litres and fat, and every ten days I know what to pay.',
      'हर किसान का लीटर और फ़ैट मैं लिखता हूँ, और हर दस दिन पर बता देता हूँ कितना देना है।',
      'દરેક ખેડૂતના લિટર અને ફૅટ હું લખું છું, અને દર દસ દિવસે કહી દઉં છું કેટલું આપવાનું છે.',
    ),
  ],
}
