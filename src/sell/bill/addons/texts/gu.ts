/**
 * Gives the Gujarati for a set of messages about billing and stock tracking, each under its full
 * English sentence. The English text is itself the key, so it must match letter for letter, with
 * the plain hyphens and the closing full stop. Several keys begin with the same words and differ
 * further on, so none can be shortened. The type allows any string as a key, so a misspelt one
 * still compiles.
 */
export const gu: Readonly<Record<string, string>> = {
  "Type the doctor's name.": 'ડૉક્ટરનું નામ લખો.',
  'Check the phone number.': 'ફોન નંબર તપાસો.',
  'The cut is a percent from 0 to 100, like 10 or 7.5.':
    'હિસ્સો 0 થી 100 સુધીના ટકા છે, જેમ કે 10 અથવા 7.5.',
  'Track batches and expiry - for anything with a shelf life.':
    'બેચ અને એક્સપાયરી રાખો - જે વસ્તુ અમુક સમય જ ચાલે તે બધી માટે.',
  'Track serial numbers - for anything with its own serial number.':
    'સીરિયલ નંબર રાખો - જેનો પોતાનો સીરિયલ નંબર હોય તે બધી વસ્તુ માટે.',
  'Track serial numbers - for mobiles, TVs and anything with its own serial or IMEI number.':
    'સીરિયલ નંબર રાખો - મોબાઇલ, TV અને જેનો પોતાનો સીરિયલ કે IMEI નંબર હોય તે બધી વસ્તુ માટે.',
  'Track batches and expiry - every strip carries a batch number and an expiry date.':
    'બેચ અને એક્સપાયરી રાખો - દરેક પત્તા પર બેચ નંબર અને એક્સપાયરી તારીખ હોય છે.',
  'Track batches and expiry - packed food, oil and dairy with a date on the pack.':
    'બેચ અને એક્સપાયરી રાખો - પેક ખોરાક, તેલ અને ડેરી, જેના પેક પર તારીખ હોય છે.',
  'Track made / batch date - for oil, batteries and tyres that carry a date.':
    'બન્યાની / બેચની તારીખ રાખો - તેલ, બેટરી અને ટાયર માટે, જેના પર તારીખ હોય છે.',
  'Track serial numbers - for batteries, meters and parts that carry their own number.':
    'સીરિયલ નંબર રાખો - બેટરી, મીટર અને પાર્ટ માટે, જેનો પોતાનો નંબર હોય છે.',
  'Liquor can be billed only when bar mode is on. Remove the liquor lines or switch bar mode on.':
    'દારૂનું બિલ બાર મોડ ચાલુ હોય ત્યારે જ બને. દારૂની લાઇનો કાઢો અથવા બાર મોડ ચાલુ કરો.',
}
