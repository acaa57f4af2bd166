/*
 * Lists the kinds of shop that a person can choose from when setting up a business, each tied to a
 * trade and to sections of it. The shops are written in groups by trade, in short rows made by one
 * helper. When the module loads, a second helper flattens the groups into a single list and adds
 * to each row its trade and whether that trade is held back. Lookups by key work on that finished
 * list. Helpers, table and list are constants that run at load, so each has to stand above the one
 * that uses it.
 */
import { trk } from '#/i18n/tr'
import { tradeOffered } from '#/trade/rules/templateFor'
import type { TradeKey } from '#/trade/rules/tradeKeys'

/** A kind of shop in the words that people use, with the trade and the sections that it stands for. */
export interface ShopType {
  /**
   * Names the shop, not its trade or its section, though the three share words. "dairy" is the
   * milk parlour under kirana, while the section "dairy" belongs to mandi and is used by the shop
   * "milkcollection"; "restaurant" and "mandi" are both a shop and a trade. Has to be unique over
   * all the groups, since shopTypeOf stops at the first match, and no type enforces that.
   */
  readonly key: string
  /**
   * Goes through trk in the table, unlike the search words, which are bare strings that already
   * mix the languages. Change the text and its translations have to follow. A label may name two
   * things at once, such as "Tyres & batteries", where both lead to the same trade and sections.
   */
  readonly label: string
  /**
   * Tells apart shops whose labels lie close together: "Cloth trader" sells in rolls to other
   * traders, "Saree & dress material" by the metre. Passed through trk like the label, and just as
   * much in need of a translation when it changes.
   */
  readonly sub: string
  /** What else people type for it, in their own language too. */
  readonly words: readonly string[]
  readonly trade: TradeKey
  /** None: those that a new shop of the trade starts with. */
  readonly sections: readonly string[]
  /** Its main goods are outside GST. */
  readonly note: boolean
  /**
   * True when tradeOffered turns the shop's trade down. It follows the trade, so the shops of one
   * group are hidden together and a single shop cannot be. Hidden shops stay in SHOP_TYPES and
   * shopTypeOf still finds them; whoever shows the list has to look at this flag. It is worked out
   * once, at load, and does not change while the program runs.
   */
  readonly hidden: boolean
}

/**
 * One text for both shops that carry the note, the petrol pump and the liquor shop, which is why
 * it speaks of fuel and liquor together. The row holds only a yes or no, not the text, so marking
 * a shop of some other goods would show words that do not fit it; widen the text first. It sits
 * outside the table and reaches a screen only where the flag is read.
 */
export const OUTSIDE_GST_NOTE = trk(
  'Petrol, diesel and liquor are outside GST. Orvanta bills what you sell under GST, such as lubricants and shop items.',
)

/**
 * Makes a row without trade and hidden, which typed adds later; its return type is also what the
 * table is checked against. The words come as one string and are cut at a comma followed by a
 * blank: "pani, mineral water, jar" gives three entries, and "mineral water" stays whole. A comma
 * without the blank would leave two words stuck together as one, and a comma and blank at the end
 * would add an empty entry. The note comes last, so a shop that sets it has to pass its sections
 * too, even when there are none.
 */
const shop = (
  key: string,
  label: string,
  sub: string,
  words: string,
  sections: readonly string[] = [],
  note = false,
) => ({ key, label, sub, words: words.split(', '), sections, note })

/**
 * The check by satisfies refuses a group that is no TradeKey but lets a trade be absent, and it
 * keeps the exact keys, so typed sees no group that might be undefined. Section codes are plain
 * strings here; setup.test.ts holds them against what the trade offers. Words may repeat between
 * shops, as "cutlery" does under cosmetics and utensils, so that a search can bring up both.
 * Leaving out "general" matters: for the lodge's ["rooms"], setupQuestionShown shows the question
 * on rooms but not those on tables and fssai, while the hotel's ["general", "rooms"] shows all
 * three.
 */
