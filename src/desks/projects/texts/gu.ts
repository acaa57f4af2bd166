/**
 * Gives the Gujarati wording for the project desks in two tables, one for the words of the screens
 * and one for what the server says. The English text is the key, down to its punctuation, so
 * rewording it where it is used without changing it here leaves the key unmatched. Numbered places
 * such as {0} are filled by number and may change their order: "Tender {0} of {1}" has {1} first
 * in Gujarati. A prefix before a bar, as in "project|Open", tells apart an English word that needs
 * different wording in different settings.
 */
export const gu: Readonly<Record<string, string>> = {
  'Reading projects…': 'પ્રોજેક્ટ વાંચી રહ્યા છીએ…',
  'No project / site': 'કોઈ પ્રોજેક્ટ / સાઇટ નહીં',
  'Charge to project / site': 'પ્રોજેક્ટ / સાઇટના ખર્ચમાં ઉમેરો',
  '+ New RA bill': '+ નવું RA બિલ',
  '+ New project': '+ નવો પ્રોજેક્ટ',
  '0 = an RA bill can never go above the BOQ quantity. Up to 50%.':
    '0 = RA બિલ BOQ ના જથ્થાથી ઉપર ક્યારેય ન જઈ શકે. 50% સુધી.',
  'A closed project can only be reopened (it goes back to completed)':
    'બંધ પ્રોજેક્ટ ફક્ત ફરી ખોલી શકાય છે (તે પાછો "પૂરો" થાય છે)',
  'A closed project takes no new RA bills or advances. You can open it again later, for example to collect retention.':
    'બંધ પ્રોજેક્ટમાં નવું RA બિલ કે એડવાન્સ ઉમેરાતાં નથી. પછીથી તેને ફરી ખોલી શકાય, જેમ કે રિટેન્શન લેવા.',
  'A later RA bill exists. Only the latest RA bill with no bill yet can be changed or cancelled.':
    'આના પછીનું RA બિલ બની ગયું છે. ફક્ત સૌથી નવું RA બિલ, જેનું બિલ હજી બન્યું નથી, બદલી કે રદ કરી શકાય છે.',
  'A percentage is too high.': 'કોઈ ટકાવારી વધારે પડતી છે.',
  'A project cannot move to this step': 'પ્રોજેક્ટને અહીં લઈ જઈ શકાતો નથી',
  'Add the bill of quantities first: the work, its unit, the contract quantity and the rate.':
    'પહેલાં BOQ ભરો: કામ, તેનું યુનિટ, કરારનો જથ્થો અને ભાવ.',
  'An RA bill can go up to {0}% above the contract quantity.':
    'RA બિલ કરારના જથ્થાથી {0}% ઉપર સુધી જઈ શકે છે.',
  'An RA bill can never go above the contract quantity.': 'RA બિલ કરારના જથ્થાથી ઉપર ક્યારેય ન જઈ શકે.',
  'Bank guarantee valid till': 'બેંક ગેરંટી ક્યાં સુધી',
  'Bank guarantee': 'બેંક ગેરંટી',
  'Before GST. Total with GST: purchases {0}, expenses {1}.':
    'GST પહેલાં. GST સાથે કુલ: ખરીદી {0}, ખર્ચ {1}.',
  'Bill of quantities total': 'BOQ ની કુલ રકમ',
  'Billed to date': 'અત્યાર સુધી બિલ થયું',
  'Billed with GST': 'GST સાથે બિલ કર્યું',
  'RA bill|Billed': 'બિલ બની ગયું',
  'Change measurement': 'માપ બદલો',
  'Close project': 'પ્રોજેક્ટ બંધ કરો',
  'Close this project?': 'આ પ્રોજેક્ટ બંધ કરવો છે?',
  'Contract quantity': 'કરારનો જથ્થો',
  'Contract value now': 'કરારની રકમ હવે',
  'Contract value': 'કરારની રકમ',
  'Costs charged to a project are read from the server: connect to see them.':
    'પ્રોજેક્ટના ખર્ચ સર્વર પરથી આવે છે: જોવા માટે ઇન્ટરનેટ ચાલુ કરો.',
  'Costs charged to this project': 'આ પ્રોજેક્ટ પર થયેલા ખર્ચ',
  'Deductions by the client': 'ક્લાયન્ટની કપાત',
  'Deposits and guarantees': 'ડિપોઝિટ અને ગેરંટી',
  'Deposits the client holds': 'ક્લાયન્ટ પાસે જમા ડિપોઝિટ',
  'Earnest money': 'બાનાની રકમ (EMD)',
  'Every running-account bill of every project, newest first.':
    'દરેક પ્રોજેક્ટનું દરેક RA બિલ, સૌથી નવું પહેલાં.',
  'Expected to finish': 'ક્યારે પૂરું થવાની ધારણા છે',
  'Government works': 'સરકારી કામ',
  'Handover and defect liability': 'કામની સોંપણી અને ડિફેક્ટ લાયબિલિટી',
  'In {0}': '{0} માં',
  'Issue the bill first; then the advance recovered goes against it.':
    'પહેલાં બિલ જારી કરો; પછી વસૂલેલો એડવાન્સ તેમાં કપાશે.',
  Labour: 'મજૂરી',
  'Latest RA bill': 'સૌથી નવું RA બિલ',
  'List the work: what, the unit, the contract quantity and the rate.':
    'કામ લખો: શું કામ છે, યુનિટ, કરારનો જથ્થો અને ભાવ.',
  'Make a project for each client site: its contract value, the bill of quantities, and then an RA bill each time the work is measured.':
    'દરેક ક્લાયન્ટની સાઇટ માટે એક પ્રોજેક્ટ બનાવો: કરારની રકમ, BOQ, અને પછી દર વખતે કામ માપો ત્યારે એક RA બિલ.',
  'Make the bill first; then issue it.': 'પહેલાં બિલ બનાવો; પછી તેને જારી કરો.',
  'Mark completed': 'પૂરો થયો લખો',
  'Mark the project completed first': 'પહેલાં પ્રોજેક્ટને "પૂરો થયો" કરો',
  'Material issued from stock': 'સ્ટોકમાંથી આપેલો માલ',
  'Measured above the contract quantity, up to (%)': 'કરારના જથ્થાથી ઉપર માપ, ક્યાં સુધી (%)',
  'Measured — no bill yet': 'માપ્યું — બિલ હજી બન્યું નથી',
  'Measurement abstract': 'માપનો સાર',
  'Measurement book': 'માપ પોથી (MB)',
  'New RA bill': 'નવું RA બિલ',
  'No RA bills yet. Measure the work done to date with + New RA bill.':
    'હજી કોઈ RA બિલ નથી. અત્યાર સુધી થયેલું કામ "+ નવું RA બિલ" થી માપો.',
  'No RA bills yet': 'હજી કોઈ RA બિલ નથી',
  'No advance is recovered on this RA bill. Change the measurement to recover some.':
    'આ RA બિલમાં કોઈ એડવાન્સ કપાયો નથી. કાપવા માટે માપ બદલો.',
  'No project matches "{0}".': '"{0}" થી કોઈ પ્રોજેક્ટ મળ્યો નથી.',
  'No projects here.': 'અહીં કોઈ પ્રોજેક્ટ નથી.',
  'No projects yet': 'હજી કોઈ પ્રોજેક્ટ નથી',
  'No retention yet': 'હજી કોઈ રિટેન્શન નથી',
  'None yet': 'હજી કોઈ નથી',
  "Not set — the client's state decides": 'પસંદ નથી કર્યું — ક્લાયન્ટનું રાજ્ય ગણાશે',
  'Nothing held': 'કંઈ રોકાયું નથી',
  'Open a project and measure the work done to date: that is an RA bill.':
    'કોઈ પ્રોજેક્ટ ખોલો અને અત્યાર સુધી થયેલું કામ માપો: એ જ RA બિલ છે.',
  'Payable now on issued bills (retention held and advance recovered left out)':
    'જારી બિલો પર હમણાં મળવાના (રિટેન્શન અને કાપેલો એડવાન્સ છોડીને)',
  'Price escalation': 'ભાવ વધારો',
  'Profit and materials': 'નફો અને માલ',
  'Project details': 'પ્રોજેક્ટની વિગતો',
  'Project, code, client, site or work order': 'પ્રોજેક્ટ, કોડ, ક્લાયન્ટ, સાઇટ કે વર્ક ઓર્ડર',
  'Put on hold': 'હોલ્ડ પર રાખો',
  'Rate books': 'રેટ બુક',
  'Received on bills': 'બિલો પર મળ્યા',
  'Reopen project': 'પ્રોજેક્ટ ફરી ખોલો',
  'Retention & measurement': 'રિટેન્શન અને માપ',
  'Retention by stage': 'તબક્કા પ્રમાણે રિટેન્શન',
  'Retention can be at most {0}%. You typed {1}%.': 'રિટેન્શન વધુમાં વધુ {0}% હોઈ શકે. તમે {1}% લખ્યું છે.',
  'Retention falls due on': 'રિટેન્શન મળવાની તારીખ',
  'Retention for a new project (%)': 'નવા પ્રોજેક્ટનું રિટેન્શન (%)',
  'Retention held by the client ({0})': 'ક્લાયન્ટ પાસે રોકાયેલું રિટેન્શન ({0})',
  'Retention held by the client': 'ક્લાયન્ટ પાસે રોકાયેલું રિટેન્શન',
  'Retention held': 'હજી રોકાયેલું',
  'Retention is what your client holds back from each RA bill and pays later. It is not taken off the bill: the bill keeps its full value and GST.':
    'રિટેન્શન એટલે ક્લાયન્ટ દરેક RA બિલમાંથી જે રકમ રોકે છે અને પછી ચૂકવે છે. તે બિલમાંથી ઘટતી નથી: બિલની પૂરી રકમ અને GST એમ જ રહે છે.',
  'Retention register': 'રિટેન્શન રજિસ્ટર',
  'Retention released': 'ક્લાયન્ટે છૂટું કર્યું',
  'Retention shows here once an RA bill with retention has been billed.':
    'રિટેન્શનવાળા RA બિલનું બિલ બને એટલે તે અહીં દેખાય છે.',
  'Retention withheld': 'બિલોમાંથી રોક્યું',
  'Saved. A new project starts with {0}% retention.': 'સેવ થયું. નવો પ્રોજેક્ટ {0}% રિટેન્શનથી શરૂ થશે.',
  'Security deposit': 'સિક્યોરિટી ડિપોઝિટ',
  'Site photos': 'સાઇટના ફોટા',
  'Site state': 'સાઇટનું રાજ્ય',
  'Site work': 'સાઇટનું કામ',
  'Sites, bill of quantities and RA bills': 'સાઇટ, BOQ અને RA બિલ',
  'Take the project off hold to measure a new RA bill.':
    'નવું RA બિલ માપવા માટે પ્રોજેક્ટને હોલ્ડ પરથી હટાવો.',
  'Tender register': 'ટેન્ડર રજિસ્ટર',
  'Tenders, earnest money and bank guarantees with reminders, and schedules of rates (DSR / SOR).':
    'ટેન્ડર, બાનાની રકમ અને બેંક ગેરંટી, સમયસર યાદ અપાવવા સાથે, અને ભાવની યાદીઓ (DSR / SOR).',
  'The advance recovered on this bill is already against it.':
    'આ બિલમાં વસૂલેલો એડવાન્સ પહેલેથી કપાઈ ગયો છે.',
  'The bank guarantee has run out: get it renewed or released.':
    'બેંક ગેરંટીની તારીખ નીકળી ગઈ: તેને રિન્યૂ કરાવો કે છોડાવો.',
  'The bank guarantee runs out within 30 days: get it renewed.':
    'બેંક ગેરંટી 30 દિવસમાં પૂરી થશે: તેને રિન્યૂ કરાવો.',
  'The bill is cancelled. Make the bill again first.': 'બિલ રદ છે. પહેલાં ફરી બિલ બનાવો.',
  'The bill of quantities is {0} more than the contract value. Check the rates and quantities, or the contract value.':
    'BOQ ની રકમ કરારની રકમથી {0} વધારે છે. ભાવ અને જથ્થો, કે કરારની રકમ તપાસો.',
  'The client still holds {0} of retention.': 'ક્લાયન્ટ પાસે હજી {0}નું રિટેન્શન રોકાયેલું છે.',
  'The project is already at this step': 'પ્રોજેક્ટ પહેલેથી અહીં જ છે',
  'The work billed is {0} more than the contract value. A variation order or a wrong measurement?':
    'બિલ થયેલું કામ કરારની રકમથી {0} વધારે છે. ફેરફારનો ઓર્ડર છે કે માપમાં ભૂલ?',
  'This RA bill has a bill. Cancel the bill first (or make a credit note), then it can be changed or cancelled.':
    'આ RA બિલનું બિલ બની ગયું છે. પહેલાં તે બિલ રદ કરો (કે ક્રેડિટ નોટ બનાવો), પછી આને બદલી કે રદ કરી શકાય.',
  'This RA bill is cancelled.': 'આ RA બિલ રદ છે.',
  'This can be at most {0}%. You typed {1}%.': 'આ વધુમાં વધુ {0}% હોઈ શકે. તમે {1}% લખ્યું છે.',
  'This is only a warning: the lines are saved as you typed them. Check it is not a typing slip.':
    'આ ફક્ત ચેતવણી છે: લાઇનો તમે લખી તેવી જ સેવ થશે. લખવામાં ભૂલ તો નથી થઈ ને, તે જોઈ લો.',
  'Type a percentage, like 0 or 5': 'ટકા લખો, જેમ કે 0 કે 5',
  'Type retention as a percentage, like 5 or 7.5': 'રિટેન્શન ટકામાં લખો, જેમ કે 5 કે 7.5',
  'Up to 4 stages of retention': 'રિટેન્શનના 4 તબક્કા સુધી',
  'Usually 5%. Up to 20% at most. Each project can have its own, and its own stages.':
    'સામાન્ય રીતે 5%. વધુમાં વધુ 20%. દરેક પ્રોજેક્ટનું પોતાનું હોઈ શકે, પોતાના તબક્કા સાથે.',
  'Variation orders': 'ફેરફારના ઓર્ડર',
  'Wastage, deductions and handover': 'વેસ્ટેજ, કપાત અને કામની સોંપણી',
  "What each project's RA bills held back, what the client has released, and when the rest falls due.":
    'દરેક પ્રોજેક્ટના RA બિલોમાંથી કેટલું રોકાયું, ક્લાયન્ટે કેટલું છૂટું કર્યું, અને બાકીનું ક્યારે મળશે.',
  'Where the project stands': 'પ્રોજેક્ટ ક્યાં પહોંચ્યો',
  'Why is the project opened again?': 'પ્રોજેક્ટ ફરી કેમ ખોલો છો?',
  'Why is the project put on hold?': 'પ્રોજેક્ટ હોલ્ડ પર કેમ રાખો છો?',
  'Work billed to date (before GST)': 'અત્યાર સુધી બિલ થયેલું કામ (GST પહેલાં)',
  'Work left to bill': 'બિલ થવાનું બાકી કામ',
  'Work order date': 'વર્ક ઓર્ડરની તારીખ',
  'Work order no.': 'વર્ક ઓર્ડર નંબર',
  'Work order {0}': 'વર્ક ઓર્ડર {0}',
  'Yes, close the project': 'હા, પ્રોજેક્ટ બંધ કરો',
  'as signed': 'સહી વખતે',
  'change how retention is kept': 'રિટેન્શનના નિયમ બદલવા',
  'e.g. Client has not released the site': 'જેમ કે ક્લાયન્ટે સાઇટ સોંપી નથી',
  'e.g. Retention is still to be collected': 'જેમ કે રિટેન્શન હજી લેવાનું છે',
  'move a project on': 'પ્રોજેક્ટ આગળ વધારવો',
  'of which TDS kept by the client': 'તેમાંથી ક્લાયન્ટે કાપેલો TDS',
  'of which not yet due': 'તેમાંથી હજી સમય છે',
  'of which overdue': 'તેમાંથી તારીખ નીકળી ગઈ',
  'running m': 'રનિંગ મીટર',
  'then {0}%': 'પછી {0}%',
  tonne: 'ટન',
  '{0} (latest {1})': '{0} (સૌથી નવું {1})',
  '{0} RA bill(s) have no bill yet.': '{0} RA બિલનું બિલ હજી બન્યું નથી.',
  '{0} at {1} a {2}': '{0}, {1} પ્રતિ {2}',
  '{0} is overdue': '{0}ની તારીખ નીકળી ગઈ',
  '{0} is still due on issued bills.': 'જારી બિલો પર {0} હજી બાકી છે.',
  '{0} of the contract value is not billed yet.': 'કરારની રકમમાંથી {0}નું બિલ હજી બન્યું નથી.',
  '{0}% until {1}% of the contract value is measured': 'કરારની રકમના {1}% મપાય ત્યાં સુધી {0}%',
  'project|Active': 'ચાલુ',
  'No date set': 'કોઈ તારીખ નથી',
  'lump sum': 'ઉચ્ચક કામ',
  nos: 'નગ',
  'Falls due on': 'ક્યારે મળશે',
  Reminders: 'યાદ અપાવવાની યાદી',
  day: 'દિવસ',
  set: 'સેટ',
  point: 'પોઇન્ટ',
  'Mark active': 'કામ ફરી ચાલુ કરો',
  Completed: 'કામ પૂરું',
  '+ Add a stage': '+ તબક્કો ઉમેરો',
  'A percentage up to 20': '20 સુધીના ટકા લખો',
  'A variation order brought this line: its quantity, rate and unit change only by another one.':
    'આ લાઇન ફેરફારના ઓર્ડરથી આવી છે: તેનો જથ્થો, ભાવ અને યુનિટ બીજા ફેરફારના ઓર્ડરથી જ બદલાય છે.',
  'Add from a rate book': 'રેટ બુકમાંથી ઉમેરો',
  'Bank guarantee (₹)': 'બેંક ગેરંટી (₹)',
  'Bank guarantee no.': 'બેંક ગેરંટી નંબર',
  'Bill of quantities total (as saved)': 'BOQ ની કુલ રકમ (જે સેવ છે)',
  'Bill of quantities — {0}': 'BOQ — {0}',
  'Billed on (GST by its SAC)': 'કઈ સર્વિસમાં બિલ થશે (GST તેના SAC થી)',
  'Billed so far: {0} — the rate and unit cannot change':
    'અત્યાર સુધી બિલ થયું: {0} — ભાવ અને યુનિટ બદલી શકાતાં નથી',
  'Choose the client.': 'ક્લાયન્ટ પસંદ કરો.',
  'Close the rate book': 'રેટ બુક બંધ કરો',
  'Code or words': 'કોડ કે શબ્દો',
  'Contract quantity on line {0}': 'લાઇન {0} નો કરારનો જથ્થો',
  'Contract value (₹)': 'કરારની રકમ (₹)',
  'Deposits the client holds (optional)': 'ક્લાયન્ટ પાસે જમા ડિપોઝિટ (જરૂરી નથી)',
  'Earnest money (₹)': 'બાનાની રકમ (₹)',
  'Earnest money, security deposit and bank guarantee are not on any RA bill and carry no GST here. They are shown on the project so you can ask for them back.':
    'બાનાની રકમ, સિક્યોરિટી ડિપોઝિટ અને બેંક ગેરંટી કોઈ RA બિલમાં આવતાં નથી અને અહીં તેના પર GST લાગતો નથી. તે પ્રોજેક્ટમાં દેખાય છે, જેથી તમે પાછાં માંગી શકો.',
  'Example: 10% until half of the contract value is measured, then the usual rate above. A new RA bill takes the rate of the stage its work started in; a bill already measured keeps its rate. Up to {0} stages.':
    'ઉદાહરણ: કરારની અડધી રકમનું કામ મપાય ત્યાં સુધી 10%, પછી ઉપરનો સામાન્ય દર. નવું RA બિલ તેનું કામ જે તબક્કામાં શરૂ થયું તેનો દર લે છે; માપેલા બિલનો દર એ જ રહે છે. {0} તબક્કા સુધી.',
  'Follow your contract. GST is on the whole bill either way. A bill already measured keeps the base it had.':
    'તમારા કરાર પ્રમાણે પસંદ કરો. GST બંને રીતે આખા બિલ પર લાગે છે. માપેલું બિલ તેના જૂના હિસાબ પર રહે છે.',
  'For example 12 months after completion (the defect-liability period).':
    'જેમ કે કામ પૂરું થયાના 12 મહિના પછી (ડિફેક્ટ લાયબિલિટીનો સમય).',
  'Give the amount of the bank guarantee, or clear its number and day':
    'બેંક ગેરંટીની રકમ લખો, કે તેનો નંબર અને તારીખ કાઢી નાખો',
  'More than a year from today: check the year': 'આજથી એક વર્ષથી વધારે દૂર: વર્ષ તપાસો',
  'No rate book is loaded yet. Paste your DSR or SOR book under Government works.':
    'હજી કોઈ રેટ બુક ઉમેરી નથી. તમારી DSR કે SOR બુક "સરકારી કામ" માં પેસ્ટ કરો.',
  'No rate matches.': 'કોઈ ભાવ મળ્યો નથી.',
  'Nothing is billed when you save. Add the bill of quantities next, then an RA bill each time the work is measured.':
    'સેવ કરવાથી કોઈ બિલ બનતું નથી. પછી BOQ ભરો, અને દર વખતે કામ માપો ત્યારે એક RA બિલ બનાવો.',
  'Or: months after the expected finish': 'અથવા: પૂરું થવાની તારીખના કેટલા મહિના પછી',
  'P-0001 (automatic)': 'P-0001 (આપોઆપ)',
  'Project code': 'પ્રોજેક્ટ કોડ',
  'Project name': 'પ્રોજેક્ટનું નામ',
  'Rate on line {0}': 'લાઇન {0} નો ભાવ',
  'Remove stage {0}': 'તબક્કો {0} કાઢી નાખો',
  'Retention (%)': 'રિટેન્શન (%)',
  'Retention by stage (optional)': 'તબક્કા પ્રમાણે રિટેન્શન (જરૂરી નથી)',
  'Retention is worked on': 'રિટેન્શન શાના પર',
  'Save bill of quantities': 'BOQ સેવ કરો',
  'Save project': 'પ્રોજેક્ટ સેવ કરો',
  'Security deposit (₹)': 'સિક્યોરિટી ડિપોઝિટ (₹)',
  'Service on line {0}': 'લાઇન {0} ની સર્વિસ',
  'Set the day': 'આ તારીખ રાખો',
  'Site state on line {0}': 'લાઇન {0} ની સાઇટનું રાજ્ય',
  'Stage {0}: retention (%)': 'તબક્કો {0}: રિટેન્શન (%)',
  'Stage {0}: work measured up to (% of the contract value)':
    'તબક્કો {0}: કેટલું કામ મપાય ત્યાં સુધી (કરારની રકમના %)',
  'The book gives the unit "{0}", which this form does not have. Check the unit on the new line.':
    'રેટ બુકમાં યુનિટ "{0}" છે, જે અહીં નથી. નવી લાઇનનું યુનિટ તપાસો.',
  'The contract value must be more than ₹0': 'કરારની રકમ ₹0 થી વધારે હોવી જોઈએ',
  'The day is right': 'તારીખ બરાબર છે',
  'The day your contract says the client pays the retention back, for example after the defect period. The retention register shows it and warns when it passes.':
    'કરાર પ્રમાણે ક્લાયન્ટ જે દિવસે રિટેન્શન પાછું આપશે, જેમ કે ડિફેક્ટ લાયબિલિટી પછી. રિટેન્શન રજિસ્ટર આ તારીખ બતાવે છે અને નીકળી જાય ત્યારે જણાવે છે.',
  "The project's state": 'પ્રોજેક્ટનું રાજ્ય',
  "The rate is per unit, before GST. The GST rate is the law's for the service's SAC code.":
    'ભાવ એક યુનિટનો છે, GST પહેલાં. GST દર સર્વિસના SAC કોડ પ્રમાણે કાયદાનો છે.',
  'The rate must be more than ₹0': 'ભાવ ₹0 થી વધારે હોવો જોઈએ',
  'The value of the whole contract, as agreed.': 'આખા કરારની રકમ, જેમ નક્કી થઈ.',
  'The value of the work, before GST': 'કામની રકમ, GST પહેલાં',
  'The whole bill, GST included': 'આખું બિલ, GST સાથે',
  'This line is billed: it stays.': 'આ લાઇનનું બિલ બની ગયું છે: તે રહેશે.',
  'This project is closed — it cannot be changed.': 'આ પ્રોજેક્ટ બંધ છે — તેને બદલી શકાતો નથી.',
  'Type each amount in rupees, like 50000': 'દરેક રકમ રૂપિયામાં લખો, જેમ કે 50000',
  'Type the expected finish first': 'પહેલાં પૂરું થવાની તારીખ લખો',
  'Type the value in rupees, like 2500000': 'રકમ રૂપિયામાં લખો, જેમ કે 2500000',
  'Unit on line {0}': 'લાઇન {0} નું યુનિટ',
  'What the client holds back from each RA bill. Empty = your usual.':
    'ક્લાયન્ટ દરેક RA બિલમાંથી જેટલું રોકે છે. ખાલી = તમારું સામાન્ય રિટેન્શન.',
  'Where the site stands decides CGST + SGST or IGST on the RA bills. If some of the work is in another state, give those lines their own state in the bill of quantities: each state is billed on its own RA bill.':
    'સાઇટ કયા રાજ્યમાં છે તેના પરથી RA બિલ પર CGST + SGST કે IGST લાગે છે. થોડું કામ બીજા રાજ્યમાં હોય તો BOQ માં તે લાઇનોનું રાજ્ય અલગ પસંદ કરો: દરેક રાજ્યનું અલગ RA બિલ બને છે.',
  'Work on line {0}': 'લાઇન {0} નું કામ',
  'Works contract (made for you)': 'વર્ક્સ કોન્ટ્રાક્ટ (તમારા માટે બનાવેલું)',
  'Write the project name.': 'પ્રોજેક્ટનું નામ લખો.',
  'Your usual retention': 'તમારું સામાન્ય રિટેન્શન',
  'change projects': 'પ્રોજેક્ટ બદલવા',
  'e.g. 2500000': 'જેમ કે 2500000',
  'e.g. Patel residence, civil work': 'જેમ કે પટેલ નિવાસ, સિવિલ કામ',
  'Remove line {0}': 'લાઇન {0} નું કામ કાઢી નાખો',
  'e.g. Brick masonry 230 mm': 'જેમ કે ઈંટનું ચણતર 230 મિમી',
  'Your sites: what was agreed, what was measured, and what was billed of it.':
    'તમારી સાઇટો: શું નક્કી થયું, કેટલું મપાયું અને તેમાંથી કેટલાનું બિલ બન્યું.',
  'Your sites, each with what it is worth and how it stands.':
    'તમારી સાઇટો, દરેકની રકમ અને સ્થિતિ સાથે.',
  'Makes a project for a client site.': 'ક્લાયન્ટની સાઇટનો પ્રોજેક્ટ બનાવે છે.',
  'Keeps the project. Nothing is billed.': 'પ્રોજેક્ટ સેવ કરે છે. કોઈ બિલ બનતું નથી.',
  'Opens the work of the contract, line by line.': 'કરારનું કામ લાઇન પ્રમાણે ખોલે છે.',
  'The work of the contract: what, the unit, the quantity and the rate.':
    'કરારનું કામ: શું છે, યુનિટ, જથ્થો અને ભાવ.',
  'Keeps the lines of work as you typed them.': 'કામની લાઇનો તમે લખી તેવી જ સેવ કરે છે.',
  'Measures the work done to date, for the next bill.': 'આગલા બિલ માટે અત્યાર સુધી થયેલું કામ માપે છે.',
  'What was billed, received and held back on this site.':
    'આ સાઇટ પર કેટલાનું બિલ બન્યું, કેટલા મળ્યા અને કેટલા રોકાયા.',
  'What clients hold back from each RA bill of a new project.':
    'નવા પ્રોજેક્ટના દરેક RA બિલમાંથી ક્લાયન્ટ કેટલું રોકે છે.',
  'Say the project name and the contract value.': 'પ્રોજેક્ટનું નામ અને કરારની રકમ કહો.',
  'project|Open': 'ખુલ્લા',
  'cu m': 'cu m',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'Project code {0} is already used': 'પ્રોજેક્ટ કોડ {0} પહેલેથી વપરાયેલો છે',
  'Line {0}: that is not a state code': 'લાઇન {0}: આ રાજ્યનો કોડ નથી',
  'Line {0}: the contract quantity must be more than 0': 'લાઇન {0}: કરારનો જથ્થો 0થી વધારે હોવો જોઈએ',
  'Line {0}: the rate must be more than ₹0': 'લાઇન {0}: ભાવ ₹0થી વધારે હોવો જોઈએ',
  'Line {0}: this BOQ line is listed twice': 'લાઇન {0}: આ BOQ લાઇન બે વાર લખી છે',
  'Line {0}: this BOQ line is not in this project': 'લાઇન {0}: આ BOQ લાઇન આ પ્રોજેક્ટની નથી',
  'Line {0} repeats line {1}: the same work, unit and rate are listed twice':
    'લાઇન {0}માં લાઇન {1} ફરી આવી છે: એ જ કામ, યુનિટ અને ભાવ બે વાર લખ્યાં છે',
  'Line {0}: "{1}" is already billed - its rate and service cannot change (add a new line for the new rate)':
    'લાઇન {0}: "{1}"નું બિલ બની ગયું છે - તેનો ભાવ અને સર્વિસ બદલી શકાતાં નથી (નવા ભાવ માટે નવી લાઇન ઉમેરો)',
  'Line {0}: "{1}" is already billed - its site state cannot change (add a new line for the other state)':
    'લાઇન {0}: "{1}"નું બિલ બની ગયું છે - તેની સાઇટનું રાજ્ય બદલી શકાતું નથી (બીજા રાજ્ય માટે નવી લાઇન ઉમેરો)',
  'Line {0}: "{1}" is already billed - its unit ({2}) cannot change (add a new line for the new unit)':
    'લાઇન {0}: "{1}"નું બિલ બની ગયું છે - તેનું યુનિટ ({2}) બદલી શકાતું નથી (નવા યુનિટ માટે નવી લાઇન ઉમેરો)',
  'Line {0}: the contract quantity cannot be less than the {1} already billed':
    'લાઇન {0}: કરારનો જથ્થો બિલ થઈ ગયેલા {1}થી ઓછો ન હોઈ શકે',
  '"{0}" is on an RA bill and cannot be left out of the bill of quantities':
    '"{0}" એક RA બિલમાં છે, તેને BOQ માંથી કાઢી શકાય નહીં',
  "Line {0}: not a line of this project's bill of quantities":
    'લાઇન {0}: આ પ્રોજેક્ટના BOQ ની લાઇન નથી',
  'Line {0}: "{1}" is listed twice': 'લાઇન {0}: "{1}" બે વાર લખ્યું છે',
  'Line {0} ({1}): this line is switched off in the bill of quantities':
    'લાઇન {0} ({1}): આ લાઇન BOQ માં બંધ કરેલી છે',
  "This measurement has lines for {0} states ({1}). Each state is billed on its own RA bill: measure one state's lines on this bill and the rest on the next":
    'આ માપમાં {0} રાજ્યો ({1})ની લાઇનો છે. દરેક રાજ્યનું અલગ RA બિલ બને છે: આ બિલમાં એક રાજ્યની લાઇનો માપો, બાકીની પછીના બિલમાં',
  'The advance recovered cannot be more than this bill after retention ({0})':
    'વસૂલેલો એડવાન્સ રિટેન્શન પછીના આ બિલ ({0})થી વધારે ન હોઈ શકે',
  'This RA bill comes to {0} before GST, more than one bill can hold ({1}). Measure part of it on this bill and the rest on the next RA bill':
    'આ RA બિલ GST પહેલાં {0}નું થાય છે, જે એક બિલની મર્યાદા ({1})થી વધારે છે. થોડું કામ આ બિલમાં માપો અને બાકીનું પછીના RA બિલમાં',
  'Only {0} of retention is held: the release cannot be more':
    'રિટેન્શનમાં ફક્ત {0} રોકાયેલા છે: તેનાથી વધારે છોડી શકાય નહીં',
  'Only {0} of retention is held on that RA bill: the release cannot be more':
    'તે RA બિલ પર રિટેન્શનમાં ફક્ત {0} રોકાયેલા છે: તેનાથી વધારે છોડી શકાય નહીં',
  'Stage {0}: the work done must be between 1% and 99.99% of the contract value':
    'તબક્કો {0}: થયેલું કામ કરારની રકમના 1%થી 99.99% વચ્ચે હોવું જોઈએ',
  'Stage {0}: retention can be up to 20%': 'તબક્કો {0}: રિટેન્શન 20% સુધી હોઈ શકે',
  'Stage {0}: each stage must end after the one before it':
    'તબક્કો {0}: દરેક તબક્કો આગલા તબક્કા પછી પૂરો થવો જોઈએ',
  'The bill of quantities comes to {0} more than the contract value':
    'BOQ ની રકમ કરારની રકમથી {0} વધારે છે',
  'At most {0} photos are kept for one project': 'એક પ્રોજેક્ટમાં વધુમાં વધુ {0} ફોટા રખાય છે',
  'Tender {0} of {1} is already in the register': '{1}નું ટેન્ડર {0} પહેલેથી રજિસ્ટરમાં છે',
  'Row {0}: the code is empty': 'લાઇન {0}: કોડ ખાલી છે',
  'Row {0}: the code {1} is listed twice': 'લાઇન {0}: કોડ {1} બે વાર લખ્યો છે',
  'Row {0} ({1}): the description is empty': 'લાઇન {0} ({1}): વિગત ખાલી છે',
  'Row {0} ({1}): the unit is empty': 'લાઇન {0} ({1}): યુનિટ ખાલી છે',
  'Row {0} ({1}): the rate must be more than 0': 'લાઇન {0} ({1}): ભાવ 0થી વધારે હોવો જોઈએ',
  "Row {0}: not a line of this project's bill of quantities":
    'લાઇન {0}: આ પ્રોજેક્ટના BOQ ની લાઇન નથી',
  'Row {0}: "{1}" is switched off in the bill of quantities': 'લાઇન {0}: "{1}" BOQ માં બંધ કરેલું છે',
  'Row {0}: say where this was measured': 'લાઇન {0}: આ માપ ક્યાંનું છે તે લખો',
  '"{0}" is no longer in the bill of quantities': '"{0}" હવે BOQ માં નથી',
  '"{0}" would be left with no quantity: use "leave out" in the bill of quantities instead':
    '"{0}"નો જથ્થો કંઈ બચશે નહીં: તેના બદલે BOQ માં "છોડી દો" પસંદ કરો',
  '"{0}": the new quantity {1} is less than the {2} already measured on RA bills':
    '"{0}": નવો જથ્થો {1} RA બિલોમાં પહેલેથી માપેલા {2}થી ઓછો છે',
  'Line {0}: "{1}" came from a variation order - its quantity, rate and unit change only by another variation order':
    'લાઇન {0}: "{1}" ફેરફારના ઓર્ડરથી આવ્યું છે - તેનો જથ્થો, ભાવ અને યુનિટ બીજા ફેરફારના ઓર્ડરથી જ બદલાય છે',
  'Line {0}: type a quantity (it cannot be 0)': 'લાઇન {0}: જથ્થો લખો (0 ન હોઈ શકે)',
  'Line {0}: an extra item has a quantity of more than 0':
    'લાઇન {0}: વધારાની આઇટમનો જથ્થો 0થી વધારે હોય છે',
  'Line {0}: say what the extra item is': 'લાઇન {0}: વધારાની આઇટમ શું છે તે લખો',
  'Line {0}: pick the unit': 'લાઇન {0}: યુનિટ પસંદ કરો',
  'Line {0}: pick the line of the bill of quantities the change is on':
    'લાઇન {0}: BOQ ની જે લાઇનમાં ફેરફાર છે તે પસંદ કરો',
  'Line {0}: "{1}" is switched off': 'લાઇન {0}: "{1}" બંધ કરેલું છે',
  'Part {0}: give it a name': 'ભાગ {0}: તેને નામ આપો',
  'Part {0}: "{1}" is listed twice': 'ભાગ {0}: "{1}" બે વાર લખ્યું છે',
  'Part {0}: the share must be between 0 and 100%': 'ભાગ {0}: ટકાવારી 0 અને 100% વચ્ચે હોવી જોઈએ',
  'Part {0}: the base index must be more than 0': 'ભાગ {0}: મૂળ ઇન્ડેક્સ 0થી વધારે હોવો જોઈએ',
  'Part {0}: the base rate must be more than 0': 'ભાગ {0}: મૂળ ભાવ 0થી વધારે હોવો જોઈએ',
  'The fixed part and the shares must add up to 100% (they add up to {0}%)':
    'નક્કી ભાગ અને બાકીના ભાગ મળીને 100% થવા જોઈએ (હમણાં {0}% થાય છે)',
  'Type today\'s index for "{0}"': '"{0}"નો આજનો ઇન્ડેક્સ લખો',
  'Type the quantity of "{0}" used on this bill': 'આ બિલમાં "{0}" કેટલું વપરાયું તે લખો',
  'Type today\'s rate for "{0}"': '"{0}"નો આજનો ભાવ લખો',
  '{0}: overtime is at most {1} hours a day': '{0}: ઓવરટાઇમ એક દિવસમાં વધુમાં વધુ {1} કલાક છે',
  '{0}: overtime needs a day worked': '{0}: ઓવરટાઇમ માટે તે દિવસે કામ કરેલું હોવું જોઈએ',
  '{0} is already marked {1} day at another project on this day':
    '{0}ની આ દિવસે બીજા પ્રોજેક્ટ પર {1} દિવસ હાજરી પુરાઈ ગઈ છે',
  "{0}'s {1} is already on a wage sheet and cannot be changed":
    '{0}નું {1} મજૂરી શીટમાં આવી ગયું છે અને બદલી શકાતું નથી',
  '{0} is switched off: switch the worker on to mark a day':
    '{0} બંધ કરેલ છે: હાજરી પૂરવા પહેલાં ચાલુ કરો',
  'An advance of {0} is more than the {1} earned this week':
    '{0}નો એડવાન્સ આ અઠવાડિયાની કમાણી {1}થી વધારે છે',
  'Project not found': 'પ્રોજેક્ટ મળ્યો નથી',
  'Make the bill first': 'પહેલાં બિલ બનાવો',
  'Give the days as YYYY-MM-DD': 'તારીખો YYYY-MM-DD પ્રમાણે લખો',
  'Only a wage sheet that is not paid can be cancelled. For a paid one, void its expense first.':
    'ફક્ત એ જ મજૂરી શીટ રદ થઈ શકે જેની ચુકવણી થઈ નથી. ચુકવણી થઈ ગઈ હોય તો પહેલાં તેનો ખર્ચ રદ કરો.',
  'made a project': 'પ્રોજેક્ટ બનાવ્યો',
  'changed a project': 'પ્રોજેક્ટ બદલ્યો',
  'changed a bill of quantities': 'BOQ બદલ્યું',
  'changed how retention is kept': 'રિટેન્શનના નિયમ બદલ્યા',
  'took up a project': 'પ્રોજેક્ટ ચાલુ કર્યો',
  'put a project on hold': 'પ્રોજેક્ટ હોલ્ડ પર રાખ્યો',
  'marked a project completed': 'પ્રોજેક્ટ પૂરો થયો લખ્યું',
  'closed a project': 'પ્રોજેક્ટ બંધ કર્યો',
  'Bill of quantities not found': 'BOQ મળ્યું નથી',
  '"{0}" came from a variation order and cannot be left out of the bill of quantities':
    '"{0}" ફેરફારના ઓર્ડરથી આવ્યું છે, તેને BOQ માંથી કાઢી શકાય નહીં',
  'Line {0}: say what the work is': 'લાઇન {0}: કામ શું છે તે લખો',
  'Line {0}: check the quantity and the rate, together they are too much':
    'લાઇન {0}: જથ્થો અને ભાવ તપાસો, મળીને રકમ વધારે પડતી છે',
  'This project is closed and can no longer be changed': 'આ પ્રોજેક્ટ બંધ છે, હવે તેને બદલી શકાતો નથી',
  'RA bill not found': 'RA બિલ મળ્યું નથી',
  'The end is before the start': 'પૂરું થવાની તારીખ શરૂ થવાની તારીખ પહેલાંની છે',
  'The retention due day is before the start': 'રિટેન્શનની તારીખ શરૂ થવાની તારીખ પહેલાંની છે',
  'This project has RA bills: its client can no longer change':
    'આ પ્રોજેક્ટનાં RA બિલ છે: હવે ક્લાયન્ટ બદલી શકાતો નથી',
  'A project code has letters, digits, "/" and "-", 20 at most':
    'પ્રોજેક્ટ કોડમાં અક્ષર, આંકડા, "/" અને "-" હોય છે, વધુમાં વધુ 20',
  'Say why the project is put on hold or opened again': 'પ્રોજેક્ટ હોલ્ડ પર કેમ છે કે ફરી કેમ ખોલ્યો તે લખો',
  'The client has to accept the quotation first': 'પહેલાં ક્લાયન્ટે ક્વોટેશન મંજૂર કરવું પડશે',
  'This quotation has no work with a price': 'આ ક્વોટેશનમાં ભાવવાળું કોઈ કામ નથી',
  'added a site worker': 'સાઇટનો મજૂર ઉમેર્યો',
  'changed a site worker': 'સાઇટના મજૂરની માહિતી બદલી',
  'marked the muster': 'હાજરી પૂરી',
  'made a wage sheet': 'મજૂરી શીટ બનાવી',
  'paid site wages': 'સાઇટની મજૂરી ચૂકવી',
  'cancelled a wage sheet': 'મજૂરી શીટ રદ કરી',
  'recorded released retention': 'મળેલું રિટેન્શન લખ્યું',
  'measured an RA bill': 'RA બિલનું કામ માપ્યું',
  'changed an RA bill': 'RA બિલ બદલ્યું',
  'cancelled an RA bill': 'RA બિલ રદ કર્યું',
  'made the bill of an RA bill': 'RA બિલનું બિલ બનાવ્યું',
  'Say why the RA bill is cancelled': 'RA બિલ કેમ રદ કર્યું તે લખો',
  'measured work': 'કામ માપ્યું',
  'changed a measurement sheet': 'માપ શીટ બદલી',
  'had a measurement sheet signed': 'માપ શીટ પર સહી લીધી',
  'cancelled a measurement sheet': 'માપ શીટ રદ કરી',
  'wrote a variation order': 'ફેરફારનો ઓર્ડર લખ્યો',
  'changed a variation order': 'ફેરફારનો ઓર્ડર બદલ્યો',
  'recorded the client’s decision': 'ક્લાયન્ટનો નિર્ણય લખ્યો',
  'changed the price escalation': 'ભાવ વધારાની ફોર્મ્યુલા બદલી',
  'An advance that has not come in yet cannot be taken: use today or an earlier day':
    'જે એડવાન્સ હજી આવ્યો નથી તે લખી શકાય નહીં: આજની કે પહેલાંની તારીખ પસંદ કરો',
  'Worker not found': 'મજૂર મળ્યો નથી',
  'Muster mark not found': 'આ હાજરી મળી નથી',
  'A day to come cannot be marked': 'આગળના દિવસની હાજરી પુરાય નહીં',
  'This RA bill is cancelled': 'આ RA બિલ રદ છે',
  'Issue the bill first, then put the advance against it': 'પહેલાં બિલ ઇશ્યૂ કરો, પછી તેમાં એડવાન્સ કાપો',
  'No unapplied mobilisation advance of this project is left': 'આ પ્રોજેક્ટનો કોઈ એડવાન્સ હવે બાકી નથી',
  'Release note not found': 'રિટેન્શનની નોંધ મળી નથી',
  'Retention that has not come in yet cannot be recorded: use today or an earlier day':
    'જે રિટેન્શન હજી આવ્યું નથી તે લખી શકાય નહીં: આજની કે પહેલાંની તારીખ પસંદ કરો',
  'That RA bill has no issued bill of this project': 'તે RA બિલનું આ પ્રોજેક્ટમાં ઇશ્યૂ થયેલું બિલ નથી',
  'No retention is held on the issued RA bills of this project':
    'આ પ્રોજેક્ટના ઇશ્યૂ થયેલાં RA બિલો પર કોઈ રિટેન્શન રોકાયેલું નથી',
  'Measurement sheet not found': 'માપ શીટ મળી નથી',
  'Row {0}: fill nos, length, breadth or height with numbers of up to 8 digits and 3 places':
    'લાઇન {0}: નંગ, લંબાઈ, પહોળાઈ કે ઊંચાઈમાં 8 આંકડા અને 3 દશાંશ સુધીના નંબર લખો',
  'Row {0}: it comes to 0, check the numbers': 'લાઇન {0}: જવાબ 0 આવે છે, નંબર તપાસો',
  'Work cannot be measured on a day to come': 'આગળના દિવસનું કામ માપી શકાય નહીં',
  'This sheet is cancelled': 'આ શીટ રદ છે',
  'The client engineer has signed this sheet: it never changes':
    'આ શીટ પર ક્લાયન્ટના એન્જિનિયરની સહી છે: તે હવે બદલાતી નથી',
  'Variation order not found': 'ફેરફારનો ઓર્ડર મળ્યો નથી',
  'The client has decided on this order: it cannot be changed. Make another order the other way.':
    'ક્લાયન્ટે આ ઓર્ડર પર નિર્ણય આપી દીધો છે: તે બદલાય નહીં. ઊંધો બીજો ઓર્ડર બનાવો.',
  'Wage sheet not found': 'મજૂરી શીટ મળી નથી',
  'A wage sheet begins on a Monday': 'મજૂરી શીટ સોમવારથી શરૂ થાય છે',
  'No day of this week waits for a wage sheet': 'આ અઠવાડિયાનો કોઈ દિવસ મજૂરી શીટ માટે બાકી નથી',
  'This wage sheet is already paid': 'આ મજૂરી શીટની ચુકવણી થઈ ગઈ છે',
  'Nothing is measured on this RA bill': 'આ RA બિલમાં કોઈ માપ નથી',
  'Nothing is measured since the last RA bill': 'છેલ્લા RA બિલ પછી કોઈ નવું માપ નથી',
  'An RA bill of this project has no bill yet: make its bill or cancel it first':
    'આ પ્રોજેક્ટના એક RA બિલનું બિલ હજી બન્યું નથી: પહેલાં તેનું બિલ બનાવો કે તેને રદ કરો',
  'A later RA bill of this project exists: only the latest can be changed':
    'આ પ્રોજેક્ટમાં આના પછીનું RA બિલ છે: ફક્ત સૌથી નવું બદલાય',
  'A later RA bill of this project exists: only the latest can be cancelled':
    'આ પ્રોજેક્ટમાં આના પછીનું RA બિલ છે: ફક્ત સૌથી નવું રદ થાય',
  'This RA bill has a bill: cancel the bill first, then it can be changed':
    'આ RA બિલનું બિલ બનેલું છે: પહેલાં બિલ રદ કરો, પછી આ બદલાશે',
  'This RA bill has a bill: cancel the bill first, then it can be cancelled':
    'આ RA બિલનું બિલ બનેલું છે: પહેલાં બિલ રદ કરો, પછી આ રદ થશે',
  'The certification day cannot be before the day the work was measured':
    'મંજૂરીની તારીખ કામ માપ્યાની તારીખ પહેલાંની ન હોઈ શકે',
  'The liquidated damages cannot be more than this bill after retention ({0})':
    'મોડાનો દંડ રિટેન્શન પછીના આ બિલ ({0})થી વધારે ન હોઈ શકે',
  'The final bill of this project is already made: cancel it to measure another RA bill':
    'આ પ્રોજેક્ટનું છેલ્લું બિલ બની ગયું છે: બીજું RA બિલ માપવા તેને રદ કરો',
  'This project is on hold: take it off hold to measure a new RA bill':
    'આ પ્રોજેક્ટ હોલ્ડ પર છે: નવું RA બિલ માપવા તેને હોલ્ડ પરથી કાઢો',
  'This project is closed: no more RA bills': 'આ પ્રોજેક્ટ બંધ છે: હવે RA બિલ નહીં બને',
  'Line {0}: {1} is more than the contract quantity {2} with the {3}% allowed above it ({4})':
    'લાઇન {0}: {1}, કરારના જથ્થા {2} અને તેના પર {3}%ની છૂટ ({4})થી વધારે છે',
  'Line {0}: {1} is more than the contract quantity {2}': 'લાઇન {0}: {1}, કરારના જથ્થા {2}થી વધારે છે',
  'Line {0}: The quantity to date cannot be less than the {1} already billed':
    'લાઇન {0}: અત્યાર સુધીનો જથ્થો પહેલેથી બિલ થયેલા {1}થી ઓછો ન હોઈ શકે',
  'Line {0}: Type the quantity to date as a number (up to 3 decimals)':
    'લાઇન {0}: અત્યાર સુધીનો જથ્થો નંબરમાં લખો (3 દશાંશ સુધી)',
}
