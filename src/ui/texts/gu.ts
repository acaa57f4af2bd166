/**
 * Maps English wording to Gujarati, with the whole English text as the key. A key has to match to
 * the letter, including the long dash and the kind of apostrophe: "didn't" has a straight one,
 * "phone’s" a curly one. Any string is allowed as a key, so the compiler notices neither a
 * misspelt nor a forgotten one, and looking it up gives undefined. The mark {0} must survive in
 * the value but may move: it opens the sentence about what a role cannot see, where English has it
 * near the end.
 */
export const gu: Readonly<Record<string, string>> = {
  'Say it. Check it. Bill it.': 'બોલો. ચકાસો. બિલ બનાવો.',
  Hide: 'છુપાવો',
  Show: 'બતાવો',
  Back: 'પાછા',
  'Try again': 'ફરી પ્રયાસ કરો',
  Loading: 'લોડ થઈ રહ્યું છે',
  "That didn't load": 'આ લોડ ન થયું',
  'Something went wrong on our side. Your data is safe.':
    'અમારી બાજુ કંઈક ખોટું થયું. તમારો ડેટા સુરક્ષિત છે.',
  "No internet — your bills are saved here and will sync when you're back online.":
    'ઇન્ટરનેટ નથી — તમારાં બિલ અહીં સેવ છે અને ઇન્ટરનેટ આવતાં જ સિંક થઈ જશે.',
  'This part of the app is switched off for your shop. The owner can turn it on in Settings.':
    'એપનો આ ભાગ તમારી દુકાન માટે બંધ છે. માલિક તેને સેટિંગમાં ચાલુ કરી શકે છે.',
  'Your account may not {0}. Ask the owner for access.':
    'તમારા ખાતાથી આ થઈ શકતું નથી: {0}. માલિક પાસે પરવાનગી માગો.',
  'That needs a connection and the server did not answer. Nothing was changed — try again when you have signal.':
    'આ માટે ઇન્ટરનેટ જોઈએ અને સર્વરે જવાબ ન આપ્યો. કંઈ બદલાયું નથી — સિગ્નલ આવે ત્યારે ફરી પ્રયાસ કરો.',
  'No network — bills are saved on this phone': 'નેટવર્ક નથી — બિલ આ ફોનમાં સેવ છે',
  'Sending to the server': 'સર્વર પર મોકલાઈ રહ્યું છે',
  Connected: 'જોડાયેલું છે',
  'Following your phone': 'ફોન પ્રમાણે',
  'The theme will now change with your phone’s setting.': 'હવે થીમ તમારા ફોનના સેટિંગ સાથે બદલાશે.',
  'Dark mode': 'ડાર્ક મોડ',
  'Light mode': 'લાઇટ મોડ',
  'Following your phone. Tap to choose light or dark.':
    'ફોન પ્રમાણે ચાલે છે. લાઇટ કે ડાર્ક પસંદ કરવા દબાવો.',
  'Tap to switch. Press and hold to follow your phone again.':
    'બદલવા દબાવો. ફરી ફોન પ્રમાણે રાખવા દબાવી રાખો.',
  'Your role cannot see {0}. Ask the shop owner.':
    '{0} જોવાની તમારી ભૂમિકાને છૂટ નથી. દુકાનના માલિકને પૂછો.',
  this: 'આ',
  'That did not work. Try again.': 'આ ન થઈ શક્યું. ફરી પ્રયાસ કરો.',
  'GST ready': 'GST તૈયાર',
}
