/**
 * Gives the Gujarati for the laundry's own screen texts, looked up by their English wording. A key
 * must match the text in the components to the letter, so rewording one there means changing it
 * here. `goods|Delivered` belongs to `trc('goods', 'Delivered')`: the context stands before the
 * bar. Case counts as well: 'Express' labels the toggle and the row, 'express' stands inside the
 * price sum. Placeholders such as {0} must survive translation, or the value has nowhere to go.
 * Words such as 'Customer' and 'Total' are used on these screens but have no entry here.
 */
export const gu: Readonly<Record<string, string>> = {
  'goods|Delivered': 'આપી દીધું',
  'goods|Received': 'આવી ગયું',
  'Bags with a tag number, the rate list, ready and delivered':
    'ટેગ નંબરવાળી બેગ, ભાવ યાદી, તૈયાર અને આપેલી',
  'Laundry bag': 'લોન્ડ્રીની બેગ',
  'Take a bag in': 'બેગ લો',
  'Take in': 'નવી બેગ',
  'In the shop': 'દુકાનમાં',
  'Rate list': 'ભાવ યાદી',
  'Tag, number, name or phone': 'ટેગ, નંબર, નામ કે ફોન',
  'No bags here.': 'અહીં કોઈ બેગ નથી.',
  'Take a bag in with its tag number: the price comes from your rate list.':
    'બેગ તેના ટેગ નંબરથી લો: ભાવ તમારી ભાવ યાદીમાંથી આવે છે.',
  Tag: 'ટેગ',
  Express: 'એક્સપ્રેસ',
  'The bags must be from one customer. The bill is a draft: you issue it on the next screen.':
    'બેગ એક જ ગ્રાહકની હોવી જોઈએ. બિલ ડ્રાફ્ટ છે: આગળની સ્ક્રીન પર જારી કરો.',
  'Make one bill for {0} bags': '{0} બેગનું એક બિલ બનાવો',
  'Tell on WhatsApp': 'WhatsApp પર જણાવો',
  'Ready message': 'તૈયાર થયાનો મેસેજ',
  'Laundry slip': 'લોન્ડ્રીની સ્લિપ',
  'Tag number': 'ટેગ નંબર',
  'Ready by': 'ક્યાં સુધીમાં તૈયાર',
  Pickup: 'ઘરેથી લાવવું',
  'Express surcharge': 'એક્સપ્રેસ ચાર્જ',
  'Pickup and delivery': 'ઘરેથી લાવવું અને પહોંચાડવું',
  'move bags': 'બેગ આગળ વધારવી',
  'Cancel the bag': 'બેગ રદ કરો',
  'take bags in': 'બેગ લેવી',
  'Add what is in the bag.': 'બેગમાં શું છે તે લખો.',
  'Your rate list is empty. Add your items and prices on the Rate list page, or type the price for each item here.':
    'તમારી ભાવ યાદી ખાલી છે. “ભાવ યાદી” માં કપડાં અને ભાવ ઉમેરો, કે અહીં દરેક કપડાનો ભાવ લખો.',
  'The bag': 'બેગ',
  'No connection: the price is worked out once you are back online.':
    'ઇન્ટરનેટ નથી: ભાવ ઇન્ટરનેટ આવે ત્યારે ગણાશે.',
  '{0} pieces: {1}': '{0} નંગ: {1}',
  express: 'એક્સપ્રેસ',
  'pickup and delivery': 'લાવવું-પહોંચાડવું',
  'Take the bag in': 'બેગ લઈ લો',
  'change prices': 'ભાવ બદલવા',
  'Your prices per piece. A bag takes the price from here when it is taken in; changing a price later never changes a bag already taken in.':
    'દરેક નંગના તમારા ભાવ. બેગ લેતી વખતે ભાવ અહીંથી આવે છે; પછી ભાવ બદલવાથી પહેલાં લીધેલી બેગ બદલાતી નથી.',
  'Save the rate list': 'ભાવ યાદી સેવ કરો',
  'Express surcharge (% of the bag)': 'એક્સપ્રેસ ચાર્જ (બેગના %)',
  'Pickup / delivery fee': 'લાવવા-પહોંચાડવાનો ચાર્જ',
  'Price each': 'એકનો ભાવ',
  'Type the price of {0}: it is not on the rate list.': '{0} નો ભાવ લખો: તે ભાવ યાદીમાં નથી.',
}

/**
 * Holds sentences that are worded by the server, so their keys must follow its text exactly, down
 * to the curly apostrophe in 'laundry’s'. Placeholders are numbered per sentence: with one piece
 * the count is part of the text, so what is {2} in the plural sentence is {1} there. The entries
 * that open with એ carry the ending that marks the doer, so they read properly only after a name.
 */
export const fromServer: Readonly<Record<string, string>> = {
  'Bag not found': 'બેગ મળી નથી',
  'changed the laundry’s rate list': 'એ લોન્ડ્રીની ભાવ યાદી બદલી',
  'took a laundry bag in': 'એ લોન્ડ્રીની બેગ લીધી',
  'moved a laundry bag': 'એ લોન્ડ્રીની બેગ આગળ વધારી',
  'made a bill for laundry bags': 'એ લોન્ડ્રીની બેગનું બિલ બનાવ્યું',
  'Bag {0} is delivered already.': 'બેગ {0} પહેલેથી આપી દીધી છે.',
  'Bag {0} is cancelled already.': 'બેગ {0} પહેલેથી રદ છે.',
  'Your laundry is ready, and paid: bag {0}. {1}':
    'તમારાં કપડાં તૈયાર છે, અને પૈસા મળી ગયા છે: બેગ {0}. {1}',
  'Your laundry is ready: bag {0}, 1 piece, {1}. {2}': 'તમારાં કપડાં તૈયાર છે: બેગ {0}, 1 નંગ, {1}. {2}',
  'Your laundry is ready: bag {0}, {1} pieces, {2}. {3}':
    'તમારાં કપડાં તૈયાર છે: બેગ {0}, {1} નંગ, {2}. {3}',
  'Taken in': 'ક્યારે લીધું',
}