const SHOPS = {
  kirana: [
    shop(
      'grocery',
      trk('Kirana / grocery'),
      trk('Rice, dal, oil and daily needs'),
      'provision, ration, general store, supermarket, mini mart, rashan, kariyana, किराना, राशन, परचून, કિરાણા, કરિયાણું, કરિયાણા, રાશન, anaj, daily needs, अनाज, जनरल स्टोर, અનાજ, જનરલ સ્ટોર, પ્રોવિઝન',
    ),
    shop(
      'dairy',
      trk('Milk & dairy parlour'),
      trk('Milk, curd, paneer; daily delivery'),
      'doodh, milk, milkman, dahi, ghee, दूध, डेयरी, दही, દૂધ, ડેરી, દહીં, paneer, chaas, पनीर, પનીર, છાશ',
      ['general', 'delivery'],
    ),
    shop(
      'water',
      trk('Water can supplier'),
      trk('20-litre cans on a daily round'),
      'pani, mineral water, jar, पानी, पानी के कैन, પાણી, પાણીના જગ',
      ['general', 'delivery'],
    ),
    shop(
      'newspaper',
      trk('Newspaper agency'),
      trk('Papers on a daily round, one bill a month'),
      'akhbar, chhapa, magazine, अख़बार, अखबार, છાપાં, અખબાર, paper, chhapu, akhbaar, समाचार पत्र, છાપું',
      ['general', 'delivery'],
    ),
    shop(
      'sweets',
      trk('Sweets & namkeen'),
      trk('Mithai, farsan and festive orders'),
      'mithai, farsan, halwai, namkeen, मिठाई, नमकीन, हलवाई, મીઠાઈ, ફરસાણ, કંદોઈ',
      ['general', 'sweets'],
    ),
    shop(
      'bakery',
      trk('Bakery & cakes'),
      trk('Bread, biscuits and cake orders'),
      'cake, bread, pastry, बेकरी, केक, બેકરી, કેક, ब्रेड, બ્રેડ',
      ['general', 'sweets'],
    ),
    shop(
      'vegetables',
      trk('Fruits & vegetables'),
      trk('Sold loose by weight'),
      'sabzi, bhaji, fal, shak, सब्ज़ी, सब्जी, फल, શાકભાજી, ફળ, sabji, tarkari, शाक, શાક',
    ),
    shop(
      'dryfruits',
      trk('Dry fruits & spices'),
      trk('Sold loose or in packets'),
      'masala, kaju badam, मसाला, मेवा, સૂકો મેવો, મસાલા, mewa, mevo, meva',
    ),
    shop(
      'paan',
      trk('Paan & cold drinks'),
      trk('Small daily sales at the counter'),
      'pan galla, cold drink, tea stall, पान, कोल्ड ड्रिंक, પાન, ગલ્લો, ઠંડા પીણાં, bidi, cigarette, सिगरेट, બીડી, સિગારેટ',
    ),
    shop(
      'meat',
      trk('Meat, fish & eggs'),
      trk('Sold by weight'),
      'chicken, mutton, machhi, anda, मांस, मछली, अंडे, મટન, માછલી, ઈંડાં, fish, murga, gosht, चिकन, मटन, मुर्गा, ચિકન, murgi, मुर्गी, મરઘી',
    ),
    shop(
      'fmcg',
      trk('FMCG distributor'),
      trk('Grocery sold to shops, by route'),
      'wholesale, stockist, agency, थोक, डिस्ट्रिब्यूटर, હોલસેલ, ડિસ્ટ્રિબ્યુટર',
      ['general', 'wholesale'],
    ),
  ],
  retail: [
    shop(
      'mobile',
      trk('Mobile shop'),
      trk('Phones, covers, chargers; IMEI and warranty'),
      'phone, smartphone, accessories, मोबाइल, फ़ोन, મોબાઇલ, ફોન, mobail',
      ['general', 'electronics'],
    ),
    shop(
      'electronics',
      trk('TV, fridge & electronics'),
      trk('Appliances with serial number and warranty'),
      'ac, television, washing machine, appliance, टीवी, फ्रिज, ટીવી, ફ્રિજ, electronic, इलेक्ट्रॉनिक्स, ઇલેક્ટ્રોનિક્સ, ઈલેક્ટ્રોનિક',
      ['general', 'electronics'],
    ),
    shop(
      'computer',
      trk('Computers & printers'),
      trk('Laptops, parts and accessories'),
      'laptop, cctv, camera, कंप्यूटर, लैपटॉप, કમ્પ્યુટર, લેપટોપ',
      ['general', 'electronics'],
    ),
    shop(
      'hardware',
      trk('Hardware & sanitary'),
      trk('Pipes, taps, tools and fittings'),
      'plumbing, nut bolt, sanitary, cement, हार्डवेयर, सेनेटरी, सीमेंट, હાર્ડવેર, સેનેટરી, સિમેન્ટ, loha, lokhand, लोहा, લોખંડ, sariya, saliya, सरिया, સળિયા',
      ['general', 'building'],
    ),
    shop(
      'paint',
      trk('Paint shop'),
      trk('Shades and tints by tin'),
      'colour, rang, पेंट, रंग, પેઇન્ટ, રંગ, કલર',
      ['general', 'building'],
    ),
    shop(
      'tiles',
      trk('Tiles & marble'),
      trk('Boxes worked out from sq ft'),
      'granite, marble, kota, टाइल्स, मार्बल, पत्थर, ટાઇલ્સ, માર્બલ, પથ્થર',
      ['general', 'building'],
    ),
    shop(
      'plywood',
      trk('Plywood & timber'),
      trk('Sheets, laminates and wood'),
      'ply, lakdi, sunmica, प्लाईवुड, लकड़ी, પ્લાયવુડ, લાકડું, glass, kanch, काँच, કાચ',
      ['general', 'building'],
    ),
    shop(
      'electrical',
      trk('Electrical shop'),
      trk('Wire, switches, fans and lights'),
      'bijli, wire, bulb, fan, switch, बिजली, तार, पंखा, ઇલેક્ટ્રિક, વાયર, પંખા, vijli, वायरिंग, વીજળી, solar, सोलर, સોલાર',
      ['general', 'electricals'],
    ),
    shop(
      'stationery',
      trk('Stationery & books shop'),
      trk('Notebooks, pens and school kits'),
      'stationary, pen, notebook, school, book depot, स्टेशनरी, किताब, कॉपी, नोटबुक, पेन, સ્ટેશનરી, ચોપડા, પુસ્તક, નોટબુક, પેન, kitab, pustak, स्कूल, સ્કૂલ',
      ['general', 'stationery'],
    ),
    shop(
      'furniture',
      trk('Furniture shop'),
      trk('Sofas, beds, mattresses; delivery and fitting'),
      'sofa, bed, mattress, gadla, फ़र्नीचर, गद्दे, ફર્નિચર, ગાદલાં',
      ['general', 'furniture'],
    ),
    shop(
      'fertiliser',
      trk('Fertiliser, seeds & pesticide'),
      trk('Batch, expiry and licence numbers'),
      'khad, beej, kheti dawai, agro, agri, खाद, बीज, कीटनाशक, ખાતર, બિયારણ, ખેતીની દવા, fertilizer, khatar, cattle feed, pashu aahar, पशु आहार, પશુ આહાર, ખાણદાણ',
      ['general', 'agri'],
    ),
    shop(
      'optician',
      trk('Optician / spectacles'),
      trk('Frames and lenses by prescription'),
      'optical, opticals, specs, chashma, glasses, lens, eye, चश्मा, चश्मे, ચશ્માં, ચશ્મા',
      ['general', 'optical'],
    ),
    shop(
      'gifts',
      trk('Gifts & toys'),
      trk('Toys, gifts and fancy goods'),
      'novelty, fancy, khilona, गिफ़्ट, खिलौने, ગિફ્ટ, રમકડાં, ramakda, toy, तोहफ़े, ભેટ, watch, ghadi, घड़ी, ઘડિયાળ, pooja, phool, flowers, पूजा, फूल, પૂજા, ફૂલ, online, ghar se bechna, ऑनलाइन, ઓનલાઇન, ઑનલાઇન',
    ),
    shop(
      'cosmetics',
      trk('Cosmetics & imitation jewellery'),
      trk('Beauty products and bangles'),
      'beauty, makeup, bangles, कॉस्मेटिक, चूड़ी, કોસ્મેટિક, બંગડી, cutlery, bangdi, churi, कटलरी, કટલરી',
    ),
    shop(
      'utensils',
      trk('Utensils & crockery'),
      trk('Steel, plastic and kitchen goods'),
      'bartan, vasan, steel, crockery, बर्तन, વાસણ, cutlery, कटलरी, કટલરી, plastic, प्लास्टिक, પ્લાસ્ટિક',
    ),
    shop(
      'sports',
      trk('Sports & cycles'),
      trk('Cricket, fitness gear and bicycles'),
      'cricket, cycle, bicycle, खेल, साइकिल, રમતગમત, સાયકલ',
    ),
    shop(
      'petshop',
      trk('Pet shop'),
      trk('Pet food and accessories'),
      'dog, cat, aquarium, पालतू, કૂતરા, પાલતુ',
    ),
    shop(
      'gas',
      trk('Gas agency / cylinders'),
      trk('Cylinders exchanged empty for full'),
      'lpg, gas cylinder, oxygen, गैस, सिलेंडर, ગેસ, સિલિન્ડર, બાટલા',
      ['general', 'empties'],
    ),
    shop(
      'scrap',
      trk('Scrap / kabadi'),
      trk('Bought and sold by weight'),
      'bhangar, raddi, kabadi, कबाड़ी, रद्दी, भंगार, ભંગાર, પસ્તી',
      ['general', 'scrap'],
    ),
  ],
  garments: [
    shop(
      'clothes',
      trk('Readymade clothes'),
      trk("Shirts, kurtis, kids' wear by size"),
      'kapda, boutique, kurti, jeans, dress, कपड़े, कपड़ा, रेडीमेड, કપડાં, રેડીમેડ, kapde, garments, uniform, school dress, यूनिफ़ॉर्म, स्कूल ड्रेस, યુનિફોર્મ, સ્કૂલ ડ્રેસ, online, ghar se bechna, ऑनलाइन, ઓનલાઇન, ઑનલાઇન',
    ),
    shop(
      'saree',
      trk('Saree & dress material'),
      trk('Sarees, suits and cloth by metre'),
      'sari, suit, cloth, kapda, साड़ी, कपड़ा, સાડી, કાપડ, dupatta, chaniya choli, दुपट्टा, દુપટ્ટા',
    ),
    shop(
      'footwear',
      trk('Footwear'),
      trk('Shoes and chappals by size'),
      'shoes, chappal, sandal, bags, जूते, चप्पल, બૂટ, ચપ્પલ, champal, joota, jute, juta, mojdi, boot, जूता, चंपल, ચંપલ, પગરખાં, જૂતાં',
    ),
    shop(
      'textile',
      trk('Cloth trader'),
      trk('Cloth sold in rolls to other traders'),
      'fabric, grey cloth, market, कपड़ा व्यापारी, थान, કાપડ વેપારી, તાકા, textile, loom, टेक्सटाइल, ટેક્સટાઇલ',
      ['general', 'textile'],
    ),
  ],
  restaurant: [
    shop(
      'restaurant',
      trk('Restaurant / dhaba'),
      trk('Tables, kitchen tickets and parcels'),
      'hotel, dhaba, food, thali, रेस्टोरेंट, ढाबा, होटल, રેસ્ટોરન્ટ, ઢાબા, હોટેલ, હોટલ, bhojanalay, khana, भोजनालय, ભોજનાલય',
      ['general'],
    ),
    shop(
      'cafe',
      trk('Café / tea shop'),
      trk('Quick bills at the counter'),
      'cafe, coffee, chai, tea, juice, कैफ़े, चाय, કાફે, ચા, જ્યૂસ',
      ['general'],
    ),
    shop(
      'fastfood',
      trk('Fast food & snacks'),
      trk('Pizza, burger, chaat, ice cream'),
      'pizza, burger, chaat, ice cream, nasta, फ़ास्ट फ़ूड, चाट, नाश्ता, ફાસ્ટ ફૂડ, નાસ્તો, આઈસ્ક્રીમ',
      ['general'],
    ),
    shop(
      'catering',
      trk('Caterer / tiffin'),
      trk('Meals and plates, billed on the spot'),
      'tiffin, mess, caterers, कैटरिंग, टिफ़िन, કેટરિંગ, ટિફિન, catering, rasoiya, रसोइया, રસોઈયા',
      ['general'],
    ),
    shop(
      'hotel',
      trk('Hotel with rooms'),
      trk('Food and rooms on one bill'),
      'lodge, guest house, guesthouse, resort, rooms, होटल, गेस्ट हाउस, હોટેલ, હોટલ, ગેસ્ટ હાઉસ',
      ['general', 'rooms'],
    ),
    shop(
      'lodge',
      trk('Lodge / guest house'),
      trk('Rooms only: check-in and check-out'),
      'lodging, dharamshala, pg, hostel, homestay, लॉज, धर्मशाला, લોજ, ધર્મશાળા',
      ['rooms'],
    ),
  ],
  pharmacy: [
    shop(
      'medical',
      trk('Medical store'),
      trk('Medicines with batch and expiry'),
      'medicine, chemist, dawa, pharmacy, दवा, दवाई, मेडिकल, દવા, મેડિકલ, dawai, davao, दवाइयाँ, દવાઓ',
    ),
    shop(
      'ayurvedic',
      trk('Ayurvedic & homeopathic'),
      trk('Herbal medicines and remedies'),
      'herbal, homeopathy, ayurved, आयुर्वेदिक, होम्योपैथिक, આયુર્વેદિક, હોમિયોપેથિક',
    ),
    shop(
      'surgical',
      trk('Surgical & medical equipment'),
      trk('Gloves, syringes, wheelchairs'),
      'medical equipment, सर्जिकल, સર્જિકલ',
    ),
    shop(
      'pharmawholesale',
      trk('Pharma distributor'),
      trk('Medicines sold to chemists and clinics'),
      'medicine wholesale, pharma, stockist, दवा थोक, દવા હોલસેલ',
      ['general', 'wholesale'],
    ),
  ],
  automobile: [
    shop(
      'autoparts',
      trk('Auto parts'),
      trk('Spares found by vehicle and part number'),
      'spare parts, spares, bike parts, ऑटो पार्ट्स, स्पेयर, ઓટો પાર્ટ્સ, સ્પેર',
      ['parts'],
    ),
    shop(
      'tyres',
      trk('Tyres & batteries'),
      trk('Tyres, tubes and batteries with warranty'),
      'tyre, tire, battery, tube, टायर, बैटरी, ટાયર, બેટરી, puncture, panchar, पंचर, પંચર',
      ['parts'],
    ),
    shop(
      'garage',
      trk('Garage / service centre'),
      trk('Job cards, parts and labour on one bill'),
      'mechanic, car wash, repair, service station, गैराज, गैरेज, मैकेनिक, ગેરેજ, મિકેનિક, gadi repair, गाड़ी मरम्मत, ગાડી રિપેર',
      ['parts', 'workshop'],
    ),
    shop(
      'showroom',
      trk('Bike / car showroom'),
      trk('New vehicles, finance and service'),
      'vehicle dealer, scooter, bike, car, tractor, शोरूम, गाड़ी, શોરૂમ, ગાડી, બાઇક',
      ['parts', 'workshop', 'vehicles'],
    ),
  ],
  services: [
    shop(
      'salon',
      trk('Salon / beauty parlour'),
      trk('Appointments, services and products'),
      'parlour, barber, hair, spa, beauty, सैलून, पार्लर, नाई, સલૂન, પાર્લર, hajam, nai, valand, हजाम, ब्यूटी पार्लर, હજામ, વાળંદ, બ્યુટી પાર્લર, parlor',
      ['general', 'salon'],
    ),
    shop(
      'gym',
      trk('Gym / yoga'),
      trk('Members, packs and renewals'),
      'fitness, yoga, zumba, जिम, योग, જિમ, યોગ, kasrat, vyayam, व्यायामशाला, વ્યાયામશાળા',
      ['general', 'gym'],
    ),
    shop(
      'coaching',
      trk('Coaching / tuition classes'),
      trk('Students, batches and fees'),
      'tuition, school, academy, class, dance, कोचिंग, ट्यूशन, કોચિંગ, ટ્યૂશન, ક્લાસ, tution, स्कूल, સ્કૂલ',
      ['general', 'coaching'],
    ),
    shop(
      'cable',
      trk('Cable / broadband operator'),
      trk('Monthly plans collected by area'),
      'internet, wifi, cable tv, केबल, इंटरनेट, કેબલ, ઇન્ટરનેટ',
      ['general', 'subscription'],
    ),
    shop(
      'tent',
      trk('Tent house / rentals'),
      trk('Given on hire, with a deposit'),
      'mandap, hire, camera rent, costume, टेंट, मंडप, किराया, મંડપ, ભાડે, dj, sound, डीजे, ડીજે',
      ['general', 'rental'],
    ),
    shop(
      'tailor',
      trk('Tailor / boutique stitching'),
      trk('Measurements, trial and delivery day'),
      'darji, silai, stitching, दर्ज़ी, टेलर, सिलाई, દરજી, ટેલર, સિલાઈ, darzi',
      ['general', 'tailoring'],
    ),
    shop(
      'events',
      trk('Wedding & event planner'),
      trk('Halls, decoration, per-plate bookings'),
      'marriage, banquet, decorator, party plot, photographer, शादी, इवेंट, लग्न, લગ્ન, પાર્ટી પ્લોટ, ડેકોરેશન',
      ['general', 'events'],
    ),
    shop(
      'laundry',
      trk('Laundry / dry cleaner'),
      trk('Bags with tags, pickup and delivery'),
      'dhobi, iron, dry clean, dry cleaning, धोबी, लॉन्ड्री, लांड्री, ધોબી, લોન્ડ્રી, istri, इस्त्री, ઇસ્ત્રી',
      ['general', 'laundry'],
    ),
    shop(
      'security',
      trk('Security / manpower agency'),
      trk('Attendance and monthly bills'),
      'guard, housekeeping, labour supply, सिक्योरिटी, गार्ड, સિક્યોરિટી, ગાર્ડ, chowkidar, चौकीदार, ચોકીદાર',
      ['general', 'manpower'],
    ),
    shop(
      'repair',
      trk('AC / RO / lift service'),
      trk('Yearly contracts and visits'),
      'ac repair, ro, water purifier, lift, amc, मरम्मत, एसी सर्विस, રિપેર, એસી સર્વિસ',
      ['general', 'amc'],
    ),
    shop(
      'travel',
      trk('Travel agent'),
      trk('Tickets, hotels and visas'),
      'ticket, tours, flight, visa, ट्रैवल, टिकट, ટ્રાવેલ, ટિકિટ, yatra, यात्रा, યાત્રા, પ્રવાસ, travels, taxi, cab, टैक्सी, ટેક્સી',
      ['general', 'agent'],
    ),
    shop(
      'recharge',
      trk('Recharge / cyber café'),
      trk('Recharge, bill payment and CSC work'),
      'csc, xerox, photocopy, cyber cafe, money transfer, रिचार्ज, ज़ेरॉक्स, फोटोकॉपी, રિચાર્જ, ઝેરોક્ષ, ફોટોકોપી, online, ऑनलाइन, ઓનલાઇન, ઑનલાઇન',
      ['general', 'recharge'],
    ),
    shop(
      'printing',
      trk('Printing press / flex'),
      trk('Cards, banners and boxes to order'),
      'flex, banner, visiting card, offset, प्रिंटिंग, छपाई, પ્રિન્ટિંગ, છાપખાનું, chhapkhana, kankotri, છપાઈ, કંકોતરી',
      ['general', 'printing'],
    ),
    shop(
      'professional',
      trk('CA, lawyer or consultant'),
      trk('Bills for professional fees'),
      'accountant, advocate, architect, consultant, vakil, वकील, सलाहकार, વકીલ, સલાહકાર, insurance, bima, बीमा, વીમો',
      ['general'],
    ),
  ],
  transport: [
    shop(
      'lorry',
      trk('Lorry / truck transport'),
      trk('Lorry receipts and freight bills'),
      'truck, tempo, goods carrier, बिल्टी, ट्रक, ट्रांसपोर्ट, ટ્રક, ટેમ્પો, ટ્રાન્સપોર્ટ, malgadi, मालगाड़ी, માલગાડી',
      ['general'],
    ),
    shop(
      'courier',
      trk('Courier'),
      trk('Parcels by weight, cash on delivery'),
      'parcel, angadia, कूरियर, पार्सल, કુરિયર, પાર્સલ, આંગડિયા',
      ['courier'],
    ),
  ],
  jewellery: [
    shop(
      'gold',
      trk('Gold & silver jewellery'),
      trk("Bills from the day's metal rate"),
      'jeweller, jewellers, sona, chandi, ornaments, soni, sonar, sunar, saraf, सुनार, सर्राफ़, सोना, चाँदी, गहने, સોનું, ચાંદી, સોની, zaveri, jhaveri, javeri, dagina, zevar, झवेरी, ज्वेलर्स, ઝવેરી, જ્વેલર્સ, દાગીના, ઘરેણાં',
    ),
    shop(
      'diamond',
      trk('Diamond trader'),
      trk('Parcels by carat and certificate'),
      'heera, gems, stones, हीरा, हीरे, હીરા',
      ['general', 'diamonds'],
    ),
  ],
  contractor: [
    shop(
      'contractor',
      trk('Civil / government contractor'),
      trk('Projects, measurements and RA bills'),
      'construction, road, tender, labour, ठेकेदार, निर्माण, કોન્ટ્રાક્ટર, બાંધકામ, thekedar, theka, ठेका, ઠેકેદાર',
    ),
    shop(
      'interior',
      trk('Interior / electrical / plumbing work'),
      trk('Site work billed by project'),
      'interior designer, fabrication, pop, plumber, electrician, carpenter, painter, mistri, इंटीरियर, प्लंबर, इलेक्ट्रीशियन, बढ़ई, कारपेंटर, पेंटर, मिस्त्री, ઇન્ટિરિયર, પ્લમ્બર, ઇલેક્ટ્રિશિયન, સુથાર, પેઇન્ટર, મિસ્ત્રી',
    ),
  ],
  mandi: [
    shop(
      'mandi',
      trk('Mandi / APMC commission agent'),
      trk('Arrivals, auctions and pattis'),
      'adat, aadat, arhtiya, adatiya, apmc, yard, commission, मंडी, आढ़त, आढ़ती, આડત, આડતિયા, માર્કેટ યાર્ડ',
      ['general'],
    ),
    shop(
      'coldstore',
      trk('Cold storage / godown'),
      trk('Rent by bag and season'),
      'coldstorage, godown, warehouse, potato, कोल्ड स्टोरेज, शीत गृह, शीतगृह, गोदाम, કોલ્ડ સ્ટોરેજ, ગોદામ',
      ['warehouse'],
    ),
    shop(
      'milkcollection',
      trk('Milk collection centre'),
      trk('Milk from farmers by fat and SNF'),
      'dairy cooperative, mandali, milk, doodh, fat, दूध, दूध संकलन, દૂધ, દૂધ મંડળી',
      ['dairy'],
    ),
  ],
  clinic: [
    shop(
      'doctor',
      trk("Doctor's clinic"),
      trk('Patients, visits and fees'),
      'hospital, dispensary, opd, क्लिनिक, ક્લિનિક, डॉक्टर, अस्पताल, दवाखाना, ડૉક્ટર, દવાખાનું, હોસ્પિટલ, dawakhana, aspatal',
      ['general'],
    ),
    shop(
      'lab',
      trk('Pathology lab'),
      trk('Samples, results and report slips'),
      'blood test, diagnostic, x-ray, sonography, जाँच, लैब, તપાસ, લેબોરેટરી',
      ['lab'],
    ),
    shop(
      'dentist',
      trk('Dentist'),
      trk('Treatment plans tooth by tooth'),
      'teeth, dental, दाँत, दंत, દાંત, ડેન્ટલ, dant',
      ['general', 'dental'],
    ),
    shop(
      'physio',
      trk('Physiotherapist'),
      trk('Therapy sessions and notes'),
      'physiotherapy, therapy, फ़िज़ियो, ફિઝિયો',
      ['general', 'physio'],
    ),
    shop(
      'vet',
      trk('Vet / animal doctor'),
      trk('The animal, its owner and visits'),
      'animal, pashu, पशु, જાનવર, પશુ, janwar, जानवर',
      ['general', 'vet'],
    ),
  ],
  realty: [
    shop(
      'developer',
      trk('Flats & plots developer'),
      trk('Units, bookings and stage payments'),
      'real estate, builder, plots, flat, society, बिल्डर, फ़्लैट, प्लॉट, બિલ્ડર, ફ્લેટ, પ્લોટ, makan, zameen, मकान, ज़मीन, મકાન, જમીન, property, dalal, प्रॉपर्टी, પ્રોપર્ટી',
    ),
  ],
  manufacturing: [
    shop(
      'factory',
      trk('Factory / workshop maker'),
      trk('Recipes, production and wastage'),
      'manufacturer, production, unit, फ़ैक्टरी, फ़ैक्ट्री, कारख़ाना, ફેક્ટરી, કારખાનું, કારખાના, karkhana, udyog, industry, उद्योग, ઉદ્યોગ',
      ['factory'],
    ),
    shop(
      'jobwork',
      trk('Job worker'),
      trk('Goods of others, processed and returned'),
      'dyeing, embroidery, machining, plating, जॉब वर्क, જોબ વર્ક, ભરતકામ, bharatkam, kadhai, कढ़ाई, ડાઈંગ, ડાઇંગ, રંગાટ',
      ['jobwork'],
    ),
    shop(
      'flourmill',
      trk('Flour, rice, oil or dal mill'),
      trk('Weighing, yield and grinding'),
      'atta chakki, ghanti, rice mill, oil mill, ginning, आटा चक्की, मिल, ઘંટી, મિલ, chakki, चक्की, લોટ ઘંટી, ghani, tel, घानी, तेल, ઘાણી, તેલ',
      ['mill'],
    ),
    shop(
      'ceramic',
      trk('Tile / ceramic factory'),
      trk('Shade, grade and truck loads'),
      'ceramics, morbi, tiles factory, सिरेमिक, સિરામિક',
      ['factory', 'tiles'],
    ),
    shop(
      'chemical',
      trk('Chemical factory'),
      trk('Batches, certificates and drums'),
      'chemicals, dyes, solvent, केमिकल, રસાયણ, કેમિકલ',
      ['factory', 'chemicals'],
    ),
  ],
  other: [
    shop(
      'petrol',
      trk('Petrol pump'),
      trk('Lubricants and shop items'),
      'diesel, cng, fuel, पेट्रोल, डीज़ल, પેટ્રોલ, ડીઝલ',
      [],
      true,
    ),
    shop(
      'liquor',
      trk('Wine / liquor shop'),
      trk('Soda, snacks and other GST goods'),
      'wine, beer, alcohol, daru, शराब, વાઇન, દારૂ',
      [],
      true,
    ),
    shop('other', trk('Something else'), trk('Any other shop'), 'general, any, misc, अन्य, અન્ય'),
  ],
} satisfies Partial<Record<TradeKey, readonly ReturnType<typeof shop>[]>>

