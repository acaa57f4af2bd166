/**
 * Gives the Gujarati wording of the assistant's texts, with the English text itself as the key;
 * fromServer does the same for the server's sentences. A key must match its English source to the
 * letter: "Listening" and "Listening…" are separate entries, as are "Waiting for you" and "WAITING
 * FOR YOU". The type takes any string, so the compiler does not notice a key whose English was
 * reworded elsewhere. Placeholders such as {0} and {1} must survive translation, but may move:
 * "{0} bills today" has its number in second place here. Log phrases in fromServer open with the
 * particle that follows a name.
 */
export const gu: Readonly<Record<string, string>> = {
  'Only what you owe is saved. The form takes the goods and their GST.':
    'ફક્ત તમારે આપવાની રકમ સેવ થશે. માલ અને તેનો GST ફોર્મમાં ભરો.',
  'Could not read that recording': 'આ રેકોર્ડિંગ સમજાયું નહીં',
  'Microphone permission is needed to speak your bill.': 'બિલ બોલવા માટે માઇકની પરવાનગી જોઈએ.',
  'Listening. It stops when you stop speaking; tap to send now.':
    'સાંભળે છે. બોલવાનું બંધ કરો એટલે અટકે છે; હમણાં મોકલવા દબાવો.',
  'Tap to talk': 'બોલવા માટે દબાવો',
  'One moment': 'એક પળ',
  'Before we start': 'શરૂ કરતાં પહેલાં',
  Listening: 'સાંભળે છે',
  'Reading that back': 'સમજે છે',
  'Working it out': 'હિસાબ કરે છે',
  'Check this over': 'આ એક વાર જોઈ લો',
  Answer: 'જવાબ',
  'Add by hand — bill, payment, purchase…': 'હાથે ઉમેરો — બિલ, પૈસા, ખરીદી…',
  'Speak a bill or ask a question — you review before anything saves':
    'બિલ બોલો કે સવાલ પૂછો — સેવ થાય તે પહેલાં તમે જુઓ છો',
  'Listening…': 'સાંભળે છે…',
  'You asked': 'તમે પૂછ્યું',
  'Ask again': 'ફરી પૂછો',
  'What we heard': 'અમે આ સાંભળ્યું',
  'Record again': 'ફરી બોલો',
  'What we take: {0}': 'અમે શું લઈએ છીએ: {0}',
  'If you say no: {0}': 'જો તમે ના કહો: {0}',
  'Tap to stop': 'રોકવા માટે દબાવો',
  'Tap and speak — "2 kilo cheeni Dovan ko" bills, "Dovan ka kitna baaki?" answers':
    'દબાવીને બોલો — "2 કિલો ખાંડ ડોવનને" થી બિલ, "ડોવનના કેટલા બાકી?" થી જવાબ',
  '"{0}" — not in your catalog yet': '"{0}" — હજી તમારી યાદીમાં નથી',
  'No customer mentioned — pick one on the next screen':
    'ગ્રાહકનું નામ લીધું નથી — આગલી સ્ક્રીન પર પસંદ કરો',
  'Items ({0})': 'આઇટમ ({0})',
  "Didn't catch any items — you can add them on the next screen.":
    'કોઈ આઇટમ સંભળાઈ નહીં — આગલી સ્ક્રીન પર ઉમેરી શકો છો.',
  'Something went wrong — try again.': 'કંઈક ગરબડ થઈ — ફરી પ્રયત્ન કરો.',
  'Voice billing is not available on this account.': 'આ એકાઉન્ટમાં બોલીને બિલ બનાવવાનું મળતું નથી.',
  'You are offline. Voice billing needs a connection — write the bill by hand and it will sync when the signal is back.':
    'તમે ઑફલાઇન છો. બોલીને બિલ બનાવવા ઇન્ટરનેટ જોઈએ — બિલ હાથે લખો, સિગ્નલ આવે એટલે સિંક થશે.',
  'Recording did not save — try again.': 'રેકોર્ડિંગ સેવ થયું નહીં — ફરી પ્રયત્ન કરો.',
  'New job': 'નવું કામ',
  'Promised by': 'ક્યારનો વાયદો છે',
  'Freight payment': 'ભાડું કોણ આપશે',
  Plan: 'પ્લાન',
  Renew: 'રિન્યૂ કરો',
  'Delivery customer': 'ડિલિવરી ગ્રાહક',
  'Going out': 'ક્યારે લઈ જશે',
  'Table order': 'ટેબલનો ઓર્ડર',
  'Project name': 'પ્રોજેક્ટનું નામ',
  Arrival: 'માલની આવક',
  'I could not find it on this screen — it may be further down, or turned off for your shop.':
    'આ સ્ક્રીન પર એ મળ્યું નહીં — કદાચ નીચે છે, અથવા તમારી દુકાન માટે બંધ છે.',
  'Selected number {0}. Press the button under it to save.':
    'નંબર {0} પસંદ કર્યો. સેવ કરવા માટે નીચેનું બટન દબાવો.',
  'I could not find that on this phone. Turn on AI help above, then ask again.':
    'આ ફોન પર એ મળ્યું નહીં. ઉપર AI મદદ ચાલુ કરો, પછી ફરી પૂછો.',
  'Could not reach the guide. Try again.': 'ગાઇડ સુધી વાત પહોંચી નહીં. ફરી પ્રયાસ કરો.',
  'Ask how to do anything': 'કંઈ પણ કેવી રીતે કરવું, પૂછો',
  'Ask where something is, or ask me to fill it in': 'પૂછો કે કોઈ વસ્તુ ક્યાં છે, અથવા મારી પાસે ભરાવો',
  'Thank you — noted for the team.': 'આભાર — ટીમ માટે નોંધી લીધું.',
  'What went wrong? (optional)': 'શું ખોટું થયું? (જરૂરી નથી)',
  'Did this help?': 'શું આનાથી મદદ મળી?',
  'Yes, it helped': 'હા, મદદ મળી',
  'No, it did not help': 'ના, મદદ ન મળી',
  'Type your question': 'તમારો સવાલ લખો',
  'Hold to talk': 'દબાવીને બોલો',
  'No screen matches those words.': 'આ શબ્દોથી કોઈ સ્ક્રીન મળી નહીં.',
  'These screens match your words:': 'તમારા શબ્દોથી આ સ્ક્રીન મળી:',
  'Thinking…': 'વિચારું છું…',
  '{0} bills today': 'આજે {0} બિલ',
  Guide: 'ગાઇડ',
  "I don't like this invoice look": 'મને બિલની આ ડિઝાઇન ગમતી નથી',
  'Where do I change my phone number?': 'મારો ફોન નંબર ક્યાં બદલું?',
  'Try:': 'પૂછી જુઓ:',
  'Assistant drafts': 'આસિસ્ટન્ટના ડ્રાફ્ટ',
  'No internet. I will answer when internet is back. Meanwhile, these screens match your words:':
    'ઇન્ટરનેટ નથી. ઇન્ટરનેટ આવતાં જ જવાબ આપીશ. ત્યાં સુધી તમારા શબ્દોથી આ સ્ક્રીન મળે છે:',
  'AI help is off': 'AI મદદ બંધ છે',
  'The guide uses AI on our servers. Your question is sent there to be understood.':
    'ગાઇડ અમારા સર્વર પર AI વાપરે છે. સમજવા માટે તમારો સવાલ ત્યાં મોકલાય છે.',
  'Turn on AI help': 'AI મદદ ચાલુ કરો',
  'Read aloud': 'બોલીને સંભળાવો',
  'Answered on this phone — no AI used.': 'જવાબ આ ફોનમાંથી જ મળ્યો — AI વપરાયું નથી.',
  'Show me again': 'મને ફરી બતાવો',
  'Also see:': 'આ પણ જુઓ:',
  'Noted for the team.': 'ટીમ માટે નોંધી લીધું.',
  "That's not what I wanted": 'મારે આ નહોતું જોઈતું',
  '{0} customers owe you {1} in all.': '{0} ગ્રાહકો પાસે તમારા કુલ {1} બાકી છે.',
  'Nobody owes you money.': 'કોઈની પાસે તમારા પૈસા બાકી નથી.',
  '{0} owes you {1}.': '{0} પાસે તમારા {1} બાકી છે.',
  'No customer by that name.': 'આ નામનો કોઈ ગ્રાહક નથી.',
  'Press WhatsApp on each one you want to remind. Nothing is sent until you press Send in WhatsApp.':
    'જેને યાદ કરાવવું હોય, તેની સામે WhatsApp દબાવો. તમે WhatsApp માં મોકલો ન દબાવો ત્યાં સુધી કંઈ જતું નથી.',
  'Fill this in first, then come back and ask again.': 'પહેલાં આ ભરો, પછી પાછા આવીને ફરી પૂછો.',
  'The assistant is set to answer questions only, so it drafts nothing at all. Drafts would appear here for you to read and decide on.':
    'આસિસ્ટન્ટ હમણાં ફક્ત સવાલોના જવાબ આપે છે, એટલે કોઈ ડ્રાફ્ટ બનાવતો નથી. બનાવે તો એ અહીં આવે, અને તમે વાંચીને નક્કી કરો.',
  'The assistant is allowed to draft nothing yet, so this list will stay empty. The owner chooses below which kinds it may prepare.':
    'આસિસ્ટન્ટને હજી કોઈ ડ્રાફ્ટ બનાવવાની છૂટ નથી, એટલે આ યાદી ખાલી રહેશે. એ શું બનાવી શકે, એ માલિક નીચે પસંદ કરે છે.',
  'When the assistant prepares a draft, it waits here until you read it and decide. It never saves anything by itself.':
    'આસિસ્ટન્ટ જે ડ્રાફ્ટ બનાવે છે, એ અહીં રોકાય છે, જ્યાં સુધી તમે વાંચીને નક્કી ન કરો. એ આપોઆપ કંઈ સેવ કરતો નથી.',
  "The assistant's drafts are kept on the server. Reconnect to read them — and nothing can be approved or rejected until you are back online.":
    'આસિસ્ટન્ટના ડ્રાફ્ટ સર્વર પર રહે છે. વાંચવા માટે ઇન્ટરનેટ ચાલુ કરો — ત્યાં સુધી કંઈ મંજૂર કે નામંજૂર થઈ શકે નહીં.',
  "Your account cannot see the assistant's drafts. Ask the owner for access.":
    'તમારા એકાઉન્ટમાં આસિસ્ટન્ટના ડ્રાફ્ટ દેખાતા નથી. માલિક પાસે છૂટ માગો.',
  'Nothing waiting for you': 'તમારા માટે કંઈ બાકી નથી',
  'You can read what the assistant proposed, but your account is not allowed to approve or reject it. The owner, or someone they have given that permission to, decides. Nothing happens to these drafts in the meantime.':
    'આસિસ્ટન્ટે જે સૂચવ્યું છે, એ તમે વાંચી શકો છો, પણ મંજૂર કે નામંજૂર કરી શકતા નથી. એ માલિક નક્કી કરે છે, અથવા જેને એમણે આ છૂટ આપી છે. ત્યાં સુધી આ ડ્રાફ્ટનું કંઈ થતું નથી.',
  'WAITING FOR YOU': 'તમારે નક્કી કરવાનું છે',
  'ALREADY DECIDED': 'નક્કી થઈ ગયેલા',
  "Orvanta's assistant can read your books and prepare a draft. It cannot save a bill, take a payment or message a customer — approving one of these records that you agreed with it, and you still make the document yourself.":
    'Orvanta નો આસિસ્ટન્ટ તમારા ચોપડા વાંચીને ડ્રાફ્ટ બનાવી શકે છે. એ ન બિલ સેવ કરી શકે, ન ચુકવણી લઈ શકે, ન ગ્રાહકને મેસેજ મોકલી શકે. મંજૂર કરવાથી ફક્ત એટલું લખાય છે કે તમે સહમત હતા — બિલ કે એન્ટ્રી તમે જાતે બનાવો છો.',
  ' of about {0}': ' (આશરે {0})',
  'Approve this {0}{1}? Your name is recorded against it. Nothing is billed, paid or sent — you still make the document yourself.':
    'આ {0}{1} મંજૂર કરવું છે? એના પર તમારું નામ લખાશે. ન બિલ બનશે, ન ચુકવણી થશે, ન કંઈ મોકલાશે — એ તમે જાતે કરો છો.',
  'Yes, I approve': 'હા, મંજૂર છે',
  'This draft cannot be shown in full on the phone': 'આ ડ્રાફ્ટ ફોન પર પૂરો દેખાઈ શકતો નથી',
  'Nobody named — you would pick the customer yourself': 'કોઈ નામ નથી — ગ્રાહક તમે જાતે પસંદ કરશો',
  'That did not save.': 'આ સેવ થયું નહીં.',
  'Only the owner can change what the assistant may do.':
    'આસિસ્ટન્ટ શું કરી શકે, એ ફક્ત માલિક બદલી શકે છે.',
  'WHAT THE ASSISTANT MAY DO': 'આસિસ્ટન્ટ શું કરી શકે',
  'WHAT IT MAY PREPARE': 'એ શું બનાવી શકે',
  'Nothing ticked — the assistant prepares nothing at all, so this queue will stay empty.':
    'કંઈ ચાલુ નથી — આસિસ્ટન્ટ કંઈ બનાવતો નથી, એટલે આ યાદી ખાલી રહેશે.',
  'There is no setting anywhere that lets the assistant act without one of you approving it first.':
    'એવું કોઈ સેટિંગ ક્યાંય નથી જેનાથી આસિસ્ટન્ટ તમારામાંથી કોઈની મંજૂરી વગર કંઈ કરી શકે.',
  'BIGGER THAN THIS, ASK THE OWNER': 'આનાથી મોટું હોય તો માલિકને પૂછો',
  'A draft worth more than this needs the owner to say yes, even if someone else may decide. 0 turns the extra step off.':
    'આનાથી મોટી રકમનો ડ્રાફ્ટ માલિક જ મંજૂર કરે છે, ભલે નક્કી કરવાની છૂટ બીજા કોઈને પણ હોય. 0 લખવાથી આ રોક હટી જાય છે.',
  'Waiting for you': 'તમારે નક્કી કરવાનું છે',
  'You approved this': 'તમે મંજૂર કર્યું',
  'You rejected this': 'તમે નામંજૂર કર્યું',
  'Expired unreviewed': 'જોયા વગર જૂનું થઈ ગયું',
  'Draft purchase bill': 'ડ્રાફ્ટ ખરીદી બિલ',
  'Draft payment entry': 'ડ્રાફ્ટ ચુકવણી',
  'Draft reminder': 'ડ્રાફ્ટ રિમાઇન્ડર',
  'Draft customer': 'ડ્રાફ્ટ ગ્રાહક',
  'Draft item': 'ડ્રાફ્ટ આઇટમ',
  'Read what is in this draft': 'જુઓ આ ડ્રાફ્ટમાં શું છે',
  'Nobody looked at this in time, so it went stale. Ask the assistant again if you still want it.':
    'આને સમયસર કોઈએ જોયું નહીં, એટલે એ જૂનું થઈ ગયું. હજી જોઈતું હોય તો આસિસ્ટન્ટને ફરી કહો.',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'agreed with a draft of the assistant': 'એ આસિસ્ટન્ટનો ડ્રાફ્ટ મંજૂર કર્યો',
  'rejected a draft of the assistant': 'એ આસિસ્ટન્ટનો ડ્રાફ્ટ નામંજૂર કર્યો',
  'changed what the assistant may do': 'એ બદલ્યું કે આસિસ્ટન્ટ શું કરી શકે',
  'Speech cannot be understood here yet. Type what you want instead.':
    'અહીં હજી બોલેલી વાત સમજાતી નથી. જે જોઈએ, એ લખો.',
  'Draft not found': 'આ ડ્રાફ્ટ મળ્યો નહીં',
  'Some of this was done meanwhile. Read the drafts again.':
    'આમાંથી કંઈક આ દરમિયાન થઈ ગયું છે. ડ્રાફ્ટ ફરી વાંચો.',
  'Somebody has decided on this draft already. Read it again.':
    'આ ડ્રાફ્ટ પર કોઈ પહેલેથી નક્કી કરી ચૂક્યું છે. એને ફરી વાંચો.',
  'This draft went stale before anybody decided. Ask the assistant again.':
    'કોઈ નક્કી કરે એ પહેલાં આ ડ્રાફ્ટ જૂનો થઈ ગયો. આસિસ્ટન્ટને ફરી કહો.',
  'This draft is worth so much that the owner decides on it.':
    'આ ડ્રાફ્ટની રકમ મોટી છે, એટલે એને માલિક નક્કી કરે છે.',
  'What a farmer gets without a patti is written on his page.':
    'પટ્ટી વિના ખેડૂતને જે મળે છે તે તેના પેજ પર લખાય છે.',
}
