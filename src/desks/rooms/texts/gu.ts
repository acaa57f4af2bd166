export const gu: Readonly<Record<string, string>> = {
  'This guest has already checked out': 'આ મહેમાન ચેક-આઉટ કરી ચૂક્યા છે',
  'This booking was marked no-show': 'આ બુકિંગ પર મહેમાન આવ્યા નહોતા',
  'This booking is cancelled': 'આ બુકિંગ રદ છે',
  'The guest is in the room: check them out instead': 'મહેમાન રૂમમાં છે: તેમનું ચેક-આઉટ કરો',
  'This stay has a bill. Cancel the bill first': 'આ બુકિંગનું બિલ બન્યું છે. પહેલાં બિલ રદ કરો',
  'Say why the booking is cancelled': 'બુકિંગ રદ કરવાનું કારણ લખો',
  'The stay is already at this step': 'આ તો પહેલેથી થઈ ગયું છે',
  'Check the guest in first': 'પહેલાં મહેમાનનું ચેક-ઇન કરો',
  'A stay only moves forward': 'આ પગલું પાછું લઈ શકાતું નથી',
  'Checked in': 'ચેક-ઇન થઈ ગયું',
  'Checked out': 'ચેક-આઉટ થઈ ગયું',
  'No-show': 'આવ્યા નહીં',
  Occupied: 'ભરેલા',
  'Due out today': 'આજે ખાલી થશે',
  'Arriving today': 'આજે આવશે',
  'Not in use': 'હાલ બંધ',
  'PAN card': 'પાન કાર્ડ',
  'Other ID': 'બીજું ID',
  'The check-out day must be on or after the check-in day':
    'ચેક-આઉટનો દિવસ ચેક-ઇનના દિવસ પહેલાં ન હોઈ શકે',
  'Check the guest out first - the bill counts the nights up to the real check-out.':
    'પહેલાં મહેમાનનું ચેક-આઉટ કરો: બિલમાં રાતો ખરેખરા ચેક-આઉટ સુધી ગણાય છે.',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'Stay not found': 'તે રોકાણ મળ્યું નથી',
  'There is a guest in room {0}. Check them out first.': 'રૂમ {0} માં મહેમાન છે. પહેલાં તેમનું ચેક-આઉટ કરો.',
  'A stay has {0} nights at most. Book the rest by itself.':
    'એક બુકિંગમાં વધુમાં વધુ {0} રાત હોય છે. બાકીનું અલગ બુકિંગ કરો.',
  'Room {0} takes {1} guests.': 'રૂમ {0} માં {1} મહેમાન રહી શકે.',
  'Room {0} is not in use.': 'રૂમ {0} હાલ બંધ છે.',
  'An advance was taken from this guest. Make a new booking for the other one.':
    'આ મહેમાન પાસેથી એડવાન્સ લીધો છે. બીજા માટે નવું બુકિંગ કરો.',
  'The guest is in: the nights count from the day on which they came.':
    'મહેમાન આવી ગયા છે: રાતો તેમના આવવાના દિવસથી ગણાય છે.',
  'This guest is not in a room now. Take the money for the meal instead.':
    'આ મહેમાન હાલ કોઈ રૂમમાં નથી. જમવાના પૈસા હમણાં લઈ લો.',
  'The booking starts on {0}. Check the guest in there, or change its days.':
    'બુકિંગ {0} થી છે. મહેમાનને હમણાં ચેક-ઇન કરવા હોય તો બુકિંગ ખોલીને કરો.',
  'Room not found': 'તે રૂમ મળ્યો નથી',
  'There is a room {0} already.': 'રૂમ {0} પહેલેથી છે.',
  'Group booking not found': 'તે ગ્રુપ બુકિંગ મળ્યું નથી',
  'Room {0} has no tariff. Give its service a price first.':
    'રૂમ {0} નું ભાડું લખ્યું નથી. પહેલાં તેની સર્વિસનો ભાવ લખો.',
  'There is a guest in room {0}: check out stay {1} first.':
    'રૂમ {0} માં મહેમાન છે: પહેલાં બુકિંગ {1} નું ચેક-આઉટ કરો.',
  'Room {0} is taken on those nights by stay {1}. Choose another room or other days.':
    'એ રાતોમાં રૂમ {0} બુકિંગ {1} માટે છે. બીજો રૂમ અથવા બીજા દિવસો પસંદ કરો.',
  'booked a room': 'એ રૂમ બુક કર્યો',
  'changed the booking of a room': 'એ રૂમનું બુકિંગ બદલ્યું',
  'checked a guest in': 'એ મહેમાનનું ચેક-ઇન કર્યું',
  'checked a guest out': 'એ મહેમાનનું ચેક-આઉટ કર્યું',
  'noted that a guest did not come': 'એ લખ્યું કે મહેમાન આવ્યા નહીં',
  'cancelled the booking of a room': 'એ રૂમનું બુકિંગ રદ કર્યું',
  'took an advance for a room': 'એ રૂમનો એડવાન્સ લીધો',
  'set an advance against the bill of a room': 'એ રૂમનો એડવાન્સ બિલમાં લગાવ્યો',
  'made the bill of a room': 'એ રૂમનું બિલ બનાવ્યું',
}
