/**
 * Gives the Gujarati wording for the loan screens, looked up by the English sentence itself. A key
 * must match the text passed to tr or trf character for character, dashes, capitals and full stop
 * included, so rewording a call means changing its key here too. Placeholders are numbered, not
 * positional, so a translation may reorder them: "{0} a month for {1} months, starting {2}."
 * becomes {2}, {1}, {0}. Each must survive, or its value drops out of the sentence. A second map,
 * fromServer, covers refusals and log phrases; the log ones open with a particle that attaches to
 * the name before it.
 */
export const gu: Readonly<Record<string, string>> = {
  '{0} of {1} is not entered yet': '{1} નો {0} નો હપ્તો હજી લખ્યો નથી',
  'Instalments already paid': 'અત્યાર સુધી ભરેલા હપ્તા',
  'Type a number from 0 to {0}: so many have fallen due.':
    '0 થી {0} સુધી લખો: આટલા હપ્તાની તારીખ આવી ગઈ છે.',
  'Is one of them under Expenses already? Cancel it there, or it counts twice.':
    'શું આમાંથી કોઈ “ખર્ચ” માં પહેલેથી છે? તેને ત્યાં રદ કરો, નહીં તો તે બે વાર ગણાશે.',
  'Instalments already paid: {0}, the last of them on {1}.':
    'અત્યાર સુધી ભરેલા હપ્તા: {0}, છેલ્લો {1} ના રોજ.',
  LENDER: 'કોની પાસેથી લીધી',
  'e.g. SBI, Bajaj Finance': 'જેમ કે SBI, બજાજ ફાઇનાન્સ',
  KIND: 'કયા પ્રકારની',
  'AMOUNT BORROWED, ₹': 'કેટલી લીધી, ₹',
  'Type the amount like 500000.': 'રકમ આમ લખો: 500000.',
  'INTEREST, % A YEAR': 'વ્યાજ, % વાર્ષિક',
  'A rate like 12 or 12.5 — up to two decimals.': 'દર આમ લખો: 12 અથવા 12.5.',
  'TERM, MONTHS': 'કેટલા મહિના',
  'Whole months, 1 to 480.': 'પૂરા મહિના, 1 થી 480.',
  'START DATE (YYYY-MM-DD)': 'શરૂઆતની તારીખ (YYYY-MM-DD)',
  'Write the date as 2026-04-01.': 'તારીખ 2026-04-01 ની જેમ લખો.',
  'LAST 4 DIGITS OF LOAN A/C (OPTIONAL)': 'લોન ખાતાના છેલ્લા 4 અંક (જરૂરી નથી)',
  'LAST 4 DIGITS OF LOAN A/C': 'લોન ખાતાના છેલ્લા 4 અંક',
  'Exactly four digits.': 'પૂરા ચાર અંક.',
  'The money came to me in cash': 'પૈસા મને રોકડમાં મળ્યા',
  'Record {0} from {1} at {2} a year for {3} months, starting {4}? The amount, rate, term and start date can NEVER be changed after this.':
    '{1} પાસેથી {0}, {2} વાર્ષિક, {3} મહિના માટે, {4} થી — નોંધવી? આ પછી રકમ, દર, મહિના અને શરૂઆતની તારીખ ક્યારેય બદલી શકાશે નહીં.',
  'Record loan': 'લોન નોંધો',
  'add loans': 'લોન ઉમેરવી',
  "Record this month's instalment": 'આ મહિનાનો હપ્તો નોંધો',
  'RECORD AN INSTALMENT': 'હપ્તો નોંધો',
  'Orvanta works out how much of this pays interest and how much comes off what you owe, then tells you. Recording the same payment twice by mistake is ignored.':
    'Orvanta જણાવે છે કે આમાંથી કેટલું વ્યાજમાં ગયું અને કેટલું લોનમાંથી ઘટ્યું. એ જ ચુકવણી ભૂલથી બે વાર નોંધાય તો બીજી ગણાતી નથી.',
  'Pay a lump sum off the principal': 'મૂળ રકમમાં એકસાથે રકમ આપો',
  'PAY A LUMP SUM OFF THE PRINCIPAL': 'મૂળ રકમમાં એકસાથે રકમ આપો',
  "All of a lump sum comes off what you owe — the month's interest is collected by the instalment. Recording the same payment twice by mistake is ignored.":
    'એકસાથે આપેલી આખી રકમ લોનમાંથી ઘટે છે — મહિનાનું વ્યાજ હપ્તામાં જાય છે. એ જ ચુકવણી ભૂલથી બે વાર નોંધાય તો બીજી ગણાતી નથી.',
  'record loan payments': 'લોનની ચુકવણી નોંધવી',
  'Amount paid, in rupees': 'કેટલું આપ્યું, રૂપિયામાં',
  'Enter the amount like 16725 or 16725.50.': 'રકમ આમ લખો: 16725 અથવા 16725.50.',
  'Paid on — YYYY-MM-DD': 'કયા દિવસે આપ્યું — YYYY-MM-DD',
  'Use the form 2026-08-05.': 'આમ લખો: 2026-08-05.',
  'I paid it in cash': 'મેં રોકડમાં આપ્યું',
  'This payment was already recorded — nothing was paid twice.':
    'આ ચુકવણી પહેલેથી નોંધાયેલી છે — કંઈ બે વાર ગયું નથી.',
  'Recorded. {0} came off what you owe, and {1} was interest.':
    'નોંધાયું. {0} લોનમાંથી ઘટ્યા, અને {1} વ્યાજ હતું.',
  'Recorded. {0} came off what you owe.': 'નોંધાયું. {0} લોનમાંથી ઘટ્યા.',
  'Your account cannot change loans. Ask the owner.': 'તમે લોન બદલી શકતા નથી. માલિકને કહો.',
  NOTES: 'નોંધ',
  'Fully repaid — nothing left on this one': 'પૂરી ચૂકવાઈ ગઈ — કંઈ બાકી નથી',
  'The last instalment date has gone by': 'છેલ્લા હપ્તાની તારીખ વીતી ગઈ',
  '{0} a year': '{0} વાર્ષિક',
  'What you owe is worked out from your repayments each time you look, so it needs a connection. There is no stored figure to show you offline.':
    'કેટલું બાકી છે તે દર વખતે તમારી ચુકવણીઓથી ગણાય છે, એટલે ઇન્ટરનેટ જોઈએ. ઑફલાઇન બતાવવા કોઈ રકમ રાખેલી નથી.',
  'Add a loan': 'લોન ઉમેરો',
  '{0} added. The instalment works out to {1} a month.': '{0} ઉમેરાઈ. હપ્તો મહિને {1} થાય છે.',
  'No loans recorded': 'કોઈ લોન નોંધાયેલી નથી',
  'Add a loan off the sanction letter, and this screen will keep track of what is left and when the next instalment is due.':
    'મંજૂરીના કાગળ પરથી લોન ઉમેરો; કેટલું બાકી છે અને આગલો હપ્તો ક્યારે છે, અહીં દેખાશે.',
  'MONEY YOU STILL OWE': 'જે હજી આપવાનું બાકી છે',
  'Principal left on 1 running loan. Interest is charged as you pay, so it is not counted here.':
    '1 ચાલુ લોનની બાકી મૂળ રકમ. વ્યાજ ચુકવણી વખતે લાગે છે, એટલે અહીં ગણ્યું નથી.',
  'Principal left on {0} running loans. Interest is charged as you pay, so it is not counted here.':
    '{0} ચાલુ લોનની બાકી મૂળ રકમ. વ્યાજ ચુકવણી વખતે લાગે છે, એટલે અહીં ગણ્યું નથી.',
  SETTLED: 'પૂરી થયેલી',
  "A loan's amount, rate and term can never be changed once it is saved — every repayment already recorded was split using them — so check them against the sanction letter before you save.":
    'લોન સેવ થયા પછી તેની રકમ, દર અને મહિના ક્યારેય બદલાતા નથી — દરેક ચુકવણી આનાથી જ વહેંચાય છે. સેવ કરતાં પહેલાં મંજૂરીના કાગળ સાથે મેળવી લો.',
  'Cash & Bank is switched off': 'રોકડ અને બેંક બંધ છે',
  'Loans sit inside the Cash & Bank module. The owner can switch it on.':
    'લોન "રોકડ અને બેંક" માં છે. માલિક તેને ચાલુ કરી શકે છે.',
  'You do not have access to loans': 'તમે લોન જોઈ શકતા નથી',
  'Loans are part of Cash & Bank. Ask the owner or your admin to give you access — nothing has gone wrong.':
    'લોન "રોકડ અને બેંક" નો ભાગ છે. માલિક કે એડમિન પાસે પરવાનગી માગો — કંઈ બગડ્યું નથી.',
  '{0} a year · {1} months': '{0} વાર્ષિક · {1} મહિના',
  'Edit details': 'વિગત બદલો',
  'Close loan': 'લોન બંધ કરો',
  'Loan closed.': 'લોન બંધ થઈ.',
  'THE PLAN': 'હપ્તા',
  'WHAT YOU HAVE PAID': 'જે તમે આપ્યું',
  'Undo the payment of {0}': '{0} ની ચુકવણી કાઢી નાખો',
  'Undo the payment of {0} on {1}? The loan owes it again, and what was paid after it is split anew.':
    '{1} ની {0} ની ચુકવણી કાઢી નાખવી? લોનમાં તે ફરી બાકી ગણાશે, અને પછીની ચુકવણીઓ વ્યાજ અને લોનમાં ફરી વહેંચાશે.',
  'Payment undone.': 'ચુકવણી કાઢી નાખી.',
  'The amount, the rate and the term can never be changed at all — every repayment above was split using them. A loan entered wrongly is closed and recorded again.':
    'રકમ, દર અને મહિના ક્યારેય બદલી શકાતા નથી — ઉપરની દરેક ચુકવણી આનાથી જ વહેંચાઈ છે. ખોટી લખેલી લોન બંધ કરીને ફરી નોંધો.',
  'Loan details': 'લોનની વિગત',
  'Nothing left on this loan.': 'આ લોન પર કંઈ બાકી નથી.',
  'Next instalment {0}, {1} · {2}': 'આગલો હપ્તો {0}, {1} · {2}',
  'The last instalment date has gone by and money is still owed — check with the lender.':
    'છેલ્લા હપ્તાની તારીખ વીતી ગઈ અને પૈસા હજી બાકી છે — જેની પાસેથી લીધી તેને પૂછો.',
  'STILL TO REPAY': 'હજી ચૂકવવાનું બાકી',
  'You borrowed {0} and have paid {1} of it back, plus {2} in interest.':
    'તમે {0} લીધા, તેમાંથી {1} પાછા આપ્યા, અને {2} વ્યાજ આપ્યું.',
  'close loans': 'લોન બંધ કરવી',
  'Close the loan from {0}? It is fully repaid; closing moves it to Settled.':
    '{0} ની લોન બંધ કરવી? તે પૂરી ચૂકવાઈ ગઈ છે; બંધ કરવાથી "પૂરી થયેલી" માં જશે.',
  'Close the loan from {0}? {1} is still showing as owed. Close it only if the lender has settled it — no more instalments can be recorded after this.':
    '{0} ની લોન બંધ કરવી? {1} હજી બાકી દેખાય છે. તેમણે હિસાબ પૂરો માન્યો હોય તો જ બંધ કરો — આ પછી કોઈ હપ્તો નોંધી શકાશે નહીં.',
  '{0} a month for {1} months, starting {2}.': '{2} થી {1} મહિના સુધી મહિને {0}.',
  'At this instalment, 1 more payment would clear it, with {0} of interest still to pay.':
    'આ હપ્તાથી 1 વધુ ચુકવણીમાં પૂરી થશે, {0} વ્યાજ હજી આપવાનું છે.',
  'At this instalment, {0} more payments would clear it, with {1} of interest still to pay.':
    'આ હપ્તાથી {0} વધુ ચુકવણીમાં પૂરી થશે, {1} વ્યાજ હજી આપવાનું છે.',
  'The last instalment, due {0}, is {1} — it clears whatever is left over rather than letting a few paise go missing.':
    '{0} નો છેલ્લો હપ્તો {1} છે — તેમાં બચેલા પૈસા પણ આવી જાય છે.',
  'No repayments yet': 'હજી કોઈ ચુકવણી નથી',
  'Record an instalment when it leaves your account and it will show here, with how much of it went to interest.':
    'હપ્તો કપાય ત્યારે તે નોંધો; અહીં દેખાશે કે તેમાંથી કેટલું વ્યાજમાં ગયું.',
  'Lump sum off the principal': 'મૂળ રકમમાં એકસાથે રકમ',
  Instalment: 'હપ્તો',
  '{0} off what you owe · {1} interest': '{0} લોનમાંથી ઘટ્યા · {1} વ્યાજ',
  '{0} off what you owe': '{0} લોનમાંથી ઘટ્યા',
  left: 'હજી બાકી',
  'Fill in the lender, the amount, the interest and the term first.':
    'પહેલા ભરો: કોની પાસેથી લીધી, રકમ, વ્યાજ અને કેટલા મહિના.',
  'Type the amount first.': 'પહેલા રકમ લખો.',
  'Loans you took or gave, with interest and instalments.': 'લીધેલી કે આપેલી લોન, વ્યાજ અને હપ્તા સાથે.',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'Is this the instalment of your loan from {0}?': 'શું આ {0} પાસેથી લીધેલી તમારી લોનનો હપ્તો છે?',
  'Does this pay back your loan from {0}?': 'શું આનાથી {0} પાસેથી લીધેલી તમારી લોન ચૂકવાય છે?',
  'So many instalments have not fallen due yet.': 'આટલા હપ્તાની તારીખ હજી આવી નથી.',
  'Give the last four digits.': 'છેલ્લા ચાર અંક લખો.',
  'added a loan': 'એ લોન ઉમેરી',
  'changed a loan': 'એ લોન બદલી',
  'paid back part of a loan': 'એ લોનનો હપ્તો ભર્યો',
  'closed a loan': 'એ લોન બંધ કરી',
  'took back a repayment of a loan': 'એ લોનની ચુકવણી કાઢી નાખી',
  'Repayment not found': 'ચુકવણી મળી નથી',
  'This loan is closed.': 'આ લોન બંધ છે.',
  'That day is before the loan began.': 'તે દિવસ લોન શરૂ થયા પહેલાંનો છે.',
  'Loan not found': 'લોન મળી નથી',
  'That is more than the loan still owes: {0}.': 'આ લોનની બાકી રકમ કરતાં વધારે છે: {0}.',
  'Show every instalment': 'દરેક હપ્તો બતાવો',
  'Hide the instalments': 'હપ્તા છુપાવો',
  '{0} of it interest': 'તેમાં {0} વ્યાજ',
}
