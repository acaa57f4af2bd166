/**
 * Gives the Gujarati wording for the growth screens, with a second table below for text that comes
 * from the server. Each key is the English text exactly as the code passes it, so a changed comma,
 * dash or leading space needs the same change here; ' · smallest order {0}' starts with a space
 * for that reason. Numbered places are filled by number and may change order: 'Your order {0} of
 * {1}' puts {1} first in Gujarati. A key such as 'online order|Accepted' carries its context
 * before the bar, so one English word can have different translations.
 */
export const gu: Readonly<Record<string, string>> = {
  'make offer codes': 'ઑફર કોડ બનાવવા',
  'test this service': 'આ સેવા ટેસ્ટ કરવી',
  'disconnect this service': 'આ સેવા બંધ કરવી',
  'Available after registration': 'રજિસ્ટ્રેશન પછી મળશે',
  'Needs attention': 'ધ્યાન આપો',
  'Messages to customers': 'ગ્રાહકોને મેસેજ',
  GST: 'GST',
  Verification: 'ચકાસણી',
  Backup: 'બેકઅપ',
  'not agreed': 'સંમતિ નથી',
  'no mobile number': 'મોબાઇલ નંબર નથી',
  'WhatsApp refused': 'WhatsApp એ ન લીધું',
  'not found': 'મળ્યું નથી',
  '{0} skipped ({1})': '{0} છોડ્યા ({1})',
  '{0} sent': '{0} મોકલ્યા',
  'Callback URL:': 'કૉલબૅક URL:',
  'Events: {0}': 'ઇવેન્ટ: {0}',
  'Let customers pay a bill by UPI, card or net banking, from a link you send.':
    'ગ્રાહક તમે મોકલેલી લિંકથી UPI, કાર્ડ કે નેટ બેંકિંગથી બિલ ચૂકવી શકે.',
  'Customers pay into YOUR Razorpay or Cashfree account. Orvanta never holds your money.':
    'ગ્રાહક સીધા તમારા Razorpay કે Cashfree એકાઉન્ટમાં ચૂકવે છે. Orvanta તમારા પૈસા ક્યારેય રાખતું નથી.',
  'Money goes straight to your own account': 'પૈસા સીધા તમારા પોતાના એકાઉન્ટમાં જાય છે',
  'See their charges on their site': 'તેમના ચાર્જ તેમની સાઇટ પર જુઓ',
  'Connect with one login — coming soon': 'એક લૉગિનથી જોડો — ટૂંક સમયમાં',
  'You will log in to your own Razorpay or Cashfree account and say yes. No keys to copy.':
    'તમે તમારા Razorpay કે Cashfree એકાઉન્ટમાં લૉગિન કરીને હા કહેશો. કોઈ કોડ કૉપી કરવાનો નથી.',
  "Only the owner or an admin can use a gateway — it decides whose bank account your customers' money reaches.":
    'ગેટવે ફક્ત માલિક કે એડમિન ચાલુ કરી શકે — તેનાથી જ નક્કી થાય છે કે ગ્રાહકોના પૈસા કોના બેંક ખાતામાં જાય.',
  'Disconnect {0}? Payment links that you sent stop working at once.':
    '{0} કાઢી નાખવું? મોકલેલી પેમેન્ટ લિંક તરત બંધ થઈ જશે.',
  'When you disconnect, links that are not paid yet stop working.':
    'કાઢી નાખવાથી જે લિંકની ચુકવણી બાકી છે તે બંધ થઈ જાય છે.',
  'When another gateway makes the links, those already sent still work.':
    'લિંક બીજા ગેટવેથી બનવા લાગે તો પણ પહેલાં મોકલેલી લિંક ચાલુ રહે છે.',
  'Payment notices': 'ચુકવણીની જાણ',
  'Give them this address, so that your shop hears of each payment by itself.':
    'તેમને આ સરનામું આપો, જેથી દરેક ચુકવણીની ખબર દુકાનને આપોઆપ મળે.',
  'Copy or share': 'કૉપી કે શેર કરો',
  'How to set it up': 'તે કેવી રીતે ગોઠવવું',
  'Log in to your Razorpay dashboard and open Webhooks in its settings.':
    'Razorpay ડેશબોર્ડમાં લૉગિન કરો અને સેટિંગમાં Webhooks ખોલો.',
  'Add a webhook, and paste the address above as its URL.':
    'નવું વેબહુક ઉમેરો અને તેના URL માં ઉપરનું સરનામું મૂકો.',
  'Tick the events named above, and save.': 'ઉપર લખેલી ઇવેન્ટ પસંદ કરો અને સેવ કરો.',
  'Log in to your Cashfree dashboard and open Webhooks under Developers.':
    'Cashfree ડેશબોર્ડમાં લૉગિન કરો અને Developers માં Webhooks ખોલો.',
  'Direct bank connection — coming soon': 'બેંક સાથે સીધું જોડાણ — ટૂંક સમયમાં',
  'Today: import your bank statement and match it in one click':
    'આજે: તમારું બેંક સ્ટેટમેન્ટ લાવો અને એક ક્લિકમાં મેળવો',
  'How to get your statement': 'સ્ટેટમેન્ટ કેવી રીતે મળે',
  'Log in to your bank’s net banking, open the account statement, pick the dates, and download it as Excel or CSV (not PDF). Up to 5 MB.':
    'તમારી બેંકના નેટ બેંકિંગમાં લૉગિન કરો, ખાતાનું સ્ટેટમેન્ટ ખોલો, તારીખો પસંદ કરો અને તેને Excel કે CSV માં ડાઉનલોડ કરો (PDF નહીં). 5 MB સુધી.',
  '{0} statements have these columns: {1}': '{0} ના સ્ટેટમેન્ટમાં આ કૉલમ હોય છે: {1}',
  'Other banks work too: Orvanta asks you which column is which.':
    'બીજી બેંકો પણ ચાલે છે: Orvanta પૂછે છે કે કઈ કૉલમમાં શું છે.',
  ' · smallest order {0}': ' · ઓછામાં ઓછો ઓર્ડર {0}',
  '% off, works once, 7 days': '% ડિસ્કાઉન્ટ, એક વાર, 7 દિવસ',
  '1 · CHOOSE THE MESSAGE': '1 · મેસેજ પસંદ કરો',
  '2 · SEND, ONE BY ONE': '2 · એક પછી એક મોકલો',
  'A page to print and stand at the counter. It is made on this device; nothing is uploaded.':
    'કાઉન્ટર પર મૂકવા માટેનું એક પેજ. તે આ જ ડિવાઇસ પર બને છે; કંઈ અપલોડ થતું નથી.',
  'Accepted. This has not made a bill or taken anything off your shelf — press "Make bill" on the order when you are ready to bill it.':
    'ઓર્ડર લઈ લીધો. તેનાથી બિલ બન્યું નથી અને સ્ટોક ઘટ્યો નથી — બિલ બનાવવું હોય ત્યારે ઓર્ડર પર "બિલ બનાવો" દબાવો.',
  'Accepting tells the customer yes. It does not make a bill, does not take a bill number, and does not take anything off your shelf — "Make bill" appears once you accept.':
    'ઓર્ડર લેવાથી ગ્રાહકને હા મળે છે. તેનાથી બિલ બનતું નથી, બિલ નંબર વપરાતો નથી અને સ્ટોક ઘટતો નથી — પછી "બિલ બનાવો" દેખાય છે.',
  'Add a one-time offer to the wish': 'શુભેચ્છા સાથે એક વારની ઑફર આપો',
  'Add a phone number to a customer, and record that they agreed to messages, and they will appear here.':
    'ગ્રાહકનો ફોન નંબર નાખો અને લખો કે તે મેસેજ માટે રાજી છે, પછી તે અહીં દેખાશે.',
  'Add your best items to its catalogue, each with a picture and a price.':
    'તેના કેટલૉગમાં તમારી સૌથી સારી આઇટમ ફોટા અને ભાવ સાથે મૂકો.',
  'An online order is a request, not a sale. Answering it never makes a bill and never moves stock — once you accept it, "Make bill" drafts the bill for you to check and issue.':
    'ઑનલાઇન ઓર્ડર ફક્ત માગણી છે, વેચાણ નથી. જવાબ આપવાથી બિલ બનતું નથી અને સ્ટોક ઘટતો નથી — ઓર્ડર લીધા પછી "બિલ બનાવો" થી કાચું બિલ બને છે, જે તમે જોઈને આપો છો.',
  Anniversary: 'વર્ષગાંઠ',
  'Ask happy customers to scan it before they leave.': 'ખુશ ગ્રાહકોને જતાં પહેલાં તે સ્કેન કરવા કહો.',
  Birthday: 'જન્મદિવસ',
  'Birthdays & anniversaries · next 7 days': 'જન્મદિવસ અને વર્ષગાંઠ · આવતા 7 દિવસ',
  Bold: 'મોટા અક્ષર',
  'COMING SOON': 'ટૂંક સમયમાં',
  'Cancelled. Nothing else changed.': 'ઓર્ડર રદ થયો. બીજું કંઈ બદલાયું નથી.',
  'Chat on WhatsApp': 'WhatsApp પર વાત કરો',
  'Chat with {0} on WhatsApp: {1}': '{0} સાથે WhatsApp પર વાત કરો: {1}',
  'Choose items': 'આઇટમ મૂકો',
  'Coming soon': 'ટૂંક સમયમાં',
  'Connect WhatsApp in one tap': 'એક ટૅપમાં WhatsApp જોડો',
  'Copy the link, paste it in the box above and save it.':
    'લિંક કૉપી કરો, ઉપરના બોક્સમાં મૂકો અને સેવ કરો.',
  'Could not disconnect': 'કાઢી શકાયું નહીં',
  'Could not record that message.': 'આ મેસેજ નોંધી શકાયો નહીં.',
  'Counter standee': 'કાઉન્ટર સ્ટેન્ડી',
  'Customers can send an order request. You still accept or refuse each one.':
    'ગ્રાહક ઓર્ડર મોકલી શકે છે. દરેક ઓર્ડર લેવો કે નહીં તે તમે નક્કી કરો છો.',
  'Customers tap a link or scan a code and chat with your shop - no number to save first.':
    'ગ્રાહક લિંક દબાવીને કે કોડ સ્કેન કરીને તમારી દુકાન સાથે વાત કરે છે - નંબર સેવ કરવો પડતો નથી.',
  'Did not work — {0}': 'ચાલ્યું નહીં — {0}',
  'Disconnect {0}?': '{0} નું જોડાણ કાઢવું?',
  'Diwali sale - 10% off till Sunday': 'દિવાળી સેલ - રવિવાર સુધી 10% ડિસ્કાઉન્ટ',
  'Do not offer a discount or a gift for a review - Google does not allow it.':
    'રિવ્યૂના બદલામાં ડિસ્કાઉન્ટ કે ભેટ ન આપો - Google તેની છૂટ આપતું નથી.',
  'E-mail': 'ઈમેલ',
  "Each customer's own name goes in before you send.":
    'મોકલતાં પહેલાં દરેક ગ્રાહકનું પોતાનું નામ આવી જાય છે.',
  'Edit store': 'સ્ટોર બદલો',
  Elegant: 'શાલીન',
  'Facebook and Instagram shop': 'Facebook અને Instagram ની દુકાન',
  'Fill in your business profile, a greeting, and a message for when you are away.':
    'તમારા બિઝનેસની માહિતી, આવકારનો મેસેજ અને તમે ન હો ત્યારનો મેસેજ ભરો.',
  'Filled in from your business profile. Pick a design, change anything you like, then save it as a picture or PDF, or share it. It is made on this phone; nothing is uploaded.':
    'તમારા બિઝનેસની માહિતીથી ભરેલું છે. ડિઝાઇન પસંદ કરો, જે જોઈએ તે બદલો, પછી ફોટા કે PDF તરીકે સેવ કે શેર કરો. તે આ જ ફોન પર બને છે; કંઈ અપલોડ થતું નથી.',
  'From your WhatsApp Business number, to customers who agreed to messages. Each gets their own name.':
    'તમારા WhatsApp Business નંબરથી, મેસેજ માટે રાજી ગ્રાહકોને. દરેક મેસેજમાં તેમનું પોતાનું નામ હશે.',
  'Get more Google reviews': 'Google પર વધુ રિવ્યૂ મેળવો',
  'Google does not allow a discount or a gift in return for a review.':
    'Google રિવ્યૂના બદલામાં ડિસ્કાઉન્ટ કે ભેટની છૂટ આપતું નથી.',
  'Google gives posting access only to approved apps. We will ask once our website and company are set up.':
    'Google ફક્ત મંજૂર ઍપને પોસ્ટ કરવા દે છે. અમારી વેબસાઇટ અને કંપની તૈયાર થતાં જ અમે માગીશું.',
  'Google help: review links': 'Google મદદ: રિવ્યૂ લિંક',
  'Greetings need a connection: the wording and who has agreed to be messaged are kept in your books.':
    'શુભેચ્છા મોકલવા ઇન્ટરનેટ જોઈએ: મેસેજ અને કોણે હા પાડી છે તે સર્વર પર રહે છે.',
  Grow: 'વૃદ્ધિ',
  Guides: 'રીતો',
  'online order|Handed over': 'આપી દીધું',
  'Happy customers scan a code and review you on Google. Reviews help new customers trust your shop.':
    'ખુશ ગ્રાહક કોડ સ્કેન કરીને Google પર રિવ્યૂ આપે છે. રિવ્યૂથી નવા ગ્રાહકોનો ભરોસો વધે છે.',
  'How to get more Google reviews': 'Google પર વધુ રિવ્યૂ કેવી રીતે મેળવવા',
  'In Google Business Profile: Read reviews, then Get more reviews, then copy the link.':
    'Google Business Profile માં: રિવ્યૂ વાંચો, પછી વધુ રિવ્યૂ મેળવો, પછી લિંક કૉપી કરો.',
  'In {0} days': '{0} દિવસ પછી',
  'Install the free WhatsApp Business app on the shop’s phone, with the shop’s number.':
    'દુકાનના ફોનમાં દુકાનના નંબરથી મફત WhatsApp Business ઍપ નાખો.',
  'Items in the store': 'સ્ટોરની આઇટમ',
  'Items you add under Items appear here to put in the store.':
    'તમે માલમાં જે આઇટમ ઉમેરો છો તે સ્ટોરમાં મૂકવા અહીં દેખાય છે.',
  LINK: 'લિંક',
  'Last checked {0}': 'છેલ્લી તપાસ {0}',
  'Launch your own online store': 'તમારો ઑનલાઇન સ્ટોર ખોલો',
  'Letters, numbers and hyphens. Customers open {0}': 'અંગ્રેજી અક્ષર, અંક અને હાઇફન. ગ્રાહક {0} ખોલે છે',
  'Link removed.': 'લિંક નીકળી ગઈ.',
  'Log in': 'લૉગિન કરો',
  Logo: 'લોગો',
  'Loved your visit? Review us on Google': 'દુકાન ગમી? Google પર રિવ્યૂ આપો',
  'Make bill': 'બિલ બનાવો',
  'Make the offer code': 'ઑફર કોડ બનાવો',
  'Makes a DRAFT bill for {0} at these store prices. GST is added where the price is without it. Nothing is issued or taken off your shelf until you check it and press Issue.':
    '{0} માટે આ જ ભાવે કાચું બિલ બને છે. જે ભાવમાં GST નથી તેમાં ઉમેરાય છે. તમે જોઈને આપો નહીં ત્યાં સુધી બિલ નીકળતું નથી અને સ્ટોક ઘટતો નથી.',
  'Making the bill…': 'બિલ બનાવીએ છીએ…',
  'Mark handed over': 'માલ આપી દીધો',
  'Marked as handed over. If you have not billed it yet, open the order and press "Make bill".':
    'માલ આપી દીધો એમ નોંધ્યું. બિલ ન બન્યું હોય તો ઓર્ડર ખોલીને "બિલ બનાવો" દબાવો.',
  'Messages from the free app are sent by hand. Sending by software needs the WhatsApp Business platform, and Meta charges for each message.':
    'મફત ઍપમાં મેસેજ હાથે મોકલવા પડે છે. સોફ્ટવેરથી મોકલવા WhatsApp Business પ્લેટફોર્મ જોઈએ, અને Meta દરેક મેસેજના પૈસા લે છે.',
  'Messages stop going from your number. Your key is removed from Orvanta.':
    'તમારા નંબરથી મેસેજ જવાના બંધ થશે. તમારો કોડ Orvanta માંથી નીકળી જશે.',
  'Needs Meta to approve shops for India, and we cannot promise when.':
    'Meta એ ભારતમાં દુકાનોને મંજૂરી આપવાની છે, અને ક્યારે આપશે તે અમે કહી શકતા નથી.',
  'Needs Meta to verify our company first, which can only happen after it is registered. Until then, Messages to customers opens your own WhatsApp.':
    'પહેલાં Meta એ અમારી કંપનીની તપાસ કરવાની છે, જે રજિસ્ટ્રેશન પછી જ થશે. ત્યાં સુધી "ગ્રાહકોને મેસેજ" તમારું પોતાનું WhatsApp ખોલે છે.',
  'Needs a connection: the link is kept in your books.': 'ઇન્ટરનેટ જોઈએ: લિંક સર્વર પર રહે છે.',
  'Needs a connection: the link is made from your business profile.':
    'ઇન્ટરનેટ જોઈએ: લિંક તમારા બિઝનેસની માહિતીથી બને છે.',
  'New request': 'નવી માગણી',
  Night: 'રાત',
  'No customers with a phone number': 'કોઈ ગ્રાહકનો ફોન નંબર નથી',
  'No items are showing online yet. Items go into the store one by one — nothing is published by itself.':
    'હજી ઑનલાઇન કોઈ આઇટમ દેખાતી નથી. આઇટમ એક પછી એક સ્ટોરમાં મુકાય છે — આપોઆપ કંઈ જતું નથી.',
  'No items match': 'આવી કોઈ આઇટમ મળી નહીં',
  'No items yet': 'હજી કોઈ આઇટમ નથી',
  'No new requests': 'કોઈ નવો ઓર્ડર નથી',
  'No orders with this status yet.': 'આવો કોઈ ઓર્ડર હજી નથી.',
  'No selling price — give an online price': 'વેચાણ ભાવ નથી — ઑનલાઇન ભાવ નાખો',
  'Nobody has a birthday or anniversary in the next 7 days. Fill in Birthday or Anniversary on a customer to see them here.':
    'આવતા 7 દિવસમાં કોઈનો જન્મદિવસ કે વર્ષગાંઠ નથી. ગ્રાહકમાં જન્મદિવસ કે વર્ષગાંઠ ભરો, તો તે અહીં દેખાશે.',
  'Not synced yet — it can go online once it syncs': 'હજી સિંક થઈ નથી — સિંક થતાં જ ઑનલાઇન જઈ શકે',
  'Nothing goes out unless you press send — in your WhatsApp, or once for all from your WhatsApp Business number when it is connected in Integrations. Only customers who agreed to be contacted can be picked here.':
    'તમે મોકલો ન દબાવો ત્યાં સુધી કંઈ જતું નથી — તમારા WhatsApp થી, કે ઇન્ટિગ્રેશનમાં જોડેલા WhatsApp Business નંબરથી બધાને એકસાથે. અહીં એ જ ગ્રાહક પસંદ કરી શકાય જે રાજી છે.',
  'Online price (blank = {0})': 'ઑનલાઇન ભાવ (ખાલી = {0})',
  'Online price in rupees': 'ઑનલાઇન ભાવ રૂપિયામાં',
  'Online price of {0}': '{0} નો ઑનલાઇન ભાવ',
  'Only the items you put in the store appear online — never your whole item list.':
    'ઑનલાઇન એ જ આઇટમ દેખાય છે જે તમે સ્ટોરમાં મૂકો છો — તમારી આખી યાદી ક્યારેય નહીં.',
  'Open Backup': 'બેકઅપ ખોલો',
  'Open Connect payments': 'પેમેન્ટ જોડો ખોલો',
  'Open E-Invoice': 'ઈ-ઇન્વોઇસ ખોલો',
  'Open your Google Business Profile on a computer or in the Google Maps app, and choose your shop.':
    'કમ્પ્યુટર કે Google Maps ઍપમાં તમારી Google Business Profile ખોલો અને તમારી દુકાન પસંદ કરો.',
  'Order from {0}: {1}': '{0} માંથી ઓર્ડર કરો: {1}',
  'Orders come in over the internet and are kept on the server, not on this phone. Reconnect to see them and to answer them.':
    'ઓર્ડર ઇન્ટરનેટથી આવે છે અને સર્વર પર રહે છે, આ ફોનમાં નહીં. જોવા અને જવાબ આપવા ઇન્ટરનેટ ચાલુ કરો.',
  'Pay by UPI': 'UPI થી ચુકવણી',
  'Please review {0} on Google: {1}': 'Google પર {0} નો રિવ્યૂ આપો: {1}',
  'Post your offers to Google Business Profile': 'તમારી ઑફર Google Business Profile પર મૂકો',
  'Press Read reviews, then Get more reviews.': 'રિવ્યૂ વાંચો દબાવો, પછી વધુ રિવ્યૂ મેળવો.',
  'Print the code on your bills, or put the standee where customers pay.':
    'કોડ બિલ પર પ્રિન્ટ કરો, કે સ્ટેન્ડી ત્યાં મૂકો જ્યાં ગ્રાહક પૈસા આપે છે.',
  'Print the review code on my bills': 'મારા બિલ પર રિવ્યૂ કોડ પ્રિન્ટ કરો',
  'Publishes the names and prices of the items you put in the store, at a link anyone can open.':
    'સ્ટોરમાં મૂકેલી આઇટમનાં નામ અને ભાવ એવી લિંક પર દેખાય છે જે કોઈ પણ ખોલી શકે.',
  'Put the WhatsApp link or code from the card above on your bills, at the counter and on your online store.':
    'ઉપરના કાર્ડની WhatsApp લિંક કે કોડ બિલ પર, કાઉન્ટર પર અને ઑનલાઇન સ્ટોર પર મૂકો.',
  READY: 'તૈયાર છે',
  'Refused. Nothing else changed.': 'ના પાડી દીધી. બીજું કંઈ બદલાયું નથી.',
  'Remove link': 'લિંક કાઢી નાખો',
  'Run by Kelmora': 'Kelmora ચલાવે છે',
  'STORE NAME': 'સ્ટોરનું નામ',
  'Save link': 'લિંક સેવ કરો',
  'Save {0} change': '{0} ફેરફાર સેવ કરો',
  'Save {0} changes': '{0} ફેરફાર સેવ કરો',
  'Saved {0} item.': '{0} આઇટમ સેવ થઈ.',
  'Saved {0} items.': '{0} આઇટમ સેવ થઈ.',
  'Saved. Your store is live at {0}.': 'સેવ થઈ ગયું. તમારો સ્ટોર {0} પર ચાલુ છે.',
  'Saved. Your store is switched off — nobody can see it.':
    'સેવ થઈ ગયું. તમારો સ્ટોર બંધ છે — કોઈ તેને જોઈ શકતું નથી.',
  'Scan with your phone camera': 'ફોનના કેમેરાથી સ્કેન કરો',
  'Search your items': 'તમારી આઇટમ શોધો',
  'Selling price {0}': 'વેચાણ ભાવ {0}',
  'Send bills and payment reminders from Orvanta: it opens WhatsApp with the message ready.':
    'Orvanta માંથી બિલ અને ચુકવણીના રિમાઇન્ડર મોકલો: WhatsApp મેસેજ સાથે ખૂલે છે.',
  'Send from your business number': 'તમારા બિઝનેસ નંબરથી મોકલો',
  'Send to all {0} who agreed, from your business number': 'રાજી બધા {0} ગ્રાહકોને બિઝનેસ નંબરથી મોકલો',
  'Send to {0} customers?': '{0} ગ્રાહકોને મોકલવું?',
  'Send wish on WhatsApp': 'WhatsApp પર શુભેચ્છા મોકલો',
  'Set up the store': 'સ્ટોર બનાવો',
  'Share an offer': 'ઑફર શેર કરો',
  'Share picture': 'ફોટો શેર કરો',
  'Share the link in words': 'લિંક મેસેજમાં શેર કરો',
  'Share the words': 'મેસેજ શેર કરો',
  'Short steps, in plain words.': 'નાનાં પગલાં, સાદી ભાષામાં.',
  'Store is live': 'સ્ટોર ચાલુ છે',
  Tagline: 'ટેગલાઇન',
  'Take orders online': 'ઑનલાઇન ઓર્ડર લો',
  'That link is too long (300 letters at most).': 'આ લિંક બહુ લાંબી છે (વધુમાં વધુ 300 અક્ષર).',
  'The card is made on this phone and shared by you. Nothing is uploaded, and no customer details are in it.':
    'કાર્ડ આ જ ફોન પર બને છે અને તમે જ શેર કરો છો. કંઈ અપલોડ થતું નથી, અને તેમાં કોઈ ગ્રાહકની માહિતી નથી.',
  'The customer sees the store price. GST is added where the price is without it.':
    'ગ્રાહકને સ્ટોરનો ભાવ દેખાય છે. જે ભાવમાં GST નથી તેમાં ઉમેરાય છે.',
  'The link must start with https:// and have no spaces.':
    'લિંક https:// થી શરૂ થવી જોઈએ અને તેમાં ખાલી જગ્યા ન હોવી જોઈએ.',
  'These need an approval from Meta or Google. We will say so here the day they are ready.':
    'આ માટે Meta કે Google ની મંજૂરી જોઈએ. તૈયાર થશે તે દિવસે અમે અહીં જ કહીશું.',
  'This does not look like a Google link. Check it, or save it if you are sure.':
    'આ Google ની લિંક લાગતી નથી. જોઈ લો, કે ખાતરી હોય તો સેવ કરો.',
  'This is the store price the customer was shown. It is not a bill, and no GST has been worked out on it yet.':
    'ગ્રાહકને સ્ટોરનો આ જ ભાવ દેખાયો હતો. આ બિલ નથી, અને તેના પર GST હજી ગણ્યો નથી.',
  'This order has been answered and cannot be changed again.':
    'આ ઓર્ડરનો જવાબ આપી દીધો છે, હવે તે બદલી શકાય નહીં.',
  'This phone cannot make a PDF yet. Share the picture instead.':
    'આ ફોન હજી PDF બનાવી શકતો નથી. તેના બદલે ફોટો શેર કરો.',
  'This phone cannot make a picture yet. Share the PDF instead.':
    'આ ફોન હજી ફોટો બનાવી શકતો નથી. તેના બદલે PDF શેર કરો.',
  'This shop has no online store yet. Choose a link and a name — the store starts switched off, and nothing is published until you put items in it and switch it on.':
    'આ દુકાનનો ઑનલાઇન સ્ટોર હજી નથી. લિંક અને નામ પસંદ કરો — સ્ટોર શરૂમાં બંધ રહે છે, અને તમે આઇટમ મૂકીને ચાલુ ન કરો ત્યાં સુધી કંઈ દેખાતું નથી.',
  'Total they were quoted': 'ગ્રાહકને કહેલો કુલ',
  'Turn your item catalogue into a shareable storefront. Customers browse and place an order request — and an order request creates no invoice and moves no stock until you turn it into one.':
    'તમારી આઇટમની એવી દુકાન બનાવો જેની લિંક શેર થઈ શકે. ગ્રાહક જોઈને ઓર્ડર મોકલે છે — અને તમે બિલ ન બનાવો ત્યાં સુધી ઓર્ડરથી બિલ બનતું નથી અને સ્ટોક ઘટતો નથી.',
  'Type or paste your Google review link.': 'તમારી Google રિવ્યૂ લિંક લખો કે મૂકો.',
  'Type your offer and pick a design, then share the picture and words to WhatsApp Status, Facebook, Instagram or a customer. It is made on this phone; nothing is posted for you.':
    'તમારી ઑફર લખો અને ડિઝાઇન પસંદ કરો, પછી ફોટો અને મેસેજ WhatsApp Status, Facebook, Instagram કે કોઈ ગ્રાહકને શેર કરો. તે આ જ ફોન પર બને છે; આપોઆપ ક્યાંય પોસ્ટ થતું નથી.',
  'UPI QR': 'UPI QR',
  'Using WhatsApp for your shop': 'દુકાન માટે WhatsApp નો ઉપયોગ',
  'Verify token:': 'ચકાસણી ટોકન:',
  'Only {0} left': 'ફક્ત {0} બાકી',
  'WHAT THEY ASKED FOR': 'શું મંગાવ્યું છે',
  Website: 'વેબસાઇટ',
  'What you will need': 'તમને શું જોઈશે',
  'WhatsApp Business app': 'WhatsApp Business ઍપ',
  'WhatsApp QR': 'WhatsApp QR',
  'WhatsApp is not installed on this phone. Use Share instead.':
    'આ ફોનમાં WhatsApp નથી. તેના બદલે શેર કરો.',
  'WhatsApp, SMS, email, payments and GST services. Each one shows whether it is connected, needs a login, or is coming soon.':
    'WhatsApp, SMS, ઈમેલ, પેમેન્ટ અને GST ની સેવાઓ. દરેકમાં દેખાય છે કે જોડાયેલી છે, લૉગિન જોઈએ છે, કે ટૂંક સમયમાં આવે છે.',
  'WhatsApp: click to chat': 'WhatsApp: ક્લિક કરીને વાત કરો',
  'When a customer places an order on your store page it appears here, waiting for your yes or no.':
    'ગ્રાહક તમારા સ્ટોર પેજ પર ઓર્ડર આપે ત્યારે તે અહીં આવે છે અને તમારી હા કે નાની રાહ જુએ છે.',
  'Wholesale · Retail': 'હોલસેલ · રિટેલ',
  'Works — {0}': 'ચાલે છે — {0}',
  'Write a price like 125 or 125.50.': 'ભાવ આમ લખો: 125 કે 125.50.',
  'Write an online price above ₹0 for {0}.': '{0} નો ઑનલાઇન ભાવ ₹0 થી વધુ લખો.',
  'You can already send a bill or a reminder from the bill itself: the app opens WhatsApp or your email with the message typed, and you press send. Sending on its own comes after registration.':
    'બિલ કે રિમાઇન્ડર તમે હાલ પણ બિલમાંથી મોકલી શકો છો: ઍપ મેસેજ લખીને WhatsApp કે ઈમેલ ખોલે છે, અને તમે મોકલો દબાવો છો. આપોઆપ મોકલવાનું રજિસ્ટ્રેશન પછી થશે.',
  'Your Google review link': 'તમારી Google રિવ્યૂ લિંક',
  'Your WhatsApp link': 'તમારી WhatsApp લિંક',
  'Your account cannot answer online orders. Ask the owner to give you access.':
    'તમારું એકાઉન્ટ ઑનલાઇન ઓર્ડરનો જવાબ આપી શકતું નથી. માલિક પાસે પરવાનગી માગો.',
  'Your account cannot see online orders. Ask the owner to give you access.':
    'તમારું એકાઉન્ટ ઑનલાઇન ઓર્ડર જોઈ શકતું નથી. માલિક પાસે પરવાનગી માગો.',
  "Your account cannot see the store's settings. Ask the owner if you need them.":
    'તમારું એકાઉન્ટ સ્ટોરની સેટિંગ જોઈ શકતું નથી. જરૂર હોય તો માલિકને પૂછો.',
  'Your note: {0}': 'તમારી નોંધ: {0}',
  'Your offer': 'તમારી ઑફર',
  'Your own account': 'તમારું પોતાનું એકાઉન્ટ',
  "Your role cannot see the shop's integrations. Ask the owner.":
    'તમારો રોલ દુકાનના ઇન્ટિગ્રેશન જોઈ શકતો નથી. માલિકને પૂછો.',
  'Your shop on WhatsApp': 'WhatsApp પર તમારી દુકાન',
  'Your store is live and taking orders.': 'તમારો સ્ટોર ચાલુ છે અને ઓર્ડર લે છે.',
  'Your store is switched off — customers cannot see it.':
    'તમારો સ્ટોર બંધ છે — ગ્રાહક તેને જોઈ શકતા નથી.',
  'Your store is visible, but it is not taking orders.': 'તમારો સ્ટોર દેખાય છે, પણ ઓર્ડર લેતો નથી.',
  'answer online orders': 'ઑનલાઇન ઓર્ડરનો જવાબ આપવો',
  'change the store': 'સ્ટોર બદલવો',
  'change what prints on bills': 'બિલ પર શું છપાય તે બદલવું',
  'e.g. Sharma Stores': 'જેમ કે શર્મા સ્ટોર્સ',
  'has not agreed to messages': 'મેસેજ માટે હા પાડી નથી',
  integrations: 'ઇન્ટિગ્રેશન',
  'none saved yet': 'હજી કોઈ સેવ નથી',
  'not available': 'નથી',
  'opted out': 'મેસેજની ના પાડી',
  'send greetings': 'શુભેચ્છા મોકલવી',
  'Live already: {0}. The other changes wait here: press Save again.':
    'ચાલુ થઈ ગયા: {0}. બાકીના ફેરફાર અહીં છે: ફરી સેવ કરો દબાવો.',
  '{0} of your items are showing online. Only the items you put in the store appear — never your whole item list.':
    'તમારી {0} આઇટમ ઑનલાઇન દેખાય છે. એ જ આઇટમ દેખાય છે જે તમે સ્ટોરમાં મૂકો છો — તમારી આખી યાદી ક્યારેય નહીં.',
  '{0} of your items is showing online. Only the items you put in the store appear — never your whole item list.':
    'તમારી {0} આઇટમ ઑનલાઇન દેખાય છે. એ જ આઇટમ દેખાય છે જે તમે સ્ટોરમાં મૂકો છો — તમારી આખી યાદી ક્યારેય નહીં.',
  '{0} · address': '{0} · સરનામું',
  '{0} · {1} item · {2}': '{0} · {1} આઇટમ · {2}',
  '{0} · {1} items · {2}': '{0} · {1} આઇટમ · {2}',
  'online order|Accepted': 'લીધેલા',
  'online order|Everything': 'બધા',
  'card|Owner': 'માલિક',
  'Your store page for customers: its link, its items and the orders from it.':
    'ગ્રાહકો માટે તમારું સ્ટોર પેજ: તેની લિંક, આઇટમ અને તેમાંથી આવેલા ઓર્ડર.',
  'Google reviews, birthday wishes, offer pictures, your business card and standees.':
    'Google રિવ્યૂ, જન્મદિવસની શુભેચ્છા, ઑફરના ફોટા, તમારું બિઝનેસ કાર્ડ અને સ્ટેન્ડી.',
  'Which outside services are connected: WhatsApp, SMS, payments, GST and backup.':
    'બહારની કઈ સેવાઓ જોડાયેલી છે: WhatsApp, SMS, પેમેન્ટ, GST અને બેકઅપ.',
  'Customers see its sizes. Switch it off to choose the sizes one by one.':
    'ગ્રાહકોને આની સાઇઝ દેખાય છે. સાઇઝ એક પછી એક પસંદ કરવા આને બંધ કરો.',
  'To greet customers on their birthday, switch it on under Menu › Invoice & print, in "Fields on your bills". Then fill it in on each customer.':
    'ગ્રાહકોને જન્મદિવસે શુભેચ્છા આપવા તેને મેનુ › ઇન્વોઇસ અને પ્રિન્ટ માં "તમારા બિલનાં ખાનાં" માં ચાલુ કરો. પછી દરેક ગ્રાહકમાં ભરો.',
  'The code counts under "{0}", not at the counter.': 'આ કોડ "{0}" માં લાગે છે, કાઉન્ટર પર નહીં.',
}

