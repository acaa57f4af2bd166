export const gu: Readonly<Record<string, string>> = {
  Home: 'હોમ',
  'This screen is not there yet.': 'આ સ્ક્રીન હજી તૈયાર નથી.',
  'It comes with a later version.': 'તે આગળના વર્ઝનમાં આવશે.',
  'The shop is locked.': 'દુકાન લૉક છે.',
  'Enter your PIN': 'તમારો PIN નાખો',
  'Too many wrong tries. Try again in {0}.': 'ઘણી વાર ખોટો PIN નખાયો. {0} પછી ફરી પ્રયાસ કરો.',
  'Wrong PIN. Try again.': 'ખોટો PIN. ફરી પ્રયાસ કરો.',
  'Wrong PIN. {0} {1} left before you must sign in again.':
    'ખોટો PIN. હજી {0} {1} બાકી છે, પછી ફરી સાઇન ઇન કરવું પડશે.',
  try: 'પ્રયાસ',
  tries: 'પ્રયાસ',
  'Unlock with fingerprint': 'ફિંગરપ્રિન્ટથી ખોલો',
  'Forgot PIN?': 'PIN ભૂલી ગયા?',
  'Enter the PIN you set for this account.': 'આ ખાતા માટે રાખેલો PIN નાખો.',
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
    'આ ફોન બીજા ખાતાથી લૉક છે. જે ખાતાએ PIN રાખ્યો હતો તેનાથી સાઇન ઇન કરો.',
  'useAppLock must be used within AppLockProvider': 'useAppLock ને AppLockProvider ની અંદર જ વાપરો',
  'Back to PIN': 'PIN પર પાછા',
  'Sign in instead': 'તેના બદલે સાઇન ઇન કરો',
  'This phone is locked to an existing account. Sign in with that account.':
    'આ ફોન હાલના ખાતાથી લૉક છે. એ જ ખાતાથી સાઇન ઇન કરો.',
  'The PIN was entered wrong {0} times, so this phone needs a sign-in. Sign in with the account that set it to open the shop. Your bills stay on this phone.':
    'PIN {0} વાર ખોટો નખાયો, તેથી આ ફોન પર સાઇન ઇન કરવું પડશે. દુકાન ખોલવા જે ખાતાએ PIN રાખ્યો હતો તેનાથી સાઇન ઇન કરો. તમારાં બિલ આ ફોનમાં જ રહેશે.',
  'Forgot your PIN? Sign in with the account that set it, then choose a new one. Your bills stay on this phone.':
    'PIN ભૂલી ગયા? જે ખાતાએ PIN રાખ્યો હતો તેનાથી સાઇન ઇન કરો, પછી નવો PIN પસંદ કરો. તમારાં બિલ આ ફોનમાં જ રહેશે.',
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
  'Lock after': 'કેટલી વાર પછી લૉક થાય',
  'Your PIN works on all your devices signed in to this account.':
    'આ PIN એ બધાં ડિવાઇસ પર ચાલશે જેમાં આ ખાતું સાઇન ઇન છે.',
  'It also opens the app with no internet. Forgot it? Sign in again with your account and choose a new one — your bills are not touched. After 10 wrong tries this phone asks you to sign in again.':
    'ઇન્ટરનેટ ન હોય ત્યારે પણ આનાથી ઍપ ખૂલે છે. ભૂલી ગયા? તમારા ખાતાથી ફરી સાઇન ઇન કરો અને નવો PIN પસંદ કરો — તમારાં બિલને કંઈ નહીં થાય. 10 વાર ખોટો નાખ્યા પછી આ ફોન ફરી સાઇન ઇન કરવાનું કહેશે.',
  'Your finger stands in for typing the PIN — the PIN still works, and it is still what protects the shop. Your fingerprint never leaves the phone and Orvanta never sees it.':
    'PIN નાખવાને બદલે આંગળી ચાલે છે — PIN તોપણ ચાલે છે, અને દુકાનનું રક્ષણ એનાથી જ છે. તમારી ફિંગરપ્રિન્ટ ફોનની બહાર જતી નથી અને Orvanta તેને ક્યારેય જોતું નથી.',
  'How long Orvanta can be in the background before it asks for the PIN again. It always asks when it first opens.':
    'Orvanta કેટલી વાર પાછળ રહી શકે, પછી ફરી PIN માંગશે. પહેલી વાર ખૂલે ત્યારે તે હંમેશા માંગે છે.',
}
