export const gu: Readonly<Record<string, string>> = {
  'Available after registration': 'રજિસ્ટ્રેશન પછી મળશે',
  'Not connected': 'જોડાયેલું નથી',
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
    'તમે તમારા Razorpay કે Cashfree એકાઉન્ટમાં લૉગિન કરીને હા કહેશો. કોઈ કોડ કૉપિ કરવાનો નથી.',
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
  'Copy or share': 'કૉપિ કે શેર કરો',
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
}
