/**
 * Gives the Gujarati for the job-work sentences that the app itself writes, looked up by the
 * English sentence. The English in the code and the key here must match to the letter, including
 * the curly apostrophe in job worker’s and the case: Move the due day labels a button, while move
 * the due day names the deed for the form. Marks such as {0} and {1} stand for values and must be
 * kept, though the words around them may be arranged differently. A part before a bar, as in
 * goods|Given back, tells apart uses of the same English words.
 */
export const gu: Readonly<Record<string, string>> = {
  'Sold to': 'કોને વેચ્યું',
  'Choose who bought it': 'કોણે ખરીદ્યું તે પસંદ કરો',
  'Price of one, if not the item’s own': 'એકનો ભાવ, જો વસ્તુના પોતાના ભાવથી જુદો હોય',
  'Goods that are with job workers, or here to be worked on, and when they are due back.':
    'જે માલ જોબ વર્કર પાસે છે કે કામ માટે અહીં આવ્યો છે, અને ક્યાં સુધીમાં પાછો આવવાનો છે.',
  'The figures of the GST return on goods sent for job work.':
    'જોબ વર્ક માટે મોકલેલા માલના GST રિટર્નના આંકડા.',
  'All challans': 'બધાં ચલણ',
  'Cancel the challan': 'ચલણ રદ કરો',
  'Why is this challan cancelled? Stock is put back.': 'આ ચલણ કેમ રદ કરવું છે? સ્ટોક પાછો ઉમેરાઈ જશે.',
  'write job-work challans': 'જોબ વર્કનાં ચલણ લખવાં',
  'Kind of goods': 'કેવો માલ',
  Process: 'કયું કામ',
  'To come back by': 'ક્યાં સુધીમાં પાછો આવવાનો છે',
  'To go back by': 'ક્યાં સુધીમાં પાછો આપવાનો છે',
  'No time limit for this kind of goods': 'આવો માલ પાછો આવવાની કોઈ મર્યાદા નથી',
  'Moved: {0}': 'તારીખ બદલી: {0}',
  'Goods are due back within 30 days.': 'માલ 30 દિવસમાં પાછો આવવો જોઈએ.',
  'The goods cross a state line: an e-way bill is needed whatever the value (not for gems and jewellery). It is made on the government portal; making it from here is Available after registration.':
    'માલ બીજા રાજ્યમાં જાય છે: કિંમત ગમે તેટલી હોય, ઈ-વે બિલ જોઈએ (રત્ન અને દાગીના સિવાય). એ સરકારી પોર્ટલ પર બને છે; અહીંથી બનાવવાનું રજિસ્ટ્રેશન પછી મળશે.',
  'The job worker has no GSTIN. Before goods are sold from his place, declare it as your additional place of business.':
    'જોબ વર્કરનો GSTIN નથી. એની જગ્યાએથી માલ વેચતાં પહેલાં એને તમારા ધંધાની બીજી જગ્યા તરીકે જાહેર કરો.',
  'Declare it': 'મારી જગ્યા છે',
  'Sold from the job worker’s place': 'જોબ વર્કરની જગ્યાએથી વેચાયું',
  'goods|Given back': 'પાછું આપ્યું',
  'Bill your work': 'તમારા કામનું બિલ બનાવો',
  'Still with you': 'હજી તમારી પાસે',
  'Still out': 'હજી બહાર',
  'Why is this entry cancelled?': 'આ એન્ટ્રી કેમ રદ કરવી છે?',
  'New job-work challan': 'જોબ વર્કનું નવું ચલણ',
  'No job-work challans yet.': 'હજી જોબ વર્કનું કોઈ ચલણ નથી.',
  '{0} not back in time, {1} due within 30 days.': 'મોડા: {0} · 30 દિવસમાં આવવાના: {1}',
  'sent out': 'મોકલેલો માલ',
  'came in': 'આવેલો માલ',
  'Move the due day (owner or admin)': 'છેલ્લી તારીખ બદલો (માલિક કે એડમિન)',
  'move the due day': 'છેલ્લી તારીખ બદલવી',
  'Move the due day': 'છેલ્લી તારીખ બદલો',
  'This breaks the one-year / three-year limit for goods to come back (CGST Act s.143). Only the Commissioner can extend it by law. You are responsible, and your CA will see this.':
    'આનાથી માલ પાછો આવવાની એક / ત્રણ વર્ષની મર્યાદા તૂટે છે (CGST કાયદો, કલમ 143). કાયદા પ્રમાણે ફક્ત કમિશનર એને વધારી શકે. જવાબદારી તમારી છે, અને તમારા CA ને આ દેખાશે.',
  'April to September': 'એપ્રિલથી સપ્ટેમ્બર',
  'October to March': 'ઑક્ટોબરથી માર્ચ',
  'Whole year': 'આખું વર્ષ',
  'Period {0} to {1}, due by {2}.': '{0} થી {1} સુધી, {2} સુધીમાં ભરવાનું છે.',
  'Sent: {0}. Not back at the end: {1}.': 'મોકલ્યું: {0}. અંતે પાછું ન આવ્યું: {1}.',
  'Table 4: goods sent to job workers': 'ટેબલ 4: જોબ વર્કરને મોકલેલો માલ',
  'Table 5A: goods received back': 'ટેબલ 5A: પાછો આવેલો માલ',
  'Table 5C: supplied from the job worker’s place': 'ટેબલ 5C: જોબ વર્કરની જગ્યાએથી વેચાયેલો માલ',
  'Not back at the end of the period': 'અંતે પાછો ન આવેલો માલ',
  'This is data to file from. Nothing is sent to the GST portal.':
    'આ માહિતી રિટર્ન ભરવા માટે છે. GST પોર્ટલ પર કશું મોકલાતું નથી.',
  lost: 'કામમાં ગયું',
  'Value (₹)': 'કિંમત (₹)',
  'Download CSV': 'CSV ફાઇલ લો',
  'Add the goods': 'માલ ઉમેરો',
  'Add goods': 'બીજો માલ ઉમેરો',
  'The goods you send. An item from your list leaves your stock and comes back when the goods return.':
    'તમે જે માલ મોકલો છો. તમારી યાદીની આઇટમ સ્ટોકમાંથી ઘટે છે અને માલ પાછો આવે ત્યારે ઉમેરાય છે.',
  'The goods you receive. They are not yours, so no stock moves.':
    'તમારી પાસે જે માલ આવે છે. એ તમારો નથી, એટલે સ્ટોક બદલાતો નથી.',
  'The job worker is not registered: I declare his place as my additional place of business':
    'જોબ વર્કર GST માં રજિસ્ટર નથી: હું એની જગ્યાને મારા ધંધાની બીજી જગ્યા તરીકે જાહેર કરું છું',
  'Needs the internet: the challan gets its number online': 'ઇન્ટરનેટ જોઈએ: ચલણનો નંબર ઑનલાઇન મળે છે',
  'Save challan': 'ચલણ સેવ કરો',
  'Make the bill for what was sold there, too: the bill takes it out of your stock.':
    'ત્યાં જે વેચાયું એનું બિલ પણ બનાવો: બિલ એને તમારા સ્ટોકમાંથી ઘટાડે છે.',
  'Save entry': 'એન્ટ્રી સેવ કરો',
  'Item (optional)': 'આઇટમ (જરૂરી નથી)',
  'Goods sent out for job work': 'જોબ વર્ક માટે મોકલેલો માલ',
  'Goods received to process': 'કામ માટે આવેલો માલ',
  'Pick the job worker': 'જોબ વર્કર પસંદ કરો',
  'Owner of the goods': 'માલનો માલિક',
  'Pick the owner of the goods': 'માલનો માલિક પસંદ કરો',
  'Process (dyeing, plating…)': 'કામ (રંગકામ, પ્લેટિંગ…)',
  'Lost in the process': 'કામમાં બગડ્યું',
  'Why (the Commissioner’s order, etc.)': 'કેમ (કમિશનરનો ઓર્ડર વગેરે)',
  'Write at least 5 letters.': 'ઓછામાં ઓછા 5 અક્ષર લખો.',
  'New due day': 'નવી છેલ્લી તારીખ',
  'Not back in time': 'સમયસર પાછો નથી',
  Challans: 'ચલણ',
  'ITC-04 data': 'ITC-04 ની માહિતી',
  'Goods sent out or received to process, and ITC-04': 'મોકલેલો કે કામ માટે આવેલો માલ, અને ITC-04',
  'Job-work challans': 'જોબ વર્કનાં ચલણ',
  'Inputs (1 year to return)': 'કાચો માલ (1 વર્ષમાં પાછો)',
  'Capital goods (3 years)': 'મશીનો અને સાધનો (3 વર્ષ)',
  'Moulds, dies, jigs and tools (no limit)': 'મોલ્ડ, ડાઈ, જિગ અને ટૂલ (કોઈ મર્યાદા નથી)',
  'Give the quantity sent as a number above zero, up to 3 decimals':
    'કેટલું મોકલ્યું, આંકડામાં લખો: 0 થી વધુ, દશાંશ પછી 3 આંકડા સુધી',
  'More than is left to send on this order': 'આ ઓર્ડરમાં આટલું મોકલવાનું બાકી નથી',
  'Give the quantity as a number above zero, up to 3 decimals':
    'જથ્થો આંકડામાં લખો: 0 થી વધુ, દશાંશ પછી 3 આંકડા સુધી',
  '"{0}" is counted in {1}. Write how much it is in that unit.':
    '"{0}" {1} માં ગણાય છે. જથ્થો એ જ યુનિટમાં લખો.',
  'More than is still with you': 'તમારી પાસે આટલો માલ નથી',
  'More than is still with the job worker': 'જોબ વર્કર પાસે આટલો માલ નથી',
}

