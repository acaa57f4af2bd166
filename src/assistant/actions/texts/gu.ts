export const gu: Readonly<Record<string, string>> = {
  '{0}: {1} is much more than usual (about {2}).': '{0}: {1} સામાન્ય કરતાં ઘણું વધારે છે (આશરે {2}).',
  'Declined. Nothing was saved.': 'ના પાડી. કંઈ સેવ થયું નથી.',
  'Changing a saved document needs the internet.': 'સેવ કરેલો દસ્તાવેજ બદલવા ઇન્ટરનેટ જોઈએ.',
  'Open to change': 'બદલવા માટે ખોલો',
  'Cancelling needs the internet. Nothing was changed.': 'રદ કરવા ઇન્ટરનેટ જોઈએ. કંઈ બદલાયું નથી.',
  'Save — cancel it': 'સેવ કરો — રદ કરી દો',
  'document|Cancelled.': 'રદ થયું.',
  'A return needs the internet.': 'માલ પરત લેવા ઇન્ટરનેટ જોઈએ.',
  'Open the return form': 'માલ પરતનું ફોર્મ ખોલો',
  'Changing stock needs the internet. Nothing was changed.':
    'સ્ટોક બદલવા ઇન્ટરનેટ જોઈએ. કંઈ બદલાયું નથી.',
  'This bill is not on this phone yet. Sync, then try again.':
    'આ બિલ હજી આ ફોન પર નથી. સિંક કરીને ફરી પ્રયાસ કરો.',
  'Your login cannot do this. Ask the owner for the box under Team.':
    'તમારા લૉગિનથી આ નહીં થાય. માલિક પાસે ટીમમાં આની પરવાનગી ચાલુ કરાવો.',
  'Nothing is saved until you press Save.': 'તમે સેવ કરો ન દબાવો ત્યાં સુધી કંઈ સેવ થતું નથી.',
  'Open Stock tools': 'સ્ટોક ટૂલ ખોલો',
  '{0} is already in your items.': '{0} તમારી આઇટમમાં પહેલેથી છે.',
  '{0} is already in your list.': '{0} તમારી યાદીમાં પહેલેથી છે.',
  'Could not sync. Check the connection and try again.': 'સિંક ન થયું. ઇન્ટરનેટ જોઈને ફરી પ્રયાસ કરો.',
  'Synced. Press Save again.': 'સિંક થયું. ફરી સેવ કરો દબાવો.',
  'The GST rate follows the HSN.': 'GST દર HSN પ્રમાણે ચાલે છે.',
  'Did you mean {0}?': 'શું {0} કહેવું હતું?',
  'Open the form': 'ફોર્મ ખોલો',
  'Set an app PIN first. Ask asks for it before it saves this.':
    'પહેલાં ઍપનો PIN રાખો. આ સેવ કરતાં પહેલાં તે પુછાય છે.',
  'Nothing is saved until you press Save and enter your app PIN.':
    'તમે સેવ કરો દબાવીને ઍપનો PIN ન નાખો ત્યાં સુધી કંઈ સેવ થતું નથી.',
  'Set an app PIN': 'ઍપનો PIN રાખો',
  '{0} of {1} coming back': '{1} માંથી {0} પરત',
  'Not on this bill: {0}': 'આ બિલમાં નથી: {0}',
  'Pick what is coming back on the form.': 'શું પરત આવે છે તે ફોર્મમાં પસંદ કરો.',
  Direction: 'આવ્યું કે ગયું',
  'Stock out': 'સ્ટોક ગયો',
  'Stock now': 'હાલનો સ્ટોક',
  'Stock after': 'પછીનો સ્ટોક',
  'Shop name customers see': 'ગ્રાહકો જુએ તે દુકાનનું નામ',
  'Used in {0} bills — it will be hidden, not erased.': '{0} બિલમાં છે — છુપાઈ જશે, ભૂંસાશે નહીં.',
  'Deleted.': 'ડિલીટ થયું.',
  'Changing the shop details needs the internet. Nothing was changed.':
    'દુકાનની વિગતો બદલવા ઇન્ટરનેટ જોઈએ. કંઈ બદલાયું નથી.',
  'Changing numbering needs the internet. Nothing was changed.':
    'નંબરની રીત બદલવા ઇન્ટરનેટ જોઈએ. કંઈ બદલાયું નથી.',
  'What can they do?': 'તેઓ શું કરી શકે?',
  'Changing the team needs the internet. Nothing was changed.':
    'ટીમ બદલવા ઇન્ટરનેટ જોઈએ. કંઈ બદલાયું નથી.',
  'You cannot give this option. Open Team to choose one.':
    'આ પરવાનગી તમે આપી શકતા નથી. ટીમ ખોલીને બીજી પસંદ કરો.',
  'Removed.': 'કાઢી નાખ્યા.',
  'Press Edit this bill on the bill to change it.': 'બદલવા માટે બિલ પર “બદલો” દબાવો.',
  'This quotation became a bill — change the bill instead.': 'આ ક્વોટેશનનું બિલ બની ગયું છે — બિલ બદલો.',
  'Press Correct on the bill to change it.': 'બદલવા માટે બિલ પર “સુધારો” દબાવો.',
  'A payment is corrected on the bill it was taken against: open that bill and press Correct.':
    'ચુકવણી જે બિલ સામે લીધી હોય તેના પર જ સુધરે છે: તે બિલ ખોલીને “સુધારો” દબાવો.',
  'This quotation became a bill — cancel the bill instead.': 'આ ક્વોટેશનનું બિલ બની ગયું છે — બિલ રદ કરો.',
  'Only a draft credit note can be cancelled.': 'ફક્ત ડ્રાફ્ટ ક્રેડિટ નોટ રદ થઈ શકે.',
  'Only an order that is not yet a bill can be cancelled.': 'જેનું બિલ ન બન્યું હોય તે જ ઓર્ડર રદ થઈ શકે.',
  'GST number': 'GST નંબર',
  'Credit period (days)': 'ઉધારના દિવસ',
  'Buying price': 'ખરીદવાનો ભાવ',
  'Say which document.': 'કયો દસ્તાવેજ તે કહો.',
  'The customer already has this bill. Open it to cancel it: there you say why.':
    'આ બિલ ગ્રાહક પાસે પહોંચી ગયું છે. રદ કરવા તેને ખોલો: ત્યાં કારણ કહેવાનું રહેશે.',
  'This HSN needs a GST answer that the card cannot give. Open the form to choose it.':
    'આ HSN માટે GST નો એક જવાબ જોઈએ જે અહીં આપી શકાતો નથી. તે પસંદ કરવા ફોર્મ ખોલો.',
  'Say which one.': 'કયું તે કહો.',
  'This record is not on this phone yet. Sync, then press Save again.':
    'આ હજી આ ફોન પર નથી. સિંક કરીને ફરી સેવ કરો દબાવો.',
  'Nothing to change.': 'બદલવા જેવું કંઈ નથી.',
  'That does not look like a phone number.': 'આ ફોન નંબર જેવો લાગતો નથી.',
  'A PIN code is 6 digits.': 'PIN કોડ 6 આંકડાનો હોય છે.',
  'This PAN is not the one inside your GSTIN. The PAN in {0} is {1}.':
    'આ PAN તમારા GSTIN માંનો નથી. {0} માં PAN {1} છે.',
  '"{0}" is not in the list of states. Open Business profile to pick it.':
    '"{0}" રાજ્યોની યાદીમાં નથી. તે પસંદ કરવા “તમારો ધંધો” ખોલો.',
  'That HSN code is not a number. Open the form to change it.':
    'તે HSN કોડ સાચો નંબર નથી. તે બદલવા ફોર્મ ખોલો.',
  'This shop asks for a 6-digit HSN code. Open the form to add it.':
    'આ દુકાનને 6 આંકડાનો HSN કોડ જોઈએ. તે ઉમેરવા ફોર્મ ખોલો.',
  'Say the name of the item.': 'આઇટમનું નામ કહો.',
  'Say the selling price of the item. Or open the form to type it.':
    'આઇટમનો વેચાણ ભાવ કહો. અથવા તે લખવા ફોર્મ ખોલો.',
  'This item needs an HSN code to find its GST rate. Open the form to add it.':
    'GST દર જાણવા આ આઇટમનો HSN કોડ જોઈએ. તે ઉમેરવા ફોર્મ ખોલો.',
  'These numbers have a form of their own. Open the form to change them.':
    'આ નંબર પોતાની રીતે બને છે. તે બદલવા ફોર્મ ખોલો.',
  'Ask saves this only after your app PIN.': 'આ તમારા ઍપના PIN પછી જ સેવ થશે.',
  'Say their email.': 'તેમનો ઇમેઇલ કહો.',
  'Say which team member.': 'ટીમમાંથી કોણ તે કહો.',
  'Say which item.': 'કઈ આઇટમ તે કહો.',
  'This item keeps batches or serial numbers. Open Stock tools to choose them.':
    'આ આઇટમમાં બેચ કે સીરિયલ નંબર છે. તે પસંદ કરવા સ્ટોક ટૂલ ખોલો.',
  'Say how much.': 'કેટલું તે કહો.',
  'Reading your list…': 'તમારી યાદી વંચાય છે…',
  'Not in your list. Open the form to add it.': 'તમારી યાદીમાં નથી. ઉમેરવા માટે ફોર્મ ખોલો.',
}
