/**
 * Gujarati wording for the app's texts, looked up by the full English sentence. A key must equal
 * the English text in the calling code to the last character, also in its apostrophes: "bill's"
 * has a straight one here, 'shop’s' in fromServer a curly one. The type takes any string as key,
 * so a misspelt one still compiles. Numbers such as {0} name a value and may change places: step 2
 * of 5 fills '{1} માંથી {0}' as '5 માંથી 2'. One English text has one translation wherever it is
 * shown. Sentences that come from the server stand apart in fromServer.
 */
export const gu: Readonly<Record<string, string>> = {
  Home: 'હોમ',
  'The shop is locked.': 'દુકાન લૉક છે.',
  'Enter your PIN': 'તમારો PIN નાખો',

  'Wrong PIN. Try again.': 'ખોટો PIN. ફરી પ્રયાસ કરો.',
  'Unlock with fingerprint': 'ફિંગરપ્રિન્ટથી ખોલો',
  'Forgot PIN?': 'PIN ભૂલી ગયા?',
  'Enter the PIN you set for this account.': 'આ એકાઉન્ટ માટે રાખેલો PIN નાખો.',
  'Connect to the internet once to open Orvanta on this phone.':
    'આ ફોન પર Orvanta ખોલવા એક વાર ઇન્ટરનેટ સાથે જોડાઓ.',
  'Could not check the PIN right now. Try again.': 'હમણાં PIN તપાસી શકાયો નહીં. ફરી પ્રયાસ કરો.',
  'Too many wrong tries. Try again in {0} minute(s).':
    'ઘણી વાર ખોટો PIN નખાયો. {0} મિનિટ પછી ફરી પ્રયાસ કરો.',
  'Too many wrong tries. Try again in {0} hour(s).':
    'ઘણી વાર ખોટો PIN નખાયો. {0} કલાક પછી ફરી પ્રયાસ કરો.',
  'Too many wrong tries. Try again in 15 minutes.':
    'ઘણી વાર ખોટો PIN નખાયો. 15 મિનિટ પછી ફરી પ્રયાસ કરો.',
  '{0} digits entered': '{0} અંક નખાયા',
  Delete: 'કાઢી નાખો',
  'Choose a PIN': 'PIN પસંદ કરો',
  'Choose a new PIN': 'નવો PIN પસંદ કરો',
  'Enter it again': 'ફરી નાખો',
  '4 to 6 digits. You will enter it to open the app.': '4 થી 6 અંક. ઍપ ખોલવા આ જ નાખવાનો રહેશે.',
  'To make sure it is the one you meant.': 'જેથી ખાતરી થાય કે આ જ PIN રાખવો હતો.',
  'Use 4 to 6 digits.': '4 થી 6 અંક નાખો.',
  'That PIN is too easy to guess. Pick another one.':
    'આ PIN સહેલાઈથી ધારી શકાય એવો છે. બીજો પસંદ કરો.',
  'The two PINs did not match. Start again.': 'બંને PIN સરખા નથી. ફરી શરૂ કરો.',
  'Could not save the PIN.': 'PIN સાચવી શકાયો નહીં.',
  'Your sign-in has expired. Sign out and back in, then set the PIN.':
    'તમારું સાઇન-ઇન પૂરું થઈ ગયું છે. સાઇન આઉટ કરીને ફરી સાઇન ઇન કરો, પછી PIN રાખો.',
  'This phone is locked to another account. Sign in with the account that set the PIN.':
    'આ ફોન બીજા એકાઉન્ટથી લૉક છે. જે એકાઉન્ટે PIN રાખ્યો હતો તેનાથી સાઇન ઇન કરો.',
  'useAppLock must be used within AppLockProvider': 'useAppLock ને AppLockProvider ની અંદર જ વાપરો',
  'Back to PIN': 'PIN પર પાછા',
  'Sign in instead': 'તેના બદલે સાઇન ઇન કરો',
  'This phone is locked to an existing account. Sign in with that account.':
    'આ ફોન હાલના એકાઉન્ટથી લૉક છે. એ જ એકાઉન્ટથી સાઇન ઇન કરો.',
  'The PIN was entered wrong {0} times, so this phone needs a sign-in. Sign in with the account that set it to open the shop. Your bills stay on this phone.':
    'PIN {0} વાર ખોટો નખાયો, તેથી આ ફોન પર સાઇન ઇન કરવું પડશે. દુકાન ખોલવા જે એકાઉન્ટે PIN રાખ્યો હતો તેનાથી સાઇન ઇન કરો. તમારાં બિલ આ ફોનમાં જ રહેશે.',
  'Forgot your PIN? Sign in with the account that set it, then choose a new one. Your bills stay on this phone.':
    'PIN ભૂલી ગયા? જે એકાઉન્ટે PIN રાખ્યો હતો તેનાથી સાઇન ઇન કરો, પછી નવો PIN પસંદ કરો. તમારાં બિલ આ ફોનમાં જ રહેશે.',
  'App lock': 'ઍપ લૉક',
  'A PIN to open Orvanta on your devices': 'તમારાં ડિવાઇસ પર Orvanta ખોલવાનો PIN',
  'App lock is on': 'ઍપ લૉક ચાલુ છે',
  'PIN changed': 'PIN બદલાયો',
  'Orvanta will ask for this PIN when it opens and when you come back to it.':
    'Orvanta ખૂલે ત્યારે અને તમે પાછા આવો ત્યારે આ PIN માંગશે.',
  'Enter your current PIN': 'તમારો હાલનો PIN નાખો',
  'Wrong PIN.': 'ખોટો PIN.',
  Cancel: 'રદ કરો',
  On: 'ચાલુ',
  Off: 'બંધ',
  'Change PIN': 'PIN બદલો',
  'Turn off app lock': 'ઍપ લૉક બંધ કરો',
  'Turn on app lock': 'ઍપ લૉક ચાલુ કરો',
  Fingerprint: 'ફિંગરપ્રિન્ટ',
  'Lock after': 'લૉક થશે',
  'Your PIN works on all your devices signed in to this account.':
    'આ PIN એ બધાં ડિવાઇસ પર ચાલશે જેમાં આ એકાઉન્ટ સાઇન ઇન છે.',
  'It also opens the app with no internet. Forgot it? Sign in again with your account and choose a new one — your bills are not touched. After 10 wrong tries this phone asks you to sign in again.':
    'ઇન્ટરનેટ ન હોય ત્યારે પણ આનાથી ઍપ ખૂલે છે. ભૂલી ગયા? તમારા એકાઉન્ટથી ફરી સાઇન ઇન કરો અને નવો PIN પસંદ કરો — તમારાં બિલને કંઈ નહીં થાય. 10 વાર ખોટો નાખ્યા પછી આ ફોન ફરી સાઇન ઇન કરવાનું કહેશે.',
  'Your finger stands in for typing the PIN — the PIN still works, and it is still what protects the shop. Your fingerprint never leaves the phone and Orvanta never sees it.':
    'PIN નાખવાને બદલે આંગળી ચાલે છે — PIN તોપણ ચાલે છે, અને દુકાનનું રક્ષણ એનાથી જ છે. તમારી ફિંગરપ્રિન્ટ ફોનની બહાર જતી નથી અને Orvanta તેને ક્યારેય જોતું નથી.',
  'How long Orvanta can be in the background before it asks for the PIN again. It always asks when it first opens.':
    'Orvanta કેટલી વાર પાછળ રહી શકે, પછી ફરી PIN માંગશે. પહેલી વાર ખૂલે ત્યારે તે હંમેશા માંગે છે.',
  Bills: 'બિલ',
  'Add transaction': 'લેવડદેવડ ઉમેરો',
  'Speak an invoice': 'બોલીને બિલ બનાવો',
  'Dictate items, customer and GST — you check it before it saves':
    'માલ, ગ્રાહક અને GST બોલો — સેવ થતાં પહેલાં તમે તપાસો છો',
  'Scan a document': 'કાગળ સ્કેન કરો',
  'The reader fills the form in — you check it before it saves':
    'ફોર્મ જાતે ભરાઈ જાય છે — સેવ થતાં પહેલાં તમે તપાસો છો',
  Sales: 'વેચાણ',
  'Sale Invoice': 'વેચાણનું બિલ',
  'The full GST bill': 'પૂરું GST બિલ',
  'Payment In': 'પૈસા આવ્યા',
  'Money a customer paid you': 'ગ્રાહકે તમને આપેલા પૈસા',
  'Credit Note': 'ક્રેડિટ નોટ',
  'Goods coming back': 'પાછો આવેલો માલ',
  'Debit Note': 'ડેબિટ નોટ',
  'Customer billed short': 'ગ્રાહકનું બિલ ઓછું બન્યું હતું',
  Quotation: 'ક્વોટેશન',
  'An offer to a customer, priced by the server': 'ગ્રાહકને ભાવની ઑફર, હિસાબ સર્વર કરે છે',
  Estimate: 'એસ્ટિમેટ',
  'The price of the job, before you start it': 'કામ શરૂ કરતાં પહેલાં તેનો ભાવ',
  'Proforma invoice': 'પ્રોફોર્મા બિલ',
  'A request for an advance before dispatch': 'માલ મોકલતાં પહેલાં એડવાન્સની માગણી',
  'Sales Order': 'વેચાણનો ઓર્ડર',
  'Ordered, bill later': 'ઓર્ડર હમણાં, બિલ પછી',
  'Delivery Challan': 'ડિલિવરી ચલણ',
  'Goods out without a bill': 'બિલ વગર મોકલેલો માલ',
  'Purchase Bill': 'ખરીદીનું બિલ',
  'What a supplier billed you': 'સપ્લાયરે તમને આપેલું બિલ',
  'Payment Out': 'પૈસા ગયા',
  'Money you paid a supplier': 'તમે સપ્લાયરને આપેલા પૈસા',
  'Goods you sent back to a supplier': 'સપ્લાયરને પાછો મોકલેલો માલ',
  Expense: 'ખર્ચ',
  'Rent, power, wages': 'ભાડું, વીજળી, મજૂરી',
  customer: 'ગ્રાહક',
  item: 'માલ',
  payment: 'પેમેન્ટ',
  '{0} {1}{2} the server would not accept': 'સર્વરે ન સ્વીકાર્યાં: {0} {1}{2}',
  'The server would not accept this.': 'સર્વરે આ સ્વીકાર્યું નહીં.',
  'Retry sync': 'ફરી મોકલો',
  'Could not save that choice': 'તમારી પસંદગી સેવ ન થઈ શકી',
  'Notice version {0}': 'સૂચનાનું વર્ઝન {0}',
  'Read to the end to turn on Agree.': 'સંમતિ આપવા માટે છેલ્લે સુધી વાંચો.',
  'Not now': 'હમણાં નહીં',
  Agree: 'સંમત છું',
  'Voice and scan are turned off. Tap to read the notice and turn them on.':
    'અવાજ અને સ્કેન બંધ છે. સૂચના વાંચીને ચાલુ કરવા દબાવો.',
  'The longer version is on our website:': 'આખી પૉલિસી અમારી વેબસાઇટ પર છે:',
  Close: 'પાછા',
  Confirm: 'પાકું કરો',
  'Confirm with your PIN': 'તમારા PIN થી પાકું કરો',
  'Why are you changing this?': 'આ કેમ બદલો છો?',
  'Enter your 4 to 6 digit PIN.': 'તમારો 4 થી 6 અંકનો PIN નાખો.',
  'For example: wrong rate typed': 'જેમ કે: ખોટો ભાવ લખાયો',
  Reason: 'કારણ',
  "The reason is saved in the bill's history, and printed on a cancelled copy.":
    'કારણ બિલના ઇતિહાસમાં રહે છે, અને રદ કરેલી કૉપી પર છપાય છે.',
  'This bill is finished. Your shop asks for your PIN and a reason before it is changed. Both are saved in its history.':
    'આ બિલ પાકું થઈ ગયું છે. એને બદલતાં પહેલાં તમારી દુકાન તમારો PIN અને કારણ માગે છે. બંને એના ઇતિહાસમાં રહે છે.',
  'This bill is finished. Your shop asks for your PIN before it is changed.':
    'આ બિલ પાકું થઈ ગયું છે. એને બદલતાં પહેલાં તમારી દુકાન તમારો PIN માગે છે.',
  'Write a reason first.': 'પહેલાં કારણ લખો.',
  'Your app-lock PIN': 'તમારો ઍપ લૉક PIN',
  'Welcome to Orvanta!': 'Orvanta માં તમારું સ્વાગત છે!',
  'Your shop is ready. How would you like to start?': 'તમારી દુકાન તૈયાર છે. કેવી રીતે શરૂ કરવું છે?',
  'Take the 1-minute tour': '1 મિનિટની ટૂર જુઓ',
  'Each part of the app says hello and shows you what it does. Recommended.':
    'ઍપનો દરેક ભાગ પોતાની ઓળખાણ આપે છે અને બતાવે છે કે તે શું કરે છે. આ જ સારું રહેશે.',
  'Bring my old data': 'મારો જૂનો ડેટા લાવો',
  'Items and customers from Vyapar, Tally or Excel — or an Orvanta backup.':
    'Vyapar, Tally કે Excel માંથી માલ અને ગ્રાહકો — અથવા Orvanta નો બેકઅપ.',
  'Start billing now': 'હમણાં જ બિલ બનાવવાનું શરૂ કરો',
  'You can take the tour any time from Help.': 'ટૂર તમે ગમે ત્યારે હેલ્પમાંથી જોઈ શકો છો.',
  'Step {0} of {1}': '{1} માંથી {0}',
  Language: 'ભાષા',
  'Skip tour': 'ટૂર છોડો',
  '← Back': '← પાછળ',
  'Make my first bill': 'મારું પહેલું બિલ બનાવો',
  Next: 'આગળ',
  'This counter does not have that screen.': 'આ કાઉન્ટર પર એ સ્ક્રીન નથી.',
  'Wrong PIN. 1 try left before you must sign in again.':
    'ખોટો PIN. 1 પ્રયાસ બાકી, પછી ફરી સાઇન ઇન કરવું પડશે.',
  'Wrong PIN. {0} tries left before you must sign in again.':
    'ખોટો PIN. {0} પ્રયાસ બાકી, પછી ફરી સાઇન ઇન કરવું પડશે.',
  Immediately: 'તરત',
  'Locks immediately': 'તરત લૉક',
  'Lock after {0} min': '{0} મિનિટ પછી લૉક',
  '{0} min': '{0} મિનિટ',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'Terms of service': 'સેવાની શરતો',
  'AI for voice and scan': 'અવાજ અને સ્કેન માટે AI',
  'Updates and offers': 'નવી જાણકારી અને ઑફર',
  'The rules for using the app.': 'ઍપ વાપરવાના નિયમો.',
  'The app cannot be used.': 'ઍપ વાપરી શકાશે નહીં.',
  'To keep your shop’s records and make its bills and returns.':
    'તમારી દુકાનનો હિસાબ રાખવા, બિલ અને રિટર્ન બનાવવા માટે.',
  'To fill in a bill from your words, or a form from a photo.':
    'તમારા બોલવાથી બિલ, કે ફોટામાંથી ફૉર્મ ભરવા માટે.',
  'Voice billing, document scan and the guide stay off.': 'બોલીને બિલ, દસ્તાવેજ સ્કેન અને ગાઇડ બંધ રહેશે.',
  'To tell you what is new, and of offers.': 'તમને નવી વાતો અને ઑફર જણાવવા માટે.',
  'You get no news and offers.': 'તમને નવી વાતો અને ઑફર નહીં મળે.',
  'Too many wrong tries. Try again in {0}.': 'ઘણી વાર ખોટો PIN નખાયો. {0} પછી ફરી પ્રયાસ કરો.',
}
