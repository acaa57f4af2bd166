export const hi: Readonly<Record<string, string>> = {
  'Return (credit note)': 'माल वापसी (क्रेडिट नोट)',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'sent table orders': 'ने टेबल के ऑर्डर भेजे',
  'Order not found': 'ऑर्डर नहीं मिला',
}
