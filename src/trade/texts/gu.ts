export const gu: Readonly<Record<string, string>> = {
  "Check the doctor's registration number - it has digits, like MMC-123456":
    'ડૉક્ટરનો રજિસ્ટ્રેશન નંબર તપાસો - તેમાં આંકડા હોય છે, જેમ કે MMC-123456',
  '{0}: must be text': '{0}: અક્ષર લખો',
  '{0}: too long (max {1})': '{0}: બહુ લાંબું છે (વધુમાં વધુ {1})',
  '{0}: not in the right form': '{0}: સાચા રૂપમાં નથી',
  '{0}: not in the right form ({1})': '{0}: સાચા રૂપમાં નથી ({1})',
  '{0}: not a valid number - check the last digit': '{0}: નંબર સાચો નથી - છેલ્લો આંકડો તપાસો',
  '{0}: must be a whole number': '{0}: પૂરી સંખ્યા લખો',
  '{0}: must be at least {1}': '{0}: ઓછામાં ઓછું {1} હોવું જોઈએ',
  '{0}: must be at most {1}': '{0}: વધુમાં વધુ {1} હોઈ શકે',
  '{0}: must be a list': '{0}: યાદી હોવી જોઈએ',
  '{0}: too many (max {1})': '{0}: બહુ વધારે છે (વધુમાં વધુ {1})',
  '{0}: an entry is too long (max 30)': '{0}: એક નોંધ બહુ લાંબી છે (વધુમાં વધુ 30)',
  '{0}: not a valid date': '{0}: તારીખ સાચી નથી',
  '{0}: must be yes or no': '{0}: હા કે ના હોવું જોઈએ',
  '{0}: not one of the options': '{0}: આપેલા વિકલ્પોમાંથી નથી',
  'Unknown field {0}': 'અજાણી વિગત {0}',
  '{0} is not used by your trade': '{0} તમારા ધંધામાં વપરાતું નથી',
  '{0} is not used on this document': '{0} આ દસ્તાવેજ પર વપરાતું નથી',
  'An IMEI is 15 digits - dial *#06# on the phone to see it':
    'IMEI 15 આંકડાનો હોય છે - જોવા માટે ફોન પર *#06# ડાયલ કરો',
  'This IMEI is not valid - check the last digit': 'આ IMEI સાચો નથી - છેલ્લો આંકડો તપાસો',
  'A HUID is exactly 6 letters or digits': 'HUID બરાબર 6 અક્ષર કે આંકડાનો હોય છે',
  'A vehicle number looks like GJ01AB1234 - check what you typed':
    'વાહનનો નંબર GJ01AB1234 જેવો હોય છે - તમે લખેલું તપાસો',
  'This e-way bill number cannot be real - check it': 'આ ઈ-વે બિલ નંબર સાચો ન હોઈ શકે - તપાસો',
  'An e-way bill number is exactly 12 digits': 'ઈ-વે બિલ નંબર બરાબર 12 આંકડાનો હોય છે',
  '{0} is not a real date': '{0} સાચી તારીખ નથી',
  '{0} ({1}) is more than a year from today - check the year':
    '{0} ({1}) આજથી એક વર્ષથી વધુ દૂર છે - વર્ષ તપાસો',
  '{0} cannot be after today': '{0} આજ પછી ન હોઈ શકે',
  metre: 'મીટર',
  kg: 'કિલો',
  gram: 'ગ્રામ',
  litre: 'લીટર',
  'sq ft': 'sq ft',
  'sq m': 'sq m',
  Estimate: 'એસ્ટિમેટ',
  Quotation: 'ક્વોટેશન',
  'Proforma invoice': 'પ્રોફોર્મા બિલ',
  'Trade fields must be an object': 'ધંધાની વિગત સાચા રૂપમાં નથી',
  'Kirana store': 'કિરાણા દુકાન',
  'Retail shop': 'રિટેલ દુકાન',
  'Healthcare / Pharmacy': 'મેડિકલ / ફાર્મસી',
  'Restaurant / F&B': 'રેસ્ટોરન્ટ / ખાણીપીણી',
  'Garments / Cloth': 'રેડીમેડ / કાપડ',
  Automobile: 'ઓટોમોબાઇલ',
  'Salon & services': 'સલૂન અને સેવાઓ',
  'Transport / logistics': 'ટ્રાન્સપોર્ટ / માલ વહન',
  Jewellery: 'જ્વેલરી',
  'Contractor / builder': 'કોન્ટ્રાક્ટર / બિલ્ડર',
  'Mandi commission agent': 'માર્કેટ યાર્ડ આડતિયા',
  'Clinic / doctor': 'ક્લિનિક / ડૉક્ટર',
  'Manufacturer / factory': 'ઉત્પાદક / ફેક્ટરી',
  'Builder / real estate developer': 'બિલ્ડર / રિયલ એસ્ટેટ ડેવલપર',
  'Other — general shop': 'અન્ય — સામાન્ય દુકાન',
  Parts: 'પાર્ટ્સ',
  'Sell parts, tyres, batteries and oil': 'પાર્ટ્સ, ટાયર, બેટરી અને ઓઇલનું વેચાણ',
  Workshop: 'વર્કશોપ',
  'Repair and service: job cards, vehicle history, service reminders':
    'રિપેર અને સર્વિસ: જોબ કાર્ડ, વાહનનો ઇતિહાસ, સર્વિસની યાદ',
  Vehicles: 'વાહનો',
  'Sell new vehicles: chassis and engine no., booking, finance':
    'નવાં વાહનોનું વેચાણ: ચેસિસ અને એન્જિન નંબર, બુકિંગ, ફાઇનાન્સ',
  'Everyday kirana': 'રોજનું કિરાણા',
  'Groceries, loose goods and the credit book': 'કરિયાણું, છૂટક માલ અને ઉધાર ખાતું',
  'Sweets & bakery': 'મીઠાઈ અને બેકરી',
  'Cake and festive advance orders, with an advance taken':
    'કેક અને તહેવારના એડવાન્સ ઓર્ડર, એડવાન્સ રકમ સાથે',
  'Daily delivery': 'રોજની ડિલિવરી',
  'Milk, water cans, newspapers: a round each morning, one bill a month':
    'દૂધ, પાણીના કેન, છાપાં: રોજ સવારે ફેરી, મહિનાનું એક બિલ',
  Wholesale: 'હોલસેલ',
  'Sell to shops: a price level for each customer, schemes and free goods, dues by route and salesman':
    'દુકાનોને વેચાણ: દરેક ગ્રાહકનો અલગ ભાવ, સ્કીમ અને મફત માલ, રૂટ અને સેલ્સમેન પ્રમાણે બાકી',
  'Everyday retail': 'રોજનું રિટેલ',
  'Packaged goods, gifts and daily items': 'પેક માલ, ગિફ્ટ અને રોજની વસ્તુઓ',
  'Electronics & mobiles': 'ઇલેક્ટ્રોનિક્સ અને મોબાઇલ',
  'IMEI, warranty, EMI and old-phone exchange': 'IMEI, વોરંટી, EMI અને જૂના ફોનનું એક્સચેન્જ',
  'Hardware, paints & tiles': 'હાર્ડવેર, પેઇન્ટ અને ટાઇલ્સ',
  'Sq ft, metre, roll and bag; boxes from sq ft; shade code':
    'Sq ft, મીટર, રોલ અને બેગ; sq ft પરથી બોક્સ; શેડ કોડ',
  'Stationery & books': 'સ્ટેશનરી અને પુસ્તકો',
  'Packs and rack numbers': 'પેક અને રેક નંબર',
  Furniture: 'ફર્નિચર',
  'Model, finish, warranty; delivery and fitting charges':
    'મોડેલ, ફિનિશ, વોરંટી; ડિલિવરી અને ફિટિંગનો ખર્ચ',
  Electricals: 'ઇલેક્ટ્રિકલ સામાન',
  'Wire by metre or roll, model and warranty': 'મીટર કે રોલથી વાયર, મોડેલ અને વોરંટી',
  'Agri inputs': 'ખાતર-બિયારણ-દવા',
  'Fertiliser, seed, pesticide — bags, batch, expiry and licence numbers':
    'ખાતર, બિયારણ, જંતુનાશક — થેલી, બેચ, એક્સપાયરી અને લાઇસન્સ નંબર',
  Optical: 'ચશ્માં',
  'Frames, lenses, sunglasses — eye prescription and ready-on date':
    'ફ્રેમ, લેન્સ, ગોગલ્સ — આંખનો નંબર અને તૈયાર થવાની તારીખ',
  'Scrap / kabadi dealer': 'ભંગાર / સ્ક્રેપ ડીલર',
  "Old metal, paper and plastic bought by weight at the day's rate, reverse-charge self-invoice, sold to recyclers by weight":
    'જૂનું લોખંડ, કાગળ અને પ્લાસ્ટિક દિવસના ભાવે તોલીને ખરીદી, રિવર્સ ચાર્જનું સેલ્ફ-ઇન્વોઇસ, રિસાયક્લરને તોલીને વેચાણ',
  'Cylinders, cans and crates': 'સિલિન્ડર, કેન અને ક્રેટ',
  'LPG agency or can supplier: containers out on a deposit, exchanged empty for full, taken back with the refund':
    'LPG એજન્સી કે કેન સપ્લાયર: ડિપોઝિટ પર વાસણ, ખાલી સામે ભરેલું, પરત આવે ત્યારે ડિપોઝિટ પાછી',
  'Walk-in services': 'સીધા આવતા ગ્રાહકોની સેવા',
  'Salon, beauty, tailoring: services and products on one bill':
    'સલૂન, બ્યુટી, સિલાઈ: સેવા અને માલ એક જ બિલમાં',
  'Salon & beauty': 'સલૂન અને બ્યુટી',
  'Appointments and a walk-in queue, packages and wallet, rate card, client history':
    'એપોઇન્ટમેન્ટ અને કતાર, પેકેજ અને વૉલેટ, રેટ કાર્ડ, ગ્રાહકનો ઇતિહાસ',
  'Gym & fitness': 'જિમ અને ફિટનેસ',
  'Members on packs: renewals due, pause and resume':
    'પેકવાળા સભ્યો: રિન્યૂની તારીખ, અટકાવવું અને ફરી શરૂ કરવું',
  'Coaching & tuition': 'કોચિંગ અને ટ્યૂશન',
  "Students, class or batch, the guardian's phone and fees": 'વિદ્યાર્થી, વર્ગ કે બેચ, વાલીનો ફોન અને ફી',
  'Cable TV & internet': 'કેબલ TV અને ઇન્ટરનેટ',
  'Subscribers on monthly plans, collection by area': 'માસિક પ્લાનના ગ્રાહકો, વિસ્તાર પ્રમાણે ઉઘરાણી',
  Rentals: 'ભાડે આપવું',
  'Tent house, equipment, costumes, cameras: out and back, deposit, rent by day or hour':
    'મંડપ, સાધનો, ડ્રેસ, કેમેરા: આપવું અને પાછું લેવું, ડિપોઝિટ, દિવસ કે કલાકનું ભાડું',
  'Tailoring & boutique': 'સિલાઈ અને બુટિક',
  'Tailoring orders: measurements, cloth received, trial and delivery day, karigar pay':
    'સિલાઈના ઓર્ડર: માપ, મળેલું કાપડ, ટ્રાયલ અને ડિલિવરીનો દિવસ, કારીગરની મજૂરી',
  'Weddings & events': 'લગ્ન અને પ્રસંગો',
  'Event bookings: day, venue, guests, per-plate or per-day rate, advance in instalments, vendors; halls too':
    'પ્રસંગ બુકિંગ: દિવસ, સ્થળ, મહેમાન, પ્લેટ કે દિવસનો ભાવ, હપ્તામાં એડવાન્સ, વેન્ડર; હૉલ પણ',
  'Laundry & dry cleaning': 'લોન્ડ્રી અને ડ્રાય ક્લીનિંગ',
  'Bags with a tag number, a rate list, express surcharge, pickup and delivery, a ready message and a monthly account':
    'ટેગ નંબરવાળી બેગ, ભાવ યાદી, એક્સપ્રેસનો અલગ ચાર્જ, પિકઅપ અને ડિલિવરી, તૈયાર થયાનો મેસેજ અને માસિક ખાતું',
  'Manpower, security & housekeeping agency': 'મેનપાવર, સિક્યોરિટી અને હાઉસકીપિંગ એજન્સી',
  'Contracts by post and shift, attendance, and a monthly bill with PF, ESI, bonus and service charge as separate lines':
    'પોસ્ટ અને શિફ્ટના કોન્ટ્રાક્ટ, હાજરી, અને PF, ESI, બોનસ અને સર્વિસ ચાર્જની અલગ લાઇનોવાળું માસિક બિલ',
  'Appliance service (AMC)': 'ઉપકરણ સર્વિસ (AMC)',
  'Yearly service contracts: visit schedule, visit tickets with parts used, site addresses and renewal':
    'વાર્ષિક સર્વિસ કોન્ટ્રાક્ટ: વિઝિટનો સમય, વપરાયેલા પાર્ટ્સ સાથે વિઝિટ ટિકિટ, સાઇટનાં સરનામાં અને રિન્યૂ',
  'Travel agent & ticket booking': 'ટ્રાવેલ એજન્ટ અને ટિકિટ બુકિંગ',
  'Bookings for air, bus, train, hotel, visa and passport: the fare goes to the supplier, your service fee is billed, and the commission from the supplier is billed to the supplier':
    'વિમાન, બસ, ટ્રેન, હોટેલ, વિઝા અને પાસપોર્ટનું બુકિંગ: ભાડું સપ્લાયરને, તમારી સર્વિસ ફીનું બિલ ગ્રાહકને, અને કમિશનનું બિલ સપ્લાયરને',
  'Recharge, DTH & CSC centre': 'રિચાર્જ, DTH અને CSC સેન્ટર',
  'Mobile and DTH recharge, bill payment, CSC and cyber cafe work: a prepaid wallet, your fee and commission, and a day-end cash count':
    'મોબાઇલ અને DTH રિચાર્જ, બિલ ભરવું, CSC અને સાયબર કાફેનું કામ: પ્રીપેડ વૉલેટ, તમારી ફી અને કમિશન, અને દિવસના અંતે રોકડની ગણતરી',
  'Printing press & packaging': 'પ્રિન્ટિંગ પ્રેસ અને પેકેજિંગ',
  'Print jobs: size, paper weight, colours, quantity, plates and setup charge, proofs, paper and ink used, job costing and a delivery challan':
    'છાપકામ: સાઇઝ, કાગળનું વજન, રંગ, જથ્થો, પ્લેટ અને સેટઅપનો ચાર્જ, પ્રૂફ, વપરાયેલો કાગળ અને શાહી, કામની પડતર અને ડિલિવરી ચલણ',
  'Everyday pharmacy': 'રોજનો મેડિકલ સ્ટોર',
  'Medicines over the counter': 'કાઉન્ટર પર દવાઓ',
  'Wholesale distributor': 'હોલસેલ ડિસ્ટ્રિબ્યુટર',
  'Sell to chemists and clinics: a price level for each customer, schemes and free goods, dues by route and salesman':
    'કેમિસ્ટ અને ક્લિનિકને વેચાણ: દરેક ગ્રાહકનો અલગ ભાવ, સ્કીમ અને મફત માલ, રૂટ અને સેલ્સમેન પ્રમાણે બાકી',
  'Everyday garments': 'રોજનાં રેડીમેડ કપડાં',
  'Clothes by size and colour, over the counter': 'સાઇઝ અને રંગ પ્રમાણે કપડાં, કાઉન્ટર પર',
  'Cloth trader (textile)': 'કાપડ વેપારી (ટેક્સટાઇલ)',
  'Design number and quality, payment terms of 30, 45 or 60 days with a discount for paying early; cloth rolls, agents and job work':
    'ડિઝાઇન નંબર અને ક્વૉલિટી, 30, 45 કે 60 દિવસની ઉધારી અને વહેલા ચુકવણી પર છૂટ; કાપડના તાકા, એજન્ટ અને જોબ વર્ક',
  'Jewellery shop': 'જ્વેલરીની દુકાન',
  'Gold, silver and platinum ornaments from the daily metal rate':
    'રોજના ભાવે સોનું, ચાંદી અને પ્લેટિનમનાં ઘરેણાં',
  'Diamonds & gems': 'હીરા અને રત્નો',
  'Parcels by carat with size, clarity, colour and certificate; sales and job work billed per carat; broker commission':
    'કેરેટના પાર્સલ, સાઇઝ, ક્લેરિટી, રંગ અને સર્ટિફિકેટ સાથે; વેચાણ અને જોબ વર્કનું બિલ કેરેટ દીઠ; દલાલનું કમિશન',
  Restaurant: 'રેસ્ટોરન્ટ',
  'Tables, kitchen tickets and the menu': 'ટેબલ, કિચન ટિકિટ અને મેનુ',
  Rooms: 'રૂમ',
  'Lodge or guest house: room board, check-in and check-out, one bill a stay':
    'લોજ કે ગેસ્ટ હાઉસ: રૂમ બોર્ડ, ચેક-ઇન અને ચેક-આઉટ, આખા રોકાણનું એક બિલ',
  'Goods transport': 'માલ ટ્રાન્સપોર્ટ',
  'Lorry receipts, freight bills and the fleet': 'બિલ્ટી (LR), ભાડા બિલ અને ગાડીઓ',
  'Courier & cargo': 'કુરિયર અને કાર્ગો',
  'Parcels with a weight-slab rate chart, cash on delivery and its remittance, franchise commission':
    'વજનના સ્લેબ પ્રમાણે ભાવવાળા પાર્સલ, કેશ ઓન ડિલિવરી અને તેની ચુકવણી, ફ્રેન્ચાઇઝી કમિશન',
  'Arrivals, auction sales, buyer bills and pattis for the farmers':
    'આવક, હરાજીનું વેચાણ, ખરીદનારનાં બિલ અને ખેડૂતોની પટ્ટી',
  'Cold store / warehouse': 'કોલ્ડ સ્ટોર / ગોદામ',
  'Goods of depositors by lot and bag count, rent per bag per season, loans against the stock':
    'જમા કરનારનો માલ લોટ અને થેલી પ્રમાણે, થેલી દીઠ સિઝનનું ભાડું, માલ સામે ધિરાણ',
  'Dairy collection centre': 'દૂધ કલેક્શન સેન્ટર',
  'Milk from farmers by litre with fat and SNF, a 10-day payment cycle, cattle feed on credit':
    'ખેડૂતો પાસેથી લિટરમાં દૂધ, ફેટ અને SNF સાથે, 10 દિવસે ચુકવણી, ઉધાર પર પશુ આહાર',
  'Doctor / OPD': 'ડૉક્ટર / OPD',
  'Patients, visits, consultation and procedure bills, follow-ups':
    'દર્દી, વિઝિટ, ફી અને પ્રોસિજરનાં બિલ, ફોલો-અપ',
  'Pathology / diagnostic lab': 'પેથોલોજી / તપાસ લેબ',
  'A test list with sample and report numbers, results and a report slip':
    'તપાસની યાદી, સેમ્પલ અને રિપોર્ટ નંબર, પરિણામ અને રિપોર્ટ સ્લિપ',
  'Dental clinic': 'દાંતનું ક્લિનિક',
  'Treatment plans of visits with a procedure list, a tooth and a note for each visit':
    'વિઝિટવાળા સારવાર પ્લાન, પ્રોસિજરની યાદી, દરેક વિઝિટનો દાંત અને નોંધ',
  Physiotherapy: 'ફિઝિયોથેરાપી',
  'Therapy plans of sessions with a procedure list and a note for each session':
    'સેશનવાળા થેરાપી પ્લાન, પ્રોસિજરની યાદી અને દરેક સેશનની નોંધ',
  'Vet / animal clinic': 'પશુ ક્લિનિક',
  'The animal and its owner, treatment plans of visits with a procedure list and a note':
    'પશુ અને તેના માલિક, વિઝિટવાળા સારવાર પ્લાન, પ્રોસિજરની યાદી અને નોંધ',
  Factory: 'ફેક્ટરી',
  'Make goods from raw material: recipe (bill of materials), production entries, wastage and scrap':
    'કાચા માલમાંથી માલ બનાવવો: રેસિપી (bill of materials), ઉત્પાદનની એન્ટ્રી, વેસ્ટેજ અને સ્ક્રેપ',
  'Job work': 'જોબ વર્ક',
  'Goods sent to a job worker or received to process: challan out and in, return tracking, due-back days and ITC-04 data':
    'જોબ વર્કરને મોકલેલો કે કામ માટે આવેલો માલ: જવા-આવવાનું ચલણ, પરત પર નજર, પરત કરવાના દિવસ અને ITC-04નો ડેટા',
  'Mill & processing': 'મિલ અને પ્રોસેસિંગ',
  'Weighbridge slip, yield and recovery, by-products, grinding for the customer':
    'વજન કાંટાની સ્લિપ, ઊપજ અને રિકવરી, આડપેદાશ, ગ્રાહક માટે દળામણ',
  'Tiles & ceramics': 'ટાઇલ્સ અને સિરામિક',
  'Shade, calibre and grade; cartons and pallets on each truck; the broker or agent commission; truck-wise loading':
    'શેડ, કેલિબર અને ગ્રેડ; દરેક ટ્રકમાં કાર્ટન અને પેલેટ; દલાલ કે એજન્ટનું કમિશન; ટ્રક પ્રમાણે લોડિંગ',
  Chemicals: 'કેમિકલ',
  'Batch, test certificate and safety sheet; drums, bags and boxes; a hazardous-goods note on the loading list and the challan':
    'બેચ, ટેસ્ટ સર્ટિફિકેટ અને સેફ્ટી શીટ; ડ્રમ, બેગ અને બોક્સ; લોડિંગ લિસ્ટ અને ચલણ પર જોખમી માલની નોંધ',
}