/**
 * Walks the groups in the order in which they are written, and the shops in order within each, so
 * the list begins with the kirana shops and ends with "other". Key stands for just the trades that
 * the table has; Object.keys gives plain strings, hence the cast, which holds as long as the table
 * has no keys beyond its type. A kirana row such as "grocery" comes out with all that shop gave
 * it, plus the trade "kirana" and the hidden flag. The rows are new objects, but their words and
 * sections are the same arrays as in the table.
 */
const typed = <Key extends TradeKey>(
  shops: Readonly<Record<Key, readonly ReturnType<typeof shop>[]>>,
) =>
  (Object.keys(shops) as Key[]).flatMap((trade) =>
    shops[trade].map((one): ShopType => ({ ...one, trade, hidden: !tradeOffered(trade) })),
  )

/**
 * Built once and shared by everyone who imports it, so it is read-only by type; filter or map it
 * into a new list, never sort it in place. Because tradeOffered runs during this line, whatever it
 * reads has to be ready when the module loads, and an import that leads back here could break
 * that. The tests go through the whole list and ask that each shop leads to a business type, so a
 * new row may need one in bizTypes too.
 */
export const SHOP_TYPES: readonly ShopType[] = typed(SHOPS)

/**
 * Compares the key exactly: "Grocery" or a label finds nothing, and the caller has to deal with
 * undefined. A trade is not a key: "kirana" gives undefined, while "mandi" does give a row,
 * because a shop of that trade has the same key. Hidden shops are returned like the others, so a
 * key that was chosen earlier still resolves when its trade is not offered; check the flag before
 * offering the shop. The list is short enough to be searched from the start each time.
 */
export const shopTypeOf = (key: string): ShopType | undefined =>
  SHOP_TYPES.find((shopType) => shopType.key === key)
