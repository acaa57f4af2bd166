/**
 * Gives the Hindi for the same rental messages as the Gujarati table, under the same English keys,
 * so a sentence added or reworded in one belongs in the other, with {0} kept where the number
 * stands.
 */
export const hi: Readonly<Record<string, string>> = {
  'This booking is already returned': 'इस बुकिंग का माल वापस आ चुका है',
  'This booking is cancelled': 'यह बुकिंग रद्द है',
  'The goods are out: record the return instead': 'माल बाहर है: उसकी वापसी लिखें',
  'This booking has a bill. Cancel the bill first': 'इस बुकिंग का बिल बना है। पहले बिल रद्द करें',
  'Say why the booking is cancelled': 'बुकिंग रद्द करने का कारण लिखें',
  'The booking is already at this step': 'यह तो पहले ही हो चुका है',
  'Mark the goods as out first': 'पहले लिखें कि माल बाहर गया',
  'A booking only moves forward': 'बुकिंग पीछे नहीं जा सकती',
  'Type the quantities as numbers': 'कितना माल है, अंकों में लिखें',
  'Back + damaged + missing must be {0}': 'वापस आया + टूटा-फूटा + गुम = {0} होना चाहिए',
}
