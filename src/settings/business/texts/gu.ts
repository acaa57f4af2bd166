export const gu: Readonly<Record<string, string>> = {
  Units: 'યુનિટ',
  'Units are kept on the server so every counter uses the same ones. Adding or changing them needs a connection. The item form still offers the units this phone saw last time.':
    'યુનિટ સર્વર પર રહે છે, જેથી દરેક કાઉન્ટર પર એકસરખા હોય. તેને ઉમેરવા કે બદલવા ઇન્ટરનેટ જોઈએ. આઇટમ ભરતી વખતે આ ફોને છેલ્લે જોયેલા યુનિટ તોય મળશે.',
  "Your account may not see the shop's units. Ask the owner for access.":
    'તમારું ખાતું દુકાનના યુનિટ જોઈ શકતું નથી. માલિક પાસે પરવાનગી માંગો.',
  '+ Add unit': '+ યુનિટ ઉમેરો',
  '+ Conversion': '+ બદલવાનો હિસાબ',
  "A conversion is an exact whole-number ratio — 1 box is 12 pieces, never 11.99. GSTR-1 wants a UQC code for each unit; Orvanta does not map yours yet, so use the portal's own codes (PCS, KGS, MTR, LTR) as your symbols if you file from here.":
    'હિસાબ હંમેશાં પૂરા આંકડામાં હોય છે — 1 બોક્સમાં 12 પીસ, ક્યારેય 11.99 નહીં. GSTR-1માં દરેક યુનિટનો UQC કોડ જોઈએ; Orvanta તમારા યુનિટને હજી તેની સાથે જોડતું નથી, તેથી અહીંથી રિટર્ન ભરતા હો તો ટૂંકા નામમાં પોર્ટલના જ કોડ (PCS, KGS, MTR, LTR) રાખો.',
  'YOUR UNITS': 'તમારા યુનિટ',
  'No units yet': 'હજી કોઈ યુનિટ નથી',
  'Pieces, kilograms, metres, boxes. Add the ones your trade uses and Orvanta can convert between them.':
    'પીસ, કિલો, મીટર, બોક્સ. તમારા ધંધામાં જે ચાલે છે તે ઉમેરો, પછી Orvanta એકમાંથી બીજાનો હિસાબ કરી આપશે.',
  'Add a unit': 'યુનિટ ઉમેરો',
  CONVERSIONS: 'એકમાંથી બીજા યુનિટ',
  'whole numbers': 'પૂરા આંકડા',
  '1 decimal': '1 દશાંશ',
  '{0} decimals': '{0} દશાંશ',
  'Units your trade uses': 'તમારા ધંધાના યુનિટ',
  'These are offered on every item already. Add a unit here only to convert between two of them, like boxes into pieces.':
    'આ દરેક આઇટમમાં પહેલેથી મળે છે. અહીં યુનિટ ત્યારે જ ઉમેરો જ્યારે બે વચ્ચે હિસાબ કરવો હોય, જેમ કે બોક્સમાંથી પીસ.',
  Name: 'નામ',
  Piece: 'પીસ',
  'Short form': 'ટૂંકું નામ',
  'Decimal places': 'દશાંશના કેટલા આંકડા',
  '0 · whole': '0 · પૂરા',
  '3 · grams': '3 · ગ્રામ',
  'Add unit': 'યુનિટ ઉમેરો',
  'add units': 'યુનિટ ઉમેરવા',
  From: 'થી',
  To: 'સુધી',
  from: 'આ યુનિટ',
  to: 'તે યુનિટ',
  'This many {0}': 'આટલા {0}',
  'Equal this many {0}': 'બરાબર આટલા {0}',
  'Whole numbers only, and two different units — a conversion is an exact ratio.':
    'ફક્ત પૂરા આંકડા, અને બે જુદા યુનિટ — હિસાબ બરાબર પાકો હોવો જોઈએ.',
  'Save conversion': 'હિસાબ સેવ કરો',
  'add conversions': 'યુનિટનો હિસાબ ઉમેરવા',
  'The shop has a unit with this short form already.': 'આ ટૂંકા નામનું યુનિટ દુકાનમાં પહેલેથી છે.',
  'These two units have a conversion already.': 'આ બે યુનિટનો હિસાબ પહેલેથી છે.',
}