/**
 * Holds sentences that the server words, so a key here has to follow the server's English and
 * cannot be changed from this side alone. Some are used by the app as well: Extend shows the one
 * about the new day being later, and rules/boxes asks for a description of the goods, so those two
 * have callers on both sides. Entries that begin in lower case, such as wrote a job-work challan,
 * are parts of a sentence without a subject, and their Gujarati is likewise no full sentence. The
 * mark {0} in the text about late goods stands for a day.
 */
export const fromServer: Readonly<Record<string, string>> = {
  'Choose a financial year.': 'નાણાકીય વર્ષ પસંદ કરો.',
  'These items were sold from the job worker’s place: their quantity is that of his challan. Change it there.':
    'આ આઇટમ જોબ વર્કરની જગ્યાએથી વેચાઈ છે: એનો જથ્થો એના ચલણનો જ રહેશે. એને ત્યાં બદલો.',
  'Only items that were sold from his place are billed from here.':
    'અહીંથી ફક્ત તેના સ્થળેથી વેચાયેલી વસ્તુઓનું બિલ બને છે.',
  'made the bill of goods sold at a job worker’s place': 'જોબ વર્કરના સ્થળેથી વેચાયેલા માલનું બિલ બનાવ્યું',
  'wrote a job-work challan': 'એ જોબ વર્કનું ચલણ બનાવ્યું',
  'noted what became of goods at a job worker': 'એ જોબ વર્કના માલની એન્ટ્રી લખી',
  'took back an entry of job work': 'એ જોબ વર્કની એન્ટ્રી રદ કરી',
  'declared a job worker’s place': 'એ જોબ વર્કરની જગ્યાને પોતાની જગ્યા તરીકે જાહેર કરી',
  'moved the day by which goods must be back': 'એ માલ પાછો આવવાની છેલ્લી તારીખ બદલી',
  'cancelled a job-work challan': 'એ જોબ વર્કનું ચલણ રદ કર્યું',
  'Job-work challan not found': 'જોબ વર્કનું આ ચલણ મળ્યું નહીં',
  'These goods are not on the challan.': 'આ માલ આ ચલણમાં નથી.',
  'The goods cannot be back before they were sent. Check the date.':
    'માલ મોકલ્યા પહેલાં પાછો ન આવી શકે. તારીખ જુઓ.',
  'These goods are not yours to sell.': 'આ માલ તમારો નથી, એને વેચી ન શકાય.',
  'Goods of this challan came back already. Cancel those entries first.':
    'આ ચલણનો માલ પાછો આવી ગયો છે. પહેલાં એ એન્ટ્રીઓ રદ કરો.',
  'These goods may stay out for ever.': 'આ માલ પાછો આવવાની કોઈ મર્યાદા નથી.',
  'The new day has to be later than the old one.': 'નવી તારીખ જૂની પછીની હોવી જોઈએ.',
  'Describe the goods': 'માલનું નામ લખો',
  'These goods did not come back in time. The GST law counts them as sold on {0}: make a tax invoice for them and pay the tax with interest. Ask your CA.':
    'આ માલ સમયસર પાછો આવ્યો નથી. GST કાયદો એને {0} ના રોજ વેચાયેલો ગણે છે: એનું ટેક્સ ઇન્વોઇસ બનાવો અને વ્યાજ સાથે ટેક્સ ભરો. તમારા CA ને પૂછો.',
  'ITC-04 is filed for each half year where the turnover was above ₹5 crore last year, and once a year otherwise.':
    'ગયા વર્ષનું વેચાણ ₹5 કરોડથી વધુ હતું તો ITC-04 દર છ મહિને ભરાય છે, નહીં તો વર્ષમાં એક વાર.',
  'Some of these goods have no value or no HSN code. Add them before you file.':
    'આમાંથી કેટલાક માલની કિંમત અથવા HSN કોડ નથી. ભરતાં પહેલાં ઉમેરો.',
}