/** What the server says: refusals, the words of the log, and what it tells of services. */
export const fromServer: Readonly<Record<string, string>> = {
  'A link has letters, numbers and hyphens: sharma-stores.': 'લિંકમાં અક્ષર, અંક અને હાઇફન હોય છે.',
  '{0} is only for chemists whose drug licence the shop knows. Please call the shop.':
    '{0} ફક્ત એ કેમિસ્ટ માટે છે જેમનું ડ્રગ લાઇસન્સ દુકાન પાસે લખેલું છે. દુકાનને ફોન કરો.',
  '{0} is sold out.': '{0} વેચાઈ ગયું છે.',
  '{0} is sold whole. Write how many without a point.': '{0} આખું જ વેચાય છે. ગણતરી દશાંશ વગર લખો.',
  'wrote a message to customers': 'એ ગ્રાહકો માટે મેસેજ લખ્યો',
  'greeted a customer': 'એ ગ્રાહકને શુભેચ્છા મોકલી',
  'greeted customers': 'એ ગ્રાહકોને શુભેચ્છા મોકલી',
  'made an offer code for a customer': 'એ ગ્રાહક માટે ઑફર કોડ બનાવ્યો',
  'changed the connected services': 'એ જોડાયેલી સેવાઓ બદલી',
  'changed the online store': 'એ ઑનલાઇન સ્ટોર બદલ્યો',
  'answered an online order': 'એ ઑનલાઇન ઓર્ડરનો જવાબ આપ્યો',
  'made a bill from an online order': 'એ ઑનલાઇન ઓર્ડરથી બિલ બનાવ્યું',
  'Your shop sends no messages at this hour. Send them from {0} on.':
    'તમારી દુકાન આ સમયે મેસેજ મોકલતી નથી. {0} પછી મોકલો.',
  'This message is not there.': 'આ મેસેજ મળ્યો નહીં.',
  'Add your shop’s phone number under Your business first.':
    'પહેલાં "તમારો બિઝનેસ" માં દુકાનનો ફોન નંબર નાખો.',
  'Add your UPI ID under Menu › Invoice & print first.':
    'પહેલાં મેનુ › ઇન્વોઇસ અને પ્રિન્ટ માં તમારી UPI ID નાખો.',
  'Save your Google review link first.': 'પહેલાં તમારી Google રિવ્યૂ લિંક સેવ કરો.',
  'This service is not there.': 'આ સેવા મળી નહીં.',
  'This service is not connected.': 'આ સેવા જોડાયેલી નથી.',
  'This service cannot be tested from here.': 'આ સેવા અહીંથી તપાસી શકાતી નથી.',
  'This service is not disconnected here.': 'આ સેવા અહીંથી કાઢી શકાતી નથી.',
  '"{0}" is marked as not for sale.': '"{0}" પર લખ્યું છે કે તે વેચવા માટે નથી.',
  '"{0}" needs a price above ₹0 to be in the store.': '"{0}" ને સ્ટોરમાં મૂકવા ₹0 થી વધુ ભાવ જોઈએ.',
  'Something you chose is not in the store any more. Look again.':
    'તમે પસંદ કરેલું કંઈક હવે સ્ટોરમાં નથી. ફરી જુઓ.',
  'That is too much for one order.': 'એક ઓર્ડર માટે આ બહુ વધારે છે.',
  'The shop has not answered your other orders yet. Please call them.':
    'દુકાને તમારા બીજા ઓર્ડરનો જવાબ હજી આપ્યો નથી. તેમને ફોન કરો.',
  'The shop cannot take more orders just now. Please call them.':
    'દુકાન હાલ વધુ ઓર્ડર લઈ શકતી નથી. તેમને ફોન કરો.',
  'This order was answered in another way already. Look again.':
    'આ ઓર્ડરનો જવાબ પહેલેથી બીજી રીતે આપી દીધો છે. ફરી જુઓ.',
  'Accept the order first. Then make its bill.': 'પહેલાં ઓર્ડર લો. પછી તેનું બિલ બનાવો.',
  'Another shop has this link. Choose another one.': 'આ લિંક બીજી દુકાનની છે. બીજી પસંદ કરો.',
  'Order not found': 'ઓર્ડર મળ્યો નહીં',
  'Message not found': 'મેસેજ મળ્યો નહીં',
  Festival: 'તહેવાર',
  'New stock': 'નવો માલ',
  'Come again': 'ફરી આવો',
  'Bills, reminders and greetings from your own WhatsApp number.':
    'તમારા પોતાના WhatsApp નંબરથી બિલ, રિમાઇન્ડર અને શુભેચ્છા.',
  'Bills and reminders by SMS from your own sender name.':
    'તમારા પોતાના નામે SMS પર બિલ અને રિમાઇન્ડર.',
  'A phone number that is not used in the WhatsApp app': 'એવો ફોન નંબર જે WhatsApp ઍપમાં વપરાતો ન હોય',
  'Your business verified with Meta': 'Meta એ ચકાસેલો તમારો બિઝનેસ',
  'Your sender name registered on DLT': 'DLT પર નોંધાયેલું તમારું નામ',
  'The wording of each SMS approved on DLT': 'DLT પર મંજૂર દરેક SMS નો મેસેજ',
  Email: 'ઈમેલ',
  'Bills, reports and reminders by email.': 'ઈમેલથી બિલ, રિપોર્ટ અને રિમાઇન્ડર.',
  'Payment links that customers pay by UPI, card or net banking.':
    'પેમેન્ટ લિંક, જેનાથી ગ્રાહક UPI, કાર્ડ કે નેટ બેંકિંગથી ચુકવણી કરે છે.',
  'Your own account with them': 'તેમની પાસે તમારું પોતાનું એકાઉન્ટ',
  'The last test of its keys failed.': 'તેના કોડની છેલ્લી તપાસ ચાલી નહીં.',
  'They did not take the keys.': 'તેમણે કોડ સ્વીકાર્યા નહીં.',
  'E-invoice portal': 'ઈ-ઇન્વોઇસ પોર્ટલ',
  'E-way bill portal': 'ઈ-વે બિલ પોર્ટલ',
  'The government’s number (IRN) and QR code on your bills.':
    'તમારા બિલ પર સરકારી નંબર (IRN) અને QR કોડ.',
  'E-way bills for goods on the road.': 'રસ્તા પરના માલ માટે ઈ-વે બિલ.',
  'Your GSTIN': 'તમારો GSTIN',
  'An API user name and password from the portal': 'પોર્ટલમાંથી API નું યુઝર નામ અને પાસવર્ડ',
  'The portal did not take the login.': 'પોર્ટલે લૉગિન સ્વીકાર્યું નહીં.',
  'GSTIN search': 'GSTIN શોધ',
  'Name and address of a party from its GSTIN.': 'GSTIN પરથી પાર્ટીનું નામ અને સરનામું.',
  'Nothing from you: we register for all shops':
    'તમારી પાસેથી કંઈ નહીં: બધી દુકાનો માટે અમે નોંધણી કરીએ છીએ',
  'A copy of your books in your own Google Drive, every day.':
    'દરરોજ તમારા હિસાબની નકલ તમારી પોતાની Google Drive માં.',
  'it answered': 'જવાબ આવ્યો',
  'look at the message on your phone': 'તમારા ફોન પર મેસેજ જુઓ',
  'look into your e-mail': 'તમારો ઈમેલ જુઓ',
  'Your account has no e-mail address.': 'તમારા ખાતામાં ઈમેલ સરનામું નથી.',
  'Your account has no mobile number.': 'તમારા ખાતામાં મોબાઇલ નંબર નથી.',
  '"{0}" is sold by size: put its sizes in the store.':
    '"{0}" સાઇઝ પ્રમાણે વેચાય છે: સ્ટોરમાં એની સાઇઝ મૂકો.',
  // The pages of the online store.
  'This store is not open.': 'આ સ્ટોર ખુલ્લો નથી.',
  'Check the link, or ask the shop for it.': 'લિંક તપાસો, અથવા દુકાન પાસેથી માંગો.',
  '{0} per {1}': '{0} પ્રતિ {1}',
  'Only in the shop, with a prescription': 'ફક્ત દુકાન પર, ડૉક્ટરના પ્રિસ્ક્રિપ્શન સાથે',
  'Smallest order {0}': 'ઓછામાં ઓછો {0} નો ઓર્ડર',
  'The smallest order is {0}.': 'ઓછામાં ઓછો {0} નો ઓર્ડર કરો.',
  'See your order': 'તમારો ઓર્ડર જુઓ',
  'This store takes no orders online just now. Please call the shop.':
    'આ સ્ટોર હમણાં ઑનલાઇન ઓર્ડર લેતો નથી. દુકાનને ફોન કરો.',
  'Nothing is in this store yet.': 'આ સ્ટોરમાં હજી કંઈ નથી.',
  'GST is added on the bill where the price is without it. You pay nothing here: the shop answers first.':
    'જે ભાવમાં GST નથી, તેમાં બિલ પર ઉમેરાશે. અહીં કંઈ ચૂકવવાનું નથી: પહેલાં દુકાન જવાબ આપશે.',
  'Mobile number': 'મોબાઇલ નંબર',
  'Address, if it is to be brought': 'સરનામું, જો ઘરે પહોંચાડવાનું હોય',
  'State, if it is to be brought': 'રાજ્ય, જો ઘરે પહોંચાડવાનું હોય',
  'Note for the shop': 'દુકાન માટે નોંધ',
  'Send the order': 'ઓર્ડર મોકલો',
  'Your order {0} of {1} is with the shop. They call you or write to you when they have looked at it.':
    '{1} નો તમારો ઓર્ડર {0} દુકાન પાસે છે. જોઈને તેઓ તમને ફોન કે મેસેજ કરશે.',
  'Your order {0} of {1} is accepted.': '{1} નો તમારો ઓર્ડર {0} સ્વીકારાયો છે.',
  'Your order {0} of {1} was handed over.': '{1} નો તમારો ઓર્ડર {0} આપી દેવાયો.',
  'Your order {0} of {1} could not be accepted. Please call the shop.':
    '{1} નો તમારો ઓર્ડર {0} સ્વીકારી શકાયો નહીં. દુકાનને ફોન કરો.',
  'Your order {0} of {1} was cancelled. Please call the shop if you did not expect that.':
    '{1} નો તમારો ઓર્ડર {0} કેન્સલ થયો. જો તમે ન કહ્યું હોય તો દુકાનને ફોન કરો.',
  'See what the shop says now': 'જુઓ, દુકાન હવે શું કહે છે',
  'Back to the store': 'સ્ટોર પર પાછા',
  'Write how many you want of each thing.': 'દરેક વસ્તુ કેટલી જોઈએ તે લખો.',
  'That is too much for one order. Please send two.': 'એક ઓર્ડર માટે આ બહુ વધારે છે. બે મોકલો.',
  'Write how many with digits, such as 2 or 0.5.': 'કેટલું જોઈએ તે આંકડામાં લખો, જેમ કે 2 કે 0.5.',
  'Write your name.': 'તમારું નામ લખો.',
  'Write your mobile number with its 10 digits.': 'તમારો 10 આંકડાનો મોબાઇલ નંબર લખો.',
  'Choose the state of your address.': 'તમારા સરનામાનું રાજ્ય પસંદ કરો.',
  'A price has changed. Look once more.': 'એક ભાવ બદલાયો છે. ફરી એક વાર જુઓ.',
  ml: 'મિલી',
  cm: 'સેમી',
  foot: 'ફૂટ',
  inch: 'ઇંચ',
  'cubic metre': 'ઘન મીટર',
}
