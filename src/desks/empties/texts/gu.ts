/**
 * Turns English texts about containers into Gujarati: `gu` holds the screen's own words and
 * `fromServer` the sentences the server sends. Both are keyed by the English text itself, so a key
 * has to match it to the letter, punctuation included. Numbered slots such as {0} must survive
 * translation but may change places. In 'container|Held' the part before the bar is context, which
 * lets this "Held" read "with the customer". 'Type the deposit that was taken.' stands in both
 * tables and should stay the same in both. Two server sentences quote the screen's title in
 * Gujarati and have to agree with its translation.
 */
export const gu: Readonly<Record<string, string>> = {
  'record containers': 'કન્ટેનર નોંધવાં',
  'Save the entry': 'એન્ટ્રી સેવ કરો',
  'Customer or container': 'ગ્રાહક કે કન્ટેનર',
  'Record an entry': 'કન્ટેનરની એન્ટ્રી',
  'No containers out': 'બહાર કોઈ કન્ટેનર નથી',
  'Record a container given on deposit and it shows here with the customer, the count and the deposit held.':
    'ડિપોઝિટ પર આપેલું કન્ટેનર લખો: અહીં ગ્રાહક, ગણતરી અને રાખેલી ડિપોઝિટ દેખાશે.',
  'Exchange, take back or keep': 'બદલો, પાછું લો કે રાખો',
  'container|Held': 'ગ્રાહક પાસે',
  'Deposit held': 'જમા ડિપોઝિટ',
  Deposit: 'ડિપોઝિટ',
  'Why is this entry wrong?': 'આ એન્ટ્રી ખોટી કેમ છે?',
  'Every container given, exchanged, taken back or kept is listed here.':
    'આપેલું, બદલેલું, પાછું લીધેલું કે રહી ગયેલું દરેક કન્ટેનર અહીં દેખાય છે.',
  'Customers holding containers': 'કેટલા ગ્રાહકો પાસે કન્ટેનર છે',
  'Containers out': 'બહાર ગયેલાં કન્ટેનર',
  'A deposit that is held is not a sale and carries no GST. If a customer keeps the container, you are told what to do about the tax.':
    'રાખેલી ડિપોઝિટ વેચાણ નથી, તેના પર GST લાગતો નથી. ગ્રાહક કન્ટેનર રાખી લે, તો ટેક્સનું શું કરવું તે જણાવાશે.',
  'How many': 'કેટલાં',
  'Deposit (Rs)': 'ડિપોઝિટ (₹)',
  'Gas bill number': 'ગેસ બિલનો નંબર',
  'Day, if it was taken earlier': 'તારીખ, જો પહેલાં લીધી હોય',
  'Container, e.g. 14.2 kg cylinder': 'કન્ટેનર, જેમ કે 14.2 કિલોનું સિલિન્ડર',
  Exchange: 'અદલાબદલી',
  '{0} holds {1}. Take back {2}?': '{0} પાસે {1} છે. {2} પાછા લેવા છે?',
  'Take back': 'પાછું લો',
  'Keep deposit': 'ડિપોઝિટ રાખો',
  'Deposit taken (Rs)': 'લીધેલી ડિપોઝિટ (₹)',
  'Deposit refunded (Rs)': 'પાછી આપેલી ડિપોઝિટ (₹)',
  'Deposit kept (Rs)': 'રાખી લીધેલી ડિપોઝિટ (₹)',
  'Type the deposit that was taken.': 'લીધેલી ડિપોઝિટ લખો.',
  'Type the deposit, or 0 where none is moved.': 'ડિપોઝિટ લખો; કંઈ લીધું-આપ્યું ન હોય તો 0.',
  'Given on deposit': 'ડિપોઝિટ પર આપ્યું',
  'Exchanged empty for full': 'ખાલી લઈને ભરેલું આપ્યું',
  'Taken back, deposit refunded': 'પાછું લીધું, ડિપોઝિટ પાછી આપી',
  'Not returned, deposit kept': 'પાછું ન આવ્યું, ડિપોઝિટ રાખી',
  'The price of the container (a sale)': 'કન્ટેનરનો ભાવ (વેચાણ)',
  'A penalty for not returning it': 'પાછું ન આપવાનો દંડ',
  'Who holds what': 'કોની પાસે શું છે',
  'Containers out on a deposit: who holds what, the exchange, the refund':
    'ડિપોઝિટ પર બહાર ગયેલાં કન્ટેનર: કોની પાસે શું છે, અદલાબદલી, પાછી આપેલી ડિપોઝિટ',
}

/** What the server says of containers. */
export const fromServer: Readonly<Record<string, string>> = {
  'A deposit that goes back is no expense. Type who got it, or record it under Cylinders, cans and crates. If this was for something else, type what for.':
    'પાછી અપાતી ડિપોઝિટ ખર્ચ નથી. કોને આપી તે લખો, અથવા તેને “સિલિન્ડર, કેન અને ક્રેટ”માં લખો. આ બીજા કશા માટે હતું, તો શેના માટે તે લખો.',
  'A deposit is no income: it goes back one day. Record it under Cylinders, cans and crates. If this was for something else, type what for.':
    'ડિપોઝિટ આવક નથી: તે એક દિવસ પાછી જાય છે. તેને “સિલિન્ડર, કેન અને ક્રેટ”માં લખો. આ બીજા કશા માટે હતું, તો શેના માટે તે લખો.',
  'noted containers that went out or came back': 'એ કન્ટેનરની એન્ટ્રી લખી',
  'took back an entry of containers': 'એ કન્ટેનરની એન્ટ્રી કાઢી નાખી',
  'Type the deposit that was taken.': 'લીધેલી ડિપોઝિટ લખો.',
  'This customer holds {0} × {1}, not {2}.': 'આ ગ્રાહક પાસે {0} × {1} છે, {2} નહીં.',
  'Some of these containers came back already: void that entry first.':
    'આમાંથી કેટલાંક કન્ટેનર પાછાં આવી ગયાં છે: પહેલાં તે એન્ટ્રી કાઢી નાખો.',
  'The customer has used this money on a bill already.': 'ગ્રાહકે આ પૈસા કોઈ બિલમાં વાપરી લીધા છે.',
  'A penalty for a container that does not come back carries no GST. It is booked as other income.':
    'કન્ટેનર પાછું ન આવવાના દંડ પર GST લાગતો નથી. તે બીજી આવકમાં લખાયો છે.',
  "The container is sold, and GST is due on its price: make a bill for it. The deposit of {0} waits as the customer's store credit and pays that bill.":
    'કન્ટેનર વેચાયું, અને તેના ભાવ પર GST લાગે છે: તેનું બિલ બનાવો. {0} ની ડિપોઝિટ ગ્રાહકની સ્ટોર ક્રેડિટમાં છે અને તે બિલમાં વપરાશે.',
  'The container is sold, and GST is due on its price: make a bill for it.':
    'કન્ટેનર વેચાયું, અને તેના ભાવ પર GST લાગે છે: તેનું બિલ બનાવો.',
  "The container is sold: make a bill for it. The deposit of {0} waits as the customer's store credit and pays that bill.":
    'કન્ટેનર વેચાયું: તેનું બિલ બનાવો. {0} ની ડિપોઝિટ ગ્રાહકની સ્ટોર ક્રેડિટમાં છે અને તે બિલમાં વપરાશે.',
  'The container is sold: make a bill for it.': 'કન્ટેનર વેચાયું: તેનું બિલ બનાવો.',
}
