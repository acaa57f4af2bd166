/**
 * Gives the Gujarati for the English texts of this desk, in one table for the app's own words and
 * one for those that come from the server. The English text is itself the key, so it must match
 * the source to the letter, dashes and placeholders included. A placeholder such as {0} stands for
 * the same value in both languages and may move within the sentence. A key like 'room|Free' has
 * its context before the bar, for a word that means something else elsewhere. One and several
 * nights share a word, but need both keys.
 */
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
  'No rooms yet': 'હજી કોઈ રૂમ નથી',
  'Add your rooms with their tariff a night. Then book guests, check them in and out, and make one bill a stay.':
    'તમારા રૂમ અને તેમનું એક રાતનું ભાડું ઉમેરો. પછી મહેમાનોનું બુકિંગ, ચેક-ઇન અને ચેક-આઉટ કરો, અને દરેક મહેમાનનું એક બિલ બનાવો.',
  'Add rooms': 'રૂમ ઉમેરો',
  'Today, {0}: who is in, who leaves and who arrives.': 'આજે, {0}: કોણ રોકાયું છે, કોણ જશે અને કોણ આવશે.',
  'No tariff set': 'ભાડું લખ્યું નથી',
  '{0} a night': 'એક રાતના {0}',
  Room: 'રૂમ',
  'No rooms yet. Add the first one.': 'હજી કોઈ રૂમ નથી. પહેલો રૂમ ઉમેરો.',
  'change rooms': 'રૂમ બદલવા',
  'Let this room out (switch off for repairs)': 'આ રૂમ ભાડે આપો (સમારકામ હોય તો બંધ કરો)',
  'Save room': 'રૂમ સેવ કરો',
  'Add a service for each tariff first (e.g. "Deluxe room - per night", SAC 996311).':
    'પહેલાં દરેક ભાડા માટે એક સર્વિસ ઉમેરો (જેમ કે "ડીલક્સ રૂમ - એક રાત", SAC 996311).',
  'Could not save that setting': 'આ સેટિંગ સેવ ન થઈ',
  'Room rates include GST': 'રૂમના ભાડામાં GST સામેલ છે',
  'The rate you type for a room already holds the GST; the bill takes it out of each night.':
    'રૂમનું જે ભાડું તમે લખો છો તેમાં GST સામેલ છે; બિલમાં દરેક રાતનો GST તેમાંથી જ નીકળે છે.',
  'The rate you type for a room is before GST; the bill adds the GST on top of each night.':
    'રૂમનું જે ભાડું તમે લખો છો તે GST પહેલાંનું છે; બિલમાં દરેક રાત પર GST ઉપરથી ઉમેરાય છે.',
  'Each room and its tariff a night. A tariff is a service (SAC 996311) with its price. The GST follows the value of the room a night: up to ₹7,500 5%, above ₹7,500 18%.':
    'દરેક રૂમ અને તેનું એક રાતનું ભાડું. ભાડું એક સર્વિસ છે (SAC 996311) જેનો પોતાનો ભાવ છે. GST એક રાતના ભાડા પ્રમાણે લાગે છે: ₹7,500 સુધી 5%, ₹7,500 થી ઉપર 18%.',
  '+ Add room': '+ રૂમ ઉમેરો',
  'You told us you have {0} rooms. {1} still to add.':
    'તમે કહ્યું હતું કે તમારા {0} રૂમ છે. {1} ઉમેરવાના બાકી છે.',
  'with GST': 'GST સહિત',
  '+ GST': '+ GST',
  Floor: 'માળ',
  'The amounts are worked out by the server.': 'રકમ સર્વર ગણે છે.',
  'Recorded as a payment from this customer, with the booking number as its reference.':
    'આ આ ગ્રાહકની ચુકવણીમાં લખાય છે, બુકિંગ નંબર સાથે.',
  'GST is due on an advance for a room when you receive it. The receipt voucher shows the GST inside; it is set against the final bill.':
    'રૂમના એડવાન્સ પર GST પૈસા મળે ત્યારે જ ભરવાનો હોય છે. રસીદ વાઉચરમાં GST દેખાય છે; તે છેલ્લા બિલમાં કપાઈ જાય છે.',
  'Check the guest in, and out, first': 'પહેલાં મહેમાનનું ચેક-ઇન અને ચેક-આઉટ કરો',
  'Make the checkout bill': 'ચેક-આઉટનું બિલ બનાવો',
  "This makes a draft bill: {0} at the room's tariff, one line a night, plus any dishes charged to the room. Add laundry, an extra bed or anything else by editing the draft, then issue it yourself.":
    'આનાથી ડ્રાફ્ટ બિલ બને છે: રૂમના ભાડે {0}, દરેક રાતની એક લાઇન, અને રૂમ પર લખેલું જમવાનું. ધોલાઈ, વધારાનો પલંગ કે બીજું કંઈ ડ્રાફ્ટમાં ઉમેરો, પછી જાતે બિલ જારી કરો.',
  'Stay {0}': 'રૂમ બુકિંગ {0}',
  'Check-in': 'ચેક-ઇન',
  'Check-out': 'ચેક-આઉટ',
  'Nights billed': 'બિલની રાતો',
  'Nights so far (booked)': 'અત્યાર સુધીની રાતો (બુકિંગ)',
  'Tariff a night': 'એક રાતનું ભાડું',
  'Checked in at': 'ચેક-ઇન થયું',
  'Checked out at': 'ચેક-આઉટ થયું',
  'The stay': 'રૂમ અને દિવસો',
  'Nights billed: {0}': 'બિલમાં: {0}',
  'Only the last 4 are kept. Keep the full ID in your guest register.':
    'ફક્ત છેલ્લા 4 અક્ષર રખાય છે. પૂરું ID તમારા મહેમાન રજિસ્ટરમાં રાખો.',
  'Save the stay (nothing is billed)': 'બુકિંગ સેવ થાય છે (બિલ બનતું નથી)',
  'Stay no. or guest': 'બુકિંગ નંબર અથવા મહેમાન',
  'No stays here.': 'અહીં કોઈ બુકિંગ નથી.',
  'Every booking: the guest, the room, the nights and the bill.':
    'દરેક બુકિંગ: મહેમાન, રૂમ, રાતો અને બિલ.',
  '+ Book a room': '+ રૂમ બુક કરો',
  'our lodge': 'અમારું લોજ',
  'Tell the guest': 'મહેમાનને જણાવો',
  'This guest has no phone number — add one on the customer to send on WhatsApp.':
    'આ મહેમાનનો ફોન નંબર નથી — WhatsApp પર મોકલવા ગ્રાહકમાં નંબર ઉમેરો.',
  'WhatsApp: booking confirmed': 'WhatsApp: બુકિંગ પાકું',
  'change stays': 'બુકિંગ બદલવું',
  'NEXT STEP': 'હવે આગળ',
  'Check in': 'ચેક-ઇન કરો',
  'Check out': 'ચેક-આઉટ કરો',
  'Mark no-show': 'મહેમાન આવ્યા નહીં',
  'The guest did not come. The room becomes free again. Mark this booking as no-show?':
    'મહેમાન આવ્યા નહીં. રૂમ ફરી ખાલી થઈ જશે. એમ લખીએ?',
  'Why is the booking cancelled?': 'બુકિંગ કેમ રદ કરો છો?',
  'This booking was for {0} and the guest has not been checked in. Check the guest in, or cancel the booking.':
    'આ બુકિંગ {0} નું હતું અને મહેમાનનું ચેક-ઇન થયું નથી. ચેક-ઇન કરો અથવા બુકિંગ રદ કરો.',
  'Restaurant orders on this room': 'આ રૂમ પર લખેલું જમવાનું',
  'Menu value before GST. These dishes go on the checkout bill as their own lines.':
    'મેનુનો ભાવ, GST પહેલાં. આ વાનગીઓ ચેક-આઉટના બિલમાં અલગ લાઇનમાં આવે છે.',
  '{0} night': '{0} રાત',
  '{0} nights': '{0} રાત',
  'Room {0}': 'રૂમ {0}',
  'Namaste {0}, your room is booked at {1}: room {2}, {3} to {4} ({5}). Booking no. {6}.':
    'નમસ્તે {0}, {1} માં તમારો રૂમ બુક છે: રૂમ {2}, {3} થી {4} ({5}). બુકિંગ નંબર {6}.',
  'Advance received: {0}.': 'એડવાન્સ મળ્યો: {0}.',
  'book rooms': 'રૂમ બુક કરવા',
  'Check the booking': 'બુકિંગ જોઈ લો',
  'Save anyway': 'તો પણ સેવ કરો',
  'The check-in day {0} has already passed. Check the date - or save it if this stay is being written up late.':
    'ચેક-ઇનનો દિવસ {0} વીતી ગયો છે. તારીખ જોઈ લો, અથવા પછીથી લખતા હો તો સેવ કરો.',
  'The booking starts on {0}. Checking in today bills {1} extra for the nights before it. Check in anyway?':
    'બુકિંગ {0} થી છે. આજે ચેક-ઇન કરવાથી તે પહેલાંની {1} બિલમાં ઉમેરાશે. તો પણ ચેક-ઇન કરવું?',
  'No ID proof has been taken for this guest. Take it first - or check in anyway?':
    'આ મહેમાનનું ID લીધું નથી. પહેલાં ID લો, અથવા તો પણ ચેક-ઇન કરવું?',
  'Room {0} takes {1} guests; {2} are booked.': 'રૂમ {0} માં {1} મહેમાન રહી શકે; બુકિંગ {2} નું છે.',
  'Last 4 characters of the ID': 'ID ના છેલ્લા 4 અક્ષર',
  'Pick the guest who pays.': 'જે મહેમાન પૈસા આપશે તેમને પસંદ કરો.',
  'Pick a room': 'રૂમ પસંદ કરો',
  'The room the guest stays in': 'જે રૂમમાં મહેમાન રહેશે',
  'Check the days': 'દિવસો જોઈ લો',
  'Check the guests': 'મહેમાનોની સંખ્યા જોઈ લો',
  'Write 1 to {0}.': '1 થી {0} સુધી લખો.',
  'Room no.': 'રૂમ નંબર',
  'Tariff a night (a service)': 'એક રાતનું ભાડું (એક સર્વિસ)',
  'Write 1 to 50.': '1 થી 50 સુધી લખો.',
  'Guests it takes': 'કેટલા મહેમાન રહી શકે',
  'Book a room': 'રૂમ બુક કરો',
  Stays: 'રૂમનાં બુકિંગ',
  'Rooms & tariffs': 'રૂમ અને ભાડું',
  'Room board, check-in and check-out': 'રૂમ બોર્ડ, ચેક-ઇન અને ચેક-આઉટ',
  'Rooms and stays are kept on the server, so they can only be made and read online. Reconnect to see them.':
    'રૂમ અને બુકિંગ સર્વર પર રહે છે, એટલે ઇન્ટરનેટથી જ દેખાય અને બને છે. ફરી જોડાઈને જુઓ.',
  'room|Free': 'ખાલી',
  Arrives: 'આવશે',
  Leaves: 'જશે',
  Nights: 'રાતો',
  'Nights let': 'ભરેલી રાતો',
  'Nights free': 'ખાલી રાતો',
  'Let %': 'કેટલું ભરેલું %',
  'Stay no.': 'બુકિંગ નંબર',
  'Leaves on': 'જવાની તારીખ',
  'Room rent': 'રૂમનું ભાડું',
  'Food and others': 'જમવાનું અને બીજું',
  'Say which room.': 'કયો રૂમ તે જણાવો.',
  'Choose the ID proof and type its last 4 characters.': 'ID પસંદ કરો અને તેના છેલ્લા 4 અક્ષર લખો.',
  'Say the check-out day or the nights.': 'ચેક-આઉટનો દિવસ અથવા કેટલી રાત, તે જણાવો.',
  'Say how many guests.': 'કેટલા મહેમાન છે તે જણાવો.',
  'Open the form to book anyway.': 'તો પણ બુક કરવું હોય તો ફોર્મ ખોલો.',
  '{0} is booked but not checked in: {1} Open Rooms to check in.':
    '{0} બુક છે પણ ચેક-ઇન થયું નથી: {1} ચેક-ઇન માટે રૂમ ખોલો.',
  '{0}. The checkout bill is still to be made: open Rooms.':
    '{0}. ચેક-આઉટનું બિલ બનાવવાનું બાકી છે: રૂમ ખોલો.',
  'Say which room or guest.': 'કયો રૂમ અથવા કયા મહેમાન તે જણાવો.',
  'This stay cannot be checked out now. Open it to see why.':
    'આનું ચેક-આઉટ હાલ થઈ શકતું નથી. કારણ જોવા તેને ખોલો.',
  'Left on {0}': '{0} ના રોજ ગયા',
  'Still there': 'હજી અહીં છે',
  'This booking ended on {0}. Is the guest still there?':
    'આ બુકિંગ {0} ના રોજ પૂરી થઈ. શું મહેમાન હજી અહીં છે?',
  'The booking starts on {0}. Since when is the guest here?': 'બુકિંગ {0} થી છે. મહેમાન ક્યારથી અહીં છે?',
  'The guest was to leave on {0}. Until when was the room used?':
    'મહેમાન {0} ના રોજ જવાના હતા. રૂમ ક્યાં સુધી વપરાયો?',
  'The guest was to leave on {0}. Open the stay to say until when the room was used.':
    'મહેમાન {0} ના રોજ જવાના હતા. રૂમ ક્યાં સુધી વપરાયો તે કહેવા બુકિંગ ખોલો.',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'There is no issued bill yet. Make the checkout bill and issue it first.':
    'હજી કોઈ જારી બિલ નથી. પહેલાં ચેકઆઉટનું બિલ બનાવીને જારી કરો.',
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
  'added a room': 'એ રૂમ ઉમેર્યો',
  'changed a room': 'એ રૂમ બદલ્યો',
  'changed how far a stay is': 'એ રોકાણની સ્થિતિ બદલી',
  'Choose a day of the stay that is not in the future.': 'રોકાણનો કોઈ દિવસ પસંદ કરો, આજ પછીનો નહીં.',
}
