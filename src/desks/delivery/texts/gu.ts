/**
 * Gujarati wording, looked up by the English sentence; the key must match that sentence to the
 * letter.
 */
export const gu: Readonly<Record<string, string>> = {
  'A GST return for this month is already filed. A bill dated in it is not in that return — it has to be reported late. Pick a later date, or check with your CA.':
    'આ મહિનાનું GST રિટર્ન ભરાઈ ગયું છે. આ મહિનાની તારીખનું બિલ તે રિટર્નમાં નથી — તે મોડું જણાવવું પડશે. પછીની તારીખ પસંદ કરો, અથવા તમારા CA ને પૂછો.',
}
