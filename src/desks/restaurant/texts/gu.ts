/**
 * Gives the Gujarati wording for the restaurant's English texts, which are themselves the keys. A
 * key has to equal the English text to the letter, with its dashes, quotes and full stop; as any
 * string is allowed as a key, the compiler won't notice one that has drifted. Placeholders such as
 * {0} and {1} must be kept in the translation, but may move to suit the sentence. The second table
 * holds words that come from the server. Its log entries, such as 'settled a table', begin with
 * the ending 'એ', so they read properly only right after the name of whoever did it.
 */
export const gu: Readonly<Record<string, string>> = {
  'Return (credit note)': 'માલ પરત (ક્રેડિટ નોટ)',
  'Other app': 'બીજી ઍપ',
  'This order is already closed.': 'આ ઓર્ડર પહેલેથી બંધ થઈ ગયો છે.',
  'This order is closed.': 'આ ઓર્ડર બંધ થઈ ગયો છે.',
  "A delivery app's order is settled online.": 'ડિલિવરી ઍપના ઓર્ડરનું બિલ ઇન્ટરનેટથી જ બને છે.',
  'A guest QR order is waiting. Accept or decline it first.':
    'મહેમાનનો QR ઓર્ડર બાકી છે. પહેલાં તે લો અથવા ના પાડો.',
  'This order has just changed. Look at it again, then settle it.':
    'આ ઓર્ડર હમણાં જ બદલાયો છે. ફરી જુઓ, પછી બિલ બનાવો.',
  'Already sent to the kitchen — cancel it instead.': 'આ કિચનમાં જઈ ચૂક્યું છે — તેને રદ કરો.',
  'Say why this dish is cancelled.': 'આ વાનગી કેમ રદ થઈ તે જણાવો.',
  'Only a dish already sent can be reduced.': 'જે વાનગી કિચનમાં ગઈ છે તે જ ઓછી કરી શકાય.',
  'Say why the quantity is reduced': 'માત્રા કેમ ઘટાડી તે જણાવો',
  'Type a smaller quantity than the kitchen has.': 'કિચનમાં છે તેનાથી ઓછી માત્રા લખો.',
  'Guest order declined': 'મહેમાનનો ઓર્ડર ના પાડ્યો',
  "Type the guest's name": 'મહેમાનનું નામ લખો',
  'The party must be 1 to {0} people': '1 થી {0} લોકો હોઈ શકે',
  'Pick the date and time': 'તારીખ અને સમય પસંદ કરો',
  'That time has already passed': 'તે સમય વીતી ગયો છે',
  'A table can be booked up to {0} days ahead': 'ટેબલ {0} દિવસ આગળ સુધી બુક થઈ શકે',
  'That table has {0} seats and the party is {1}. Pick a bigger table or join tables on the day.':
    'તે ટેબલ પર {0} સીટ છે અને લોકો {1} છે. મોટું ટેબલ પસંદ કરો અથવા તે દિવસે ટેબલ જોડો.',
  'Say why the discount is given': 'ડિસ્કાઉન્ટ કેમ આપ્યું તે જણાવો',
  'A discount above {0}% of the bill needs the owner or an admin':
    'બિલ પર {0}% થી વધુ ડિસ્કાઉન્ટ માલિક અથવા એડમિન જ આપી શકે',
  'The alert time must be 0 (off) or 1 to {0} minutes':
    'અલર્ટનો સમય 0 (બંધ) અથવા 1 થી {0} મિનિટ રાખો',
  '"{0}" is finished for today': '"{0}" આજ માટે ખલાસ છે',
  'Give the price rule a name': 'ભાવના નિયમને નામ આપો',
  'The price change must be a percentage between -100% and +100%, not zero':
    'ભાવનો ફેરફાર -100% થી +100% વચ્ચે રાખો, શૂન્ય નહીં',
  'Give both the start time and the end time, or neither': 'શરૂ અને પૂરું, બંને સમય આપો અથવા એકેય નહીં',
  'The start and end times must be different times of the day': 'શરૂ અને પૂરું થવાનો સમય જુદો રાખો',
  'Pick an area, a time of day, or both': 'વિસ્તાર, સમય અથવા બંને પસંદ કરો',
  'Service charge': 'સર્વિસ ચાર્જ',
  'A dish in the bill is not on this order': 'બિલની એક વાનગી આ ઓર્ડરમાં નથી',
  'Bad quantity "{0}"': 'માત્રા "{0}" બરાબર નથી',
  'Split into 2 to 20 bills': '2 થી 20 બિલમાં વહેંચો',
  'Each bill needs an amount above zero': 'દરેક બિલની રકમ શૂન્યથી વધુ રાખો',
  'Too few dishes to split that many ways': 'આટલા બિલમાં વહેંચવા માટે વાનગીઓ ઓછી છે',
  'Give every dish a seat first, or split another way':
    'પહેલાં દરેક વાનગીને સીટ આપો, અથવા બીજી રીતે વહેંચો',
  'Only one seat has dishes: there is nothing to split': 'વાનગીઓ એક જ સીટ પર છે: વહેંચવા જેવું કંઈ નથી',
  'A bill in the split has no dishes': 'એક બિલમાં કોઈ વાનગી નથી',
  'A dish in the split is not on this order': 'વહેંચેલી એક વાનગી આ ઓર્ડરમાં નથી',
  'Bad quantity in the split': 'વહેંચેલી માત્રા બરાબર નથી',
  'Every dish must be on exactly one bill, in full': 'દરેક વાનગી પૂરેપૂરી બિલમાં આવવી જોઈએ, એક જ વાર',
  'A dish on this order is no longer an item on this phone.': 'આ ઓર્ડરની એક વાનગી હવે આ ફોન પર નથી.',
  '{0}: its GST goes by its price — bill it from New Invoice.':
    '{0}: તેનો GST ભાવ પરથી નક્કી થાય છે — તેનું બિલ "નવું બિલ" માંથી બનાવો.',
  'The server may have billed this table already. Connect, and press again.':
    'સર્વરે આ ટેબલનું બિલ બનાવી દીધું હોઈ શકે. ઇન્ટરનેટ ચાલુ કરીને ફરી દબાવો.',
  'This order has not reached the server yet. Try again in a moment.':
    'આ ઓર્ડર હજી સર્વર સુધી પહોંચ્યો નથી. થોડી વારમાં ફરી પ્રયાસ કરો.',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'sent table orders': 'એ ટેબલના ઓર્ડર મોકલ્યા',
  'Order not found': 'ઓર્ડર મળ્યો નહીં',
  'Area not found': 'વિસ્તાર મળ્યો નહીં',
  'Table not found': 'ટેબલ મળ્યું નહીં',
  'Kitchen station not found': 'કિચન સ્ટેશન મળ્યું નહીં',
  'Dish not found': 'વાનગી મળી નહીં',
  'Kitchen ticket not found': 'કિચન ટિકિટ મળી નહીં',
  'This dish is no longer an item.': 'આ વાનગી હવે આઇટમમાં નથી.',
  'There is nothing on this order to charge.': 'આ ઓર્ડરમાં કંઈ નથી.',
  '{0} has no GSTIN here yet. Type it under Set up tables, Delivery apps.':
    '{0} નો GSTIN અહીં નથી. ટેબલ સેટ કરો માં, ડિલિવરી ઍપ નીચે લખો.',
  'Delivery app not found': 'ડિલિવરી ઍપ મળી નહીં',
  'settled a table': 'એ ટેબલનું બિલ બનાવ્યું',
  'put a meal on a room': 'એ જમવાનું રૂમના બિલમાં નાખ્યું',
}
