/**
 * Gives the Gujarati for English sentences in two tables: gu for the app's own words, fromServer
 * for what the server sends. The English text is the key, so it must match its source to the
 * letter, with dashes, quotes and leading spaces; a reworded sentence needs its key changed too.
 * The numbers in braces mark the values to fill in and belong to a value, not a place: the
 * turnover warning puts {1} before {0} in Gujarati. Keep each number when rewording, or its value
 * drops out of the sentence.
 */
export const gu: Readonly<Record<string, string>> = {
  'Day not noted': 'તારીખ નોંધેલી નથી',
  'Set aside by the shop': 'દુકાને નિયમથી અલગ કર્યું',
  'Table 11A — advances for services without a bill yet':
    'ટેબલ 11A — સેવાઓના એડવાન્સ, જેનું બિલ હજી બન્યું નથી',
  'Table 11B — earlier advances that bills have used': 'ટેબલ 11B — અગાઉના એડવાન્સ, જે બિલમાં વપરાઈ ગયા',
  'B2B — bills to registered buyers': 'B2B — રજિસ્ટર્ડ ગ્રાહકોનાં બિલ',
  'B2C large — inter-state over ₹1 lakh': 'B2C મોટાં — બીજા રાજ્યમાં ₹1 લાખથી ઉપર',
  'B2C small — rate-wise summary rows': 'B2C નાનાં — દર પ્રમાણે સરવાળો',
  Exports: 'એક્સપોર્ટ',
  'Credit / debit notes — registered': 'ક્રેડિટ / ડેબિટ નોટ — રજિસ્ટર્ડ',
  'Credit / debit notes — unregistered': 'ક્રેડિટ / ડેબિટ નોટ — રજિસ્ટ્રેશન વગર',
  'Table 14 — sales through apps that pay the GST': 'ટેબલ 14 — GST ભરતી ઍપથી વેચાણ',
  'HSN summary rows': 'HSN પ્રમાણે સરવાળો',
  'Document series': 'ડોક્યુમેન્ટ નંબરોની સિરીઝ',
  'GST registration limit (Rs 10 lakh)': 'GST રજિસ્ટ્રેશનની મર્યાદા (₹10 લાખ)',
  'GST registration limit (Rs 20 lakh)': 'GST રજિસ્ટ્રેશનની મર્યાદા (₹20 લાખ)',
  'GST registration limit (Rs 40 lakh)': 'GST રજિસ્ટ્રેશનની મર્યાદા (₹40 લાખ)',
  'composition limit (Rs 75 lakh)': 'કમ્પોઝિશનની મર્યાદા (₹75 લાખ)',
  'composition limit (Rs 50 lakh)': 'કમ્પોઝિશનની મર્યાદા (₹50 લાખ)',
  'composition limit (Rs 1.5 crore)': 'કમ્પોઝિશનની મર્યાદા (₹1.5 કરોડ)',
  'e-invoice limit (Rs 5 crore)': 'ઈ-ઇન્વોઇસની મર્યાદા (₹5 કરોડ)',
  'Your turnover is {0}% of the {1}. This is a warning only; nothing stops your bills. Ask your CA.':
    '{1}ના {0}% જેટલું ટર્નઓવર થઈ ગયું છે. આ માત્ર ચેતવણી છે; તમારાં બિલ અટકશે નહીં. તમારા CA ને પૂછો.',
  'Your turnover reached the {0} on {1}. You must register for GST within 30 days. Ask your CA.':
    '{1}ના રોજ તમારું ટર્નઓવર {0} સુધી પહોંચ્યું. 30 દિવસમાં GST રજિસ્ટ્રેશન લેવું પડશે. તમારા CA ને પૂછો.',
  '{0} bills on vehicle {1} come to {2}, over the Rs 50,000 e-way bill limit. This is a warning only; ask your CA.':
    'ગાડી {1} પર {0} બિલનો સરવાળો {2} છે, જે ઈ-વે બિલની ₹50,000ની મર્યાદાથી ઉપર છે. આ માત્ર ચેતવણી છે; તમારા CA ને પૂછો.',
  'A registered buyer from another state took these goods from your shop. Goods worth more than Rs 50,000 still need an e-way bill before they leave: you or the buyer must make it. The law does not say clearly who. This is a warning only; ask your CA.':
    'બીજા રાજ્યના રજિસ્ટર્ડ ગ્રાહક આ માલ તમારી દુકાનેથી લઈ ગયા. ₹50,000થી વધુના માલ માટે નીકળતાં પહેલાં ઈ-વે બિલ તો પણ જોઈએ: તમે અથવા ગ્રાહક તે બનાવો. કોણે બનાવવું તે કાયદો સ્પષ્ટ કહેતો નથી. આ માત્ર ચેતવણી છે; તમારા CA ને પૂછો.',
  'Too late for the IRP: it takes a bill only for 30 days from its date. Ask your CA.':
    'IRP માટે મોડું થઈ ગયું: તે બિલની તારીખથી માત્ર 30 દિવસ સુધી બિલ લે છે. તમારા CA ને પૂછો.',
  'The IRP takes this bill only until {0} (30 days from its date). Report it in time.':
    'IRP આ બિલ માત્ર {0} સુધી લેશે (તારીખથી 30 દિવસ). સમયસર નોંધાવો.',
  '1 day late': '1 દિવસ મોડું',
  '{0} days late': '{0} દિવસ મોડું',
  '3.1(a) Taxable sales': '3.1(a) ટેક્સેબલ વેચાણ',
  '3.1(b) Exports / SEZ': '3.1(b) એક્સપોર્ટ / SEZ',
  '3.1(c) Nil / exempt': '3.1(c) શૂન્ય / GST મુક્ત',
  '3.1(d) Purchases on reverse charge': '3.1(d) રિવર્સ ચાર્જની ખરીદી',
  '4(A) Input credit IGST · CGST · SGST/UTGST': '4(A) ખરીદીનો ટેક્સ IGST · CGST · SGST/UTGST',
  'ARN FROM THE PORTAL': 'પોર્ટલનો ARN',
  'B2B BILLS (PRE-CHECK)': 'GSTIN વાળાં બિલ (તપાસ)',
  'B2B bills in the return': 'રિટર્નમાં GSTIN વાળાં બિલ',
  'BILLS THE GST ENGINE QUESTIONED': 'જે બિલનો GST જોવાનો છે',
  'Being prepared': 'તૈયાર થાય છે',
  'COMING UP': 'આગળ શું છે',
  'Checked, not filed': 'તપાસ્યું, ભર્યું નથી',
  'Credit note {0}': 'ક્રેડિટ નોટ {0}',
  DIFFERENCE: 'ફરક',
  'Due in 1 day': '1 દિવસમાં ભરવાનું',
  'Due in {0} days': '{0} દિવસની અંદર',
  'Every quarter (QRMP)': 'દર ક્વાર્ટર (QRMP)',
  "Every rate on every bill matches the government's HSN table.":
    'દરેક બિલનો દરેક દર સરકારની HSN યાદી સાથે મળે છે.',
  Filed: 'ભરાઈ ગયું',
  'GST you pay on them, in cash': 'તેના પર GST, જે રોકડમાં ભરવાનો છે',
  'GSTR-1 — what the return carries': 'GSTR-1 — રિટર્નમાં શું જશે',
  'GSTR-1, GSTR-3B, 2B import, input credit check, tax settings':
    'GSTR-1, GSTR-3B, 2B લાવવું, ખરીદીના ટેક્સની તપાસ, ટેક્સ સેટિંગ',
  'GSTR-3B — tax payable': 'GSTR-3B — કેટલો ટેક્સ ભરવાનો છે',
  'Indicative — how IGST credit is set off against CGST and SGST is decided when filing, with your CA.':
    'આ અંદાજ છે — IGST ની ક્રેડિટ CGST અને SGST માં કેવી રીતે લાગશે તે રિટર્ન ભરતી વખતે તમારા CA સાથે નક્કી થાય છે.',
  'Input credit': 'ખરીદીનો ટેક્સ',
  "Input credit shown is what your bills allow, subject to your CA's check.":
    'ખરીદીનો આ ટેક્સ તમારાં બિલ પ્રમાણે છે; CA પાસે તપાસ કરાવો.',
  'It was right': 'તે સાચું હતું',
  'Keep as issued': 'જેવું બન્યું તેવું રાખો',
  'Keep {0} exactly as issued, at {1}%? The GST engine said {2}. Your note explaining why goes on the record for your CA.':
    '{0} ને તેવું જ રાખવું, {1}% પર? GST ના હિસાબે {2} હોવું જોઈએ. તમે લખેલું કારણ CA માટે નોંધમાં રહેશે.',
  'Kept {0} as issued. Your note is on the record.': '{0} તેવું જ રાખ્યું. તમારું કારણ નોંધમાં છે.',
  'Late by {0} days — filing today costs {1} late fee + {2} interest.':
    '{0} દિવસ મોડું — આજે ભરવાથી {1} લેટ ફી + {2} વ્યાજ લાગશે.',
  'Late by {0} days — filing today costs {1} late fee.': '{0} દિવસ મોડું — આજે ભરવાથી {1} લેટ ફી લાગશે.',
  'Less: tax on credit notes': 'બાદ: ક્રેડિટ નોટનો ટેક્સ',
  'Net tax on sales': 'વેચાણનો કુલ ટેક્સ',
  'Net tax': 'નેટ ટેક્સ',
  'Net tax payable': 'કુલ ટેક્સ ભરવાનો છે',
  'No issued bills in this period.': 'આ સમયમાં કોઈ બિલ બન્યું નથી.',
  'Not registered': 'GST રજિસ્ટ્રેશન નથી',
  'Not started': 'શરૂ નથી',
  'Nothing to review': 'જોવા માટે કંઈ નથી',
  'Only the owner can resolve a GST flag.': 'GST નો સવાલ ફક્ત માલિક ઉકેલી શકે છે.',
  'Only the owner or an admin can change how often you file.':
    'રિટર્ન કેટલી વાર ભરવું તે ફક્ત માલિક કે એડમિન બદલી શકે છે.',
  'Orvanta never changes a rate by itself — it records the difference here, and only you decide what happens to it. Correcting a filed bill issues a correction note; a correction your CA suggests waits for you under Menu › CA suggestions.':
    'Orvanta કોઈ દર જાતે બદલતું નથી — ફરક અહીં લખે છે, અને શું કરવું તે તમે નક્કી કરો છો. ભરેલા રિટર્નનું બિલ સુધારવાથી નોટ બને છે; તમારા CA નું સૂચન મેનુ › CA નાં સૂચનો માં મળશે.',
  'Output tax': 'વેચાણનો ટેક્સ',
  'Pre-check before you file': 'ભરતાં પહેલાં તપાસ',
  Prepare: 'તૈયાર કરો',
  'Prepare again': 'ફરી તૈયાર કરો',
  'Prepare for filing': 'ભરવા માટે તૈયાર કરો',
  'Prepare here, file on the GST portal, record the ARN here':
    'અહીં તૈયાર કરો, GST પોર્ટલ પર ભરો, ARN અહીં લખો',
  'Ready to export': 'ફાઇલ તૈયાર છે',
  'Record as filed': 'ભરાયેલું નોંધો',
  'Record filed': 'ભરાયું, નોંધો',
  'Record {0} for {1} as FILED? Do this only after the GST portal gave you an ARN. This cannot be undone.':
    '{1} નું {0} ભરાયેલું નોંધવું? GST પોર્ટલ પરથી ARN મળ્યા પછી જ કરો. આ પાછું લઈ શકાતું નથી.',
  'Returns & filing': 'રિટર્ન ભરવું',
  'Returns are built from your books on the server. Reconnect to see them.':
    'રિટર્ન સર્વર પર તમારા ચોપડામાંથી બને છે. જોવા માટે ઇન્ટરનેટ ચાલુ કરો.',
  'Share the GSTR-1 file for the portal': 'પોર્ટલ માટે GSTR-1 ફાઇલ શેર કરો',
  'CORRECTED BILLS TO ISSUE': 'સુધારેલાં બિલ, જે જારી કરવાનાં છે',
  'State code': 'રાજ્ય કોડ',
  'Switch to monthly filing? Only do this if you have opted out of QRMP on the GST portal.':
    'દર મહિને રિટર્ન ભરવું? GST પોર્ટલ પર QRMP છોડી દીધું હોય તો જ કરો.',
  'Switch to quarterly filing (QRMP)? Only do this if you have opted in to QRMP on the GST portal — it changes which periods and due dates Orvanta shows you.':
    'દર ક્વાર્ટર રિટર્ન ભરવું (QRMP)? GST પોર્ટલ પર QRMP પસંદ કર્યું હોય તો જ કરો — આથી અહીં દેખાતા સમય અને છેલ્લી તારીખો બદલાય છે.',
  'TAX SETTINGS': 'ટેક્સ સેટિંગ',
  'THE LAW SAYS': 'કાયદામાં',
  "Take today's figures for {0}, {1}, from your books and mark it checked? Nothing is sent to the GST portal.":
    '{1} ના {0} માટે ચોપડામાંથી આજના આંકડા લેવા અને તપાસેલું ગણવું? GST પોર્ટલ પર કંઈ મોકલાતું નથી.',
  'Tax on bills': 'બિલનો ટેક્સ',
  'Tax on your sales (summary)': 'તમારા વેચાણનો ટેક્સ (કુલ)',
  'The ARN is 8 to 32 letters and digits.': 'ARN માં 8 થી 32 અક્ષર અને અંક હોય છે.',
  "The GST portal's own JSON format. Upload it in the offline tool or the portal; nothing is filed from here.":
    'આ GST પોર્ટલની પોતાની JSON ફાઇલ છે. તેને ઑફલાઇન ટૂલ કે પોર્ટલમાં નાખો; અહીંથી કંઈ ભરાતું નથી.',
  'To pay IGST · CGST · SGST/UTGST': 'ભરવાનો છે IGST · CGST · SGST/UTGST',
  'WHY IT WAS RIGHT (REQUIRED)': 'તે સાચું કેમ હતું (જરૂરી)',
  'Write a short note first.': 'પહેલાં ટૂંકું કારણ લખો.',
  'YOU BILLED': 'તમે લગાડ્યો',
  'YOU FILE RETURNS': 'રિટર્ન ક્યારે ભરો છો',
  'Your GST position is worked out from your books on the server. Reconnect to see it.':
    'તમારા GST નો હિસાબ સર્વર પર તમારા ચોપડામાંથી બને છે. જોવા માટે ઇન્ટરનેટ ચાલુ કરો.',
  'Your account cannot prepare or file returns. Ask the owner.':
    'તમે રિટર્ન તૈયાર કરી કે ભરી શકતા નથી. માલિકને કહો.',
  'Your account cannot see GST review. Ask the owner, or your CA, for access.':
    'તમે GST ની તપાસ જોઈ શકતા નથી. માલિક કે CA ને કહો.',
  'Your account cannot see this. Ask the owner.': 'તમે આ જોઈ શકતા નથી. માલિકને કહો.',
  'no GSTIN': 'GSTIN નથી',
  otherwise: 'અલગ',
  '{0} RETURNS': '{0} નાં રિટર્ન',
  '{0} for {1} is checked and ready to file on the portal.':
    '{1} નું {0} તપાસાયું અને પોર્ટલ પર ભરવા તૈયાર છે.',
  '{0} for {1} recorded as filed, ARN {2}.': '{1} નું {0} ભરાયેલું નોંધાયું, ARN {2}.',
  '{0} · {1} GST not claimed': '{0} · {1} GST પાછો માગ્યો નથી',
  '…and {0} more.': '…અને બીજાં {0}.',
  'Some of your sales carry no GST, so a part of the credit on shared costs may have to be given up. Ask your CA.':
    'તમારા થોડા વેચાણ પર GST નથી, એટલે સહિયારા ખર્ચના ટેક્સનો થોડો ભાગ છોડવો પડી શકે. તમારા CA ને પૂછો.',
  ' It replaced the earlier import.': ' પહેલાંનું હટાવીને આ રાખ્યું.',
  'Amounts differ ({0})': 'રકમ જુદી છે ({0})',
  'Amounts differ': 'રકમ જુદી છે',
  'Could not read that file.': 'એ ફાઇલ વાંચી શકાઈ નહીં.',
  'Credit in your books': 'તમારા ચોપડામાં ટેક્સ',
  'Credit on the portal': 'પોર્ટલ પર ટેક્સ',
  'Download GSTR-2B as JSON from the GST portal (Returns → GSTR-2B → Download), then pick it here.':
    'GST પોર્ટલ પરથી GSTR-2B ની JSON ફાઇલ ડાઉનલોડ કરો પછી અહીં પસંદ કરો.',
  'Each row: your books / the portal.': 'દરેક લાઇન: તમારા ચોપડા / પોર્ટલ.',
  'GSTR-2B — import from the portal': 'GSTR-2B — પોર્ટલ પરથી લાવો',
  'Import {0} supplier bills from {1} as GSTR-2B for {2}? It replaces any earlier import for that month and never changes your bills.':
    '{1}માંથી સપ્લાયરનાં {0} બિલ {2}ના GSTR-2B તરીકે લાવવાં? એ મહિનાનું પહેલાં લાવેલું હટી જાય છે, તમારાં બિલ ક્યારેય બદલાતાં નથી.',
  'Imported {0} supplier bills for {1}: {2} of input credit on the portal.{3}':
    '{1} માટે સપ્લાયરનાં {0} બિલ આવ્યાં: પોર્ટલ પર {2} ખરીદીનો ટેક્સ.{3}',
  Imported: 'લાવ્યા',
  Import: 'લાવો',
  'In your books, not on 2B ({0})': 'તમારા ચોપડામાં છે, 2B માં નથી ({0})',
  'Input credit available': 'મળવાપાત્ર ખરીદીનો ટેક્સ',
  'Input credit check — 2B vs your purchases': 'ખરીદીના ટેક્સની તપાસ — 2B અને તમારી ખરીદી',
  'Invoice {0} from {1} has no invoice-level taxable value. Download the 2B JSON again from the portal; Orvanta does not add item rows up itself.':
    '{1}ના બિલ {0}માં આખા બિલની ટેક્સેબલ રકમ નથી. પોર્ટલ પરથી 2B ની JSON ફરી ડાઉનલોડ કરો; Orvanta આઇટમની લાઇનો જાતે ઉમેરતું નથી.',
  'Matched ({0})': 'મળતાં આવે છે ({0})',
  'No GSTR-2B imported for {0} yet.': '{0}નું GSTR-2B હજી લાવ્યા નથી.',
  'Not on 2B — the supplier has not filed it': '2B માં નથી — સપ્લાયરે ભર્યું નથી',
  'On 2B but not in your purchases': '2B માં છે, પણ તમારી ખરીદીમાં નથી',
  'On 2B, not in your books ({0})': '2B માં છે, તમારા ચોપડામાં નથી ({0})',
  'Pick the 2B JSON file': '2B ની JSON ફાઇલ પસંદ કરો',
  'Supplier bills': 'સપ્લાયરનાં બિલ',
  'That file is not JSON. Pick the GSTR-2B .json file you downloaded from the GST portal.':
    'એ ફાઇલ JSON નથી. GST પોર્ટલ પરથી ડાઉનલોડ કરેલી GSTR-2B ની ફાઇલ પસંદ કરો.',
  'The file has no B2B invoices — there is nothing to import.':
    'ફાઇલમાં કોઈ B2B બિલ નથી — લાવવા જેવું કંઈ નથી.',
  'This exact file was already imported — nothing changed.':
    'આ જ ફાઇલ પહેલાં લાવેલી છે — કંઈ બદલાયું નથી.',
  'This file does not say which month it is for. Pick a month above, then import again.':
    'આ ફાઇલ કયા મહિનાની છે એ કહેતી નથી. ઉપર મહિનો પસંદ કરો, પછી લાવો.',
  'This is not a GSTR-2B file from the GST portal — it has no B2B invoices section.':
    'આ GST પોર્ટલની GSTR-2B ફાઇલ નથી — એમાં B2B બિલનો ભાગ નથી.',
  'Your account cannot import GSTR-2B. Ask the owner.':
    'તમારું ખાતું GSTR-2B લાવી શકતું નથી. માલિકને પૂછો.',
  'WHAT TO DO': 'શું કરવું છે',
  'Correct it': 'સુધારો',
  'Cancel & reissue': 'રદ કરીને નવું બનાવો',
  'correct a GST rate': 'GST દર સુધારવો',
  'Correction {0} booked against {1}.': '{1} પર સુધારો {0} નોંધાયો.',
  '{0} is cancelled. The corrected bill counts once you issue it.':
    '{0} રદ થયું. સુધારેલું બિલ જારી કરશો ત્યારે જ ગણાશે.',
  'Book a correction note against {0}, taking {1} to {2}%? The bill itself is not changed; the note adjusts the tax and what the customer owes.':
    '{0} પર સુધારાની નોટ બનાવવી, {1} નો દર {2}% કરવા? બિલ પોતે બદલાતું નથી; નોટથી ટેક્સ અને ગ્રાહકનું બાકી સુધરે છે.',
  'Book correction': 'સુધારો નોંધો',
  'Cancel {0} and make a corrected draft at {1}%? Only works for a bill nothing is linked to yet (no payment, no note, no e-invoice). The draft opens at once: check it and issue it.':
    '{0} રદ કરીને {1}% પર સુધારેલો ડ્રાફ્ટ બનાવવો? બિલ સાથે કંઈ જોડાયેલું ન હોય (ન ચુકવણી, ન નોટ, ન ઈ-ઇન્વોઇસ) તો જ થાય. ડ્રાફ્ટ તરત ખૂલશે: જોઈને જારી કરો.',
  'CORRECT GST RATE, %': 'સાચો GST દર, %',
  'A rate like 5 or 18.': '5 કે 18 જેવો દર.',
  'CORRECT HSN (OPTIONAL)': 'સાચો HSN (જરૂરી નથી)',
  'HSN is 4 to 8 digits.': 'HSN 4 થી 8 આંકડાનો હોય છે.',
  'NOTE (OPTIONAL)': 'નોંધ (જરૂરી નથી)',
  'Enter a valid rate first.': 'પહેલાં સાચો દર લખો.',
  'Cess to pay': 'સેસ ભરવાનો છે',
  'Came or changed after the return of its own month was prepared, so it counts here:':
    'પોતાના મહિનાનું રિટર્ન તૈયાર થયા પછી આવ્યું કે બદલાયું, એટલે અહીં ગણાયું:',
  'Credit on lost stock': 'ખોવાયેલા સ્ટોકની ક્રેડિટ',
  '{0} tax': '{0} ટેક્સ',
  '{0} credit': '{0} ક્રેડિટ',
  'Entered after the last day to claim its credit': 'ક્રેડિટ લેવાની છેલ્લી તારીખ પછી લખાયું',
  'Of earlier months, whose returns were filed before: {0}.':
    'પાછલા મહિનાનાં, જેનાં રિટર્ન પહેલાં ભરાઈ ગયાં હતાં: {0}.',
  'Your GST returns, worked out from your bills.': 'તમારાં GST રિટર્ન, તમારાં બિલમાંથી બનેલાં.',
  'Less: GST on goods that had gone back before': 'બાદ: પહેલાં પરત ગયેલા માલનો GST',
  'GST on goods that went back, for the reverse charge of the next return':
    'પરત ગયેલા માલનો GST, આગલા રિટર્નના રિવર્સ ચાર્જમાં બાદ થશે',
  'Tax on advances and other income': 'એડવાન્સ અને બીજી આવક પર ટેક્સ',
  'You rejected these supplier bills or keep them pending, and their credit is claimed above. Correct each bill under Purchases so that its credit is not claimed, or accept it:':
    'સપ્લાયરનાં આ બિલ તમે સ્વીકાર્યાં નથી કે બાકી રાખ્યાં છે, છતાં ઉપર તેનો ટેક્સ પાછો માગ્યો છે. દરેક બિલ ખરીદીમાં સુધારો, જેથી તેનો ટેક્સ ન મગાય, અથવા બિલ સ્વીકારો:',
  '4(B)(1) Paid back on lost stock, taken off above':
    '4(B)(1) ખોવાયેલા માલનો પાછો આપેલો ટેક્સ, ઉપરથી બાદ કરેલો',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'Suppliers have not told the portal of {0} of your input credit. With it you pay {1}, without it {2}. Ask your CA before you file.':
    'સપ્લાયરોએ પોર્ટલને તમારી {0} ની ઇનપુટ ક્રેડિટ વિશે જણાવ્યું નથી. તેની સાથે તમે {1} ભરો છો, તેના વગર {2}. ભરતાં પહેલાં તમારા CA ને પૂછો.',
  'Nobody pays the GST of {0}: it is under reverse charge, and the buyer has no GSTIN. Take the reverse charge off, or add the GSTIN.':
    '{0} નો GST કોઈ ભરતું નથી: તેના પર રિવર્સ ચાર્જ છે, અને ગ્રાહકનો GSTIN નથી. રિવર્સ ચાર્જ કાઢી નાખો, અથવા GSTIN ઉમેરો.',
  'The GST return of {0} is filed already.': '{0} નો GST રિટર્ન ભરાઈ ગયો છે.',
  'HSN {0} is taxed at {1}, not at {2}.': 'HSN {0} પર {1} ટેક્સ છે, {2} નહીં.',
  'The shop has no GSTIN. Add it in the business details.':
    'દુકાનનો GSTIN નથી. તેને બિઝનેસની વિગતમાં ઉમેરો.',
  "The buyer's GSTIN is wrong on {0}.": '{0} પર ગ્રાહકનો GSTIN ખોટો છે.',
  'No HSN code for {0}.': '{0} નો HSN કોડ નથી.',
  'No HSN code, so missing in the HSN summary: {0}. Add them to it on the portal.':
    'HSN કોડ નથી, એટલે HSN સારાંશમાં નથી: {0}. આને પોર્ટલ પર તેમાં ઉમેરો.',
  "{0} bought from you and charged you a fee. If that is an online marketplace, make the bills for what it sold out to a customer without GSTIN, in the buyer's state, and add Table 14 on the portal.":
    '{0} એ તમારી પાસેથી માલ ખરીદ્યો અને તમારી પાસેથી ફી પણ લીધી. જો તે ઑનલાઇન માર્કેટપ્લેસ હોય, તો તેણે જે વેચ્યું તેનાં બિલ GSTIN વગરના ગ્રાહકના નામે, ખરીદનારના રાજ્યમાં બનાવો, અને પોર્ટલ પર ટેબલ 14 ભરો.',
  'An advance is not applied yet, so its GST is counted twice: {0}. Open the bill and apply the advance.':
    'એડવાન્સ બિલમાં જોડાયો નથી, એટલે તેનો GST બે વાર ગણાય છે: {0}. બિલ ખોલો અને એડવાન્સ બિલમાં જોડો.',
  'Came after this return was prepared: {0}. Prepare again to take them in.':
    'આ રિટર્ન બન્યા પછી આવ્યાં: {0}. તેમને સમાવવા ફરી તૈયાર કરો.',
  'Changed after this return was prepared: {0}. Prepare again to take them in.':
    'આ રિટર્ન બન્યા પછી બદલાયાં: {0}. તેમને સમાવવા ફરી તૈયાર કરો.',
  'Put right what stands above, and then prepare this return again.':
    'ઉપર લખેલું ઠીક કરો, પછી આ રિટર્ન ફરી તૈયાર કરો.',
  'Came after this return was prepared: {0}.': 'આ રિટર્ન બન્યા પછી આવ્યાં: {0}.',
  'Changed after this return was prepared: {0}.': 'આ રિટર્ન બન્યા પછી બદલાયાં: {0}.',
  'Changed after the return of their own month was filed: {0}. Amend them in this one on the portal.':
    'પોતાના મહિનાનો રિટર્ન ભર્યા પછી બદલાયાં: {0}. પોર્ટલ પર આ રિટર્નમાં તેમને સુધારો.',
  'The supplier’s GSTIN is not known. Add it to the supplier, name the supplier on the expense, and save that again.':
    'સપ્લાયરનો GSTIN ખબર નથી. તે સપ્લાયરમાં ઉમેરો, ખર્ચ પર સપ્લાયરનું નામ લખો અને તેને ફરી સેવ કરો.',
  'worked on a GST return': 'એ GST રિટર્ન પર કામ કર્યું',
  'filed a GST return': 'એ GST રિટર્ન ભર્યું',
  'wrote a self-invoice': 'એ સેલ્ફ-ઇન્વોઇસ બનાવ્યું',
  'wrote a payment voucher': 'એ પેમેન્ટ વાઉચર બનાવ્યું',
  'answered a GST question': 'એ GST ના સવાલનો જવાબ આપ્યો',
  'GST question not found': 'GST નો સવાલ મળ્યો નથી',
  'That is not a period of this return.': 'આ રિટર્નનો સમય નથી.',
  'GST return not found': 'GST રિટર્ન મળ્યું નથી',
  'This return is filed already.': 'આ રિટર્ન પહેલેથી ભરાઈ ગયું છે.',
  'Prepare this return first.': 'પહેલાં આ રિટર્ન તૈયાર કરો.',
  'This period is not over yet, so its return cannot be filed.':
    'આ સમય હજી પૂરો થયો નથી, એટલે તેનું રિટર્ન ભરી શકાય નહીં.',
  'That is not a return period.': 'આ રિટર્નનો સમય નથી.',
  'Portal filing not found': 'પોર્ટલ પર ભરવાનું મળ્યું નહીં',
  'The portal did not take that OTP. Look at it again.': 'પોર્ટલે આ OTP ન માન્યો. ફરી એક વાર જુઓ.',
  'Do the step before this one first.': 'પહેલાં આની આગળનું પગલું પૂરું કરો.',
  'The portal login has lapsed. Ask for a new OTP.': 'પોર્ટલનું લૉગિન પૂરું થઈ ગયું. નવો OTP મંગાવો.',
  'GSTR-2B not found': 'GSTR-2B મળ્યું નહીં',
  'This GSTR-2B is of another GSTIN. Download it for this shop.':
    'આ GSTR-2B બીજા GSTIN નું છે. આ દુકાનનું ડાઉનલોડ કરો.',
  'That is not a month.': 'આ કોઈ મહિનો નથી.',
  'The credit of this month is paid back already.': 'આ મહિનાની ક્રેડિટ પહેલેથી પાછી અપાઈ ગઈ છે.',
  'Say why less credit is paid back than was lost.':
    'જેટલી ક્રેડિટ ગઈ એનાથી ઓછી કેમ પાછી આપો છો તે જણાવો.',
  'The supplier pays the GST on this bill.': 'આ બિલનો GST સપ્લાયર ભરે છે.',
  'A registered supplier writes the invoice for this bill.':
    'આ બિલનું ઇન્વોઇસ રજિસ્ટર્ડ સપ્લાયર પોતે બનાવે છે.',
  'Nothing was paid on this bill yet.': 'આ બિલ પર હજી કંઈ ચૂકવાયું નથી.',
  'Document not found': 'દસ્તાવેજ મળ્યો નહીં',
  'GSTR-3B of this month is filed, so these choices are final.':
    'આ મહિનાનું GSTR-3B ભરાઈ ગયું છે, એટલે આ નિર્ણયો પાકા છે.',
  'Supplier bill not found': 'સપ્લાયરનું બિલ મળ્યું નહીં',
  'Corrected bill for {0}': '{0} નું સુધારેલું બિલ',
  'Credit left from earlier months': 'પહેલાંના મહિનાઓની બચેલી ક્રેડિટ',
  'Also under this GSTIN: {0}. File them together.':
    'આ જ GSTIN પર આ પણ છે: {0}. બધાનું રિટર્ન સાથે ભરો.',
  '{0}, tax {1}': '{0}, ટેક્સ {1}',
}
