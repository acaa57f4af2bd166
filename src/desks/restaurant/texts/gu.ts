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
  Waiter: 'વેઇટર',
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
  'changed a delivery app': 'એ ડિલિવરી ઍપ બદલી',
  'wrote down the payout of a delivery app': 'એ ડિલિવરી ઍપના પૈસા નોંધ્યા',
  'changed table alerts or price rules': 'એ ટેબલ અલર્ટ કે ભાવના નિયમ બદલ્યા',
  'changed which dishes are finished today': 'એ આજે ખલાસ વાનગીઓની યાદી બદલી',
  'booked a table': 'એ ટેબલ બુક કર્યું',
  'changed the booking of a table': 'એ ટેબલનું બુકિંગ બદલ્યું',
  'gave guests a table': 'એ મહેમાનોને ટેબલ આપ્યું',
  'changed the waiting list': 'એ વેઇટિંગ લિસ્ટ બદલ્યું',
  'changed a recipe': 'એ રેસિપી બદલી',
  'wrote down wastage': 'એ બગાડ નોંધ્યો',
  'took in goods by challan': 'એ ચલણથી માલ લીધો',
  'changed the areas': 'એ વિસ્તાર બદલ્યા',
  'changed the tables': 'એ ટેબલ બદલ્યાં',
  'gave a table a new QR code': 'એ ટેબલને નવો QR કોડ આપ્યો',
  'changed the kitchen stations': 'એ કિચન સ્ટેશન બદલ્યાં',
  'Waiting party not found': 'વેઇટિંગમાં આ નામ મળ્યું નહીં',
  'Table {0} is booked for {1} at {2}. Pick another table or time.':
    'ટેબલ {0} {2} વાગ્યે {1} માટે બુક છે. બીજું ટેબલ કે સમય પસંદ કરો.',
  '{0} has a table already.': '{0} ને ટેબલ મળી ગયું છે.',
  '{0} is no longer on the list.': '{0} હવે યાદીમાં નથી.',
  'At most {0} dishes can be finished at once.': 'એક સાથે વધુમાં વધુ {0} વાનગી ખલાસ થઈ શકે.',
  'Choose at least one dish.': 'ઓછામાં ઓછી એક વાનગી પસંદ કરો.',
  'Your last order is still waiting. Please call a waiter.':
    'તમારો છેલ્લો ઓર્ડર હજી બાકી છે. વેઇટરને બોલાવો.',
  'Please call a waiter.': 'વેઇટરને બોલાવો.',
  'Challan {0} is in stock already.': 'ચલણ {0} નો માલ પહેલેથી સ્ટોકમાં છે.',
  'Type what the app has paid.': 'ઍપે જે આપ્યું તે લખો.',
  '"{0}" cannot be in its own recipe.': '"{0}" પોતાની જ રેસિપીમાં આવી શકે નહીં.',
  '"{0}" is kept by batch or piece, and cannot be in a recipe.':
    '"{0}" બેચ કે નંગથી રખાય છે, રેસિપીમાં આવી શકે નહીં.',
  '"{0}" has no recipe yet. Give it one first.': '"{0}" ની રેસિપી હજી નથી. પહેલાં તેની રેસિપી લખો.',
  'A dish is on two rows.': 'એક વાનગી બે વાર છે.',
  'Delivery-app orders need a regular GST registration (not composition).':
    'ડિલિવરી ઍપના ઓર્ડર માટે રેગ્યુલર GST રજિસ્ટ્રેશન જોઈએ (કમ્પોઝિશન નહીં).',
  'Type the GSTIN of the app first: it pays the GST on these orders.':
    'પહેલાં ઍપનો GSTIN લખો: આ ઓર્ડરનો GST તે જ ભરે છે.',
  '"{0}" is there already.': '"{0}" પહેલેથી છે.',
  '"{0}" was removed.': '"{0}" કાઢી નાખેલું છે.',
  'Table {0} has an order open. Bill it or move it first.':
    'ટેબલ {0} પર ઓર્ડર ચાલુ છે. પહેલાં તેનું બિલ બનાવો અથવા તેને બીજા ટેબલ પર લઈ જાઓ.',
  'Type the time like 17:30.': 'સમય 17:30 ની જેમ લખો.',
}
