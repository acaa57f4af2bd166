/**
 * Maps the travel desk's English texts to Gujarati, with the English itself as the key. A key must
 * match the text given to `tr`, `trk` or `trf` letter for letter, so rewording a screen means
 * changing it here too. `{0}` has to survive in the translation: 3 passengers fill '{0} મુસાફર' as
 * '3 મુસાફર'. `fromServer` holds what the server words itself; its key with 'supplier’s' has a
 * curly apostrophe, unlike the straight ones above, and retyping it would make another key.
 * 'Service fee' stands there, though `planOf` uses it as well.
 */
export const gu: Readonly<Record<string, string>> = {
  'Open the commission bill': 'કમિશનનું બિલ ખોલો',
  'Bookings, our fee and the commission from suppliers': 'બુકિંગ, આપણી ફી અને સપ્લાયરનું કમિશન',
  'Number, name, PNR or supplier': 'નંબર, નામ, PNR કે સપ્લાયર',
  'No bookings to bill': 'બિલ માટે કોઈ બુકિંગ નથી',
  'Add a booking: the ticket fare, your service fee and the commission the supplier pays you.':
    'બુકિંગ ઉમેરો: ટિકિટનું ભાડું, તમારી ફી અને સપ્લાયર તરફથી મળતું કમિશન.',
  Pick: 'આ લો',
  Booking: 'બુકિંગ',
  'Travel date': 'મુસાફરીની તારીખ',
  '{0} passengers': '{0} મુસાફર',
  'Commission from the supplier': 'સપ્લાયર તરફથી કમિશન',
  billed: 'બિલ બની ગયું',
  'Cancel the booking': 'બુકિંગ રદ કરો',
  'Nothing to bill the customer: this booking only has commission.':
    'ગ્રાહકનું કોઈ બિલ નથી: આ બુકિંગમાં ફક્ત કમિશન છે.',
  How: 'કેવી રીતે',
  "Paid on the customer's behalf, no GST": 'ગ્રાહક વતી આપ્યું, GST નહીં',
  'Taxed with our fee': 'આપણી ફી સાથે GST',
  '5%, no input GST claimed': '5%, ખરીદીનો GST પાછો લેતા નથી',
  "GST on the hotel, the bus and the like can't be claimed then. Mark their bills as not claimed.":
    'ત્યારે હોટલ, બસ વગેરેનો GST પાછો લઈ શકાતો નથી. તેમના બિલ પર “પાછો નહીં લઉં” પસંદ કરો.',
  'Add the supplier as a customer first if it is not in your list. The bill is a draft: you issue it on the next screen.':
    'સપ્લાયર તમારી યાદીમાં ન હોય, તો પહેલાં તેને ગ્રાહક તરીકે ઉમેરો. બિલ ડ્રાફ્ટ છે: આગળની સ્ક્રીન પર જારી કરો.',
  'Bill the commission of {0} bookings': '{0} બુકિંગના કમિશનનું બિલ બનાવો',
  "The fare is paid to the supplier on the customer's behalf (pure agent)":
    'ભાડું ગ્રાહક વતી સપ્લાયરને આપ્યું (પ્યોર એજન્ટ)',
  "The fare is left out of the bill's value and shown on its own line with the receipt number. Tick this only if you hold the supplier's receipt and charge the customer exactly that amount (CGST Rule 33). Your CA will see it.":
    'ભાડું બિલની ટેક્સેબલ રકમમાં આવતું નથી; રસીદ નંબર સાથે અલગ લાઇનમાં દેખાય છે. સપ્લાયરની રસીદ તમારી પાસે હોય અને ગ્રાહક પાસેથી બરાબર એટલી જ રકમ લો તો જ આ પસંદ કરો (CGST Rule 33). તમારા CA તે જોશે.',
  "Not ticked: the fare is taxed with your fee on the bill (the safe side). Tick it only when you are the customer's pure agent.":
    'પસંદ ન કરો, તો ભાડા પર પણ તમારી ફી સાથે GST લાગે છે (આ સલામત છે). તમે ગ્રાહકના પ્યોર એજન્ટ હો ત્યારે જ પસંદ કરો.',
  'Save the booking': 'બુકિંગ સેવ કરો',
  'Air ticket': 'હવાઈ ટિકિટ',
  'Bus ticket': 'બસ ટિકિટ',
  'Train ticket': 'ટ્રેન ટિકિટ',
  Hotel: 'હોટેલ',
  'Tour package': 'ટૂર પેકેજ',
  Visa: 'વિઝા',
  'Choose the customer, or type a name.': 'ગ્રાહક પસંદ કરો કે નામ લખો.',
  'Type the fare that was paid for the customer.': 'ગ્રાહક વતી આપેલું ભાડું લખો.',
  "Type the number on the supplier's receipt.": 'સપ્લાયરની રસીદનો નંબર લખો.',
  "Or a walk-in customer's name": 'અથવા ખાતા વગરના ગ્રાહકનું નામ',
  'Route, hotel or job': 'રૂટ, હોટેલ કે કામ',
  'Supplier (airline, bus, hotel)': 'સપ્લાયર (એરલાઇન, બસ, હોટેલ)',
  'PNR or ticket number': 'PNR કે ટિકિટ નંબર',
  Passengers: 'મુસાફરો',
  'Fare paid to the supplier': 'સપ્લાયરને આપેલું ભાડું',
  'Our service fee': 'આપણી સર્વિસ ફી',
  "Supplier's ticket or receipt number": 'સપ્લાયરનો ટિકિટ કે રસીદ નંબર',
  'New booking': 'નવું બુકિંગ',
}

/** What the server says of bookings. */
export const fromServer: Readonly<Record<string, string>> = {
  'booked a journey': 'એ મુસાફરીનું બુકિંગ કર્યું',
  'cancelled the booking of a journey': 'એ મુસાફરીનું બુકિંગ રદ કર્યું',
  'made the bill of a journey': 'એ મુસાફરીનું બિલ બનાવ્યું',
  'made a bill for commission': 'એ કમિશનનું બિલ બનાવ્યું',
  'A fare that was paid for the customer needs its amount and the supplier’s receipt number.':
    'ગ્રાહક વતી આપેલા ભાડાની રકમ અને સપ્લાયરની રસીદનો નંબર જોઈએ.',
  'This booking is cancelled.': 'આ બુકિંગ રદ છે.',
  'There is no fare and no fee on this booking.': 'આ બુકિંગમાં ન ભાડું છે, ન ફી.',
  'There is no commission to bill on {0}.': '{0} પર બિલ માટે કોઈ કમિશન નથી.',
  'Its commission is on a bill. Cancel that bill first.': 'તેનું કમિશન એક બિલમાં છે. પહેલાં તે બિલ રદ કરો.',
  'Service fee': 'સર્વિસ ફી',
  Fare: 'મુસાફરીનું ભાડું',
  'Total, before GST where it is due': 'કુલ, GST લાગે તો અલગથી',
}
